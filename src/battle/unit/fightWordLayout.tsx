import { Label, prefab, Sprite, type Prefab } from '@/engine';
import { palette } from '@/ui/kit';
import { FightWord } from './FightWord';

/** Outlined, so that a word can be read on any ground and over any blast. */
export const fightWordPrefab = (magnification: number, outlineColor: string = palette.night): Prefab<FightWord> =>
  prefab(FightWord, (word) => {
    word.magnification = magnification;
    return (
      <node>
        <node ref={(node) => (word.lane = node)}>
          <Sprite ref={(sprite) => (word.bgIcon = sprite)} width={170} height={30} />
          <Label ref={(label) => (word.content = label)} bold outline={{ color: outlineColor, width: 4 }} />
        </node>
      </node>
    );
  });
