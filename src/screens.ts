// What stands in a folder `parts` belongs to the page beside it and travels with it.
const files = import.meta.glob<object>(['./pages/**/*.vue', '!./pages/**/parts/**', '!./pages/home/index.vue'], {
  import: 'default',
})

export const fetchScreen = (path: string): Promise<object> => files[`./${path}.vue`]()
