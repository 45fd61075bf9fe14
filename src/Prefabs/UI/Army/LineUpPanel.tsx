import { FormationView } from '@/crew/lineup/FormationPanel';
import { LineupEditorView } from '@/crew/lineup/LineupEditor';
import { LineUpPanel } from '@/crew/lineup/LineUpPanel';
import { LineupText } from '@/crew/lineup/LineupText';
import { RestraintChart } from '@/crew/lineup/RestraintChart';
import { component, Layout, prefab } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { caption } from '@/runtime/text';
import { PriceLineView } from '@/ui/goods';
import { FullFrame, grid, HelpButtonView, Pressable, PrimaryButton, QuietButton, Row, Shade } from '@/ui/kit';
import { UIText } from '@/ui/UIText';

const HELP_JUMP = 302;

export default prefab(LineUpPanel, (panel) => (
  <FullFrame
    pictureRef={(ground) => (panel.ground = ground)}
    titleRef={(title) => (panel.title = title)}
    onBack={() => panel.close()}
    besideTitle={<HelpButtonView jumpId={HELP_JUMP} />}
    stage={[
      <Shade side="top" left={0} right={0} top={0} height={420} />,
      <Shade side="left" left={0} top={0} bottom={0} width={640} />,
    ]}
    head={
      <QuietButton
        name="BtnChart"
        text={caption(LineupText.OpenChart)}
        sign="info"
        textSize={22}
        height={56}
        right={grid.margin}
        top={16}
        onClick={() => panel.onclickBtnDetailRestraint()}
      />
    }
    overlay={
      <RestraintChart
        ref={(chart) => (panel.restraintChart = chart)}
        active={false}
        onClose={() => panel.onclickBtnCloseDetailRestraint()}
      />
    }
  >
    <Row ref={(part) => (panel.fightPart = part)} right={0} bottom={0} gap={24}>
      <Pressable
        name="BtnCost"
        with={component(Layout, { gap: 8 })}
        sound={EffectType.None}
        onClick={() => panel.onclickBtnCost()}
      >
        <PriceLineView ref={(line) => (panel.cost = line)} form="need/have" />
      </Pressable>
      <PrimaryButton
        name="BtnFight"
        text={caption(UIText.Fight)}
        width={240}
        sound={EffectType.None}
        onClick={() => panel.onclickBtnFight()}
      />
    </Row>
    <LineupEditorView
      ref={(editor) => (panel.editor = editor)}
      onMove={(heroId, cellTo) => panel.move(heroId, cellTo)}
      onViewFormation={() => panel.onclickBtnGo()}
    />
    <FormationView ref={(view) => (panel.formation = view)} active={false} onEdit={() => panel.backToLineupCb()} />
  </FullFrame>
));
