import { AppLoginType, Language, PackageType, PlatformId } from '@/runtime/config/CommonEnum';

/** What is fixed per build. */
export interface GameSettings {
  version: string;
  packageType: PackageType;
  platformId: PlatformId;
  languageType: Language;
  appLoginType: AppLoginType;
  /** The account server's base address for each package type, ending in a slash. */
  accountServerUrls: Record<PackageType, string>;
  /** The secret that signs requests to the account server. One of ours tells it on request. */
  clientSecure?: string;
}

/** The settings from the build's `VITE_…` variables; the account server is `origin` unless they name another. */
export function readSettings(origin: string, env: Record<string, string | undefined> = import.meta.env): GameSettings {
  const accountServer = (packageName: string) => env[`VITE_ACCOUNT_SERVER_${packageName}`] ?? `${origin}/`;
  return {
    version: env.VITE_VERSION ?? '1.0.0',
    packageType: Number(env.VITE_PACKAGE_TYPE ?? PackageType.BETA),
    platformId: Number(env.VITE_PLATFORM_ID ?? PlatformId.DEFAULT_ACCOUNT),
    languageType: Number(env.VITE_LANGUAGE ?? Language.CHINA),
    appLoginType: Number(env.VITE_APP_LOGIN_TYPE ?? AppLoginType.DEFAULT),
    accountServerUrls: {
      [PackageType.BETA]: accountServer('BETA'),
      [PackageType.BUSINESS]: accountServer('BUSINESS'),
      [PackageType.VERSION]: accountServer('VERSION'),
      [PackageType.OPERATE]: accountServer('OPERATE'),
    },
    clientSecure: env.VITE_CLIENT_SECURE,
  };
}
