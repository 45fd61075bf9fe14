/*
 * Builds the home screen, which switches between the ship and the world map within one tree of
 * nodes. Callers await fetchHomeScreen, which loads the home places and pictures first and then
 * hands back the prefab. While building, the prefab fills named slots from HomePlaces and stores
 * the pieces MainUI works with on the home object. Nodes tied to one mode carry a checker with
 * that root panel type, and the two big keys call switchRootPanel to change mode.
 */
import { assets, component, Layout, pictureMemory, prefab, TouchArea, type Node } from '@/engine';
import { BuffRow } from '@/player/home/buffs/BuffPart';
import { FortressGround } from '@/player/home/FortressHost';
import { FunctionUnlockCtrl } from '@/player/home/unlock/FunctionUnlockCtrl';
import { pressHomeButton } from '@/player/home/homeButtons';
import { HOME_SIGN_SIZE, HomeSign } from '@/player/home/HomeSign';
import { HomeText } from '@/player/home/HomeText';
import { MainUI } from '@/player/home/MainUI';
import { MainUINodeActiveChecker } from '@/player/home/MainUINodeActiveChecker';
import { PlanLine } from '@/player/home/MainUITaskPart';
import { Ticker } from '@/player/home/MessageTipsUI';
import { OptionsView } from '@/player/home/OptionsList';
import { Badge } from '@/player/home/PlayerUI';
import { ShipViewPiece } from '@/player/home/ship/ShipView';
import { UnlockSpotView } from '@/player/home/unlock/UnlockSpot';
import { WarButtonsView } from '@/player/home/WarButtons';
import { WorldRim } from '@/player/home/WorldRim';
import { PlayerText } from '@/player/PlayerText';
import { RootPanelType } from '@/runtime/config/ClientEnum';
import { FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { caption } from '@/runtime/text';
import { ChatDrawer, HomePlaces, WorldView } from '@/ui/home/HomePlaces';
import { Column, grid, Night, Plate, Pressable, PrimaryButton, Row, SecondaryButton, Shade, Sign } from '@/ui/kit';
import { ResourceBar } from '@/ui/resources/PropertyUI';
import { UIText } from '@/ui/UIText';

/**
 * Short names for the two root panel types, used both for the mode checks and for switching.
 */
const { StarshipPanel: SHIP, WorldPanel: WORLD } = RootPanelType;
/**
 * Gives a sign and the unlock spot laid over it a common box of the sign's own size.
 */
const SIGN_BOX = { width: HOME_SIGN_SIZE, height: HOME_SIGN_SIZE };
/**
 * Shared by the war room key and the ship key. They take the same corner, one in each mode, so the
 * main key stays put when the mode changes.
 */
const MAIN_KEY = { width: 226, height: 86, right: grid.margin, bottom: grid.margin, textSize: 30 };
/**
 * The world key spans 262 to 262 + 190 = 452 from the right edge. The options view starts at 464,
 * 12 further in, so widening this key means moving that view too.
 */
const WORLD_KEY = { width: 190, height: 86, right: 262, bottom: grid.margin };

/**
 * Ties a node to one root panel type through its checker; meant for a node's "with".
 */
const onlyIn = (activeType: RootPanelType) => component(MainUINodeActiveChecker, { activeType });
/**
 * Taken off HomePlaces as a bare function and called without its object, so make must not rely on
 * "this". It is called while the prefab builds, hence after HomePlaces.load.
 */
const slot = HomePlaces.make;

/**
 * The task sign sits in a box of its own so that the daily plan's unlock spot shares its place.
 * The other signs go straight into their columns.
 */
const MiddlePart = () => (
  <node name="MiddlePart" fill>
    <Column left={20} top={200} gap={4}>
      <HomeSign name="BtnEmail" sign="mail" text={UIText.Mail} point="EmailRedPoint" />
      <HomeSign name="BtnFriend" sign="friends" text={UIText.Friends} point="FriendRedPoint" />
      <HomeSign name="BtnBag" sign="bag" text={UIText.Backpack} point="BackpackRedPoint" />
      <HomeSign name="BtnRankingList" sign="ranking" text={UIText.RankingList} />
    </Column>
    <Column right={20} top={200} gap={4}>
      <HomeSign name="BtnRecruit" sign="recruit" text={HomeText.Recruit} point="RecuritRedPoint" />
      <node {...SIGN_BOX}>
        <HomeSign name="BtnTask" sign="tasks" text={HomeText.Tasks} point="TaskRedPoint" />
        <UnlockSpotView name="AnimPlan" functions={[FunctionUnlockType.DAILY_PLAN]} />
      </node>
      <HomeSign name="BtnMilitaryStore" sign="store" text={HomeText.MilitaryStore} point="MilitaryStoreRedPoint" />
    </Column>
  </node>
);

/**
 * The plate behind the row shows in the world only and reaches 6 above and 18 below the row.
 */
const SuspendedWindowPart = () => (
  <Row name="SuspendedWindowPart" right={20} top={104} align="start">
    <Plate left={0} right={0} top={-6} bottom={-18} with={onlyIn(WORLD)} />
    {slot('MilitaryRankUICtrl')}
    {slot('StrategyUI')}
    {slot('ActivityBar_specail')}
    {slot('ActivityBar_normal')}
    <WarButtonsView />
  </Row>
);

/**
 * The world-only plate lies under the plan line at the same left and bottom; move the two
 * together.
 */
function BottomMiddlePart({ home }: { home: MainUI }) {
  // Kept in a variable because the same node is used twice: as a child of this part and as the
  // options view's neighbour.
  const miniChat = (
    <Pressable
      name="BtnChat"
      left={grid.margin}
      bottom={grid.margin}
      height={86}
      with={component(Layout)}
      onClick={() => home.onBtnEventChat()}
    >
      <node width={60} height={64}>
        <Sign sign="chat" size={40} tone="soft" />
      </node>
      {slot('MiniChatWindowCtrl')}
    </Pressable>
  );
  return (
    <node name="BottomMiddlePart" fill>
      <Plate left={grid.margin} bottom={130} width={420} height={52} with={onlyIn(WORLD)} />
      <PlanLine ref={(line) => (home.mainPlanPart = line)} name="mainPlanPart" left={grid.margin} bottom={130} />
      <Row right={grid.margin} bottom={124}>
        {slot('LoadEngineStateBar')}
      </Row>
      {miniChat}
      <OptionsView ref={(options) => (home.options = options)} neighbour={miniChat} right={464} bottom={25} />
    </node>
  );
}

/**
 * Ship-mode keys share one parent with a single mode check, while the two world keys carry their
 * own. Both sets use the same positions, so a key without a mode check would cover its
 * counterpart. The refs store nodes, not button components.
 */
const BottomRightPart = ({ home }: { home: MainUI }) => (
  <node name="BottomRightPart" fill>
    <node fill with={onlyIn(SHIP)}>
      <node {...SIGN_BOX} right={20} top={464}>
        <HomeSign
          ref={(button) => (home.FortressResBtn = button.node)}
          name="FortressResBtn"
          sign="collect"
          text={PlayerText.Collect}
        />
        <UnlockSpotView name="AnimCollect" functions={[FunctionUnlockType.RESOURCE_COLLECT]} />
      </node>
      <node {...WORLD_KEY}>
        <SecondaryButton
          ref={(key) => (home.BtnWorld = key.node)}
          name="BtnWorld"
          fill
          sign="world"
          text={caption(PlayerText.WorldMap)}
          onClick={() => home.switchRootPanel(WORLD)}
        />
        <UnlockSpotView name="AnimWorld" functions={[FunctionUnlockType.WORLD]} />
      </node>
      <PrimaryButton
        name="BtnDungeonPanel"
        {...MAIN_KEY}
        sign="war"
        text={caption(HomeText.WarRoom)}
        onClick={() => pressHomeButton('BtnDungeonPanel')}
      />
    </node>
    <HomeSign name="BtnMarks" sign="mark" text={UIText.MapMarks} right={20} top={464} with={onlyIn(WORLD)} />
    <PrimaryButton
      name="BtnStarship"
      {...MAIN_KEY}
      sign="ship"
      text={caption(HomeText.BackToShip)}
      with={onlyIn(WORLD)}
      onClick={() => home.switchRootPanel(SHIP)}
    />
  </node>
);

/**
 * The builder makes nodes at once, so order counts: the world layer and the parts must exist
 * before the tree below refers to them.
 */
const homeScreen = prefab(MainUI, (home) => {
  const worldLayer = (
    <node name="WorldPanelLayer" fill>
      {slot('WorldPanelLayer')}
    </node>
  );
  // The world view is taken without a fallback, unlike the chat drawer on the next line.
  home.world = worldLayer.requireComponent(WorldView);
  // An empty slot leaves chat null, and the tree then gets no drawer. Other users of home.chat
  // must allow for that.
  home.chat = slot('MainChatPanelBox')?.requireComponent(ChatDrawer) ?? null;
  // These very nodes go both into the tree and to FortressGround as the ones it covers, so they
  // are made once. None has a mode check on its outermost node; the checks sit further in, which
  // is why the first one is wrapped in a plain node.
  const parts: Node[] = [
    <node fill>
      <node name="WorldTypeParent" fill with={onlyIn(WORLD)}>
        {slot('WorldTypeParent')}
      </node>
    </node>,
    <SuspendedWindowPart />,
    <MiddlePart />,
    <BottomMiddlePart home={home} />,
    <BottomRightPart home={home} />,
    <Ticker name="MessageTips" left={116} bottom={188} />,
  ];
  return (
    <TouchArea fill with={component(FunctionUnlockCtrl)}>
      <Night />
      <ShipViewPiece name="StarshipPanel" with={onlyIn(SHIP)} />
      {worldLayer}
      <WorldRim with={onlyIn(WORLD)} />
      <FortressGround covered={parts} />
      <Shade side="top" left={0} right={0} top={0} height={140} />
      <Shade side="bottom" left={0} right={0} bottom={0} height={170} />
      <Shade side="left" left={0} top={0} bottom={0} width={200} opacity={230} />
      <Shade side="right" right={0} top={0} bottom={0} width={200} opacity={230} />
      {parts}
      <Badge left={grid.margin} top={16} />
      <BuffRow left={18} top={106} />
      <ResourceBar ref={(bar) => (home.resources = bar)} />
      {home.chat?.node}
      {slot('ShipRise')}
    </TouchArea>
  );
});

/** The ship, and the signs over it. */
const PICTURES = ['ship-space', 'ship', 'ship-engines', 'ship-lights'].map((name) => `Places/${name}`);
/**
 * Each name becomes a sheet path, such as "Kit" to "Atlas/Kit".
 */
const ATLASES = [
  'Kit',
  'Common',
  'Lights',
  'HeroHead',
  'HeadFrame',
  'ShipMasks',
  'Activity',
  'Property',
  'MilitaryRank',
].map((name) => `Atlas/${name}`);

/** The screen comes into view whole, each time. What can't be had in time doesn't keep the player out. */
export default async function fetchHomeScreen(): Promise<typeof homeScreen> {
  // The same paths are kept and fetched, so a picture added to either list above gets both.
  pictureMemory.keep([...PICTURES, ...ATLASES]);
  // All 13 fetches, 4 pictures and 9 sheets, start here and run alongside the loading of the
  // places.
  const pictures = [
    ...PICTURES.map((path) => assets.picture.fetch(path)),
    ...ATLASES.map((path) => assets.sheet.fetch(path)),
  ];
  // A picture that fails still counts as settled and doesn't stop the screen. A failure in
  // HomePlaces.load does reject, because the slots depend on it.
  await Promise.all([HomePlaces.load(), Promise.allSettled(pictures)]);
  return homeScreen;
}
