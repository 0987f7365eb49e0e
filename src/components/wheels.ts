import type { Directive } from 'vue'

/** The widget's wheels are lists of buttons, which is no list, and only their looks tell which one is chosen. */
function tellChoice(picker: Element): void {
  for (const wheel of picker.querySelectorAll('ul')) {
    wheel.setAttribute('role', 'group')
    for (const row of wheel.children)
      row.setAttribute('aria-pressed', String(row.classList.contains('van-picker-column__item--selected')))
  }
}

export const vWheels: Directive<Element> = { mounted: tellChoice, updated: tellChoice }
