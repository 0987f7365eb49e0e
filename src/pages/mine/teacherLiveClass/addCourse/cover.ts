import { computed, ref, type Ref } from 'vue'
import type { Course } from '@/common/api/course'
import { generalApi } from '@/common/api/general'
import { userApi } from '@/common/api/user'
import { toast } from '@/framework'

/** The cover of a new lesson: one of the service's, that of a chosen course, or the teacher's own picture. */
export function useCover(courses: Ref<Course[]>) {
  const defaults = ref<string[]>([])
  const showImg = ref('')
  /** What is sent for the picture that is shown. The teacher's own has an address once it has arrived, or none. */
  let address: Promise<string | undefined> = Promise.resolve('')

  const picturesOf = (list: Course[]) => list.map(({ img }) => img).filter(Boolean)
  const coverImages = computed(() => [...new Set([...defaults.value, ...picturesOf(courses.value)])])

  function choose(url = ''): void {
    showImg.value = url
    address = Promise.resolve(url)
  }

  async function load(): Promise<void> {
    const { data = [] } = await userApi.getSubDefaultImg()
    defaults.value = data.map(({ img }) => img)
    if (!showImg.value) choose(defaults.value[0])
  }

  /** The course that was added last gives its picture; that of a course no longer chosen doesn't stay. */
  function chooseCourses(chosen: Course[]): void {
    const wasOfCourse = picturesOf(courses.value).includes(showImg.value)
    courses.value = chosen
    const newest = chosen[chosen.length - 1]?.img
    if (newest) choose(newest)
    else if (wasOfCourse && !coverImages.value.includes(showImg.value) && defaults.value.length)
      choose(defaults.value[0])
  }

  async function toFileAddr(path: string): Promise<string | undefined> {
    const reply = await generalApi.uploadFileToAddr({}, path).catch(() => undefined)
    if (reply?.obj?.url) return reply.obj.url
    if (showImg.value !== path) return undefined
    choose(defaults.value[0])
    toast('封面上传失败', { duration: 2000 })
  }

  function upload(path: string): void {
    showImg.value = path
    address = toFileAddr(path)
  }

  void load()
  return { showImg, coverImages, choose, chooseCourses, upload, uploadImgUrl: () => address }
}
