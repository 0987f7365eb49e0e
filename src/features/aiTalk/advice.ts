import { computed, ref } from 'vue'
import type { ServerConfig } from '@/common/api/basics'
import type { AdviceBubble } from '@/common/api/college'
import { userApi } from '@/common/api/user'
import { useTyping } from '@/features/aiAnswer/typing'
import type { Said } from './history'

export type AdviceMessage = AdviceBubble & Said & { isLoading?: boolean }

const usualTexts = {
  volunteerHello: '您好，我是Zembrit志愿填报专属小精灵Tuvi，很高兴为您服务!',
  strategy:
    '我是 2025 届福建专升本【${typeName}】考生【${name}】,考了【${score}】分，全省排名第【${rank}】位。结合福建专升本历年分数线和录取情况，我想请您帮忙分析下，给我一套志愿填报策略。',
  strategyResult: '亲，根据您填写的信息，以下是为您推荐的志愿填报策略',
  volunteer: '',
  volunteerEnd: '以上内容仅供参考，请谨慎选择',
  volunteerNum: '生成次数已用完，转发页面可再得1次生成次数。',
  scoreThreshold: '',
  scoreContent: '亲，当前分数信息有误，请重新核对填写。',
  scoreLowContent: '亲，当前分数信息有误，请重新核对填写。',
  rankContent: '亲，当前排名信息有误，请重新核对填写。',
  chooseSchool:
    '你好，我想了解一下【${school}】的基本情况，你能按照学校简介、近几年招生情况、学校环境几个方面给我介绍一下么～',
} satisfies ServerConfig

export type AdviceTexts = typeof usualTexts

/** The operators' texts, and the app's own where they have set none. */
export function adviceTexts(config: ServerConfig = {}): AdviceTexts {
  const names = Object.keys(usualTexts) as (keyof AdviceTexts)[]
  return Object.fromEntries(names.map((name) => [name, config[name] || usualTexts[name]])) as AdviceTexts
}

export function useAdviceTexts() {
  const config = ref<ServerConfig>()
  return {
    texts: computed(() => adviceTexts(config.value)),
    getConfig: async () => void (config.value = (await userApi.getConfig()).obj),
  }
}

/** Fills the first place of each "${name}". What is put in is taken as it stands. */
export function fillTemplate(template: string, values: Record<string, string>): string {
  const left = new Map(Object.entries(values))
  return template.replace(/\$\{(\w+)\}/g, (placeholder, name) => {
    const value = left.get(name) ?? placeholder
    left.delete(name)
    return value
  })
}

export const withBreakTags = (text: string): string => text.replace(/\r?\n/g, '<br>')
export const withLineFeeds = (text: string): string => text.replaceAll('<br>', '\n')

export function readBubble(json: string): AdviceMessage {
  const bubble: AdviceBubble = JSON.parse(json)
  return { ...bubble, message: bubble.message ?? '' }
}

export const waitingBubble = { sendType: '2', message: '', isLoading: true }

/** The advice bots type all texts at one pace. */
export function useAdviceTyping() {
  const { simulateTyping, pause } = useTyping()

  /** False when the page has ended before. */
  async function typeInto(bubble: Pick<Said, 'message' | 'isGrowing'>, text: string): Promise<boolean> {
    bubble.isGrowing = true
    const isWhole = await simulateTyping(text, (typed) => (bubble.message = typed), 50)
    bubble.isGrowing = false
    return isWhole
  }

  return { typeInto, pause }
}
