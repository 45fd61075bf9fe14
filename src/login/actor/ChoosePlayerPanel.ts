import type { HeroRow, InitialHeroRow } from '@/crew/tables';
import type { Label, Node, Sprite, ToggleGroup } from '@/engine';
import { ResCache } from '@/runtime/assets/ResCache';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EffectType } from '@/runtime/config/SoundEnum';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption } from '@/runtime/text';
import { Util } from '@/runtime/Util';
import { attackSignOf, soldierTypeName, troopSignOf } from '@/ui/hero/troopLook';
import { fadeContent } from '@/ui/kit';
import type { DataList } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { FactBox } from './FactBox';

const LEAVE_AFTER = 0.1;

/** The choice of the first hero, which ends the road of a new player. */
export class ChoosePlayerPanel extends UIPanelBase {
  entries!: DataList<InitialHeroRow>;
  entryToggles!: ToggleGroup;
  skeParent!: Node;
  heroName!: Label;
  heroTrueName!: Label;
  word!: Label;
  /** Caption and value of age, origin and post, in the order of the hero's `brief`. */
  readonly brief: Label[] = [];
  troops!: FactBox;
  actIcon!: Sprite;
  actName!: Label;
  skill1!: FactBox;
  skill2!: FactBox;
  storyPart!: Node;
  storyTitle!: Label;
  story!: Label;
  private readonly allDatas = ResTableMgr.rows(ResTableNames.initialHeroCfg);

  private get choosingData(): InitialHeroRow | undefined {
    return this.allDatas[this.entryToggles.selectedIndex];
  }

  protected override onShow(): void {
    this.entries.fill(this.allDatas);
    this.entryToggles.selectedIndex = 0;
    this.showChoice();
  }

  showChoice(): void {
    const row = this.choosingData;
    const hero = ResTableMgr.row(ResTableNames.heroCfg, row?.heroId);
    if (!row || !hero) return;
    this.heroName.text = caption(hero.name);
    this.heroTrueName.text = this.storyTitle.text = caption(hero.trueName);
    this.heroTrueName.node.active = this.heroTrueName.text !== this.heroName.text;
    this.word.text = caption(hero.word);
    this.story.text = caption(hero.story);
    const pieces = caption(hero.brief).split('|');
    this.brief.forEach((label, index) => (label.text = pieces[index] ?? ''));
    this.showFigure(row, hero);
    this.showSkills(row, hero);
  }

  showStory(shown: boolean): void {
    this.storyPart.active = shown;
    SoundManager.playEffectByID(shown ? EffectType.open_2 : EffectType.close_2);
  }

  onclickBtnEnter(): void {
    if (!this.choosingData) return;
    ModelMgr.LoginModel.selectHero(this.choosingData.heroId, () => {
      EventMgr.emit(CustomEvents.SwitchToMainScene);
      this.scheduleOnce(() => SceneMgr.SwitchScene(SceneType.SceneTypeMain), LEAVE_AFTER);
    });
  }

  private showFigure(row: InitialHeroRow, { skeOffset: [x, y] }: HeroRow): void {
    ResCache.LoadHeroSkePrefab(row.ske, (_error, prefab) => {
      if (!prefab || !this.isValid || row !== this.choosingData) return;
      this.skeParent.destroyChildren();
      const figure = this.skeParent.addChild(prefab.instantiate().node);
      figure.setPosition(Number.parseInt(x, 10), Number.parseInt(y, 10));
      fadeContent(this.skeParent);
    });
  }

  private showSkills(row: InitialHeroRow, hero: HeroRow): void {
    this.skill1.node.active = hero.skillId2 !== 0;
    this.skill2.node.active = hero.skillId1 !== 0;
    const skill = ResTableMgr.row(ResTableNames.skillCfg, hero.skillId1);
    if (skill) this.skill2.show(`Skill/${skill.icon}`, caption(skill.name), caption(row.skill2));

    const soldier = ResTableMgr.row(ResTableNames.soldiersCfg, hero.soldierId);
    if (!soldier) return;
    this.skill1.show(`Soldier/${soldier.soldierIcon}`, caption(soldier.name), caption(row.skill1));
    this.troops.show(troopSignOf(soldier), soldierTypeName(soldier.type), Util.getSoldierDesInfo(soldier.type));
    this.actIcon.frame = attackSignOf(soldier);
    this.actName.text = caption(soldier.typeName);
  }
}
