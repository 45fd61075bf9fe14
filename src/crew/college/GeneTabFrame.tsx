import { HeroFigureView } from '@/ui/hero/HeroFigure';
import { Mask, Sprite, type Children } from '@/engine';
import { HeroStrip } from '@/ui/hero';
import { Column, grid, HeroName, Name, Plate, Row } from '@/ui/kit';
import type { GeneTab } from './GeneTab';

const PLATE = { width: 656, height: 352 };
const PADDING = 24;
const FIGURE_WIDTH = 460;

/** The strip at the left; at the right the chosen hero, who stands behind the plate that holds the children. */
export const GeneTabFrame = ({ tab, children }: { tab: GeneTab; children?: Children }) => (
  <node>
    <HeroStrip ref={(strip) => (tab.strip = strip)} left={0} right={PLATE.width + grid.margin} top={0} bottom={0} />
    <node width={PLATE.width} right={0} top={0} bottom={0}>
      <Mask left={PLATE.width + grid.margin - FIGURE_WIDTH} right={-grid.margin} top={-32} bottom={PLATE.height}>
        <HeroFigureView ref={(figure) => (tab.figure = figure)} width={FIGURE_WIDTH} left={0} top={-8} bottom={-250} />
      </Mask>
      <Column left={PADDING} bottom={PLATE.height + PADDING} align="start" gap={4}>
        <HeroName ref={(label) => (tab.heroName = label)} />
        <Row gap={12}>
          <Sprite ref={(ground) => (tab.typeGround = ground)} width={44} height={44}>
            <Sprite ref={(icon) => (tab.typeIcon = icon)} width={28} height={28} fit="contain" />
          </Sprite>
          <Name ref={(label) => (tab.heroLevel = label)} bold />
        </Row>
      </Column>
      <Plate {...PLATE} bottom={0}>
        <node left={PADDING} right={PADDING} top={20} bottom={20}>
          {children}
        </node>
      </Plate>
    </node>
  </node>
);
