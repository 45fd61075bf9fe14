/*
 * Lets the player pick a supporter from two lists and sends the pick on confirmation. `refresh`
 * draws everything from the models, the open tab and the local choice. A touched row stores its
 * candidate and emits `RefreshSelectDatas`, which stands in `refreshOn`, so the new tick appears
 * through the event. The server hears nothing before the confirm button is clicked.
 */
import type { Label, Node } from '@/engine';
import { ExploreHelpType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import type { Tab } from '@/ui/kit';
import type { ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { candidatesOf, type Candidate } from './candidates';
import type { DiscoveryHelpItemData } from './DiscoveryHelpItem';
import { DiscoveryText } from './DiscoveryText';

const { LEGION, FRIEND } = ExploreHelpType;

/** Picks the supporter of the next exploration, from the legion's officers or from the friends. */
export class DiscoveryHelpPanel extends UIPanelBase {
  legionTab!: Tab;
  friendTab!: Tab;
  list!: ShortScrollContent<DiscoveryHelpItemData>;
  emptyPart!: Node;
  emptyLabel!: Label;
  tipLabel!: Label;
  btnFriendHelp!: Node;

  protected override readonly refreshOn = [CustomEvents.RefreshSelectDatas];

  private helpType = LEGION;
  /** It keeps its own kind, whichever tab is open at the end. */
  private choice: Candidate | null = null;

  protected override refresh(): void {
    const candidates = candidatesOf(this.helpType);
    const { friendHelpCount, friendHelpMaxCount } = ModelMgr.DiscoveryModel.FriendCountInfo;
    const isFriends = this.helpType === FRIEND;
    this.legionTab.text = caption(DiscoveryText.LegionTab) + candidatesOf(LEGION).length;
    this.friendTab.text = caption(DiscoveryText.FriendTab) + candidatesOf(FRIEND).length;
    // The model's candidates stay as they are: each row gets a copy with its tick and a callback
    // bound to its own candidate.
    this.list.fill(candidates.map((one) => ({ ...one, isChosen: this.isChosen(one), choose: () => this.choose(one) })));
    this.emptyPart.active = candidates.length === 0;
    this.emptyLabel.text = caption(isFriends ? DiscoveryText.NoFriends : whyNoOfficers());
    this.btnFriendHelp.active = isFriends;
    this.tipLabel.text = isFriends
      ? caption(DiscoveryText.FriendHelpsLeft, friendHelpMaxCount - friendHelpCount, friendHelpMaxCount)
      : caption(DiscoveryText.AboutLegionHelp);
  }

  onSelectTab(index: number): void {
    this.helpType = index === 0 ? LEGION : FRIEND;
    // `refresh` fills without `toTop`, so the jump to the top is asked for here, on an emptied
    // list, before the other tab's rows come in.
    this.list.fill([], { toTop: true });
    this.refresh();
  }

  onClickConfirm(): void {
    // Without a touched row this sends uid 0 and the kind of the open tab.
    ModelMgr.DiscoveryModel.reqSetExploreHelpe(this.choice?.info.uid ?? 0, this.choice?.helpType ?? this.helpType);
    this.close();
  }

  /** Until a row is touched, the present supporter is. */
  private isChosen({ info, helpType }: Candidate): boolean {
    const { choice } = this;
    // The uid alone is not enough, as one person can be both officer and friend; he is ticked only
    // under the tab he was chosen in.
    return choice
      ? choice.info.uid === info.uid && choice.helpType === helpType
      : ModelMgr.DiscoveryModel.isHelper(info.uid, helpType);
  }

  private choose(candidate: Candidate): void {
    this.choice = candidate;
    EventMgr.emit(CustomEvents.RefreshSelectDatas);
  }
}

const whyNoOfficers = () => (ModelMgr.LegionModel.MyLegionData ? DiscoveryText.NoOfficers : DiscoveryText.NotInLegion);
