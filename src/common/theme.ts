import { defineStore } from 'pinia'
import { ref, watchEffect } from 'vue'
import { aside } from './api/call'
import { userApi } from './api/user'
import { store, watchSignIn } from './store'

export type Theme = 'light' | 'dark'

/** The app's own light and dark look, which some screens follow. It is kept with the user's record. */
export const themeStore = defineStore('theme', () => {
  const theme = ref<Theme>(store.get('theme') || 'light')

  watchEffect(() => {
    document.documentElement.classList.toggle('theme-dark', theme.value === 'dark')
    document.documentElement.classList.toggle('theme-light', theme.value === 'light')
  })

  function setTheme(newTheme: Theme): void {
    theme.value = newTheme
    store.set('theme', newTheme)
    void userApi.editUser({ isNight: newTheme === 'light' ? '0' : '1' }, aside)
  }

  /** Takes the theme from the user's record. */
  async function initTheme(): Promise<void> {
    const isSameUser = watchSignIn()
    const { obj } = await userApi.getUser()
    if (obj && isSameUser()) setTheme(obj.isNight === '0' ? 'light' : 'dark')
  }

  return { theme, setTheme, initTheme }
})
