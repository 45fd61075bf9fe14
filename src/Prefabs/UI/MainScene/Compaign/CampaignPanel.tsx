import { CampaignText } from '@/campaign/CampaignText';
import { mvpItemPrefab } from '@/campaign/page/CampaignMvpItem';
import { CampaignPanel } from '@/campaign/page/CampaignPanel';
import { RecordSummary } from '@/campaign/record/CampaignRecordSingleInfo';
import { prefab, Sprite } from '@/engine';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { caption } from '@/runtime/text';
import { Stars } from '@/ui/controls';
import { GoodsRowView, PriceLineView } from '@/ui/goods';
import { HeroText } from '@/ui/hero/HeroText';
import {
  Body,
  Caption,
  Column,
  Details,
  DialogTitle,
  Divider,
  FullFrame,
  grid,
  Heading,
  HelpButtonView,
  KeyLine,
  LinkButton,
  Name,
  Paragraph,
  Plate,
  PrimaryButton,
  RedPointView,
  SecondaryButton,
  SheetEffect,
  Sign,
  Tag,
} from '@/ui/kit';
import { PlainList } from '@/ui/list';
import { ResourceBar } from '@/ui/resources/PropertyUI';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';
import { WorldGround } from '@/ui/world/WorldGround';

const ACROSS = { left: grid.margin, right: grid.margin };
const ARROW = { width: grid.keyHeight, height: grid.keyHeight };

type Part = { panel: CampaignPanel };

const Place = ({ panel }: Part) => (
  <node ref={(node) => (panel.place = node)} name="Place">
    <SheetEffect sheet="worldSelection" y={-40} scale={1.5} />
    <Sprite ref={(sprite) => (panel.fortress = sprite)} width={240} height={240} fit="contain" />
    <Tag width={200} y={-152}>
      <Name ref={(label) => (panel.fortressName = label)} bold />
    </Tag>
  </node>
);

const Veterans = ({ panel }: Part) => (
  <Plate name="Veterans" width={grid.details} height={grid.content} left={0} top={0}>
    <Heading text={caption(CampaignText.LeadingLegion)} left={grid.margin} top={20} />
    <Sprite ref={(badge) => (panel.badge = badge)} width={96} height={96} fit="contain" left={grid.margin} top={66} />
    <Body ref={(label) => (panel.legionCode = label)} tone="light" left={140} top={82} />
    <Heading ref={(label) => (panel.legionName = label)} bold={false} left={140} top={114} />
    <Divider {...ACROSS} top={180} />
    <Heading text={caption(CampaignText.Mvps)} left={grid.margin} top={198} />
    <PlainList ref={(list) => (panel.mvps = list)} name="Mvps" row={mvpItemPrefab} gap={6} top={246} />
    <Divider {...ACROSS} top={412} />
    <RecordSummary ref={(summary) => (panel.record = summary)} top={424} />
  </Plate>
);

const Briefing = ({ panel }: Part) => (
  <Details name="Briefing">
    <Column left={grid.margin} top={20} align="start" gap={4}>
      <Caption ref={(label) => (panel.number = label)} tone="light" />
      <DialogTitle ref={(label) => (panel.campaignName = label)} size={44} />
    </Column>
    <Caption ref={(label) => (panel.level = label)} tone="soft" right={grid.margin} top={20} />
    <Stars ref={(stars) => (panel.stars = stars)} name="PassStars" starSize={30} right={grid.margin} top={62} />
    <Paragraph ref={(label) => (panel.briefing = label)} {...ACROSS} top={124} />
    <Divider {...ACROSS} bottom={324} />
    <node {...ACROSS} height={28} bottom={276}>
      <Caption text={caption(UIText.Rewards)} left={0} />
      <LinkButton
        name="BtnPreview"
        text={caption(CampaignText.ByStars)}
        underlined
        right={0}
        onClick={() => panel.onBtnEventPreview()}
      />
    </node>
    <GoodsRowView
      ref={(row) => (panel.rewards = row)}
      name="Rewards"
      size={68}
      gap={6}
      left={grid.margin}
      bottom={192}
    />
    <node {...ACROSS} height={36} bottom={grid.aboveKeys}>
      <Body ref={(label) => (panel.timesLeft = label)} tone="soft" left={0} />
      <PriceLineView ref={(line) => (panel.cost = line)} name="Cost" form="need/have" right={0} />
    </node>
    <KeyLine {...ACROSS}>
      <SecondaryButton text={caption(HeroText.Lineup)} onClick={() => UIManager.showPanel(UIPanelType.LineUpPanel)} />
      <PrimaryButton name="BtnStart" text={caption(CampaignText.Start)} onClick={() => panel.onBtnEventFight()} />
    </KeyLine>
  </Details>
);

export default prefab(CampaignPanel, (panel) => (
  <FullFrame
    title={caption(CampaignText.Title)}
    besideTitle={<HelpButtonView jumpId={1701} />}
    head={<ResourceBar screen="CampaignPanel" />}
    stage={[
      <node ref={(node) => (panel.map = node)} name="Map">
        <WorldGround />
      </node>,
      <Place panel={panel} />,
    ]}
    onBack={() => panel.close()}
  >
    <Veterans panel={panel} />
    <Briefing panel={panel} />
    <node width={392} height={grid.keyHeight} bottom={0}>
      <SecondaryButton
        ref={({ node }) => (panel.btnLeft = node)}
        name="BtnLeft"
        {...ARROW}
        left={0}
        onClick={() => panel.onBtnEventGoLeft()}
      >
        <Sign sign="next" scaleX={-1} />
      </SecondaryButton>
      <SecondaryButton
        text={caption(CampaignText.AllCampaigns)}
        width={216}
        onClick={() => UIManager.showPanel(UIPanelType.CampaignListPanel)}
      />
      <SecondaryButton
        ref={({ node }) => (panel.btnRight = node)}
        name="BtnRight"
        sign="next"
        {...ARROW}
        right={0}
        onClick={() => panel.onBtnEventGoRight()}
      >
        <RedPointView ref={(point) => (panel.nextPoint = point)} plain />
      </SecondaryButton>
    </node>
  </FullFrame>
));
