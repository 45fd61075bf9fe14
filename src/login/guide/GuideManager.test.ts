import { describe, expect, it, test } from 'vitest';
import { centreOf, director, DESIGN_SIZE, trustMarkup } from '@/engine';
import { finger } from '@/engine/headless';
import { AccurateGuideType, TriggerGuideType } from '@/runtime/config/ClientEnum';
import { LineupType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { askToConfirm } from '@/ui/dialog/confirm';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';
import { GeneralError } from '@server/core';
import { enterHome } from '@testing/enterHome';
import { enterEmptyBattle } from '@testing/features/emptyBattle';
import { TestClient } from '@testing/TestClient';
import { GuidePanel } from './GuidePanel';
import {
  ApertureType,
  ClickIncidentType,
  GuideExpressionType,
  GuideSaveType,
  SpecialStepType,
} from './rules/guideEnums';
import type { GuideGroupRow, GuideStepRow } from './tables';

const [FIRST, SECOND] = [104, 110];
const guide = () => UIManager.GuideManager;

/** Groups that start on request, each with steps that say nothing and end with any touch. */
function tablesOf(groups: Partial<GuideGroupRow>[], steps: Partial<GuideStepRow>[] = []) {
  const rows = groups.map((group) => ({
    guideGroupId: FIRST,
    condition: TriggerGuideType.Accurate,
    value: AccurateGuideType.ActorFirstLogin,
    frontId: 0,
    followId: 0,
    guideNum: 2,
    saveType: GuideSaveType.None,
    skip: 0,
    advises: 0,
    ...group,
  }));
  const stepRows = rows.flatMap(({ guideGroupId, guideNum }) =>
    Array.from({ length: guideNum }, (_, index) => ({
      guideId: guideGroupId * 100 + index + 1,
      guideGroupId,
      trigger: '',
      parameter: '',
      triggerTime: 0,
      condition: SpecialStepType.None,
      conditionParameter: '',
      expressionType: GuideExpressionType.Guide,
      expressionId: guideGroupId * 100 + index + 1,
      delayTime: 0,
      time: 0,
    })),
  );
  const content = stepRows.map((row) => ({ ...row, ...steps.find(({ guideId }) => guideId === row.guideId) }));
  const screens = stepRows.map(({ guideId }) => ({
    id: guideId,
    guideBgId: 0,
    guideDialogueId: 0,
    apertureType: ApertureType.None,
    target: '',
    dragTo: '',
    aperture: ['0', '0'],
    apertureSize: ['0', '0'],
    reversal: 0,
    clickDirection: 0,
    clickLocation: ['0', '0'],
    clickIncident: ClickIncidentType.GotoNextStep,
  }));
  const keyed = <T>(list: T[], key: (row: T) => number) => Object.fromEntries(list.map((row) => [key(row), row]));
  return {
    guideCfg: keyed(rows, (row) => row.guideGroupId),
    guideContentCfg: keyed(content, (row) => row.guideId),
    guideApertureCfg: keyed(screens, (row) => row.id),
  };
}

async function request(...args: Parameters<typeof tablesOf>) {
  const { client } = await enterHome({ commands: ['guide'], tables: tablesOf(...args) });
  const ask = (type = AccurateGuideType.ActorFirstLogin) => EventMgr.emit(CustomEvents.AccurateGuide, type);
  ask();
  /** The step in view. */
  const step = () => (guide().IsGuiding ? client.find('GuidePanel')?.requireComponent(GuidePanel).step?.id : undefined);
  return { client, ask, step };
}

describe('the engine', () => {
  it('saves a group at its end, and goes on with its follower', async () => {
    const { client, step } = await request([
      { saveType: GuideSaveType.OnFinish, followId: SECOND },
      { guideGroupId: SECOND, condition: TriggerGuideType.None },
    ]);
    const ended = client.record(CustomEvents.FinishedGuide);
    const seen = [step()];
    for (let touches = 0; touches < 4; touches++) {
      await client.tap('GuidePanel');
      seen.push(step());
    }
    expect(seen).toEqual([10401, 10402, 11001, 11002, undefined]);
    expect(client.sent(RoutoType.ActorSaveGuide)).toEqual([{ value: FIRST }]);
    expect(ended).toHaveLength(2);
  });

  it('keeps a group back until the one before it is finished, and drops a request while another runs', async () => {
    const later = { guideGroupId: SECOND, frontId: 103, value: AccurateGuideType.FortressMigrate };
    const { client, ask, step } = await request([{}, later]);
    ask(AccurateGuideType.FortressMigrate);
    expect(step()).toBe(10401);
    guide().onFinishedGuide();
    ask(AccurateGuideType.FortressMigrate);
    expect(step()).toBeUndefined();

    ModelMgr.PlayerModel.onReqMsgActorSaveGuide(103);
    await client.settle();
    ask(AccurateGuideType.FortressMigrate);
    expect(step()).toBe(11001);
  });

  it('moves on by itself when a step has had its time, and shows a late one late', async () => {
    const { client, step } = await request(
      [{}],
      [
        { guideId: 10401, time: 3 },
        { guideId: 10402, delayTime: 2 },
      ],
    );
    await client.play(2.9);
    expect(step()).toBe(10401);
    await client.play(0.2);
    expect([guide().IsGuiding, step()]).toEqual([true, undefined]);
    await client.play(2);
    expect(step()).toBe(10402);
  });

  it('waits for the lineup that a step names, whatever panels open on the way', async () => {
    const condition = { condition: SpecialStepType.ChangeArray, conditionParameter: String(LineupType.ARENA) };
    const { client, step } = await request([{}], [{ guideId: 10402, ...condition }]);
    UIManager.showPanel(UIPanelType.ArmyPanel);
    await client.play(1);
    EventMgr.emit(CustomEvents.LineupInfoChnaged, LineupType.NORMAL);
    expect(step()).toBe(10401);
    EventMgr.emit(CustomEvents.LineupInfoChnaged, LineupType.ARENA);
    expect(step()).toBe(10402);
  });

  it('does not pass over a step, however short, that came with the first half of a double tap', async () => {
    const { client, step } = await request([{ guideNum: 3 }]);
    await client.tapTwice('GuidePanel');
    expect(step()).toBe(10402);
    await client.tap('GuidePanel');
    expect(step()).toBe(10403);
  });

  it('ends a group whose step has nothing to show', async () => {
    const { client, step } = await request([{}], [{ guideId: 10402, expressionId: 404 }]);
    await client.tap('GuidePanel');
    expect([guide().IsGuiding, step()]).toEqual([false, undefined]);
  });
});

/** On the screen of the military ranks, where the guide speaks of the progress and then of the daily box. */
async function seeRanks() {
  const { client } = await TestClient.enter({ commands: ['guide 125', 'open 5'] });
  await client.tap('BtnMilitaryRank');
  const panel = (await client.see('GuidePanel')).requireComponent(GuidePanel);
  return { client, panel, step: () => (guide().IsGuiding ? panel.step?.id : undefined) };
}

async function seeBox() {
  const ranks = await seeRanks();
  await ranks.client.play(3);
  await ranks.client.tap('GuidePanel');
  await ranks.client.play(3);
  return ranks;
}

describe('a guided player', () => {
  it.each([
    ['the narrowest', { width: DESIGN_SIZE.width, height: 1000 }],
    ['the widest', { width: 1667, height: DESIGN_SIZE.height }],
  ])('finds the light on its target in %s window', async (_, window) => {
    const { client, step } = await seeBox();
    director.visibleSize = window;
    await client.play();
    const [light, box] = [await client.see('Light'), await client.see('BtnBox')].map((node) => centreOf(node.worldBox));
    expect(light).toEqual(box);
    await client.tap('Light');
    await client.see('RewardInfoPanel');
    expect(step()).toBe(12503);
  });

  it('completes the line with the first touch, and the step with the second', async () => {
    const { client, panel, step } = await seeRanks();
    const line = panel.DialogPart1.node;
    expect(client.texts(line)).not.toContain('军衔看功勋。功勋从虫子身上来。');
    await client.tap('GuidePanel');
    expect([step(), client.texts(line)[1]]).toEqual([12501, '军衔看功勋。功勋从虫子身上来。']);
    await client.tap('GuidePanel');
    expect(step()).toBe(12502);
  });

  it('presses what the next hand will point at, without hearing the lines before it', async () => {
    const { client, step } = await seeRanks();
    await client.play(1);
    finger.tap(await client.see('BtnBox'));
    await client.see('RewardInfoPanel');
    expect(step()).toBe(12503);
  });

  it('presses what is lit only with a touch that begins and ends on it', async () => {
    const { client, step } = await seeBox();
    const box = await client.see('BtnBox');
    finger.drag({ x: 300, y: 600 }, box);
    finger.drag(box, { x: 300, y: 600 });
    finger.tap(await client.see('BtnBack'));
    await client.play(1);
    expect([step(), client.find('RewardInfoPanel')]).toEqual([12502, undefined]);
  });

  it('keeps news back as long as it has the screen', async () => {
    const { client } = await request([{}]);
    UIManager.CommonTipsManager.showNews(trustMarkup('news'));
    await client.play(1);
    expect(client.tips).toEqual([]);
    guide().onFinishedGuide();
    await client.play(1);
    expect(client.tips).toEqual(['news']);
  });

  it('answers a dialog first, during which the guide is out of the way', async () => {
    const { client, panel, step } = await seeBox();
    let answered = false;
    askToConfirm({ text: UIText.AboutCost, onConfirm: () => (answered = true) });
    await client.see('CommonDialogBox');
    await client.play();
    expect(panel.content.visible).toBe(false);
    await client.tap('BtnConfirm');
    expect([answered, panel.content.visible, step()]).toEqual([true, true, 12502]);
  });

  it('is not led on by a popup that opens by itself, though a later step is about such a one', async () => {
    const { client, panel, step } = await seeRanks();
    await client.play(3);
    UIManager.showHoverPanel(UIPanelType.RewardInfoPanel, []);
    await client.tap('BtnDone');
    await client.play();
    expect([step(), panel.content.visible]).toEqual([12501, true]);
  });

  it('may try again what the server has refused', async () => {
    const { client, step } = await seeBox();
    client.server.switches.refuse(RoutoType.TakeSupply, GeneralError.NotFound);
    await client.tap('Light');
    expect([step(), client.tips.length]).toEqual([12502, 1]);
    await client.tap('Light');
    await client.see('RewardInfoPanel');
    expect(step()).toBe(12503);
  });

  it('leaves the guide only by his own word', async () => {
    const { client, step } = await seeBox();
    for (const key of ['BtnCancel', 'BtnClose']) {
      await client.tap('BtnSkip');
      await client.tap(key, await client.see('CommonDialogBox'));
      expect([step(), client.find('CommonDialogBox')]).toEqual([12502, undefined]);
    }
    await client.tap('BtnSkip');
    await client.tap('BtnConfirm');
    expect([step(), client.find('SkipPart'), client.find('CommonDialogBox')]).toEqual([
      undefined,
      undefined,
      undefined,
    ]);
    await client.tap('BtnBox');
    await client.see('RewardInfoPanel');
  });

  it('has the screen to himself in a battle that begins meanwhile, and hears the step out afterwards', async () => {
    const { client, panel, step } = await seeBox();
    await client.tap('BtnSkip');
    await client.see('CommonDialogBox');
    const leave = await enterEmptyBattle(client);
    expect(['CommonDialogBox', 'SkipPart', 'Light'].map((name) => client.find(name))).toEqual(Array(3).fill(undefined));
    await leave();
    await client.see('MilitaryRankPanel');
    expect([step(), panel.content.visible]).toEqual([12502, true]);
  });

  it('is free after a lost link, and not led through the same group again', async () => {
    const { client, step } = await seeBox();
    client.server.switches.dropLinks();
    await client.until(() => !guide().IsGuiding, 'the end of the guide');
    await client.tap('BtnMilitaryRank');
    await client.play(1);
    expect(step()).toBeUndefined();
  });
});

test('during the story a dialog can be answered, and a prologue whose picture is lost goes on', async () => {
  const { client } = await enterHome({ commands: ['guide 1'] });
  client.assets.fail('Guide_bg_01');
  EventMgr.emit(CustomEvents.AccurateGuide, AccurateGuideType.ActorFirstLogin);
  let answered = 0;
  for (const view of ['Prologue', 'GuidePanel']) {
    await client.see(view);
    askToConfirm({ text: UIText.AboutCost, onConfirm: () => answered++ });
    await client.see('CommonDialogBox');
    await client.play();
    await client.tap('BtnConfirm');
  }
  expect(answered).toBe(2);
});
