import type { UserRecord } from '@/common/api/account'
import { codeImgTypes } from '@/common/api/membership'
import type { TeacherTodo } from '@/common/api/mine'
import { userApi } from '@/common/api/user'
import { LOGISTICS_FORM } from '@/common/appConfig'
import { once, previewImg } from '@/common/common'
import { openPage } from '@/framework'
import { openMiniProgram } from '@/platform/share'

export interface MineEntry {
  label: string
  icon: string
  open(): unknown
  /** Everybody's, unless this is false. */
  isShown?: boolean
  badge?: number
}

const openLogistics = () => openMiniProgram(LOGISTICS_FORM).catch((error) => console.info('No logistics form', error))

const showCode = once(async (type: string) => {
  const { obj } = await userApi.getCodeImg({ type })
  if (obj) await previewImg(obj)
})

/** Who may see a department's files begins with their list, everybody else with the own file. */
function openEmployeeFile({ employeeAuth, deptId = '', employeeId = '' }: Partial<UserRecord>): void {
  if (employeeAuth === '1') openPage('pages/mine/employeeFile/index/index', { deptId })
  else openPage('pages/mine/employeeFile/detail/detail', { id: employeeId })
}

export const serviceMenu = (user: Partial<UserRecord>, openClaim: () => unknown): MineEntry[] => [
  { label: '抢会员', icon: 'i-fluent-emoji-flat-crown', open: openClaim },
  {
    label: '会员卡',
    icon: 'i-fluent-emoji-flat-credit-card',
    open: () => openPage('pages/mine/memberCard/memberCard'),
  },
  {
    label: '实时课堂',
    icon: 'i-fluent-emoji-flat-television',
    open: () => openPage('pages/mine/realTimeClassroom/realTimeClassroom'),
  },
  {
    label: '邀请有礼',
    icon: 'i-fluent-emoji-flat-wrapped-gift',
    open: () => openPage('pages/mine/inviteFriends/inviteFriends'),
  },
  { label: '优惠券', icon: 'i-fluent-emoji-flat-admission-tickets', open: () => openPage('pages/mine/coupon/coupon') },
  {
    label: '下载记录',
    icon: 'i-fluent-emoji-flat-inbox-tray',
    open: () => openPage('pages/mine/myDownLoad/myDownLoad'),
  },
  {
    label: '入驻申请',
    icon: 'i-fluent-emoji-flat-school',
    isShown: user.settledType !== '2',
    open: () => openPage('pages/mine/registrationApplication/registrationApplication'),
  },
  {
    label: '纠错记录',
    icon: 'i-fluent-emoji-flat-memo',
    isShown: user.isTeacher !== '1',
    open: () => openPage('pages/mine/correctApprove/index', { type: 'student' }),
  },
  { label: '我的订单', icon: 'i-fluent-emoji-flat-shopping-bags', open: () => openPage('pages/mine/order/index') },
  { label: '提现', icon: 'i-fluent-emoji-flat-money-bag', open: () => openPage('pages/mine/withdrawal/withdrawal') },
  {
    label: '中奖记录',
    icon: 'i-fluent-emoji-flat-party-popper',
    open: () => openPage('pages/mine/myLotteryDraw/myLotteryDraw'),
  },
  { label: '物流信息', icon: 'i-fluent-emoji-flat-delivery-truck', open: openLogistics },
  {
    label: '任务管理',
    icon: 'i-fluent-emoji-flat-clipboard',
    isShown: !!user.sysUserId,
    open: () => openPage('pages/task/home/index'),
  },
  {
    label: '查寝',
    icon: 'i-fluent-emoji-flat-bed',
    isShown: user.isDormitory === '1',
    open: () => openPage('pages/mine/dormitoryInspection/index/index'),
  },
  {
    label: '查寝数据',
    icon: 'i-fluent-emoji-flat-bar-chart',
    isShown: user.isDormitoryData === '1',
    open: () => openPage('pages/mine/dormitoryInspection/data/data'),
  },
  {
    label: '员工档案',
    icon: 'i-fluent-emoji-flat-card-file-box',
    isShown: !!user.sysUserId && (!!user.employeeId || user.employeeAuth === '1'),
    open: () => openEmployeeFile(user),
  },
]

export const aboutMenu = (callService: () => unknown): MineEntry[] => [
  {
    label: '微信社群',
    icon: 'i-solar-users-group-rounded-bold text-primary',
    open: () => showCode(codeImgTypes.weChatGroup),
  },
  { label: '公众号', icon: 'i-fluent-emoji-flat-megaphone', open: () => showCode(codeImgTypes.officialAccount) },
  { label: '抖音号', icon: 'i-fluent-emoji-flat-musical-notes', open: () => showCode(codeImgTypes.shortVideos) },
  { label: '客服电话', icon: 'i-fluent-emoji-flat-telephone', open: callService },
  { label: '意见箱', icon: 'i-fluent-emoji-flat-postbox', open: () => openPage('pages/mine/suggestion/index') },
]

export const teacherMenu = (todo: Partial<TeacherTodo>): MineEntry[] => [
  {
    label: '我的直播课',
    icon: 'i-fluent-emoji-flat-television',
    open: () => openPage('pages/mine/teacherLiveClass/teacherLiveClass'),
  },
  {
    label: '有问必答',
    icon: 'i-fluent-emoji-flat-light-bulb',
    badge: todo.answerCount,
    open: () => openPage('pages/mine/answerQuestion/index'),
  },
  {
    label: '纠错审核',
    icon: 'i-fluent-emoji-flat-check-mark-button',
    badge: todo.errorRecoveryCount,
    open: () => openPage('pages/mine/correctApprove/index', { type: 'teacher' }),
  },
]
