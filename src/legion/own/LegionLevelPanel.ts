/*
 * Shows the present level with its experience and, from the table row of the following level, what
 * that one will bring. Pushes of level and experience redraw it, and a LegionLevelUp event plays
 * the celebration apart from that.
 */
import type { Label, Node } from '@/engine';
import { LegionText } from '@/legion/LegionText';
import type { LegionBadge } from '@/legion/parts';
import { LegionAuthType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import { flashGain, popIn } from '@/ui/kit';
import type { DataList } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { ExpBar } from './ExpBar';

/** The legion's level, and what the next one brings. */
export class LegionLevelPanel extends UIPanelBase {
  badge!: LegionBadge;
  level!: Label;
  exp!: ExpBar;
  heading!: Label;
  notes!: DataList<string>;
  topPart!: Node;
  levelUpKey!: Node;
  /** In the key's place, for those who may not. */
  whoLevelsUp!: Node;

  protected override readonly refreshOn = [CustomEvents.LegionPushLegionLevel, CustomEvents.LegionPushLegionExp];
  protected override readonly wiring = [onEvent(CustomEvents.LegionLevelUp, () => this.celebrate())];

  protected override refresh(): void {
    const model = ModelMgr.LegionModel;
    const { level = 0, badgeId = 0 } = model.MyLegionData ?? {};
    // At the last level there is no such row, and `next` being undefined is what marks the top
    // below.
    const next = ResTableMgr.row(ResTableNames.legionLevelCfg, level + 1);
    // The row's other columns become the values for the placeholders in its notes.
    const { upgradeNotes = [], ...numbers } = next ?? {};
    this.badge.badgeId = badgeId;
    this.level.text = String(level);
    this.exp.refresh();
    this.heading.text = next ? caption(LegionText.LevelBrings, next.level) : caption(LegionText.HighestLevel);
    this.notes.fill(upgradeNotes.map((note) => caption(note, numbers)));
    // Exactly one of the three nodes is active: topPart at the highest level, otherwise the key
    // for those with the LEVEL_UP authority and whoLevelsUp for the rest.
    this.topPart.active = !next;
    this.levelUpKey.active = next !== undefined && model.getMyAuthByType(LegionAuthType.LEVEL_UP);
    this.whoLevelsUp.active = next !== undefined && !this.levelUpKey.active;
  }

  private celebrate(): void {
    popIn(this.badge.node);
    flashGain(this.level);
  }
}
