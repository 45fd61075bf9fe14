import { RelicReportView } from '@/activity/relic/RelicExplorationReport';
import { component, element, prefab } from '@/engine';
import { MailListType } from '@/runtime/config/CommonEnum';
import { caption } from '@/runtime/text';
import { HEAD_HEIGHT, LetterHeadView } from '@/social/mail/LetterHead';
import { AttachmentsView } from '@/social/mail/mailbox/Attachments';
import { EmailExplorationReportLetter } from '@/social/mail/mailbox/EmailExplorationReportLetter';
import { NormalLetterView } from '@/social/mail/mailbox/EmailNormalLetter';
import { EmailPanel, LIST_TOP, TABS } from '@/social/mail/mailbox/EmailPanel';
import { LetterDetail } from '@/social/mail/mailbox/LetterDetail';
import { letterItemPrefab } from '@/social/mail/mailbox/LetterItem';
import { FOOT, FOOT_KEY, FOOT_LINE, LETTER_WIDTH, LIST_LEFT, TABS_WIDTH } from '@/social/mail/mailbox/measures';
import { MailText } from '@/social/mail/MailText';
import { ReportLetterView } from '@/social/mail/report/EmailReportLetter';
import {
  Body,
  Caption,
  Check,
  Column,
  EmptyHint,
  Entrance,
  FullFrame,
  grid,
  HelpButtonView,
  Plate,
  QuietButton,
  Row,
  SecondaryButton,
  SideTab,
  Tabs,
} from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { ResourceBar } from '@/ui/resources/PropertyUI';
import { UIText } from '@/ui/UIText';

const ExplorationLetterView = element(
  prefab(EmailExplorationReportLetter, (letter) => (
    <node fill>
      <LetterHeadView ref={(head) => (letter.head = head)} />
      <RelicReportView ref={(report) => (letter.report = report)} left={0} right={0} top={HEAD_HEIGHT + 8} bottom={0} />
      <AttachmentsView ref={(part) => (letter.attachments = part)} />
    </node>
  )),
);

const DetailView = element(
  prefab(LetterDetail, (detail) => (
    <node width={LETTER_WIDTH} right={0} top={0} bottom={0} with={component(Entrance, { kind: 'slide' })}>
      <Plate fill />
      <node left={grid.margin} right={grid.margin} top={0} bottom={0}>
        <NormalLetterView ref={(letter) => (detail.normalLetter = letter)} />
        <ReportLetterView ref={(letter) => (detail.reportLetter = letter)} />
        <ExplorationLetterView ref={(letter) => (detail.explorationLetter = letter)} />
        <Row left={0} {...FOOT_LINE}>
          <QuietButton text={caption(MailText.Delete)} {...FOOT_KEY} onClick={() => detail.onBtnEventDelete()} />
          <QuietButton
            ref={(key) => (detail.collectKey = key.node)}
            text={caption(MailText.Collect)}
            {...FOOT_KEY}
            onClick={() => detail.onBtnEventCollection()}
          />
        </Row>
        <SecondaryButton
          ref={(key) => (detail.replyKey = key.node)}
          text={caption(MailText.Reply)}
          {...FOOT_KEY}
          right={0}
          bottom={FOOT_LINE.bottom}
          onClick={() => detail.onBtnEventReply()}
        />
      </node>
    </node>
  )),
);

export default prefab(EmailPanel, (panel) => (
  <FullFrame
    picture="Places/room-starmap"
    title={caption(UIText.Mail)}
    onBack={() => panel.close()}
    besideTitle={<HelpButtonView jumpId={801} />}
    head={<ResourceBar screen="EmailPanel" />}
  >
    <Tabs name="Tabs" side onSelect={(index) => panel.onToggleEventSwitchTab(MailListType.NORMAL + index)}>
      {TABS.map(({ name }, index) => (
        <SideTab ref={(tab) => panel.tabs.push(tab)} text={caption(name)} isChecked={index === 0} />
      ))}
    </Tabs>
    <SecondaryButton
      text={caption(MailText.Write)}
      width={TABS_WIDTH}
      left={0}
      bottom={0}
      onClick={() => panel.onBtnEventWrite()}
    />
    <node ref={(part) => (panel.listPart = part)} left={LIST_LEFT} right={LETTER_WIDTH + grid.gap} top={0} bottom={0}>
      <Plate fill />
      <Row ref={(bar) => (panel.filterBar = bar)} name="Filters" top={12} gap={32} active={false}>
        {[MailText.FromPlayers, UIText.BattleReport, UIText.System].map((text) => (
          <Check
            ref={(filter) => panel.filters.push(filter)}
            text={caption(text)}
            height={64}
            onToggle={() => panel.onToggleEventScreen()}
          />
        ))}
      </Row>
      <ScrollList
        ref={(list) => (panel.list = list)}
        name="Letters"
        row={letterItemPrefab}
        needShowNum={6}
        space={2}
        left={2}
        right={2}
        top={LIST_TOP.plain}
        bottom={FOOT}
      />
      <Row {...FOOT_LINE}>
        <QuietButton
          text={caption(MailText.DeleteRead)}
          {...FOOT_KEY}
          width={152}
          onClick={() => panel.onBtnEventDeleteRead()}
        />
        <SecondaryButton
          text={caption(MailText.ReadAll)}
          {...FOOT_KEY}
          width={216}
          onClick={() => panel.onBtnEventAllRead()}
        />
      </Row>
    </node>
    <node ref={(tip) => (panel.emptyTip = tip)}>
      <Plate fill />
      <Column gap={12}>
        <EmptyHint labelRef={(label) => (panel.emptyLabel = label)} />
        <Caption
          ref={(label) => (panel.emptyHint = label)}
          tone="soft"
          width={LETTER_WIDTH - 2 * grid.padding}
          lineHeight={1.55}
        />
      </Column>
    </node>
    <node ref={(hint) => (panel.nothingChosen = hint)} width={LETTER_WIDTH} right={0} top={0} bottom={0}>
      <Plate fill />
      <Body text={caption(MailText.ChooseALetter)} tone="muted" />
    </node>
    <DetailView ref={(detail) => (panel.detail = detail)} />
  </FullFrame>
));
