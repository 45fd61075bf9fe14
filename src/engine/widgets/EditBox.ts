import { Component } from '../core/Component';
import { Node } from '../core/Node';
import { Signal } from '../core/Signal';
import { platform, type InputField, type InputRequest } from '../platform';
import { Label } from '../text/Label';
import { Button } from './Button';

/** One line of text to edit. While it has the focus a field of the system lies over it, for input methods' sake. */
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

  focus(): void {
    if (this.field || !this.isRunning) return;
    const { placeholder, kind, maxLength, size, color, align } = this;
    this.field = platform().openInput({
      text: this.value,
      placeholder,
      kind,
      maxLength,
      font: { size, color, align },
      onInput: (text) => {
        this.value = text;
        this.onChange.emit(text);
      },
      onClose: (confirmed) => this.closed(confirmed),
    });
    this.lateUpdate();
    this.draw();
    this.onFocus.emit(true);
  }

  blur(): void {
    this.field?.close();
  }

  protected override onAttach(): void {
    this.node.addChild(this.label.node);
    this.node.addComponent(Button, { onClick: () => this.focus() });
  }

  protected override onConfigured(): void {
    this.label.node.insets = { left: this.padding, right: this.padding };
    this.draw();
  }

  override lateUpdate(): void {
    if (!this.field) return;
    const box = this.node.worldBox;
    this.field.place({ ...box, x: box.x + this.padding, width: box.width - 2 * this.padding });
  }

  protected override onDisable(): void {
    this.blur();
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
    const { size, align } = this;
    this.label.configure({
      size,
      align,
      text: shown || this.placeholder,
      color: shown ? this.color : this.placeholderColor,
    });
    this.label.node.visible = this.field === null;
  }
}
