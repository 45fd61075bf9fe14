import { Component, element, prefab, Sprite, type Label, type Node } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { Amount, Caption, Chosen, HEAVY_OUTLINE, Name, palette, Pressable, Sign } from '@/ui/kit';
import { WordText } from './WordText';

export interface WordLook {
  id: number;
  /** How many are held or needed. 0 shows none. */
  num?: number;
  /** The hollow where a word is missing. */
  isMissing?: boolean;
  /** Says that it was never found. */
  isUnGet?: boolean;
  isSelected?: boolean;
  isGot?: boolean;
  onTap?: (wordId: number) => void;
}

const KINDS = 4;

/** A piece of written stone, or the hollow where one is missing. */
export const stoneFrame = (id: number, isFound: boolean): string =>
  `Words/${isFound ? 'found' : 'lost'}${(id % KINDS) + 1}`;

export const WORD_SIZE = { width: 168, height: 104 };

/** A word on its piece of stone. */
export class WordItem extends Component {
  button!: Pressable;
  ground!: Sprite;
  label!: Label;
  number!: Label;
  unGetPart!: Node;
  ImgSelected!: Node;
  ImgGet!: Node;
  private word: WordLook | null = null;

  setData(word: WordLook): void {
    const { id, num = 0, isMissing = false, isUnGet = false, isSelected = false, isGot = false, onTap } = word;
    this.word = word;
    this.ground.frame = stoneFrame(id, !isMissing);
    this.label.text = ModelMgr.ActivityCollectWordModel.getItemName(id);
    this.label.color = isMissing ? palette.soft : palette.text;
    this.number.text = num > 0 ? String(num) : '';
    this.unGetPart.active = isUnGet;
    this.ImgSelected.active = isSelected;
    this.ImgGet.active = isGot;
    this.button.enabled = onTap !== undefined;
  }

  onBtnEventClick(): void {
    if (this.word) this.word.onTap?.(this.word.id);
  }
}

export const wordItemPrefab = prefab(WordItem, (item) => (
  <Pressable ref={(button) => (item.button = button)} {...WORD_SIZE} onClick={() => item.onBtnEventClick()}>
    <Sprite ref={(ground) => (item.ground = ground)} fill />
    <Name ref={(label) => (item.label = label)} bold maxWidth={110} overflow="shrink" />
    <Caption ref={(mark) => (item.unGetPart = mark.node)} text={caption(WordText.NotFound)} bottom={10} />
    <Amount ref={(label) => (item.number = label)} outline={HEAVY_OUTLINE} right={12} bottom={6} />
    <Sign ref={(mark) => (item.ImgGet = mark.node)} sign="check" tone="good" right={2} top={2} />
    <Chosen ref={(mark) => (item.ImgSelected = mark.node)} />
  </Pressable>
));

export const WordView = element(wordItemPrefab);
