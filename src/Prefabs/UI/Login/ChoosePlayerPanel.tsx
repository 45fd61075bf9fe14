import { component, prefab, Sprite, ToggleGroup, type Label } from '@/engine';
import { choosePlayerItem } from '@/login/actor/ChoosePlayerItem';
import { ChoosePlayerPanel } from '@/login/actor/ChoosePlayerPanel';
import { FactBoxView } from '@/login/actor/FactBox';
import { LoginText } from '@/login/LoginText';
import { EffectType } from '@/runtime/config/SoundEnum';
import { caption } from '@/runtime/text';
import {
  Caption,
  Column,
  Details,
  Fact,
  FullFrame,
  grid,
  HeroName,
  HoverFrame,
  Lead,
  Paragraph,
  PrimaryButton,
  Row,
  ScrollArea,
  SecondaryButton,
  Shade,
} from '@/ui/kit';
import { PlainList } from '@/ui/list';

const BRIEF_WIDTHS = [96, 216, 212];
const DETAILS_WIDTH = 580;

export default prefab(ChoosePlayerPanel, (panel) => {
  const addToBrief = (label: Label) => panel.brief.push(label);

  return (
    <FullFrame
      picture="Places/room-bridge"
      title={caption(LoginText.ChooseFirstHero)}
      stage={[
        <node ref={(node) => (panel.skeParent = node)} x={-204} bottom={330} scale={0.8} />,
        <Shade side="bottom" left={0} right={0} bottom={0} height={240} />,
      ]}
      overlay={
        <node ref={(node) => (panel.storyPart = node)} fill active={false}>
          <HoverFrame
            width={640}
            height={288}
            titleRef={(label) => (panel.storyTitle = label)}
            onClose={() => panel.showStory(false)}
          >
            <Paragraph ref={(label) => (panel.story = label)} left={grid.padding} right={grid.padding} top={100} />
          </HoverFrame>
        </node>
      }
    >
      <PlainList
        ref={(list) => (panel.entries = list)}
        name="Entries"
        row={choosePlayerItem}
        left={0}
        top={0}
        gap={grid.gap}
        with={component(ToggleGroup, {
          ref: (group) => (panel.entryToggles = group),
          onSelect: () => panel.showChoice(),
        })}
      />
      <SecondaryButton
        text={caption(LoginText.Story)}
        width={176}
        left={0}
        bottom={0}
        sound={EffectType.None}
        onClick={() => panel.showStory(true)}
      />
      <Lead ref={(label) => (panel.word = label)} left={200} right={DETAILS_WIDTH + grid.margin} bottom={20} />

      <Details width={DETAILS_WIDTH}>
        <Column left={20} top={12} align="start" gap={8}>
          <Row gap={12} align="end">
            <HeroName ref={(label) => (panel.heroName = label)} maxWidth={260} overflow="shrink" />
            <Caption
              ref={(label) => (panel.heroTrueName = label)}
              height={44}
              maxWidth={268}
              overflow="shrink"
              tone="soft"
            />
          </Row>
          <Row height={60}>
            {BRIEF_WIDTHS.map((width) => (
              <Fact textRef={addToBrief} valueRef={addToBrief} above size={22} maxWidth={width} width={width} />
            ))}
          </Row>
        </Column>
        <ScrollArea left={20} right={12} top={156} bottom={92}>
          <Column>
            <FactBoxView ref={(box) => (panel.troops = box)}>
              <Row right={12} top={10} gap={4}>
                <Sprite ref={(icon) => (panel.actIcon = icon)} width={28} height={28} />
                <Caption ref={(label) => (panel.actName = label)} tone="soft" />
              </Row>
            </FactBoxView>
            <FactBoxView ref={(box) => (panel.skill1 = box)} />
            <FactBoxView ref={(box) => (panel.skill2 = box)} />
          </Column>
        </ScrollArea>
        <PrimaryButton
          text={caption(LoginText.Enter)}
          left={20}
          right={20}
          bottom={20}
          onClick={() => panel.onclickBtnEnter()}
        />
      </Details>
    </FullFrame>
  );
});
