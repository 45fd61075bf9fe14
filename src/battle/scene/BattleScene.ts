import { TEAM_GROUND } from '@/battle/team/stage';
import { Component, fadeOut, tween, type Node, type Point, type Sprite } from '@/engine';
import type { Camera } from './Camera';
import { coverOf, framingOf } from './framing';
import type { Limelight } from './Limelight';
import type { SlowMotion } from './SlowMotion';

const CLEAR_SECONDS = 0.2;

/** The layers of a battle, back to front. Those of the field share its origin and its zoom. */
export class BattleScene extends Component {
  camera!: Camera;
  /** Holds all that follow, within the camera's view. */
  ground!: Node;
  Bg!: Sprite;
  /** Holds all layers below. */
  field!: Node;
  EffectLayerUnderArmy!: Node;
  Left!: Node;
  Right!: Node;
  /** The squads of a team battle, by camp and line. */
  Left1!: Node;
  Left2!: Node;
  Right1!: Node;
  Right2!: Node;
  EffectLayer!: Node;
  /** Above everything: banners, words and the units' badges. */
  AbartEffectLayer!: Node;
  /** Over the badges, beneath the words. */
  limelight!: Limelight;
  slowMotion!: SlowMotion;
  /** Shows that troops or keys are on their way, which may take long. It keeps nobody from a question. */
  wait!: Node;

  protected override onLoad(): void {
    this.followWindow(() => this.Bg.node.setSize(this.node.width, this.node.height));
  }

  /** The scale at which a text on the field keeps its own size, and so stays sharp. */
  get textScale(): number {
    return 1 / this.field.scale;
  }

  /** Fits these cells of either camp into the window, now and whenever it changes. */
  frame(cells: readonly Point[]): void {
    this.followWindow(() => {
      const { zoom, y, landscapeZoom } = framingOf(cells, this.node, this.camera.notch);
      Object.assign(this.field, { scale: zoom, y });
      Object.assign(this.Bg.node, { scale: landscapeZoom, y: ((landscapeZoom - 1) * this.node.height) / 2 });
      this.camera.refit();
    });
  }

  /** The team battles' picture shows the decks that the squads stand on, so it keeps the field's scale. */
  frameTeams(): void {
    this.followWindow(() => {
      const cover = coverOf(TEAM_GROUND, this.node);
      this.field.scale = Math.max(1, cover);
      this.Bg.node.scale = this.field.scale / cover;
    });
  }

  /** Leaves only the landscape, so that nothing moves behind the result's texts. */
  clearField(): void {
    tween(this.field, fadeOut(CLEAR_SECONDS));
    this.camera.show(null, CLEAR_SECONDS);
  }

  private followWindow(fit: () => void): void {
    fit();
    this.node.on('resize', fit);
  }
}
