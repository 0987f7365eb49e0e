/*
 * Opens a student's detail for a day, or shows a toast when either value is empty.
 */
import { openPage, toast } from '@/framework'

export function openStudent({ id, time }: { id: string; time: string }): void {
  if (id && time) openPage('pages/mine/dormitoryInspection/detail/detail', { studentId: id, time })
  else toast('学生信息缺失')
}
