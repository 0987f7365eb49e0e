import { ref, shallowRef, watch } from 'vue'
import type { UserRecord } from '@/common/api/account'
import type { ServerConfig } from '@/common/api/basics'
import { aside } from '@/common/api/call'
import { generalApi } from '@/common/api/general'
import { userApi } from '@/common/api/user'
import { store } from '@/common/store'
import { onPageShow, usePage } from '@/framework'
import { createAudio, playSound } from '@/platform/audio'

export const getConfig = async (): Promise<ServerConfig> => (await userApi.getConfig({}, aside)).obj ?? {}

export type BattleSettings = ReturnType<typeof useBattleSettings>

/** The user and the operators' settings, read anew on every show, and the sounds that they allow. */
export function useBattleSettings() {
  const page = usePage()
  const userInfo = ref<Partial<UserRecord>>(store.get('userInfo') ?? {})
  const config = shallowRef<ServerConfig>()
  let asking: Promise<ServerConfig> | undefined

  const loadConfig = () =>
    (asking ??= getConfig()
      .then((given) => (config.value = given))
      .finally(() => (asking = undefined)))

  onPageShow(() => {
    void loadConfig()
    void generalApi.getUser({}, aside).then(({ obj }) => obj && (userInfo.value = obj))
  })

  const soundOf = (name: 'pkBells' | 'pkSuccess' | 'pkError') => userInfo.value.isPkBell === '1' && config.value?.[name]

  return {
    userInfo,
    config,
    /** Waits for the settings, and asks again where they have failed to come. */
    configured: async () => config.value ?? loadConfig(),

    soundAnswer(isRight: boolean): void {
      const sound = soundOf(isRight ? 'pkSuccess' : 'pkError')
      if (sound) playSound(sound)
    },

    /** The music plays while it is wanted and the page is in front. */
    playMusicWhile(isWanted: () => boolean): void {
      watch(
        () => page.shown && isWanted() && soundOf('pkBells'),
        (address, _, onEnd) => {
          if (!address) return
          const music = createAudio(address, { loop: true, onError: (error) => console.info('No music', error) })
          music.play()
          onEnd(music.destroy)
        },
      )
    },
  }
}
