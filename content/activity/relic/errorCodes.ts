/*
 * Words the two refusals for used-up expeditions; {0} is the exhausted member.
 */
import { errorCodes } from '@content/define';
import { RelicError } from '@server/features/activity/relic/RelicError';

export default errorCodes({
  [RelicError.NoneLeft]: '今天的探险次数已经用完，明天再来吧',
  [RelicError.MemberHasNoneLeft]: '{0} 今天的探险次数已经用完',
});
