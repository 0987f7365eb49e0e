import { get, post } from './call'

/** Word books, collected words and the word quiz. */
export const wordsCalls = {
  general: {
    getWordBookList: get('/home/getWordBookList'),
    getWordCollectList: get('/home/getWordCollectList'),
    getWordGroupList: get('/home/getWordGroupList'),
    getWordList: get('/home/getWordList'),
    getWordById: get('/home/getWordById'),
    getWordQuest: get('/home/getWordQuest'),
    addWordRemember: post('/home/addWordRemember'),
    addWordCollect: post('/home/addWordCollect'),
    getSentences: get('/home/getSentences'),
  },
}
