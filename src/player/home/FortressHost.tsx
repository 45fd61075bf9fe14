import { assets, Component, element, prefab, TiledMap, TouchArea, type Node } from '@/engine';
import { FortressViewType } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { onEvent, whileAlive } from '@/runtime/wiring';
import { FortressScreen, type ShownFortress } from '@/ui/home/FortressScreen';
import { Night } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';

/** Opens the fortress panel and draws the ground beneath it, in place of the home screen's own parts. */
class FortressHost extends Component {
  FortressBg!: TiledMap;
  /** Out of sight while a fortress is shown. */
  covered: Node[] = [];
  private shown: ShownFortress | null = null;

  protected override onAttach(): void {
    // It hides itself while no fortress is shown.
    whileAlive(
      this,
      onEvent(CustomEvents.OpenFortressPanel, (area = '') =>
        this.open(area === '' ? FortressViewType.AlloyArea : Number(area)),
      ),
      onEvent(CustomEvents.FortressPanelStateChanged, (fortress) => this.show(fortress.state ? fortress : null)),
    );
  }

  private open(area: FortressViewType): void {
    const place = { fortressId: this.shown?.fortressId || ModelMgr.PlayerModel.getMyFortressId(), area };
    const panel = UIManager.getPanelNodeInList(UIPanelType.FortressPanel)?.getComponent(FortressScreen);
    if (!panel) return UIManager.showPanel(UIPanelType.FortressPanel, place);
    panel.refreshAllInfo(place);
    panel.retoggleFortressPanelStateChangedEvent();
  }

  private show(fortress: ShownFortress | null): void {
    this.shown = fortress;
    this.node.active = fortress !== null;
    for (const part of this.covered) part.active = fortress === null;
    if (!fortress) return;
    assets.tiledMap.load(`TiledMap/ChapterMap/${fortress.fortressBg}`, (_error, map) => {
      if (map && this.isValid && this.shown === fortress) this.FortressBg.map = map;
    });
  }
}

export const FortressGround = element(
  prefab(FortressHost, (host) => (
    <TouchArea fill active={false}>
      <Night name="FortressMask" />
      <TiledMap ref={(map) => (host.FortressBg = map)} name="FortressBg" />
    </TouchArea>
  )),
);
