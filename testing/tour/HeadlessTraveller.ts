import { director, TextView, touches, type Point } from '@/engine';
import { finger } from '@/engine/headless';
import type { TestClient } from '@testing/TestClient';
import { look, pickOut, type Screen, type Sight, type Target } from './look';
import type { Traveller } from './Tour';

/** A window with a pixel for each unit of the design. */
const SCREEN: Screen = {
  engine: { director, touches, TextView },
  getBoundingClientRect: () => ({ left: 0, bottom: director.visibleSize.height, width: director.visibleSize.width }),
};
/** Windows count from the top, and the engine from the bottom. */
const placeOf = ({ x, y }: Point): Point => ({ x, y: director.visibleSize.height - y });
const ASIDE = { x: 8, y: 200 };
const SETTLING_SECONDS = 0.4;

export class HeadlessTraveller implements Traveller {
  constructor(protected readonly client: TestClient) {}

  see(target: Target): Promise<Sight> {
    return this.client.until(() => this.look(target)[0], `${String(target)} to come in sight`);
  }

  async all(target: Target): Promise<Sight[]> {
    return this.look(target);
  }

  async pickOut(names: string[]): Promise<string[]> {
    return pickOut(names, SCREEN);
  }

  async tap(target: Target): Promise<void> {
    await this.touch(await this.atRest(target));
  }

  /** Where it has been seen. */
  async tapAt(sight: Sight): Promise<void> {
    await this.touch(placeOf(sight));
  }

  tapAside(): Promise<void> {
    return this.touch(placeOf(ASIDE));
  }

  async drag(target: Target, by: Point): Promise<void> {
    const { width, height } = director.visibleSize;
    finger.down(await this.atRest(target));
    finger.moveBy({ x: by.x * width, y: -by.y * height });
    finger.up();
    await this.client.play();
  }

  settle(): Promise<void> {
    return this.client.play(SETTLING_SECONDS);
  }

  protected async touch(place: Point): Promise<void> {
    finger.tap(place);
    await this.client.play();
  }

  private look(target: Target): Sight[] {
    return look([target].flat(), SCREEN);
  }

  private atRest(target: Target): Promise<Point> {
    let before: Point | undefined;
    return this.client.until(
      () => {
        const now = this.look(target).find(({ covered }) => !covered);
        const rests = now && before && Math.hypot(now.x - before.x, now.y - before.y) < 0.25;
        before = now;
        return rests ? placeOf(now) : undefined;
      },
      `${String(target)} to lie open and rest`,
    );
  }
}
