import { platform } from './platform';

/** Makes a secret fit for `storage`. Nothing comes back where the device cannot keep a key, or has lost it. */
export const seal = {
  close: (text: string): Promise<string | undefined> =>
    platform()
      .seal.close(text)
      .catch(() => undefined),
  open: (sealed: string): Promise<string | undefined> =>
    platform()
      .seal.open(sealed)
      .catch(() => undefined),
};
