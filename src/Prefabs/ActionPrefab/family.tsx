import { Animation, assets, Prefab, sheetClips, Sprite, type Clip } from '@/engine';

/** The light comes from the far middle of the field: shadows fall forwards and outwards. Two turns make the slant. */
const LAID_DOWN = { angle: 10, scaleX: 1.11, scaleY: -0.38 };
const SLANT = 27.7;

const casting = (clip: Clip, body: Sprite, shadow: Sprite): Clip => ({
  ...clip,
  sample(time, node) {
    clip.sample(time, node);
    shadow.texture = body.texture;
  },
});

/** A soldier figure. Its root carries the clips; `shadowParent` lies on the ground beneath it. */
export default async function figurePrefab(model: string): Promise<Prefab> {
  const sheet = await assets.sheet.fetch(`Sheets/${model}`);
  return new Prefab(model, () => {
    const body = (<Sprite name="body" />).requireComponent(Sprite);
    const clips = sheetClips(sheet, body);
    const { anchorX, anchorY } = body.node;
    const shadow = (<Sprite opacity={125} anchorX={anchorX} anchorY={anchorY} angle={SLANT} />).requireComponent(
      Sprite,
    );
    Object.assign(shadow, { color: '#000000', texture: body.texture });
    const figure = (
      <node>
        <node name="shadowParent" />
        <node {...LAID_DOWN}>{shadow.node}</node>
        {body.node}
      </node>
    );
    return figure.addComponent(Animation, { clips: clips.map((clip) => casting(clip, body, shadow)) });
  });
}
