import { Component, element, prefab, Sprite, type Node } from '@/engine';
import { TrainingSeatState } from '@/runtime/config/ClientEnum';
import { HeroTrainCell } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption } from '@/runtime/text';
import { EffectView, type EffectHolder } from '@/ui/EffectHolder';
import { HeroCard, type ArmyItem } from '@/ui/hero';
import { Amount, Column, Pressable, SecondaryButton, Sign } from '@/ui/kit';
import { UIEffect } from '@/ui/UIEffect';
import { CollegeText } from './CollegeText';
import type { HeroTrainInfo } from './messages';

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    MCEventPickTrainingSeat: TrainSeat;
  }
}

/** One of the three seats, with the card of the hero on it. */
export class TrainSeat extends Component {
  SeatID = HeroTrainCell.NONE;
  emptyPart!: Node;
  card!: ArmyItem;
  deleteKey!: Node;
  levelEffect!: EffectHolder;
  AnimSpeTranining!: EffectHolder;

  get ServerData(): HeroTrainInfo | undefined {
    return ModelMgr.MilitaryCcollegeModel.HeroTrainInfos[this.SeatID];
  }

  get State(): TrainingSeatState {
    return ModelMgr.MilitaryCcollegeModel.analysisSeatState(this.ServerData);
  }

  protected override onAttach(): void {
    this.card.button.enabled = false;
  }

  isEmpty(): boolean {
    return this.State === TrainingSeatState.Empty;
  }

  draw(selected: boolean): void {
    const hero = ModelMgr.PlayerModel.getHeroById(this.ServerData?.heroId ?? 0);
    const before = this.card.getData();
    const hasRisen = this.card.node.active && hero?.heroId === before.HeroID && hero.level > before.Level;
    this.emptyPart.active = this.isEmpty();
    this.deleteKey.active = this.State === TrainingSeatState.Employ;
    this.card.node.active = hero !== undefined;
    if (!hero) return;
    this.card.load({ HeroID: hero.heroId, Level: hero.level });
    this.card.showImgTraining(this.State === TrainingSeatState.Working);
    this.card.showImgSelected(selected);
    if (!hasRisen) return;
    this.levelEffect.play(UIEffect.LevelUp);
    SoundManager.playEffectByID(EffectType.complete_tip);
  }

  onBtnEventClick(): void {
    EventMgr.emit(CustomEvents.MCEventPickTrainingSeat, this);
  }

  onBtnEventDelete(): void {
    ModelMgr.MilitaryCcollegeModel.onReqMsgRemoveTrainCellHero(this.SeatID);
  }
}

export const TrainSeatView = element(
  prefab(TrainSeat, (seat) => (
    <Pressable width={300} height={330} onClick={() => seat.onBtnEventClick()}>
      <Sprite picture="Places/college-seat" fill />
      <Column ref={(part) => (seat.emptyPart = part)} y={16} gap={0}>
        <Sign sign="add" size={64} tone="light" />
        <Amount text={caption(CollegeText.EmptySeat)} size={22} />
      </Column>
      <HeroCard ref={(card) => (seat.card = card)} y={-4} active={false} />
      <EffectView ref={(effect) => (seat.levelEffect = effect)} y={-4} scaleX={1.86} scaleY={2.7} />
      <EffectView ref={(effect) => (seat.AnimSpeTranining = effect)} y={-4} scale={1.6} />
      <SecondaryButton
        ref={(key) => (seat.deleteKey = key.node)}
        name="BtnDelete"
        sign="close"
        width={48}
        height={48}
        minTouchSize={64}
        x={-110}
        y={89}
        onClick={() => seat.onBtnEventDelete()}
      />
    </Pressable>
  )),
);
