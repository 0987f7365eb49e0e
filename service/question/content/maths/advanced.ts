/*
 * Arranges the calculus question sources into four chapters, each with its own size.
 */
import type { Chapter } from '../chapter'
import { derivatives, equations, integrals, severalVariables, uses } from './calculus'
import { functionPoints } from './functions'
import { limitPoints } from './limits'

/**
 * Spreading limitPoints puts its points beside 函数; a key of that name in it would replace
 * functionPoints.
 */
export const advancedMaths: Chapter[] = [
  { name: '函数、极限与连续', size: 300, points: { 函数: functionPoints, ...limitPoints } },
  { name: '一元函数微分学', size: 56, points: { 导数与微分: derivatives, 导数的应用: uses } },
  { name: '一元函数积分学', size: 19, points: integrals },
  { name: '微分方程与多元函数', size: 29, points: { 常微分方程: equations, 多元函数与级数: severalVariables } },
]
