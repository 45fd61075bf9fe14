import { SignButton } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import type { WorldText } from './WorldText';

/** Beside a hover panel's close button: opens the sheet that tells its rules. */
export const AboutButton = ({ text }: { text: WorldText }) => (
  <SignButton
    name="BtnHelp"
    sign="help"
    tone="soft"
    right={72}
    top={8}
    onClick={() => UIManager.showHelpHoverPanel(text)}
  />
);
