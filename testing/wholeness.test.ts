/*
 * Compares lists that have to agree although they are kept apart: panels and layouts, models and
 * their manager, activities and calendars, tables and rows, requests and routes. Each test gathers
 * what has no counterpart and expects an exact list, so an exception that is no longer one fails
 * as well as a new gap.
 */
import { expect, it } from 'vitest';
import { loadContent } from '@content/load';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { GAME_PARTS } from '@/launch/launch';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { UIPanelDef } from '@/ui/UIPanelDef';
import { loadFeatures } from '@server/core/loadFeatures';
import { CALENDARS } from '@server/features/activity/calendar';
import { ModelClient } from './ModelClient';
import { clientSources } from '../build/sources';

it('every panel of the table has its layout', () => {
  const files = clientSources();
  // The first character of the path gives way to src: './a/B' is looked up as 'src/a/B.tsx'.
  const missing = Object.entries(UIPanelDef).filter(([, { path }]) => !(`src${path.slice(1)}.tsx` in files));
  // Nothing opens it: a skill explains itself in a tip.
  expect(missing.map(([type]) => Number(type))).toEqual([UIPanelType.SkillDetailPanel]);
});

it('every model is made at the start, by name in its list', async () => {
  await ModelClient.start();
  const missing = Object.keys(GAME_PARTS.models).filter((name) => name.endsWith('Model') && !(name in ModelMgr));
  // What the activities' models have in common.
  expect(missing).toEqual(['IActitvitySubModel']);
});

it('every activity has its time, and a feature that keeps it', async () => {
  const { activityCfg } = await loadContent();
  // Features keep activities by subType, while calendars go by activityId. Object keys are
  // strings, so without Number no subType would be found among them.
  const kept = (await loadFeatures()).flatMap(({ activities = {} }) => Object.keys(activities).map(Number));
  const neverOpen = Object.values(activityCfg).filter(
    ({ activityId, subType }) => !CALENDARS[activityId] || !kept.includes(subType),
  );
  expect(neverOpen.map(({ activityId }) => activityId)).toEqual([]);
});

it('every table that is read has rows', async () => {
  const content = await loadContent();
  const empty = Object.values(ResTableNames).filter(
    (name) => Object.keys(Reflect.get(content, name) ?? {}).length === 0,
  );
  expect(empty).toEqual([
    // No campaign has a unit of its own, and what the other two would say stands in other tables.
    ResTableNames.campaignSpecialUnitCfg,
    ResTableNames.itemIsShowCfg,
    ResTableNames.legionTaskRewardCfg,
  ]);
});

it('the server answers every request that the client sends', async () => {
  const handled = new Set<string>(
    (await loadFeatures()).flatMap(({ routes = [] }) => routes.map(({ route }) => route)),
  );
  // Finds only routes written out as the first argument: ask(RoutoType.Foo) yields 'Foo', a route
  // held in a variable yields nothing.
  const sending = /(?:SendSocketMsg|ask|askOnce|request)\(\s*RoutoType\.(\w+)/g;
  const sent = Object.values(clientSources()).flatMap((source) => [...source.matchAll(sending)].map(([, key]) => key));
  expect(sent.length).toBeGreaterThan(100);
  // The sources give the key of a route and the features its value, so both are needed here.
  const unanswered = Object.entries(RoutoType).filter(([key, route]) => sent.includes(key) && !handled.has(route));
  // The models can ask for them, but no screen does.
  expect(unanswered.map(([key]) => key)).toEqual(['LegionUpdateDeclaration', 'WarRoomInviteJoin']);
});
