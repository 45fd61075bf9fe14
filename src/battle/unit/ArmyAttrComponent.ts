import type { SpriteInfo } from '@/battle/messages';
import { hostileFigureOf } from '@/battle/rules/figures';
import type { LeaderRow, TroopRow } from '@/crew/tables';
import { clamp } from '@/engine';
import type { PropMap } from '@/player/messages';
import { PropType, SpriteType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EventMgr } from '@/runtime/EventMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';

/** Where the rows and the heads of each kind of unit are found. */
const SOURCES = {
  crew: { heroes: ResTableNames.heroCfg, soldiers: ResTableNames.soldiersCfg, headAtlas: 'HeroHead' },
  monster: {
    heroes: ResTableNames.monsterHeroCfg,
    soldiers: ResTableNames.monsterSoldierCfg,
    headAtlas: 'MonsterHead',
  },
};

/** A unit's values and rows. One whose rows are missing fights on as one plain figure. */
export class ArmyAttrComponent {
  readonly heroCfg: LeaderRow | undefined;
  readonly soldierCfg: TroopRow | undefined;
  private readonly sources: (typeof SOURCES)[keyof typeof SOURCES];

  constructor(protected readonly info: SpriteInfo) {
    this.sources = info[PropType.SPRITE_TYPE] === SpriteType.MONSTER ? SOURCES.monster : SOURCES.crew;
    this.heroCfg = ResTableMgr.row(this.sources.heroes, info[PropType.HERO_ID]);
    this.soldierCfg = ResTableMgr.row(this.sources.soldiers, info[PropType.SOLDIER_ID]);
  }

  getCellIndex(): number {
    return this.info[PropType.GRID_INDEX];
  }

  getHeroLevel(): number {
    return this.info[PropType.HERO_LEVEL];
  }

  /** A frame, with its atlas. */
  getHeroBattleHead(): string {
    return this.heroCfg ? `${this.sources.headAtlas}/${this.heroCfg.battleHead}` : '';
  }

  /** The figure's name, and the stem of its clips' names. */
  getFigureName(column: 'model' | 'multiModel', isRightCamp: boolean): string {
    const model = this.soldierCfg?.[column] ?? '';
    return model && isRightCamp && this.sources === SOURCES.crew ? hostileFigureOf(model) : model;
  }

  getModelNum(): number {
    return this.soldierCfg?.modelNum ?? 1;
  }

  /** From 0 to 1. A maximum of 0 counts as no troops. */
  getTroopsRatio(): number {
    const { [PropType.TROOPS]: troops, [PropType.TROOPS_MAX]: most } = this.info;
    return most > 0 ? clamp(troops / most, 0, 1) : 0;
  }

  shareOf(troops: number): number {
    return troops / (this.info[PropType.TROOPS_MAX] || 1);
  }

  /** A figure falls when its whole share of the troops is lost, so the last one stands while any troops do. */
  getAliveSoldierCount(): number {
    const { [PropType.TROOPS]: troops, [PropType.TROOPS_MAX]: most } = this.info;
    const figures = this.getModelNum();
    return most > 0 ? clamp(figures - Math.trunc((figures * (most - troops)) / most), 0, figures) : 0;
  }

  /** Writes the values in the order of their keys. */
  effectWorking(values: PropMap = {}): void {
    for (const [key, value] of Object.entries(values)) {
      Object.assign(this.info, { [key]: value });
      if (Number(key) === PropType.TROOPS)
        EventMgr.emit(CustomEvents.TroopsChanged, { spriteId: this.info[PropType.SPRITE_ID] });
    }
  }
}
