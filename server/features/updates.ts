import { REMOTE_FOLDER } from '@/runtime/rules/manifest';
import { feature } from '@server/core';
import { contentTypeOf, staticFiles } from '@server/net/staticFiles';
import { UpdateOffer } from '@server/UpdateOffer';

export default feature({
  install(server) {
    const { distDir } = server.options;
    if (!distDir) return;
    const updates = new UpdateOffer(distDir);
    const ownFiles = staticFiles(distDir);

    server.addHttpRoute((request, response, path) => {
      if (!path.startsWith(`/${REMOTE_FOLDER}`)) return false;
      const file = path.slice(`/${REMOTE_FOLDER}`.length);
      const changed = updates.changedFile(file);
      if (!changed) return ownFiles(request, response, `/${file}`);
      response.writeHead(200, { 'Content-Type': contentTypeOf(file), 'Cache-Control': 'no-store' }).end(changed);
      return true;
    });

    server.console.add('offer', {
      usage: '<version> [damaged]',
      about: 'offer a newer client, whole or with a damaged file',
      run(_, version = '', flaw) {
        if (flaw !== undefined && flaw !== 'damaged') throw new Error(`"${flaw}" is not known here`);
        updates.offer(version, flaw === 'damaged');
        return `Version ${version} is on offer. Reload the page to watch the update.`;
      },
    });
  },
});
