import { constants, texts } from '@content/define';

const FIRST_ID = 2500001;

const TIPS = [
  '让装甲部队站在前排，后排才有时间开火。',
  '火力部队杀伤最强，也最经不起近身。',
  '带上一支医疗蜂群或抢修工程车，战线能撑得更久。',
  '突击部队身手敏捷，最会收拾对面的火力部队。',
  '蓄能一满，船员就会施放自己的技能。',
  '兵种之间互有克制，出战前先看看对手。',
  '动能、能量、灵能：敌人总有一样防不住。',
  '打不过的时候，换个站位也许就够了。',
  '背包里的装备，鉴定之后才知道成色。',
  '体力会随时间恢复，不必守在舰桥。',
  '作战室的每一章，都离黎明更近一步。',
  '每位船员都有一段往事，不妨翻翻档案。',
  '船员升级后，麾下的部队也会更强。',
  '你的每一步操作都会立即存档，随时可以离舰。',
  '长夜号的反应堆设计寿命是八年。今年是第十一年。',
];

const byId = Object.fromEntries(TIPS.map((tip, index) => [FIRST_ID + index, tip]));

export default [texts(byId), constants({ RandomTips: Object.keys(byId).join('|') })];
