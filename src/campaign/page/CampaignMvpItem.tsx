import type { Named } from '@/campaign/messages';
import { codeText } from '@/campaign/record/figures';
import { Component, prefab, Sprite, type Label } from '@/engine';
import { Body, grid, Name } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';

class CampaignMvpItem extends Component {
  medal!: Sprite;
  player!: Label;
  legion!: Label;

  setData(mvp: Named, index: number): void {
    this.medal.frame = frames.getSpriteFrameOfMedal(index + 1);
    this.player.text = mvp.name;
    this.legion.text = codeText(mvp);
  }
}

export const mvpItemPrefab = prefab(CampaignMvpItem, (item) => (
  <node width={grid.details - 2 * grid.margin} height={44}>
    <Sprite ref={(medal) => (item.medal = medal)} width={40} height={40} left={0} />
    <Name ref={(label) => (item.player = label)} left={52} />
    <Body ref={(label) => (item.legion = label)} tone="light" right={0} />
  </node>
));
