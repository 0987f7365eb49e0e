export const isMobileNumber = (text: string): boolean => /^1[3-9]\d{9}$/.test(text)

export const isEmail = (text: string): boolean => /^[\w-]+@[\w-]+(\.[\w-]+)+$/.test(text)
