import { ActivityText } from '@/activity/ActivityText';
import { texts } from '@content/define';

export default [
  texts({
    [ActivityText.DaysLeft]: 'd天h时',
  }),
];
