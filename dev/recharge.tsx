import { ActivityType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { Column, SecondaryButton } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { startDevClient } from './startDevClient';

// Once bought, a gem pack has lost its bonus for the first time. Players cannot order any: only the console can.
await startDevClient({ player: ['buy 2'] });

const WAYS_IN = {
  充值: () => UIManager.showPanel(UIPanelType.RechargePanel),
  启航福利: () => UIManager.showPanel(UIPanelType.ActivityCentrePanel),
  福利: () => UIManager.showPanel(UIPanelType.CommonActivityPanel, { activityType: ActivityType.WELFARE }),
};

UIManager.node.addChild(
  <Column gap={16} zIndex={-1}>
    {Object.entries(WAYS_IN).map(([text, open]) => (
      <SecondaryButton text={text} width={280} onClick={open} />
    ))}
  </Column>,
);
