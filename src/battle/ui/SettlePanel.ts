/*
 * Draws the result of a single battle from its record. onShow settles the outcome from the
 * player's own side, which decides between the won and the not won part, then draws both camps,
 * the advice, the gains and at last the stars. The order matters, because drawGains reads which of
 * the other parts are already active. The stars light over time in a tween, while the rest is set
 * at once.
 */
import { BattleText } from '@/battle/BattleText';
import type { CampInfo, SentBattle, TroopsResult } from '@/battle/messages';
import { call, delay, tween, type Label, type Node } from '@/engine';
import { ActorKey, BattleType, ResourceId } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import type { StarRow } from '@/ui/controls';
import type { EffectHolder } from '@/ui/EffectHolder';
import { goodsOfReward } from '@/ui/goods';
import { armyHeadWithExpPrefab } from '@/ui/hero';
import { playFanfare } from '@/ui/result/playFanfare';
import { UIEffect } from '@/ui/UIEffect';
import type { ArenaTitle } from './ArenaTitle';
import { BattleResultPanel } from './BattleResultPanel';
import type { CampStrength } from './CampStrength';
import { outcomeOf, recruitOf } from './outcome';
import type { RecruitNews } from './RecruitNews';

/**
 * In seconds: how long the burst has before its star lights, and the rest added to it. Together
 * they space the stars 0.66 apart.
 */
const STAR = { seconds: 0.46, pause: 0.2 };

/**
 * Without a troops result the camp gets its name and its losses are left as they were.
 */
function drawCamp(strength: CampStrength, { actorInfoMap }: CampInfo, troops: TroopsResult | undefined): void {
  strength.nameLabel.text = actorInfoMap[ActorKey.NAME];
  if (troops) strength.showLosses(troops);
}

/** What a defeat teaches, by those who fought: the normal lineup stands in for an empty one. */
function adviceFor(fighters: number[]): BattleText {
  const { PlayerModel } = ModelMgr;
  // An empty list has to be answered first: every() is true for no fighters, so the last line
  // would advise a breach for nobody.
  if (fighters.length === 0) return BattleText.GrowStronger;
  if (PlayerModel.canLineupHero(fighters.length)) return BattleText.FieldTheBench;
  // The questions run from the most pressing down. Having no troops at all goes before a breach,
  // and the breach is advised when all the fighters need one; with one of two still free to grow,
  // the answer is GrowStronger.
  if (PlayerModel.getActorResource(ResourceId.TROOPS).cur === 0) return BattleText.CallUpTroops;
  return fighters.every((heroId) => PlayerModel.needsBreach(heroId)) ? BattleText.BreachFirst : BattleText.GrowStronger;
}

/** The result of a single battle: who won, what it cost and what it brought. */
export class SettlePanel extends BattleResultPanel<SentBattle> {
  winPart!: Node;
  stars!: StarRow;
  starAppear!: EffectHolder;
  notWinPart!: Node;
  advice!: Label;
  recruitNews!: RecruitNews;
  arenaTitle!: ArenaTitle;
  gainsPart!: Node;
  heroesPart!: Node;
  heroesTitle!: Label;
  heroes!: Node;
  goodsPart!: Node;

  protected override onShow(record: SentBattle): void {
    super.onShow(record);
    const { battleType, campInfos, starCount } = record.battleReport;
    const outcome = outcomeOf(record.battleReport);
    // A record may have no outcome. It then counts as not won, like a draw, and the fanfare below
    // is left out.
    this.winPart.active = outcome?.isVictory ?? false;
    this.notWinPart.active = this.advice.node.active = !this.winPart.active;
    if (outcome) playFanfare(outcome);
    drawCamp(this.left, campInfos[0], record.atkTroopsResult);
    drawCamp(this.right, campInfos[1], record.defTroopsResult);
    // This and notWinPart have to be settled before drawGains, which looks at both.
    if (battleType === BattleType.PVP) this.arenaTitle.show();
    this.drawAdvice(record);
    this.drawGains(record);
    this.lightStars(starCount);
  }

  private drawGains({ battleReport, heroRewardInfos, firstRewards = [], rewards }: SentBattle): void {
    for (const gain of heroRewardInfos) {
      const item = armyHeadWithExpPrefab.instantiate();
      this.heroes.addChild(item.node);
      item.refreshItem(gain, battleReport.battleType !== BattleType.PVP);
    }
    this.goods.fill([...firstRewards, ...rewards].map(goodsOfReward));
    // The mark goes by position, which holds because the fill above puts first rewards in front:
    // with two of them and three others, icons 0 and 1 are marked.
    this.goods.icons.forEach((icon, index) => icon.setShowFirstKill(index < firstRewards.length));
    this.goods.revealInTurn();
    this.heroesPart.active = heroRewardInfos.length > 0;
    // One fighter with experience gained is enough for the title to speak of experience; otherwise
    // it just names the fighters.
    const haveLearned = heroRewardInfos.some(({ addExp }) => addExp > 0);
    this.heroesTitle.text = caption(haveLearned ? BattleText.Experience : BattleText.Fighters);
    this.goodsPart.active = this.goods.icons.length > 0;
    const parts = [this.arenaTitle.node, this.heroesPart, this.goodsPart, this.notWinPart];
    // The frame around the parts disappears when none of them has anything to show.
    this.gainsPart.active = parts.some((part) => part.active);
  }

  private drawAdvice(record: SentBattle): void {
    const recruit = recruitOf(record);
    // Independent of the advice below, which is also written after a victory, though its label is
    // hidden then.
    if (recruit) this.recruitNews.show(recruit);
    this.advice.text = caption(adviceFor(record.heroRewardInfos.map(({ heroId }) => heroId)));
  }

  /**
   * Builds one chain of steps, three for each star. With a count of 3 the bursts start at 0, 0.66
   * and 1.32 seconds, and the stars light at 0.66, 1.32 and 1.98. A count of 0 gives no steps.
   */
  private lightStars(count: number): void {
    const steps = this.stars.stars.slice(0, count).flatMap((star, index) => [
      call(() => {
        // The stars share one effect, moved to the star whose turn it is. The position goes
        // through world space, since star and winPart have different local coordinates.
        this.starAppear.node.position = this.winPart.toLocal(star.node.toWorld());
        this.starAppear.play(UIEffect.StarBurst);
      }),
      delay(STAR.seconds + STAR.pause),
      call(() => this.stars.show(index + 1)),
    ]);
    tween(this.winPart, ...steps);
  }
}
