/*
 * Shows heroes as a list of cards in one of four modes and, for training, lets the player choose
 * one of them for a seat. A mode is entered through enter, which also drops the choice. After that
 * refresh sets the captions and bars, builds the rows and ends in choose, which fills the list and
 * the figure. Drawing a card reads the rows, the mode and the chosen hero from the panel, so all
 * three must be set before the list is filled.
 */
import type { HeroFigure } from '@/ui/hero/HeroFigure';
import { trustMarkup, type Label, type Node, type RichText } from '@/engine';
import { AmryShowingPanelType } from '@/runtime/config/ClientEnum';
import { LineupType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, colored, richCaption, showTip } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import type { ArmyItem, HeroListBar } from '@/ui/hero';
import type { HelpButton, Key, RedPoint } from '@/ui/kit';
import type { ShortScrollContent } from '@/ui/list';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { UIText } from '@/ui/UIText';
import { rosterRows, type PoolEntry, type RosterRow } from './rosterRows';
import { RosterText } from './RosterText';

const { MyHero, Illustrate, Recruit, Training } = AmryShowingPanelType;

/** Rows of `helpJumpCfg`. */
enum Help {
  Crew = 301,
  Catalogue = 303,
}

/**
 * The Mode type is taken from these keys, so a further mode needs an entry here first. Level order
 * is offered where the rows are the player's own heroes; in the other two modes a hero he lacks is
 * given level 1, which says nothing about him.
 */
const MODES = {
  [MyHero]: { title: UIText.Troops, help: Help.Crew, sortsByLevel: true },
  [Illustrate]: { title: RosterText.Catalogue, help: Help.Catalogue, sortsByLevel: false },
  [Recruit]: { title: RosterText.HeroList, help: Help.Catalogue, sortsByLevel: false },
  [Training]: { title: RosterText.HeroList, help: Help.Catalogue, sortsByLevel: true },
};

const COUNT_COLOR = '#6df8fb';

type Mode = keyof typeof MODES;

export interface ArmyPanelParam {
  type: Mode;
  /** The entries of the recruit pool. */
  data?: readonly PoolEntry[];
}

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    /**
     * Undefined is allowed: the panel then opens on the player's own heroes.
     */
    [UIPanelType.ArmyPanel]: ArmyPanelParam | undefined;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    /** Whether a hero was sent to the training seat. */
    MCEventClosedArmyPanel: boolean;
  }
}

const isTraining = (heroId: number) => ModelMgr.MilitaryCcollegeModel.checkHeroTraining(heroId);

/** Heroes as cards: the player's own, the catalogue, those of a recruit pool, or the choice for a training seat. */
export class ArmyPanel extends UIPanelBase<ArmyPanelParam | undefined> {
  title!: Label;
  help!: HelpButton;
  bar!: HeroListBar;
  list!: ShortScrollContent<RosterRow>;
  emptyPart!: Node;
  figure!: HeroFigure;
  bottomBar!: Node;
  lineupPoint!: RedPoint;
  trainingBar!: Node;
  trainingCount!: RichText;
  trainingOK!: Key;

  protected override readonly wiring = [
    onEvent(CustomEvents.ArmyPanelClickArmy, (card) => this.onCardTapped(card)),
    onEvent(CustomEvents.ArmyPanelLongPressArmy, (card) => this.onCardHeld(card)),
  ];

  private mode: Mode = MyHero;
  /**
   * In the order the bar has arranged; the index of a card counts in this array.
   */
  private rows: RosterRow[] = [];
  private chosenHeroId: number | null = null;

  protected override onShow(param?: ArmyPanelParam): void {
    this.enter(param?.type ?? MyHero);
    this.setGuideValue(this.mode);
  }

  protected override refresh(): void {
    ModelMgr.PlayerModel.setUsingLineupId(LineupType.NORMAL);
    this.title.text = caption(MODES[this.mode].title);
    this.help.jumpId = MODES[this.mode].help;
    this.bottomBar.active = this.mode === MyHero;
    this.trainingBar.active = this.mode === Training;
    this.lineupPoint.count = Number(ModelMgr.PlayerModel.canLineupHero());
    // The pool matters only in the Recruit mode; rosterRows ignores it in the others, so
    // parameters that are still cached after a change of mode do no harm.
    this.rows = this.bar.arrange(rosterRows(this.mode, this.cachedParms?.data ?? []));
    this.emptyPart.active = this.rows.length === 0;
    // Hands the present choice back, so a plain refresh keeps the chosen hero. It comes last
    // because choose fills the list from the rows set above.
    this.choose(this.chosenHeroId);
  }

  drawCard(card: ArmyItem, { heroId, howToGet }: RosterRow, index: number): void {
    card.refresh(this.rows, index, this.mode);
    if (this.mode === Training) {
      card.showImgSelected(heroId === this.chosenHeroId);
      card.showImgTraining(isTraining(heroId));
    } else if (this.mode === Recruit) {
      card.hideLevelPart(true);
      // An unlocked entry has no howToGet and goes without the mask; a locked one shows how to
      // unlock it.
      if (howToGet === undefined) card.hideNotGotMaskFlag(true);
      else card.showHowGetTipsPart(howToGet);
    }
  }

  /** For another order, filter or mode. Coming back from a hero's page keeps the place in the list instead. */
  refreshFromTop(): void {
    // Must come before refresh, which would otherwise pass the old choice on to choose.
    this.chosenHeroId = null;
    this.refresh();
    this.list.scrollView.scrollTo({ y: 0 });
  }

  onclickBtnClose(): void {
    // Closing the catalogue leads back to the player's own heroes, even if the panel was opened on
    // the catalogue. In the other modes the panel closes and reports that no hero was sent.
    if (this.mode !== Illustrate) return this.leave(false);
    this.enter(MyHero);
    this.refreshFromTop();
  }

  onclickBtnIllustrate(): void {
    this.enter(Illustrate);
    this.refreshFromTop();
  }

  onclickBtnLineUp(): void {
    UIManager.showPanel(UIPanelType.LineUpPanel);
  }

  onBtnEventTBPartOK(): void {
    if (this.chosenHeroId === null) return;
    const college = ModelMgr.MilitaryCcollegeModel;
    // Sent before leave, which goes through enter and so sets chosenHeroId to null.
    college.onReqMsgPutHeroOnTrainingCell({ heroId: this.chosenHeroId, cell: college.getPutCrewSeatID() });
    this.leave(true);
  }

  onBtnEventTBPartCancel(): void {
    this.leave(false);
  }

  private onCardTapped(card: ArmyItem): void {
    if (this.mode !== Training) {
      // The page gets the whole arranged list and the place in it, not just the one hero.
      const { rows: heroDatas, index: curIndex } = card;
      return UIManager.showPanel(UIPanelType.HeroDetailPanel, { heroDatas, curIndex, showingPanelType: this.mode });
    }
    const { HeroID } = card.getData();
    if (isTraining(HeroID)) showTip(RosterText.AlreadyTraining);
    // A hero already in training can't be chosen, and tapping him also drops an earlier choice:
    // with 1001 chosen, a tap on a busy 1002 leaves nobody chosen and closes the OK key.
    this.choose(isTraining(HeroID) ? null : HeroID);
  }

  private onCardHeld(card: ArmyItem): void {
    if (this.mode !== Training) return;
    UIManager.showHoverPanel(UIPanelType.HeroDetailPanel, {
      heroId: card.getData().HeroID,
      showingPanelType: Training,
    });
  }

  /**
   * Sets the state of a mode but draws nothing; a switch on the open panel needs refreshFromTop
   * after it.
   */
  private enter(mode: Mode): void {
    this.mode = mode;
    this.chosenHeroId = null;
    this.bar.offerLevelOrder(MODES[mode].sortsByLevel);
  }

  /**
   * Brings all that depends on the choice into line: null gives "0/1" and a closed OK key, a hero
   * "1/1" and an open one. The choice is stored before the list is filled, because drawCard marks
   * the selected card by it.
   */
  private choose(heroId: number | null): void {
    const count = colored(heroId === null ? 0 : 1, COUNT_COLOR);
    this.chosenHeroId = heroId;
    this.trainingCount.text = trustMarkup(`${richCaption(RosterText.Chosen)}${count}/1`);
    this.trainingOK.closed = heroId === null;
    this.list.fill(this.rows);
    // Without a choice the figure is the first hero of the list; an empty list passes undefined.
    this.figure.show(heroId ?? this.rows[0]?.heroId);
  }

  private leave(sentToSeat: boolean): void {
    // The same roster may lie further down the stack, on the way from a hero's page to the college.
    this.enter(MyHero);
    this.close();
    // Sent on leaving in whatever mode; true comes only from the OK key, once the request for a
    // seat has gone out.
    EventMgr.emit(CustomEvents.MCEventClosedArmyPanel, sentToSeat);
  }
}
