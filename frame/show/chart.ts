import { Chart, Filler, Legend, LineElement, PointElement, type ChartConfiguration, type ChartType } from 'chart.js'
import { onBeforeUnmount, useTemplateRef, watchEffect } from 'vue'

// What the charts share. The library is loaded with the first screen that has a chart.

export interface Series {
  name: string
  values: readonly number[]
}

Chart.register(Filler, Legend, LineElement, PointElement)

/** The user's own series and the one it is compared with. They differ in line and marker too, not only in colour. */
const strokes = [
  { colour: '--brand', fill: 'origin', borderDash: [], pointStyle: 'circle' },
  { colour: '--late', fill: false, borderDash: [5, 4], pointStyle: 'triangle' },
] as const

/** Draws a chart on the component's `canvas`, and again when its data changes. */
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

/** The data as a text for screen readers. */
export const inWords = (labels: readonly string[], series: readonly Series[]) =>
  series
    .map(({ name, values }) => `${name}：${labels.map((label, i) => `${label} ${values[i] ?? '无'}`).join('，')}`)
    .join('。')
