// Every element of the kit in every state.
import { NineSlice, Solid, trustMarkup, type Children } from '@/engine';
import * as Kit from '@/ui/kit';
import { Caption, Column, Grid, grid, palette, Row } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { startDevClient } from './startDevClient';

/**
 * Sets the width of the dividers and of the grid of signs. There a cell takes a twelfth, 104.5,
 * and the gap is 0, so twelve cells fill a line exactly.
 */
const WIDTH = 1254;
/**
 * A sample price that `keys` copies for its priced button, replacing `enough` to show both
 * outcomes.
 */
const PRICE = { frame: 'Common/Common_icon_sapphire', amount: '50', enough: true };

/**
 * Puts a title and a divider above its children. The column aligns to the start, so blocks of
 * different widths share a left edge.
 */
const Section = ({ title, children }: { title: string; children: Children }) => (
  <Column name={title} align="start" gap={16}>
    <Kit.DialogTitle text={title} />
    <Kit.Divider width={WIDTH} />
    {children}
  </Column>
);

/**
 * Sets a caption under a sample, which makes the name to use in code readable on the page, such as
 * a palette colour or a frame.
 */
const Noted = ({ note, children }: { note: string; children: Children }) => (
  <Column gap={4}>
    {children}
    <Caption text={note} />
  </Column>
);

/**
 * The count badge, passed as a child to the buttons that are to carry one.
 */
const point = (count: number) => <Kit.RedPointView count={count} />;

/**
 * Draws one kind of button in six states: plain, pressed, closed, with a price, with a count and
 * with a sign. It is typed by `PrimaryButton`, so another kind can be passed only if it accepts
 * the same props. `count` does two jobs: it is the number on the badge, and it decides whether the
 * price is affordable. The calls pass 1, 12 and 120, so badges of one, two and three digits
 * appear, and only the last row shows a price that is too high.
 */
const keys = (Key: typeof Kit.PrimaryButton, text: string, sign: Kit.SignName, count: number) => (
  <Row gap={16}>
    <Key text={text} />
    <Key text={text} ref={(key) => key.onPressed.emit(true)} />
    <Key text={text} closed />
    <Key text="购买" price={{ ...PRICE, enough: count < 99 }} />
    <Key text={text}>{point(count)}</Key>
    <Key text={text} sign={sign} width={214} />
  </Row>
);

/**
 * A row of a member list whose position decides its state: index 2 is the chosen row and index 3
 * the player's own, with its rank number in the warm tone. The list needs at least four names to
 * show both. The number shown is the index plus one.
 */
const listRow = (name: string, index: number) => (
  <Kit.ListRow width={700} ref={(row) => row.draw(index, { chosen: index === 2, own: index === 3 })}>
    <Kit.Name text={String(index + 1)} bold tone={index === 3 ? 'warm' : 'soft'} left={28} />
    <Kit.Name text={name} left={156} />
    <Kit.Body text="副军团长" tone="soft" left={430} />
    <Kit.Name text="8460" right={48} />
  </Kit.ListRow>
);

/**
 * Draws named frames at one size, with the name serving as picture path, caption and choice of
 * overlay. Names ending in 3 get the chosen mark, so `cell-3`, `head-3` and `card-3` have it. The
 * first three cards also carry a flag each, which means `card-3` shows mark and flag together. A
 * name that matches no condition, such as `cell-empty`, stays a bare frame.
 */
const frames = (names: string[], width: number, height: number) =>
  names.map((name) => (
    <Noted note={name}>
      <NineSlice frame={`Kit/${name}`} width={width} height={height}>
        {name.endsWith('3') && <Kit.Chosen />}
        {name === 'card-1' && <Kit.FlagView kind="alert" text="新" />}
        {name === 'card-2' && <Kit.FlagView text="编队中" />}
        {name === 'card-3' && <Kit.FlagView kind="dark" text="训练" />}
      </NineSlice>
    </Noted>
  ));

/**
 * Builds the whole page when called, not when the module loads, so no element of the kit is made
 * before the client is ready. The colours and the signs are read from `palette` and `Kit.SIGNS`,
 * and new ones appear here by themselves; the frames are listed by hand and must be added. Values
 * that are set on the finished element, such as the count on a side tab or the text of a fact, are
 * filled in through refs.
 */
const page = () => (
  <Kit.ScrollArea fill>
    <Column left={0} right={0} paddingY={24} gap={32}>
      <Section title="颜色">
        <Row gap={10}>
          {Object.entries(palette).map(([name, color]) => (
            <Noted note={name}>
              <Solid color={color} width={72} height={56} />
            </Noted>
          ))}
        </Row>
      </Section>
      <Section title="文字">
        <Row gap={28} align="end">
          <Kit.EventTitle text="破晓齐射" />
          <Row gap={0}>
            <Kit.Title text="布阵" />
            <Kit.HelpButtonView jumpId={302} />
          </Row>
          <Kit.Value text="洛岚 12480" />
          <Kit.Lead text="确认出征" />
          <Kit.RichBody
            text={trustMarkup("正文 <color=#17d7f4><b>50</b></c> <img src='Common_icon_ruby'/> <u>Lv.42</u>")}
          />
          <Caption text="说明与单位" />
          <Kit.Fact text="等级" valueRef={(label) => (label.text = '60')} />
          <Kit.Fact text="今日总数" above valueRef={(label) => (label.text = '12480')} />
        </Row>
      </Section>
      <Section title="按键">
        {keys(Kit.PrimaryButton, '出征', 'war', 1)}
        {keys(Kit.SecondaryButton, '编队', 'world', 12)}
        {keys(Kit.QuietButton, '取消', 'share', 120)}
      </Section>
      <Section title="页签与开关">
        <Row gap={32} align="start">
          <node width={grid.sideTab} height={224}>
            <Kit.Tabs side>
              <Kit.SideTab text="物品" isChecked />
              <Kit.SideTab text="材料" ref={(tab) => (tab.redPoint.count = 12)} />
              <Kit.SideTab text="装备" />
            </Kit.Tabs>
          </node>
          <Column gap={28} align="start">
            <Kit.Tabs>
              <Kit.TopTab text="等级" direction="down" isChecked />
              <Kit.TopTab text="品质" />
              <Kit.TopTab text="名称" />
            </Kit.Tabs>
            <Row gap={24}>
              <Kit.Check />
              <Kit.Check text="今日不再提示" isChecked />
              <Kit.Switch />
              <Kit.Switch isChecked />
            </Row>
            <Row gap={16}>
              <Kit.Input name="NameInput" width={280} placeholder="输入舰长名称" />
              <Kit.Input width={220} text="林澈" />
            </Row>
          </Column>
          <Column gap={20} align="end">
            <Kit.TimeLeft text="01:24:08" />
            <Kit.Bar width={440} progress={0.62} />
            <Kit.Bar width={440} progress={0.8} kind="warm" />
            <Kit.Bar width={440} progress={0.45} kind="enemy" />
            <Kit.SliderBar width={440} progress={0.5} />
          </Column>
        </Row>
      </Section>
      <Section title="列表">
        <Row gap={44}>
          <Kit.ScrollArea width={714} height={328}>
            <Column gap={2}>{['北辰', '叶知秋', '孤星', '林澈', '陶恩', '阮青', '苏棠'].map(listRow)}</Column>
          </Kit.ScrollArea>
          <Kit.Plate width={494} height={328}>
            <Kit.Well left={24} top={24} width={220} height={110} />
            <Kit.Tag right={24} top={24} width={206} height={64}>
              <Kit.Body text="研究室" />
            </Kit.Tag>
            <Kit.Ribbon left={24} right={24} top={156}>
              <Kit.Sign sign="notice" size={28} tone="light" left={20} />
              <Kit.Body text="北线要塞已占领" left={56} />
            </Kit.Ribbon>
            <Kit.Ribbon warm left={24} right={24} top={220}>
              <Kit.Sign sign="campaign" size={28} tone="warm" left={20} />
              <Kit.Body text="清剿虫巢 2/3" left={56} />
            </Kit.Ribbon>
          </Kit.Plate>
        </Row>
      </Section>
      <Section title="物品与船员">
        <Row gap={12}>
          {frames(['cell-1', 'cell-2', 'cell-3', 'cell-4', 'cell-empty'], 104, 104)}
          {frames(['head', 'head-1', 'head-2', 'head-3', 'head-4'], 84, 88)}
        </Row>
        <Row gap={12}>
          {frames(['card-1', 'card-2', 'card-3', 'card-4'], 156, 234)}
          {frames(['tile', 'tile-enemy'], 168, 124)}
        </Row>
      </Section>
      <Section title="浮层与状态">
        <Row gap={56}>
          <Kit.Popup width={400} height={210}>
            <Kit.Heading text="高级招募令" left={20} top={16} />
            <Caption text="拥有 5" left={20} top={58} />
            <Kit.Paragraph
              text="在招募大厅兑换一次高级招募，必定获得一名 B 级以上的船员。"
              left={20}
              right={20}
              top={100}
            />
          </Kit.Popup>
          <Kit.ToastGround width={300} height={56}>
            <Kit.Body text="高级招募令 +1" />
          </Kit.ToastGround>
          <Kit.EmptyHint text="还没有材料" />
          <Kit.Spinner />
          <Kit.NamedSignButton sign="mail" text="邮件">
            {point(3)}
          </Kit.NamedSignButton>
        </Row>
        <Grid width={WIDTH} gap={0} lineGap={16}>
          {Kit.SIGNS.map((sign) => (
            <Column width={WIDTH / 12}>
              <Kit.Sign sign={sign} size={36} />
              <Caption text={sign} />
            </Column>
          ))}
        </Grid>
      </Section>
    </Column>
  </Kit.ScrollArea>
);

// Waits for the client to start, as the next line needs its panel node and builds elements that
// use its pictures.
await startDevClient();
// Adds the page straight to the panel node without registering it as a panel, so it isn't opened
// through `showPanel` like the game's own.
UIManager.uiPanelManager.panelNode.addChild(page());
