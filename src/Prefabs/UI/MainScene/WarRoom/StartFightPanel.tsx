/*
 * Builds the popup for starting a fight, which WarRoomPanel embeds in its lower right corner. A
 * column holds the title, enemy, description, special rules and rewards; below it come the cost
 * line and the formation and fight keys. Refs put the changing parts on the StartFightPanel
 * instance, and clicks return to its handlers, closing included.
 */
import { component, Layout, prefab } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { caption } from '@/runtime/text';
import { GoodsRowView, PriceLineView } from '@/ui/goods';
import { HeroText } from '@/ui/hero/HeroText';
import {
  Body,
  Caption,
  CloseButton,
  Column,
  LinkButton,
  Paragraph,
  Popup,
  Pressable,
  PrimaryButton,
  RedPointView,
  Row,
  SecondaryButton,
  Value,
} from '@/ui/kit';
import { HoldsNews } from '@/ui/tips/HoldsNews';
import { UIText } from '@/ui/UIText';
import { EnemyLineView } from '@/warroom/start/EnemyLine';
import { specialRulesView } from '@/warroom/start/SpecialRules';
import { StartFightPanel } from '@/warroom/start/StartFightPanel';
import { WarRoomText } from '@/warroom/WarRoomText';

const PADDING = 20;
/**
 * The common width of the content. With the padding on both sides the popup comes to 384 + 2 * 20
 * = 424, the width of the chat button it covers in WarRoomPanel. The bottom keys are sized to fit
 * as well: 144 + 12 + 228 = 384, so a change here means changing them too.
 */
const INNER = 384;
/**
 * Built once when the module loads, so every popup uses the same view type. Calling it inside the
 * builder would make a new type for each instance.
 */
const SpecialRulesView = specialRulesView(INNER);

/**
 * Heading and link are text ids, not strings; they are turned into captions here. The link sits at
 * the right end of the heading's line, and its click is left to the caller.
 */
const Section = ({ heading, link, onLink }: { heading: number; link: number; onLink: () => void }) => (
  <node width={INNER} height={28}>
    <Caption text={caption(heading)} left={0} />
    <LinkButton text={caption(link)} underlined right={0} onClick={onLink} />
  </node>
);

/**
 * Starts inactive, so placing it in a screen shows nothing until it is activated. The cost area
 * and the fight key both ask for EffectType.None, so their presses set no sound of their own. The
 * fight key is also given no text here. For benchHint the ref keeps the label's node, which is
 * enough to show or hide a fixed text.
 */
export default prefab(StartFightPanel, (panel) => (
  <Popup
    active={false}
    with={[component(Layout, { direction: 'column', paddingX: PADDING, paddingY: PADDING }), component(HoldsNews)]}
  >
    <Column ref={(node) => (panel.content = node)} gap={8}>
      <Value ref={(label) => (panel.LabTitle = label)} width={INNER} height={36} align="left" />
      <Section heading={WarRoomText.Enemy} link={UIText.Records} onLink={() => panel.onBtnEventRecord()} />
      <EnemyLineView ref={(enemy) => (panel.enemy = enemy)} name="Enemy" width={INNER} />
      <Paragraph ref={(label) => (panel.LabDescribe = label)} width={INNER} size={20} lineHeight={1.4} />
      <SpecialRulesView ref={(rules) => (panel.rules = rules)} />
      <Section heading={UIText.Rewards} link={WarRoomText.Preview} onLink={() => panel.onBtnEventPreview()} />
      <GoodsRowView ref={(row) => (panel.rewards = row)} name="Rewards" width={INNER} size={87} />
    </Column>
    <node width={INNER} height={48}>
      <Body
        ref={(hint) => (panel.benchHint = hint.node)}
        text={caption(WarRoomText.CrewOnBench)}
        tone="alert"
        bold
        left={0}
      />
      <Pressable
        name="BtnCost"
        right={0}
        with={component(Layout, { gap: 6 })}
        sound={EffectType.None}
        onClick={() => panel.onclickBtnCost()}
      >
        <Caption text={caption(WarRoomText.Cost)} />
        <PriceLineView ref={(line) => (panel.cost = line)} form="need/have" />
      </Pressable>
    </node>
    <Row gap={12}>
      <SecondaryButton
        name="BtnFormation"
        text={caption(HeroText.Lineup)}
        width={144}
        onClick={() => panel.onBtnEventFormation()}
      >
        <RedPointView ref={(point) => (panel.formationPoint = point)} plain right={-4} top={-4} />
      </SecondaryButton>
      <PrimaryButton
        ref={(key) => (panel.BtnFight = key)}
        name="BtnFight"
        sign="war"
        width={228}
        sound={EffectType.None}
        onClick={() => panel.onBtnEventFight()}
      />
    </Row>
    <CloseButton onClick={() => panel.onBtnEventClosed()} />
  </Popup>
));
