/*
 * Draws one of those who have done most, with medal, name and legion code. The place comes from
 * the row's index and not from the data, so the list must arrive with the best first.
 */
import type { Named } from '@/campaign/messages';
import { Component, prefab, Sprite, type Label } from '@/engine';
import { codeText } from '@/runtime/text';
import { Body, grid, Name } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';

class CampaignMvpItem extends Component {
  medal!: Sprite;
  player!: Label;
  legion!: Label;

  setData({ name, codeName }: Named, index: number): void {
    // Rows count from 0 and medals from 1, so index 0 asks for medal 1.
    this.medal.frame = frames.getSpriteFrameOfMedal(index + 1);
    this.player.text = name;
    this.legion.text = codeText(codeName);
  }
}

export const mvpItemPrefab = prefab(CampaignMvpItem, (item) => (
  <node width={grid.details - 2 * grid.margin} height={44}>
    <Sprite ref={(medal) => (item.medal = medal)} width={40} height={40} left={0} />
    <Name ref={(label) => (item.player = label)} left={52} />
    <Body ref={(label) => (item.legion = label)} tone="light" right={0} />
  </node>
));
