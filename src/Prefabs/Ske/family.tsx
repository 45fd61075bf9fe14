import { Animation, assets, ease, Prefab, Sprite, trackClip } from '@/engine';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { heroPicture } from '@/ui/hero/HeroUtil';

const BREATH_SECONDS = 3.2;

const breathe = trackClip(
  'breathe',
  [
    {
      target: 'Glow',
      property: 'opacity',
      keys: [
        [0, 0],
        [BREATH_SECONDS / 2, 255 / 2],
        [BREATH_SECONDS, 0],
      ],
      easing: ease.sineInOut,
    },
  ],
  { loop: true },
);

function heroOf(ske: string) {
  const named = [...ResTableMgr.rows(ResTableNames.heroCfg), ...ResTableMgr.rows(ResTableNames.initialHeroCfg)];
  return ResTableMgr.row(ResTableNames.heroCfg, named.find((row) => row.ske === ske)?.heroId);
}

/** A hero's moving figure, 720 × 960: his still picture, with its lights breathing over it. */
export default async function figurePrefab(ske: string): Promise<Prefab> {
  const hero = heroOf(ske);
  if (!hero) throw new Error(`No hero has the figure ${ske}`);
  const picture = heroPicture(hero);
  await assets.picture.fetch(picture);
  return new Prefab(ske, () =>
    (
      <Sprite picture={picture} width={720} height={960}>
        <Sprite name="Glow" picture={`Atlas/BigTextures/HeroGlow/${hero.draw}`} blend="add" opacity={0} fill />
      </Sprite>
    ).addComponent(Animation, { clips: [breathe], playOnLoad: true }),
  );
}
