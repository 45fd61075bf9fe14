import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import * as v from 'valibot';
import { compareVersions, describeFile, Manifest, MANIFEST_FILE, Version } from '@/runtime/rules/manifest';

/** What the server hands out as the newest version: its own build, until it is told to offer a newer one. */
export class UpdateOffer {
  private reissued = new Map<string, Buffer>();

  constructor(private readonly clientFolder: string) {}

  /**
   * Offers the server's own build under a higher number, with page and tables changed so that there is something to
   * download. In a `damaged` offer the page does not match its checksum.
   */
  offer(version: string, damaged = false): void {
    const own = v.parse(Manifest, JSON.parse(this.ownFile(MANIFEST_FILE).toString()));
    if (!v.is(Version, version) || compareVersions(own.version, version) >= 0) {
      throw new Error(`Name a version above ${own.version}`);
    }
    const reissued = new Map<string, Buffer>();
    const reissue = (path: string, ending: string) => {
      const data = Buffer.concat([this.ownFile(path), Buffer.from(ending)]);
      own.files[path] = describeFile(data);
      reissued.set(path, data);
    };
    for (const path of Object.keys(own.files)) if (path.startsWith('Config/')) reissue(path, '\n');
    reissue('index.html', `<!-- ${version} -->\n`);
    if (damaged) reissued.set('index.html', Buffer.from('damaged on the way'));
    this.reissued = reissued.set(MANIFEST_FILE, Buffer.from(JSON.stringify({ ...own, version })));
  }

  /** The offered file, where it is not the server's own. */
  changedFile(path: string): Buffer | undefined {
    return this.reissued.get(path);
  }

  private ownFile(path: string): Buffer {
    return readFileSync(join(this.clientFolder, path));
  }
}
