import { expect, it } from 'vitest';
import { Button, director, EditBox } from '@/engine';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { RoutoType } from '@/runtime/net/RoutoType';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { UIManager } from '@/ui/UIManager';
import { sampleTeamBattle } from '@testing/features/battles';
import { isReachable } from '@testing/screen';
import { TestClient } from '@testing/TestClient';
import type { TestServer } from '@testing/TestServer';
import { VETERAN } from './roads';
import { Trial } from './Trial';

/** Always there, or passing by themselves. */
const HARMLESS = ['OnTeamTips', 'CommonSystemTipsBox', 'BroastMessagePanel'];

/** What lies over the scene. */
function covers(): string[] {
  const { uiPanelManager, CommonTipsManager } = UIManager;
  return [uiPanelManager.hoverPanelNode, CommonTipsManager.node]
    .flatMap(({ children }) => children)
    .filter(({ name, activeInHierarchy }) => activeInHierarchy && !HARMLESS.includes(name))
    .map(({ name }) => name);
}

/** What the player would have to write again: no number, no search, and no notice, which is kept at once. */
const writings = () =>
  director.root
    .findAll(({ activeInHierarchy, name }) => activeInHierarchy && !name.startsWith('Search'))
    .flatMap((node) => node.getComponent(EditBox) ?? [])
    .filter((box) => box.placeholder !== '' && box.node.getComponent(Button)?.enabled);

function write(box: EditBox, text: string): void {
  box.text = text;
  box.onChange.emit(text);
}

/** His team's battle begins. */
function setOut({ options, switches }: TestServer, uid: number): void {
  const record = sampleTeamBattle(options.tables, { left: [[1005], [1004]], right: [[1010]], firstUid: uid });
  switches.push(RoutoType.WarRoomPushActorTeamInfo, { teamId: 0 }, { uid });
  switches.push(RoutoType.pushDungeonTeamBattleReport, record, { uid });
}

const answersTouches = () =>
  UIManager.uiPanelManager.foremost?.Node.findAll(
    (node) => node.activeInHierarchy && node.hears('touchstart') && isReachable(node),
  ).length;

it('a battle that begins by itself leads back to the screen that the player was on', async () => {
  const trial = await Trial.run(async ({ client, uid, traveller, tour, lookout }, stop, trail) => {
    const { full } = UIManager.uiPanelManager;
    const wasInBattle = !SceneMgr.IsMainScene();
    const screen = full.top;
    const boxes = writings();
    for (const box of boxes) write(box, '长夜');

    setOut(client.server, uid);
    // It waits until he has seen a fight of his own through.
    if (screen === UIPanelType.BattleUI) await traveller.tap(['BattleUI', '跳过']);
    if (wasInBattle) await traveller.tap(['SettlePanel', '返回']);
    await traveller.see('BattleUITeam');
    for (const name of covers()) lookout.note(`${name} covers the battle`);
    lookout.lookAround();
    await traveller.tap(['BattleUITeam', '跳过']);
    await traveller.tap(['MutilSettlePanel', '返回']);
    await client.until(() => SceneMgr.IsMainScene(), 'the main scene');
    // The war room turns to the latest chapter.
    await client.play(1);

    if (!wasInBattle && full.top !== screen)
      lookout.note(`He was at ${UIPanelType[screen ?? 0]} and is at ${UIPanelType[full.top ?? 0]}`);
    if (!answersTouches()) lookout.note('Nothing answers a touch');
    lookout.lookAround();

    // A popup is hidden, and comes back as it was when he asks for it again.
    const goesOn = stop.beyond.length > 0 || boxes.length > 0;
    if (!(await tour.canSee(stop))) await tour.goTo(goesOn ? [...trail, stop] : trail);
    for (const box of boxes.length > 0 ? writings() : []) {
      if (box.text !== '长夜') lookout.note(`What was written under "${box.placeholder}" is lost`);
      // Else he would be asked whether he wants to leave it behind.
      write(box, '');
    }
    return (await tour.canSee(stop)) ? undefined : 'left';
  });
  trial.expectNoFaults();
}, 600_000);

it('the announcement of a new chapter makes room for a battle, and comes again after it', async () => {
  const { client, player } = await TestClient.enter(VETERAN);
  UIManager.CommonTipsManager.showNewChapterPanel();
  await client.see('NewChapterPanel');
  setOut(client.server, player.uid);
  await client.see('BattleUITeam');
  expect(client.find('NewChapterPanel')).toBeUndefined();
  await client.tap('跳过');
  await client.tap('返回');
  await client.see('NewChapterPanel');
});
