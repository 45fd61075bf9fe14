/*
 * Draws one campaign of the list and, when pressed, turns the campaign page to it. `setData` keeps
 * the campaign it draws and `onclickItem` reads it back, so a press acts on what the row showed
 * last. Missing `ServerData` is what makes a campaign locked here.
 */
import { isOpen, type CampaignData } from '@/campaign/CampaignModel';
import { Component, prefab, Sprite, type Label, type Node } from '@/engine';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { Stars, type StarRow } from '@/ui/controls';
import { Name, Night, Pressable, RedPointView, Shade, Sign, Well, type RedPoint } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { CampaignPanel } from './CampaignPanel';

/** A campaign's picture, name and stars. */
class CampaignListItem extends Component {
  picture!: Sprite;
  lock!: Node;
  title!: Label;
  stars!: StarRow;
  redPoint!: RedPoint;
  private data: CampaignData | null = null;

  setData(data: CampaignData): void {
    const { Config: row, ServerData: info } = (this.data = data);
    this.picture.picture = ResTableMgr.GetResourceNameByID(row.campaignIcon);
    // One test drives both: without server data the picture is gray and the lock lies over it.
    this.picture.node.gray = this.lock.active = !info;
    this.title.text = caption(row.campaignName);
    this.title.color = info ? '#aff9ff' : '#e6e6e6';
    this.stars.node.active = info !== undefined;
    this.stars.show(info?.passStar ?? 0);
    // Only a `read` that is exactly false counts as 1. For a locked campaign the comparison is
    // undefined against false, which gives 0 and no point.
    this.redPoint.count = Number(info?.read === false);
  }

  onclickItem(): void {
    const { data } = this;
    // Besides stopping a press on a locked campaign, `isOpen` narrows the type to what `resetData`
    // accepts.
    if (!data || !isOpen(data)) return;
    UIManager.closePanelByType(UIPanelType.CampaignListPanel);
    // The page is looked up among the panels already there and given new data, not opened. If it
    // is not there, the press only closes the list.
    UIManager.getPanelNodeInList(UIPanelType.CampaignPanel)?.getComponent(CampaignPanel)?.resetData(data);
  }
}

export const listItemPrefab = prefab(CampaignListItem, (item) => (
  <Pressable width={288} height={144} onClick={() => item.onclickItem()}>
    <Well fill />
    <Sprite ref={(sprite) => (item.picture = sprite)} fill />
    <Shade side="bottom" left={0} right={0} bottom={0} height={72} />
    <node ref={(lock) => (item.lock = lock)} name="Lock" fill>
      <Night share={0.4} />
      <Sign sign="lock" size={44} y={16} />
    </node>
    <Name ref={(label) => (item.title = label)} left={14} bottom={8} />
    <Stars ref={(stars) => (item.stars = stars)} starSize={24} right={10} bottom={10} />
    <RedPointView ref={(point) => (item.redPoint = point)} name="Unread" plain right={0} top={0} />
  </Pressable>
));
