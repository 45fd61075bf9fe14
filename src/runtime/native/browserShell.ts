import type { NativeShell } from './NativeShell';

/** The only way on a page opened by plain http, which has no clipboard interface. */
function copyThroughField(text: string): boolean {
  const field = Object.assign(document.createElement('textarea'), { value: text, readOnly: true });
  field.style.cssText = 'position:fixed;opacity:0';
  document.body.append(field);
  field.select();
  const isCopied = document.execCommand('copy');
  field.remove();
  return isCopied;
}

/** A plain browser: it can copy and go back, and carries no outside login. */
export const browserShell: NativeShell = {
  AppActivity: {
    async javaCopy(text) {
      try {
        await navigator.clipboard.writeText(text);
        return true;
      } catch {
        return copyThroughField(text);
      }
    },
    backToFunction: () => history.back(),
  },
};
