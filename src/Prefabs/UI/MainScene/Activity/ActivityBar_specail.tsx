import { activityBarPrefab, BarType } from '@/activity/bar/ActivityBar';

export default activityBarPrefab.with({ BarType: BarType.Specail }).named('ActivityBar_specail');
