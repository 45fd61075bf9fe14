/*
 * Draws one row of the fixed offers and sends the request when its key is tapped. `setData` writes
 * the whole row from an entry and keeps that entry, which the two handlers then use for the
 * offer's number and its hero. The row has three states: locked, with the player's progress and a
 * closed key; ready, with the price on an open key; and taken, with a note where the key was.
 */
import { Component, prefab, type Label, type Node } from '@/engine';
import { showPrice } from '@/crew/recruit/offerKey';
import type { FixedRecruitEntry } from '@/crew/recruit/RecruitModel';
import { RecruitText } from '@/crew/recruit/RecruitText';
import { AmryShowingPanelType } from '@/runtime/config/ClientEnum';
import { RecruitType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { getHeroDetailPanelParam } from '@/ui/hero';
import {
  Body,
  Column,
  grid,
  Lead,
  ListRow,
  Name,
  Pressable,
  PrimaryButton,
  Row,
  Sign,
  Value,
  type Key,
} from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { OfferCardView, type OfferCard } from './OfferCard';

/**
 * In the shape 2:3 that `OfferCard` is drawn for.
 */
const CARD = { width: 144, height: 216 };

/** A fixed offer: its hero, what he asks for, and the key that takes him. */
class FixedRecruitIListtem extends Component {
  ground!: ListRow;
  card!: OfferCard;
  trueName!: Label;
  word!: Label;
  requirement!: Label;
  progress!: Label;
  key!: Key;
  recruitedNote!: Node;
  /**
   * Null until the first `setData`; a tap before that does nothing.
   */
  private entry: FixedRecruitEntry | null = null;

  /**
   * Sets each part in both directions, shown or hidden, open or closed, so a row that is filled
   * again keeps nothing of its former offer.
   */
  setData(entry: FixedRecruitEntry): void {
    const { RecruitCfg, PoolItemCfg, HeroCfg, UnlockCfg, Unlock, IsRecruit } = (this.entry = entry);
    const progress = ModelMgr.RecruitModel.getHeroUnlockProgressText(UnlockCfg?.unlockCondition);
    this.node.dataId = RecruitCfg.number;
    this.ground.draw(0, { chosen: Unlock });
    this.card.show(HeroCfg.heroId);
    this.trueName.text = caption(HeroCfg.trueName);
    this.word.text = caption(HeroCfg.word);
    this.requirement.text = caption(PoolItemCfg.text);
    // Progress is of use just while the offer is still locked. A ready or taken one hides it,
    // though the text is written all the same.
    this.progress.node.active = !Unlock && !IsRecruit;
    this.progress.text = caption(RecruitText.Progress, progress);
    this.recruitedNote.active = IsRecruit;
    this.key.node.active = !IsRecruit;
    this.key.closed = !Unlock;
    // The price is withheld until the offer is unlocked: a locked key reads as the bare word for
    // recruiting, a cost of 100 adds the price, and a cost of 0 puts the word for free in front.
    // Only the first entry of `cost` is shown.
    showPrice(this.key, Unlock ? RecruitCfg.cost[0] : undefined);
  }

  onBtnEventRecruit(): void {
    if (this.entry) ModelMgr.RecruitModel.onReqMsgRecruitCrew(RecruitType.FIX, this.entry.RecruitCfg.number);
  }

  /**
   * The detail panel takes a list and a place in it; with a single hero the place is 0.
   */
  onBtnEventHeroDetail(): void {
    if (!this.entry) return;
    UIManager.showPanel(UIPanelType.HeroDetailPanel, {
      heroDatas: getHeroDetailPanelParam([this.entry.HeroCfg.heroId]),
      curIndex: 0,
      showingPanelType: AmryShowingPanelType.Recruit,
    });
  }
}

/**
 * The key and the note share the lower right corner, which works because `setData` shows exactly
 * one of them. The row is as high as the card plus a gap above and below, so a change to `CARD`
 * carries the row and the text beside it along.
 */
export const fixedItemPrefab = prefab(FixedRecruitIListtem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} left={0} right={0} height={CARD.height + 2 * grid.gap}>
    <Pressable name="BtnHero" {...CARD} left={grid.gap} onClick={() => item.onBtnEventHeroDetail()}>
      <OfferCardView ref={(card) => (item.card = card)} fill />
    </Pressable>
    <node left={CARD.width + grid.gap + grid.margin} right={grid.margin} top={grid.margin} bottom={grid.margin}>
      <Value ref={(label) => (item.trueName = label)} left={0} top={0} />
      <Body ref={(label) => (item.word = label)} tone="soft" align="left" left={0} right={0} top={52} />
      <Column left={0} bottom={0} gap={6} align="start">
        <Name ref={(label) => (item.requirement = label)} bold />
        <Body ref={(label) => (item.progress = label)} tone="light" />
      </Column>
      <PrimaryButton
        ref={(key) => (item.key = key)}
        name="BtnPull"
        right={0}
        bottom={0}
        onClick={() => item.onBtnEventRecruit()}
      />
      <Row ref={(note) => (item.recruitedNote = note)} right={0} bottom={0}>
        <Sign sign="check" tone="good" />
        <Lead text={caption(RecruitText.Recruited)} tone="soft" />
      </Row>
    </node>
  </ListRow>
));
