/*
 * Builds the world map: one scroll view over a ground that holds the areas, the markers, the items
 * and the popup of a selection. The panel receives the parts it drives through refs, follows each
 * scroll, and drops its selection when a touch ends on the ground.
 */
import { prefab, ScrollView, TouchArea } from '@/engine';
import { SheetEffect } from '@/ui/kit';
import { WorldGround } from '@/ui/world/WorldGround';
import { NearDust } from '@/world/map/NearDust';
import { SelectedView } from '@/world/map/selectedUILayout';
import { WorldAreaViewCtrl } from '@/world/map/WorldAreaViewCtrl';
import { WorldMapMaskLayer } from '@/world/map/WorldMapMaskLayer';
import { WorldPanel } from '@/world/map/WorldPanel';

/**
 * The root, both markers, the flag and the popup start inactive, so none of them shows until
 * something turns it on.
 */
export default prefab(WorldPanel, (panel) => {
  // Both layers are made ahead because each is used twice: the controller gets them as props, and
  // they are also its children, one on either side of the mask.
  const [campLayer, lockLayer] = [<node />, <node />];
  return (
    <node fill active={false}>
      <ScrollView
        ref={(view) => (panel.scrollView = view)}
        name="WorldMap"
        fill
        direction="both"
        elastic={false}
        onScrolling={() => panel.follow()}
      >
        <WorldGround>
          <TouchArea fill onTouchEnd={() => panel.deselect()} />
          <WorldAreaViewCtrl campLayer={campLayer} lockLayer={lockLayer}>
            {campLayer}
            <WorldMapMaskLayer />
            {lockLayer}
          </WorldAreaViewCtrl>
          <SheetEffect
            ref={({ node }) => (panel.baseMarker = node)}
            name="BaseMarker"
            sheet="worldBase"
            active={false}
          />
          <SheetEffect ref={({ node }) => (panel.selectionMarker = node)} sheet="worldSelection" active={false} />
          <node ref={(layer) => (panel.itemLayer = layer)} />
          <SheetEffect ref={({ node }) => (panel.baseFlag = node)} sheet="worldFlag" active={false} />
          <NearDust ref={(dust) => (panel.dust = dust)} />
          <SelectedView ref={(popup) => (panel.popup = popup)} name="SelectedUI" active={false} />
        </WorldGround>
      </ScrollView>
    </node>
  );
});
