/*
 * Makes families of English questions from lists of words, phrases and irregular verbs. Vocabulary
 * questions draw a word with others of its kind, while grammar questions put one phrase, in its
 * several forms, into a fixed sentence. The two grammar lists are plain tables that asked turns
 * into families. Nothing is drawn until the bank calls a family with its dice.
 */
import type { Dice } from '../../../random'
import { blank, judge, single, type Family } from '../../draft'
import { companions, irregular, phrases } from './words'

/**
 * A meaning may begin with its part of speech and a full stop, such as "adj.", and the functions
 * below read or strip that mark.
 */
type Words = [word: string, meaning: string][]

/**
 * Meanings without such a mark give "", and so count as one kind together.
 */
const kindOf = (meaning: string) => /^\w+\./.exec(meaning)?.[0] ?? ''

/** A word and three others of its kind. */
function four(words: Words, dice: Dice): Words {
  const right = dice.one(words)
  // Pairs are compared by identity, so an entry typed twice could still turn up beside its copy.
  // Words of the same kind keep the part of speech from giving the answer away.
  const others = words.filter((word) => word !== right && kindOf(word[1]) === kindOf(right[1]))
  // The right word comes first, and callers rely on that. A kind needs at least two words, since
  // the true-or-false question below takes the second one apart.
  return [right, ...dice.some(others, 3)]
}

/** Each word is a matter of its own, so that these come often. */
export const vocabulary = (words: Words): Family[] => [1, 2, 3, 4].flatMap(() => wordQuestions(words))

const wordQuestions = (words: Words): Family[] => [
  (dice) => {
    const [[word, meaning], ...others] = four(words, dice)
    return single(
      `单词 ${word} 的意思是（　　）。`,
      meaning,
      others.map((other) => other[1]),
      `${word} ${meaning}`,
    )
  },
  (dice) => {
    // The part of speech is cut from the question but stays in the explanation.
    const [[word, meaning], ...others] = four(words, dice)
    return single(
      `与“${meaning.replace(/^\w+\. /, '')}”对应的英语单词是（　　）。`,
      word,
      others.map((other) => other[0]),
      `${word} ${meaning}`,
    )
  },
  (dice) => {
    const [[word, meaning], [, otherMeaning]] = four(words, dice)
    // A false statement borrows the meaning of another word of the same kind, and the explanation
    // gives the true one either way.
    const isTrue = dice.int(0, 1) === 1
    return judge(
      `${word} 的意思是“${(isTrue ? meaning : otherMeaning).replace(/^\w+\. /, '')}”。`,
      isTrue,
      `${word} ${meaning}`,
    )
  },
]

/**
 * The forms of a phrase come in a fixed order: base, third person, past, participle and -ing form.
 * Both functions get the same phrase, so right and wrong answers differ in grammar only.
 */
type Pattern = [
  sentence: string,
  right: (forms: (typeof phrases)[number]) => string,
  wrong: (forms: (typeof phrases)[number]) => string[],
  why: string,
]

/**
 * The sentence stays the same whatever the dice say, so the bank can tell two questions of one
 * pattern apart only by the right answer, that is, by the phrase.
 */
const asked =
  ([sentence, right, wrong, why]: Pattern): Family =>
  (dice) => {
    const forms = dice.one(phrases)
    return single(sentence, right(forms), wrong(forms), why)
  }

/**
 * The check against Pattern also tells the compiler that the rows are tuples, which gives the
 * small functions the types of their parameters. Gaps in these parameters skip forms a sentence
 * does not use.
 */
export const advancedGrammar: Family[] = (
  [
    [
      'By the time the guests arrived, we ______.',
      ([, , , done]) => `had ${done}`,
      ([base, , , done, doing]) => [`have ${done}`, `will ${base}`, `are ${doing}`],
      'by the time 后用一般过去时，主句用过去完成时。',
    ],
    [
      'It is high time that we ______.',
      ([, , did]) => did,
      ([base, , , done, doing]) => [`will ${base}`, `have ${done}`, `are ${doing}`],
      'It is high time that … 从句用过去式（或 should + 动词原形）。',
    ],
    [
      'The professor suggested that Peter ______.',
      ([base]) => base,
      ([, does, , , doing]) => [does, doing, `was ${doing}`],
      'suggest 表示“建议”时，从句用 (should +) 动词原形。',
    ],
    [
      'I still remember ______ with my grandfather when I was ten.',
      ([, , , , doing]) => doing,
      ([base, , , done]) => [`to ${base}`, base, done],
      'remember doing sth. 记得做过某事；remember to do sth. 记得去做某事。',
    ],
    [
      'The manager had his assistant ______ before lunch.',
      ([base]) => base,
      ([base, does, , , doing]) => [`to ${base}`, does, `to be ${doing}`],
      'have sb. do sth. 让某人做某事，宾语补足语用不带 to 的不定式。',
    ],
    [
      'My cousin has got used to ______ on his own.',
      ([, , , , doing]) => doing,
      ([base, does, , done]) => [base, does, `have ${done}`],
      'get used to 中的 to 是介词，后接动名词。',
    ],
    [
      'If you had told me earlier, I would ______ with you.',
      ([, , , done]) => `have ${done}`,
      ([base, , did, done]) => [base, did, `had ${done}`],
      '与过去事实相反的虚拟语气：主句用 would have + 过去分词。',
    ],
    [
      'Not until midnight ______.',
      ([base]) => `did they ${base}`,
      ([, , did, done]) => [`they ${did}`, `they had ${done}`, `did they ${did}`],
      'not until 位于句首时，主句部分倒装。',
    ],
  ] satisfies Pattern[]
).map(asked)

/**
 * Wrong answers must stay wrong for verbs whose forms coincide. The sentence with "have already"
 * therefore does not offer the past form, which for a verb such as make equals the participle.
 */
export const basicGrammar: Family[] = (
  [
    [
      'Listen! The students ______ now.',
      ([, , , , doing]) => `are ${doing}`,
      ([base, , did]) => [base, did, `will ${base}`],
      'Listen! 和 now 提示动作正在进行。',
    ],
    [
      'My sister often ______ on Sundays.',
      ([, does]) => does,
      ([base, , , , doing]) => [base, doing, `are ${doing}`],
      'often 与一般现在时连用，主语是第三人称单数。',
    ],
    [
      'Tom ______ yesterday afternoon.',
      ([, , did]) => did,
      ([base, does, , , doing]) => [base, does, `is ${doing}`],
      'yesterday 提示用一般过去时。',
    ],
    [
      'They are going to ______ tomorrow.',
      ([base]) => base,
      ([, does, , , doing]) => [does, doing, `to ${doing}`],
      'be going to 后接动词原形。',
    ],
    [
      'We have already ______.',
      ([, , , done]) => done,
      ([base, does, , , doing]) => [base, does, doing],
      'have 后接过去分词，构成现在完成时。',
    ],
    [
      'My father enjoys ______ in his free time.',
      ([, , , , doing]) => doing,
      ([base, does]) => [base, `to ${base}`, does],
      'enjoy 后接动名词。',
    ],
    [
      'Would you like to ______ with me?',
      ([base]) => base,
      ([, does, did, , doing]) => [does, did, doing],
      'would like to 后接动词原形。',
    ],
  ] satisfies Pattern[]
).map(asked)

export const verbForms: Family[] = [
  (dice) => {
    const [base, past, participle] = dice.one(irregular)
    // The name of the form and the form itself are drawn as a pair, so the question asks for what
    // the answer gives.
    const [name, form] = dice.one([
      ['过去式', past],
      ['过去分词', participle],
    ] as const)
    return blank(`动词 ${base} 的${name}是 ______。`, form, `${base} — ${past} — ${participle}`)
  },
  (dice) => {
    // Only verbs whose two forms differ are kept, which is why the verdict can be a fixed false:
    // go, went, gone stays, and make, made, made drops out.
    const [base, past, participle] = dice.one(irregular.filter(([, one, other]) => one !== other))
    return judge(`动词 ${base} 的过去式与过去分词形式相同。`, false, `${base} — ${past} — ${participle}`)
  },
]

/**
 * This is a single family and not a list like the others, so it goes into an array of sources
 * without being spread.
 */
export const prepositions: Family = (dice) => {
  const [right, sentence, why] = dice.one(companions)
  // The right word is taken out before three others are drawn, so it cannot appear twice.
  const others = ['in', 'on', 'at', 'for', 'to', 'with', 'of', 'from'].filter((word) => word !== right)
  return single(sentence, right, dice.some(others, 3), why)
}
