/*
 * Shows one insect among the houses, with its guards, price and protection, and sends the attack
 * on it. The argument opens the panel; a LiveItemDataChanged event for the same place then lays
 * newer data over it through take, and refresh merges the two each time. An update that reports
 * the plot as cleared closes the panel.
 */
import type { Label, RichText, Sprite } from '@/engine';
import { fact, legionFact, ordersCost, type ProtectionLine } from '@/fortress/details';
import type { Forces } from '@/fortress/Forces';
import { FortressText } from '@/fortress/FortressText';
import type { AboriginesInfo, FortressPlace } from '@/fortress/messages';
import { isAt } from '@/fortress/rules/places';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, colored, levelText } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onEvent } from '@/runtime/wiring';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { insectRows } from './insects';

/** One from the exploit box's list comes without times. */
interface InsectAtPlace
  extends
    FortressPlace,
    Pick<AboriginesInfo, 'aboriginesId' | 'evolvePoint'>,
    Partial<Pick<AboriginesInfo, 'cantAttackTime' | 'protectEndTime' | 'refreshTime'>> {
  /**
   * Passed on with the battle request; when it is absent, false is sent.
   */
  ifFromMonsterList?: boolean;
}

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.FortressMonsterDetailPanel]: InsectAtPlace;
  }
}

/** An insect among the houses. */
export class FortressMonsterDetailPanel extends UIPanelBase<InsectAtPlace> {
  icon!: Sprite;
  level!: Label;
  evolveLabel!: Label;
  nameLine!: RichText;
  legionLine!: RichText;
  forces!: Forces;
  cost!: RichText;
  protection!: ProtectionLine;

  protected override readonly wiring = [
    onEvent(CustomEvents.LiveItemDataChanged, ({ fortressId, aboriginesInfo }) => {
      // The fortress is compared as well as the place within it, since different fortresses can
      // have the same place numbers.
      if (fortressId === this.cachedParms.fortressId && isAt(this.cachedParms)(aboriginesInfo))
        this.take(aboriginesInfo);
    }),
  ];
  private latest: AboriginesInfo | null = null;

  protected override refresh(): void {
    // The later spread wins, so an update replaces the fields it shares with the argument. Before
    // the first update latest is null, and spreading null adds nothing.
    const insect: InsectAtPlace = { ...this.cachedParms, ...this.latest };
    const { aboriginesId, evolvePoint, cantAttackTime = 0, protectEndTime = 0, refreshTime = 0 } = insect;
    const rows = insectRows(aboriginesId);
    // The lines below need the parts of rows, so for an unknown insect the panel is left as it
    // stands.
    if (!rows) return;
    const { group, army, legion, frame } = rows;
    // The latest of the three times counts: with 100, 300 and 0 the insect is out of reach until
    // 300. If that moment no longer stands, show gets 0 below and the line is hidden.
    const safeUntil = Math.max(cantAttackTime, protectEndTime, refreshTime);
    this.icon.frame = frame;
    this.level.text = levelText(army.Level);
    this.evolveLabel.text = ModelMgr.FortressModel.getEvolvePointRomanStr(evolvePoint);
    this.nameLine.text = fact(FortressText.NameIs, colored(caption(army.name), '#fef2c0'));
    this.legionLine.text = legionFact(caption(legion.codeName), caption(legion.name));
    this.forces.show(group.monsterArmyId);
    this.cost.text = ordersCost(group.costMilitaryOrders);
    this.protection.show(TimeMgr.isTimestampAvailable(safeUntil) ? safeUntil : 0);
  }

  onclickBtnAttack(): void {
    // The place is read from the argument because updates change who lives there, not where it is.
    // The list flag exists there alone.
    const { fortressId, page, index, ifFromMonsterList = false } = this.cachedParms;
    ModelMgr.FortressModel.reqFortressBattle(fortressId, page, index, ifFromMonsterList);
    this.close();
  }

  /** Others fight here too. */
  private take(resident: AboriginesInfo): void {
    // With id 0 no insect is left to attack. Closing here also leaves latest untouched by the
    // empty plot.
    if (resident.aboriginesId === 0) return this.close();
    this.latest = resident;
    this.refresh();
  }
}
