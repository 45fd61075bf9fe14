import { director } from '../core/director';
import type { Rect } from '../core/geometry';
import type { InputField, InputRequest } from '../platform';
import { cssFont } from '../text/fonts';

const COMPOSING_KEY = 229;

function fieldFor(kind: InputRequest['kind']): HTMLInputElement | HTMLTextAreaElement {
  if (kind === 'lines') return document.createElement('textarea');
  return Object.assign(document.createElement('input'), {
    type: kind === 'number' ? 'text' : kind,
    inputMode: kind === 'number' ? 'numeric' : '',
  });
}

/** Between a field and the edges of what the keyboard leaves free, in pixels. */
const CLEARANCE = 12;

/** Longer than a keyboard takes to go. */
const KEYBOARD_MS = 500;

/** Android's older browsers shrink the page, and the whole game with it, to what the keyboard leaves free. */
function holdPage(): void {
  // At a desk it's the window that has become smaller.
  if (!matchMedia('(pointer: coarse)').matches) return;
  document.body.style.minHeight = `${document.body.getBoundingClientRect().height}px`;
}

const releasePage = () => document.activeElement === document.body && (document.body.style.minHeight = '');

export function openInput(canvas: HTMLCanvasElement, request: InputRequest, at: Rect): InputField {
  const { text, placeholder, kind, maxLength, font } = request;
  const input = Object.assign(fieldFor(kind), {
    value: text,
    placeholder,
    maxLength,
    autocomplete: 'off',
    spellcheck: false,
  });
  // Set in design units and scaled as a whole: phones zoom the page towards a field with small letters. Two fingers would
  // enlarge it, too: what scrolls by itself need not heed the page's own rule.
  input.style.cssText = `position: fixed; margin: 0; padding: 0; border: 0; outline: 0; background: none;
    transform-origin: 0 0; font: ${cssFont('text', false, font.size)}; color: ${font.color}; text-align: ${font.align};
    line-height: ${font.lineHeight}; resize: none; scrollbar-width: none; touch-action: pan-x pan-y`;

  /** How far the picture of the game has moved up, so that the field stands in what the keyboard leaves free. */
  let lift = 0;
  const place = ({ x, y, width, height }: Rect) => {
    const { offsetTop: freeTop, height: freeHeight } = window.visualViewport ?? { offsetTop: 0, height: innerHeight };
    const frame = canvas.getBoundingClientRect();
    const scale = frame.width / director.visibleSize.width;
    const top = frame.bottom + lift - (y + height) * scale;
    // A letter that is higher than the free part scrolls within it.
    const shownHeight = Math.min(height * scale, freeHeight - 2 * CLEARANCE);
    const covered = top + shownHeight + CLEARANCE - freeTop - freeHeight;
    lift = Math.max(covered, Math.min(0, top - freeTop));
    canvas.style.transform = lift === 0 ? '' : `translateY(${-lift}px)`;
    Object.assign(input.style, {
      left: `${frame.left + x * scale}px`,
      top: `${top - lift}px`,
      width: `${width}px`,
      height: `${shownHeight / scale}px`,
      transform: `scale(${scale})`,
    });
  };
  const close = (confirmed: boolean) => {
    if (!input.onblur) return;
    input.onblur = null;
    input.remove();
    canvas.style.transform = '';
    setTimeout(releasePage, KEYBOARD_MS);
    request.onClose(confirmed);
  };
  // Whoever turns to another window for a moment comes back to what he is writing.
  input.onblur = () => document.activeElement !== input && close(false);
  input.oninput = () => request.onInput(input.value);
  input.onkeydown = (event) => {
    event.stopPropagation();
    // Some browsers report the key that ends a composition only after its end, and then tell it by this code alone.
    const isComposing = event.isComposing || event.keyCode === COMPOSING_KEY;
    const submits = event.key === 'Enter' && kind !== 'lines';
    if (!isComposing && (submits || event.key === 'Escape')) close(submits);
  };
  holdPage();
  document.body.append(input);
  // A phone brings a field into view where it stands when it gets the focus.
  place(at);
  input.focus();

  return { place, setText: (value) => (input.value = value), close: () => close(false) };
}
