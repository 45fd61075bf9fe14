/*
 * Shows the cards, heads and strip of heroes side by side in different states, with a button that
 * replays the animated ones. Heroes of four qualities are picked from the config table, while the
 * strip lists the crew that the start command gave the player. The refs fill the elements as the
 * tree is built, so the effects can only play after that.
 */
import { AmryShowingPanelType, HeroCardFlagType, HeroSortViewType } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { ExpHead, getHeroSortViewParam, HeroCard, HeroHead, HeroStrip, type ArmyHeadWithExpItem } from '@/ui/hero';
import { Column, FullFrame, Row, SecondaryButton } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { startDevClient } from './startDevClient';

await startDevClient({ player: ['crew 24'] });

const crew = Object.values(ModelMgr.PlayerModel.getHeroData());
/**
 * Finds the first hero of a quality in table order, whether or not the crew has that hero; 0 if
 * there is none.
 */
const ofQuality = (quality: number) =>
  ResTableMgr.rows(ResTableNames.heroCfg).find((hero) => hero.quality === quality)?.heroId ?? 0;
const [normal, rare, epic, legend] = [ofQuality(1), ofQuality(2), ofQuality(3), ofQuality(4)];

/**
 * Three cases for the experience heads: a plain gain, a gain with the bonus flag, and a hero at
 * level 60 who gains nothing.
 */
const gains = [
  { heroId: normal, level: 1, heroExp: 260, addExp: 180 },
  { heroId: epic, level: 2, heroExp: 120, addExp: 300, expBuffAddition: true },
  { heroId: legend, level: 60, heroExp: 0, addExp: 0 },
];
/**
 * Filled by the refs in the order of `gains`, so the same index joins a head to its gain.
 */
const expHeads: ArmyHeadWithExpItem[] = [];

/**
 * Refreshes the experience heads with their gains, then announces a rise for each hero of the
 * crew, to which elements showing that hero can react.
 */
function playEffects(): void {
  gains.forEach((gain, index) => expHeads[index]?.refreshItem(gain, true));
  for (const { heroId } of crew) EventMgr.emit(CustomEvents.ArmyHeadPropUp, heroId);
}

UIManager.uiPanelManager.panelNode.addChild(
  <FullFrame picture="Places/room-barracks" title="卡牌与头像" onBack={() => history.back()}>
    <Column left={0} top={0} align="start" gap={24}>
      <Row gap={12}>
        <HeroCard ref={(card) => card.load({ HeroID: normal })} />
        <HeroCard ref={(card) => card.load({ HeroID: rare, Level: 12, Flag: HeroCardFlagType.New })} />
        <HeroCard ref={(card) => card.load({ HeroID: epic, Level: 60, Flag: HeroCardFlagType.LevelMax })} />
        <HeroCard ref={(card) => card.load({ HeroID: legend, Level: 35 })} />
        <HeroCard
          ref={(card) => card.refresh([{ heroId: 1055, level: 1, new: false }], 0, AmryShowingPanelType.Illustrate)}
        />
      </Row>
      <Row gap={12}>
        <HeroHead ref={(head) => head.refresh(normal, 8)} />
        <HeroHead ref={(head) => head.refresh(rare, 12, 1, true)} />
        <HeroHead ref={(head) => head.refresh(epic, 40, 3)} />
        <HeroHead ref={(head) => head.refresh(legend, 60, 7)} />
      </Row>
      <Row gap={12}>
        {gains.map(() => (
          <ExpHead ref={(head) => expHeads.push(head)} />
        ))}
        <SecondaryButton text="重播" onClick={playEffects} />
      </Row>
    </Column>
    <HeroStrip
      ref={(strip) => {
        // The strip is initialised before it gets its list of heroes; keep the two calls in this
        // order.
        strip.init();
        strip.refreshWithOutData(getHeroSortViewParam(HeroSortViewType.Science, crew));
      }}
      width={414}
      right={0}
      top={0}
      bottom={0}
    />
  </FullFrame>,
);
// Plays once on opening. This has to follow `addChild`, because `expHeads` is empty until the refs
// have run.
playEffects();
