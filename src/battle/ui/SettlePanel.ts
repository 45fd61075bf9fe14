import { BattleText } from '@/battle/BattleText';
import type { BattleRecord, CampInfo, TroopsResult } from '@/battle/messages';
import { dungeonOf } from '@/battle/scene/battleSettings';
import { currentBattle } from '@/battle/scene/currentBattle';
import { call, delay, ease, fadeIn, parallel, scaleTo, tween, type Label, type Node } from '@/engine';
import { ActorKey, BattleType, RewardType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption } from '@/runtime/text';
import type { StarRow } from '@/ui/controls';
import type { EffectHolder } from '@/ui/EffectHolder';
import { goodsOfReward, type GoodsRow } from '@/ui/goods';
import { armyHeadWithExpPrefab, heroLook } from '@/ui/hero';
import { UIEffect } from '@/ui/UIEffect';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { ArenaTitle } from './ArenaTitle';
import type { CampStrength } from './CampStrength';
import { outcomeOf, type Outcome } from './outcome';
import type { OutcomeFlag } from './OutcomeFlag';

const STAR = { seconds: 0.46, pause: 0.2 };
const STAMP = { scale: 1.5, seconds: 0.3 };

function drawCamp(strength: CampStrength, { actorInfoMap }: CampInfo, troops: TroopsResult | undefined): void {
  strength.nameLabel.text = actorInfoMap[ActorKey.NAME];
  if (troops) strength.showLosses(troops.totalSoldier - troops.hurtSoldier - troops.deadSoldier, troops.totalSoldier);
}

/** The result of a single battle: who won, what it cost and what it brought. */
export class SettlePanel extends UIPanelBase<BattleRecord> {
  flag!: OutcomeFlag;
  rays!: EffectHolder;
  winPart!: Node;
  stars!: StarRow;
  starAppear!: EffectHolder;
  notWinPart!: Node;
  advice!: Label;
  recruitNews!: Label;
  arenaTitle!: ArenaTitle;
  left!: CampStrength;
  right!: CampStrength;
  gainsPart!: Node;
  heroesPart!: Node;
  heroes!: Node;
  goodsPart!: Node;
  goods!: GoodsRow;

  protected override onShow(record: BattleRecord): void {
    const { battleType, result, campInfos, starCount } = record.battleReport;
    this.setGuideValue({ battleType, result, ...dungeonOf(record) });

    const outcome = outcomeOf(record.battleReport);
    this.winPart.active = outcome?.isVictory ?? false;
    this.notWinPart.active = this.advice.node.active = !this.winPart.active;
    if (outcome) this.announce(outcome);
    drawCamp(this.left, campInfos[0], record.atkTroopsResult);
    drawCamp(this.right, campInfos[1], record.defTroopsResult);
    if (battleType === BattleType.PVP) this.arenaTitle.show();
    this.drawGains(record);
    this.drawAdvice(record);
    this.lightStars(starCount);
  }

  onclickBack(): void {
    SceneMgr.SwitchScene(SceneType.SceneTypeMain);
  }

  onclickPlayback(): void {
    SceneMgr.SwitchScene(SceneType.SceneTypeBattleSingle, true, { data: currentBattle()?.getCachedBattleData() });
  }

  private announce(outcome: Outcome): void {
    SoundManager.playEffectByID(outcome.sound);
    if (outcome.isVictory) this.rays.play(UIEffect.RewardRays);
    this.flag.show(outcome);
    this.flag.node.scale = STAMP.scale;
    tween(this.flag.node, parallel(scaleTo(STAMP.seconds, 1, ease.cubicOut), fadeIn(STAMP.seconds)));
  }

  private drawGains({ battleReport, heroRewardInfos, firstRewards = [], rewards }: BattleRecord): void {
    for (const gain of heroRewardInfos) {
      const item = armyHeadWithExpPrefab.instantiate();
      this.heroes.addChild(item.node);
      item.refreshItem(gain, battleReport.battleType !== BattleType.PVP);
    }
    this.goods.fill([...firstRewards, ...rewards].map(goodsOfReward));
    this.goods.icons.forEach((icon, index) => icon.setShowFirstKill(index < firstRewards.length));
    this.goods.revealInTurn();
    this.heroesPart.active = heroRewardInfos.length > 0;
    this.goodsPart.active = this.goods.icons.length > 0;
    this.gainsPart.active = [this.heroesPart, this.goodsPart, this.notWinPart].some((part) => part.active);
  }

  private drawAdvice({ firstRewards = [] }: BattleRecord): void {
    const recruit = firstRewards.find(({ type }) => type === RewardType.HERO);
    this.recruitNews.text = recruit ? caption(BattleText.HeroJoined, heroLook(recruit.id).name) : '';
    this.advice.text = caption(
      ModelMgr.PlayerModel.canLineupHero() ? BattleText.FieldTheBench : BattleText.GrowStronger,
    );
  }

  private lightStars(count: number): void {
    const steps = this.stars.stars.slice(0, count).flatMap((star, index) => [
      call(() => {
        this.starAppear.node.position = this.winPart.toLocal(star.node.toWorld());
        this.starAppear.play(UIEffect.RewardBurst);
      }),
      delay(STAR.seconds + STAR.pause),
      call(() => this.stars.show(index + 1)),
    ]);
    tween(this.winPart, ...steps);
  }
}
