import { expect, test } from 'vitest'
import { adviceTexts } from '@/features/aiTalk/advice'
import { tipFor, type Candidate } from './candidate'
import { sectionsOf } from './sections'

const category = { value: '1', label: '会计学', score: '450', scoreEnd: '9000' }
const texts = adviceTexts({ scoreThreshold: '600', scoreLowContent: '低', scoreContent: '高', rankContent: '后' })

test.each<[Partial<Candidate>, string | undefined]>([
  [{ score: '450.9', rank: '0' }, undefined],
  [{ score: '600.5', rank: '9000' }, undefined],
  [{ score: '449.9', rank: '9001' }, '低'],
  [{ score: '601' }, '高'],
  [{ rank: '9001' }, '后'],
  [{ score: '1', rank: '99999', category: { value: '2', label: '无' } }, undefined],
  [{ score: '五百' }, '亲，信息填写要完整，填报志愿才更顺畅~'],
])('%j: %s', (more, tip) => {
  expect(tipFor({ name: '林', category, score: '500', rank: '1', ...more }, texts)?.content).toBe(tip)
})

test('a college has the sections that it has pictures for', () => {
  expect(sectionsOf({ id: '1', name: '甲', school: 'a.png' })).toEqual([{ name: '招生情况', imgOld: 'a.png', img: '' }])
})
