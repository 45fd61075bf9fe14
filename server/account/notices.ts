import type { Notice } from '@/login/messages';

const startTime = Date.UTC(2026, 11, 1, 2);
const author = '舰桥值班室';

export const NOTICES: Notice[] = [
  {
    title: '每周日程',
    text: [
      '周五上午十点，个人争霸赛开始报名；周日晚上决出冠军，战斗不损失兵力。',
      '周末是双倍采集：头几趟不用军令，打赢矿点还能选一种增益。',
      '每天清晨五点换新：志愿兵、每日军务、补给站的货架，还有当天的增益。',
      '行星战略一直在推进。长夜电台说了什么，到“战略”里听。',
    ].join('\n\n'),
    startTime,
    author,
  },
  {
    title: '关于本服务器',
    text: [
      '这台服务器不收钱。界面上标着价钱的东西都可以点“立即支付”：货照送，不会扣款。',
      '你的进度保存在运行服务器的那台电脑上，每一步操作都会立即存档，随时可以离舰。',
      '同一网络中的手机也能登舰：用浏览器打开控制台里列出的网络地址，横屏即可。',
    ].join('\n\n'),
    startTime,
    author,
  },
];
