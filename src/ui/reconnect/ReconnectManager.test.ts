import { expect, test, vi } from 'vitest';
import { director, storage } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { RoutoType } from '@/runtime/net/RoutoType';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { UIManager } from '@/ui/UIManager';
import { GeneralError } from '@server/core';
import { enterEmptyBattle } from '@testing/features/emptyBattle';
import { TestClient } from '@testing/TestClient';

const [AUTOMATIC, CHOICE] = ['正在重新连接…', '连接中断'];

const overlay = (client: TestClient) => client.texts().filter((text) => text === AUTOMATIC || text === CHOICE);

test('a lost link comes back by itself with fresh data and the panels closed, also without a saved account', async () => {
  const { client } = await TestClient.enter();
  const logins = client.record(CustomEvents.GetRoleData);
  UIManager.showPanel(UIPanelType.AgreementPanel);
  await client.see('AgreementPanel');
  storage.removeItem('loginedAccountKey');

  client.server.switches.dropLinks();
  client.server.console.run('level 9');
  await client.until(() => logins.length === 1);
  await client.play(25);
  expect([logins.length, overlay(client), client.find('AgreementPanel')]).toEqual([1, [], undefined]);
  await client.see('Lv.9', await client.see('MainUI'));
});

test('a link lost in a battle leads back to the home screen', async () => {
  const { client } = await TestClient.enter();
  await enterEmptyBattle(client);
  client.server.switches.dropLinks();
  await client.until(() => SceneMgr.IsMainScene());
  await client.see('MainUI');
});

test('a link that has fallen silent is replaced after a heartbeat, one that answers anything is not', async () => {
  const { client } = await TestClient.enter();
  const logins = client.record(CustomEvents.GetRoleData);
  const { switches, links } = client.server;
  let isSilent = true;
  for (const link of links.of()) {
    const send = link.send.bind(link);
    vi.spyOn(link, 'send').mockImplementation((frame) => void (isSilent || send(frame)));
  }
  for (let second = 0; second < 30; second += 5) {
    isSilent = false;
    switches.push(RoutoType.ActorPushActorLevel, { value: 9 });
    isSilent = true;
    await client.play(5);
  }
  expect(logins).toHaveLength(0);
  await client.play(20);
  expect([logins.length, overlay(client)]).toEqual([1, []]);
});

test('the second attempt comes after 10 seconds, the choice after 20', async () => {
  const { client } = await TestClient.enter();
  const logins = client.record(CustomEvents.GetRoleData);
  await client.server.stop();
  await client.see(AUTOMATIC);
  await client.play(19.5);
  expect(overlay(client)).toEqual([AUTOMATIC]);
  await client.play(1);
  expect(overlay(client)).toEqual([CHOICE]);

  await client.tap('重试');
  await client.server.start();
  await client.play(9.5);
  expect(logins).toHaveLength(0);
  await client.play(1);
  expect([logins.length, overlay(client)]).toEqual([1, []]);
});

test('whoever comes back to a page that lost its link in the background need not wait for the next attempt', async () => {
  const { client } = await TestClient.enter();
  const logins = client.record(CustomEvents.GetRoleData);
  await client.server.stop();
  await client.see(AUTOMATIC);
  await client.server.start();
  director.visibilityChanged.emit(true);
  await client.play(1);
  expect([logins.length, overlay(client)]).toEqual([1, []]);
});

test('a reconnect is no way round a limit that began while the link was down', async () => {
  const { client } = await TestClient.enter();
  client.server.switches.dropLinks();
  client.server.console.run('limit night');
  await client.see('夜间休息');
  await client.play(11);
  expect(overlay(client)).toEqual([]);
});

test('the late answer to a login that was given up leaves the screens alone', async () => {
  const { client } = await TestClient.enter();
  const logins = client.record(CustomEvents.GetRoleData);
  const answer = client.server.switches.hold(RoutoType.ActorLogin);
  client.server.switches.dropLinks();
  await client.tap('重试');
  await client.tap('设置');
  await client.see('SettingPanel');
  answer();
  await client.until(() => logins.length === 2);
  expect([UIManager.isMainUILoaded(), UIManager.isTopPanel(UIPanelType.SettingPanel)]).toEqual([true, true]);
});

test.each(['refused', 'unanswered'])('a repeated login that is %s brings up the choice', async (fate) => {
  const { client } = await TestClient.enter();
  const { switches } = client.server;
  const logins = client.record(CustomEvents.GetRoleData);
  if (fate === 'refused') switches.refuse(RoutoType.ActorLogin, GeneralError.NotAllowed);
  else switches.hold(RoutoType.AccountLogin);
  switches.dropLinks();
  await client.until(() => client.sent(RoutoType.AccountLogin).length === 2);
  await client.play(fate === 'refused' ? 0.1 : 10.1);
  expect(overlay(client)).toEqual([CHOICE]);

  await client.tap('重试');
  expect([logins.length, overlay(client)]).toEqual([1, []]);
});
