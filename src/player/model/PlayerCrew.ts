import type { HeroInfo, LineupInfo, PlayerState, SentHero, SentHeroGene } from '@/player/messages';
import { cellOfHero, heroIdsOf } from '@/player/rules/lineup';
import { wholeGene, wholeHero } from '@/player/rules/wholeness';
import { LineupType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EffectType } from '@/runtime/config/SoundEnum';
import { EventMgr } from '@/runtime/EventMgr';
import { askOnce } from '@/runtime/net/askOnce';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { storeRecord } from '@/runtime/rules/records';
import { soundOnRoute } from '@/runtime/sound/soundOnRoute';
import { onRoute } from '@/runtime/wiring';
import { PlayerEconomy } from './PlayerEconomy';
import { SoldierPosArray, type SoldierPos } from './soldierLayout';

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    LineupInfoChnaged: LineupType;
    MCEventHeroCanBreach: true | undefined;
  }
}

/** The layer of `PlayerModel` for heroes and lineups. Lineup queries answer for the lineup in use. */
export abstract class PlayerCrew extends PlayerEconomy {
  protected readonly crewWiring = [
    soundOnRoute(RoutoType.LineupCellHero, { accepted: EffectType.success_tip, refused: EffectType.fail_tip }),

    onRoute(RoutoType.HeroInfoChange, (hero) => this.storeHero(hero), CustomEvents.HeroInfoChanged),
    onRoute(RoutoType.SetHeroRead, (hero) => this.storeHero(hero), CustomEvents.HeroInfoChanged),
    onRoute(RoutoType.LineupCellHero, (lineup) => this.storeLineup(lineup), CustomEvents.LineupInfoChnaged),
    onRoute(RoutoType.PushUpdateLineup, (lineup) => this.storeLineup(lineup), CustomEvents.LineupInfoChnaged),
    onRoute(RoutoType.SetExchange, (on) => void (this.data.exchange = on.value), CustomEvents.LineupAutoStateChanged),
    onRoute(RoutoType.SetTakeOff, (on) => void (this.data.takeOff = on.value), CustomEvents.LineupAutoStateChanged),
  ];

  /** It outlives a login. */
  usingLineupId = LineupType.NORMAL;

  getHeroData(): PlayerState['heroInfos'] {
    return this.data.heroInfos;
  }

  getHeroById(heroId: number): HeroInfo | undefined {
    return this.data.heroInfos[heroId];
  }

  isOwnedHeroId(heroId: number): boolean {
    return this.getHeroById(heroId) !== undefined;
  }

  getHeroLv(heroId: number): number {
    return this.getHeroById(heroId)?.level ?? 0;
  }

  storeHero(hero: SentHero): void {
    storeRecord(this.data.heroInfos, hero.heroId, wholeHero(ResTableMgr.tables, hero));
  }

  /** Tells whether it belongs to a hero of the player's. */
  storeGene(gene: SentHeroGene): boolean {
    const hero = this.getHeroById(gene.heroId);
    if (hero) hero.heroGene = wholeGene(gene);
    return hero !== undefined;
  }

  /** In the order of the slots. */
  getWearingEquipUuids(heroId: number): number[] {
    return Object.values(this.getHeroById(heroId)?.equips ?? {});
  }

  /** He learns nothing more until his next breakthrough. */
  needsBreach(heroId: number): boolean {
    const { level = 0, geneLevel = 0 } = this.getHeroById(heroId) ?? {};
    const [gene, nextGene] = [geneLevel, geneLevel + 1].map((id) => ResTableMgr.row(ResTableNames.geneLevelCfg, id));
    return gene !== undefined && nextGene !== undefined && level >= gene.heroLevelLimit;
  }

  /** Announces whether the hero is ready for a breakthrough. */
  sortOneHeroCanBreach(heroId: number): void {
    if (this.isOwnedHeroId(heroId))
      EventMgr.emit(CustomEvents.MCEventHeroCanBreach, this.needsBreach(heroId) || undefined);
  }

  reqSetHeroRead(heroId: number): void {
    NetworkMgr.SendSocketMsg(RoutoType.SetHeroRead, { value: heroId });
  }

  reqExchangeHeroEquips(heroA: number, heroB: number): void {
    askOnce(RoutoType.ExchangeHeroEquips, { values: [heroA, heroB] });
  }

  getLineupData(): PlayerState['lineupInfos'] {
    return this.data.lineupInfos;
  }

  setUsingLineupId(lineupId: LineupType): void {
    this.usingLineupId = lineupId;
  }

  /** 1 to 9, or -1 for a hero outside the lineup. */
  getCellIndexByHeroId(heroId: number): number {
    return cellOfHero(this.usingLineup, heroId) ?? -1;
  }

  getHeroByCellIndex(cell: number): HeroInfo | null {
    return this.getHeroById(this.usingLineup.cells[cell] ?? 0) ?? null;
  }

  isLineupedHeroId(heroId: number): boolean {
    return cellOfHero(this.usingLineup, heroId) !== undefined;
  }

  /** Whether there is both room for another hero and a hero to fill it. */
  canLineupHero(fielded = heroIdsOf(this.usingLineup).length): boolean {
    const limit = ResTableMgr.row(ResTableNames.starshipLvCfg, this.getPlayerLevel())?.maxLineupHeros ?? 0;
    return fielded < Math.min(limit, Object.keys(this.data.heroInfos).length);
  }

  /** Cell 0 takes the hero out. */
  reqLineupHero(heroId: number, cellTo: number, lineupId = LineupType.NORMAL): void {
    if (cellOfHero(this.lineup(lineupId), heroId) === cellTo) return;
    askOnce(RoutoType.LineupCellHero, { lineupId, heroId, cellTo });
  }

  getAutoExchangeState(): boolean {
    return this.data.exchange;
  }

  getAutoTakeOffState(): boolean {
    return this.data.takeOff;
  }

  reqSetExchange(): void {
    askOnce(RoutoType.SetExchange, { value: !this.data.exchange });
  }

  reqSetTakeOff(): void {
    askOnce(RoutoType.SetTakeOff, { value: !this.data.takeOff });
  }

  getSoldierPosBySoldierNumAndIndex(count: number, index: number): Readonly<SoldierPos> | undefined {
    return SoldierPosArray[count]?.figures[index];
  }

  getShadowScaleBySoldierNum(count: number): number {
    return SoldierPosArray[count]?.shadowScale ?? 1;
  }

  private get usingLineup(): LineupInfo {
    return this.lineup(this.usingLineupId);
  }

  private lineup(lineupId: LineupType): LineupInfo {
    return this.data.lineupInfos[lineupId] ?? { lineupId, cells: {} };
  }

  private storeLineup(lineup: LineupInfo): LineupType {
    storeRecord(this.data.lineupInfos, lineup.lineupId, lineup);
    return lineup.lineupId;
  }
}
