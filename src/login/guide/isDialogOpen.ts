import { UIPanelType } from '@/runtime/config/UIPanelType';
import { UIManager } from '@/ui/UIManager';

/** A dialog lies beneath the guide, which must let the player answer it. */
export const isDialogOpen = (): boolean => UIManager.getHoverPanelIsInList(UIPanelType.CommonDialogBox) !== null;
