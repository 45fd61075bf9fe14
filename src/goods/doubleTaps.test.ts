/*
 * Checks that tapping twice on every key of an errand still sends its request only once. The table
 * gives each errand a way in, the targets to tap in order, the request expected and a view that
 * must remain. One test is made from each entry: it starts a client, provides for the player,
 * opens the screen, taps through the targets and then compares what was sent since the opening.
 */
import { expect, it } from 'vitest';
import { BackpackViewType } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { UIManager } from '@/ui/UIManager';
import { equipIdOf } from '@content/goods/armoury';
import { ModelClient } from '@testing/ModelClient';
import { findAll, type Target } from '@testing/screen';
import { AuctionTab } from './auction/AuctionPanel';

const { Item, Material, Equipment } = BackpackViewType;
const openBackpack = (tab: BackpackViewType) => UIManager.showPanel(UIPanelType.BackpackPanel, tab);
const openAuction = (tab: AuctionTab) => UIManager.showPanel(UIPanelType.AuctionPanel, tab);

/**
 * The uuid is looked up at the moment of opening, since the pieces belong to the client that the
 * test has just started. If there is no such piece, the room gets undefined.
 */
function openRoom(): void {
  const carbine = ModelMgr.BackpackModel.getEquipmentData().find(({ equipId }) => equipId === equipIdOf('登陆卡宾枪'));
  UIManager.showPanel(UIPanelType.EquipmentRoomPanel, carbine?.equipUuid);
}

function openHero(): void {
  const [hero] = Object.values(ModelMgr.PlayerModel.getHeroData());
  UIManager.showHoverPanel(UIPanelType.HeroDetailPanel, { heroId: hero?.heroId ?? 0 });
}

/** Until a piece is identified and its key has changed. */
const SCAN_SECONDS = 1.2;

interface Errand {
  open(): void;
  /** Each is tapped twice. */
  taps: Target[];
  /** All that costs, gives or moves something. */
  sends: object;
  /** What the player still has before him. */
  keeps: string;
  /** Seconds from tap to tap. */
  gap?: number;
}

/**
 * Each key completes the title of its test, before "by double taps is done once".
 */
const ERRANDS: Record<string, Errand> = {
  'putting up goods': {
    open: () => openAuction(AuctionTab.Sell),
    taps: ['BackpackItem', 'BtnConfirm'],
    sends: { route: RoutoType.ReqAuction },
    keeps: 'AuctionPanel',
  },
  bidding: {
    open: () => openAuction(AuctionTab.Buy),
    taps: ['BtnBid', 'BtnConfirm'],
    sends: { route: RoutoType.AuctionBidding },
    keeps: 'AuctionPanel',
  },
  'buying supplies': {
    open: () => UIManager.showPanel(UIPanelType.MilitaryStorePanel),
    taps: ['BtnBuy', 'BtnConfirm'],
    sends: { route: RoutoType.MilitaryStoreBuySupplies, body: { count: 1 } },
    keeps: 'MilitaryStorePanel',
  },
  'exchanging gems': {
    open: () => UIManager.showHoverPanel(UIPanelType.ExchangePanel),
    taps: ['BtnPlus', 'BtnExchange'],
    sends: { route: RoutoType.ExchangeGem, body: { value: 2 } },
    keeps: 'ExchangePanel',
  },
  'using the last unit of a stack': {
    open: () => openBackpack(Item),
    taps: ['全舰动员令', 'BtnUse'],
    sends: { route: RoutoType.UseItems },
    keeps: 'BackpackPanel',
  },
  'opening a box, whose rewards pop up': {
    // The box's rewards must still be on screen at the end, so the second tap may not dismiss
    // them.
    open: () => openBackpack(Item),
    taps: ['使用'],
    sends: { route: RoutoType.UseItems },
    keeps: 'RewardInfoPanel',
  },
  recycling: {
    open: () => openBackpack(Material),
    taps: ['回收', 'BtnConfirm'],
    sends: { route: RoutoType.RecoveryItem },
    keeps: 'BackpackPanel',
  },
  'selling a piece': {
    // The key has the same caption as the one for materials, but a piece has to go out by the
    // route for selling.
    open: () => openBackpack(Equipment),
    taps: ['回收', 'BtnConfirm'],
    sends: { route: RoutoType.EquipSell },
    keeps: 'BackpackPanel',
  },
  'identifying a piece, whose key then strengthens': {
    open: openRoom,
    taps: ['鉴定'],
    sends: { route: RoutoType.EquipUnlock },
    keeps: 'EquipmentRoomPanel',
    gap: SCAN_SECONDS,
  },
  'identifying a piece, whose key then puts it on': {
    open: openHero,
    taps: ['装备', '登陆卡宾枪', '鉴定'],
    sends: { route: RoutoType.EquipUnlock },
    keeps: 'UnwornCard',
    gap: SCAN_SECONDS,
  },
};

// The order matters: the gifts and facilities come before the scene is reported over, and
// everything settles before the screen opens, so that the errand starts from a finished state.
it.each(Object.entries(ERRANDS))('%s by double taps is done once', async (_, { open, taps, sends, keeps, gap }) => {
  const { client } = await ModelClient.start();
  const riches = [1, 2, 5, 6].map((id) => `give resource ${id} 9000`);
  client.server.command(ModelMgr.PlayerModel.getMyUid(), 'facility 303', 'facility 304 6', ...riches);
  EventMgr.emit(CustomEvents.RunSceneOver);
  await client.settle();
  // Whatever the preparation sent lies before this index and is left out of the comparison.
  const before = client.traffic.deeds.length;

  open();
  await client.play(1);
  // Each target is looked up only when its turn comes, because an earlier tap may have opened the
  // dialog that holds it. With several matches the first is tapped; with none, the target itself
  // is passed on.
  for (const target of taps) await client.tapTwice(findAll(target)[0] ?? target, undefined, gap);
  await client.play(1);
  // The arrays must be equally long, so a second request fails the test even if it is the same.
  // Within the request, only the fields named in `sends` are compared.
  expect(client.traffic.deeds.slice(before)).toMatchObject([sends]);
  expect(client.find(keeps)).toBeDefined();
});
