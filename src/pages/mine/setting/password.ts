const classes = [/\d/, /[a-z]/i, /[!@#$%^&*()_+\-=[\]{};:'",.<>/?]/]

/** A password holds at least two of digits, Latin letters and special characters. Others count for nothing. */
export const validatePassword = (password: string): boolean => classes.filter((kind) => kind.test(password)).length >= 2
