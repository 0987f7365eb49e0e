/** The digits of a number as phones fill it in: "138 0013 8000", "+86 138-0013-8000". */
export const mobileNumber = (text: string): string => text.replace(/\D/g, '').replace(/^86(?=\d{11}$)/, '')

export const isMobileNumber = (text: string): boolean => /^1[3-9]\d{9}$/.test(text)

export const isEmail = (text: string): boolean => /^[\w-]+@[\w-]+(\.[\w-]+)+$/.test(text)

/** Marks of the reading direction would hide the type of a file: with one, "exe.jpg" may be a programme. */
export const withoutDirections = (fileName: string): string =>
  fileName.replace(/[\u061c\u200e\u200f\u202a-\u202e\u2066-\u2069]/g, '')
