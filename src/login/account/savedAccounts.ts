import { seal, storage } from '@/engine';
import type { ServerAddress, ServerIdentity } from '@/login/messages';
import type { PlatformId } from '@/runtime/config/CommonEnum';

export const loginedAccountKey = 'loginedAccountKey';

/** An account that has entered a server from this device. */
export interface LoginedAccountData extends ServerIdentity, ServerAddress {
  platformId: PlatformId;
  accountName: string;
  /** Missing where the device cannot seal. */
  sealedPassword?: string;
  /** Present there: the password up to its dot. The browser keeps the rest in a cookie. */
  passwordStart?: string;
  /** Written by earlier versions only. */
  password?: string;
  /** The account server that knows this account. */
  httpServerUrl: string;
  /** In seconds. */
  loginTime: number;
}

type Records = Record<string, LoginedAccountData>;

function read(): Records {
  try {
    return JSON.parse(storage.getItem(loginedAccountKey) ?? '{}') ?? {};
  } catch {
    return {};
  }
}

const write = (records: Records) => storage.setItem(loginedAccountKey, JSON.stringify(records));

export const savedAccounts = {
  all: (): LoginedAccountData[] => Object.values(read()),

  /** Of two that are equally new, the one stored first. */
  newest(): LoginedAccountData | undefined {
    return savedAccounts.all().toSorted((a, b) => (b.loginTime || 0) - (a.loginTime || 0))[0];
  },

  /** Replaces the record of that name. The password is stored sealed, or else only up to its dot. */
  async save(record: LoginedAccountData, password: string): Promise<void> {
    const sealedPassword = await seal.close(password);
    const passwordStart = sealedPassword === undefined ? /^[^.]+\./.exec(password)?.[0] : undefined;
    write({ ...read(), [record.accountName]: { ...record, sealedPassword, passwordStart } });
  },

  remove(accountName: string): void {
    const records = read();
    delete records[accountName];
    write(records);
  },

  /** The password, or its start, which the server completes. */
  passwordOf: async ({ sealedPassword, passwordStart, password }: LoginedAccountData): Promise<string | undefined> =>
    sealedPassword === undefined ? (passwordStart ?? password) : seal.open(sealedPassword),

  /** Drops all records if one is not of this account server, and seals the passwords that earlier versions left. */
  check(httpServerUrl: string): void {
    const records = savedAccounts.all();
    const fits = (record?: LoginedAccountData) =>
      record?.serverName !== undefined && record.httpServerUrl === httpServerUrl;
    if (!records.every(fits)) return storage.removeItem(loginedAccountKey);
    for (const { password, ...record } of records)
      if (password !== undefined) void savedAccounts.save(record, password);
  },
};
