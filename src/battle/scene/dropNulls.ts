/** Takes out, at every depth, the fields that came as `null`: they count as absent. */
export function dropNulls(value: unknown): void {
  if (typeof value !== 'object' || value === null) return;
  for (const [key, field] of Object.entries(value)) {
    if (field === null) Reflect.deleteProperty(value, key);
    else dropNulls(field);
  }
}
