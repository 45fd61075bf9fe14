import type { Node } from '@/engine';
import type { LegionInviteCandidate } from '@/legion/messages';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { onEvent } from '@/runtime/wiring';
import type { ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';

/** Finds players by name and invites them. */
export class LegionInvitePanel extends UIPanelBase {
  list!: ShortScrollContent<LegionInviteCandidate>;
  prompt!: Node;
  emptyHint!: Node;

  protected override readonly wiring = [
    onEvent(CustomEvents.LegionActorSearch, (found) => this.showFound(found)),
    onEvent(CustomEvents.LegionInviteJoin, ({ basicInfo }) => this.markInvited(basicInfo.uid)),
  ];

  private found: LegionInviteCandidate[] = [];

  /** `null` before a search. */
  showFound(found: LegionInviteCandidate[] | null): void {
    this.found = found ?? [];
    this.list.fill(this.found, { toTop: true });
    this.prompt.active = found === null;
    this.emptyHint.active = found?.length === 0;
  }

  private markInvited(uid: number): void {
    for (const row of this.found) if (row.basicInfo.uid === uid) row.invited = true;
    this.list.refreshShowItemsData();
  }
}
