/** A folded form over the canvas for the page's settings, which live in its address. Returns their present values. */
export function settingsForm<Name extends string>(defaults: Record<Name, string>, hint: string): Record<Name, string> {
  const query = new URLSearchParams(location.search);
  // A copy, so that the loop below leaves the caller's defaults unchanged.
  const values = { ...defaults };
  const form = Object.assign(document.createElement('form'), { title: hint });
  for (const name in values) {
    // The address wins even with an empty value: '?name=' gives '', and the default is used just
    // when the name is absent.
    const value = (values[name] = query.get(name) ?? defaults[name]);
    form.append(` ${name} `, Object.assign(document.createElement('input'), { name, value, size: value.length + 2 }));
  }
  // A button submits its form by default, and a form without action or method loads the same page
  // with its fields as the query. The next call then reads the new values from there.
  form.append(' ', Object.assign(document.createElement('button'), { textContent: 'Play' }));
  const fold = document.createElement('details');
  fold.style.cssText =
    'position: fixed; left: 0; top: 0; padding: 4px; background: #04101a; color: #a3bfc2; font: 12px sans-serif';
  fold.append(Object.assign(document.createElement('summary'), { textContent: 'Settings' }), form);
  document.body.append(fold);
  return values;
}
