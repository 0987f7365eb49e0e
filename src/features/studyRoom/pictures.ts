/*
 * Builds file addresses under the image base, dropping its trailing slash so that none is doubled.
 */
import { APPIMGBASEURL } from '@/common/appConfig'

const inFolder = (folder: string) => (name: string) => `${APPIMGBASEURL.replace(/\/$/, '')}/${folder}/${name}`

export const roomPicture = inFolder('self')
export const wellFile = inFolder('wishing')
