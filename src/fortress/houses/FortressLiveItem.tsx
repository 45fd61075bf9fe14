/*
 * Draws one place of the residential area and opens the panel that fits it. refreshItem derives a
 * role from the fortress holder and the occupant, dresses the cell by it, and fills in the ship or
 * insect, the clock and the durability. The role and occupant it stores then decide what a click
 * does. initCfg has to come before the clicks, because it supplies the callback for a free plot
 * and the fortress id for the insect panel.
 */
import { Component, prefab, type Label, type NineSlice, type Node, type Sprite } from '@/engine';
import { CellBody, cellStyle, CellTime, dress, PAD, RELATIONS, type CellClock } from '@/fortress/cells';
import { FortressText } from '@/fortress/FortressText';
import type { AboriginesInfo } from '@/fortress/messages';
import { FortressAborigineType, MapAffiliationType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, codeText, levelText } from '@/runtime/text';
import { SecondaryButton, SheetEffect } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { DurabilityView, type DurabilityBar } from './DurabilityBar';
import { EvolveBadge } from './EvolveBadge';
import { insectRows } from './insects';

const STYLES = {
  Me: RELATIONS.own,
  LegionMember: RELATIONS.mate,
  OtherPlayer: RELATIONS.other,
  PlayerNPC: cellStyle('02', '07'),
  MonsterNPC: cellStyle('06', '04'),
  NonePlayer: RELATIONS.free,
  NoneMonster: cellStyle('06', '07'),
};

/**
 * Taken from the keys of STYLES, so a role without a look can't be written.
 */
type Role = keyof typeof STYLES;

/** Each effect shows below its share of the durability, the worst first. */
const DAMAGE = [
  { below: 0.25, sheet: 'shipDamage3' },
  { below: 0.5, sheet: 'shipDamage2' },
  { below: 0.75, sheet: 'shipDamage1' },
];

/** Their frames have a margin. */
const INSECT_SCALE = 1.25;

/**
 * The holder matters for an empty place alone; otherwise the occupant decides. His type is tested
 * before his uid and legion, so a monster or NPC can't be taken for the player or a mate.
 */
function roleOf(holder: MapAffiliationType, occupant: AboriginesInfo | null): Role {
  if (!occupant) return holder === MapAffiliationType.MONSTER ? 'NoneMonster' : 'NonePlayer';
  if (occupant.abotigineType === FortressAborigineType.MONSTER) return 'MonsterNPC';
  if (occupant.abotigineType === FortressAborigineType.NPC) return 'PlayerNPC';
  if (ModelMgr.PlayerModel.isMe(occupant.uid)) return 'Me';
  return ModelMgr.LegionModel.isMyLegion(occupant.legionId) ? 'LegionMember' : 'OtherPlayer';
}

/**
 * The player's detail panel uses this too, so cell and panel show the same ship for the same
 * level.
 */
export const shipFrame = (level: number): string =>
  `FortressItem/${ModelMgr.FortressModel.getStarshipLvToShipIcon(level)}`;

/** A place of the residential area, and who lives there. */
export class FortressLiveItem extends Component {
  pad!: Sprite;
  icon!: Sprite;
  nameBar!: NineSlice;
  nameLabel!: Label;
  clock!: CellClock;
  durability!: DurabilityBar;
  evolveBadge!: Node;
  evolveLabel!: Label;
  btnFix!: Node;
  /**
   * The prefab pushes one node for each entry of DAMAGE, in the same order. drawDurability relies
   * on this when it matches them by index.
   */
  effects: Node[] = [];
  private fortressId = 0;
  private offerToMoveIn: (() => void) | null = null;
  private role: Role = 'NonePlayer';
  private occupant: AboriginesInfo | null = null;

  initCfg(fortressId: number, offerToMoveIn: () => void): void {
    this.fortressId = fortressId;
    this.offerToMoveIn = offerToMoveIn;
  }

  refreshItem(holder: MapAffiliationType, occupant: AboriginesInfo | null): void {
    this.occupant = occupant;
    // Stored before anything is drawn, since drawDurability reads the role from the field.
    this.role = roleOf(holder, occupant);
    dress(this, STYLES[this.role]);
    const isInsect = this.role === 'MonsterNPC';
    // An insect with a refreshTime is drawn as absent: icon, name and badge are hidden, and clock
    // and durability get 0. The occupant itself stays stored, so a click on the empty-looking plot
    // can still open a panel.
    const present = isInsect && occupant?.refreshTime ? null : occupant;
    this.icon.node.active = this.nameBar.node.active = present !== null;
    // Set back to 1 for the rest, because the same cell may show an insect now and a ship after
    // the next refresh.
    this.icon.node.scale = isInsect ? INSECT_SCALE : 1;
    this.evolveBadge.active = isInsect && present !== null;
    this.clock.countTo(present?.protectEndTime ?? 0);
    this.drawDurability(present);
    if (present && isInsect) this.drawInsect(present);
    else if (present) this.drawShip(present);
  }

  onclickItem(): void {
    const { role, occupant, fortressId } = this;
    // The plots open to settlers are the empty ones in a fortress that monsters don't hold. A
    // NoneMonster place has no occupant and ends at the next line.
    if (role === 'NonePlayer') return this.offerToMoveIn?.();
    if (!occupant || role === 'PlayerNPC') return;
    // Ships, the player's own included, open the player panel. For an insect, an aboriginesId of 0
    // marks a cleared plot; any other id opens the monster panel, which needs the fortress id to
    // recognise later updates of this place.
    if (role !== 'MonsterNPC') UIManager.showHoverPanel(UIPanelType.FortressPlayerDetailPanel, occupant);
    else if (occupant.aboriginesId === 0) UIManager.showHoverPanel(UIPanelType.FortressLiveCeilDetailPanel, occupant);
    else UIManager.showHoverPanel(UIPanelType.FortressMonsterDetailPanel, { ...occupant, fortressId });
  }

  onclickBtnFix(): void {
    UIManager.showHoverPanel(UIPanelType.FortressShipFixPanel, { worldPos: this.node.toWorld(), ...PAD });
  }

  private drawShip({ level, name, legionCodeName }: AboriginesInfo): void {
    this.icon.frame = shipFrame(level);
    this.nameLabel.text = codeText(legionCodeName) + name;
  }

  private drawInsect({ aboriginesId, evolvePoint }: AboriginesInfo): void {
    // If the tables don't know the insect, frame and name are emptied, so that nothing of a former
    // occupant remains.
    const rows = insectRows(aboriginesId);
    this.evolveLabel.text = ModelMgr.FortressModel.getEvolvePointRomanStr(evolvePoint);
    this.icon.frame = rows?.frame ?? '';
    this.nameLabel.text = rows ? caption(rows.army.name) + levelText(rows.army.Level) : '';
  }

  /** A wreck keeps its repair key: it is the way out. */
  private drawDurability(present: AboriginesInfo | null): void {
    // A missing or zero maximum becomes 1, which keeps the divisions here and in DurabilityBar
    // away from 0.
    const [value, whole] = [present?.defenseValue ?? 0, present?.defenseMaxValue || 1];
    // The first limit above the share wins, so DAMAGE must stay sorted upwards. Of 100, a value of
    // 20 gives index 0, 60 gives index 2, and 75 gives -1, no effect. A value of 0 gives -1 too: a
    // wreck is shown by the grey icon instead.
    const damage = value > 0 ? DAMAGE.findIndex(({ below }) => value / whole < below) : -1;
    this.durability.show(value, whole);
    this.effects.forEach((effect, index) => (effect.active = index === damage));
    this.icon.node.gray = value === 0;
    this.btnFix.active = this.role === 'Me' && value < whole;
    // Once the player's ship is whole there is nothing to repair, so a repair panel still open is
    // closed from here.
    if (this.role === 'Me' && value >= whole) UIManager.closeHoverPanelByType(UIPanelType.FortressShipFixPanel);
  }
}

export const liveItemPrefab = prefab(FortressLiveItem, (cell) => (
  <CellBody cell={cell}>
    {DAMAGE.map(({ sheet }) => (
      <SheetEffect ref={({ node }) => cell.effects.push(node)} name={sheet} sheet={sheet} y={14} active={false} />
    ))}
    <DurabilityView ref={(bar) => (cell.durability = bar)} y={-40} />
    <CellTime ref={(clock) => (cell.clock = clock)} y={58} />
    <EvolveBadge
      ref={({ node }) => (cell.evolveBadge = node)}
      labelRef={(label) => (cell.evolveLabel = label)}
      x={-58}
      y={40}
      active={false}
    />
    <SecondaryButton
      ref={({ node }) => (cell.btnFix = node)}
      name="BtnFix"
      text={caption(FortressText.Repair)}
      textSize={20}
      width={64}
      height={40}
      minTouchSize={64}
      x={62}
      y={28}
      active={false}
      onClick={() => cell.onclickBtnFix()}
    />
  </CellBody>
));
