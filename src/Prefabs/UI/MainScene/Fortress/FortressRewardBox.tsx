/*
 * Builds the reward box on the home screen: a picture to tap, a count with a progress bar, and a
 * popup listing intruders. The picture has its own key, while the rest of the plate folds and
 * unfolds the popup. Both fold keys call setUnfolded, which has to keep foldedPart and
 * unfoldedPart opposite to each other. The list, the count and the empty text are filled or
 * switched by the box class through refs.
 */
import { prefab, Sprite } from '@/engine';
import { FortressText } from '@/fortress/FortressText';
import { FortressRewardBox } from '@/fortress/hunt/FortressRewardBox';
import { rewardItemPrefab } from '@/fortress/hunt/FortressRewardItem';
import { caption } from '@/runtime/text';
import {
  Bar,
  Body,
  Caption,
  grid,
  Paragraph,
  Plate,
  Popup,
  Pressable,
  RedPointView,
  RichBody,
  Row,
  SheetEffect,
  Sign,
  SignButton,
} from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { UIManager } from '@/ui/UIManager';

/** At the foot of the home screen, where the ship's view has its key to the world. */
const PLACE = { right: 262, bottom: grid.margin, width: 190, height: 86 };
/** Right of the box's picture. */
const TEXT_LEFT = 68;

/** All that is right of the picture folds and unfolds it. */
const FOLD_KEY = { left: TEXT_LEFT, right: 0, top: 0, bottom: 0 };

/**
 * Starts inactive to match the folded key, which starts visible. The popup's bottom is 86 + 12 =
 * 98, which puts it 12 above the plate; being 360 wide and aligned right on a plate of 190, it
 * reaches 170 past the plate's left edge. The notice about no intruders is hidden at first and
 * lies in the same area as the list, so the class must switch it with the list's content.
 */
const UnfoldedPart = ({ box }: { box: FortressRewardBox }) => (
  <node ref={(node) => (box.unfoldedPart = node)} fill active={false}>
    <Pressable name="BtnNotExtend" {...FOLD_KEY} onClick={() => box.setUnfolded(false)}>
      <Caption text={caption(FortressText.Fold)} tone="soft" left={0} top={10} />
      <Sign sign="down" tone="soft" right={4} top={8} />
    </Pressable>
    <Popup right={0} bottom={PLACE.height + 12} width={360} height={344}>
      <Row left={16} top={12} gap={12}>
        <Body text={caption(FortressText.Intruders)} />
        <Caption ref={(label) => (box.fortressName = label)} tone="soft" />
      </Row>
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
    </Popup>
  </node>
);

/**
 * The picture's key covers the first 68 and FOLD_KEY the remaining 122 of the plate's 190, so the
 * two tap areas do not overlap. The count may grow to 116 and then shrinks, ending at 184, inside
 * the plate. Both fold keys use the same rectangle, so a second tap on the same spot undoes the
 * first. The down sign is mirrored with scaleY -1 while folded, pointing to where the popup opens.
 */
export default prefab(FortressRewardBox, (box) => (
  <Plate {...PLACE}>
    <Pressable
      ref={({ node }) => (box.btnBox = node)}
      name="BtnBox"
      left={0}
      width={TEXT_LEFT}
      top={0}
      bottom={0}
      onClick={() => box.onclickBtnBox()}
    >
      <SheetEffect ref={({ node }) => (box.glow = node)} sheet="rewardRays" scale={0.3} active={false} />
      <Sprite ref={(sprite) => (box.icon = sprite)} width={60} height={60} y={4} fit="contain" />
      <RedPointView ref={(point) => (box.redPoint = point)} name="BoxPoint" plain left={2} top={2} />
    </Pressable>
    <RichBody ref={(text) => (box.count = text)} size={20} left={TEXT_LEFT} maxWidth={116} overflow="shrink" top={40} />
    <Bar ref={(bar) => (box.bar = bar)} kind="warm" left={8} right={8} bottom={7} height={6} />
    <Pressable
      ref={({ node }) => (box.foldedPart = node)}
      name="BtnExtend"
      {...FOLD_KEY}
      onClick={() => box.setUnfolded(true)}
    >
      <Body text={caption(FortressText.ExploitBox)} left={0} top={10} />
      <Sign sign="down" tone="soft" right={4} top={8} scaleY={-1} />
    </Pressable>
    <UnfoldedPart box={box} />
  </Plate>
));
