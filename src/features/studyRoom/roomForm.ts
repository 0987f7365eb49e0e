import type { RoomSettings } from '@/common/api/studyRoom'

export interface RoomForm {
  name: string
  content: string
  isSetPass: boolean
  password: string
}

/** The form for a room that exists, or for a new one, which asks for a code at first. */
export const formOf = (room?: RoomSettings): RoomForm => ({
  name: room?.name ?? '',
  content: room?.content ?? '',
  isSetPass: !room || room.isPass === '1',
  password: room?.password ?? '',
})

/** What the user has to be asked for before the form can be sent. */
export function complaintAbout({ name, content, isSetPass, password }: RoomForm): string | undefined {
  if (!name.trim()) return '请输入自习室名称'
  if (!content.trim()) return '请输入简介'
  if (isSetPass && !/^[A-Za-z0-9]{5}$/.test(password)) return '请输入密码(5位数)'
  return undefined
}

export const settingsOf = ({ name, content, isSetPass, password }: RoomForm): RoomSettings => ({
  name,
  content,
  password: isSetPass ? password : '',
  isPass: isSetPass ? '1' : '0',
})
