/*
 * Keeps the page number in an editable box and turns key touches into requests. Typing only
 * changes the number held here; the step and jump keys emit onTurn, and the owner reports the page
 * actually on show through show().
 */
import { clamp, Component, element, prefab, Signal, type EditBox, type Label } from '@/engine';
import { typedNumber } from '@/runtime/rules/numbers';
import { PageKeys } from '@/ui/controls';

/** Leafs through pages, or goes to one that is typed. Without pages it is hidden. */
export class PageBar extends Component {
  pageBox!: EditBox;
  total!: Label;
  /** The player asks for this page, from 1. */
  readonly onTurn = new Signal<[page: number]>();
  /**
   * The number in the box, which after typing may differ from the page on show.
   */
  private page = 1;
  private pageLength = 0;

  show(page: number, pageLength: number): void {
    this.pageLength = pageLength;
    this.node.active = pageLength > 0;
    this.total.text = `/${pageLength}`;
    // A refresh in the middle of typing must not overwrite the digits.
    if (!this.pageBox.isEditing) this.write(page);
  }

  onTyped(): void {
    // With 7 pages, 12 becomes 7; a result of 0 or NaN falls back to the former number.
    this.write(clamp(typedNumber(this.pageBox.text) || this.page, 1, this.pageLength));
  }

  /**
   * Counts from the number in the box: after typing 5, a step of 1 asks for 6 and the jump key,
   * with 0, asks for 5 itself.
   */
  turnBy(pages: number): void {
    this.onTurn.emit(clamp(this.page + pages, 1, this.pageLength));
  }

  private write(page: number): void {
    this.page = page;
    this.pageBox.text = String(page);
  }
}

export const PageBarView = element(
  prefab(PageBar, (bar) => (
    <PageKeys
      active={false}
      boxRef={(box) => (bar.pageBox = box)}
      totalRef={(label) => (bar.total = label)}
      onTyped={() => bar.onTyped()}
      onStep={(pages) => bar.turnBy(pages)}
      onJump={() => bar.turnBy(0)}
    />
  )),
);
