import { BarChart, LineChart, RadarChart } from 'echarts/charts'
import type { BarSeriesOption, LineSeriesOption, RadarSeriesOption } from 'echarts/charts'
import { GridComponent, RadarComponent } from 'echarts/components'
import type { GridComponentOption, RadarComponentOption } from 'echarts/components'
import { use, type ComposeOption } from 'echarts/core'
import { CanvasRenderer } from 'echarts/renderers'

/** The parts of ECharts that the app's charts are made of. */
use([BarChart, LineChart, RadarChart, GridComponent, RadarComponent, CanvasRenderer])

export type ChartOption = ComposeOption<
  BarSeriesOption | LineSeriesOption | RadarSeriesOption | GridComponentOption | RadarComponentOption
>

export { init } from 'echarts/core'
