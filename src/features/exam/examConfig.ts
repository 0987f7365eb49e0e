/** How a list of questions is answered: looked at, judged at once, handed in as a whole, or reviewed after that. */
export const examTypeDict = { 0: 'recite', 1: 'practice', 2: 'exam', 3: 'viewExam' } as const
export type ExamType = (typeof examTypeDict)[keyof typeof examTypeDict]

/** How long a question takes to slide in, in ms. */
export const swiperDuration = 200
