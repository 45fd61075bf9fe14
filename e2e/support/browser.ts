import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

/** Small, since every pixel is drawn in software. The longest is a phone with a notch. */
export const WINDOWS = {
  '20x9': { width: 1200, height: 540 },
  '16x9': { width: 960, height: 540 },
  '4x3': { width: 960, height: 720 },
};
/** What notch and home bar take there. Such a phone keeps both sides free, whichever way round it is held. */
export const NOTCH = { left: 65, right: 65, top: 0, bottom: 29 };

export const PHONE = {
  viewport: WINDOWS['16x9'],
  deviceScaleFactor: 1,
  hasTouch: true,
  isMobile: true,
  locale: 'zh-CN',
};

/** Leads to this machine, but the browser takes it for another one: by http, its pages are not secure. */
export const NETWORK_HOST = 'long-watch.test';

const onPath = (name: string) => (process.env.PATH ?? '').split(delimiter).map((folder) => join(folder, name));

export const launchOptions = {
  executablePath:
    process.env.CHROMIUM_PATH || ['chromium', 'chromium-browser', 'google-chrome'].flatMap(onPath).find(existsSync),
  args: [
    '--use-angle=swiftshader',
    '--enable-unsafe-swiftshader',
    '--disable-accelerated-2d-canvas',
    '--disable-audio-output',
    '--no-proxy-server',
    `--host-resolver-rules=MAP ${NETWORK_HOST} 127.0.0.1`,
  ],
};
