/*
 * Gives tests a login screen and a panel host without real panels: some calls are written down as
 * a kind with its arguments, others do nothing. Hosts made by repeated createHosts calls share the
 * one returned list.
 */
import { Label, Node, TouchArea } from '@/engine';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import type { LoginScreen, PanelHost } from '@/runtime/start/hosts';
import { GameTools } from '@/ui/GameTools';

/** Stand-ins for the rooms above the runtime, which write down what it asks of them. */
export function fakeHosts() {
  const calls: unknown[][] = [];
  const createHosts = () => {
    const splash = new Node('LoginPanel').addComponent(TouchArea);
    splash.node.addChild(<Label text="Splash" />);
    const LoginPanel: LoginScreen = {
      node: splash.node,
      // The end comes through the splash node's own scheduler, so six seconds of its time must
      // pass first.
      ShowSplash: (onEnd) => splash.scheduleOnce(onEnd, 6),
      showNotices: (onRead) => onRead(),
      Init: () => calls.push(['login']),
    };
    const UIManager: PanelHost = {
      node: new Node('UIManager'),
      GuideManager: { init: () => {} },
      showPanel: (type, ...[argument]) => void calls.push(['panel', type, argument]),
      showHoverPanel: (type, ...[argument]) => void calls.push(['hover', type, argument]),
      showCommonMaskPanel: () => () => {},
      // Answered from the record: true once a panel or hover call has named MainUI, and false
      // again if the list is emptied.
      isMainUILoaded: () => calls.some(([, type]) => type === UIPanelType.MainUI),
      cleanUpNotMainScenePanel: () => calls.push(['clean up']),
      showWaiting: () => {},
    };
    const onAddPhysicalStrength = () => void calls.push(['buy stamina']);
    return { LoginPanel, UIManager, GameTools: { ...GameTools, onAddPhysicalStrength } };
  };
  return { calls, createHosts };
}
