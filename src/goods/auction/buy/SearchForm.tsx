/*
 * Gathers the search terms and signals when a search is wanted. The name and level boxes hold
 * their own values and are read when terms is called, while the chosen qualities are kept in a
 * field. Submitting the name, the search key, a choice of qualities and a reset emit onSearch,
 * which carries no data: the listener reads terms itself. Typing a level or clearing the name
 * starts no search.
 */
import { clamp, Component, element, prefab, Signal, type EditBox, type Node } from '@/engine';
import { AuctionText } from '@/goods/auction/AuctionText';
import type { AuctionSearch } from '@/goods/auction/messages';
import { typedNumber } from '@/runtime/rules/numbers';
import { caption } from '@/runtime/text';
import { NumberInput, QUALITIES, qualityFilter, type FilterPopup } from '@/ui/controls';
import { Body, Caption, Chosen, Column, grid, Input, QuietButton, Row, SecondaryButton, SignButton } from '@/ui/kit';
import { WidgetText } from '@/ui/WidgetText';

/**
 * Both the limits for typed levels and the values that stand in for an empty box.
 */
const LEVELS = { least: 1, most: 60 };

/** Name, levels and qualities of what the player is looking for. */
export class SearchForm extends Component {
  filter!: FilterPopup;
  nameBox!: EditBox;
  clearKey!: Node;
  minLevelBox!: EditBox;
  maxLevelBox!: EditBox;
  qualityMark!: Node;
  /** The player wants to see what fits. */
  readonly onSearch = new Signal();
  /**
   * Replaced as a whole, never changed in place, since it begins as the shared QUALITIES list.
   */
  private qualities = QUALITIES;

  get terms(): Pick<AuctionSearch, 'searchName' | 'minUseLevel' | 'maxUseLevel' | 'qualityRange'> {
    // Levels are read as they stand in the boxes; the limits are applied only when editing ends.
    // The qualities go out highest first, in a sorted copy that leaves the kept list alone.
    return {
      searchName: this.nameBox.text,
      minUseLevel: typedNumber(this.minLevelBox.text) || LEVELS.least,
      maxUseLevel: typedNumber(this.maxLevelBox.text) || LEVELS.most,
      qualityRange: this.qualities.toSorted((a, b) => b - a),
    };
  }

  onNameChanged(): void {
    this.clearKey.active = this.nameBox.text !== '';
  }

  clearName(): void {
    this.nameBox.text = '';
    // Hides the clear key directly, without relying on the box to report a change made by code.
    this.onNameChanged();
  }

  /**
   * The lower level gives way to the upper one: with 40 as the upper, a typed 50 becomes 40.
   */
  onMinLevelTyped(): void {
    const { minUseLevel, maxUseLevel } = this.terms;
    this.minLevelBox.text = String(clamp(minUseLevel, LEVELS.least, maxUseLevel));
  }

  /**
   * Here the upper level gives way: with 20 as the lower, a typed 10 becomes 20, and 99 becomes
   * 60. Each handler rewrites only its own box, so the one not being edited stays put.
   */
  onMaxLevelTyped(): void {
    const { minUseLevel, maxUseLevel } = this.terms;
    this.maxLevelBox.text = String(clamp(maxUseLevel, minUseLevel, LEVELS.most));
  }

  onClickQuality(): void {
    // The popup opens with the present choice, and the search waits until it hands back a new one.
    this.filter.open([qualityFilter(this.qualities)], (qualities) => this.searchFor(qualities));
  }

  onClickReset(): void {
    this.clearName();
    this.minLevelBox.text = String(LEVELS.least);
    this.maxLevelBox.text = String(LEVELS.most);
    // Has to come last, because it emits onSearch and the listener reads the boxes at that moment;
    // earlier, the search would still use the old levels.
    this.searchFor(QUALITIES);
  }

  private searchFor(qualities: readonly number[]): void {
    this.qualities = qualities;
    // The mark shows only while some quality is left out; with all of them chosen there is no
    // filter to point at.
    this.qualityMark.active = qualities.length < QUALITIES.length;
    this.onSearch.emit();
  }
}

/**
 * The dash between the boxes takes what two of these widths leave of the side column, so changing
 * the width keeps the row filled.
 */
const LEVEL_BOX = { width: 70, height: 56, size: 22, maxLength: 3 };
/**
 * The quality key spreads this first and then sets its own width, so there the 80 doesn't apply.
 */
const KEY = { width: 80, height: 64, textSize: 22 };

/**
 * The level boxes start with the same numbers that terms falls back to, and the marks for a name
 * and for qualities start hidden, matching a form with nothing narrowed down.
 */
export const SearchFormView = element(
  prefab(SearchForm, (form) => (
    <Column align="start" gap={10}>
      <Input
        ref={(box) => (form.nameBox = box)}
        name="SearchName"
        placeholder={caption(AuctionText.SearchHint)}
        width={grid.sideTab}
        size={20}
        padding={12}
        maxLength={12}
        onChange={() => form.onNameChanged()}
        onSubmit={() => form.onSearch.emit()}
      >
        <SignButton
          ref={(key) => (form.clearKey = key.node)}
          name="BtnClear"
          sign="close"
          size={24}
          tone="soft"
          width={44}
          right={0}
          active={false}
          onClick={() => form.clearName()}
        />
      </Input>
      <Caption text={caption(AuctionText.Levels)} />
      <Row gap={0}>
        <NumberInput
          ref={(box) => (form.minLevelBox = box)}
          name="MinLevel"
          text={String(LEVELS.least)}
          {...LEVEL_BOX}
          onEnd={() => form.onMinLevelTyped()}
        />
        <Body text="–" tone="muted" width={grid.sideTab - 2 * LEVEL_BOX.width} />
        <NumberInput
          ref={(box) => (form.maxLevelBox = box)}
          name="MaxLevel"
          text={String(LEVELS.most)}
          {...LEVEL_BOX}
          onEnd={() => form.onMaxLevelTyped()}
        />
      </Row>
      <QuietButton
        sign="filter"
        text={caption(WidgetText.Quality)}
        {...KEY}
        width={grid.sideTab}
        onClick={() => form.onClickQuality()}
      >
        <Chosen ref={(mark) => (form.qualityMark = mark.node)} active={false} />
      </QuietButton>
      <Row>
        <QuietButton text={caption(AuctionText.Reset)} {...KEY} onClick={() => form.onClickReset()} />
        <SecondaryButton text={caption(AuctionText.Search)} {...KEY} onClick={() => form.onSearch.emit()} />
      </Row>
    </Column>
  )),
);
