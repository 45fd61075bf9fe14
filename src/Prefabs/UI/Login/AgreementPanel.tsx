import { prefab } from '@/engine';
import { LoginText } from '@/login/LoginText';
import { AgreementPanel } from '@/login/start/AgreementPanel';
import { caption } from '@/runtime/text';
import { grid, HoverFrame, PrimaryButton, RichParagraph, ScrollArea } from '@/ui/kit';

export default prefab(AgreementPanel, (panel) => (
  <HoverFrame width={960} height={660} titleRef={(label) => (panel.title = label)} onClose={() => panel.close()}>
    <ScrollArea left={grid.padding} right={grid.padding} top={grid.popupHead} bottom={grid.aboveKeys}>
      <RichParagraph ref={(text) => (panel.content = text)} width={880} />
    </ScrollArea>
    <PrimaryButton
      text={caption(LoginText.Confirm)}
      width={240}
      right={grid.padding}
      bottom={24}
      onClick={() => panel.close()}
    />
  </HoverFrame>
));
