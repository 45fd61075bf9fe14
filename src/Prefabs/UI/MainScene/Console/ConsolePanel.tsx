import { component, element, NineSlice, prefab, Sprite } from '@/engine';
import { FacilityType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { CONSOLE_TABS, ConsolePanel, LIST_PADDING } from '@/starship/console/ConsolePanel';
import { Facility } from '@/starship/console/Facility';
import { GAP } from '@/starship/console/FacilityBox';
import { FacilityDetailView } from '@/starship/console/FacilityDetail';
import { StarshipText } from '@/starship/StarshipText';
import { TileBuild, TileLevel, TileLights } from '@/starship/upgrade/UpgradeTile';
import {
  Bar,
  Body,
  Caption,
  Column,
  EventTitle,
  FullFrame,
  grid,
  Heading,
  HelpButtonView,
  Plate,
  Pressable,
  Row,
  ScrollArea,
  SideTab,
  Sign,
  Tabs,
} from '@/ui/kit';
import { ResourceBar } from '@/ui/resources/PropertyUI';
import shipRise from './ShipRise';

const HELP_JUMP = 101;
const SHIP_HEIGHT = 168;
const BESIDE_DETAILS = grid.details + grid.gap;
const BELOW_SHIP = SHIP_HEIGHT + grid.gap;

const ShipRiseView = element(shipRise);

function ShipTile({ panel }: { panel: ConsolePanel }) {
  const Tile = element(
    prefab(Facility, (tile) => (
      <NineSlice>
        <Row left={grid.padding} gap={20}>
          <EventTitle ref={(label) => (panel.shipLevel = label)} name="ShipLevel" size={96} tone="light" />
          <Column gap={2} align="start">
            <Heading ref={(label) => (tile.nameLabel = label)} />
            <TileLevel tile={tile} />
            <TileBuild tile={tile} width={140} />
          </Column>
        </Row>
        <TileLights tile={tile} left={grid.padding} width={64} />
        <node right={0} width={560} height={255}>
          <Sprite picture="Places/ship-engines" fill blend="add" />
          <Sprite ref={(picture) => (tile.picture = picture)} picture="Places/ship" fill />
        </node>
      </NineSlice>
    )),
  );
  return (
    <Tile
      ref={(tile) => (panel.ship = tile)}
      name="ShipTile"
      Key={FacilityType.STAR_SHIP}
      showsPicture={false}
      groundFrame="Kit/key-quiet"
      left={0}
      right={BESIDE_DETAILS}
      top={0}
      height={SHIP_HEIGHT}
    />
  );
}

const ParticleGauge = ({ panel }: { panel: ConsolePanel }) => (
  <Plate
    ref={(plate) => (panel.BtnParticleTips = plate.node)}
    name="Particles"
    left={0}
    bottom={0}
    width={grid.sideTab}
    height={116}
    with={component(Pressable, { onClick: () => panel.onBtnEventParticleTips() })}
  >
    <Row left={12} top={12} gap={4}>
      <Sprite frame="Common/Common_icon_lizi" width={36} height={36} />
      <Caption text={caption(StarshipText.Particles)} tone="soft" />
    </Row>
    <Sign sign="info" size={24} tone="muted" right={14} top={18} />
    <Body ref={(label) => (panel.particleCount = label)} left={16} bottom={30} bold />
    <Bar ref={(bar) => (panel.particleBar = bar)} left={16} right={16} bottom={18} height={6} />
  </Plate>
);

export default prefab(ConsolePanel, (panel) => (
  <FullFrame
    picture="Places/room-bridge"
    title={caption(StarshipText.Console)}
    onBack={() => panel.close()}
    besideTitle={<HelpButtonView jumpId={HELP_JUMP} />}
    head={<ResourceBar screen="ConsolePanel" />}
  >
    <Tabs
      ref={(tabs) => (panel.tabs = tabs)}
      side
      top={BELOW_SHIP}
      onSelect={(index) => panel.onToggleEventSwitchTab(index)}
    >
      {CONSOLE_TABS.map((tab) => (
        <SideTab text={caption(ResTableMgr.row(ResTableNames.facilityUiCfg, tab)?.name)} />
      ))}
    </Tabs>
    <ParticleGauge panel={panel} />
    <ScrollArea
      ref={(list) => (panel.list = list)}
      name="Facilities"
      left={grid.sideTab + grid.gap - LIST_PADDING}
      right={BESIDE_DETAILS - LIST_PADDING}
      top={BELOW_SHIP - LIST_PADDING}
      bottom={-LIST_PADDING}
    >
      <Column gap={GAP} paddingX={LIST_PADDING} paddingY={LIST_PADDING} />
    </ScrollArea>
    <ShipTile panel={panel} />
    <FacilityDetailView ref={(detail) => (panel.detail = detail)} />
    <ShipRiseView screen={UIPanelType.ConsolePanel} />
  </FullFrame>
));
