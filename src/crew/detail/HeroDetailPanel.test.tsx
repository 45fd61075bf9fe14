/*
 * Drives the hero pages through a client as a player would, by tapping keys and reading the texts
 * on screen. `start` sets up the crew and offers `open` for the page and `unlockCollege` for the
 * keys that lead away from it. The cases cover paging, numbers that change while the page is open,
 * pictures and prefabs that come late or fail, the ways into the college, and the panel for enemy
 * leaders. Some also run through whole tables to find texts that do not fit.
 */
import { describe, expect, it } from 'vitest';
import { MilitaryCcollegePanel } from '@/crew/college/MilitaryCcollegePanel';
import type { HeroRow } from '@/crew/tables';
import { prefab, Sprite } from '@/engine';
import { finger } from '@/engine/headless';
import { AmryShowingPanelType } from '@/runtime/config/ClientEnum';
import { FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, richCaption } from '@/runtime/text';
import { getHeroDetailPanelParam, HERO_EQUIP_VIEW, HeroEquipTab, heroRows, type HeroDetailPanelParam } from '@/ui/hero';
import { CollegeTab } from '@/ui/home/CollegeTab';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';
import { openFunction } from '@server/features/player/functions';
import { CREW, startCrewClient, STRANGER } from '@testing/features/crewClient';
import { plainText } from '@testing/screen';
import { standIns } from '@testing/standIns';
import type { ModelClientOptions } from '@testing/ModelClient';
import { HeroDetailPanel } from './HeroDetailPanel';
import type { SkillPlate } from './SkillPlate';
import { MonsterHeroDetailPanel } from './MonsterHeroDetailPanel';

const { normalShield, rareGunner, epicRaider } = CREW;

async function start(prefabs?: ModelClientOptions['prefabs']) {
  const crew = await startCrewClient({ prefabs });
  const open = async (param: HeroDetailPanelParam) => {
    UIManager.showPanel(UIPanelType.HeroDetailPanel, param);
    return (await crew.client.see('HeroDetailPanel')).requireComponent(HeroDetailPanel);
  };
  // The college is opened on the server's side, from inside a reconnect, so a test has to await
  // this before it relies on the keys.
  const unlockCollege = () =>
    crew.game.reconnect(() => crew.game.withPlayer((ctx) => openFunction(ctx, FunctionUnlockType.HERO_TRAIN)));
  return { ...crew, open, unlockCollege };
}

const visitor = () => ModelMgr.MilitaryCcollegeModel.gettVisitHeroId();
/**
 * The list starts at its first hero, so that `BtnRight` leads through the others in the given
 * order.
 */
const listOf = (...heroIds: number[]) => ({ heroDatas: getHeroDetailPanelParam(heroIds), curIndex: 0 });
const holding = (...texts: string[]) => expect.arrayContaining(texts);
/**
 * Heights grow upwards, so a description whose box starts lower than its plate has run out at the
 * bottom.
 */
const overflows = ({ node, description }: SkillPlate) => description.node.worldBox.y < node.worldBox.y;

describe('a hero’s page', () => {
  it('turns to both ends of its list and stays on the chosen tab', async () => {
    const { client, open } = await start();
    await open(listOf(normalShield, rareGunner, epicRaider));
    await client.tap('档案');
    // Left arrow, name, right arrow. The dot between the parts of a name is what finds it among
    // the texts, and an arrow that is hidden is not found.
    const page = () => [
      client.find('BtnLeft') !== undefined,
      client.texts().find((text) => text.includes('·')),
      client.find('BtnRight') !== undefined,
    ];
    expect(page()).toEqual([false, '卓娅·别洛娃', true]);
    expect(client.texts().join(' ')).toContain('年龄 24 出身 铁砧矿站 职务 船壳步兵');
    await client.tap('BtnRight');
    expect(page()).toEqual([true, '哈琳·考尔', true]);
    await client.tap('BtnRight');
    // The third name is looked up directly because it has no dot for `page` to find.
    expect([client.find('黑泽隼'), client.find('BtnRight')].map(Boolean)).toEqual([true, false]);
  });

  it('marks a new hero as read with one request, also when it was given a copy of him', async () => {
    const { client, open } = await start();
    // The spread makes an object that later changes to the player's record do not reach. Were it
    // shown itself, its `new` would stay set and each further refresh would ask again.
    await open({ heroDatas: [{ ...ModelMgr.PlayerModel.getHeroById(rareGunner), heroId: rareGunner }], curIndex: 0 });
    // Playing on for a moment gives a second request the time to turn up.
    await client.play(0.2);
    expect(client.sent(RoutoType.SetHeroRead)).toEqual([{ value: rareGunner }]);
  });

  it('follows the hero’s level, genes and numbers, and shows only gains in the popup', async () => {
    const { client, open, changeHero } = await start();
    const { detailView, abilityPart } = await open({ heroId: rareGunner });
    // The values are chosen to tell the cases apart: the genes hold a gain, a zero, a loss and no
    // entry at all for 104, and 75 of 300 troops fill a quarter of the bar. The properties 208 and
    // 223 are counted in ten-thousandths, so 9500 reads 95% and 1250 reads 12.5%.
    await changeHero(rareGunner, {
      level: 2,
      exp: 30,
      geneLevel: 3,
      troops: 75,
      troopsMax: 300,
      soldierLevel: 6,
      mainProps: { 101: 40, 102: 30, 103: 20, 104: 10, 208: 9500, 223: 1250 },
      heroGene: { heroId: rareGunner, curGroup: { 101: 5, 102: 0, 103: -3 }, reservedGroup: {}, historyGroup: {} },
    });
    const need = ResTableMgr.row(ResTableNames.heroLevelCfg, 2)?.exp;
    // The bonus stands in brackets with its sign, and a bonus of 0 or none leaves the bare number.
    expect(client.texts()).toEqual(holding('Lv2/40', `30/${need}`, '75/300', '40(+5)', '30', '20(-3)', '10'));
    expect(detailView.troopsBar.progress).toBe(0.25);
    await client.tap('能力');
    // The science with the loss appears as a plain 20 here, unlike on the page behind the popup.
    expect(client.texts(abilityPart.node).join(' ')).toMatch(
      /40\(\+5\) 能量学 30 灵能学 20 指挥学 10 .*士兵等级 6 装甲等级 .*动能命中 95% .*灵能抵抗 12\.5%/,
    );
    // At the last level there is nothing left to gain, so the bar is full although `exp` is 0.
    await changeHero(rareGunner, { level: 60, exp: 0, geneLevel: 7 });
    expect([detailView.expCount.text, detailView.expBar.progress]).toEqual(['已满级', 1]);
  });

  it.each([
    ['an own hero', { heroId: rareGunner }, ['能力', '训练']],
    [
      'an own hero, just recruited',
      { heroId: rareGunner, showingPanelType: AmryShowingPanelType.Recruit },
      ['已获得', '能力'],
    ],
    [
      'an own hero in a pool',
      { ...listOf(rareGunner), showingPanelType: AmryShowingPanelType.Recruit2 },
      ['已获得', '0/266'],
    ],
    ['a stranger by his id alone', { heroId: STRANGER }, ['未获得', '0/266']],
  ])('offers what fits %s', async (_, param, offered) => {
    const { client, open } = await start();
    await open(param);
    // The pattern picks out just the texts in question. Comparing the whole list then also catches
    // one that is offered where it does not belong.
    expect(client.texts().filter((text) => /^(能力|训练|.获得|0\/266)$/.test(text))).toEqual(offered);
  });

  it('explains troops, experience and sciences', async () => {
    const { client, open } = await start();
    await open({ heroId: rareGunner });
    for (const [button, textId] of [
      ['BtnType', 2600003],
      ['BtnExp', 140008],
      ['灵能学', 140013],
    ] as const) {
      await client.tap(button);
      await client.see(plainText(richCaption(textId)));
      // Each tip is tapped away before the next key is tried.
      await client.tap('CommonItemTips');
    }
  });

  it('is up to date when it comes back into view', async () => {
    const { client, open, changeHero } = await start();
    await open({ heroId: rareGunner });
    // The college covers the page while the level changes, so the new level has to be there once
    // the page comes back.
    UIManager.showPanel(UIPanelType.MilitaryCcollegePanel);
    await client.see('MilitaryCcollegePanel');
    await changeHero(rareGunner, { level: 12 });
    UIManager.closePanel(UIPanelType.MilitaryCcollegePanel);
    await client.see('Lv12/30');
  });

  it('never shows the figure of another hero, whether one comes late or not at all', async () => {
    const { client, open } = await start();
    // The first hero's picture is held back until `release`, and the third hero's cannot be loaded
    // at all.
    const release = client.assets.hold(String(normalShield));
    client.assets.fail(`HeroDraw/${epicRaider}`);
    const { figure, rightArrow } = await open(listOf(normalShield, rareGunner, epicRaider));
    const figures = () => figure.holder.children.map((node) => node.requireComponent(Sprite).picture);
    // The page turns while the first picture is still on its way; when that one arrives
    // afterwards, it must not replace or join the second hero's.
    finger.tap(rightArrow);
    release();
    await client.play();
    expect(figures()).toEqual([`Atlas/BigTextures/HeroDraw/${rareGunner}`]);
    await client.tap('BtnRight');
    // A picture that fails leaves the place empty rather than keeping the figure of the hero
    // before.
    expect(figures()).toEqual([]);
  });

  it('has room for the skills and the story of every hero', async () => {
    const { open } = await start();
    const heroIds = ResTableMgr.rows(ResTableNames.heroCfg).map(({ heroId }) => heroId);
    const { detailView, faceView } = await open(listOf(...heroIds));
    const cramped = heroIds.filter((heroId) => {
      const { hero } = heroRows(heroId);
      // The views are filled directly instead of turning through the pages; a bare id is enough,
      // as the texts come from the tables.
      detailView.refresh({ heroId });
      if (hero) faceView.refresh(hero);
      return overflows(detailView.skill) || overflows(detailView.soldier) || faceView.node.worldBox.y < 0;
    });
    // Comparing with an empty list makes a failure name the heroes whose texts do not fit.
    expect(cramped).toEqual([]);
  });
});

describe('the equipment tab', () => {
  // Notes the order of the calls it receives. It has to extend `HeroEquipTab`, because the holder
  // refuses any other component.
  class HeroEquipView extends HeroEquipTab {
    readonly calls: (number | 'close')[] = [];
    closeEquipInfo = () => void this.calls.push('close');
    show = ({ heroId }: HeroRow) => void this.calls.push(heroId);
  }

  it('follows the pages even while it loads', async () => {
    const layout = prefab(HeroEquipView, (view) => <node fill>{(view.overlay = <node />)}</node>);
    const { client, open } = await start(standIns([HERO_EQUIP_VIEW, layout]));
    const release = client.assets.hold('HeroEquipView');
    await open(listOf(normalShield, rareGunner, epicRaider));
    // Opening the tab twice starts two loads while the prefab is held back, and the page then
    // turns to the second hero before either is done.
    for (const key of ['装备', '档案', '装备', 'BtnRight']) await client.tap(key);
    release();
    const { calls, node } = (await client.see('HeroEquipView')).requireComponent(HeroEquipView);
    await client.tap('BtnRight');
    // The first hero does not appear, since only the latest one is handed on when the view
    // arrives. Each later page closes the open information before it shows the new hero.
    expect(calls).toEqual(['close', rareGunner, 'close', epicRaider]);
    // One child means that the second load did not add another view.
    expect([node.parent?.children.length, client.find('训练')]).toEqual([1, undefined]);
  });

  it('gives way to the details for a hero who is not the player’s', async () => {
    const { client, open } = await start();
    await open(listOf(rareGunner, STRANGER));
    await client.tap('装备');
    await client.tap('BtnRight');
    // The stranger has no equipment key, so the page must leave that tab by itself; otherwise the
    // view of the hero before would remain with no key to match.
    expect(['装备', 'HeroEquipView', '兵力'].filter((name) => client.find(name))).toEqual(['兵力']);
  });

  it('says that it could not be loaded, and tries again at the next visit', async () => {
    const { client, open } = await start();
    const mend = client.assets.fail('HeroEquipView');
    await open({ heroId: rareGunner });
    await client.tap('装备');
    await client.until(() => client.tips.includes(caption(UIText.PanelFailed)));
    mend();
    // Leaving the tab and coming back enables the holder again, which starts a new load.
    for (const key of ['详情', '装备']) await client.tap(key);
    await client.see('HeroEquipView');
  });
});

describe('the keys into the college', () => {
  it('say why they are locked, and open nothing', async () => {
    const { client, open } = await start();
    await open({ heroId: rareGunner });
    await client.tap('基因突破');
    expect(client.tips).toEqual(['建成军事学院后开放']);
    // While the college is locked the key shows its lock and not the breakthrough flag, and no
    // visitor is noted because the check comes first.
    expect([client.find('MilitaryCcollegePanel'), client.find('不可突破'), visitor()]).toEqual([
      undefined,
      undefined,
      0,
    ]);
  });

  it('flag a breakthrough until the hero has reached his cap', async () => {
    const { client, open, changeHero, unlockCollege } = await start();
    await unlockCollege();
    await open({ heroId: rareGunner });
    // Exactly one, as the keys for training and optimisation do not carry the flag.
    expect(client.texts().filter((text) => text === '不可突破')).toHaveLength(1);
    // Level 30 is the cap at this hero's present gene level; only the breakthrough lifts it.
    await changeHero(rareGunner, { level: 30 });
    expect(client.find('不可突破')).toBeUndefined();
  });

  it('flag it for the hero to whom the page was turned on another tab', async () => {
    const { client, open, changeHero, unlockCollege } = await start();
    await unlockCollege();
    await changeHero(rareGunner, { level: 30 });
    await open(listOf(rareGunner, epicRaider));
    // The first hero can break through and the second cannot. The keys are hidden while the page
    // turns, so they must take in the news even then.
    for (const key of ['档案', 'BtnRight', '详情']) await client.tap(key);
    await client.see('不可突破');
  });

  // The last column is the hero noted as visitor: training notes none, so it stays 0.
  it.each([
    ['训练', CollegeTab.Training, 0],
    ['基因优化', CollegeTab.Optimization, rareGunner],
    ['基因突破', CollegeTab.Breach, rareGunner],
  ])('%s opens its tab, or from inside the college only leads back to it', async (key, tab, visitorId) => {
    const { client, open, unlockCollege } = await start();
    await unlockCollege();
    await open({ heroId: rareGunner });
    await client.tap(key);
    const shown = (await client.see('MilitaryCcollegePanel')).requireComponent(MilitaryCcollegePanel);
    expect([shown.cachedParms, visitor()]).toEqual([tab, visitorId]);

    // A second hero page now lies over the college. Its key notes the new visitor and closes the
    // page, but the college keeps the tab with which it was opened.
    UIManager.showHoverPanel(UIPanelType.HeroDetailPanel, { heroId: epicRaider });
    // The search is limited to the hero page, since the college beneath may show the same text.
    await client.tap('基因突破', await client.see('HeroDetailPanel'));
    expect([client.find('HeroDetailPanel'), shown.cachedParms, visitor()]).toEqual([undefined, tab, epicRaider]);
  });
});

it('tells of an enemy’s leader, his troops and both skills', async () => {
  const { client } = await start();
  const [hero, soldier] = [
    ResTableMgr.row(ResTableNames.monsterHeroCfg, 2012),
    ResTableMgr.rows(ResTableNames.monsterSoldierCfg)[0],
  ];
  if (!hero || !soldier) throw new Error('The monsters are missing');
  const descriptionOf = (skillId: number) =>
    plainText(richCaption(ResTableMgr.row(ResTableNames.skillCfg, skillId)?.desc ?? 0));
  UIManager.showHoverPanel(UIPanelType.MonsterHeroDetailPanel, {
    heroId: hero.heroId,
    soldierId: soldier.soldierId,
    level: 24,
  });
  const panel = (await client.see('MonsterHeroDetailPanel')).requireComponent(MonsterHeroDetailPanel);
  expect(panel.nameLine.text).toBe('长夜主宰 Lv.24');
  // The second skill belongs to the troops' plate, the first to the leader's own plate further
  // down.
  expect(client.texts(panel.soldier.node)).toEqual([
    caption(soldier.name),
    '兵种',
    '动能',
    descriptionOf(hero.skillId2),
  ]);
  expect(client.texts(panel.skill.node)).toEqual(['长夜降临', '技能', descriptionOf(hero.skillId1)]);

  // Both skills of every leader are tried on one plate, which is measured after each.
  const cramped = ResTableMgr.rows(ResTableNames.monsterHeroCfg).filter(({ skillId1, skillId2 }) =>
    [skillId1, skillId2].some((skillId) => {
      panel.skill.showSkill(skillId);
      return overflows(panel.skill);
    }),
  );
  expect(cramped).toEqual([]);
  await client.tap('BtnClose');
  expect(panel.isValid).toBe(false);
});
