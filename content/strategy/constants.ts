/*
 * Sets the contribution maximum to 100 and words one server error.
 */
import { constants, errorCodes } from '@content/define';
import { StrategyError } from '@server/features/strategy/StrategyError';

export default [
  constants({ EventContributionMax: '100' }),
  ...errorCodes({ [StrategyError.NothingToTake]: '这里没有可以领取的东西' }),
];
