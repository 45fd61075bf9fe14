/*
 * Builds the recharge reward page: the hero to be won on the left and the offer on the right. The
 * offer reads from top to bottom as title, condition, goods, an optional daily box and the key to
 * act on. Several parts are alternatives that share a place, so the view switches them according
 * to how far the player has come. Clicks go to the view, which also fills the numbers and the
 * goods.
 */
import { prefab, Sprite } from '@/engine';
import { ArtNumView } from '@/activity/recharge/ArtNumShow';
import { RechargeText } from '@/activity/recharge/RechargeText';
import { RewardHeroView } from '@/activity/recharge/RewardHero';
import { WelfareRecharge } from '@/activity/recharge/WelfareRecharge';
import { EffectType } from '@/runtime/config/SoundEnum';
import { caption } from '@/runtime/text';
import { GoodsRowView } from '@/ui/goods';
import {
  Body,
  Caption,
  grid,
  Name,
  Plate,
  PrimaryButton,
  RedPointView,
  RichBody,
  Row,
  SecondaryButton,
  Sign,
  Title,
} from '@/ui/kit';
import { UIText } from '@/ui/UIText';

/**
 * Width of the right column; the hero keeps clear of it by this plus a gap.
 */
const OFFER_WIDTH = 560;

/**
 * The first hint (top 126) and the recharge row (112 to 172) overlap, so they must not be shown
 * together. Within that row, the missing part is a node of its own, so the first number can stand
 * without it. Below, the goods end at 192 + 188 = 380 and the daily box starts at 392; hiding the
 * box moves nothing else, since the positions are fixed. Its red point has a constant count of 1
 * and so appears whenever the box does. Take key, recharge key and taken mark share the bottom
 * right row, each with its own node to switch.
 */
export default prefab(WelfareRecharge, (view) => (
  <node fill>
    <RewardHeroView ref={(hero) => (view.hero = hero)} left={0} right={OFFER_WIDTH + grid.gap} top={0} bottom={0} />
    <node right={0} width={OFFER_WIDTH} top={0} bottom={0}>
      <Sprite ref={(ribbon) => (view.ribbon = ribbon)} left={0} width={OFFER_WIDTH} top={0} height={96}>
        <Title ref={(label) => (view.title = label)} left={32} />
      </Sprite>
      <Body
        ref={(label) => (view.firstCharge = label.node)}
        text={caption(RechargeText.FirstHint)}
        tone="soft"
        left={32}
        top={126}
      />
      <Row ref={(part) => (view.moreRecharge = part)} name="MoreRecharge" left={32} top={112} height={60} gap={12}>
        <ArtNumView ref={(num) => (view.leftCount = num)} />
        <Row ref={(part) => (view.missing = part)} name="Missing" gap={12}>
          <Name text={caption(RechargeText.Missing)} tone="soft" />
          <ArtNumView ref={(num) => (view.rightCount = num)} />
        </Row>
      </Row>
      <Plate left={0} right={0} top={192} height={188}>
        <GoodsRowView ref={(row) => (view.goodsBox = row)} size={grid.cell} showName gap={40} y={16} />
      </Plate>
      <Plate ref={(box) => (view.dailyBox = box.node)} name="DailyBox" left={0} right={0} top={392} height={104}>
        <Sprite frame="Welfare/Welfare_icon_baoxiang01" left={20} width={88} height={88} />
        <Name text={caption(RechargeText.DailyBox)} left={124} />
        <SecondaryButton
          name="BtnDailyBox"
          text={caption(RechargeText.TakeFree)}
          right={16}
          onClick={() => view.onBtnEventGetDailyBox()}
        >
          <RedPointView plain count={1} />
        </SecondaryButton>
      </Plate>
      <RichBody ref={(text) => (view.paid = text)} tone="soft" left={32} bottom={56} />
      <Caption text={caption(RechargeText.WhatCounts)} left={32} bottom={16} />
      <Row right={0} bottom={0} height={grid.keyHeight}>
        <PrimaryButton
          ref={(key) => (view.getKey = key.node)}
          name="BtnGet"
          text={caption(UIText.Take)}
          onClick={() => view.onBtnEventGet()}
        />
        <SecondaryButton
          ref={(key) => (view.gotoKey = key.node)}
          name="BtnGoto"
          text={caption(RechargeText.GoRecharge)}
          sound={EffectType.None}
          onClick={() => view.onBtnEventGoto()}
        />
        <Row ref={(mark) => (view.takenMark = mark)} name="Taken">
          <Sign sign="check" tone="good" />
          <Body text={caption(UIText.Taken)} tone="soft" />
        </Row>
      </Row>
    </node>
  </node>
)).named('RechargeView');
