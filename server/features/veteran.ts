import { nestsOf } from '@/fortress/rules/places';
import { ActivityType, MailTemplateId, ResourceId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { oneTo } from '@/runtime/rules/lists';
import { ask } from '@server/career/ask';
import { train } from '@server/career/college';
import { drawFreeCards, duel } from '@server/career/company';
import { collect } from '@server/career/field';
import { fillStores, growShip, leaveRecords, trainCrew } from '@server/career/growth';
import { build, explore, moveOn, raiseTroops, research } from '@server/career/ship';
import { findCompany, getLetters } from '@server/career/society';
import { feature, type PlayerStep } from '@server/core';
import { runCommand } from '@server/core/runCommand';
import { fileApplication } from './legion/applications';
import { freeBots } from './legion/botLife';
import { allLegions, requireLegion } from './legion/legions';
import { researchThriftily } from './legion/work/technologies';
import { openEarnedFunctions } from './player/functions';
import { resourceGoods } from './player/resources';
import { sendLetter } from './social/mail/letters';

const ACHIEVEMENTS = [
  'guide off',
  'title 6 3',
  'campaign 6',
  'passexp 140000',
  'plan 11202',
  'relics fill',
  'hull 70',
  ...oneTo(9).map(() => 'word'),
];

/** One for each of several veterans in the same world. */
const LEGION_CODES = [...'BCDEFGHIJKLMNOPQRSTUVWXYZ'].map((letter) => `LW${letter}`);
const LEGION = ['legion fund 300000', 'legion exp 6000000', 'legion bots 16', 'conquer 209', 'conquer 204'];

const LEGION_LEVEL = 5;
const NOTICE = '每天记得做军团任务，阶段奖励人人有份。\n探索缺人支援，在频道里喊一声。';
const RESEARCHES = 20;
const APPLICANTS = 3;
const RAIDS = 3;

/** What he has just begun. */
const CHORES = [moveOn, raiseTroops, build, research, train, explore, collect, raidNests, duel, drawFreeCards];

function openActivities(ctx: PlayerStep): void {
  for (const { activityId, activityType } of Object.values(ctx.tables.activityCfg))
    if (activityType === ActivityType.DAILY && !ctx.player.activities[activityId])
      runCommand(ctx, `activity ${activityId} open`);
  ctx.emit('progressed');
}

/** Against insects among the houses, whose battles are reported by mail. */
function raidNests(ctx: PlayerStep): void {
  const { fortressId } = ctx.player.fortressInfo;
  for (const { page, index } of nestsOf(ctx.tables, fortressId).slice(0, RAIDS))
    ask(ctx, RoutoType.FortressBattle, { fortressId, page, index, ifFromMonsterList: false });
}

function joinLegion(ctx: PlayerStep): void {
  if (ctx.player.basicInfo.legionId !== 0) return;
  const taken = allLegions(ctx.step).map(({ codeName }) => codeName);
  runCommand(ctx, `legion found ${LEGION_CODES.find((code) => !taken.includes(code))}`);
  for (const line of LEGION) runCommand(ctx, line);
  for (let risen = 1; risen < LEGION_LEVEL; risen++) ask(ctx, RoutoType.LegionLevelUp, {});
  ask(ctx, RoutoType.LegionUpdateNotice, { value: NOTICE });
  const legion = requireLegion(ctx);
  for (let done = 0; done < RESEARCHES; done++) researchThriftily(ctx.step, legion);
  for (const { uid } of freeBots(ctx.step, legion).slice(0, APPLICANTS)) fileApplication(ctx.step, legion, uid);
}

function becomeVeteran(ctx: PlayerStep): void {
  const { step, player } = ctx;
  // Much of this is told only in answers to the client's own requests. It comes back by itself, and asks for all.
  // Cut first, or it would announce one function after the other.
  step.afterCommit(() => step.world.linkOf(player.uid)?.drop());
  openActivities(ctx);
  growShip(ctx);
  // Else they would wait for the login of one who is away.
  openEarnedFunctions(ctx);
  fillStores(ctx);
  trainCrew(ctx);
  leaveRecords(ctx);
  for (const line of ACHIEVEMENTS) runCommand(ctx, line);
  joinLegion(ctx);
  findCompany(ctx);
  getLetters(ctx);
  for (const chore of CHORES) chore(ctx);
  const goods = [resourceGoods(ResourceId.BLUE_GEM, 100)];
  sendLetter(step, player.uid, MailTemplateId.ARENA_RANKING_REWARD, { params: ['1', '95'], goods });
}

export default feature({
  commands: {
    veteran: {
      about: 'see everything at once: halfway through the game, in a legion, with much to claim and all functions open',
      run: becomeVeteran,
    },
  },
});
