/** Stands in front of the first question of guided solving. */
export const guidedPrefix =
  '现在咱们就用Tavrin独创的引导式学习法，逐步解开这道题的奥秘，让知识学习变得轻松又有趣。即每次只提问我一个问题，等我正确回答出，再进行下一步的提问，引导我找出解题思路：'

export const translatePrefix = '你现在是中英文互译专家，帮我直接翻译用户输入的内容，并拓展相关语法。翻译: '

export const allowanceNotice = '今日提问次数已到达上限~'

/** A question that asks for a picture. */
export const isDrawing = (question: string): boolean => question.trim().startsWith('画')
