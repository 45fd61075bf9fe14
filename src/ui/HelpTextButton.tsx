import type { NodeProps } from '@/engine';
import { SignButton } from './kit';
import { UIManager } from './UIManager';

/** Stands after the title of a screen whose help is one text, and opens that in a box. */
export const HelpTextButton = ({ textId, ...place }: NodeProps & { textId: number }) => (
  <SignButton name="BtnHelp" sign="help" tone="soft" {...place} onClick={() => UIManager.showHelpHoverPanel(textId)} />
);
