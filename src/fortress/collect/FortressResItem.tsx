/*
 * Draws one cell of a resource area and opens the detail panel from it. refreshItem works out how
 * the collector relates to the player, finds the resource by its place, dresses the cell and keeps
 * record and resource together as data; a click passes that data on. The prefab fills the node
 * fields, so refreshItem can run only once the cell is built.
 */
import { Component, prefab, Sprite, type Label, type NineSlice, type Node } from '@/engine';
import { CellBody, dress, fortressFrame, RELATIONS } from '@/fortress/cells';
import { FortressText } from '@/fortress/FortressText';
import type { FortressResInfo } from '@/fortress/messages';
import { resourceAt } from '@/fortress/rules/places';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { Amount, HEAVY_OUTLINE, Row } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import type { ResourceAtPlace } from './FortressResDetailPanel';
import { effectFrame, effectRow, resourceFrame, resourceName } from './resources';

/**
 * There is no entry for 'free', as refreshItem returns before the lookup in that case.
 */
const FLAGS = { own: 'icon_kuang01', mate: 'icon_kuang02', other: 'icon_kuang03' };

/** Another's collection is coloured by who holds the fortress, not by who collects. */
function relationOf(uid: number, holderId: number): keyof typeof RELATIONS {
  // The order of the tests matters: nobody, then the player himself, then the fortress holder's
  // legion. If the player's legion holds the fortress, a stranger who collects there still comes
  // out as 'mate'.
  if (uid === 0) return 'free';
  if (ModelMgr.PlayerModel.isMe(uid)) return 'own';
  return ModelMgr.LegionModel.isMyLegion(holderId) ? 'mate' : 'other';
}

/** A place of the alloy or the energy area. */
export class FortressResItem extends Component {
  pad!: Sprite;
  icon!: Sprite;
  nameBar!: NineSlice;
  nameLabel!: Label;
  flagPart!: Node;
  flag!: Sprite;
  flagLabel!: Label;
  effectIcon!: Sprite;
  private data: ResourceAtPlace | null = null;

  /** What lies there, the place tells: a record may name a resource that this client doesn't know. */
  refreshItem(resInfo: FortressResInfo | null, fortressId: number, holderId: number): void {
    // A missing record counts as a free place without an effect, through uid 0 here and buffType 0
    // below.
    const relation = relationOf(resInfo?.uid ?? 0, holderId);
    const resource = resInfo ? resourceAt(ResTableMgr.tables, fortressId, resInfo.resType, resInfo.index) : undefined;
    const effect = effectRow(resInfo?.buffType ?? 0);
    // Both halves are needed. If either is missing, data is null, the name bar is hidden and a
    // click does nothing.
    this.data = resInfo && resource ? { resInfo, fortressResourceCfg: resource } : null;
    // The relation gives the look of the cell, but its colour is replaced by that of a free place.
    // The relation's own colour goes to the flag's label below.
    dress(this, { ...RELATIONS[relation], color: RELATIONS.free.color });
    this.icon.frame = resource ? resourceFrame(resource) : '';
    this.nameBar.node.active = this.data !== null;
    this.nameLabel.text = resourceName(resource);
    this.effectIcon.frame = effect ? effectFrame(effect) : '';
    this.flagPart.active = relation !== 'free';
    // The flag part is already hidden here, so its old frame and colour may stay. The return also
    // narrows the type, which lets FLAGS be indexed by relation.
    if (relation === 'free') return;
    this.flag.frame = fortressFrame(FLAGS[relation]);
    this.flagLabel.color = RELATIONS[relation].color;
  }

  onclickItem(): void {
    if (this.data) UIManager.showHoverPanel(UIPanelType.FortressResDetailPanel, this.data);
  }
}

export const resItemPrefab = prefab(FortressResItem, (cell) => (
  <CellBody cell={cell}>
    <Row ref={(node) => (cell.flagPart = node)} y={-28} gap={2} active={false}>
      <Sprite ref={(sprite) => (cell.flag = sprite)} width={28} height={28} />
      <Amount
        ref={(label) => (cell.flagLabel = label)}
        text={caption(FortressText.Collecting)}
        outline={HEAVY_OUTLINE}
      />
    </Row>
    <Sprite ref={(sprite) => (cell.effectIcon = sprite)} x={56} y={40} width={44} height={44} fit="contain" />
  </CellBody>
));
