/*
 * Draws a hero's card and reports the touches on it. A list row enters through `refresh`, which
 * hands it to `load` and then adds the marks that the mode calls for; a single card enters through
 * `load` directly. Since `load` resets the marks for selection, training, conversion and lineup,
 * whoever wants one of them must set it afterwards. The hero's own pictures are redrawn when the
 * id changes and left alone otherwise. A touch goes out as a global event that carries the card,
 * from which a listener can read the row or the data.
 */
import { Component, element, NineSlice, prefab, Sprite, type Label, type Node } from '@/engine';
import { AmryShowingPanelType, HeroCardFlagType } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, levelText } from '@/runtime/text';
import { EffectView, type EffectHolder } from '@/ui/EffectHolder';
import { Amount, Caption, Chosen, Column, HoldButton, InlineFlag, Night, Row, Shade, Sign, type Flag } from '@/ui/kit';
import { ConvertedMark } from './ConvertedMark';
import { heroLook } from './heroLook';
import { HeroText } from './HeroText';
import { setHeroCardAddress } from './HeroUtil';

/**
 * Adds both events to the shared list, so that the compiler holds emitter and listeners to the
 * same payload, the card itself.
 */
declare module '@/runtime/config/CustomEvents' {
  interface Events {
    ArmyPanelClickArmy: ArmyItem;
    ArmyPanelLongPressArmy: ArmyItem;
  }
}

const CARD_SIZE = { width: 156, height: 234 };

const LEVEL_MAX_BADGE = 'Common/Common_icon_manji02';

interface CardData {
  HeroID: number;
  Level: number;
  Flag: HeroCardFlagType;
}

/**
 * What a list must supply for each card. `new` has an effect in the MyHero mode alone.
 */
export interface CardRow {
  heroId: number;
  level: number;
  new: boolean;
}

/** A hero's card. Wherever it is shown, it announces a tap or a long press with itself. */
export class ArmyItem extends Component {
  /**
   * The refs in `armyItemPrefab` fill the fields marked with `!`, so the methods need a card made
   * from that prefab.
   */
  button!: HoldButton;
  iconBg!: Sprite;
  icon!: Sprite;
  frame!: NineSlice;
  qualityFlag!: Sprite;
  soldierType!: Sprite;
  heroName!: Label;
  level!: Label;
  qualityEffect!: EffectHolder;
  ImgFlag!: Sprite;
  newFlag!: Flag;
  lineOnFlag!: Flag;
  notGotMaskFlag!: Node;
  /** Says that the hero is not owned, or how to get him. */
  LabHowGetTip!: Label;
  /**
   * `load` switches this off and no method here switches it on; a caller does so after `load`.
   */
  ConversionPart!: Node;
  ImgTraining!: Flag;
  ImgSelected!: Node;
  /** The list and the place in it that the last `refresh` drew. */
  rows: readonly CardRow[] = [];
  index = 0;
  /**
   * The id starts as 0, so a fresh card that is loaded without a HeroID draws no hero at all.
   */
  private data: CardData = { HeroID: 0, Level: 0, Flag: HeroCardFlagType.None };

  /** Draws a row of a list. */
  refresh(rows: readonly CardRow[], index: number, mode: AmryShowingPanelType): void {
    const row = rows[index];
    // An index outside the list leaves the card exactly as it was, `rows` and `index` included.
    if (!row) return;
    const isMine = mode === AmryShowingPanelType.MyHero;
    this.rows = rows;
    this.index = index;
    // This has to precede the marks below: it passes no flag, which clears the last row's one, and
    // it empties the lineup text.
    this.load({ HeroID: row.heroId, Level: row.level });
    if (isMine && row.new) this.refreshFlag(HeroCardFlagType.New);
    if (isMine && ModelMgr.PlayerModel.isLineupedHeroId(row.heroId)) this.lineOnFlag.text = caption(HeroText.InLineup);
    // `load` does not touch the mask, so a reused card would keep the last row's without this
    // line. For the player's own list the ownership is not looked up.
    this.hideNotGotMaskFlag(isMine || ModelMgr.PlayerModel.isOwnedHeroId(row.heroId));
  }

  /** Draws a single card, without any mark. Without a level it shows none. */
  load({ HeroID = 0, Level = 0, Flag = HeroCardFlagType.None }: Partial<CardData>): void {
    // The comparison needs the old data, so it stands before the assignment; the other way round
    // no hero would ever be drawn. A card that goes from hero 1005 at level 10 to the same hero at
    // level 11 changes its text and marks but keeps its pictures.
    if (HeroID !== this.data.HeroID) this.drawHero(HeroID);
    this.data = { HeroID, Level, Flag };
    this.level.text = levelText(Level);
    this.hideLevelPart(Level <= 0);
    this.refreshFlag(Flag);
    this.lineOnFlag.text = '';
    // Puts the default back over a text that `showHowGetTipsPart` may have left.
    this.LabHowGetTip.text = caption(HeroText.NotOwned);
    this.ConversionPart.active = false;
    this.showImgSelected(false);
    this.showImgTraining(false);
  }

  /**
   * Hands out the live object. `refreshFlag` changes it in place while `load` replaces it, so a
   * reference kept across a `load` is out of date.
   */
  getData(): CardData {
    return this.data;
  }

  /**
   * New and LevelMax exclude each other: each call sets one mark and empties the other, and any
   * other flag empties both.
   */
  refreshFlag(flag: HeroCardFlagType): void {
    this.data.Flag = flag;
    this.newFlag.text = flag === HeroCardFlagType.New ? caption(HeroText.New) : '';
    this.ImgFlag.frame = flag === HeroCardFlagType.LevelMax ? LEVEL_MAX_BADGE : '';
  }

  hideLevelPart(hide: boolean): void {
    this.level.node.active = !hide;
  }

  /**
   * The mask and the quality effect take turns, so a hero under the mask never glows.
   */
  hideNotGotMaskFlag(hide: boolean): void {
    this.notGotMaskFlag.active = !hide;
    this.qualityEffect.node.visible = hide;
  }

  /**
   * Call it after `load` or `refresh`: the first restores the default text, and the second also
   * decides about the mask anew.
   */
  showHowGetTipsPart(text: string): void {
    this.LabHowGetTip.text = text;
    this.hideNotGotMaskFlag(false);
  }

  showImgSelected(show: boolean): void {
    this.ImgSelected.active = show;
  }

  showImgTraining(show: boolean): void {
    this.ImgTraining.text = show ? caption(HeroText.InTraining) : '';
  }

  /**
   * Each click emits one event; whether the press was long is read from the button at that moment.
   */
  announceTouch(): void {
    EventMgr.emit(
      this.button.isLongPress ? CustomEvents.ArmyPanelLongPressArmy : CustomEvents.ArmyPanelClickArmy,
      this,
    );
  }

  /**
   * Sets what depends on the hero alone. A hero without an effect must clear it, or a reused card
   * would go on playing the last one's.
   */
  private drawHero(heroId: number): void {
    const look = heroLook(heroId);
    this.iconBg.frame = look.cardGround;
    this.frame.frame = look.cardFrame;
    this.qualityFlag.frame = look.bigLetter;
    this.soldierType.frame = look.troopSign;
    this.heroName.text = look.name;
    this.heroName.color = look.nameColor;
    // A recycled card must not wear the last hero's face under this one's name.
    this.icon.texture = null;
    setHeroCardAddress(heroId, this.icon);
    if (look.cardEffect) this.qualityEffect.play(look.cardEffect);
    else this.qualityEffect.clear();
  }
}

/**
 * The mask and the selection start inactive, so a card on which just `load` is called shows
 * neither.
 */
export const armyItemPrefab = prefab(ArmyItem, (card) => (
  <HoldButton ref={(button) => (card.button = button)} {...CARD_SIZE} onClick={() => card.announceTouch()}>
    <Sprite ref={(ground) => (card.iconBg = ground)} fill />
    <Sprite ref={(picture) => (card.icon = picture)} fill />
    <Shade side="bottom" left={0} right={0} bottom={0} height={120} />
    <Shade side="bottom" left={0} right={0} bottom={0} height={88} />
    <NineSlice ref={(frame) => (card.frame = frame)} fill />
    <node ref={(mask) => (card.notGotMaskFlag = mask)} fill active={false}>
      <Night share={0.62} />
      <Column bottom={64} gap={0}>
        <Sign sign="lock" size={28} tone="soft" />
        <Amount ref={(label) => (card.LabHowGetTip = label)} width={132} bold={false} />
      </Column>
    </node>
    <EffectView ref={(effect) => (card.qualityEffect = effect)} />
    <Column left={10} bottom={8} gap={0} align="start">
      <Amount ref={(label) => (card.heroName = label)} size={22} maxWidth={100} overflow="shrink" />
      <Caption ref={(label) => (card.level = label)} tone="soft" />
    </Column>
    <Sprite ref={(sign) => (card.soldierType = sign)} width={26} height={26} right={12} bottom={42} fit="contain" />
    <Sprite ref={(letter) => (card.qualityFlag = letter)} width={32} height={36} right={9} bottom={6} fit="contain" />
    <Row left={0} top={0} gap={2}>
      <InlineFlag ref={(flag) => (card.newFlag = flag)} kind="alert" />
      <InlineFlag ref={(flag) => (card.lineOnFlag = flag)} />
      <InlineFlag ref={(flag) => (card.ImgTraining = flag)} kind="dark" />
    </Row>
    <Sprite ref={(badge) => (card.ImgFlag = badge)} width={32} height={32} left={4} top={4} />
    <ConvertedMark ref={(mark) => (card.ConversionPart = mark)} />
    <Chosen ref={(frame) => (card.ImgSelected = frame.node)} active={false}>
      <Sprite frame="Kit/check-on" width={36} height={36} right={10} top={10} />
    </Chosen>
  </HoldButton>
));

export const HeroCard = element(armyItemPrefab);
