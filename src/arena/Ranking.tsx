/*
 * Shows the ranking of the present or the last season and counts down the season's phases. The two
 * season keys ask the model for a list, and refresh draws whatever the model then holds. The
 * active state of btnCurRank is also the memory of the choice: while it is on, the last season is
 * on view, and the repeated request holds off. A new season id in the player's info brings the
 * view back to the present season.
 */
import { component, element, prefab, type Label, type Node } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { askEvery } from '@/runtime/net/askEvery';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onAnyEvent, whileAlive } from '@/runtime/wiring';
import { goodsOfDrop, GoodsRowView, type GoodsRow } from '@/ui/goods';
import { Caption, Column, EmptyHint, Entrance, grid, Heading, Plate, QuietButton, Row } from '@/ui/kit';
import { ScrollList, type ShortScrollContent } from '@/ui/list';
import { Refreshable } from '@/ui/Refreshable';
import { CountdownView, type CountdownLabel } from '@/ui/time';
import { UIText } from '@/ui/UIText';
import { LAST_SEASON } from './ArenaModel';
import { arenaRankItemPrefab } from './ArenaRankItem';
import { ArenaText } from './ArenaText';
import type { ArenaRankRow } from './messages';

const HEAD_HEIGHT = 96;
const REWARDS_ON_SHOW = 2;
/** Others climb past unheard. */
const ASK_EVERY = 20;
/**
 * Both season keys lie on the same spot, so at most one of them may be active.
 */
const SEASON_KEY = { width: 104, height: 56, textSize: 22, left: 92 };

/** The best of this season or the last, and the time that the season has left. */
class Ranking extends Refreshable {
  rankList!: ShortScrollContent<ArenaRankRow>;
  noRank!: Node;
  noRankLabel!: Label;
  btnHistoryRank!: Node;
  btnCurRank!: Node;
  arenaDes!: Label;
  arenaTime!: CountdownLabel;
  rightParent!: GoodsRow;
  protected override readonly refreshOn = [CustomEvents.RefreshRankList];
  protected override readonly wiring = [askEvery(ASK_EVERY, () => this.askForCurrent())];
  /**
   * The season that the player's info last named, kept to notice a new one. shownSeason is the id
   * of the list last drawn and serves the scrolling alone.
   */
  private season = 0;
  private shownSeason = 0;

  protected override onLoad(): void {
    this.season = ModelMgr.ArenaModel.ArenaPlayerInfo.arenaId;
    // A season may begin while another screen covers this one.
    whileAlive(
      this,
      onAnyEvent([CustomEvents.RefreshArenaInfo, CustomEvents.RoleDataTaken], () => this.followSeason()),
    );
    this.arenaTime.onFinished.add(() => this.onPhaseOver());
    const dropId = Number(ResTableMgr.GetConstValueByKey('ArenaRewardShow'));
    this.rightParent.fill(goodsOfDrop(dropId).slice(0, REWARDS_ON_SHOW));
  }

  /** The present season's list is drawn when it comes. */
  protected override onEnable(): void {
    // btnCurRank being active means the last season is on view, which is redrawn from the model
    // without a request.
    if (this.btnCurRank.active) this.refresh();
    else this.askForCurrent();
  }

  onClickHistoryRank(): void {
    // The keys change before the request goes out, because refresh and the repeated request both
    // read btnCurRank.
    this.btnHistoryRank.active = false;
    this.btnCurRank.active = true;
    ModelMgr.ArenaModel.reqGetLastArena();
  }

  onClickCurrentRank(): void {
    this.btnHistoryRank.active = true;
    this.btnCurRank.active = false;
    ModelMgr.ArenaModel.reqGetCurrentArena();
  }

  /** The last season's list stays as it is. */
  private askForCurrent(): void {
    if (!this.btnCurRank.active) ModelMgr.ArenaModel.reqGetCurrentArena();
  }

  protected override refresh(): void {
    const { arenaId, actorRankInfos, clearTime, endTime } = ModelMgr.ArenaModel.ArenaCurRankInfo;
    // A clearTime of 0 means that no settlement is set. Otherwise milliseconds are brought to
    // seconds: a clearTime of 100000 counts as settling from second 100 on.
    const isSettling = clearTime !== 0 && clearTime / 1000 <= TimeMgr.now();
    // The last season's list carries LAST_SEASON as its id and stays visible during a settlement.
    const isWithheld = isSettling && arenaId !== LAST_SEASON;
    const rows = isWithheld ? [] : actorRankInfos;
    // Only a change of season goes to the top, so the repeated request leaves the scroll position
    // alone. The comparison has to come before shownSeason is overwritten.
    this.rankList.fill(rows, { toTop: arenaId !== this.shownSeason });
    this.shownSeason = arenaId;
    this.noRank.active = rows.length === 0;
    this.noRankLabel.text = caption(isWithheld ? ArenaText.Settling : ArenaText.NoRanking);
    // With an arenaId of 0 the key to the last season stays hidden, and the second test keeps both
    // keys from showing together.
    this.btnHistoryRank.active = arenaId !== 0 && !this.btnCurRank.active;

    this.arenaDes.node.active = this.arenaTime.node.active = clearTime !== 0;
    this.arenaDes.text = caption(isSettling ? ArenaText.SettledIn : ArenaText.SeasonEndsIn);
    // One countdown serves two phases: first to clearTime, then, while settling, to endTime.
    this.arenaTime.countTo(isSettling ? endTime : clearTime);
  }

  /** A season that begins while the panel is open ends the settlement on show. */
  private followSeason(): void {
    const { arenaId } = ModelMgr.ArenaModel.ArenaPlayerInfo;
    // The events that lead here also come without a new season; lacking this test, each would
    // throw the player out of the last season's list.
    if (arenaId === this.season) return;
    this.season = arenaId;
    // Uses the key's own handler, so the keys change along with the request.
    this.onClickCurrentRank();
  }

  private onPhaseOver(): void {
    const model = ModelMgr.ArenaModel;
    // Either phase may end here. With clearTime at second 1000 and endTime at 1600, the first end
    // finds 1600 > 1000 and calls dealTimeOver; at 1600 the test fails, and the new season is left
    // to followSeason.
    if (model.ArenaCurRankInfo.endTime / 1000 > TimeMgr.now()) model.dealTimeOver();
  }
}

/**
 * Both keys start inactive, which makes the present season the first one asked for; refresh then
 * decides what appears.
 */
export const RankingView = element(
  prefab(Ranking, (ranking) => (
    <node with={component(Entrance, { kind: 'slide' })}>
      <Plate fill />
      <node left={0} right={0} top={0} height={HEAD_HEIGHT}>
        <Heading text={caption(UIText.RankingList)} left={grid.margin} />
        <QuietButton
          ref={(key) => (ranking.btnHistoryRank = key.node)}
          text={caption(ArenaText.LastSeason)}
          {...SEASON_KEY}
          active={false}
          onClick={() => ranking.onClickHistoryRank()}
        />
        <QuietButton
          ref={(key) => (ranking.btnCurRank = key.node)}
          text={caption(UIText.Current)}
          {...SEASON_KEY}
          active={false}
          onClick={() => ranking.onClickCurrentRank()}
        />
        <Column name="Season" left={216} gap={0} align="start">
          <Caption ref={(label) => (ranking.arenaDes = label)} />
          <CountdownView ref={(countdown) => (ranking.arenaTime = countdown)} active={false} />
        </Column>
        <Row right={grid.gap}>
          <Caption text={caption(ArenaText.SeasonReward)} />
          <GoodsRowView ref={(row) => (ranking.rightParent = row)} size={64} gap={8} />
        </Row>
      </node>
      <ScrollList
        ref={(list) => (ranking.rankList = list)}
        name="Places"
        row={arenaRankItemPrefab}
        space={2}
        left={2}
        right={2}
        top={HEAD_HEIGHT}
        bottom={2}
      />
      <EmptyHint
        ref={(hint) => (ranking.noRank = hint)}
        labelRef={(label) => (ranking.noRankLabel = label)}
        y={-HEAD_HEIGHT / 2}
        active={false}
      />
    </node>
  )),
);
