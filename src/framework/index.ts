export { decodeParam, decodeText, encodeParam, writeAddress, type Target } from './address'
export { bars, setBars } from './bars'
export { createChannel } from './channel'
export { hasModal, hideLoading, modal, showActionSheet, showLoading, toast } from './dialogs'
export { leadsTo } from './fetchAhead'
export { addOverlay } from './overlays'
export {
  onBackPress,
  onBarButton,
  onHandBack,
  onPageEnter,
  onPageHide,
  onPageShow,
  onPullDownRefresh,
  onReachBottom,
  usePage,
  type Page,
} from './page'
export { page, type HandBack, type PagePath, type QueryOf } from './table'
export {
  back,
  backTo,
  currentAddress,
  currentPage,
  handBack,
  openAddress,
  openOwnAddress,
  openPage,
  openPages,
  pageBelow,
  pressBack,
  redirectPage,
  relaunch,
  reopen,
  switchTab,
  wayTo,
} from './stack'
export { removeTabBadge, setTabBadge } from './tabBar'
export { startApp } from './start'
