/*
 * Builds the popup for a lode: a swaying picture on the left, with four facts and a list of
 * attackers on the right, and an action key below. Refs put the changing labels, icons and lists
 * on the LodeDetailPanel instance. Besides clicks, the panel also hears from the countdown, which
 * calls onTenureOver when it finishes.
 */
import { prefab, Sprite } from '@/engine';
import { caption } from '@/runtime/text';
import {
  Body,
  Caption,
  Column,
  EmptyHint,
  Fact,
  grid,
  HoverFrame,
  PrimaryButton,
  RichBody,
  SecondaryButton,
  sway,
  Well,
} from '@/ui/kit';
import { AboutButton } from '@/ui/AboutButton';
import { ScrollList } from '@/ui/list';
import { CountdownView } from '@/ui/time';
import { LodeDetailPanel } from '@/world/lode/LodeDetailPanel';
import { occupyLodeListItemPrefab } from '@/world/lode/OccupyLodeListItem';
import { WorldText } from '@/world/WorldText';

/**
 * The picture occupies 24 to 320, so the right part starts 16 after it. The facts and the limit
 * caption take just the left edge, and the well uses both.
 */
const RIGHT_PART = { left: 336, right: grid.padding };
/**
 * Both action keys get this same corner, so they are alternatives. Their refs let the panel show
 * the one that applies; with both active they would overlap.
 */
const KEY = { right: grid.padding, bottom: grid.margin };

/**
 * Gives the four fact lines equal height and equal label width, so that their values start in one
 * column. Together they take 4 * 36 + 3 * 2 = 150, which has to fit between grid.popupHead and the
 * well at 256.
 */
const FACT = { height: 36, textWidth: 104 };

/**
 * The well is 600 - 256 - 116 = 228 high, and the list inside it is inset by 4 on each side. The
 * hint for an empty list starts inactive, so it doesn't show before the panel has decided.
 */
export default prefab(LodeDetailPanel, (panel) => (
  <HoverFrame
    width={960}
    height={600}
    titleRef={(label) => (panel.LabTitle = label)}
    besideTitle={<AboutButton text={WorldText.AboutLodes} />}
    onClose={() => panel.close()}
  >
    <node left={24} width={296} height={296} top={132}>
      <Sprite ref={(sprite) => (panel.picture = sprite)} width={296} height={296} with={sway('y', 5, -6, 6)} />
    </node>
    <Column name="Facts" left={RIGHT_PART.left} top={grid.popupHead} align="start" gap={2}>
      <Fact text={caption(WorldText.LodeHolder)} {...FACT}>
        <RichBody ref={(text) => (panel.LabOwner = text)} />
      </Fact>
      <Fact text={caption(WorldText.LodeLevel)} {...FACT} valueRef={(label) => (panel.LabLevel = label)} />
      <Fact text={caption(WorldText.LodeYield)} {...FACT}>
        <Sprite ref={(icon) => (panel.yieldIcon = icon)} width={32} height={32} fit="contain" />
        <Body ref={(label) => (panel.LabYield = label)} />
      </Fact>
      <Fact text={caption(WorldText.HeldFor)} {...FACT}>
        <CountdownView ref={(time) => (panel.timeLeft = time)} onFinished={() => panel.onTenureOver()} />
      </Fact>
    </Column>
    <Well {...RIGHT_PART} top={256} bottom={116}>
      <ScrollList
        ref={(list) => (panel.attackers = list)}
        row={occupyLodeListItemPrefab}
        space={2}
        left={4}
        right={4}
        top={4}
        bottom={4}
      />
      <EmptyHint ref={(hint) => (panel.LabTips = hint)} text={caption(WorldText.NoLodeWars)} active={false} />
    </Well>
    <Caption
      ref={(label) => (panel.LabLimit = label)}
      left={RIGHT_PART.left}
      bottom={grid.margin}
      height={grid.keyHeight}
    />
    <SecondaryButton
      ref={(key) => (panel.BtnGiveup = key)}
      text={caption(WorldText.GiveUp)}
      {...KEY}
      onClick={() => panel.onBtnEventGiveup()}
    />
    <PrimaryButton
      ref={(key) => (panel.BtnOccupy = key)}
      text={caption(WorldText.DeclareWar)}
      {...KEY}
      onClick={() => panel.onBtnEventOccupy()}
    />
  </HoverFrame>
));
