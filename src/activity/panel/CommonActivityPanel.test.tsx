import { expect, it } from 'vitest';
import { Label, prefab } from '@/engine';
import { CommonActivityViewBase } from '@/activity/CommonActivityViewBase';
import { ActivityAchievementType as Kind, ActivityState, ActivityType as Type } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { UIManager } from '@/ui/UIManager';
import { standIns } from '@testing/standIns';
import { ModelClient } from '@testing/ModelClient';

const PLANS = './Prefabs/UI/MainScene/Activity/DailyActivity/ActivityPlanPanel';
const BUFF = './Prefabs/UI/MainScene/Activity/DailyActivity/ActivityBuff/ActivityBuffView';

/** Says which activity it shows, and how often it was drawn. */
class PlainView extends CommonActivityViewBase {
  kind = '';
  label!: Label;
  /**
   * Counts per view, not per activity: a 2 on the first showing of 302 proves that the view of 301
   * was used again.
   */
  private draws = 0;

  protected override refresh(): void {
    this.label.text = `${this.kind} ${this.activityId}, ${++this.draws}`;
  }
}

const viewOf = (kind: string) =>
  prefab(PlainView, (view) => <Label ref={(label) => (view.label = label)} />).with({ kind });

const infoOf = (activityId: number, subType: Kind, activityType: Type) => {
  const times = { startTime: 0, suspendTime: 0, closeTime: 0 };
  return { activityId, activityType, subType, state: ActivityState.GOING, ...times };
};

/** The events 301, 302 and 401, each with two things that wait, beside a plan of another type. */
async function openEvents() {
  const prefabs = standIns([PLANS, viewOf('plans')], [BUFF, viewOf('buff')]);
  const game = await ModelClient.start({ prefabs });
  const { client } = game;
  const { ActivityModel, ActivityPlanModel, ActivityDailyBuffModel } = ModelMgr;
  // Fixes the number on every tab at 2, whatever the content says.
  for (const model of [ActivityPlanModel, ActivityDailyBuffModel]) model.isShowRedPointByID = () => 2;
  const close = (value: number) => game.push(RoutoType.PushActivityClose, { value });
  // Clears what is open from the start, so that only the activities pushed below remain.
  for (const activityId of Object.keys(ActivityModel.ActivityDatas)) await close(Number(activityId));
  // Pushed with 401 first, while the tabs are expected from 301 on: their order does not come from
  // the order of arrival.
  for (const [activityId, kind, type = Type.DAILY] of [
    [401, Kind.BUFF],
    [302, Kind.PlAN_ACHIEVEMENT],
    [301, Kind.PlAN_ACHIEVEMENT],
    [2, Kind.PlAN_ACHIEVEMENT, Type.SERVER_WELFARE],
  ] as const)
    await game.push(RoutoType.PushActivityOpen, {
      info: infoOf(activityId, kind, type),
      content: { activityId, items: {}, activityBuffId: 1 },
    });
  UIManager.showPanel(UIPanelType.CommonActivityPanel, { activityType: Type.DAILY });
  const panel = await client.see('CommonActivityPanel');
  return {
    client,
    close,
    view: () => client.texts(panel).filter((text) => /^(plans|buff)/.test(text)),
    tabs: () => client.texts(client.find('Tabs', panel)),
    isOpen: () => client.find('CommonActivityPanel') !== undefined,
  };
}

it('shows each activity in the one view of its kind, and draws it again when it has changed', async () => {
  const { client, view, tabs } = await openEvents();
  expect([tabs(), view()]).toEqual([['备战', '2', '出征', '2', '每日增益', '2'], ['plans 301, 1']]);
  await client.tap('出征');
  // The second tap on the same tab draws nothing, so the count stays at 2.
  await client.tap('出征');
  expect(view()).toEqual(['plans 302, 2']);
  await client.tap('每日增益');
  expect(view()).toEqual(['buff 401, 1']);

  ModelMgr.ActivityDailyBuffModel.isShowRedPointByID = () => 5;
  ModelMgr.ActivityPlanModel.isShowRedPointByID = () => 0;
  // Both models now give new numbers, but only the tab named by the event takes its own up. 301 is
  // not on show, so the view of 401 is not drawn again.
  EventMgr.emit(CustomEvents.SubActivityDataChanged, 301);
  expect([tabs(), view()]).toEqual([['备战', '出征', '2', '每日增益', '2'], ['buff 401, 1']]);
  EventMgr.emit(CustomEvents.SubActivityDataChanged, 401);
  expect([tabs(), view()]).toEqual([['备战', '出征', '2', '每日增益', '5'], ['buff 401, 2']]);
});

it('a view that loads slowly shows what is chosen by then', async () => {
  const { client, view } = await openEvents();
  // Holds back the second view while another tab is chosen. Once released, it must not push aside
  // the plans.
  const release = client.assets.hold('ActivityBuffView');
  await client.tap('每日增益');
  await client.tap('出征');
  release();
  await client.play();
  expect(view()).toEqual(['plans 302, 2']);
});

it('an activity that ends takes its tab along, and the last one the panel', async () => {
  const { client, close, view, isOpen } = await openEvents();
  await client.tap('每日增益');
  // Activity 2 is of another type, so the panel does not even redraw.
  await close(2);
  expect(view()).toEqual(['buff 401, 1']);
  // The end of 302 leads back to the first tab, although 401 was chosen and still runs.
  await close(302);
  expect(view()).toEqual(['plans 301, 2']);
  await close(301);
  expect(view()).toEqual(['buff 401, 2']);
  await close(401);
  await client.play(1);
  expect(isOpen()).toBe(false);
});
