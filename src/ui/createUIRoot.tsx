import { TouchArea, type Node, type Props } from '@/engine';
import type { GuideManager } from '@/login/guide/GuideManager';
import { Spinner } from './kit';
import { FullPanels } from './panels/FullPanels';
import { HoverPanels } from './panels/HoverPanels';
import { PanelLoader } from './panels/PanelLoader';
import { UIPanelManager } from './panels/UIPanelManager';
import { ReconnectOverlay } from './reconnect/ReconnectOverlay';
import { TipsLayer } from './tips/CommonTipsManager';
import { TouchEffectLayer } from './TouchEffectLayer';
import { UIManager } from './UIManager';

/** Keeps touches from all that lies beneath, and shows a spinner once the wait gets long. */
const Wait = (props: Props<TouchArea>) => (
  <TouchArea fill active={false} {...props}>
    <Spinner />
  </TouchArea>
);

function panelLayers(): UIPanelManager {
  const touchBlock = <Wait name="LoadBlock" />;
  const commonMaskNode = <Wait name="CommonMask" />;
  const node: Node = <node name="UIPanelManager" fill />;
  const loader = node.addComponent(PanelLoader, { touchBlock });
  const manager = node.addComponent(UIPanelManager, { commonMaskNode });
  node.addChild(<FullPanels ref={(full) => (manager.full = full)} name="Panels" loader={loader} fill />);
  node.addChild(<HoverPanels ref={(hover) => (manager.hover = hover)} name="HoverPanels" loader={loader} fill />);
  node.addChild(commonMaskNode);
  node.addChild(touchBlock);
  return manager;
}

/** Builds the layers that lie over every scene, lowest first, and hands them to `UIManager`. */
export function createUIRoot(guide: GuideManager): typeof UIManager {
  UIManager.GuideManager = guide;
  UIManager.uiPanelManager = panelLayers();
  UIManager.node = (
    <node name="UIManager" fill>
      {UIManager.uiPanelManager.node}
      {guide.node}
      <ReconnectOverlay ref={(manager) => (UIManager.ReconnectManager = manager)} />
      <TipsLayer ref={(tips) => (UIManager.CommonTipsManager = tips)} />
      <TouchEffectLayer name="TouchEffectLayer" fill />
    </node>
  );
  return UIManager;
}
