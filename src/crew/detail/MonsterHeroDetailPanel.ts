/*
 * Shows an enemy leader's name and level, his skill and his soldiers. `refresh` takes the ids from
 * the panel's cached argument, looks them up in the monsters' tables and hands the results to two
 * skill plates, or closes the panel if either row is missing.
 */
import type { Label } from '@/engine';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, levelText } from '@/runtime/text';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { SkillPlate } from './SkillPlate';

/** The ids are those of the monsters' tables. */
interface MonsterHeroDetailParam {
  heroId: number;
  soldierId: number;
  level: number;
}

/**
 * Ties the panel's key to its argument for the type checker; it adds nothing at run time.
 */
declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.MonsterHeroDetailPanel]: MonsterHeroDetailParam;
  }
}

/** What an enemy's leader and his troops can do. */
export class MonsterHeroDetailPanel extends UIPanelBase<MonsterHeroDetailParam> {
  nameLine!: Label;
  soldier!: SkillPlate;
  skill!: SkillPlate;

  protected override refresh(): void {
    const { heroId, soldierId, level } = this.cachedParms;
    const hero = ResTableMgr.row(ResTableNames.monsterHeroCfg, heroId);
    const soldier = ResTableMgr.row(ResTableNames.monsterSoldierCfg, soldierId);
    if (!hero || !soldier) return this.close();
    this.nameLine.text = `${caption(hero.name)} ${levelText(level)}`;
    // The soldiers' name and attack come from their own row, the picture and the description from
    // the leader's.
    this.soldier.showTroops(soldier, `MonsterHead/${hero.battleHead}`, hero.skillId2);
    this.skill.showSkill(hero.skillId1);
  }
}
