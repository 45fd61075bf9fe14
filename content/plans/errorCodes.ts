import { errorCodes } from '@content/define';
import { PlanError } from '@server/features/plans/PlanError';

export default errorCodes({
  [PlanError.NotAchieved]: '计划尚未达成',
  [PlanError.NoCompletionLeft]: '今天的军务次数已用完',
});
