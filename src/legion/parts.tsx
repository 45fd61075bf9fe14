import {
  Component,
  element,
  prefab,
  Signal,
  Sprite,
  type EditBox,
  type Label,
  type Node,
  type Props,
  type Ref,
} from '@/engine';
import { caption } from '@/runtime/text';
import { Caption, grid, Input, Name, Row, SecondaryButton, SignButton, type BoxProps } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';
import { LegionText } from './LegionText';

export const ROOM = 'Places/room-legion';
/** From the content's edge to what stands beside the side tabs. */
export const BESIDE_TABS = 192;
/** From the content's foot to what stands above its keys. */
export const ABOVE_KEYS = grid.keyHeight + grid.gap;
/** A key inside a row of a list. */
export const ROW_KEY = { height: 56, textSize: 22 };

export class LegionBadge extends Sprite {
  set badgeId(badgeId: number) {
    this.frame = frames.getSpriteFrameOfLegionBadge(badgeId);
  }
}

export const Badge = ({ size, ...props }: Props<LegionBadge> & { size: number }) => (
  <LegionBadge name="Badge" width={size} height={size} {...props} />
);

/** A caption and its value, on one line. */
export const Fact = ({ text, valueRef, ...props }: BoxProps & { text: LegionText; valueRef: Ref<Label>['ref'] }) => (
  <Row gap={4} {...props}>
    <Caption text={caption(text)} />
    <Name ref={valueRef} maxWidth={256} overflow="shrink" />
  </Row>
);

/** A box for a name, with the keys that search for it and that empty it. */
export class SearchLine extends Component {
  box!: EditBox;
  cleanKey!: Node;
  /** Never with an empty text. */
  readonly onSearch = new Signal<[text: string]>();
  readonly onClean = new Signal();

  set hint(hint: LegionText) {
    this.box.configure({ placeholder: caption(hint) });
  }

  onTextChanged(): void {
    this.cleanKey.active = this.box.text !== '';
  }

  onBtnEventSearch(): void {
    if (this.box.text !== '') this.onSearch.emit(this.box.text);
  }

  onBtnEventClean(): void {
    this.empty();
    this.onClean.emit();
  }

  /** Silent. */
  empty(): void {
    this.box.text = '';
    this.onTextChanged();
  }
}

const SEARCH_KEY_WIDTH = 148;

export const SearchLineView = element(
  prefab(SearchLine, (line) => (
    <node height={64}>
      <Input
        ref={(box) => (line.box = box)}
        name="SearchBox"
        maxLength={20}
        left={0}
        right={SEARCH_KEY_WIDTH + 12}
        height={64}
        onChange={() => line.onTextChanged()}
        onSubmit={() => line.onBtnEventSearch()}
      >
        <SignButton
          ref={(key) => (line.cleanKey = key.node)}
          name="BtnClean"
          sign="close"
          size={24}
          tone="soft"
          right={0}
          active={false}
          onClick={() => line.onBtnEventClean()}
        />
      </Input>
      <SecondaryButton
        sign="search"
        text={caption(LegionText.Search)}
        width={SEARCH_KEY_WIDTH}
        height={64}
        right={0}
        onClick={() => line.onBtnEventSearch()}
      />
    </node>
  )),
);
