/** What browsers have learnt since 2021. Many phones' own are older than 2023, and so is the last one for Windows 7. */
const lacking = {
  findLast(this: unknown[], isMeant: (item: unknown, index: number) => boolean) {
    return this[this.findLastIndex(isMeant)];
  },
  findLastIndex(this: unknown[], isMeant: (item: unknown, index: number) => boolean) {
    let index = this.length - 1;
    while (index >= 0 && !isMeant(this[index], index)) index--;
    return index;
  },
  toReversed(this: unknown[]) {
    return [...this].reverse();
  },
  toSorted(this: unknown[], compare?: (a: unknown, b: unknown) => number) {
    return [...this].sort(compare);
  },
  toSpliced(this: unknown[], ...change: [start: number, count: number, ...items: unknown[]]) {
    const copy = [...this];
    copy.splice(...change);
    return copy;
  },
  with(this: unknown[], index: number, item: unknown) {
    return this.toSpliced(index, 1, item);
  },
};

for (const [name, value] of Object.entries(lacking))
  if (!(name in Array.prototype))
    Object.defineProperty(Array.prototype, name, { value, configurable: true, writable: true });

function timeout(milliseconds: number): AbortSignal {
  const aborter = new AbortController();
  setTimeout(() => aborter.abort(), milliseconds);
  return aborter.signal;
}

if (!('timeout' in AbortSignal)) Object.assign(AbortSignal, { timeout });
// Only what came from the server is cloned.
if (!('structuredClone' in globalThis))
  Object.assign(globalThis, { structuredClone: (value: unknown) => JSON.parse(JSON.stringify(value)) });
