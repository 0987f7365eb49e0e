import {
  BarChart,
  LineChart,
  RadarChart,
  type BarSeriesOption,
  type LineSeriesOption,
  type RadarSeriesOption,
} from 'echarts/charts'
import { GridComponent, RadarComponent, type GridComponentOption, type RadarComponentOption } from 'echarts/components'
import { use, type ComposeOption } from 'echarts/core'
import { CanvasRenderer } from 'echarts/renderers'

/** The parts of ECharts that the app's charts are made of. */
use([BarChart, LineChart, RadarChart, GridComponent, RadarComponent, CanvasRenderer])

export type ChartOption = ComposeOption<
  BarSeriesOption | LineSeriesOption | RadarSeriesOption | GridComponentOption | RadarComponentOption
>

export { init } from 'echarts/core'
