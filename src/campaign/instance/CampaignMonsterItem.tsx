/*
 * Draws one block of the field and lets the player open its details. CampaignInstancePanel matches
 * each item's index with a block id and passes the block, or undefined, to refreshMonsterItem,
 * which keeps it for later presses and strikes. A press opens CampaignMonsterDetailPanel with that
 * block, and a strike plays the configured explosion here.
 */
import type { CroplandInfo } from '@/campaign/messages';
import { FULL } from '@/campaign/rules/field';
import { Component, element, prefab, Sprite, type Label, type Node, type ProgressBar } from '@/engine';
import { CroplandType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { EffectView, type EffectHolder } from '@/ui/EffectHolder';
import { Amount, Bar, HEAVY_OUTLINE, Pressable, Row, Tag } from '@/ui/kit';
import { UIEffect } from '@/ui/UIEffect';
import { UIManager } from '@/ui/UIManager';
import { characteristicLook, unitFrame, unitTitle } from './looks';

/** A block of the field, and what holds it. */
export class CampaignMonsterItem extends Component {
  emptyPart!: Node;
  unitPart!: Node;
  picture!: Sprite;
  title!: Label;
  strength!: ProgressBar;
  characteristic!: Node;
  icon!: Sprite;
  rounds!: Label;
  explosion!: EffectHolder;
  /** The block's number. */
  index = 0;
  private block: CroplandInfo | null = null;

  /**
   * Repaints from scratch on each call. Passing undefined hides the whole node and forgets the
   * block, after which onclickMonster and playSuicideEffect do nothing.
   */
  refreshMonsterItem(block: CroplandInfo | undefined): void {
    this.block = block ?? null;
    this.node.active = block !== undefined;
    if (!block) return;
    this.emptyPart.active = block.type === CroplandType.EMPTY;
    // Exactly one of the two parts is visible. The press handler sits on the unit part, so an
    // empty block does not open the detail panel.
    this.unitPart.active = !this.emptyPart.active;
    const unit = ResTableMgr.row(ResTableNames.campaignUnitCfg, block.unitId);
    // The parts are already switched by now, so a unit without a table row leaves the picture,
    // title and characteristic as they were.
    if (!unit) return;
    this.picture.frame = unitFrame(unit);
    this.picture.node.gray = unit.type === CroplandType.CORPSE;
    this.title.text = unitTitle(unit);
    this.strength.node.active = unit.isShowHpPart === 1;
    // Troop is counted against FULL: a block with half of FULL sets the bar to 0.5.
    this.strength.progress = block.troop / FULL;

    // Looked up by the block's own specialId, not by the unitCharacteristic of the table row that
    // the detail panel uses.
    const look = characteristicLook(block.specialId);
    this.characteristic.active = look !== undefined;
    // The sign of time picks one of three looks: 2 shows the icon with a "2", 0 shows the icon
    // alone, and -1 shows it grey without a number.
    this.characteristic.gray = block.time < 0;
    this.icon.frame = look?.icon ?? '';
    this.rounds.node.active = block.time > 0;
    this.rounds.text = String(block.time);
  }

  onclickMonster(): void {
    if (!this.block) return;
    const listId = ModelMgr.CampaignModel.getCurListId();
    // The detail panel needs the list id besides the block, because it finds the legion through
    // the campaign list table.
    UIManager.showHoverPanel(UIPanelType.CampaignMonsterDetailPanel, { listId, croplandInfo: this.block });
  }

  playSuicideEffect(): void {
    const name = ResTableMgr.GetConstValueByKey('CampaignNuclearEffect');
    // The constant is a plain value, so it is matched against UIEffect to get a typed effect. A
    // name that is not listed there plays neither the explosion nor the sound.
    const effect = Object.values(UIEffect).find((each) => each === name);
    if (!this.block || !effect) return;
    this.explosion.play(effect);
    SoundManager.playEffectByID(EffectType.hit_2);
  }
}

/**
 * Shared by the empty block's ground and the unit's ground, so the block does not shift when one
 * replaces the other.
 */
const PAD = { width: 150, height: 110, y: -8 };

/**
 * The root starts inactive and stays hidden until refreshMonsterItem receives a block. The
 * explosion hangs beside the two parts, not inside them, so it stays visible when a strike turns
 * the block from a unit to EMPTY.
 */
export const BlockView = element(
  prefab(CampaignMonsterItem, (item) => (
    <node active={false}>
      <Sprite ref={({ node }) => (item.emptyPart = node)} name="Empty" frame="Fortress/Fortress_ui_di_02" {...PAD}>
        <Sprite frame="Fortress/Fortress_icon_kuang02" width={32} height={32} opacity={170} />
      </Sprite>
      <Pressable
        ref={({ node }) => (item.unitPart = node)}
        name="Unit"
        width={156}
        height={156}
        onClick={() => item.onclickMonster()}
      >
        <Sprite frame="Fortress/Fortress_ui_di_06" {...PAD} />
        <Sprite ref={(sprite) => (item.picture = sprite)} width={136} height={136} y={10} />
        <Tag width={156} height={32} y={-54}>
          <Amount ref={(label) => (item.title = label)} bold={false} />
        </Tag>
        <Bar ref={(bar) => (item.strength = bar)} kind="enemy" width={156} height={6} y={-74} />
        <Row
          ref={(node) => (item.characteristic = node)}
          name="Characteristic"
          right={12}
          top={-8}
          height={44}
          paddingX={4}
          gap={2}
        >
          <Tag fill />
          <Sprite ref={(icon) => (item.icon = icon)} width={36} height={36} />
          <Amount ref={(label) => (item.rounds = label)} size={26} tone="warm" outline={HEAVY_OUTLINE} />
        </Row>
      </Pressable>
      <EffectView ref={(holder) => (item.explosion = holder)} />
    </node>
  )),
);
