/*
 * Turns a player's deeds into messages. Other code emits a `deed`, and the handler passes it
 * through two functions in turn: the first pushes a side notice to the player himself, the second
 * scrolls a marquee line for everybody if the deed is rare enough. A kind of deed that neither
 * function names passes without a message. Both take names and qualities from the config tables,
 * and the `announce` command shares the same marquee.
 */
import {
  FacilityType,
  HeroQuality,
  ItemQuality,
  LeftSystemMsgType as Side,
  MarqueeTemplateId as News,
  RewardType,
} from '@/runtime/config/CommonEnum';
import { textOf } from '@/runtime/rules/lookUps';
import { feature, type Deed, type PlayerStep } from '@server/core';
import type { Goods } from '@server/features/player/goods';
import { marquee, sideNotice, STARSHIP_COMPLETE } from './notices';

/** The explorations whose success everybody hears of. */
export const TOP_DANGER = 4;

function tellOfGoods(ctx: PlayerStep, { type, id, num }: Goods): void {
  const isItem = type === RewardType.ITEM || type === RewardType.EQUIP_MATERIAL;
  // An id without a row counts as quality 0, which keeps it below EPIC: no notice, and no
  // exception either.
  const isPrecious = isItem && (ctx.tables.itemCfg[id]?.quality ?? 0) >= ItemQuality.EPIC;
  if (isPrecious) sideNotice(ctx, Side.GET_PRECIOUS_ITEM, id, num);
  if (type === RewardType.EQUIP) sideNotice(ctx, Side.GET_EQUIP, id);
}

function tellPlayer(ctx: PlayerStep, deed: Deed): void {
  switch (deed.kind) {
    case 'built': {
      const id = deed.facilityId === FacilityType.STAR_SHIP ? STARSHIP_COMPLETE : Side.FACILITY_COMPLETE;
      return sideNotice(ctx, id, deed.facilityId, deed.level);
    }
    case 'researched':
      return sideNotice(ctx, Side.TECHNOLOGY_COMPLETE, deed.technologyId, deed.level);
    case 'conscripted':
      return sideNotice(ctx, Side.RECRUIT_COMPLETE, deed.troops);
    case 'explored':
      return sideNotice(ctx, Side.EXPLORE_COMPLETE);
    case 'got':
      return deed.goods.forEach((goods) => tellOfGoods(ctx, goods));
  }
}

function tellEverybody({ step, tables, player: { name } }: PlayerStep, deed: Deed): void {
  if (deed.kind === 'explored' && deed.succeeded) {
    const task = tables.exploreTaskCfg[deed.taskId];
    // A task without a row gives undefined here, which differs from 4 as well, so one test covers
    // both cases.
    if (task?.taskQuality !== TOP_DANGER) return;
    marquee(step, News.EXPLORE_TASK_COMPLETE, { name, task: textOf(tables, task.taskName) });
  } else if (deed.kind === 'promoted') {
    const rank = tables.militaryRankCfg[deed.militaryRank];
    if (rank) marquee(step, News.MILITARY_RANK_UPGRADE, { name, rank: textOf(tables, rank.rankName) });
  } else if (deed.kind === 'recruited') {
    // One line per legendary hero: a draw with two of them scrolls two. Ids that have no hero row
    // are skipped.
    for (const hero of deed.cards.map(({ reward }) => tables.heroCfg[reward.id])) {
      if (hero?.quality !== HeroQuality.LEGEND) continue;
      marquee(step, News.RECRUIT_S_HERO, { name, hero: textOf(tables, hero.name) });
    }
  }
}

export default feature({
  on: {
    deed(ctx, deed) {
      tellPlayer(ctx, deed);
      tellEverybody(ctx, deed);
    },
  },
  install(server) {
    server.console.add('announce', {
      usage: '<words>',
      about: "scroll a word from the operator over everybody's screen",
      run({ game }, ...words) {
        // Joining no words would scroll an empty line over everybody's screen, so the command
        // refuses first.
        if (words.length === 0) throw new Error('There is nothing to announce');
        game.step((step) => marquee(step, News.OPERATE, { text: words.join(' ') }));
      },
    });
  },
});
