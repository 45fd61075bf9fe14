/*
 * Holds what the rows of both kinds of war have in common. A subclass calls `showWar` with its
 * war, which draws the ground, the phase, the link and the flags, and stores the war for the two
 * press handlers. `WarRowFrame` builds the matching view: its refs fill the row's fields, its
 * presses call the handlers, and the subclass adds the two sides as children.
 */
import {
  Component,
  component,
  Layout,
  trustMarkup,
  escapeMarkup,
  type Children,
  type Node,
  type RichText,
} from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { caption } from '@/runtime/text';
import { Caption, InlineFlag, ListRow, Pressable, RichBody, Row } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { WarPhaseView, type PhaseLengths, type WarPhase } from '@/ui/war/WarPhase';
import type { WarInfo } from '@/war/messages';
import { hasJoined, isReady, itemIdOf, warIdOf } from '@/war/warInfo';
import { WarText } from '@/war/WarText';

/** One war in a list: what it is fought over, its phase, and the way into its room. */
export abstract class WarRow extends Component {
  ground!: ListRow;
  phase!: WarPhase;
  MapItemLink!: Node;
  RTMapItemName!: RichText;
  JoinFlag!: Node;
  enterHint!: Node;
  /**
   * Null until the first `showWar`; until then both press handlers do nothing.
   */
  private war: WarInfo | null = null;

  onBtnEventWarDetail(): void {
    const { war } = this;
    // A press on the row opens the room only for a player who has joined and only once the war is
    // ready; otherwise it has no effect.
    if (war && hasJoined(war) && isReady(war)) UIManager.showHoverPanel(UIPanelType.LegionPreparePanel, war);
  }

  onBtnEventGotoTheMapItem(): void {
    if (!this.war) return;
    UIManager.toHomePanel();
    // The event carries just the id of the map item, so whoever moves the view needs nothing from
    // this row.
    EventMgr.emit(CustomEvents.GotoTheMapItem, itemIdOf(this.war));
  }

  /** Without words for it, the link is hidden. */
  protected showWar(war: WarInfo, index: number, lengths: PhaseLengths, link = ''): void {
    // Stored anew on each call, so that a reused row opens the war it now shows and not the former
    // one.
    this.war = war;
    this.node.dataId = warIdOf(war);
    this.ground.draw(index, { own: hasJoined(war) });
    this.phase.show(war, lengths);
    this.MapItemLink.active = link !== '';
    // The words are escaped before the tag is put round them: a "<" in a title shows as a
    // character, while the underline still works.
    this.RTMapItemName.text = trustMarkup(`<u>${escapeMarkup(link)}</u>`);
    this.JoinFlag.active = hasJoined(war);
    // The hint lies inside the row of `JoinFlag`, so it is seen only if the player has joined as
    // well. That matches the test in `onBtnEventWarDetail`.
    this.enterHint.active = isReady(war);
  }
}

interface WarRowProps {
  row: WarRow;
  /**
   * Left out, it becomes the plain click.
   */
  sound?: EffectType;
  children: Children;
}

/** Its children are the two sides. */
export const WarRowFrame = ({ row, sound = EffectType.click, children }: WarRowProps) => (
  <Pressable left={0} right={0} height={144} sound={sound} onClick={() => row.onBtnEventWarDetail()}>
    <ListRow ref={(ground) => (row.ground = ground)} fill height={144} />
    {children}
    <Pressable
      ref={(link) => (row.MapItemLink = link.node)}
      name="MapItemLink"
      with={component(Layout)}
      y={44}
      onClick={() => row.onBtnEventGotoTheMapItem()}
    >
      <RichBody ref={(text) => (row.RTMapItemName = text)} tone="light" />
    </Pressable>
    <WarPhaseView ref={(phase) => (row.phase = phase)} width={216} y={4} />
    <Row ref={(flag) => (row.JoinFlag = flag)} y={-51}>
      <InlineFlag text={caption(WarText.Joined)} />
      <Caption ref={(label) => (row.enterHint = label.node)} text={caption(WarText.TapToEnter)} tone="warm" />
    </Row>
  </Pressable>
);
