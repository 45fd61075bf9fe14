import type { Notice } from '@/login/messages';

const startTime = Date.UTC(2026, 11, 1, 2);
const author = '舰桥值班室';

export const NOTICES: Notice[] = [
  {
    title: '登舰须知',
    text: [
      '指挥官，欢迎登舰。',
      '本服务器不会发送短信。注册时随便编一个手机号即可；点击获取验证码后，六位验证码会显示在服务器的控制台里，也就是运行 npm start 的那个窗口，五分钟内有效。',
      '实名认证可以跳过，也请不要填写真实信息：任意姓名，加上第 7 至 14 位是出生日期的 18 位号码即可通过，例如 000000199001010000。',
    ].join('\n\n'),
    startTime,
    author,
  },
  {
    title: '航行日志',
    text: [
      '你的进度保存在运行服务器的那台电脑上，每一步操作都会立即存档，随时可以离舰。',
      '同一网络中的手机也能登舰：用浏览器打开控制台里列出的网络地址，横屏即可。',
      '一个账号同时只能在一处值守，新的登录会接替旧的。',
    ].join('\n\n'),
    startTime,
    author,
  },
];
