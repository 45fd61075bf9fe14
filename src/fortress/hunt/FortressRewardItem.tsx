/*
 * Draws one insect of the exploit box's list and opens its detail panel from the attack button.
 * setData looks the insect up in the tables for its name, colour and level, and keeps the whole
 * record, which the click passes on.
 */
import { Component, prefab, type Label } from '@/engine';
import { EvolveBadge } from '@/fortress/houses/EvolveBadge';
import { insectRows } from '@/fortress/houses/insects';
import type { ListedMonster } from '@/fortress/messages';
import { FortressMonsterType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { caption, levelText } from '@/runtime/text';
import { Util } from '@/runtime/Util';
import { Body, Caption, ListRow, Row, SecondaryButton } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';

export type Intruder = ListedMonster & { fortressId: number };

/**
 * Partial, because a monster type may have no colour of its own; setData then falls back on white.
 */
const COLORS: Partial<Record<FortressMonsterType, string>> = {
  [FortressMonsterType.ORDINARY]: '#d1c8d6',
  [FortressMonsterType.ELITE]: '#3eb7c9',
  [FortressMonsterType.BOSS]: '#d55826',
};

/** An insect in the exploit box's list. */
class FortressRewardItem extends Component {
  ground!: ListRow;
  evolveLabel!: Label;
  nameLabel!: Label;
  level!: Label;
  private intruder: Intruder | null = null;

  setData(intruder: Intruder, index: number): void {
    // insectRows returns nothing if any of the group, army or legion rows is missing, so a missing
    // legion row also leaves the level blank here.
    const army = insectRows(intruder.aboriginesId)?.army;
    this.intruder = intruder;
    this.ground.draw(index);
    this.evolveLabel.text = Util.GetRomanNum(intruder.evolveLevel);
    this.nameLabel.text = caption(army?.name);
    // White covers both a missing army and a type without an entry: an ELITE army gets #3eb7c9, no
    // army gets #ffffff.
    this.nameLabel.color = (army && COLORS[army.type]) ?? '#ffffff';
    this.level.text = army ? levelText(army.Level) : '';
  }

  onclickBtnAttack(): void {
    if (!this.intruder) return;
    // The record already holds the fortress id, the place and the evolve values. The added flag
    // has the same name as the one in the FortressBattle request.
    UIManager.showHoverPanel(UIPanelType.FortressMonsterDetailPanel, { ...this.intruder, ifFromMonsterList: true });
  }
}

export const rewardItemPrefab = prefab(FortressRewardItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} left={0} right={0} height={64}>
    <Row left={10} gap={10}>
      <EvolveBadge labelRef={(label) => (item.evolveLabel = label)} />
      <Body ref={(label) => (item.nameLabel = label)} />
      <Caption ref={(label) => (item.level = label)} tone="soft" />
    </Row>
    <SecondaryButton
      text={caption(UIText.Attack)}
      textSize={22}
      width={88}
      height={52}
      minTouchSize={64}
      right={6}
      onClick={() => item.onclickBtnAttack()}
    />
  </ListRow>
));
