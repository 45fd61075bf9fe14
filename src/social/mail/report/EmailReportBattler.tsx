import { Component, element, prefab, Sprite, type Label, type Node } from '@/engine';
import { MailReportType, ReportBattlerType, WinLevel } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { MailText } from '@/social/mail/MailText';
import type { ReportBattlerInfo } from '@/social/mail/messages';
import { Column, Fact, Name, Well } from '@/ui/kit';
import { PlayerHead, type CommonHead, type CommonHeadData } from '@/ui/player';
import { frames } from '@/ui/tools/frames';
import { plainNameOf } from './titles';

interface EmailReportBattlerData {
  BattlerInfo: ReportBattlerInfo;
  ReportType: MailReportType;
  /** `LEFT_VICTORY` where this side has won. */
  Result: WinLevel;
}

interface Look {
  head?: CommonHeadData;
  picture?: string;
  level?: number;
  showsMembers: boolean;
}

const RESULT_ICONS: Partial<Record<WinLevel, string>> = {
  [WinLevel.DRAW]: 'WorldMap/WorldMap_icon_ping',
  [WinLevel.LEFT_VICTORY]: 'WorldMap/WorldMap_icon_shengli',
  [WinLevel.LEFT_FAIL]: 'WorldMap/WorldMap_icon_shibai',
};

const insectHead = (pictureId?: number) =>
  pictureId ? `MonsterHead/${ResTableMgr.GetResourceNameByID(pictureId)}` : '';

function lookOf({ BattlerInfo: side, ReportType: type }: EmailReportBattlerData): Look {
  const isCampWar = type === MailReportType.CAMP_WAR;
  const isAmongHouses = type === MailReportType.FORTRESS_ABORIGINES_BATTLE;
  switch (side.reportBattlerType) {
    case ReportBattlerType.LEGION:
      return { picture: frames.getSpriteFrameOfLegionBadge(side.legionBaseInfo.badgeId), showsMembers: true };
    case ReportBattlerType.ACTOR: {
      const { headId, militaryRank, level } = side.basicInfo;
      if (isCampWar) return { picture: 'WorldMap/WorldMap_icon_renlei01', showsMembers: true };
      const showsMembers = !isAmongHouses && type !== MailReportType.FORTRESS_COLLECT_PVP;
      return {
        head: { HeadID: headId, MilitaryRankID: militaryRank },
        level: isAmongHouses ? level : undefined,
        showsMembers,
      };
    }
    case ReportBattlerType.MONSTER_ARMY: {
      const forces = ResTableMgr.row(ResTableNames.monsterForcesCfg, side.armyId);
      return {
        picture: isCampWar ? 'WorldMap/WorldMap_icon_chongzu01' : insectHead(forces?.headPortrait),
        showsMembers: true,
      };
    }
    case ReportBattlerType.MONSTER_ARMY_SINGLE: {
      const army = ResTableMgr.row(ResTableNames.monsterArmyCfg, side.armyId);
      return {
        picture: insectHead(army?.zergIcon),
        level: isAmongHouses ? army?.Level : undefined,
        showsMembers: !isAmongHouses,
      };
    }
    default:
      return { showsMembers: false };
  }
}

/** One side of a battle: who it was, what it brought and what it lost. */
export class EmailReportBattler extends Component {
  nameLabel!: Label;
  head!: CommonHead;
  picture!: Sprite;
  result!: Sprite;
  /** The smaller view has no room for the level. */
  showsLevel = true;
  levelArea!: Node;
  level!: Label;
  membersArea!: Node;
  members!: Label;
  troops!: Label;
  losses!: Label;

  load(data: EmailReportBattlerData): void {
    const { head, picture = '', level, showsMembers } = lookOf(data);
    const { num, maxNum, troops, loseTroops } = data.BattlerInfo;
    this.nameLabel.text = plainNameOf(data.BattlerInfo);
    this.head.node.active = head !== undefined;
    this.head.load(head);
    this.picture.frame = picture;
    this.result.frame = RESULT_ICONS[data.Result] ?? '';
    this.levelArea.active = this.showsLevel && level !== undefined;
    this.level.text = String(level ?? '');
    this.membersArea.active = showsMembers;
    this.members.text = `${num}/${maxNum}`;
    this.troops.text = String(troops);
    this.losses.text = String(loseTroops);
  }
}

export const BattlerView = element(
  prefab(EmailReportBattler, (side) => (
    <Well width={302} height={188}>
      <Sprite ref={(icon) => (side.result = icon)} width={48} height={48} right={10} top={10} />
      <Name ref={(label) => (side.nameLabel = label)} bold overflow="shrink" maxWidth={228} left={16} y={38} />
      <node width={86} height={90} left={16} bottom={16}>
        <PlayerHead ref={(head) => (side.head = head)} width={86} height={90} />
        <Sprite ref={(picture) => (side.picture = picture)} fill fit="contain" />
      </node>
      <Column left={116} y={-33} gap={2} align="start">
        <Fact
          ref={(area) => (side.levelArea = area)}
          text={caption(MailText.Level)}
          valueRef={(label) => (side.level = label)}
        />
        <Fact
          ref={(area) => (side.membersArea = area)}
          text={caption(MailText.Fighters)}
          valueRef={(label) => (side.members = label)}
        />
        <Fact text={caption(MailText.Troops)} valueRef={(label) => (side.troops = label)} />
        <Fact text={caption(MailText.Losses)} valueRef={(label) => (side.losses = label)} tone="enemy" />
      </Column>
    </Well>
  )),
);
