/*
 * Tells who holds a cleared plot and for how long. Both facts come from the argument the panel was
 * opened with, and nothing here listens for later changes of the plot. The owner is written at
 * each refresh, while the time line is left to the clock's callback.
 */
import type { RichText } from '@/engine';
import type { Deadline } from '@/fortress/Deadline';
import { fact, WHITE } from '@/fortress/details';
import { FortressText } from '@/fortress/FortressText';
import type { AboriginesInfo } from '@/fortress/messages';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { caption, colored } from '@/runtime/text';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { UIText } from '@/ui/UIText';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.FortressLiveCeilDetailPanel]: AboriginesInfo;
  }
}

/** A plot that has been cleared of its insect. */
export class FortressLiveCeilDetailPanel extends UIPanelBase<AboriginesInfo> {
  clock!: Deadline;
  timeLine!: RichText;
  ownerLine!: RichText;

  protected override refresh(): void {
    const { protectEndTime, legionName } = this.cachedParms;
    // An empty legion name counts as no owner, which is why the fallback uses || and not ??.
    this.ownerLine.text = fact(UIText.Holder, colored(legionName || caption(FortressText.NoOwner), WHITE));
    this.clock.follow(protectEndTime, (left) => {
      this.timeLine.text = fact(FortressText.PlotHeldFor, colored(left, '#62d955'));
    });
  }
}
