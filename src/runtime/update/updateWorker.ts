import { downloadedFile } from './downloadedFile';

/** The little of a service worker's scope that is used here; the project's types are those of a page. */
declare const self: {
  location: Location;
  skipWaiting(): Promise<void>;
  oninstall: () => void;
  onfetch: (event: { request: Request; respondWith(response: Promise<Response>): void }) => void;
};

// The search paths stand in the worker's own address: registering it anew is the one step that switches versions.
const searchPaths = new URLSearchParams(self.location.search).getAll('path');

self.oninstall = () => void self.skipWaiting();

self.onfetch = (event) => {
  const { request } = event;
  if (request.method !== 'GET' || new URL(request.url).origin !== self.location.origin) return;
  event.respondWith(downloadedFile(request, searchPaths).then((file) => file ?? fetch(request)));
};
