import { Component, prefab, type Node } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { ListRow, Row, SecondaryButton } from '@/ui/kit';
import { UIText } from '@/ui/UIText';
import type { ExpeditionTeamInfo } from './messages';
import { BriefMember, type RelicExplorationBriefMemberItem } from './RelicExplorationBriefMemberItem';

const SEATS = 3;

/** A team that waits for others. */
class RelicExplorationTeamItem extends Component {
  ground!: ListRow;
  readonly seats: RelicExplorationBriefMemberItem[] = [];
  BtnJoin!: Node;
  private teamId = 0;

  setData({ teamId, memberInfos, memberMax }: ExpeditionTeamInfo, index: number): void {
    this.teamId = this.node.dataId = teamId;
    this.ground.draw(index);
    this.seats.forEach((seat, place) => seat.load(memberInfos[place] ?? null));
    this.BtnJoin.active = memberInfos.length < memberMax;
  }

  onBtnEventJoin(): void {
    ModelMgr.ActivityRelicExplorationModel.onReqMsgExpeditionJoinTeam(this.teamId);
  }
}

export const teamItemPrefab = prefab(RelicExplorationTeamItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} left={0} right={0} height={113}>
    <Row left={16} gap={8}>
      {Array.from({ length: SEATS }, () => (
        <BriefMember ref={(seat) => item.seats.push(seat)} />
      ))}
    </Row>
    <SecondaryButton
      ref={(key) => (item.BtnJoin = key.node)}
      text={caption(UIText.Join)}
      textSize={22}
      width={112}
      height={64}
      right={16}
      onClick={() => item.onBtnEventJoin()}
    />
  </ListRow>
));
