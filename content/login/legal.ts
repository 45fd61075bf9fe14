import { LoginText } from '@/login/LoginText';
import { texts } from '@content/define';

const sections = (bodies: Record<string, string>) =>
  Object.entries(bodies)
    .map(([heading, body]) => `<b>${heading}</b>\n${body}`)
    .join('\n\n');

export default [
  texts({
    [LoginText.Rights]: '本服务器由个人自行架设，不收取任何费用',
    [LoginText.Agreement]: {
      title: '用户协议',
      text: sections({
        '一、这是谁的服务器':
          '你连接的是某个人在自己电脑上运行的《长夜舰桥》服务器。它背后没有运营公司，也不收取任何费用。',
        '二、你的账号':
          '账号用一个号码来区分，号码不必是真的。能看到服务器控制台的人也能看到验证码，因此可以登录任何账号。',
        '三、你的进度': '进度保存在那台电脑上。服务器的主人可以随时关闭服务器，修改或清除其中的数据。',
        '四、同舰守则': '请起一个不冒犯他人的名字，不要登录别人的账号。',
      }),
    },
    [LoginText.Privacy]: {
      title: '隐私政策',
      text: sections({
        '一、服务器保存什么':
          '你填写的号码、登录凭据的散列值、注册与登录时间、角色名和游戏进度。实名认证只留下年龄段，姓名与证件号用过即弃。',
        '二、这台设备保存什么':
          '登录过的账号和服务器、加密后的登录凭据，以及你的游戏设置。在账号列表中删除账号，即可清除对应的记录。',
        '三、谁能看到':
          '服务器的主人能看到服务器上的全部数据，其他玩家能看到你的角色名和战绩。游戏不向任何第三方发送数据。',
        '四、请注意':
          '通过 http 地址游玩时，传输没有加密，同一网络中的人可能看到。请不要填写真实的号码、姓名或证件号。',
      }),
    },
  }),
];
