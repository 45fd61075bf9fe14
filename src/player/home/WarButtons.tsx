/*
 * Shows the buttons for legion war and camp war while the server's red dots call for them. One
 * refresh, run on any of three events, sets the parts first and then derives from them whether the
 * row shows at all. The camp war place holds two buttons, of which one is active at a time.
 */
import { Component, element, prefab, type Node } from '@/engine';
import { RedDotType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { onAnyEvent, whileAlive } from '@/runtime/wiring';
import { NamedSignButton, Row } from '@/ui/kit';
import { pressHomeButton } from './homeButtons';
import { HOME_SIGN_SIZE, HomeSign, SignPoint } from './HomeSign';
import { HomeText } from './HomeText';
import { isInCampWar } from './wars';

/** The calls to war. Joining a legion war hides its red point, joining a camp war changes its button. */
class WarButtons extends Component {
  BtnLegionWar!: Node;
  BtnPostWar!: Node;
  BtnJoinedWar!: Node;
  postWar!: Node;

  protected override onAttach(): void {
    const { ChangeRedDot, ActorPushActorBattleId, MainuiRootPanelTypeChanged } = CustomEvents;
    // The row is built inactive and attaching does not refresh it, so it first appears on one of
    // these events. MainUI emits the view change on every switch, which brings the state up to
    // date even when no dot or battle has changed.
    const changes = [ChangeRedDot, ActorPushActorBattleId, MainuiRootPanelTypeChanged];
    // It hides itself, and then takes no room among its neighbours.
    whileAlive(
      this,
      onAnyEvent(changes, () => this.refresh()),
    );
  }

  private refresh(): void {
    const dots = ModelMgr.RedPointModel;
    this.BtnLegionWar.active = dots.isHasServerRedDotByType(RedDotType.LEGION_WAR);
    // Hides the whole place, with both of its buttons and their shared point, whatever the two
    // lines below choose.
    this.postWar.active = dots.isHasServerRedDotByType(RedDotType.CAMP_WAR);
    this.BtnJoinedWar.active = isInCampWar();
    // The exact opposite of the joined button, so the two never overlap.
    this.BtnPostWar.active = !this.BtnJoinedWar.active;
    // Has to come last, as it reads the flags set above. With no legion dot but a camp dot, the
    // row shows with the camp war place alone; with neither, it hides.
    this.node.active = this.BtnLegionWar.active || this.postWar.active;
  }
}

/**
 * The point of the camp war belongs to the place and not to a button, so it remains when joining
 * swaps the buttons. The joined button presses BtnPostWar as well.
 */
export const WarButtonsView = element(
  prefab(WarButtons, (wars) => (
    <Row gap={0} active={false}>
      <HomeSign
        ref={(button) => (wars.BtnLegionWar = button.node)}
        name="BtnLegionWar"
        sign="war"
        text={HomeText.LegionWar}
        point="LegionWarPoint"
      />
      <node ref={(place) => (wars.postWar = place)} width={HOME_SIGN_SIZE} height={HOME_SIGN_SIZE}>
        <NamedSignButton
          ref={(button) => (wars.BtnJoinedWar = button.node)}
          name="BtnJoinedWar"
          sign="campaign"
          text={caption(HomeText.InPostWar)}
          width={HOME_SIGN_SIZE}
          onClick={() => pressHomeButton('BtnPostWar')}
        />
        <HomeSign
          ref={(button) => (wars.BtnPostWar = button.node)}
          name="BtnPostWar"
          sign="campaign"
          text={HomeText.PostWar}
        />
        <SignPoint name="PostWarPoint" />
      </node>
    </Row>
  )),
);
