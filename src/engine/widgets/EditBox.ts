import { Component } from '../core/Component';
import { Node } from '../core/Node';
import { Signal } from '../core/Signal';
import { platform, type InputField, type InputRequest } from '../platform';
import { Label } from '../text/Label';
import { touches } from '../touch/touches';
import { Button } from './Button';
import { Mask } from './Mask';

const LINE_HEIGHT = { single: 1.25, several: 1.55 };

/** A text to edit. While it has the focus a field of the system lies over it, for input methods' sake. */
export class EditBox extends Component {
  placeholder = '';
  kind: InputRequest['kind'] = 'text';
  maxLength = 140;
  size = 22;
  color = '#ffffff';
  placeholderColor = '#808080';
  align: InputRequest['font']['align'] = 'left';
  padding = 16;
  /** The player changed the text. */
  readonly onChange = new Signal<[text: string]>();
  readonly onFocus = new Signal<[focused: boolean]>();
  /** The player pressed the enter key. */
  readonly onSubmit = new Signal<[text: string]>();
  private readonly label = new Node().addComponent(Label, { overflow: 'ellipsis' });
  /** Inside the padding. */
  private readonly sheet = new Node();
  private field: InputField | null = null;
  private value = '';

  /** Setting it is silent. */
  get text(): string {
    return this.value;
  }

  set text(text: string) {
    this.value = text;
    this.field?.setText(text);
    this.draw();
  }

  /** It has the focus: what the player types is not complete. */
  get isEditing(): boolean {
    return this.field !== null;
  }

  focus(): void {
    if (this.field || !this.isRunning) return;
    const { placeholder, kind, maxLength, size, lineHeight, color, align } = this;
    const request: InputRequest = {
      text: this.value,
      placeholder,
      kind,
      maxLength,
      font: { size, lineHeight, color, align },
      onInput: (text) => {
        this.value = text;
        this.onChange.emit(text);
      },
      onClose: (confirmed) => this.closed(confirmed),
    };
    this.field = platform().openInput(request, this.sheet.worldBox);
    this.draw();
    this.onFocus.emit(true);
  }

  blur(): void {
    this.field?.close();
  }

  protected override onAttach(): void {
    this.node.addChild(this.sheet).addChild(this.label.node);
    this.node.addComponent(Button, { onClick: () => this.focus() });
  }

  protected override onConfigured(): void {
    const { padding, sheet, label, hasLines } = this;
    const rim = hasLines ? padding : 0;
    sheet.insets = { left: padding, right: padding, top: rim, bottom: rim };
    label.node.insets = { left: 0, right: 0, ...(hasLines && { top: 0 }) };
    label.overflow = hasLines ? 'wrap' : 'ellipsis';
    if (hasLines && !sheet.getComponent(Mask)) sheet.addComponent(Mask);
    this.draw();
  }

  override lateUpdate(): void {
    // The system's field would lie over whatever has come to lie over the box.
    if (this.field && touches.isCovered(this.node)) this.blur();
    this.field?.place(this.sheet.worldBox);
  }

  protected override onDisable(): void {
    this.blur();
  }

  private get hasLines(): boolean {
    return this.kind === 'lines';
  }

  private get lineHeight(): number {
    return this.hasLines ? LINE_HEIGHT.several : LINE_HEIGHT.single;
  }

  private closed(confirmed: boolean): void {
    this.field = null;
    if (!this.isValid) return;
    this.draw();
    this.onFocus.emit(false);
    if (confirmed) this.onSubmit.emit(this.value);
  }

  private draw(): void {
    const shown = this.kind === 'password' ? '•'.repeat(this.value.length) : this.value;
    const { size, lineHeight, align } = this;
    this.label.configure({
      size,
      lineHeight,
      align,
      text: shown || this.placeholder,
      color: shown ? this.color : this.placeholderColor,
    });
    this.label.node.visible = !this.isEditing;
  }
}
