/*
 * Defines what can be bought: packs of gems, supply packs with a daily delivery, and two funds.
 * All rows start from the defaults in goods(), which derives the gems from the price, and each
 * group overrides what differs. Supply packs also get a drop for their daily goods, tied to the
 * row by dailyDrop.
 */
import type { GoodsRow } from '@/activity/recharge/tables';
import { GoodsType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { constants, keyed, listed, texts } from '@content/define';
import {
  alloy,
  blueGems,
  drop,
  energy,
  goodsText,
  item,
  particles,
  redGems,
  troops,
  type Triple,
} from '@content/goods/notation';
import { references, to } from '@content/references';

const COFFEE = 133;
/**
 * This is an item number. The goods id 202 further down is a fund and has nothing to do with it.
 */
const SUPPLY_BOX = 202;
/** A yuan buys so many gems, in all offers alike. */
const GEMS_PER_YUAN = 10;
const PICTURES = 'BigTexture_Welfare_icon_';

/**
 * Whatever is passed in given wins, because it is spread last. Without it a purchase pays blue
 * gems at ten a yuan, so a supply pack for 38 gives 380 at once and a fund for 98 gives 980.
 */
const goods = (goodsId: number, goodsName: number, price: number, given: Partial<GoodsRow>): GoodsRow => ({
  goodsId,
  goodsType: GoodsType.ORDINARY,
  goodsName,
  price,
  validTime: 0,
  rewards: goodsText(blueGems(GEMS_PER_YUAN * price)),
  extraGoodsItem: '',
  goodsItem: 0,
  buyLimit: -1,
  multiple: 0,
  ifShowTag: 0,
  goodsIcon: '',
  ...given,
});

/**
 * These pay in red gems and add as many blue ones: the pack for 6 gives 60 of each. The names
 * below spell out the amount, so a new price needs a new text too.
 */
const gemPacks = [6, 30, 68, 128, 328, 648].map((price, index) =>
  goods(index + 1, 595001 + index, price, {
    rewards: goodsText(redGems(GEMS_PER_YUAN * price)),
    extraGoodsItem: goodsText(blueGems(GEMS_PER_YUAN * price)),
    goodsIcon: `Recharge_baoshi0${index + 1}`,
  }),
);

// What all days bring together is worth what the pack says, at the store's prices.
// prettier-ignore
const PACKS: [price: number, days: number, multiple: number, picture: string, ...daily: Triple[]][] = [
  [38, 30, 10, 'lanbaoshi_baoxiang', blueGems(120)],
  [12, 7, 5, 'hejing_baoxiang', alloy(8000)],
  [12, 7, 5, 'nengliang_baoxiang', energy(8000)],
  [12, 7, 5, 'zonghe_baoxiang', item(COFFEE), alloy(2000), energy(2000), troops(300), particles(3)],
];
/**
 * Steps of 100 give 80201, 80301, 80401 and 80501. A fifth pack would land on 80601, where the
 * drops of the chapter targets begin in targets.ts.
 */
const dailyDrop = (index: number) => 80201 + 100 * index;

/**
 * Names run from 595007 to 595010 and the funds follow at 595011, so a further pack needs other
 * text ids.
 */
const supplyPacks = PACKS.map(([price, validTime, multiple, picture], index) =>
  goods(101 + index, 595007 + index, price, {
    goodsType: GoodsType.SUPPLY,
    validTime,
    goodsItem: dailyDrop(index),
    multiple,
    ifShowTag: 1,
    goodsIcon: PICTURES + picture,
  }),
);

/**
 * The ids 201 and 202 are what activities 103 and 104 name as their goods.
 */
const funds = [0, 1].map((index) =>
  goods(201 + index, 595011 + index, 98, { goodsType: GoodsType.INCENTIVE, buyLimit: 1 }),
);

export default [
  keyed(ResTableNames.goodsCfg, 'goodsId', [...gemPacks, ...supplyPacks, ...funds]),
  ...PACKS.map(([, , , , ...daily], index) => listed(ResTableNames.dropCfg, drop(dailyDrop(index), daily))),
  constants({ DailyBoxGoods: goodsText(blueGems(20), item(COFFEE), item(SUPPLY_BOX)) }),
  references(ResTableNames.goodsCfg, {
    goodsName: to.text,
    rewards: to.goods,
    extraGoodsItem: to.goods,
    goodsItem: to.row(ResTableNames.dropCfg, 'dropId'),
  }),
  texts({
    595001: '60红晶',
    595002: '300红晶',
    595003: '680红晶',
    595004: '1280红晶',
    595005: '3280红晶',
    595006: '6480红晶',
    595007: '蓝晶补给包',
    595008: '合金补给包',
    595009: '能源补给包',
    595010: '综合补给包',
    595011: '征程基金',
    595012: '星舰基金',
  }),
];
