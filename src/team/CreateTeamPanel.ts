/*
 * Collects the terms of a new team and sends them with the target that the panel was opened for.
 * The two edit boxes write into one pair of levels, which is kept whole, inside the configured
 * bounds and in order, and is then drawn back into both boxes. The cost is drawn once on show,
 * since it depends on the target and not on the terms.
 */
import { clamp, type EditBox, type Label, type Node, type Sprite, type Toggle, type ToggleGroup } from '@/engine';
import { ActorStaticsType, TeamShareType, TeamType } from '@/runtime/config/CommonEnum';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { GameTools } from '@/ui/GameTools';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { TeamListPanelParam } from './messages';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.CreateTeamPanel]: TeamListPanelParam;
  }
}

/** In the order of the toggles. */
const VISIBILITIES = [TeamShareType.ALL, TeamShareType.LEGION_OR_FRIEND, TeamShareType.SECRET];

/**
 * Number('') is 0, so an empty box yields 0 and leaves it to the caller to clamp. A text such as
 * "2.5" or "abc" yields the fallback.
 */
function wholeNumberIn({ text }: EditBox, otherwise: number): number {
  return Number.isInteger(Number(text)) ? Number(text) : otherwise;
}

/** Whom a new team takes, who sees it, and what it costs. */
export class CreateTeamPanel extends UIPanelBase<TeamListPanelParam> {
  EBMin!: EditBox;
  EBMax!: EditBox;
  ToggleList!: ToggleGroup;
  TogAuto!: Toggle;
  CostPart!: Node;
  ImgCost!: Sprite;
  LabOriginalPrice!: Label;
  LabRealPrice!: Label;
  LabTipsFree!: Node;

  override opensQuietly = true;
  /**
   * The constant is JSON text with two numbers. This field has to stand before `levels`, whose
   * initial value reads it.
   */
  private readonly bounds: [lower: number, upper: number] = JSON.parse(
    ResTableMgr.GetConstValueByKey('GroupBattleLevelLimit'),
  );
  private levels = { levelMin: this.bounds[0], levelMax: this.bounds[1] };

  protected override onShow(target: TeamListPanelParam): void {
    this.drawLevels();
    this.drawCost(target);
  }

  onMinEditEnded(): void {
    const [lower] = this.bounds;
    // The upper end is the chosen maximum, not the bound: 70 typed against a maximum of 60 becomes
    // 60, so the pair cannot cross.
    this.levels.levelMin = clamp(wholeNumberIn(this.EBMin, lower), lower, this.levels.levelMax);
    // Drawn even if the value stayed the same, to replace a rejected text in the box.
    this.drawLevels();
  }

  onMaxEditEnded(): void {
    const [, upper] = this.bounds;
    this.levels.levelMax = clamp(wholeNumberIn(this.EBMax, upper), this.levels.levelMin, upper);
    this.drawLevels();
  }

  onBtnEventConfirm(): void {
    ModelMgr.TeamModel.onReqMsgWarRoomCreateTeam(this.cachedParms, {
      ...this.levels,
      shardType: VISIBILITIES[this.ToggleList.selectedIndex] ?? TeamShareType.ALL,
      autoBattle: this.TogAuto.isChecked,
    });
    // Closes at once, without waiting for the answer to the request.
    this.close();
  }

  private drawLevels(): void {
    this.EBMin.text = String(this.levels.levelMin);
    this.EBMax.text = String(this.levels.levelMax);
  }

  private drawCost({ teamType, teamTypeValue }: TeamListPanelParam): void {
    const isDungeon = teamType === TeamType.DUNGEON_TEAM;
    // False for other kinds of team and undefined for a dungeon without data; either hides the
    // cost part.
    const cost = isDungeon && ModelMgr.WarRoomModel.getDungeonDataByDungeonID(teamTypeValue.dungeonId)?.Config.cost;
    this.CostPart.active = Boolean(cost);
    if (!cost) return;
    // No dungeon team was created so far. The real price is then 0, with the original price and
    // the free tip beside it.
    const isFree = ModelMgr.PlayerModel.getStatisticalDataByType(ActorStaticsType.HAD_CREATE_DUNGEON_TEAM) === 0;
    this.ImgCost.frame = GameTools.getSpriteFrameOfCostItem(cost.id);
    this.LabOriginalPrice.text = String(cost.num);
    this.LabRealPrice.text = String(isFree ? 0 : cost.num);
    this.LabOriginalPrice.node.active = this.LabTipsFree.active = isFree;
  }
}
