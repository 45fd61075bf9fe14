/*
 * Shows one lineup for editing, or prepares the normal lineup for a dungeon and starts that
 * dungeon. onShow settles the dungeon and the lineup and puts both views back at rest; refresh
 * relies on that, makes the lineup the current one in PlayerModel and draws it. move only sends a
 * request, and the placings are drawn again on LineupInfoChnaged. The formation takes part only in
 * dungeons whose participation is SINGLE, and slide exchanges it with the editor.
 */
import { call, ease, moveTo, stopTweens, tween, type Label, type Node, type Sprite } from '@/engine';
import { LineupType, ParticipateType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import type { PriceLine } from '@/ui/goods';
import { HeroText } from '@/ui/hero';
import { showTipAt } from '@/ui/tips/showTipAt';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { UIText } from '@/ui/UIText';
import type { FormationPanel } from './FormationPanel';
import type { LineupEditor } from './LineupEditor';
import { LineupText } from './LineupText';
import { startDungeon } from './startDungeon';

/** A lineup to edit, or a dungeon to prepare the normal one for. */
export interface LineUpPanelParam {
  teamType?: LineupType;
  dungeonId?: number;
}

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.LineUpPanel]: LineUpPanelParam | undefined;
  }
}

const TITLES = {
  [LineupType.NORMAL]: HeroText.Lineup,
  [LineupType.ARENA]: LineupText.ArenaTitle,
  [LineupType.TOURNAMENT]: LineupText.TournamentTitle,
};

const HANGAR = 'Places/room-hangar';
const SLIDE_SECONDS = 0.5;

/** Where heroes are placed and dungeons begun. It holds two views side by side: the editor and the formation. */
export class LineUpPanel extends UIPanelBase<LineUpPanelParam | undefined> {
  title!: Label;
  ground!: Sprite;
  editor!: LineupEditor;
  formation!: FormationPanel;
  restraintChart!: Node;
  fightPart!: Node;
  cost!: PriceLine;
  private teamType = LineupType.NORMAL;
  private dungeonId = 0;

  protected override readonly wiring = [onEvent(CustomEvents.LineupInfoChnaged, () => this.drawLineup(true))];

  private get dungeon() {
    return ModelMgr.WarRoomModel.getDungeonDataByDungeonID(this.dungeonId)?.Config;
  }

  private get hasFormation(): boolean {
    return this.dungeon?.participation === ParticipateType.SINGLE;
  }

  protected override onEnable(): void {
    this.restraintChart.active = false;
  }

  /**
   * Without a teamType the panel stays on its last one, but a dungeonId left out falls back to 0.
   * A dungeon overrides the lineup: teamType ARENA with dungeonId 5 gives NORMAL, and showing this
   * panel again without arguments then stays on NORMAL.
   */
  protected override onShow({ teamType = this.teamType, dungeonId = 0 }: LineUpPanelParam = {}): void {
    this.dungeonId = dungeonId;
    this.teamType = dungeonId ? LineupType.NORMAL : teamType;
    this.title.text = caption(TITLES[this.teamType]);
    this.ground.picture = this.dungeon ? `Atlas/BigTextures/Scene/${this.dungeon.scene}` : HANGAR;
    this.fightPart.active = this.dungeon !== undefined;
    this.editor.showEnemyOf(this.hasFormation ? dungeonId : 0);
    for (const { node } of [this.editor, this.formation]) {
      // A slide still running would go on moving the node, and its last step could hide the view
      // that is activated here.
      stopTweens(node);
      node.x = 0;
      // Exactly one view starts active: the formation if there is one, else the editor.
      node.active = (node === this.formation.node) === this.hasFormation;
    }
  }

  protected override refresh(): void {
    // A screen that lay above may have turned to another lineup.
    ModelMgr.PlayerModel.setUsingLineupId(this.teamType);
    this.drawLineup();
    this.drawCost();
  }

  move(heroId: number, cellTo: number): void {
    ModelMgr.PlayerModel.reqLineupHero(heroId, cellTo, this.teamType);
  }

  onclickBtnGo(): void {
    this.slide(this.editor.node, this.formation.node, this.node.width);
  }

  backToLineupCb(): void {
    this.slide(this.formation.node, this.editor.node, -this.node.width);
  }

  onclickBtnFight(): void {
    if (startDungeon(this.dungeonId)) this.close();
  }

  onclickBtnCost(): void {
    showTipAt(UIText.AboutCost, this.cost.node.toWorld());
  }

  onclickBtnDetailRestraint(): void {
    this.restraintChart.active = true;
  }

  onclickBtnCloseDetailRestraint(): void {
    this.restraintChart.active = false;
  }

  private drawLineup(showPlacing = false): void {
    this.editor.showLineup(this.dungeonId, showPlacing);
    // Without a formation that view keeps its old contents, but showEnemyOf(0) has then hidden the
    // editor's button that asks for it.
    if (this.hasFormation) this.formation.refreshBeforeLineup(this.dungeonId, showPlacing);
  }

  private drawCost(): void {
    const price = this.dungeon?.cost;
    if (price) this.cost.setData(price);
  }

  /** The view that comes starts `from` that x, unless it is still on its way out. */
  private slide(leaving: Node, coming: Node, from: number): void {
    const glideTo = (x: number) => moveTo(SLIDE_SECONDS, { x, y: 0 }, ease.cubicOut);
    // With a width of 1000 the formation comes from 1000 to 0 while the editor goes from 0 to
    // -1000; the way back mirrors this. A view still sliding out keeps its x, so turning round
    // midway makes no jump.
    if (!coming.active) coming.x = from;
    coming.active = true;
    // The coming view may still carry the tween of its own exit, whose last step would switch it
    // off after it has arrived.
    stopTweens(coming);
    stopTweens(leaving);
    tween(coming, glideTo(0));
    tween(
      leaving,
      glideTo(-from),
      call(() => (leaving.active = false)),
    );
  }
}
