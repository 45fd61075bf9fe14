/*
 * Fills a list row for one marked place and turns its two buttons into an event and a request.
 * `setData` keeps the mark and the handlers read it at the press, so a row that is given another
 * mark acts on the new one. The row does not change itself on a press; `WorldMarkPanel` listens
 * for the outcome.
 */
import { Component, prefab, Sprite, type Label, type Node } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { ListRow, Name, SecondaryButton, SignButton } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';
import { UIText } from '@/ui/UIText';
import type { MapTagInfo } from '@/world/messages';

/** A marked place, with the way there. */
class WorldMarkItem extends Component {
  bg!: ListRow;
  picture!: Sprite;
  nameLabel!: Label;
  btnGo!: Node;
  btnDelete!: Node;
  private mark: MapTagInfo | null = null;

  /**
   * Two ids are in play: `id` is the map item, used for picture, name and the way there, while
   * `tagId` is the mark itself, used for its removal.
   */
  setData(mark: MapTagInfo, index: number): void {
    this.mark = mark;
    this.btnGo.dataId = this.btnDelete.dataId = mark.tagId;
    this.bg.draw(index);
    this.picture.frame = frames.getSpriteFrameOfWorldMapItem(mark.id);
    this.nameLabel.text = caption(ModelMgr.WorldModel.getMapItemConfigByID(mark.id)?.name);
  }

  onBtnEventGo(): void {
    if (this.mark) EventMgr.emit(CustomEvents.GotoTheMapItem, this.mark.id);
  }

  /**
   * Removes at once, unlike the mark key of `SelectedUI`, which asks first.
   */
  onBtnEventDelete(): void {
    if (this.mark) ModelMgr.WorldModel.onReqMsgWorldRemoveMapTag(this.mark.tagId);
  }
}

export const worldMarkItemPrefab = prefab(WorldMarkItem, (item) => (
  <ListRow ref={(ground) => (item.bg = ground)} left={0} right={0}>
    <Sprite ref={(sprite) => (item.picture = sprite)} width={68} height={68} left={12} />
    <Name ref={(label) => (item.nameLabel = label)} left={96} />
    <SignButton
      ref={({ node }) => (item.btnDelete = node)}
      name="BtnDelete"
      sign="delete"
      tone="soft"
      right={156}
      onClick={() => item.onBtnEventDelete()}
    />
    <SecondaryButton
      ref={({ node }) => (item.btnGo = node)}
      text={caption(UIText.Go)}
      textSize={22}
      width={136}
      height={56}
      right={8}
      onClick={() => item.onBtnEventGo()}
    />
  </ListRow>
));
