/*
 * Builds what the home tab shows above its lists: picture slides, menu entries, activities, the
 * sign-in picture and hot search words. Slides, menu and sign-in picture are made once when the
 * module loads, so requests share the same objects. Activities and hot words are worked out per
 * call from the courses and lessons of the exam categories. The home handlers send all of it, and
 * the institutions' menu picks its entries from the one here.
 */
import type { Activity, MenuEntry } from '@/common/api/home'
import { banner, cover, picture, strip } from '../pictures/addresses'
import { categoriesOf } from '../target/target'
import { coursesOf, lessonsOf, teachers } from './courses'

/** What the home tab and the question bank show above their lists. */

const guide = (topic: string) => `/guide?${new URLSearchParams({ topic })}`

/**
 * The carousel request chooses between `home` and `bank` by its `type`. A slide's `content` is the
 * address of a guide page, or empty when there is none to open.
 */
export const slides = {
  home: [
    {
      url: banner('rocket', 217, { title: '冲刺 30 天计划', note: '每天 40 题，错题自动回炉', button: '立即开始' }),
      content: guide('sprint'),
    },
    {
      url: banner('graduation-cap', 262, { title: '新学期开课季', note: '名师直播，随到随学', button: '去看看' }),
      content: guide('season'),
    },
    { url: banner('trophy', 28, { title: '答题 PK 周榜', note: '前十名赢会员月卡' }), content: '' },
  ],
  bank: [
    {
      url: banner('bullseye', 245, {
        title: '错题回炉，越练越少',
        note: '答错自动收录，答对就能移出',
        button: '怎么用',
      }),
      content: guide('mistakes'),
    },
    { url: banner('hundred-points', 12, { title: '本周大联考', note: '周六上午九点，全省排名' }), content: '' },
  ],
}

/**
 * An empty icon name gives an empty `img`, because `&&` stops there and `picture` isn't called.
 */
const entry = (name: string, url: string, icon: string): MenuEntry => ({ name, url, img: icon && picture(icon) })

/**
 * Names serve as keys too: an institution's menu finds its entries by `name`, so renaming one here
 * drops it there unless that list changes as well.
 */
export const menu = [
  entry('自习室', 'pages/home/studyRoom/index/index', 'books'),
  entry('答题PK', 'pages/home/answerPK/home/home', 'crossed-swords'),
  entry('知识问答', 'pages/home/AIRequest/index/index', 'robot'),
  entry('英语闯关', 'pages/home/englishBreakthrough/home/home', 'castle'),
  entry('口袋单词', 'pages/home/pocketWord/list/list', 'abacus'),
  entry('学霸音频', 'pages/home/xuebaAudio/list/list', 'headphone'),
  entry('学习资料', 'pages/home/freeData/folder/folder', 'file-folder'),
  entry('学情分析', 'pages/studyAnalys/index', 'bar-chart'),
  entry('志愿填报', 'pages/home/applicationForm/applicationForm', 'graduation-cap'),
  entry('有问必答', 'pages/home/answer/list/list', 'light-bulb'),
  entry('作文素材', 'pages/home/essayMaterials/list/list', 'memo'),
  entry('四六级', 'pages/home/cetExam/list/list', 'globe-with-meridians'),
  entry('院校选择', 'pages/home/collegeSelection/list/list', 'classical-building'),
  entry('教研AI', 'pages/home/AIRequest/teacherAI/teacherAI', 'brain'),
  entry('智能助教', 'pages/mine/ai/ai', 'speech-balloon'),
]

export const activitiesFor = (categoryId: string): Activity[] => {
  // The first course of class type 4 is the one on offer. A category without such a course still
  // gets activity 802, but with `classId`, `img` and `name` undefined.
  const course = coursesOf(categoryId).find(({ classType }) => classType === '4')
  return [
    {
      id: '801',
      type: '1',
      imgBack: strip('wrapped-gift', 350, { title: '会员月卡 0 元领', note: '邀请 3 位好友帮忙砍一刀' }),
    },
    {
      id: '802',
      type: '2',
      classId: course?.id,
      img: course?.img,
      name: course?.title,
      otherName: '限时 9.9 元，名额 200 个',
    },
    { id: '803', type: '1', img: cover('crown-star', 40), name: '年度会员砍价', otherName: '砍到底价，全年题库随便刷' },
  ]
}

/** Greets members after signing in. */
export const loginImg = banner('crown', 262, {
  title: '会员日快乐',
  note: '今晚八点，直播间抽年卡',
  button: '会员专享',
})

/** Words that find a lesson in every exam category of a track: the app doesn't say which of them is chosen. */
export function hotWordsFor(areaId: string, businessId: string): string[] {
  const lists = categoriesOf(areaId, businessId).map(({ id }) => lessonsOf(id))
  // A track without categories gives no lists. `first` is then empty, and `every` holds for an
  // empty array, so the fixed words and the teachers pass unchecked.
  const [first = []] = lists
  // The order decides what survives the cut to eight: first what stands before the full-width
  // colon in lesson names, then what follows it, then the fixed words and the teachers.
  const words = [
    ...first.map(({ name }) => name.split('：')[0]),
    ...first.map(({ name }) => name.split('：')[1]),
    ...['直播', '回放', '图文讲义', '录播'],
    ...teachers.map((name) => `${name}老师`),
  ]
  // Joins name and remark just as the lesson search does, so a word that passes here also matches
  // there before any institution filter.
  const findsIn = (word: string) => (lessons: typeof first) =>
    lessons.some(({ name, remark }) => (name + remark).includes(word))
  // Many lessons share a subject, so repeats go first. The cut comes after the filter, or words
  // that find nothing would use up places.
  return [...new Set(words)].filter((word) => lists.every(findsIn(word))).slice(0, 8)
}
