import { Component } from '../core/Component';
import type { Rect } from '../core/geometry';
import { fonts, SET_SIZE, type Typeface } from './fonts';
import type { Run } from './parseMarkup';
import { TextCanvas, type Painting } from './TextCanvas';
import { typeset, type Line, type Piece, type TextStyle } from './typeset';

export type TextAlign = 'left' | 'center' | 'right';

interface Look extends TextStyle {
  color: string;
  align: TextAlign;
  maxWidth: number;
  outline: { color: string; width: number } | null;
}

const ALIGN_SHARE = { left: 0, center: 0.5, right: 1 };
/** From the middle of a line down to its baseline, as a share of the size. */
const BASELINE = 0.37;
/** Room for glyphs that reach beyond their line, as a share of the size. */
const BLEED = 0.2;

/**
 * What labels and rich text share. The node takes the text's size at once, active or not; a width given to the
 * node, or else `maxWidth`, is where lines break. Painting waits for the frame that shows the text.
 */
export abstract class TextView extends Component {
  private static readonly unpainted = new Set<TextView>();
  private static readonly running = new Set<TextView>();
  private static fontVersion = 0;
  private static pixelsPerUnit = 1;

  protected lines: Line[] = [];
  protected readonly look: Look = {
    typeface: 'text',
    size: 22,
    bold: false,
    lineHeight: 1.25,
    color: '#ffffff',
    align: 'center',
    maxWidth: Infinity,
    outline: null,
  };
  private readonly canvas = new TextCanvas();
  private block = { width: 0, height: 0, limit: Infinity, fontVersion: 0 };
  private paintedAt = 0;
  private configuring = false;

  static {
    fonts.changed.add(() => {
      TextView.fontVersion++;
      for (const view of TextView.running) view.refresh();
    });
  }

  /** @internal Paints the texts that changed, just before a frame is drawn. */
  static paintAll(pixelsPerUnit: number): void {
    const due = pixelsPerUnit === TextView.pixelsPerUnit ? TextView.unpainted : TextView.running;
    TextView.pixelsPerUnit = pixelsPerUnit;
    const paintings = Array.from(due, (view) => view.painting());
    TextCanvas.paint(paintings, pixelsPerUnit);
    TextView.unpainted.clear();
  }

  /** The text as a reader sees it, without tags. */
  get plainText(): string {
    return this.runs()
      .map((run) => run.text)
      .join('');
  }

  get size(): number {
    return this.look.size;
  }

  set size(size: number) {
    this.restyle('size', size);
  }

  get color(): string {
    return this.look.color;
  }

  set color(color: string) {
    this.restyle('color', color);
  }

  get bold(): boolean {
    return this.look.bold;
  }

  set bold(bold: boolean) {
    this.restyle('bold', bold);
  }

  get typeface(): Typeface {
    return this.look.typeface;
  }

  set typeface(typeface: Typeface) {
    this.restyle('typeface', typeface);
  }

  get align(): TextAlign {
    return this.look.align;
  }

  set align(align: TextAlign) {
    this.restyle('align', align);
  }

  /** As a multiple of the size. */
  get lineHeight(): number {
    return this.look.lineHeight;
  }

  set lineHeight(lineHeight: number) {
    this.restyle('lineHeight', lineHeight);
  }

  get maxWidth(): number {
    return this.look.maxWidth;
  }

  set maxWidth(maxWidth: number) {
    this.restyle('maxWidth', maxWidth);
  }

  get outline(): Look['outline'] {
    return this.look.outline;
  }

  set outline(outline: Look['outline']) {
    this.restyle('outline', outline);
  }

  protected abstract runs(): Run[];

  /** @internal Sets the text once, after all members. */
  override configure(members: object): void {
    this.configuring = true;
    super.configure(members);
    this.configuring = false;
    this.refresh();
  }

  protected override onAttach(): void {
    this.node.addDrawing(this.canvas.sprite);
    this.node.on('resize', () => (this.limit === this.block.limit ? this.place() : this.refresh()));
  }

  protected override onEnable(): void {
    TextView.running.add(this);
    if (this.block.fontVersion !== TextView.fontVersion) this.refresh();
    else if (this.paintedAt !== TextView.pixelsPerUnit) TextView.unpainted.add(this);
  }

  protected override onDisable(): void {
    TextView.running.delete(this);
    TextView.unpainted.delete(this);
  }

  protected override onDestroy(): void {
    this.canvas.free();
  }

  protected setLines(limit: number): Line[] {
    return typeset(this.runs(), this.look, limit);
  }

  /** Without breaks of its own, and as much smaller as that takes. */
  protected setShrunk(limit: number): Line[] {
    const set = (size: number) => typeset(this.runs(), { ...this.look, size }, Infinity);
    const lines = set(this.size);
    const width = Math.max(...lines.map((line) => line.width));
    return width <= limit ? lines : set(Math.max(1, Math.floor((this.size * limit) / width)));
  }

  protected refresh(): void {
    if (this.configuring || !this.isValid) return;
    const { limit } = this;
    this.lines = this.setLines(limit);
    const width = Math.ceil(Math.max(...this.lines.map((line) => line.width)));
    const height = Math.ceil(this.lines.reduce((sum, line) => sum + line.height, 0));
    this.block = { width, height, limit, fontVersion: TextView.fontVersion };
    this.paintedAt = 0;
    if (this.isRunning) TextView.unpainted.add(this);
    this.node.fitContent(width, height);
    this.place();
    for (const { pieces } of this.lines) for (const { font, text } of pieces) void fonts.require(font, text);
  }

  /** Every piece with its box in the node's space. */
  protected placedPieces(): { piece: Piece; line: Line; box: Rect }[] {
    const { x: left, y: top } = this.blockCorner;
    let y = top;
    return this.lines.flatMap((line) => {
      const x = left + (this.block.width - line.width) * ALIGN_SHARE[this.align];
      y -= line.height;
      return line.pieces.map((piece) => ({
        piece,
        line,
        box: { x: x + piece.x, y, width: piece.width, height: line.height },
      }));
    });
  }

  protected place(): void {
    const { x, y } = this.blockCorner;
    this.canvas.sprite.position.set(x - this.margin, -y - this.margin);
  }

  private get limit(): number {
    // A stretched node has no width until it has a parent.
    return this.node.hasGivenWidth && this.node.width > 0 ? this.node.width : this.maxWidth;
  }

  private get margin(): number {
    return Math.ceil(this.size * BLEED + (this.outline?.width ?? 0));
  }

  /** The text's upper left corner in the node's space. In a node of a given height it stands in the middle. */
  private get blockCorner() {
    const { x, y, width, height } = this.node.localBox;
    return { x: x + (width - this.block.width) * ALIGN_SHARE[this.align], y: y + (height + this.block.height) / 2 };
  }

  private restyle<K extends keyof Look>(key: K, value: Look[K]): void {
    if (this.look[key] === value) return;
    this.look[key] = value;
    this.refresh();
  }

  private painting(): Painting {
    const { canvas, margin, block } = this;
    this.paintedAt = TextView.pixelsPerUnit;
    const width = block.width && block.width + 2 * margin;
    return { canvas, width, height: block.height + 2 * margin, paint: (context) => this.paint(context) };
  }

  private paint(context: CanvasRenderingContext2D): void {
    const { margin, outline, blockCorner } = this;
    context.translate(margin - blockCorner.x, margin + blockCorner.y);
    if (outline) Object.assign(context, { strokeStyle: outline.color, lineJoin: 'round' });
    for (const { piece, line, box } of this.placedPieces()) {
      const scale = piece.size / SET_SIZE;
      context.save();
      context.translate(box.x, -box.y - box.height / 2 + line.size * BASELINE);
      context.scale(scale, scale);
      context.font = piece.font;
      context.fillStyle = piece.style.color ?? this.color;
      if (outline) {
        context.lineWidth = (outline.width * 2) / scale;
        context.strokeText(piece.text, 0, 0);
      }
      context.fillText(piece.text, 0, 0);
      if (piece.style.underline) context.fillRect(0, SET_SIZE * 0.18, box.width / scale, SET_SIZE / 16);
      context.restore();
    }
  }
}
