import { ReconnectText } from '@/ui/reconnect/ReconnectText';
import { texts } from '@content/define';

export default [
  texts({
    [ReconnectText.Reconnecting]: '正在重新连接…',
    [ReconnectText.ConnectionLost]: {
      title: '连接中断',
      text: '与服务器失去了联系，你的进度不会丢失。\n请检查网络后重试。',
    },
    [ReconnectText.LogInAgain]: '重新登录',
    [ReconnectText.Retry]: '重试',
  }),
];
