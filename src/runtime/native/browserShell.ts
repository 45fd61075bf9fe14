import type { NativeShell } from './NativeShell';

/** The only way on a page opened by plain http, which has no clipboard interface. */
function copyThroughField(text: string): void {
  const field = Object.assign(document.createElement('textarea'), { value: text, readOnly: true });
  field.style.cssText = 'position:fixed;opacity:0';
  document.body.append(field);
  field.select();
  document.execCommand('copy');
  field.remove();
}

/** A plain browser: it can copy and go back, and carries no outside login. */
export const browserShell: NativeShell = {
  AppActivity: {
    javaCopy(text) {
      if (navigator.clipboard) navigator.clipboard.writeText(text).catch(() => copyThroughField(text));
      else copyThroughField(text);
    },
    backToFunction: () => history.back(),
  },
};
