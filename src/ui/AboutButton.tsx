import { SignButton } from './kit';
import { UIManager } from './UIManager';

/** Opens the sheet that tells a screen's rules. It stands right after the title. */
export const AboutButton = ({ text }: { text: number }) => (
  <SignButton name="BtnHelp" sign="help" tone="soft" onClick={() => UIManager.showHelpHoverPanel(text)} />
);
