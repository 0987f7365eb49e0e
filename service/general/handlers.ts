/*
 * Answers the app's general calls: settings, phone number, legal texts, enrolment advice, uploads
 * and previews. The handlers are independent of one another and store nothing; they draw on
 * constants, on the categories of an area and on world.
 */
import type { generalApi } from '@/common/api/general'
import type { userApi } from '@/common/api/user'
import type { Handlers } from '../handlers'
import { cover, sound } from '../pictures/addresses'
import { decline } from '../reply'
import { categoriesOf } from '../target/target'
import { world } from '../world'
import { agreements } from './agreements'

/**
 * The placeholders such as ${name} stand in plain quotes and reach the app unfilled; backticks
 * would evaluate them here. The polyv value is also the key that livePage puts into its signature,
 * so changing it alters which addresses are valid.
 */
export const config = {
  isStrategy: '1',
  isTeacherAi: '1',
  polyv: 'demo-live-key',
  knowContent: '我在${businessName}的学习中对“${name}”掌握得不好，请讲解这个知识点，并给我三道由易到难的练习题。',
  isPk: '1',
  pkRule:
    '<p>1. 双方同时作答同一组题目，在倒计时结束前答完。</p><p>2. 答对一题得 10 分，用时更短者在同分时获胜。</p>' +
    '<p>3. 中途退出将提交已答的题目；组队对战比较两队总分，同分为平局。</p><p>4. 邀请好友对战可选择 1V1、3V3 或 5V5。</p>',
  pkWaitStart: '6',
  pkWaitEnd: '12',
  pkScore: '10',
  pkBells: sound('music'),
  pkSuccess: sound('right'),
  pkError: sound('wrong'),
  pkCount: '10',
  bells: sound('bell'),
  informationMessage: '这份资料是会员专享的，也可以向老师索取核销码解锁。',
  isRoom: '1',
  inviteCount: '3',
  volunteer: '我选择【${typeName}】，\n请为我生成填报方案。',
  scoreThreshold: '600',
  scoreContent: '亲，总分是 600 分，请重新核对填写。',
  scoreLowContent: '亲，这个分数低于该类别的控制线，请重新核对填写。',
}

export const generalHandlers = {
  // The payment switch is read at each call, so a change in world shows at once.
  getConfig: () => ({ obj: { ...config, isPay: world.isPay } }),

  getTel: ({ id }) => ({ obj: id ? '400-820-0701' : '400-820-0700' }),

  getAgreement: ({ type }) => (agreements[type] ? { obj: agreements[type] } : decline('该内容暂未发布~')),

  // When the area has no categories the joined names are empty, and the fallback text takes their
  // place.
  getImgByArea: ({ areaId, businessId }) => ({
    obj:
      `<p><img src="${cover('map-arrow-square', 217)}" alt="报考流程"></p><h3>今年怎么报考</h3>` +
      '<p>网上报名 → 资格审核 → 缴费确认 → 打印准考证 → 参加考试 → 查询成绩 → 填报志愿。</p>' +
      `<p>本地区开设：${
        categoriesOf(areaId, businessId)
          .map(({ name }) => name)
          .join('、') || '以当地公布为准'
      }。</p>`,
  }),

  uploadFileToAddr: (_, { file }) => ({ obj: { url: file.url } }),

  // The parameters are encoded, so a download address with its own question mark and ampersands
  // stays one value.
  thirdPriview: ({ downloadUrl, fileName }) => ({
    obj: [`/preview?${new URLSearchParams({ url: downloadUrl, name: fileName })}`],
  }),

  // Accepts the call and keeps nothing; the empty result becomes a plain success.
  addTrack: () => {},
} satisfies Partial<Handlers<typeof generalApi> & Handlers<typeof userApi>>
