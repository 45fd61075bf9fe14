/*
 * Lets the player choose a seat and shows beneath the row what belongs to it. Picking a filled
 * seat selects it at once; picking an empty one opens the roster and keeps the seat in `pending`
 * until the closing event tells whether a hero was sent. Each change of `selected` passes through
 * `selectedSeat`, which slides the row and then calls `refresh`, so seats, hint and details are
 * drawn from the same selection.
 */
import { SEATS } from '@/crew/rules/training';
import { ease, element, moveTo, prefab, stopTweens, tween, type Node } from '@/engine';
import { AmryShowingPanelType } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import { Body, Row } from '@/ui/kit';
import { Piece } from '@/ui/Piece';
import { UIEffect } from '@/ui/UIEffect';
import { UIManager } from '@/ui/UIManager';
import { CollegeText } from './CollegeText';
import { TrainingDetailView, type TrainingDetail } from './TrainingDetail';
import { TrainSeatView, type TrainSeat } from './TrainSeat';

/** How the seats make room for the details. */
const RISE = { height: 150, seconds: 0.22 };

/** The three seats, and beneath them what can be done on the selected one. */
export class TrainingPanel extends Piece {
  readonly seats: TrainSeat[] = [];
  seatRow!: Node;
  hint!: Node;
  detail!: TrainingDetail;
  protected override readonly refreshOn = [
    CustomEvents.HeroInfoChanged,
    CustomEvents.UpdateProperty,
    CustomEvents.BackpackRedpointChanged,
    CustomEvents.RoleDataTaken,
  ];
  protected override readonly wiring = [
    onEvent(CustomEvents.MCEventPickTrainingSeat, (seat) => this.pick(seat)),
    onEvent(CustomEvents.MCEventClosedArmyPanel, (sent) => this.onRosterClosed(sent)),
    onEvent(CustomEvents.MCEventPushHeroTrainInfo, () => this.selectOccupied()),
    onEvent(CustomEvents.MCImmediateTrain, ({ cell }) => this.showSpecialTraining(cell)),
  ];
  private selected: TrainSeat | null = null;
  /** The empty seat for which the roster was opened. */
  private pending: TrainSeat | null = null;

  protected override onEnable(): void {
    // The 0 replaces the usual 0.22 seconds, so the row takes its place without a slide when the
    // tab comes up.
    this.selectOccupied(0);
  }

  protected override refresh(): void {
    for (const seat of this.seats) seat.draw(seat === this.selected);
    this.hint.active = this.selected === null;
    // Without a selection the details receive undefined.
    this.detail.show(this.selected?.ServerData);
  }

  private pick(seat: TrainSeat): void {
    if (!seat.isEmpty()) return this.selectedSeat(seat);
    this.pending = seat;
    // The seat's id goes to the model before the roster opens.
    ModelMgr.MilitaryCcollegeModel.setPutCrewSeatID(seat.SeatID);
    UIManager.showPanel(UIPanelType.ArmyPanel, { type: AmryShowingPanelType.Training });
  }

  private onRosterClosed(sentToSeat: boolean): void {
    if (sentToSeat && this.pending) this.selectedSeat(this.pending);
    // Cleared after either outcome, or a later closing of the roster could select a seat picked
    // long before.
    this.pending = null;
  }

  /** The selected seat stays so while somebody is on it. */
  private selectOccupied(seconds?: number): void {
    // The search starts with the selected seat, so it wins over the others. With seats 1 and 3
    // filled and 3 selected, 3 stays; once 3 is empty, 1 follows, and with none filled the result
    // is null.
    this.selectedSeat([this.selected, ...this.seats].find((seat) => seat && !seat.isEmpty()) ?? null, seconds);
  }

  private selectedSeat(seat: TrainSeat | null, seconds = RISE.seconds): void {
    this.selected = seat;
    // A slide still under way would go on pulling the row towards its former height.
    stopTweens(this.seatRow);
    tween(this.seatRow, moveTo(seconds, { x: 0, y: seat ? RISE.height : 0 }, ease.cubicOut));
    this.refresh();
  }

  private showSpecialTraining(cell: number): void {
    this.seats.find(({ SeatID }) => SeatID === cell)?.AnimSpeTranining.play(UIEffect.SpecialTraining);
  }
}

export const TrainingTab = element(
  prefab(TrainingPanel, (tab) => (
    <node>
      <Row ref={(row) => (tab.seatRow = row)} name="Seats" gap={40}>
        {SEATS.map((cell) => (
          <TrainSeatView ref={(seat) => tab.seats.push(seat)} name={`Seat${cell}`} SeatID={cell} />
        ))}
      </Row>
      <Body ref={(label) => (tab.hint = label.node)} text={caption(CollegeText.TrainingHint)} tone="soft" y={-216} />
      <TrainingDetailView ref={(detail) => (tab.detail = detail)} left={0} right={0} bottom={0} active={false} />
    </node>
  )),
);
