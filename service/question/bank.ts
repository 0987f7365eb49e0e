import { paperTypeDict, type Knowledge, type QuestionRecord } from '@/common/api/question'
import type { DictItem } from '@/common/api/target'
import { diceFor, type Dice } from '../random'
import { flag } from '../reply'
import { subjectsOf } from '../target/target'
import { allCategories } from '../target/tracks'
import { chaptersFor } from './content'
import type { Chapter, Points } from './content/chapter'
import { readDrafts, type Draft, type Group, type Source } from './draft'

/** A question as everybody gets it. */
export type Question = QuestionRecord &
  Required<Pick<QuestionRecord, 'questName' | 'questTemplateId' | 'questTemplateName' | 'subjectId' | 'knowledge'>>

/**
 * Ids tell where things stand: a subject's id, one digit for the textbook ("0" for none) and two for the chapter make
 * the chapter's id, three more the question's. A point of knowledge has the subject's id and two digits a level.
 */
const digits = (number: number, length = 2) => String(number).padStart(length, '0')
export const chapterOf = (questionId: string) => questionId.slice(0, -3)
export const subjectOf = (questionId: string) => questionId.slice(0, -6)
/** "" where the subject has no textbooks. */
export const textbookOf = (questionId: string) => questionId.at(-6)!.replace('0', '')

export const isObjective = ({ questType }: QuestionRecord) => Number(questType) < 4

const subjects = new Map(allCategories.flatMap(({ id }) => subjectsOf(id)).map(({ id, name }) => [id, name]))

export const subjectName = (subjectId: string) => subjects.get(subjectId) ?? ''

/** The subjects of compulsory education begin with the id of their grade, such as "409". */
const gradeOf = (subjectId: string) => (subjectId.length === 4 ? subjectId[2] : '')

/** Only grades have textbooks. */
const textbooksOf = (subjectId: string) => (gradeOf(subjectId) ? [...'123456'] : ['0'])

/** The chapters of a subject, in its first textbook if none is named. */
export function chaptersOf(subjectId: string, textbook = ''): DictItem[] {
  const book = textbooksOf(subjectId).includes(textbook) ? textbook : textbooksOf(subjectId)[0]
  return contentOf(subjectId).map(({ name }, index) => ({
    id: `${subjectId}${book}${digits(index + 1)}`,
    name: `第${'一二三四五六七八九十'[index]}章 ${name}`,
  }))
}

const contentOf = (subjectId: string) => chaptersFor(subjectName(subjectId), gradeOf(subjectId))

export function knowledgeOf(subjectId: string): Knowledge[] {
  const treeOf = (points: Points, above: string): Knowledge[] =>
    Object.entries(points).map(([name, below], index) => {
      const id = above + digits(index + 1)
      return Array.isArray(below) ? { id, name } : { id, name, children: treeOf(below, id) }
    })
  return treeOf(Object.fromEntries(contentOf(subjectId).map(({ name, points }) => [name, points])), subjectId)
}

/** The name of a question's own point of knowledge. */
export function knowledgeName({ subjectId, knowledge }: Question): string {
  const nameIn = (points: Knowledge[]): string => {
    const { name = '', children } = points.find(({ id }) => knowledge.startsWith(id)) ?? {}
    return children ? nameIn(children) : name
  }
  return nameIn(knowledgeOf(subjectId))
}

const kept = new Map<string, Question[]>()

/** The questions of a chapter, written when somebody first asks for them. */
export function questionsOf(chapterId: string): Question[] {
  if (!kept.has(chapterId)) kept.set(chapterId, writeChapter(chapterId))
  return kept.get(chapterId)!
}

export const questionById = (id = ''): Question | undefined => questionsOf(chapterOf(id))[Number(id.slice(-3)) - 1]

/** All questions of a subject, in all its textbooks. */
export const questionsOfSubject = (subjectId: string): Question[] =>
  textbooksOf(subjectId)
    .flatMap((book) => chaptersOf(subjectId, book))
    .flatMap(({ id }) => questionsOf(id))

/** Questions with their point of knowledge. */
interface Placed extends Group {
  knowledge: string
}

function writeChapter(chapterId: string): Question[] {
  const subjectId = chapterId.slice(0, -3)
  const number = Number(chapterId.slice(-2))
  const chapter = contentOf(subjectId)[number - 1]
  if (!chapter) return []

  const dice = diceFor(chapterId)
  return arrange(chapter, subjectId + digits(number), dice)
    .flatMap(({ knowledge, drafts, material }, group) =>
      drafts.map((draft) => ({
        ...shape(draft, dice),
        subjectId,
        knowledge,
        ...(material && {
          materialId: `${chapterId}${group}`,
          ...(isPicture(material) ? { materialImg: material } : { materialName: material }),
        }),
      })),
    )
    .map((question, index) => ({
      id: chapterId + digits(index + 1, 3),
      orderNum: `${index + 1}`,
      // The first ones are for everybody, so that nobody meets a lock at once.
      isMember: flag(index % 24 === 23),
      difficulty: `${dice.int(1, 3)}`,
      ...question,
    }))
}

/**
 * Written questions stand between those of families, and families take turns, so that no two questions in sight of
 * each other are alike.
 */
function arrange({ points, size }: Chapter, chapterKnowledge: string, dice: Dice): Placed[] {
  const sources = sourcesOf(points, chapterKnowledge)
  const written = sources.flatMap(({ source, knowledge }) =>
    typeof source === 'string' ? readDrafts(source).map((group) => ({ ...group, knowledge })) : [],
  )
  const families = dice.some(
    sources.flatMap(({ source, knowledge }) => (typeof source === 'string' ? [] : { make: source, knowledge })),
  )

  const made: Placed[] = []
  const seen = new Set<string>()
  const count = written.reduce((sum, { drafts }) => sum + drafts.length, 0)
  let missing = size ? size - count : families.length
  let turn: typeof families = []
  // Families run out of new questions sooner or later.
  for (let tries = families.length * 20; tries && missing > 0; tries--) {
    if (!turn.length) turn = slightlyMixed(families, dice)
    const { make, knowledge } = turn.shift()!
    const result = make(dice)
    const group = 'drafts' in result ? result : { drafts: [result] }
    const [{ name, right }] = group.drafts
    if (seen.has(name + right) || group.drafts.length > missing) continue
    seen.add(name + right)
    missing -= group.drafts.length
    made.push({ ...group, knowledge })
  }
  return spread(dice.some(written), made)
}

const sourcesOf = (below: Points | Source[], knowledge: string): { source: Source; knowledge: string }[] =>
  Array.isArray(below)
    ? below.map((source) => ({ source, knowledge }))
    : Object.values(below).flatMap((points, index) => sourcesOf(points, knowledge + digits(index + 1)))

/** Nothing moves by more than a few places. */
const slightlyMixed = <Item>(items: Item[], dice: Dice): Item[] =>
  items
    .map((item, index) => ({ item, place: index + dice.int(0, items.length / 4) }))
    .sort((a, b) => a.place - b.place)
    .map(({ item }) => item)

/** Both lists in one, the shorter one evenly between the longer. */
function spread<Item>(one: Item[], other: Item[]): Item[] {
  const places = (items: Item[]) => items.map((item, index) => ({ item, place: (index + 0.5) / items.length }))
  return [...places(one), ...places(other)].sort((a, b) => a.place - b.place).map(({ item }) => item)
}

const isPicture = (text: string) => text.startsWith('/zembrit/')
const pictureFlag = (text: string) => flag(isPicture(text))

const letters = 'ABCDEFG'

const optionFields = (options: string[]) =>
  Object.fromEntries(
    options.flatMap((option, index) => [
      [`option${letters[index]}`, option],
      [`optionIsImg${letters[index]}`, pictureFlag(option)],
    ]),
  )

/** The letters of the right options, however they were typed. */
export const rightLetters = ({ answer }: QuestionRecord) =>
  answer
    .normalize('NFKC')
    .toUpperCase()
    .replace(/<[^>]*>|[^A-G]/g, '')

function shape({ type, name, right, wrong, analysis, options: typedOptions = [] }: Draft, dice: Dice) {
  const shared = {
    questType: type,
    questName: paperTypeDict[type],
    questTemplateId: type,
    questTemplateName: paperTypeDict[type],
    name,
    isImg: pictureFlag(name),
    analysis,
    analysisIsImg: pictureFlag(analysis),
  }
  if (!wrong.length)
    return { ...shared, ...optionFields(typedOptions), answer: right[0], answerIsImg: pictureFlag(right[0]) }

  const options = type === '3' ? ['正确', '错误'] : dice.some([...right, ...wrong])
  return {
    ...shared,
    ...optionFields(options),
    answer: options.map((option, index) => (right.includes(option) ? letters[index] : '')).join(''),
    answerIsImg: '0',
  }
}
