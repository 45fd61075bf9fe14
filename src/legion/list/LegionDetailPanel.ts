/*
 * Shows the details of one legion, which arrive complete as the panel's argument, so nothing is
 * requested here. refresh copies them into the labels, and the panel closes itself on
 * ApplyJoinLegion.
 */
import type { Label, RichText } from '@/engine';
import { LegionText } from '@/legion/LegionText';
import type { LegionDetailData } from '@/legion/messages';
import type { LegionBadge } from '@/legion/parts';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { caption } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import { convertToCommonFrameString } from '@/ui/player';
import { UIPanelBase } from '@/ui/UIPanelBase';

/**
 * Ties the argument's type to this panel's key, so that it matches the type parameter of the class
 * below.
 */
declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.LegionDetailPanel]: LegionDetailData;
  }
}

/** What an outsider may know of a legion. */
export class LegionDetailPanel extends UIPanelBase<LegionDetailData> {
  badge!: LegionBadge;
  title!: RichText;
  declaration!: Label;
  level!: Label;
  size!: Label;
  leader!: Label;
  notice!: Label;

  protected override readonly wiring = [onEvent(CustomEvents.ApplyJoinLegion, () => this.close())];

  protected override refresh(): void {
    const { simpleInfo, leaderName, notice } = this.cachedParms;
    this.badge.badgeId = simpleInfo.badgeId;
    // Name and code name are joined into one title by the shared helper, as in the legion list.
    this.title.text = convertToCommonFrameString(simpleInfo.name, simpleInfo.codeName);
    this.declaration.text = simpleInfo.declaration;
    this.level.text = String(simpleInfo.level);
    this.size.text = `${simpleInfo.memberNum}/${simpleInfo.maxMemberNum}`;
    this.leader.text = leaderName;
    // An empty notice gets the substitute text too, which ?? would not do.
    this.notice.text = notice || caption(LegionText.NoNotice);
  }
}
