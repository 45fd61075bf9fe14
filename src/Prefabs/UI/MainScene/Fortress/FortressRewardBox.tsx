import { prefab, Sprite, TouchArea } from '@/engine';
import { FortressText } from '@/fortress/FortressText';
import { FortressRewardBox } from '@/fortress/hunt/FortressRewardBox';
import { rewardItemPrefab } from '@/fortress/hunt/FortressRewardItem';
import { caption } from '@/runtime/text';
import {
  Bar,
  Body,
  Caption,
  Paragraph,
  Plate,
  Pressable,
  RedPointView,
  RichBody,
  SheetEffect,
  Sign,
  SignButton,
} from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { UIManager } from '@/ui/UIManager';

const WIDTH = 340;
const HEAD = 92;
/** Right of the box's picture. */
const TEXT_LEFT = 96;

/** The whole head right of the box folds and unfolds it. */
const FOLD_KEY = { left: TEXT_LEFT, right: 0, top: 0, height: HEAD };

const UnfoldedPart = ({ box }: { box: FortressRewardBox }) => (
  <node ref={(node) => (box.unfoldedPart = node)} fill active={false}>
    <Pressable name="BtnNotExtend" {...FOLD_KEY} onClick={() => box.setUnfolded(false)}>
      <Body text={caption(FortressText.Intruders)} left={0} top={10} />
      <Sign sign="down" tone="soft" right={12} top={8} scaleY={-1} />
    </Pressable>
    <Plate left={0} right={0} top={HEAD + 4} height={344}>
      <TouchArea fill />
      <Caption ref={(label) => (box.fortressName = label)} tone="soft" left={16} top={14} />
      <SignButton
        ref={({ node }) => (box.btnRefresh = node)}
        name="BtnRefresh"
        sign="refresh"
        tone="soft"
        right={56}
        top={-6}
        onClick={() => box.onclickBtnRefresh()}
      />
      <SignButton
        name="BtnTips"
        sign="help"
        tone="soft"
        right={0}
        top={-6}
        onClick={() => UIManager.showHelpHoverPanel(FortressText.AboutExploitBox)}
      />
      <ScrollList
        ref={(list) => (box.intruders = list)}
        row={rewardItemPrefab}
        space={2}
        left={8}
        right={8}
        top={52}
        bottom={8}
      />
      <Paragraph
        ref={({ node }) => (box.noIntruders = node)}
        text={caption(FortressText.NoIntruders)}
        left={32}
        right={32}
        active={false}
      />
    </Plate>
  </node>
);

export default prefab(FortressRewardBox, (box) => (
  <Plate right={112} top={184} width={WIDTH} height={HEAD}>
    <Pressable name="BtnBox" left={0} width={TEXT_LEFT} height={HEAD} onClick={() => box.onclickBtnBox()}>
      <SheetEffect ref={({ node }) => (box.glow = node)} sheet="rewardRays" scale={0.3} active={false} />
      <Sprite ref={(sprite) => (box.icon = sprite)} width={76} height={76} fit="contain" />
      <RedPointView ref={(point) => (box.redPoint = point)} name="BoxPoint" plain right={4} top={4} />
    </Pressable>
    <RichBody ref={(text) => (box.count = text)} size={20} left={TEXT_LEFT} top={42} />
    <Bar ref={(bar) => (box.bar = bar)} kind="warm" left={TEXT_LEFT} right={16} bottom={12} height={6} />
    <Pressable
      ref={({ node }) => (box.foldedPart = node)}
      name="BtnExtend"
      {...FOLD_KEY}
      onClick={() => box.setUnfolded(true)}
    >
      <Body text={caption(FortressText.ExploitBox)} left={0} top={10} />
      <Sign sign="down" tone="soft" right={12} top={8} />
    </Pressable>
    <UnfoldedPart box={box} />
  </Plate>
));
