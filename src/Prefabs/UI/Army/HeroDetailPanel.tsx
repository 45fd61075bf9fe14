import { DetailText } from '@/crew/detail/DetailText';
import { EquipTabHolder } from '@/crew/detail/EquipTabHolder';
import { AbilityPopup } from '@/crew/detail/HeroAbilityDetailPart';
import { HeroDetailOperationBtn } from '@/crew/detail/HeroDetailOperationBtn';
import { HeroDetailPanel } from '@/crew/detail/HeroDetailPanel';
import { HeroDetailView } from '@/crew/detail/HeroDetailView';
import { ProfileTab } from '@/crew/detail/HeroFaceView';
import { scienceItemPrefab } from '@/crew/detail/ScienceItem';
import { SkillPlateView } from '@/crew/detail/SkillPlate';
import { HeroFigureView } from '@/ui/hero/HeroFigure';
import { component, element, prefab, Sprite, type ProgressBar, type Props } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { caption } from '@/runtime/text';
import { CollegeTab } from '@/ui/home/CollegeTab';
import {
  Bar,
  Body,
  Caption,
  Divider,
  Entrance,
  FlagView,
  FullFrame,
  grid,
  HeroName,
  KeyView,
  Pressable,
  QuietButton,
  RichBody,
  Row,
  Shade,
  Sign,
  SignButton,
  Tabs,
  TopTab,
  type Key,
} from '@/ui/kit';
import { PlainList } from '@/ui/list';
import { UIText } from '@/ui/UIText';

const WIDTH = 600;
/** From the top of the right column to a tab's content. */
const TAB_TOP = 148;
const GAUGE = { width: 284, height: 48, top: 0 };
const WIDE = { left: 0, right: 0 };

const Arrow = (props: Props<Pressable>) => <SignButton sign="next" size={56} height={160} tone="soft" {...props} />;

/** The line shows how long the bar is while it is empty: its dark track is lost on the room's picture. */
const Gauge = (props: Props<ProgressBar>) => (
  <Bar {...WIDE} bottom={0} {...props}>
    <Divider {...WIDE} bottom={-2} />
  </Bar>
);

const Header = ({ panel }: { panel: HeroDetailPanel }) => (
  <node {...WIDE} top={-14} height={64}>
    <Row left={0} gap={20}>
      <HeroName ref={(label) => (panel.heroName = label)} />
      <Pressable
        ref={(button) => (panel.typeButton = button.node)}
        name="BtnType"
        width={160}
        height={64}
        sound={EffectType.None}
        onClick={() => panel.onclickBtnType()}
      >
        <Row left={0} y={-8} gap={6}>
          <Sprite ref={(icon) => (panel.typeIcon = icon)} width={28} height={28} fit="contain" />
          <Body ref={(label) => (panel.typeName = label)} tone="soft" />
          <Sign sign="info" size={20} tone="muted" />
        </Row>
      </Pressable>
    </Row>
    <FlagView ref={(flag) => (panel.ownershipMark = flag)} right={72} top={26} />
    <Sprite ref={(letter) => (panel.qualityMark = letter)} width={56} height={64} right={0} fit="contain" />
  </node>
);

const CollegeKey = ({ panel, tab, ...props }: Props<Key> & { panel: HeroDetailPanel; tab: CollegeTab }) => (
  <KeyView
    width={192}
    with={component(HeroDetailOperationBtn, { tab })}
    onClick={() => panel.goToCollege(tab)}
    {...props}
  >
    <FlagView kind="dark" left={0} top={-14} />
  </KeyView>
);

const detailsTabOf = (panel: HeroDetailPanel) =>
  prefab(HeroDetailView, (view) => (
    <node>
      <QuietButton
        ref={(key) => (view.abilityButton = key.node)}
        text={caption(DetailText.Abilities)}
        textSize={22}
        width={132}
        height={56}
        right={0}
        top={-72}
        sound={EffectType.None}
        onClick={() => panel.onclickBtnAbilityDetail()}
      />
      <Pressable name="BtnExp" {...GAUGE} left={0} sound={EffectType.None} onClick={() => view.onclickBtnExp()}>
        <RichBody ref={(text) => (view.levelText = text)} bold left={0} top={0} />
        <Body ref={(label) => (view.expCount = label)} right={0} top={0} />
        <Gauge ref={(bar) => (view.expBar = bar)} />
      </Pressable>
      <node {...GAUGE} right={0}>
        <Caption text={caption(UIText.TroopCount)} left={0} top={2} />
        <Body ref={(label) => (view.troopsCount = label)} right={0} top={0} />
        <Gauge ref={(bar) => (view.troopsBar = bar)} />
      </node>
      <PlainList
        ref={(list) => (view.sciences = list)}
        row={scienceItemPrefab}
        direction="row"
        gap={18}
        left={0}
        top={72}
      />
      <SkillPlateView ref={(plate) => (view.skill = plate)} name="Skill" {...WIDE} top={164} />
      <SkillPlateView ref={(plate) => (view.soldier = plate)} {...WIDE} top={312} />
      <Row ref={(keys) => (panel.collegeButtons = keys)} right={0} bottom={0} gap={12}>
        <CollegeKey panel={panel} tab={CollegeTab.Optimization} text={caption(DetailText.Optimization)} rank="second" />
        <CollegeKey panel={panel} tab={CollegeTab.Breach} text={caption(DetailText.Breach)} rank="second" />
        <CollegeKey panel={panel} tab={CollegeTab.Training} text={caption(DetailText.Training)} rank="main" />
      </Row>
    </node>
  ));

export default prefab(HeroDetailPanel, (panel) => {
  const DetailsTab = element(detailsTabOf(panel));
  return (
    <FullFrame
      picture="Places/room-barracks"
      title={caption(DetailText.Title)}
      onBack={() => panel.close()}
      besideTitle={<SignButton name="BtnHelp" sign="help" tone="soft" onClick={() => panel.onclickBtnHelp()} />}
      stage={[
        <Shade side="right" width={WIDTH + 240} right={0} top={0} bottom={0} />,
        <HeroFigureView
          ref={(figure) => (panel.figure = figure)}
          left={0}
          right={WIDTH + grid.margin}
          top={24}
          bottom={0}
        >
          <Arrow
            ref={(arrow) => (panel.leftArrow = arrow.node)}
            name="BtnLeft"
            left={grid.margin}
            scaleX={-1}
            onClick={() => panel.turnPage(-1)}
          />
          <Arrow
            ref={(arrow) => (panel.rightArrow = arrow.node)}
            name="BtnRight"
            right={grid.margin}
            onClick={() => panel.turnPage(1)}
          />
        </HeroFigureView>,
      ]}
      head={
        <node
          width={WIDTH}
          top={grid.margin}
          bottom={grid.margin}
          right={grid.margin}
          with={component(Entrance, { kind: 'slide' })}
        >
          <Header panel={panel} />
          <Tabs left={0} top={76} onSelect={(index) => panel.onViewToggled(index)}>
            <TopTab ref={(tab) => (panel.detailsTab = tab)} text={caption(DetailText.DetailsTab)} isChecked />
            <TopTab ref={(tab) => (panel.equipTab = tab)} name="TabEquip" text={caption(UIText.Equipment)} />
            <TopTab text={caption(DetailText.ProfileTab)} />
          </Tabs>
          <DetailsTab ref={(view) => (panel.detailView = view)} fill top={TAB_TOP} />
          <EquipTabHolder ref={(view) => (panel.equipView = view)} fill top={TAB_TOP} active={false} />
          <ProfileTab ref={(view) => (panel.faceView = view)} {...WIDE} top={TAB_TOP} active={false} />
        </node>
      }
      overlay={[
        <node ref={(overlay) => (panel.equipView.overlay = overlay)} fill />,
        <AbilityPopup ref={(part) => (panel.abilityPart = part)} />,
      ]}
    />
  );
});
