import { component, prefab, Sprite, ToggleGroup } from '@/engine';
import { LoginText } from '@/login/LoginText';
import { chooseServerItem } from '@/login/server/ChooseServerItem_right';
import { ChooseServerPanel } from '@/login/server/ChooseServerPanel';
import { caption } from '@/runtime/text';
import {
  Caption,
  Column,
  EmptyHint,
  grid,
  HoverFrame,
  Paragraph,
  PrimaryButton,
  ScrollArea,
  SideTab,
  Tabs,
  Value,
  Well,
} from '@/ui/kit';
import { PlainList } from '@/ui/list';
import { UIText } from '@/ui/UIText';

const TABS = [LoginText.HistoryServers, LoginText.SuggestedServers, LoginText.AllServers];
const LIST = { left: 216, width: 368, top: 96, bottom: 24 };
const DETAIL = { right: grid.padding, width: 328 };

export default prefab(ChooseServerPanel, (panel) => (
  <HoverFrame width={960} height={600} title={caption(LoginText.ChooseServer)} onClose={() => panel.leave()}>
    <Tabs
      ref={(tabs) => (panel.serverTypeToggles = tabs)}
      side
      left={grid.padding}
      top={LIST.top}
      onSelect={() => panel.showList()}
    >
      {TABS.map((text) => (
        <SideTab text={caption(text)} />
      ))}
    </Tabs>

    <ScrollArea {...LIST}>
      <PlainList
        ref={(rows) => (panel.rows = rows)}
        row={chooseServerItem}
        gap={2}
        with={component(ToggleGroup, {
          ref: (group) => (panel.rowToggles = group),
          onSelect: () => panel.showDetail(),
        })}
      />
    </ScrollArea>
    <node {...LIST}>
      <EmptyHint ref={(hint) => (panel.emptyHint = hint)} text={caption(LoginText.NoServers)} />
    </node>

    <node ref={(node) => (panel.curServerDetailInfoPart = node)} {...DETAIL} top={LIST.top} bottom={grid.aboveKeys}>
      <Well fill />
      <Value ref={(label) => (panel.serverName = label)} top={20} maxWidth={288} overflow="shrink" />
      <Column ref={(node) => (panel.seasonPart = node)} top={76} gap={12}>
        <Sprite ref={(icon) => (panel.seasonIcon = icon)} width={128} height={128} fit="contain" />
        <Paragraph ref={(label) => (panel.desc = label)} width={288} />
        <Caption ref={(label) => (panel.openTime = label)} width={288} align="left" />
      </Column>
    </node>
    <PrimaryButton text={caption(UIText.Ok)} {...DETAIL} bottom={24} onClick={() => panel.onclickBtnEnter()} />
  </HoverFrame>
));
