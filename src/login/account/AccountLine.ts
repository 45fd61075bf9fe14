import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import type { AccountData, AccountForm, AccountPath, Signed } from '@/login/messages';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { GameMgr } from '@/runtime/start/GameMgr';
import { TimeMgr } from '@/runtime/TimeMgr';
import { UIManager } from '@/ui/UIManager';

type SignedPath = { [Path in AccountPath]: AccountForm<Path> extends Signed ? Path : never }[AccountPath];

interface Handlers<Path extends AccountPath> {
  onSuccess?: (data: AccountData<Path>) => void;
  onFailure?: () => void;
  /** Leaves the screen free while it waits, and shows no tip when the server is out of reach. */
  quiet?: boolean;
}

const getTargetMd5 = (text: string): string => bytesToHex(md5(utf8ToBytes(text)));

/** Typed requests to the account server, with their signature and the mask that blocks the screen meanwhile. */
export class AccountLine {
  private CLIENT_SECURE = GameMgr.clientSecure;

  ask<Path extends AccountPath>(path: Path, form: AccountForm<Path>, handlers: Handlers<Path>): void {
    post(path, form, handlers);
  }

  /** The first one fetches the secret, unless the build carries it. */
  askSigned<Path extends SignedPath>(
    path: Path,
    form: Omit<AccountForm<Path>, keyof Signed>,
    handlers: Handlers<Path>,
  ): void {
    const send = (secret: string) => {
      const time = Math.trunc(TimeMgr.now());
      post(path, { ...form, time, sign: getTargetMd5(`${time}${secret}`) }, handlers);
    };
    if (this.CLIENT_SECURE) return send(this.CLIENT_SECURE);
    post('clientSettings', {}, { ...handlers, onSuccess: (data) => send((this.CLIENT_SECURE = data.CLIENT_SECURE)) });
  }
}

function post<Path extends AccountPath>(
  path: Path,
  form: object,
  { onSuccess, onFailure, quiet }: Handlers<Path>,
): void {
  if (quiet) return NetworkMgr.SendHttpMsg<AccountData<Path>>(path, { ...form }, ({ data }) => onSuccess?.(data));
  const liftMask = UIManager.showCommonMaskPanel();
  NetworkMgr.SendHttpMsg<AccountData<Path>>(
    path,
    { ...form },
    ({ data }) => {
      liftMask();
      onSuccess?.(data);
    },
    () => {
      liftMask();
      onFailure?.();
    },
  );
}
