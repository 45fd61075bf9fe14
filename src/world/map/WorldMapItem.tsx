/*
 * Draws one map item on a node that can serve different items in turn. `load` places the node,
 * colours it by whether the item is unlocked, and then lets `drawLook` fill pictures and names and
 * `drawState` pick the animations and the war sign. Animations are matched by node name: the
 * prefab makes one for each kind and camp, and `drawState` puts the same names together to switch
 * them.
 */
import { Component, prefab, Sprite, type Label, type Node } from '@/engine';
import { MapCampType, MapItemState, MapItemType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { parseList } from '@/runtime/rules/goods';
import { caption, codeText, levelText } from '@/runtime/text';
import { Amount, palette, Pressable, Row, SheetEffect, sway } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';
import type { MapItemInfo } from '@/world/messages';
import type { MapItemData } from '@/world/WorldModel';
import { placeOf } from './placeOf';

/**
 * These words go into the names of the animation nodes and of their sheets, so a change here needs
 * sheets of the new name.
 */
const CAMPS = { [MapCampType.HUMEN]: 'Human', [MapCampType.MONSTE]: 'Monster' };
/** By the range of "FortressKernelRange" that the core's durability lies in. */
const DAMAGES = ['DamageLesser', 'DamageGreater'];
const CODE_COLOURS = { [MapCampType.HUMEN]: palette.light, [MapCampType.MONSTE]: palette.enemy };
const TINTS = { open: '#ffffff', locked: '#7f8c96' };

const worldFrame = (pictureId: number) => `WorldMap/${ResTableMgr.GetResourceNameByID(pictureId)}`;

/**
 * Both ends of a range count as inside, and the first match picks the word. Were the ranges 0 to
 * 29 and 30 to 60, a durability of 30 would give index 1 and `DamageGreater`; 80 would give -1,
 * which reads as undefined and means no damage animation.
 */
function damageAt(durability: number): string | undefined {
  const ranges = parseList(ResTableMgr.GetConstValueByKey('FortressKernelRange'));
  return DAMAGES[ranges.findIndex((range) => Array.isArray(range) && range[0] <= durability && durability <= range[1])];
}

/** A fortress, lode or post on the map. Its node is the room that it may take there. */
export class WorldMapItem extends Component {
  button!: Pressable;
  ImgView!: Sprite;
  ImgType!: Sprite;
  ImgBar!: Sprite;
  LabCode!: Label;
  LabName!: Label;
  LabLevel!: Label;
  shields!: Node;
  damages!: Node;
  warSign!: Node;
  names!: Node;
  itemId = 0;

  load({ Config, ServerData }: MapItemData): void {
    const isOpen = ModelMgr.WorldModel.checkMapItemUnlock(Config.id);
    const { x, y } = placeOf(Config);
    this.itemId = Config.id;
    this.node.name = `MapItem${Config.id}`;
    this.node.setPosition(x, y);
    this.ImgView.color = isOpen ? TINTS.open : TINTS.locked;
    this.LabName.color = isOpen ? palette.text : palette.soft;
    this.button.interactable = isOpen;
    this.ImgView.node.scale = Number(Config.objectScale);
    this.shields.scale = Number(Config.protectScale);
    this.drawLook(ServerData);
    this.drawState(ServerData, Config.type);
    this.node.active = true;
  }

  /**
   * Drops the id alone; look and place stay until the next `load` writes over them.
   */
  recovery(): void {
    this.itemId = 0;
  }

  private drawLook({ id, codeName, affiliationLegionId, mapCampType }: MapItemInfo): void {
    const look = ModelMgr.WorldModel.getMapItemLookByID(id);
    const row = ModelMgr.WorldModel.getMapItemConfigByID(id);
    if (!look || !row) return;
    this.ImgView.frame = frames.getSpriteFrameOfWorldMapItem(id);
    this.ImgType.frame = worldFrame(look.iconResources);
    this.ImgBar.frame = worldFrame(look.frame);
    this.LabCode.node.active = codeName !== '';
    this.LabCode.text = codeText(codeName);
    // The player's own legion comes before the camp: its code is warm, any other takes the colour
    // of its camp.
    this.LabCode.color = ModelMgr.LegionModel.isMyLegion(affiliationLegionId)
      ? palette.warm
      : CODE_COLOURS[mapCampType];
    // A fortress tells its range of levels in a label of its own, such as （1-5级）. Lodes and posts
    // carry a single level behind the name, as in 拾荒矿带Lv.1, and hide that label.
    const isFortress = row.type === MapItemType.MAP_FORTRESS;
    this.LabName.text = caption(row.name) + (isFortress ? '' : levelText(row.level));
    this.LabLevel.node.active = isFortress;
    if (isFortress) this.LabLevel.text = `（${row.levelLower}-${row.upgradeMaxLevel}级）`;
  }

  private drawState({ state, mapCampType, durability }: MapItemInfo, type: MapItemType): void {
    const shield = state === MapItemState.PROTECT ? 'Protect' : undefined;
    const damage = type === MapItemType.MAP_FORTRESS ? damageAt(durability) : undefined;
    // A missing kind gives a name like `AnimundefinedHuman`, which no node bears, so it needs no
    // filter. A protected human fortress in the first range gives `AnimProtectHuman` and
    // `AnimDamageLesserHuman`.
    const playing = [shield, damage].map((kind) => `Anim${kind}${CAMPS[mapCampType]}`);
    // Goes through all of them, so that animations of an earlier state, camp or item are switched
    // off in the same pass.
    for (const anim of [...this.shields.children, ...this.damages.children]) anim.active = playing.includes(anim.name);
    this.warSign.active = state === MapItemState.BATTLEING;
  }
}

/**
 * One effect for each pair of kind and camp: four for the two damages, two for the shield. They
 * start hidden and wait for `drawState`.
 */
const anims = (...kinds: string[]) =>
  kinds.flatMap((kind) =>
    Object.values(CAMPS).map((camp) => (
      <SheetEffect name={`Anim${kind}${camp}`} sheet={`world${kind}${camp}`} active={false} />
    )),
  );

/**
 * The press reads `itemId` when it happens, not when the prefab is built, because the id changes
 * with each `load`.
 */
export const worldMapItemPrefab = prefab(WorldMapItem, (item) => (
  <node width={300} height={290}>
    <Pressable
      ref={(button) => (item.button = button)}
      width={190}
      height={220}
      anchorY={0.6}
      onClick={() => EventMgr.emit(CustomEvents.SelectedWorldMapItem, item.itemId)}
    >
      <Sprite ref={(sprite) => (item.ImgView = sprite)} width={180} height={180} />
      <node ref={(node) => (item.damages = node)}>{anims(...DAMAGES)}</node>
      <node ref={(node) => (item.shields = node)}>{anims('Protect')}</node>
      <Sprite
        ref={(sign) => (item.warSign = sign.node)}
        name="WarSign"
        frame="WorldMap/WorldMap_icon_zhengyingzhandou01"
        width={48}
        height={48}
        x={64}
        y={56}
        active={false}
        with={sway('scale', 1.2, 1, 1.14)}
      />
      <node ref={(names) => (item.names = names)}>
        <Row y={-96} height={36} gap={4} paddingX={20}>
          <Sprite ref={(bar) => (item.ImgBar = bar)} fill />
          <Sprite ref={(icon) => (item.ImgType = icon)} width={26} height={26} />
          <Amount ref={(label) => (item.LabCode = label)} />
          <Amount ref={(label) => (item.LabName = label)} size={22} />
        </Row>
        <Amount ref={(label) => (item.LabLevel = label)} y={-130} tone="soft" bold={false} />
      </node>
    </Pressable>
  </node>
));
