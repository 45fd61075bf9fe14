import { Animation, assets, Prefab, sheetClips, Sprite } from '@/engine';

/** A soldier figure. Its root carries the clips; `shadowParent` lies on the ground beneath it. */
export default async function figurePrefab(model: string): Promise<Prefab> {
  const sheet = await assets.sheet.fetch(`Sheets/${model}`);
  return new Prefab(model, () => {
    const body = <Sprite name="body" />;
    const figure = (
      <node>
        <node name="shadowParent" />
        {body}
      </node>
    );
    return figure.addComponent(Animation, { clips: sheetClips(sheet, body.requireComponent(Sprite)) });
  });
}
