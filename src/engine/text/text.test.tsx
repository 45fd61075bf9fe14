import { beforeEach, expect, test, vi } from 'vitest';
import { finger, runFrames, startHeadless, type HeadlessPlatform } from '../headless';
import {
  Button,
  centreOf,
  director,
  EditBox,
  escapeMarkup,
  fonts,
  Label,
  RichText,
  TouchArea,
  trustMarkup,
  type Node,
} from '..';
import { parseMarkup } from './parseMarkup';
import { typeset } from './typeset';

let platform: HeadlessPlatform;
beforeEach(() => void (platform = startHeadless()));

test.each([
  [
    '<color=#ff0000>a<b>b</c>c</b>d',
    [
      ['a', { color: '#ff0000' }],
      ['b', { color: '#ff0000', bold: true }],
      ['c', { bold: true }],
      ['d', {}],
    ],
  ],
  [
    '<size=30>a<size=20>b</size>c',
    [
      ['a', { size: 30 }],
      ['b', { size: 20 }],
      ['c', { size: 30 }],
    ],
  ],
  [
    '</b><i>1 < 2',
    [
      ['</b>', {}],
      ['<i>', {}],
      ['1 < 2', {}],
    ],
  ],
  [escapeMarkup('<b>&lt;</b>'), [['<b>&lt;</b>', {}]]],
])('%s is read as it should be', (markup, runs) => {
  expect(parseMarkup(trustMarkup(markup)).map(({ text, style }) => [text, style])).toEqual(runs);
});

test.each([
  ['一二三四五，六', ['一二三四', '五，六']],
  ['一二三<u>四五</u>。\n六', ['一二三四', '五。', '六']],
  ['一二<u>三四</u>，五', ['一二三四，', '五']],
  ['一二三四「五」', ['一二三四', '「五」']],
  ['一二三四12345', ['一二三四', '12345']],
  ['一\n\n二', ['一', '', '二']],
])('%j breaks where a reader expects it', (text, lines) => {
  const set = typeset(parseMarkup(trustMarkup(text)), { typeface: 'text', size: 20, bold: false, lineHeight: 1 }, 100);
  expect(set.map((line) => line.pieces.map((piece) => piece.text).join(''))).toEqual(lines);
});

test.each(['wrap', 'shrink', 'ellipsis'] as const)('a long word stays within its width by %s', (overflow) => {
  const label = <Label text={'W'.repeat(30)} size={40} maxWidth={200} overflow={overflow} />;
  expect([label.width <= 200, label.height > 50]).toEqual([true, overflow === 'wrap']);
});

test('text that was measured before its glyphs came is measured again, shown or hidden', async () => {
  const measure = vi.spyOn(fonts, 'measure').mockReturnValue(7);
  vi.spyOn(platform, 'loadGlyphs').mockImplementationOnce(vi.fn().mockResolvedValue([]));
  const [shown, hidden] = [<Label text="龘" size={100} />, <Label text="龘" size={100} active={false} />];
  director.root.addChild(<node>{[shown, hidden]}</node>);
  measure.mockReturnValue(20);
  await vi.waitFor(() => expect(shown.width).toBe(20));
  hidden.active = true;
  expect(hidden.width).toBe(20);
  measure.mockRestore();
});

test('a link takes its touch; the text beside it lets a touch through', () => {
  const [onLink, onClick] = [vi.fn(), vi.fn()];
  const node = <RichText text={trustMarkup("请先阅读并且同意<on click='open' param='1'>协议</on>")} onLink={onLink} />;
  director.root.addChild(
    <Button fill onClick={onClick}>
      {node}
    </Button>,
  );
  for (const { box } of node.requireComponent(RichText).links) finger.tap(node.toWorld(centreOf(box)));
  finger.tap(node);
  expect([onLink.mock.calls, onClick.mock.calls.length]).toEqual([[[{ name: 'open', param: '1' }]], 1]);
});

test('an edit box takes typed text after a tap, and shows a password as dots', () => {
  const onSubmit = vi.fn();
  const node = director.root.addChild(
    <EditBox width={300} height={56} kind="password" placeholder="密码" onSubmit={onSubmit} />,
  );
  finger.tap(node);
  platform.type('abc', true);
  expect([onSubmit.mock.calls, node.requireComponent(Label).text]).toEqual([[['abc']], '•••']);
});

test('typing goes on under a toast and beside a popup, and ends under what keeps touches from the box', () => {
  const box = director.root.addChild(<EditBox width={300} height={56} />);
  finger.tap(box);
  const goesOnUnder = (cover: Node) => {
    director.root.addChild(cover);
    runFrames();
    return platform.isEditing;
  };
  expect([
    goesOnUnder(<Label text="上线了" />),
    goesOnUnder(<TouchArea width={100} height={200} x={250} />),
    goesOnUnder(<TouchArea fill />),
  ]).toEqual([true, true, false]);
});
