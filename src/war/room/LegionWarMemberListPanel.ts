/*
 * Lists the members waiting on the player's side, with their number and the limit. The panel's
 * argument is its only state: previews replace the member array in it, removals cut one entry, and
 * each change ends in refresh. As both kinds of war share the panel, the war type travels with the
 * members to pick the limit and to decide about the rows' buttons.
 */
import type { RichText } from '@/engine';
import type { BattleWarType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { removeFirst } from '@/runtime/rules/records';
import { richCaption } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import type { DataList } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { MultiBattlePreview, MultiBattlePreviewMember } from '@/war/messages';
import { termsOf } from '@/war/rules/terms';
import { ownSide } from '@/war/warInfo';
import { WarText } from '@/war/WarText';
import type { MemberEntry } from './LegionWarMemberListItem';

interface OwnSide {
  members: MultiBattlePreviewMember[];
  warType: BattleWarType;
}

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.LegionWarMemberListPanel]: OwnSide;
  }
}

/** Those who wait on the player's side. It closes with the room. */
export class LegionWarMemberListPanel extends UIPanelBase<OwnSide> {
  list!: DataList<MemberEntry>;
  RTCount!: RichText;

  protected override readonly wiring = [
    onEvent(CustomEvents.LegionWarGetLegionWarPreview, (preview) => this.takePreview(preview)),
    onEvent(CustomEvents.PostWarGetCampWarPreview, (preview) => this.takePreview(preview)),
    onEvent(CustomEvents.LegionWarKickWar, ({ value }) => {
      // Changes the array in place, and a uid that is not on this side leaves the members as they
      // are.
      removeFirst(this.cachedParms.members, ({ uid }) => uid === value);
      this.refresh();
    }),
  ];

  protected override refresh(): void {
    const { members, warType } = this.cachedParms;
    // The limit depends on the kind of war: three members of at most 50 read as 3/50.
    const { maxMembers } = termsOf(ResTableMgr.tables, warType);
    this.list.fill(members.map((member) => ({ member, warType })));
    this.RTCount.text = richCaption(WarText.MemberCount, members.length, maxMembers);
  }

  private takePreview({ atkCamp, defCamp }: MultiBattlePreview): void {
    // A preview holds both sides, so the player's own has to be picked anew each time. Storing it
    // in the argument lets later removals work on the fresh array.
    this.cachedParms.members = ownSide(atkCamp.battleMembers, defCamp.battleMembers);
    this.refresh();
  }
}
