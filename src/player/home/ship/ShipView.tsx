import { Component, element, prefab, Sprite, type Node } from '@/engine';
import { HomePlaces } from '@/ui/home/HomePlaces';
import { Backdrop, sway } from '@/ui/kit';
import { Room, ShipRoom } from './ShipRoom';
import { StarDust } from './StarDust';

const PICTURE = { width: 1800, height: 820 };
/** What has to be in view, in the picture's measure, for the ship to stand clear of the screen's edges. */
const BERTH = { width: 1690, height: 880 };
/** The angle of the keel in the picture. */
const HEADING = -15;

/** The ship under way, with its rooms. */
export class ShipView extends Component {
  ship!: Node;

  protected override onAttach(): void {
    this.node.on('resize', () => this.fit());
  }

  /** The ship follows the window; the names on it keep their size. */
  private fit(): void {
    const scale = Math.min(this.node.width / BERTH.width, this.node.height / BERTH.height) || 1;
    this.ship.scale = scale;
    for (const { sign } of this.ship.getComponentsInChildren(ShipRoom)) sign.scale = 1 / scale;
  }
}

export const ShipViewPiece = element(
  prefab(ShipView, (view) => (
    <node fill>
      <node fill with={sway('scale', 60, 1, 1.05)}>
        <Backdrop picture="Places/ship-space" />
      </node>
      <StarDust width={2100} height={1300} angle={HEADING} />
      <node ref={(ship) => (view.ship = ship)} {...PICTURE} x={24} y={-4}>
        {/* Only the pictures float: what is pressed and read stands still. */}
        <node {...PICTURE} with={sway('y', 9, -4, 4)}>
          <Sprite picture="Places/ship" fill />
          {HomePlaces.make('StarshipPanel')}
          <Sprite
            picture="Places/ship-engines"
            fill
            blend="add"
            with={sway('opacity', 1.7, 255, 205, 245, 190, 250, 220)}
          />
          <Sprite picture="Places/ship-lights" fill blend="add" with={sway('opacity', 3.2, 255, 255, 40)} />
        </node>
        <Room name="Starship" x={-287} y={207} width={183} height={177} tagY={96}>
          {HomePlaces.make('ConsoleStateBar')}
        </Room>
        <Room name="EquipmentRoom" x={-11} y={118} width={176} height={128} tagY={86} />
        <Room name="ResearchRoom" x={161} y={66} width={168} height={132} tagY={72}>
          {HomePlaces.make('TechnologyStateBar')}
        </Room>
        <Room name="Barracks" x={-296} y={34} width={190} height={114} tagY={-73} point="BarracksRedPoint">
          {HomePlaces.make('BarracksStateBar')}
        </Room>
        <Room name="TrainingRoom" x={-104} y={-17} width={183} height={137} tagY={-88}>
          {HomePlaces.make('MilitaryCcollegeStateBar')}
        </Room>
        <Room name="AuctionRoom" x={102} y={-74} width={193} height={134} tagY={-86} />
      </node>
    </node>
  )),
);
