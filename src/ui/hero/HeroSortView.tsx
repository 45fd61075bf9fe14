import { Component, element, prefab, type Label, type Node, type ScrollView } from '@/engine';
import { HeroSortViewType } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { onEvent, whileEnabled } from '@/runtime/wiring';
import { EmptyHint, Grid, ScrollArea } from '@/ui/kit';
import { HeroListBarView, type HeroListBar } from './HeroListBar';
import { HeroText } from './HeroText';
import type { HeroSortViewParam } from './HeroUtil';
import { lineupItemPrefab, type LineupItem } from './LineupItem';
import { StripDrag } from './StripDrag';

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    /** The hero whose values have risen. */
    ArmyHeadPropUp: number;
  }
}

/** So few heads are shown larger. */
const FEW = { most: 6, scale: 1.36 };

/** The strip of heads that can be sorted and filtered: heroes are dragged out of it, or in select mode chosen. */
export class HeroSortView extends Component {
  bar!: HeroListBar;
  scrollView!: ScrollView;
  grid!: Node;
  emptyPart!: Node;
  emptyLabel!: Label;
  private drag!: StripDrag;
  private readonly entries: LineupItem[] = [];
  /** The entries that hold the present list; the others wait for a longer one. */
  private shown: LineupItem[] = [];
  private cachedData: HeroSortViewParam | null = null;
  private selectedHeroId = 0;
  private movingHeroId = 0;

  protected override onAttach(): void {
    this.drag = this.node.addComponent(StripDrag, {
      onStart: (...start) => this.cachedData?.touchStartCb?.(...start),
      onMove: (location) => this.cachedData?.touchMoveCb?.(location),
      onEnd: (location, heroId) => {
        this.hideMovingHeroItem(0);
        this.setSvState(true);
        this.cachedData?.touchCancelCb?.(location, heroId);
      },
    });
    whileEnabled(
      this,
      onEvent(CustomEvents.ArmyHeadClickArmy, ([position, heroId]) => this.markSelected(position, heroId)),
      onEvent(CustomEvents.ArmyHeadPropUp, (heroId) => this.entryOf(heroId)?.showEffect()),
    );
  }

  /** Begins with the hero whom the college is to show. */
  init(): void {
    this.selectedHeroId = ModelMgr.MilitaryCcollegeModel.gettVisitHeroId();
  }

  refreshWithOutData(param: HeroSortViewParam): void {
    this.cachedData = param;
    this.refresh();
  }

  refresh(): void {
    if (!this.cachedData) return;
    const { data, type } = this.cachedData;
    const selectMode = type === HeroSortViewType.Science;
    const rows = this.bar.arrange(data);
    this.emptyPart.active = rows.length === 0;
    this.emptyLabel.text = caption(data.length === 0 ? HeroText.AllPlaced : HeroText.NoHeroes);
    this.shown = rows.map((_, position) => (this.entries[position] ??= this.addEntry()));
    this.shown.forEach((entry, position) => entry.refresh(rows, position, selectMode));
    for (const { node } of this.shown) node.scale = data.length <= FEW.most ? FEW.scale : 1;
    this.hideMovingHeroItem(this.movingHeroId);
    const chosen = this.entryOf(this.selectedHeroId) ?? this.shown[0];
    if (!selectMode || !chosen) return;
    // A tab that comes into view draws its strip before that can hear.
    this.markSelected(this.shown.indexOf(chosen), chosen.getHeroId());
    chosen.select();
  }

  refreshFromTop(): void {
    this.refresh();
    this.scrollView.scrollTo({ y: 0 });
  }

  /** The end of a drag switches it on again. */
  setSvState(enabled: boolean): void {
    this.scrollView.enabled = enabled;
  }

  /** Takes the hero's entry out of the strip until the drag ends. */
  hideMovingHeroItem(heroId: number): void {
    this.movingHeroId = heroId;
    for (const entry of this.entries) entry.node.active = this.shown.includes(entry) && entry.getHeroId() !== heroId;
  }

  private addEntry(): LineupItem {
    const entry = lineupItemPrefab.instantiate();
    entry.onGrab.add((...grab) => this.drag.begin(...grab));
    this.grid.addChild(entry.node);
    return entry;
  }

  private entryOf(heroId: number): LineupItem | undefined {
    return this.shown.find((entry) => entry.getHeroId() === heroId);
  }

  private markSelected(position: number, heroId: number): void {
    this.selectedHeroId = heroId;
    this.shown.forEach((entry, index) => entry.setSelect(index === position));
  }
}

/** At least 414 wide, which makes four heads a line. */
export const HeroStrip = element(
  prefab(HeroSortView, (strip) => (
    <node>
      <HeroListBarView ref={(bar) => (strip.bar = bar)} left={0} top={0} onChange={() => strip.refreshFromTop()} />
      <ScrollArea ref={(view) => (strip.scrollView = view)} left={0} right={0} top={68} bottom={0}>
        <Grid ref={(grid) => (strip.grid = grid)} left={0} right={0} gap={10} lineGap={8} />
      </ScrollArea>
      <EmptyHint
        ref={(hint) => (strip.emptyPart = hint)}
        labelRef={(label) => (strip.emptyLabel = label)}
        top={104}
        active={false}
      />
    </node>
  )),
);
