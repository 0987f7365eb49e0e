/** The clock counts down from the planned time, or up to it. */
export const modes = {
  reverse: { label: '反向倒计时', icon: 'i-solar-hourglass-linear' },
  forward: { label: '正向倒计时', icon: 'i-solar-stopwatch-linear' },
}

export type CountdownMode = keyof typeof modes
