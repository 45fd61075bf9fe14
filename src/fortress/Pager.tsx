import { Component, element, prefab, Signal, type EditBox, type Label } from '@/engine';
import { showTip } from '@/runtime/text';
import { PageKeys } from '@/ui/controls';
import { Plate, Row } from '@/ui/kit';
import { FortressText } from './FortressText';

/** Asks for another page, or says why there is none. It shows the new one only when it is told to. */
export class Pager extends Component {
  pageBox!: EditBox;
  total!: Label;
  readonly onTurn = new Signal<[page: number]>();
  private page = 0;
  private last = 1;

  /** A number that is being typed stays until the page turns. */
  show(page: number, last: number): void {
    if (page !== this.page) this.pageBox.text = String(page);
    this.page = page;
    this.last = last;
    this.total.text = `/${last}`;
  }

  step(pages: -1 | 1): void {
    if (pages < 0 && this.page <= 1) showTip(FortressText.FirstPage);
    else if (pages > 0 && this.page >= this.last) showTip(FortressText.LastPage);
    else this.onTurn.emit(this.page + pages);
  }

  jump(): void {
    const page = Number(this.pageBox.text);
    if (Number.isInteger(page) && page >= 1 && page <= this.last) return this.onTurn.emit(page);
    this.pageBox.text = String(this.page);
    showTip(FortressText.NoSuchPage);
  }
}

export const PagerView = element(
  prefab(Pager, (pager) => (
    <Row paddingX={12} paddingY={8}>
      <Plate fill />
      <PageKeys
        boxRef={(box) => (pager.pageBox = box)}
        totalRef={(label) => (pager.total = label)}
        onStep={(pages) => pager.step(pages)}
        onJump={() => pager.jump()}
      />
    </Row>
  )),
);
