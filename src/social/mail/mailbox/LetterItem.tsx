import { Component, component, prefab, Sprite, type Label, type Markup, type RichText } from '@/engine';
import { MailReportType, MailType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { strFormatBigThanNum } from '@/runtime/rules/numbers';
import { caption, richCaption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import type { Mail } from '@/social/mail/EmailModel';
import { ONE_LINE, taggedTitle } from '@/social/mail/LetterHead';
import { MailText } from '@/social/mail/MailText';
import { hasAttachments } from '@/social/mail/rules/mails';
import { Caption, ListRow, Pressable, RichBody } from '@/ui/kit';
import { convertToCommonFrameString, PlayerHead, type CommonHead } from '@/ui/player';
import { UIManager } from '@/ui/UIManager';

export interface LetterItemData {
  ServerData: Mail;
  IsSelected: boolean;
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    SelectedEmail: LetterItemData;
  }
}

const TITLE_LENGTH = { plain: 8, tagged: 6 };

const REPORT_ICONS: Partial<Record<MailReportType, string>> = {
  [MailReportType.LEGION_WAR]: 'WorldMap/WorldMap_icon_juntuanzhan',
  [MailReportType.CAMP_WAR]: 'WorldMap/WorldMap_icon_zhengyingzhandou01',
  [MailReportType.DUNGEON_TEAM]: 'WorldMap/WorldMap_icon_zuduiguanqia',
  [MailReportType.FORTRESS_MONSTER_TEAM]: 'WorldMap/WorldMap_icon_zuduiguaiwu',
  [MailReportType.FORTRESS_COLLECT_PVP]: 'WorldMap/WorldMap_icon_gerenzhan',
  [MailReportType.FORTRESS_ABORIGINES_BATTLE]: 'WorldMap/WorldMap_icon_gerenzhan',
};

function stateIconOf(mail: Mail): string {
  if (hasAttachments(mail)) return mail.reward ? 'Mail/Mail_icon_libao01' : 'Mail/Mail_icon_libao';
  return mail.read ? 'Mail/Mail_icon_youjian01' : 'Mail/Mail_icon_youjian';
}

function titleOf({ mailType, report, title, ifLegionNotice }: Mail): Markup {
  if (report) return ModelMgr.EmailModel.getReportTitle(report).RichText;
  if (mailType === MailType.EXPEDITION_REPORT) return richCaption(MailText.ExplorationReport);
  const shortened = strFormatBigThanNum(title, ifLegionNotice ? TITLE_LENGTH.tagged : TITLE_LENGTH.plain);
  return taggedTitle(shortened, ifLegionNotice);
}

/** One mail of the list. */
class LetterItem extends Component {
  ground!: ListRow;
  head!: CommonHead;
  icon!: Sprite;
  title!: RichText;
  sender!: RichText;
  age!: Label;
  state!: Sprite;
  private data: LetterItemData | null = null;

  protected override onLoad(): void {
    this.head.setClickEvent(() => this.onBtnEventHead());
  }

  setData(data: LetterItemData, index: number): void {
    const mail = data.ServerData;
    const writer = mail.mailType === MailType.NORMAL ? mail.basicInfo : undefined;
    const office = caption(mail.mailType === MailType.EXPEDITION_REPORT ? MailText.Explorers : MailText.System);
    this.data = data;
    this.ground.draw(index, { chosen: data.IsSelected });
    this.head.node.active = writer !== undefined;
    this.head.load(writer && { HeadID: writer.headId, MilitaryRankID: writer.militaryRank });
    this.icon.node.active = writer === undefined;
    this.icon.frame = mail.report ? (REPORT_ICONS[mail.report.reportType] ?? '') : 'Mail/Mail_icon_xitong';
    this.title.text = titleOf(mail);
    this.sender.text = convertToCommonFrameString(writer?.name ?? office, writer?.legionCodeName);
    this.age.text = TimeMgr.getPastTimesStr(mail.time / 1000);
    this.state.frame = stateIconOf(mail);
  }

  onBtnEventClick(): void {
    if (this.data) EventMgr.emit(CustomEvents.SelectedEmail, this.data);
  }

  private onBtnEventHead(): void {
    const PlayerInfo = this.data?.ServerData.basicInfo;
    if (PlayerInfo)
      UIManager.CommonTipsManager.showInteractivePanel({ PlayerInfo, WorldPosition: this.head.node.toWorld() });
  }
}

export const letterItemPrefab = prefab(LetterItem, (item) => (
  <ListRow
    ref={(ground) => (item.ground = ground)}
    left={0}
    right={0}
    height={98}
    with={component(Pressable, { onClick: () => item.onBtnEventClick() })}
  >
    <node width={96} height={96} left={0}>
      <PlayerHead ref={(head) => (item.head = head)} width={72} height={75} />
      <Sprite ref={(icon) => (item.icon = icon)} width={56} height={56} fit="contain" />
    </node>
    <RichBody ref={(text) => (item.title = text)} {...ONE_LINE} left={96} right={56} y={17} />
    <RichBody
      ref={(text) => (item.sender = text)}
      size={20}
      {...ONE_LINE}
      left={96}
      right={104}
      y={-19}
      opacity={190}
    />
    <Sprite ref={(icon) => (item.state = icon)} width={36} height={36} right={14} y={17} />
    <Caption ref={(label) => (item.age = label)} right={14} y={-19} />
  </ListRow>
));
