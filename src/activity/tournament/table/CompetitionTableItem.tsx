/*
 * Draws one place of the knock-out table and asks for the reports of whoever stands there when it
 * is pressed. `TablePlace` builds the nodes from the place's stage and side and hands its position
 * to the component as props. `load` fills in the fighter later; until then the place shows the
 * text for nobody and its key does nothing. The stage must be set before `load`, because the final
 * is drawn by other rules than the rest.
 */
import { Component, element, prefab, Sprite, type Label, type Node } from '@/engine';
import type { TournamentStrongerInfo } from '@/activity/tournament/messages';
import { TournamentText } from '@/activity/tournament/TournamentText';
import { StrongStatusType, TournamentStageType as Stage } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { setHeroIconAddress } from '@/ui/hero/HeroUtil';
import { Amount, Pressable } from '@/ui/kit';
import { ActorHead } from '@/ui/player';
import { COLUMNS, type Place } from './tableFrame';
import { TableWayView, type TableWay } from './TableWay';

interface Standing {
  ServerData: TournamentStrongerInfo;
  State: StrongStatusType;
  IsSelf: boolean;
}

const NAME_COLORS = { own: '#DDE979', other: '#FFFFFF' };

/** A place of the table. Nobody stands there until it is loaded. */
export class CompetitionTableItem extends Component implements Pick<Place, 'StageType' | 'SortNum'> {
  /**
   * These four are starting values; `TablePlace` sets the real ones through the props of the item.
   */
  Direction: Place['Direction'] = 0;
  Postion: Place['Postion'] = 0;
  SortNum = -1;
  StageType: Place['StageType'] = Stage.SECOND;
  State = -1;
  face!: Node;
  head!: Sprite;
  nameLabel!: Label;
  champion!: Node;
  way!: TableWay;
  /**
   * Stays 0 until `load`, and `onBtnEventDetail` sends no request for 0.
   */
  private uid = 0;

  load({ ServerData, State, IsSelf }: Standing): void {
    const { uid, name, headId } = ServerData;
    const [hasWon, isFinal] = [State === StrongStatusType.WIN, this.StageType === Stage.FNL];
    this.uid = uid;
    this.State = State;
    setHeroIconAddress(headId, this.head);
    this.nameLabel.text = name;
    this.nameLabel.color = IsSelf ? NAME_COLORS.own : NAME_COLORS.other;
    // Losers turn gray in the earlier stages, but in the final the loser keeps his colours and the
    // winner is told apart by the champion's sign.
    this.face.gray = State === StrongStatusType.FAIL && !isFinal;
    this.champion.active = hasWon && isFinal;
    // Only a winner's way is lit, and the final's way is not shown at all.
    this.way.lit = hasWon;
    // Where the ways of two meet, the winner's lies on top.
    this.node.zIndex = hasWon ? 1 : 0;
  }

  onBtnEventDetail(): void {
    if (this.uid) ModelMgr.ActivityPersonalCompetitionModel.reqGetTournamentReports(this.StageType, this.uid);
  }
}

/**
 * The heads grow with each stage, from 56 for the sixteen to 104 in the final.
 */
const HEAD_SIZES = { [Stage.SECOND]: 56, [Stage.QFL]: 64, [Stage.SFL]: 72, [Stage.FNL]: 104 };
const NAME_HEIGHT = 28;

/**
 * Each call makes a prefab of its own, because the sizes, the side and the way's rise are built
 * into the nodes.
 */
export function TablePlace({ place }: { place: Place }): Node {
  const { StageType, SortNum, Direction, Postion, y, rise } = place;
  const { width, offset } = COLUMNS[StageType];
  const size = HEAD_SIZES[StageType];
  const isFinal = StageType === Stage.FNL;
  // The sixteen have their names beside them, all others beneath.
  const hasRoom = StageType !== Stage.SECOND;
  // `outer` is the edge to which the place is fixed, and `inwards` the sign that points to the
  // middle. With a width of 200 the way starts at x 100 on the left side; on the right it starts
  // at -100 and is mirrored.
  const [outer, inwards] = Direction === 0 ? (['left', 1] as const) : (['right', -1] as const);
  const Item = element(
    prefab(CompetitionTableItem, (item) => (
      <Pressable width={width} height={hasRoom ? size + NAME_HEIGHT : size} onClick={() => item.onBtnEventDetail()}>
        <TableWayView
          ref={(way) => (item.way = way)}
          rise={rise}
          scaleX={inwards}
          x={(inwards * width) / 2}
          active={!isFinal}
        />
        <node ref={(face) => (item.face = face)} fill>
          <ActorHead
            ref={(head) => (item.head = head)}
            width={size}
            height={size}
            {...(hasRoom ? { top: 0 } : { [outer]: 0 })}
          />
          <Amount
            ref={(label) => (item.nameLabel = label)}
            text={caption(TournamentText.NobodyYet)}
            tone="muted"
            maxWidth={hasRoom ? width + 16 : width - size - 12}
            overflow="shrink"
            {...(hasRoom ? { bottom: 0 } : { [outer]: size + 8 })}
          />
        </node>
        <Sprite
          ref={({ node }) => (item.champion = node)}
          frame="DailyActivity/DailyActivity_icon_guanjun"
          width={120}
          height={120}
          top={-124}
          active={false}
        />
      </Pressable>
    )),
  );
  // The first four props land on the component, where `load` and the key's handler read the stage.
  // The offset is measured from the outer edge, so one column setting serves both halves.
  return <Item {...{ StageType, SortNum, Direction, Postion, [outer]: offset }} y={y} />;
}
