import { director } from '../core/director';
import type { InputField, InputRequest } from '../platform';
import { cssFont } from '../text/fonts';

function fieldFor(kind: InputRequest['kind']): HTMLInputElement | HTMLTextAreaElement {
  if (kind === 'lines') return document.createElement('textarea');
  return Object.assign(document.createElement('input'), {
    type: kind === 'number' ? 'text' : kind,
    inputMode: kind === 'number' ? 'numeric' : '',
  });
}

export function openInput(canvas: HTMLCanvasElement, request: InputRequest): InputField {
  const { text, placeholder, kind, maxLength, font } = request;
  const input = Object.assign(fieldFor(kind), {
    value: text,
    placeholder,
    maxLength,
    autocomplete: 'off',
    spellcheck: false,
  });
  // Set in design units and scaled as a whole: phones zoom the page towards a field with small letters.
  input.style.cssText = `position: fixed; margin: 0; padding: 0; border: 0; outline: 0; background: none;
    transform-origin: 0 0; font: ${cssFont('text', font.size, false)}; color: ${font.color}; text-align: ${font.align};
    line-height: ${font.lineHeight}; resize: none; scrollbar-width: none`;

  const close = (confirmed: boolean) => {
    if (!input.onblur) return;
    input.onblur = null;
    input.remove();
    request.onClose(confirmed);
  };
  input.onblur = () => close(false);
  input.oninput = () => request.onInput(input.value);
  input.onkeydown = (event) => {
    event.stopPropagation();
    const submits = event.key === 'Enter' && kind !== 'lines';
    if (!event.isComposing && (submits || event.key === 'Escape')) close(submits);
  };
  document.body.append(input);
  input.focus({ preventScroll: true });

  return {
    place({ x, y, width, height }) {
      const frame = canvas.getBoundingClientRect();
      const scale = frame.width / director.visibleSize.width;
      Object.assign(input.style, {
        left: `${frame.left + x * scale}px`,
        top: `${frame.bottom - (y + height) * scale}px`,
        width: `${width}px`,
        height: `${height}px`,
        transform: `scale(${scale})`,
      });
    },
    setText: (value) => (input.value = value),
    close: () => close(false),
  };
}
