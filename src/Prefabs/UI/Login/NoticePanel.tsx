import { component, prefab, ToggleGroup } from '@/engine';
import { LoginText } from '@/login/LoginText';
import { NoticePanel } from '@/login/start/NoticePanel';
import { noticeTitleItem } from '@/login/start/NoticeTitleItem';
import { caption } from '@/runtime/text';
import { Caption, Column, grid, Heading, HoverFrame, Paragraph, PrimaryButton, Row, ScrollArea } from '@/ui/kit';
import { PlainList } from '@/ui/list';
import { UIText } from '@/ui/UIText';

const PAGE = { left: 280, width: 632 };

export default prefab(NoticePanel, (panel) => (
  <HoverFrame width={960} height={600} title={caption(LoginText.Notices)} onClose={() => panel.onBtnClose()}>
    <ScrollArea left={grid.padding} width={224} top={96} bottom={24}>
      <PlainList
        ref={(list) => (panel.tabs = list)}
        row={noticeTitleItem}
        gap={4}
        with={component(ToggleGroup, { ref: (group) => (panel.titleParent = group) })}
      />
    </ScrollArea>
    <ScrollArea
      ref={(page) => (panel.page = page)}
      left={PAGE.left}
      right={grid.padding}
      top={96}
      bottom={grid.aboveKeys}
    >
      <Column align="start" gap={grid.gap}>
        <Heading ref={(label) => (panel.title = label)} width={PAGE.width} align="left" />
        <Paragraph ref={(label) => (panel.content = label)} width={PAGE.width} />
      </Column>
    </ScrollArea>
    <Row left={PAGE.left} bottom={24} height={grid.keyHeight} gap={grid.gap}>
      <Caption ref={(label) => (panel.labSender = label)} />
      <Caption ref={(label) => (panel.labTime = label)} />
    </Row>
    <PrimaryButton
      text={caption(UIText.Ok)}
      width={240}
      right={grid.padding}
      bottom={24}
      onClick={() => panel.onBtnClose()}
    />
  </HoverFrame>
));
