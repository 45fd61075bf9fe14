/*
 * Builds the option buttons from one table and shows a short or a full selection of them. While
 * the prefab is built, addOption records each button with its lock in the list's buttons; refresh
 * then derives the look of all of them from isUnfolded and from which functions are open. The
 * handle toggles that flag, and MainUI folds the list on every switch of view.
 */
import { element, prefab, type Node } from '@/engine';
import { PlayerText } from '@/player/PlayerText';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { caption } from '@/runtime/text';
import type { HomeButton } from '@/ui/home/HomePlaces';
import { Amount, fadeContent, Plate, Pressable, Row, Sign } from '@/ui/kit';
import { Piece } from '@/ui/Piece';
import { UIText } from '@/ui/UIText';
import { FUNCTION_OF_BUTTON, isButtonOpen } from './homeButtons';
import { HOME_SIGN_SIZE, HomeSign, SignPoint, type HomeSignProps } from './HomeSign';
import { HomeText } from './HomeText';
import { UnlockSpotView } from './unlock/UnlockSpot';

/**
 * Counts open buttons only, so a closed one takes none of these places.
 */
const SHOWN_WHEN_FOLDED = 3;

const OPTIONS: readonly HomeSignProps[] = [
  { name: 'BtnTroops', sign: 'troops', text: UIText.Troops },
  { name: 'BtnLegion', sign: 'legion', text: UIText.Legion, point: 'LegionRedPoint' },
  { name: 'BtnArena', sign: 'arena', text: PlayerText.Arena, point: 'ArenaPoint' },
  { name: 'BtnExplore', sign: 'explore', text: UIText.Explore, point: 'DiscoveryRedPoint' },
  { name: 'BtnCampaign', sign: 'campaign', text: PlayerText.Campaign, point: 'CampaignRedPoint' },
  { name: 'BtnStrategy', sign: 'strategy', text: PlayerText.Strategy, point: 'StrategyRedPoint' },
  { name: 'BtnMilitaryRank', sign: 'rank', text: UIText.MilitaryRank, point: 'MilitaryRankRedPoint' },
  { name: 'BtnGift', sign: 'gift', text: HomeText.GiftCode },
  { name: 'BtnSetting', sign: 'settings', text: HomeText.Settings },
];

interface OptionButton {
  name: HomeButton;
  node: Node;
  lock: Node;
}

/**
 * The row of buttons at the foot of the home screen, and the handle that unfolds it. Unfolded, it shows what is still
 * closed too, which says why when it is touched.
 */
export class OptionsList extends Piece {
  /**
   * Filled by addOption in the order of OPTIONS, and refresh relies on that order to pick the
   * first open ones.
   */
  readonly buttons: OptionButton[] = [];
  Options!: Node;
  handle!: Node;
  IconMore!: Node;
  MoreBg!: Node;
  /** Gives up its room while the list is unfolded. */
  neighbour: Node | null = null;
  protected override readonly refreshOn = [CustomEvents.UpdateFunctionUnlock, CustomEvents.RoleDataTaken];
  private isUnfolded = false;

  protected override refresh(): void {
    const open = this.buttons.filter(({ name }) => isButtonOpen(name));
    // With BtnLegion closed and the rest open, folded shows BtnTroops, BtnArena and BtnExplore,
    // while unfolded shows all nine with BtnLegion gray. With fewer than three open, slice simply
    // returns those.
    const shown = this.isUnfolded ? this.buttons : open.slice(0, SHOWN_WHEN_FOLDED);
    for (const button of this.buttons) {
      button.node.active = shown.includes(button);
      // Set for hidden buttons too, so gray and lock are already right whenever the list unfolds.
      button.node.gray = button.lock.active = !open.includes(button);
    }
    // A double tap unfolds it, and does not fold it again.
    this.handle.dataId = Number(this.isUnfolded);
    this.IconMore.angle = this.isUnfolded ? 180 : 0;
    this.MoreBg.active = this.isUnfolded;
    // Follows the flag on every refresh, so the neighbour comes back with any way of folding, by
    // the handle or through fold.
    if (this.neighbour) this.neighbour.active = !this.isUnfolded;
  }

  fold(): void {
    // Callers may fold without knowing the state. An already folded list returns before the
    // refresh, so nothing is redrawn.
    if (!this.isUnfolded) return;
    this.isUnfolded = false;
    this.refresh();
  }

  onBtnEventSwtichOption(): void {
    this.isUnfolded = !this.isUnfolded;
    this.refresh();
    // Fades after the refresh, when the new selection of buttons is in place. fold leaves the fade
    // out.
    fadeContent(this.Options);
  }
}

/**
 * Besides returning the node for the row, it registers button and lock in the list. A button
 * placed in the row without this would never be hidden, grayed or unlocked by refresh.
 */
function addOption(list: OptionsList, option: HomeSignProps): Node {
  const lock = <Sign name="Lock" sign="lock" size={20} right={2} top={-2} />;
  const node = <HomeSign {...option}>{lock}</HomeSign>;
  list.buttons.push({ name: option.name, node, lock });
  return node;
}

export const OptionsView = element(
  prefab(OptionsList, (list) => (
    <Row gap={0}>
      <Plate ref={(ground) => (list.MoreBg = ground.node)} name="MoreBg" left={-8} right={0} top={-12} bottom={-1} />
      <Row ref={(options) => (list.Options = options)} name="Options" gap={0}>
        {OPTIONS.map((option) => addOption(list, option))}
      </Row>
      <Pressable
        ref={(button) => (list.handle = button.node)}
        name="BtnHandle"
        width={HOME_SIGN_SIZE}
        height={HOME_SIGN_SIZE}
        onClick={() => list.onBtnEventSwtichOption()}
      >
        <Sign ref={(arrow) => (list.IconMore = arrow.node)} name="IconMore" sign="next" size={44} y={16} scaleX={-1} />
        <Amount text={caption(HomeText.More)} tone="soft" bold={false} y={-24} />
        <SignPoint name="AllBtnsPoint" />
        <UnlockSpotView name="AnimHandle" functions={OPTIONS.flatMap(({ name }) => FUNCTION_OF_BUTTON[name] ?? [])} />
      </Pressable>
    </Row>
  )),
);
