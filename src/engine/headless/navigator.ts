// PixiJS asks for it while it is imported, and Node 20 has none.
if (!('navigator' in globalThis))
  Object.assign(globalThis, { navigator: { userAgent: 'node', platform: 'node', maxTouchPoints: 0 } });
