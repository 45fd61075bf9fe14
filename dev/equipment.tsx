/*
 * Prepares a player with strengthened equipment and offers buttons to two panels that show a piece
 * of it. The piece is looked up once, after the client has started and the player's data is there.
 */
import { EquipStatus } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { Column, SecondaryButton } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { startDevClient } from './startDevClient';

// At +6 a try can end in all three ways, and can be protected.
const RICH = ['give resource 5 900000', 'give resource 6 900000', 'give equip_material 1009 5'];
await startDevClient({ player: ['crew 14', 'facility 304 10', 'strengthen 6', ...RICH] });

/**
 * Takes the last piece that matches, or `undefined` if none does.
 */
const piece = ModelMgr.BackpackModel.getEquipmentData().findLast(
  ({ status, strengthenLevel }) => status === EquipStatus.UNLOCK && strengthenLevel > 0,
);

/**
 * Without a piece, the first button still opens its panel, with no piece chosen, while the second
 * does nothing.
 */
const WAYS_IN = {
  强化: () => UIManager.showPanel(UIPanelType.EquipmentRoomPanel, piece?.equipUuid),
  分享的装备: () => piece && UIManager.showHoverPanel(UIPanelType.EquipDetailPanel, piece),
};

// The negative `zIndex` is meant to keep the buttons beneath the panels they open.
UIManager.node.addChild(
  <Column gap={16} zIndex={-1}>
    {Object.entries(WAYS_IN).map(([text, open]) => (
      <SecondaryButton text={text} width={280} onClick={open} />
    ))}
  </Column>,
);
