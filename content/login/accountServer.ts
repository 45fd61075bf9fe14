import { errorCodes, texts } from '@content/define';
import { AccountError } from '@server/account/AccountError';
import { ServerNameText } from '@server/account/gameServers';

export default [
  texts({
    [ServerNameText.Open]: '启明星港',
    [ServerNameText.Full]: '猎户前哨',
    [ServerNameText.NotOpen]: '天鹅深空',
  }),
  ...errorCodes({
    [AccountError.BadSign]: '请求未通过校验，请刷新页面',
    [AccountError.BadAccountName]: '请输入正确的手机号',
    [AccountError.AccountExists]: '该手机号已注册，请直接登录',
    [AccountError.NoSuchAccount]: '该手机号尚未注册',
    [AccountError.WrongCode]: '验证码错误或已失效',
    [AccountError.BadSession]: '登录已失效，请重新登录',
    [AccountError.PlatformClosed]: '暂不支持该登录方式，请使用手机号登录',
    [AccountError.NoSuchServer]: '服务器不存在',
    [AccountError.ServerFull]: '该服务器已满员，请选择其他服务器',
    [AccountError.ServerNotOpen]: '该服务器尚未开放',
    [AccountError.PlayLimited]: '现在是休息时间，请稍后再来',
    [AccountError.CodeTooSoon]: '验证码刚刚发过，请{0}秒后再获取',
    [AccountError.TooManyTries]: '输错的次数太多，请{0}秒后再试',
    [AccountError.NameTaken]: '这个名字已被使用',
    [AccountError.NameBlank]: '名字不能为空',
    [AccountError.NameTooLong]: '名字最多{0}个字',
    [AccountError.NameUnprintable]: '名字含有无法显示的字符',
    [AccountError.NotAFirstHero]: '请先从候选人中选择一位船员',
  }),
];
