import { prefab, Sprite } from '@/engine';
import { BindPanelPanel } from '@/login/actor/BindPanelPanel';
import { ScanLineView } from '@/login/actor/ScanLine';
import { LoginText } from '@/login/LoginText';
import { caption } from '@/runtime/text';
import { Body, Column, Divider, Fact, grid, Heading, HoverFrame, PrimaryButton, Well } from '@/ui/kit';
import { UIText } from '@/ui/UIText';

const PAPERS = [LoginText.ScanShip, LoginText.ScanPost, LoginText.ScanClearance];
const STEPS = [
  [LoginText.VitalsRunning, LoginText.VitalsDone, 'Atlas/BigTextures/Scan/pulse'],
  [LoginText.IrisRunning, LoginText.IrisDone, 'Atlas/BigTextures/Scan/iris'],
  [LoginText.DnaRunning, LoginText.DnaDone, 'Atlas/BigTextures/Scan/helix'],
] as const;

export default prefab(BindPanelPanel, (panel) => (
  <HoverFrame picture="Places/room-bridge" width={960} height={540} title={caption(LoginText.Scanning)}>
    <Well left={grid.padding} width={400} top={96} bottom={24}>
      {STEPS.map(([, , picture]) => (
        <Sprite
          ref={({ node }) => panel.pictures.push(node)}
          picture={picture}
          width={368}
          height={144}
          top={16}
          opacity={0}
        />
      ))}
      <Fact
        text={caption(UIText.Commander)}
        above
        align="center"
        valueRef={(label) => (panel.nameDes = label)}
        maxWidth={352}
        top={172}
      />
      <Divider left={grid.padding} right={grid.padding} bottom={160} />
      <Column left={grid.padding} bottom={28} gap={12} align="start">
        {PAPERS.map((text) => (
          <Body text={caption(text)} tone="soft" />
        ))}
      </Column>
    </Well>

    <Column right={grid.padding} top={104} gap={12}>
      {STEPS.map(([running, done]) => (
        <ScanLineView ref={(line) => panel.lines.push(line)} words={[caption(running), caption(done)]} />
      ))}
    </Column>
    <Heading
      ref={({ node }) => (panel.closingLine = node)}
      text={caption(LoginText.ScanDone)}
      tone="good"
      left={523}
      top={380}
      active={false}
    />
    <PrimaryButton
      ref={({ node }) => (panel.btnClose = node)}
      name="BtnBoard"
      text={caption(LoginText.Board)}
      width={280}
      right={grid.padding}
      bottom={24}
      active={false}
      onClick={() => panel.closePanel()}
    />
  </HoverFrame>
));
