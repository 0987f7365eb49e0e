/** What one page hands to the next outside of any query. */
export const globalData = {
  /** The newly chosen photos of an ID card, as local paths: the settlement form puts them in, the real-name page takes them. */
  tempFileData: null as { frontIDFile: string; backIDFile: string } | null,
}
