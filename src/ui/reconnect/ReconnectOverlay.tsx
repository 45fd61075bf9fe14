/*
 * Lays out the two faces of a lost connection, a veil with a spinner and a framed dialog with two
 * buttons, and leaves all behaviour to ReconnectManager. Both faces start inactive, so nothing
 * shows until one of them is switched on. The refs hand the parts, labels and buttons to the
 * manager, and clicks go back to its two handlers.
 */
import { element, prefab } from '@/engine';
import {
  Column,
  grid,
  HoverFrame,
  KeyLine,
  Lead,
  PrimaryButton,
  RichParagraph,
  ScrollArea,
  SecondaryButton,
  Spinner,
  Veil,
} from '@/ui/kit';
import { ReconnectManager } from './ReconnectManager';

/**
 * Veil is a component, so its ref takes the node out of it; the second part is a plain node, whose
 * ref already gives the node.
 */
export const ReconnectOverlay = element(
  prefab(ReconnectManager, (manager) => (
    <node fill>
      <Veil ref={({ node }) => (manager.autoReconnectingPart = node)} active={false}>
        <Column gap={grid.gap}>
          <Spinner />
          <Lead ref={(label) => (manager.autoReconnectingTips = label)} />
        </Column>
      </Veil>
      <node ref={(node) => (manager.handReconnectPart = node)} fill active={false}>
        <HoverFrame width={640} height={328} titleRef={(label) => (manager.handReconnectTitle = label)}>
          <ScrollArea left={grid.padding} right={grid.padding} top={108} bottom={grid.aboveKeys}>
            <RichParagraph
              ref={(text) => (manager.handReconnectContext = text)}
              width={576}
              size={26}
              tone="text"
              align="center"
            />
          </ScrollArea>
          <KeyLine>
            <SecondaryButton ref={(key) => (manager.btnRelogin = key)} onClick={() => manager.onclickBtnRelogin()} />
            <PrimaryButton ref={(key) => (manager.btnRetry = key)} onClick={() => manager.onclickBtnRetry()} />
          </KeyLine>
        </HoverFrame>
      </node>
    </node>
  )),
);
