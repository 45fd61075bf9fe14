import { Component, element, prefab, Signal, type EditBox, type Node } from '@/engine';
import { caption } from '@/runtime/text';
import { Input, SecondaryButton, SignButton } from '@/ui/kit';
import { UIText } from '@/ui/UIText';

/** A box for a name, with the keys that search for it and that empty it. */
export class SearchLine extends Component {
  box!: EditBox;
  cleanKey!: Node;
  /** Never with an empty text. */
  readonly onSearch = new Signal<[text: string]>();
  readonly onClean = new Signal();

  set hint(hint: string) {
    this.box.configure({ placeholder: hint });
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
        name="BtnSearch"
        sign="search"
        text={caption(UIText.Search)}
        width={SEARCH_KEY_WIDTH}
        height={64}
        right={0}
        onClick={() => line.onBtnEventSearch()}
      />
    </node>
  )),
);
