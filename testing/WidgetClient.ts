import type { Component, ComponentClass, Node } from '@/engine';
import { GAME_PARTS, type GameParts } from '@/launch/launch';
import { UIManager } from '@/ui/UIManager';
import { ModelClient } from './ModelClient';
import type { ClientOptions } from './TestClient';

export interface WidgetClientOptions extends Omit<ClientOptions, 'parts'> {
  /** Stand-ins, laid over the game's own. */
  prefabs?: GameParts['prefabs'];
}

/** A logged-in client with its panel layers but no screen, and with stand-ins for models that a widget asks. */
export function startWidgetClient(
  standIns: GameParts['models'] = {},
  { prefabs, ...options }: WidgetClientOptions = {},
): Promise<ModelClient> {
  return ModelClient.start({
    ...options,
    parts: {
      models: { ...GAME_PARTS.models, ...standIns },
      prefabs: { ...GAME_PARTS.prefabs, ...prefabs },
      createHosts: GAME_PARTS.createHosts,
    },
  });
}

/** Puts a widget where a screen would be, and returns its component. */
export function mount<T extends Component>(type: ComponentClass<T>, widget: Node): T {
  return UIManager.uiPanelManager.panelNode.addChild(widget).requireComponent(type);
}
