import type { PlayerOptions } from '@testing/returningPlayer';
import { TestClient, type ClientOptions } from '@testing/TestClient';

// Stretches of the login road, for the tests of the road itself. All others use `TestClient.enter`.

export async function closeNotices(client: TestClient): Promise<void> {
  await client.tap('BtnClose', await client.see('NoticePanel'));
}

export async function openPhoneScreen(client: TestClient): Promise<void> {
  await closeNotices(client);
  await client.tap('手机登录');
}

/** From the phone screen's first step to the server choice. A new number is registered. */
export async function logInByCode(client: TestClient, phone: string): Promise<void> {
  await client.type('PhoneNumEdit', phone);
  await client.tap('BtnEnsure');
  await client.tap('获取验证码');
  await client.tap('同意');
  await client.type('VerificationEdit', client.server.codeFor(phone));
  await client.tap('BtnRegister');
  await client.see('ChooseServerPanel');
}

export async function pressStart(client: TestClient): Promise<void> {
  await client.tap('我已阅读并同意');
  await client.tap('点击开始');
}

/** A device with a saved account, whose automatic login has just begun to wait. */
export async function startReturning(
  options: ClientOptions & PlayerOptions = {},
  prepare?: (client: TestClient) => void,
) {
  const client = await TestClient.create(options);
  const player = await client.remember(options);
  prepare?.(client);
  await client.restart();
  await closeNotices(client);
  await client.see('AutoLoginingPanel');
  return { client, player };
}
