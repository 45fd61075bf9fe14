import { prefab } from '@/engine';
import { AutoLoginingPanel } from '@/login/account/AutoLoginingPanel';
import { LoginText } from '@/login/LoginText';
import { caption } from '@/runtime/text';
import { Body, Column, grid, HoverFrame, QuietButton, Spinner, Value } from '@/ui/kit';

export default prefab(AutoLoginingPanel, (panel) => (
  <HoverFrame width={480} height={320} title={caption(LoginText.LoggingIn)}>
    <Column left={grid.padding} top={104} align="start" gap={4}>
      <Value ref={(label) => (panel.telephoneNum = label)} maxWidth={336} overflow="shrink" />
      <Body ref={(label) => (panel.serverName = label)} tone="soft" />
    </Column>
    <Spinner right={grid.padding} top={108} />
    <QuietButton
      text={caption(LoginText.ChangeAccount)}
      left={grid.padding}
      right={grid.padding}
      bottom={24}
      onClick={() => panel.onclickBtnChangeAccount()}
    />
  </HoverFrame>
));
