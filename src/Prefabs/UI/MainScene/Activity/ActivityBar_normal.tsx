import { activityBarPrefab, BarType } from '@/activity/bar/ActivityBar';

export default activityBarPrefab.with({ BarType: BarType.Normal }).named('ActivityBar_normal');
