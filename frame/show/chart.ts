import { Chart, Filler, Legend, LineElement, PointElement, type ChartConfiguration, type ChartType } from 'chart.js'
import { onBeforeUnmount, useTemplateRef, watchEffect } from 'vue'

// What our charts have in common. The library comes with the screen that draws one.

export interface Series {
  name: string
  values: readonly number[]
}

Chart.register(Filler, Legend, LineElement, PointElement)

/** The first series is the viewer's own, the second what it is compared with. They differ in more than their colour. */
const strokes = [
  { colour: '--brand', fill: 'origin', borderDash: [], pointStyle: 'circle' },
  { colour: '--late', fill: false, borderDash: [5, 4], pointStyle: 'triangle' },
] as const

/** Draws on the component's `canvas`, and again when a figure has changed. */
export function useChart<Type extends ChartType>(
  config: (drawn: (series: readonly Series[]) => ReturnType<typeof datasets>) => ChartConfiguration<Type>,
) {
  const canvas = useTemplateRef<HTMLCanvasElement>('canvas')
  let chart: { destroy: () => void } | undefined
  watchEffect(
    () => {
      chart?.destroy()
      if (!canvas.value) return
      const style = getComputedStyle(canvas.value)
      const token = (name: string) => style.getPropertyValue(name).trim()
      const size = Number.parseFloat(style.fontSize)
      Chart.defaults.set({
        animation: false,
        maintainAspectRatio: false,
        color: token('--text-2'),
        borderColor: token('--line'),
        font: { family: style.fontFamily, size },
      })
      Chart.defaults.set('plugins.legend', {
        position: 'bottom',
        labels: { usePointStyle: true, boxWidth: size / 2, boxHeight: size / 2, padding: size },
      })
      chart = new Chart(
        canvas.value,
        config((series) => datasets(series, token)),
      )
    },
    { flush: 'post' },
  )
  onBeforeUnmount(() => chart?.destroy())
}

const datasets = (series: readonly Series[], token: (name: string) => string) =>
  series.map(({ name, values }, i) => {
    const { colour, borderDash, ...stroke } = strokes[i % 2]!
    return {
      ...stroke,
      label: name,
      data: [...values],
      borderColor: token(colour),
      borderDash: [...borderDash],
      borderWidth: 2,
      backgroundColor: `${token(colour)}22`,
      pointBackgroundColor: token(colour),
      pointRadius: 4,
    }
  })

/** The figures in words, for those who don't see the chart. */
export const inWords = (labels: readonly string[], series: readonly Series[]) =>
  series
    .map(({ name, values }) => `${name}：${labels.map((label, i) => `${label} ${values[i] ?? '无'}`).join('，')}`)
    .join('。')
