/*
 * Draws one row of the supporter picker and reports a click on its check mark. The prefab hands
 * its nodes to the fields of the component through `ref`, so `setData` can only run on a built
 * row. The row holds no choice of its own: it shows `isChosen` as given and passes a click to the
 * `choose` callback of the same data.
 */
import { Component, prefab, Sprite, type Label } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { setHeroIconAddress } from '@/ui/hero/HeroUtil';
import { Body, Check, ListRow, Name, Row, type Choice } from '@/ui/kit';
import type { Candidate } from './candidates';

export interface DiscoveryHelpItemData extends Candidate {
  isChosen: boolean;
  choose(): void;
}

/** A candidate in the supporter picker. */
export class DiscoveryHelpItem extends Component {
  ground!: ListRow;
  head!: Sprite;
  nameLabel!: Label;
  badge!: Sprite;
  standing!: Label;
  check!: Choice;
  /**
   * Null until the first `setData`; a click before that does nothing.
   */
  private data: DiscoveryHelpItemData | null = null;

  setData(data: DiscoveryHelpItemData, index: number): void {
    this.data = data;
    this.ground.draw(index, { chosen: data.isChosen });
    setHeroIconAddress(data.info.headId, this.head);
    this.nameLabel.text = data.info.name;
    this.badge.frame = data.badge;
    this.standing.text = data.standing;
    this.standing.color = data.color;
    this.check.isChecked = data.isChosen;
    this.check.node.dataId = data.info.uid;
  }

  onClickCheck(): void {
    // The callback belongs to the data drawn last, so a row that is filled again reports its new
    // candidate.
    this.data?.choose();
  }
}

export const discoveryHelpItemPrefab = prefab(DiscoveryHelpItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} left={0} right={0}>
    <Sprite ref={(head) => (item.head = head)} width={56} height={56} left={12} />
    <Name ref={(label) => (item.nameLabel = label)} left={84} maxWidth={220} overflow="shrink" />
    <Row left={324}>
      <Sprite ref={(badge) => (item.badge = badge)} width={32} height={32} />
      <Body ref={(label) => (item.standing = label)} />
    </Row>
    <Check
      ref={(check) => (item.check = check)}
      name="Check"
      sound={EffectType.click}
      minTouchSize={72}
      right={24}
      onClick={() => item.onClickCheck()}
    />
  </ListRow>
));
