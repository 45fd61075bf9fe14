/*
 * Lays out a popup with a war table between a heading row and a footer, and hands its nodes to the
 * panel through refs. The camp icon, the title and the count get no content here, so the panel has
 * to fill them. Closing and creating go straight back to panel methods.
 */
import { prefab, Sprite } from '@/engine';
import { caption } from '@/runtime/text';
import { AboutButton } from '@/ui/AboutButton';
import { Body, DialogTitle, grid, HoverFrame, PrimaryButton, Row } from '@/ui/kit';
import { OccupyPostPanel } from '@/war/lists/OccupyPostPanel';
import { postWarListItemPrefab } from '@/war/lists/PostWarListItem';
import { WarTable } from '@/war/lists/WarListPanel';
import { WarText } from '@/war/WarText';

/**
 * The table ends 96 above the lower edge, which leaves a strip for the count and the start button.
 */
export default prefab(OccupyPostPanel, (panel) => (
  <HoverFrame width={960} height={632} onClose={() => panel.close()}>
    <Row left={grid.padding} top={12} height={64}>
      <Sprite ref={(sprite) => (panel.campIcon = sprite)} width={48} height={48} fit="contain" />
      <DialogTitle ref={(label) => (panel.title = label)} />
      <AboutButton text={WarText.AboutCampWars} />
    </Row>
    <WarTable panel={panel} row={postWarListItemPrefab} emptyText={WarText.NoCampWars} bottom={96} />
    <Body ref={(label) => (panel.count = label)} tone="soft" left={grid.padding} bottom={46} />
    <PrimaryButton
      ref={(key) => (panel.BtnCreate = key)}
      text={caption(WarText.Start)}
      right={grid.padding}
      bottom={grid.margin}
      onClick={() => panel.onBtnEventCreate()}
    />
  </HoverFrame>
));
