/*
 * Draws one row for each configured pass level, the experience missing for the next one, and the
 * notice of a newly reached level. A refresh reads the table and the player model afresh, fills
 * the rows, writes the experience line and then compares the player's level with the one
 * remembered here. The rows carry full prices from the table; the panel itself computes no
 * discount.
 */
import { escapeMarkup, type RichText } from '@/engine';
import { PassCheckLevel } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, colored, fillMarkup, richCaption } from '@/runtime/text';
import type { DataList } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { PassLevelRowData } from './PassCheckItem';
import type { PassCheckLevelUp } from './PassCheckLevelUp';
import { PassText } from './PassText';

/**
 * Keyed by the level the player has now, not by the one that is named. The highest level needs no
 * entry, because drawExp() shows another text there.
 */
const NEXT_COLOR = { [PassCheckLevel.None]: '#ae5cd9', [PassCheckLevel.Normal]: '#e3a52e' };

const pictureOf = (id: number) => ResTableMgr.GetResourceNameByID(id);

/** The levels of the strategy pass: what each brings, and the way to the next. */
export class PassCheckPanel extends UIPanelBase {
  rows!: DataList<PassLevelRowData>;
  LabExp!: RichText;
  levelUp!: PassCheckLevelUp;
  /**
   * The level at the last look; celebrate() measures a rise against it.
   */
  private level = PassCheckLevel.None;

  protected override readonly refreshOn = [
    CustomEvents.PushPassLevelChange,
    CustomEvents.PassLevelAwardGot,
    CustomEvents.StrategyRefreshRedPoint,
    CustomEvents.ChangeRedDot,
    CustomEvents.RoleDataTaken,
  ];

  protected override onShow(): void {
    // Sets the starting point to the present level, so that later refreshes notice a rise from
    // there and not from None.
    this.level = ModelMgr.PlayerModel.getPlayerPassLevel();
  }

  protected override refresh(): void {
    this.rows.fill(
      ResTableMgr.rows(ResTableNames.strategyPassCfg).map((row) => ({
        id: row.id,
        name: caption(row.name),
        des: caption(row.describe).split('|'),
        icon: pictureOf(row.icon),
        iconBg: pictureOf(row.iconBg),
        cost: row.cost,
      })),
    );
    this.drawExp();
    this.celebrate();
  }

  private drawExp(): void {
    const player = ModelMgr.PlayerModel;
    const level = player.getPlayerPassLevel();
    // Rows are looked up by level, so above the last one there is none to find.
    const next = ResTableMgr.row(ResTableNames.strategyPassCfg, level + 1);
    this.LabExp.text =
      level === PassCheckLevel.Super || !next
        ? richCaption(PassText.AtTop)
        : fillMarkup(
            richCaption(PassText.ExpMissing),
            escapeMarkup(player.getPlayerPassExpMax() - player.getPlayerPassExp()),
            colored(caption(next.name), NEXT_COLOR[level]),
          );
  }

  /** Also a level that was earned while the panel was closed. */
  private celebrate(): void {
    const player = ModelMgr.PlayerModel;
    const level = player.getPlayerPassLevel();
    if (level > this.level || player.getPassLevelRedpoint()) this.levelUp.refresh();
    // Without this the red point would still be set at the next refresh, and the same level would
    // be celebrated again.
    player.disappearPassLevelRedpoint();
    this.level = level;
  }
}
