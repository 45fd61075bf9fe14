/*
 * Shows the ranking by person with the player's own line beneath it. `refreshPart` fills the list
 * from one of two sources: the ranking in the record, or one worked out from the tables when
 * `npcUnlock` is set. Both have the same shape, so the rows draw them alike.
 */
import type { ActorStatistic, CampaignRecordInfo } from '@/campaign/messages';
import { rankComrades } from '@/campaign/rules/comrades';
import { Component, element, prefab } from '@/engine';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { Caption } from '@/ui/kit';
import { ScrollList, type ShortScrollContent } from '@/ui/list';
import { UIText } from '@/ui/UIText';
import {
  COLUMNS,
  personalItemPrefab,
  PersonalLine,
  type CampaignRecordPersonalItem,
} from './CampaignRecordPersonalItem';

/** Who has done most in a campaign, and where the player stands. */
export class CampaignRecordPersonalPart extends Component {
  list!: ShortScrollContent<ActorStatistic>;
  own!: CampaignRecordPersonalItem;

  refreshPart({ myStatisticInfo, actorStatisticInfo, npcUnlock, npcGroupId }: CampaignRecordInfo): void {
    // Filled whichever ranking is shown above it. A player who has done nothing has rank -1 in the
    // default record, and the line then says so in words.
    this.own.showOwn(myStatisticInfo);
    // The sources are never mixed: with `npcUnlock` set, `actorStatisticInfo` is ignored even if
    // it holds somebody. `rankComrades` sorts its result, while the record's list is shown in the
    // order it came.
    this.list.fill(npcUnlock ? rankComrades(ResTableMgr.tables, npcGroupId) : actorStatisticInfo);
  }
}

export const PersonalPart = element(
  prefab(CampaignRecordPersonalPart, (part) => (
    <node>
      <node left={0} right={0} top={0} height={28}>
        <Caption text={caption(UIText.Place)} {...COLUMNS.rank} />
        <Caption text={caption(UIText.Commander)} {...COLUMNS.name} />
        <Caption text={caption(UIText.BlocksTaken)} {...COLUMNS.blocks} />
        <Caption text={caption(UIText.Contribution)} {...COLUMNS.contribution} />
      </node>
      <ScrollList
        ref={(list) => (part.list = list)}
        name="Places"
        row={personalItemPrefab}
        space={2}
        left={0}
        right={0}
        top={36}
        bottom={104}
      />
      <Caption text={caption(UIText.OwnPlace)} left={16} bottom={68} />
      <node name="OwnPlace" left={0} right={0} bottom={0} height={64}>
        <PersonalLine ref={(line) => (part.own = line)} />
      </node>
    </node>
  )),
);
