/*
 * Turns a challenge, recorded as attacker against defender, into the player's own view of it.
 * fromOwnSide picks the opponent and one of four looks, setData draws both, and the replay button
 * asks for the battle by the video id that setData has kept.
 */
import { Component, prefab, Sprite, type Label } from '@/engine';
import { WinLevel } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { Amount, ListRow, SecondaryButton } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';
import { ArenaText } from './ArenaText';
import { ContenderView, type ContenderLine } from './ContenderLine';
import type { ArenaRecord } from './messages';

/**
 * The ground and tag values are endings of frame names, completed in setData, and shadow is the
 * outline colour of the caption. Both defeats share one ground and the gray outline.
 */
const LOOKS = {
  attackWon: { ground: 'di01', tag: 'gongji01', text: ArenaText.AttackWon, shadow: '#127bc4' },
  attackLost: { ground: 'di03', tag: 'gongji02', text: ArenaText.AttackLost, shadow: '#7f7f7f' },
  defended: { ground: 'di02', tag: 'fangshou01', text: ArenaText.Defended, shadow: '#da502b' },
  defenceLost: { ground: 'di03', tag: 'fangshou02', text: ArenaText.DefenceLost, shadow: '#7f7f7f' },
};

/** A draw goes to the defender. */
function fromOwnSide({ attacker, defender, result }: ArenaRecord) {
  // The attacker counts as the left side, and every result other than LEFT_VICTORY is the
  // defender's. If the player defended and the result is LEFT_VICTORY, the look is defenceLost and
  // the opponent is the attacker.
  const attackerWon = result === WinLevel.LEFT_VICTORY;
  // Where the player is not the attacker, the record is read as a defence.
  return ModelMgr.PlayerModel.isMe(attacker.uid)
    ? { opponent: defender, look: attackerWon ? LOOKS.attackWon : LOOKS.attackLost }
    : { opponent: attacker, look: attackerWon ? LOOKS.defenceLost : LOOKS.defended };
}

/** One challenge, as it went for the player. */
class ArenaRecordItem extends Component {
  bg!: ListRow;
  resIcon!: Sprite;
  tagIcon!: Sprite;
  resLab!: Label;
  opponent!: ContenderLine;
  private videoId = 0;

  setData(record: ArenaRecord, index: number): void {
    const { opponent, look } = fromOwnSide(record);
    // The replay button reads the field, so setData has to run before the first press.
    this.videoId = this.node.dataId = record.videoId;
    this.bg.draw(index);
    this.resIcon.frame = `PVP/PVP_ui_zhanji_${look.ground}`;
    this.tagIcon.frame = `PVP/PVP_icon_${look.tag}`;
    this.resLab.text = caption(look.text);
    this.resLab.outline = { color: look.shadow, width: 1 };
    this.opponent.show(opponent, TimeMgr.getYearTimeSnapStr(record.time));
  }

  onClickPlayerBack(): void {
    ModelMgr.DungeonModel.reqGetVideo(this.videoId);
    UIManager.closeHoverPanelByType(UIPanelType.ArenaRecordPanel);
  }
}

export const arenaRecordItemPrefab = prefab(ArenaRecordItem, (item) => (
  <ListRow ref={(ground) => (item.bg = ground)} left={0} right={0}>
    <Sprite ref={(sprite) => (item.resIcon = sprite)} width={160} height={56} left={8}>
      <Sprite ref={(sprite) => (item.tagIcon = sprite)} width={36} height={36} left={12} />
      <Amount ref={(label) => (item.resLab = label)} size={22} left={56} />
    </Sprite>
    <ContenderView ref={(line) => (item.opponent = line)} left={188} right={164} />
    <SecondaryButton
      sign="play"
      text={caption(UIText.Replay)}
      textSize={22}
      width={136}
      height={56}
      right={8}
      onClick={() => item.onClickPlayerBack()}
    />
  </ListRow>
));
