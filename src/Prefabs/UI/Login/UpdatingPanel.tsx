import { prefab, TouchArea } from '@/engine';
import { LoginText } from '@/login/LoginText';
import { UpdatingPanel } from '@/login/start/UpdatingPanel';
import { caption } from '@/runtime/text';
import { Backdrop, Bar, Body, Caption, grid, Night, Row, Shade, Spinner, Title, Value } from '@/ui/kit';

export default prefab(UpdatingPanel, (panel) => (
  <TouchArea fill>
    <Night />
    <Backdrop picture="Atlas/BigTextures/Guide/Guide_bg_03" />
    <Shade side="bottom" height={420} left={0} right={0} bottom={0} />
    <node left={120} right={120} bottom={72} height={128}>
      <Row left={0} top={0} gap={grid.gap}>
        <Title text={caption(LoginText.Updating)} />
        <Spinner width={40} height={40} />
      </Row>
      <Value ref={(label) => (panel.processLael = label)} right={0} top={8} tone="light" />
      <Bar ref={(bar) => (panel.processBar = bar)} left={0} right={0} top={64} />
      <Body ref={(label) => (panel.tipsLabel = label)} left={0} bottom={0} tone="soft" />
    </node>
    <Caption ref={(label) => (panel.curVersion = label)} left={grid.margin} bottom={16} />
  </TouchArea>
));
