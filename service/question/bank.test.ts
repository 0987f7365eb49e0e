/*
 * Checks the whole question bank by its content. The chapters of all subjects are collected once,
 * when the module loads, and the tests walk through them. Faults are gathered as texts and
 * compared with an empty list, so a failure names every bad question and not just the first.
 */
import { expect, test } from 'vitest'
import { subjectsOf } from '../target/target'
import { allCategories } from '../target/tracks'
import { chaptersOf, knowledgeOf, questionById, questionsOf, rightLetters, type Question } from './bank'
import { drawingAt } from './drawings'

const letters = [...'ABCDEFG'] as const
/**
 * Options that are missing drop out, so the count is that of the options present. The cast only
 * satisfies the compiler.
 */
const optionsOf = (question: Question) => letters.flatMap((letter) => question[`option${letter}` as 'optionA'] ?? [])

/** What is wrong with a question, if anything. */
function faultsOf(question: Question): string[] {
  const options = optionsOf(question)
  // `join` turns undefined and null into nothing, so when the pattern below finds such a word, it
  // was written into a text by mistake.
  const texts = [
    question.name,
    question.materialName,
    question.materialImg,
    question.analysis,
    question.answer,
    ...options,
  ].join(' ')
  // Takes what stands between the folder and ".png", the same path that `draw` hands to
  // `drawingAt` when the picture is requested.
  const pictures = [...texts.matchAll(/\/zembrit\/question\/([^" ]*)\.png/g)].map(([, path]) => path)
  // The least and most options for each type: four or five for "1" and "2", exactly two for "3",
  // and none for any other.
  const count = { 1: [4, 5], 2: [4, 5], 3: [2, 2] }[question.questType as string] ?? [0, 0]
  const right = rightLetters(question)
  // A check that passes leaves false or 0 in the list, and the filter at the end keeps only the
  // texts.
  return [
    !question.name && 'no text',
    !question.answer && 'no answer',
    (options.length < count[0] || options.length > count[1]) && `${options.length} options`,
    new Set(options).size < options.length && 'equal options',
    options.length &&
      [...right].some((letter) => !options[letters.indexOf(letter as 'A')]) &&
      'an answer that is no option',
    question.questType === '2' &&
      (right.length < 2 || right.length === options.length) &&
      `${right} of ${options.length} are right`,
    /undefined|NaN|null|\[object|\.\d{5}/.test(texts) && 'a broken text',
    pictures.some((path) => !drawingAt(path)) && 'a picture that nobody draws',
  ].filter((fault) => typeof fault === 'string')
}

/**
 * A subject can appear in several categories, so the set keeps each id once and its chapters
 * aren't checked twice.
 */
const everyChapter = [...new Set(allCategories.flatMap(({ id }) => subjectsOf(id)).map(({ id }) => id))].flatMap((id) =>
  chaptersOf(id).map((chapter) => ({ ...chapter, subjectId: id })),
)

test('every subject has chapters with sound questions', () => {
  const faults = everyChapter.flatMap(({ id, name }) =>
    questionsOf(id).flatMap((question) =>
      faultsOf(question).map((fault) => `${id} ${name} ${question.id}: ${fault}: ${question.name}`),
    ),
  )
  expect(faults).toEqual([])
  const withChapters = new Set(everyChapter.map(({ subjectId }) => subjectId))
  // A subject without chapters adds nothing to `everyChapter` and would pass the check above
  // unnoticed, so it is looked for here.
  expect(allCategories.flatMap(({ id }) => subjectsOf(id)).filter(({ id }) => !withChapters.has(id))).toEqual([])
})

test('questions that differ in their numbers only stand far apart', () => {
  // Removes the numbers but keeps years: "2024 年" stays whole. The `\d` in the lookahead prevents
  // a match on "202" alone. Questions with different material never count as alike.
  const kindOf = ({ name, materialId }: Question) => materialId + name.replace(/\d+(?!\d| 年)/g, '')
  // Compares each question with the five after it in its chapter.
  const near = everyChapter.flatMap(({ id }) => {
    const questions = questionsOf(id)
    return questions
      .filter((question, index) =>
        questions.slice(index + 1, index + 6).some((next) => kindOf(next) === kindOf(question)),
      )
      .map(({ id, name }) => `${id} ${name}`)
  })
  expect(near).toEqual([])
})

test('ids lead back to questions and points of knowledge', () => {
  for (const { id, subjectId } of everyChapter.slice(0, 8)) {
    const [question] = questionsOf(id)
    // `toBe` asks for the same object, so `questionById` may not return a copy or build the
    // question anew.
    expect(questionById(question.id)).toBe(question)
    expect(knowledgeOf(subjectId).some((point) => question.knowledge.startsWith(point.id))).toBe(true)
  }
})
