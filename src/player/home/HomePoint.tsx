import { Component, component, type Props } from '@/engine';
import { RedDotType } from '@/runtime/config/CommonEnum';
import { CustomEvents, type EventId } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { sumOf } from '@/runtime/rules/lists';
import { onAnyEvent, whileAlive } from '@/runtime/wiring';
import { HomePlaces, type HomeRedPoint } from '@/ui/home/HomePlaces';
import { RedPoint, RedPointView } from '@/ui/kit';
import { isInLegionWar } from './wars';

export type HomePointName = HomeRedPoint | 'AllBtnsPoint' | 'MilitaryStoreRedPoint' | 'LegionWarPoint' | 'PostWarPoint';

interface Rule {
  count: () => number;
  events: readonly EventId[];
  /** Shows numbers above 99 in full. */
  uncapped?: boolean;
}

const { MainuiRootPanelTypeChanged: ViewChanged, ChangeRedDot, ActorPushActorBattleId: WarsChanged } = CustomEvents;

const dot = (type: RedDotType) => ModelMgr.RedPointModel.getServerRedDotCount(type);

const ofFeatures = (names: HomeRedPoint[], ...events: EventId[]): Rule => ({
  count: () => sumOf(names, (name) => HomePlaces.countOf(name)),
  events: [...events, ...names.flatMap(HomePlaces.eventsOf)],
});

const RULES: Record<HomePointName, () => Rule> = {
  TaskRedPoint: () => ({ ...ofFeatures(['TaskRedPoint']), uncapped: true }),
  EmailRedPoint: () => ofFeatures(['EmailRedPoint'], ViewChanged),
  LegionRedPoint: () => ({
    ...ofFeatures(['LegionRedPoint'], ViewChanged, ChangeRedDot, WarsChanged),
    count: () => HomePlaces.countOf('LegionRedPoint') + dot(RedDotType.LEGION_WAR),
  }),
  RecuritRedPoint: () => ofFeatures(['RecuritRedPoint'], ViewChanged),
  ArenaPoint: () => ofFeatures(['ArenaPoint']),
  DiscoveryRedPoint: () => ofFeatures(['DiscoveryRedPoint'], ViewChanged, ChangeRedDot),
  MilitaryRankRedPoint: () => ofFeatures(['MilitaryRankRedPoint'], ViewChanged),
  StrategyRedPoint: () => ofFeatures(['StrategyRedPoint'], ViewChanged),
  CampaignRedPoint: () => ofFeatures(['CampaignRedPoint']),
  AllBtnsPoint: () =>
    ofFeatures(
      ['DiscoveryRedPoint', 'MilitaryRankRedPoint', 'StrategyRedPoint', 'CampaignRedPoint'],
      ViewChanged,
      ChangeRedDot,
    ),
  BarracksRedPoint: () => ofFeatures(['BarracksRedPoint'], ViewChanged),
  FriendRedPoint: () => ({ ...ofFeatures(['FriendRedPoint'], ViewChanged), uncapped: true }),
  BackpackRedPoint: () => ofFeatures(['BackpackRedPoint']),
  MilitaryStoreRedPoint: () => ({ count: () => dot(RedDotType.SUPPLIES_SHOP), events: [ViewChanged, ChangeRedDot] }),
  LegionWarPoint: () => ({
    count: () => (isInLegionWar() ? 0 : dot(RedDotType.LEGION_WAR)),
    events: [ViewChanged, ChangeRedDot, WarsChanged],
  }),
  PostWarPoint: () => ({ count: () => dot(RedDotType.CAMP_WAR), events: [ViewChanged, ChangeRedDot] }),
};

/** Keeps one red point counted, also while its button is hidden. The home screen recounts all when it comes into view. */
export class HomePoint extends Component {
  place!: HomePointName;
  private rule!: Rule;

  refresh(): void {
    this.node.requireComponent(RedPoint).count = this.rule.count();
  }

  protected override onConfigured(): void {
    this.rule = RULES[this.place]();
    if (this.rule.uncapped) this.node.requireComponent(RedPoint).most = Infinity;
    whileAlive(
      this,
      onAnyEvent([...new Set(this.rule.events)], () => this.refresh()),
    );
  }
}

export const HomePointView = ({ name, ...props }: Props<RedPoint> & { name: HomePointName }) => (
  <RedPointView name={name} with={component(HomePoint, { place: name })} {...props} />
);
