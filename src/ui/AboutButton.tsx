import { SignButton } from './kit';
import { UIManager } from './UIManager';

/** Beside a hover panel's close button: opens the sheet that tells its rules. */
export const AboutButton = ({ text }: { text: number }) => (
  <SignButton
    name="BtnHelp"
    sign="help"
    tone="soft"
    right={72}
    top={8}
    onClick={() => UIManager.showHelpHoverPanel(text)}
  />
);
