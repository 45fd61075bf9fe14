/** One entry of a recycling list. */
export class ContentItemData<T> {
  itemIndex = 0;

  constructor(
    /** The caller's own; the list never changes it. */
    public data: T,
    /** The row's kind: an index into the list's `listPrefab`. */
    public prefabIndex = 0,
    /** The row's extent along the scroll axis. */
    public size = 0,
    /** Its extent across that axis. */
    public lineSize = 0,
  ) {}
}
