/** How a list of questions is answered: looked at, judged at once, handed in as a whole, or reviewed after that. */
export const examTypeDict = { 0: 'recite', 1: 'practice', 2: 'exam', 3: 'viewExam' } as const
export type ExamType = (typeof examTypeDict)[keyof typeof examTypeDict]

/** Names for questions that come without one. */
export const paperTypeDict = {
  1: '单选题',
  2: '多选题',
  3: '判断题',
  4: '填空题',
  5: '简答题',
  6: '计算题',
  7: '论述题',
}

/** How long a question takes to slide in, in ms. */
export const swiperDuration = 200
