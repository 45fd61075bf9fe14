import type { NodeProps } from '@/engine';
import { SignButton } from './kit';
import { UIManager } from './UIManager';

/** Opens the sheet that tells a screen's rules. In a full panel it stands after the title. */
export const AboutButton = ({ text, ...place }: NodeProps & { text: number }) => (
  <SignButton name="BtnHelp" sign="help" tone="soft" {...place} onClick={() => UIManager.showHelpHoverPanel(text)} />
);

/** Its place in a hover panel. */
export const BESIDE_CLOSE = { right: 72, top: 8 };
