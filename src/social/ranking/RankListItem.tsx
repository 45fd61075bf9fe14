/*
 * Draws one place of a ranking board as a row of four columns. The prefab at the end builds the
 * nodes and hands them to the component through refs, so `setData` can run only on a built item.
 * `setData` chooses texts, pictures and emphasis by the board's type, and keeps the row so that a
 * later tap on the name can open that commander's card.
 */
import {
  Component,
  component,
  escapeMarkup,
  Layout,
  prefab,
  Sprite,
  trustMarkup,
  type Label,
  type Markup,
  type RichText,
} from '@/engine';
import { RankType } from '@/runtime/config/CommonEnum';
import { EffectType } from '@/runtime/config/SoundEnum';
import { WHITE } from '@/runtime/looks';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, colored } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { ListRow, Name, palette, Pressable, RichBody, Row } from '@/ui/kit';
import { PlayerHead, type CommonHead } from '@/ui/player';
import { frames } from '@/ui/tools/frames';
import { UIManager } from '@/ui/UIManager';
import type { RankInfo } from './messages';
import { RankingText } from './RankingText';
import { LISTED_PLACES } from './rules/boards';

/**
 * The board's type travels with the row, since `param2` and `param3` mean something else on each
 * board.
 */
export interface RankRow extends RankInfo {
  type: RankType;
}

/** The boxes of the four columns, for their headings too. */
export const COLUMNS = [
  { left: 16, width: 80 },
  { left: 120, width: 440 },
  { right: 300, width: 200 },
  { right: 24, width: 236 },
] as const;

const LEGION_COLOR = '#ffc96b';

function nameOf({ type, legionCode, param1 }: RankRow, isLink: boolean): Markup {
  // An empty code stays empty, so no bare brackets appear; "VEG" gives "[VEG]".
  const tag = legionCode && `[${legionCode}]`;
  if (type === RankType.LEGION_LEVEL) return colored(tag + param1, LEGION_COLOR);
  // A plain name has to be escaped here, because `trustMarkup` below takes the joined string as
  // finished markup and a name such as "<b>" would be read as a tag.
  const name = isLink ? `<u>${colored(param1, WHITE)}</u>` : escapeMarkup(param1);
  return trustMarkup(colored(tag, palette.light) + name);
}

/** One place of a board. */
export class RankListItem extends Component {
  /**
   * The prefab's refs assign these fields, hence the `!`.
   */
  ground!: ListRow;
  medal!: Sprite;
  place!: Label;
  nameButton!: Pressable;
  head!: CommonHead;
  legionBadge!: Sprite;
  nameText!: RichText;
  rankBadge!: Sprite;
  third!: Label;
  fourth!: Label;
  private row: RankRow | null = null;

  setData(row: RankRow): void {
    const { type, rank, param2, param3, basicInfo } = row;
    const [isLegion, isMilitary] = [type === RankType.LEGION_LEVEL, type === RankType.ACTOR_MILITARY_RANK];
    // Places are compared, not ids. Without an own row the right side is undefined, and no row
    // counts as the player's.
    const own = rank === ModelMgr.RankModel.MyRankInfo?.rank;
    const medal = frames.getSpriteFrameOfMedal(rank);
    this.row = row;
    this.ground.draw(rank, { own });
    this.medal.frame = medal && `${medal}_1`;
    // The check for unlisted places comes first: 101 shows the caption. A place with a medal shows
    // no number, so third place is blank and fourth reads "4".
    this.place.text = rank > LISTED_PLACES ? caption(RankingText.NotListed) : medal ? '' : String(rank);
    // This must precede the name, which is underlined just where the button is enabled. Legions
    // have no card to open, and the player's own name is no link.
    this.nameButton.enabled = !isLegion && !own;
    this.nameText.text = nameOf(row, this.nameButton.enabled);
    // A card made up by `RankModel` has `headId` 0, so the picture is hidden while the name can
    // still open the card.
    this.head.node.active = basicInfo !== undefined && basicInfo.headId > 0;
    this.head.load(basicInfo && { HeadID: basicInfo.headId, MilitaryRankID: basicInfo.militaryRank });
    this.legionBadge.node.active = isLegion;
    // The blank value is written too, because the panel fills its own row again for each board and
    // the former board's badge would otherwise stay.
    this.legionBadge.frame = isLegion ? frames.getSpriteFrameOfLegionBadge(row.badgeId) : '';
    this.rankBadge.node.active = isMilitary;
    this.rankBadge.frame = isMilitary ? frames.getSpriteFrameOfMilitaryRankBadge(param2).Big : '';
    this.third.text = isMilitary ? ModelMgr.MilitaryRankModel.getMilitaryRankName(param2) : String(param2);
    // Only the level board holds a time here; the type also allows a string, so it is converted
    // before formatting.
    this.fourth.text =
      type === RankType.ACTOR_LEVEL ? TimeMgr.getYearTimeSnapStr(Number(param3), false) : String(param3);
    // The figure that decides about the place stands out.
    this.third.bold = !isMilitary;
    this.fourth.bold = isMilitary;
    this.fourth.color = isMilitary ? palette.text : palette.soft;
  }

  onclickBtnPlayerName(): void {
    const PlayerInfo = this.row?.basicInfo;
    // Nothing opens before the first `setData`, nor for a row without a card, as on the legion
    // board.
    if (PlayerInfo)
      UIManager.CommonTipsManager.showInteractivePanel({ PlayerInfo, WorldPosition: this.nameButton.node.toWorld() });
  }
}

/**
 * The name may take 440 - 72 = 368 units before it shrinks: 56 for the badge beside it and 16 for
 * the gap are set aside.
 */
export const rankListItemPrefab = prefab(RankListItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} left={0} right={0}>
    <node {...COLUMNS[0]}>
      <Sprite ref={(medal) => (item.medal = medal)} width={56} height={56} fit="contain" />
      <Name ref={(label) => (item.place = label)} tone="soft" bold />
    </node>
    <Pressable
      ref={(button) => (item.nameButton = button)}
      left={COLUMNS[1].left}
      height={64}
      sound={EffectType.None}
      with={component(Layout, { gap: 16 })}
      onClick={() => item.onclickBtnPlayerName()}
    >
      <PlayerHead ref={(head) => (item.head = head)} width={54} height={56} />
      <Sprite ref={(badge) => (item.legionBadge = badge)} width={56} height={56} fit="contain" />
      <RichBody ref={(text) => (item.nameText = text)} size={24} overflow="shrink" maxWidth={COLUMNS[1].width - 72} />
    </Pressable>
    <Row {...COLUMNS[2]} gap={12}>
      <Sprite ref={(badge) => (item.rankBadge = badge)} width={56} height={56} fit="contain" />
      <Name ref={(label) => (item.third = label)} />
    </Row>
    <Name ref={(label) => (item.fourth = label)} {...COLUMNS[3]} align="right" overflow="ellipsis" />
  </ListRow>
));
