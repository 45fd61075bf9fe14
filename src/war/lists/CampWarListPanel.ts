/*
 * Lists camp wars for the post that a subclass names. The request carries that post's id, and the
 * answer comes back as an event, whose wars are wrapped into entries for the rows. The events that
 * make the list stale are only named here; the base class listens to them and asks again.
 */
import { CampWarType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { onEvent } from '@/runtime/wiring';
import { itemIdOf, wholeCampWar } from '@/war/warInfo';
import type { PostWarEntry } from './PostWarListItem';
import { WarListPanel } from './WarListPanel';

/**
 * Sent in place of a post's id, and also the value that turns the links in the rows on.
 */
export const ALL_POSTS = 0;

/** The wars for one post, or for all of them: then each row leads to its post. */
export abstract class CampWarListPanel<Argument = undefined> extends WarListPanel<PostWarEntry, Argument> {
  protected abstract readonly postId: number;

  /**
   * `warCount` is counted within the list just received: of three wars, two of them for one post,
   * the entries get 2, 2 and 1.
   */
  protected override readonly wiring = [
    onEvent(CustomEvents.PostWarGetWarList, (wars) =>
      this.showWars(
        wars.map(wholeCampWar).map((war, _, all) => ({
          ServerData: war,
          ShowLink: this.postId === ALL_POSTS,
          warCount: all.filter((other) => itemIdOf(other) === itemIdOf(war)).length,
        })),
      ),
    ),
  ];

  protected readonly outdatedBy = [
    CustomEvents.PostWarCreateWar,
    CustomEvents.PostWarJoinWar,
    CustomEvents.PostWarExitWar,
    CustomEvents.PostWarGetCampWarPreview,
    CustomEvents.CloseCampWarBattle,
  ];

  protected override askServer(): void {
    ModelMgr.WorldModel.onReqMsgPostWarGetWarList(CampWarType.LIGATURES, this.postId);
  }
}
