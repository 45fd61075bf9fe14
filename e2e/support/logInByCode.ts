import type { ReachableServer } from '@testing/TestAccount';
import type { Game } from './Game';

/** On a device without a saved account: from the notices to the start screen, with the server played on last. */
export async function logInByCode(game: Game, server: ReachableServer, phone: string): Promise<void> {
  await game.tap(['NoticePanel', 'BtnClose']);
  await game.tap('手机登录');
  await game.type('PhoneNumEdit', phone);
  await game.tap('BtnEnsure');
  await game.tap('获取验证码');
  await game.tap(['MobileRegisterPanel', '同意']);
  await game.type('VerificationEdit', await server.codeFor(phone));
  await game.tap('BtnRegister');
  await game.tap(['ChooseServerPanel', '确 定']);
}
