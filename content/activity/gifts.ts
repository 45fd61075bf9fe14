import { ResTableNames } from '@/runtime/config/ResTableNames';
import { GiftCodeError } from '@server/features/activity/GiftCodeError';
import { errorCodes, listed } from '@content/define';
import { alloy, blueGems, drop, energy, particles } from '@content/goods/notation';
import { armourBox, coffee, hotMeal, partsBox, weaponBox } from '@content/plans/goods';

// The server's codes lead to these.
export default [
  listed(ResTableNames.dropCfg, [
    ...drop(9862001, [
      blueGems(300),
      alloy(20_000),
      energy(20_000),
      particles(20),
      weaponBox(),
      armourBox(),
      partsBox(),
    ]),
    ...drop(9862002, [blueGems(100), coffee(3), hotMeal(3)]),
  ]),
  ...errorCodes({
    [GiftCodeError.Unknown]: '没有这个礼品码，请核对后再试',
    [GiftCodeError.Used]: '你已经用过这个礼品码了',
    [GiftCodeError.Expired]: '这个礼品码已经过期',
  }),
];
