/*
 * Draws one hero's record onto the details tab: level and experience, troops, sciences and two
 * plates for his skill and his soldiers. `refresh` joins the record with the hero's and the
 * soldiers' rows, and `drawLevel` adds the figures of the two level tables. The labels, bars and
 * plates must be assigned before the first `refresh`.
 */
import { troopsMaxOf } from '@/crew/rules/heroProps';
import { Component, trustMarkup, type Label, type Node, type ProgressBar, type RichText } from '@/engine';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, colored } from '@/runtime/text';
import { heroRows, HeroText, type ShownHero } from '@/ui/hero';
import type { TemplateList } from '@/ui/list';
import { showTipAt } from '@/ui/tips/showTipAt';
import { DetailText } from './DetailText';
import { sciencesOf, type Science } from './sciences';
import type { SkillPlate } from './SkillPlate';

const CAP_COLOR = '#7ae1ff';

/** The details tab. What a record lacks is that of a hero just recruited, who has no troops yet. */
export class HeroDetailView extends Component {
  levelText!: RichText;
  expCount!: Label;
  expBar!: ProgressBar;
  troopsCount!: Label;
  troopsBar!: ProgressBar;
  sciences!: TemplateList<Science>;
  skill!: SkillPlate;
  soldier!: SkillPlate;
  abilityButton!: Node;

  refresh(record: ShownHero): void {
    const { hero, soldier } = heroRows(record.heroId);
    // Without both rows the tab keeps what it showed before.
    if (!hero || !soldier) return;
    // Stands in for a record without `troopsMax`, so that such a hero reads 0 out of his first
    // ceiling.
    const firstTroopsMax = troopsMaxOf(hero.command, ResTableMgr.GetConstValueByKey('CommandConversionArmy'));
    const { troops = 0, troopsMax = firstTroopsMax } = record;
    this.drawLevel(record);
    this.troopsCount.text = `${troops}/${troopsMax}`;
    this.troopsBar.progress = troops / troopsMax;
    this.sciences.fill(sciencesOf(record, hero));
    this.skill.showSkill(hero.skillId1);
    this.soldier.showTroops(soldier, `Soldier/${soldier.soldierIcon}`, hero.skillId2);
    this.abilityButton.active = record.mainProps !== undefined;
  }

  onclickBtnExp(): void {
    showTipAt(HeroText.AboutExperience, this.expBar.node.toWorld());
  }

  private drawLevel({ level = 1, geneLevel = 1, exp = 0 }: ShownHero): void {
    // Without a row for the gene level, the level is its own cap.
    const cap = ResTableMgr.row(ResTableNames.geneLevelCfg, geneLevel)?.heroLevelLimit ?? level;
    // A need of 0, from the row or for want of one, means the top: a full bar and no division by
    // 0. Otherwise 50 of 200 fills a quarter.
    const need = ResTableMgr.row(ResTableNames.heroLevelCfg, level)?.exp ?? 0;
    this.levelText.text = trustMarkup(`Lv${level}/${colored(cap, CAP_COLOR)}`);
    this.expCount.text = need === 0 ? caption(DetailText.TopLevel) : `${exp}/${need}`;
    this.expBar.progress = need === 0 ? 1 : exp / need;
  }
}
