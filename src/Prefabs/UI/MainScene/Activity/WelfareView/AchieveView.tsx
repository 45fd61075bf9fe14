/*
 * Builds the page of a fund that pays out gems in tiers. The upper left tells how much there is to
 * gain, the current task with its progress, a link to the rule and the time left; the tiers run
 * along the bottom right. Above the tiers stands either the key to buy the fund or a gray plate
 * saying that it is bought. The view fills the numbers and texts and chooses between key and
 * plate.
 */
import { prefab, Sprite } from '@/engine';
import { BannerView } from '@/activity/panel/Banner';
import { ArtNumView } from '@/activity/recharge/ArtNumShow';
import { RechargeText } from '@/activity/recharge/RechargeText';
import { WelfareAchieve } from '@/activity/recharge/WelfareAchieve';
import { TIER_GAP, welfareAchieveItemPrefab } from '@/activity/recharge/WelfareAchieveItem';
import { caption } from '@/runtime/text';
import { Body, Column, grid, Heading, LinkButton, Name, OUTLINE, Plate, PrimaryButton, Row } from '@/ui/kit';
import { PlainList } from '@/ui/list';
import { CountdownView } from '@/ui/time';

/**
 * The buy key and the plate share the same corner (right 0, bottom 264), so just one of them may
 * be visible. The plate is handed over as a node to be switched, with its label passed separately,
 * while the buy key is kept as a component so that its text can be set. The link's labelRef does
 * two things: it stores the label for the view and gives it the outline. The time row is passed
 * whole, so its title and countdown vanish together.
 */
export default prefab(WelfareAchieve, (view) => (
  <node fill>
    <BannerView ref={(banner) => (view.banner = banner)} />
    <Column align="start" left={0} top={0} gap={14}>
      <Heading text={caption(RechargeText.FundGems)} outline={OUTLINE} />
      <Row gap={12}>
        <Sprite frame="Goods/Common_icon_sapphire" width={72} height={72} fit="contain" />
        <ArtNumView ref={(num) => (view.total = num)} />
      </Row>
      <Row>
        <Name ref={(label) => (view.task = label)} tone="soft" outline={OUTLINE} />
        <Name ref={(label) => (view.progress = label)} bold outline={OUTLINE} />
      </Row>
      <LinkButton
        name="BtnTips"
        labelRef={(label) => ((view.rule = label), (label.outline = OUTLINE))}
        underlined
        height={48}
        onClick={() => view.onBtnTips()}
      />
      <Row ref={(part) => (view.timePart = part)} name="Time">
        <Body ref={(label) => (view.timeTitle = label)} tone="soft" outline={OUTLINE} />
        <CountdownView ref={(time) => (view.timeLeft = time)} />
      </Row>
    </Column>
    <PrimaryButton
      ref={(key) => (view.buyKey = key)}
      name="BtnBuy"
      right={0}
      bottom={264}
      onClick={() => view.onBuyGoodsById()}
    />
    <Plate
      ref={(plate) => (view.boughtPlate = plate.node)}
      name="Bought"
      right={0}
      bottom={264}
      width={176}
      height={grid.keyHeight}
      gray
    >
      <Heading ref={(label) => (view.boughtText = label)} />
    </Plate>
    <PlainList
      ref={(list) => (view.tiers = list)}
      row={welfareAchieveItemPrefab}
      direction="row"
      gap={TIER_GAP}
      right={0}
      bottom={0}
    />
  </node>
)).named('AchieveView');
