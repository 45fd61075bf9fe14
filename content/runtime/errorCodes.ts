import { errorCodes } from '@content/define';
import { GeneralError } from '@server/core/Refusal';

export default errorCodes({
  [GeneralError.ServerFault]: '服务器出了故障，请稍后再试',
  [GeneralError.BadRequest]: '请求有误，请重试',
  [GeneralError.NotLoggedIn]: '尚未进入游戏，请稍候',
  [GeneralError.NotFound]: '目标不存在',
  [GeneralError.NotAllowed]: '现在不能这样做',
  [GeneralError.NotOpenYet]: '该功能尚未开放',
  [GeneralError.NotStored]: '服务器的磁盘已满，暂时无法存档',
});
