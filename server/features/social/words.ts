// prettier-ignore
const FORBIDDEN = [
  '傻逼', '煞笔', '傻叉', '脑残', '智障', '贱人', '婊子', '狗日的', '王八蛋', '操你', '草你', '你妈的', '他妈的', '去死吧',
  '外挂', '代练', '代充', '卖号', '赌博', 'fuck', 'shit', 'bitch',
];

/** With blanks, stops or unseen marks between the letters. A Latin word can't begin inside another then: "push it". */
const spacedOut = (word: string) => (/^\w/.test(word) ? '\\b' : '') + [...word].join('[\\s\\p{Cf}._·-]*');

const PATTERN = new RegExp(FORBIDDEN.flatMap((word) => [word, spacedOut(word)]).join('|'), 'giu');

export const maskWords = (text: string): string => text.replace(PATTERN, (word) => '*'.repeat([...word].length));

export const hasForbiddenWord = (text: string): boolean => text.search(PATTERN) >= 0;
