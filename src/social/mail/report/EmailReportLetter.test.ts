/*
 * Sends battle reports through the server's own sendReport and checks what the client's letter
 * then shows and where its place link leads. withReports prepares the mailbox and hands out show,
 * which delivers one report and returns its four lines, and sides, which reads both battlers, the
 * player's own first. Names and levels are looked up in the config tables, so they follow the
 * data, while the fixed words around them are written out and must match the captions.
 */
import { expect, it } from 'vitest';
import { FortressViewType } from '@/runtime/config/ClientEnum';
import {
  ActorStaticsType,
  MailReportType,
  MapItemType,
  ReportBattlerType,
  WinLevel,
} from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import type { MailReportInfo } from '@/social/mail/messages';
import { sendReport } from '@server/features/social/mail/reports';
import { inMailbox } from '@testing/features/inMailbox';
import { sampleReport, sideOf } from '@testing/features/mail';

const { LEGION_WAR, CAMP_WAR, DUNGEON_TEAM, FORTRESS_MONSTER_TEAM, FORTRESS_COLLECT_PVP } = MailReportType;

/**
 * An empty codeName is allowed: the letter then tells the bare name, without the brackets that
 * 'LW' gets.
 */
const legion = (name: string, codeName: string) =>
  sideOf({ reportBattlerType: ReportBattlerType.LEGION, legionBaseInfo: { name, codeName, badgeId: 1 } });

/**
 * Takes arrays and keyed tables alike, since Object.values lists both. Without a condition it
 * gives the first row, which for numeric keys is the one with the lowest id.
 */
function first<Row>(rows: Record<string, Row> | readonly Row[], fits = (_row: Row) => true): Row {
  const row = Object.values(rows).find(fits);
  // Stops at the lookup, so a table without a fitting row is not mistaken for a wrong letter.
  if (!row) throw new Error('No row fits');
  return row;
}

async function withReports() {
  // These are the two panels that place links open. The tests wait for 'BlankPanel' after the tap
  // and then read from opened which panel was asked for and with what arguments.
  const mailbox = await inMailbox({ panels: [UIPanelType.WarRoomPanel, UIPanelType.FortressPanel] });
  const { client, onServer, panel } = mailbox;
  const view = panel.detail.reportLetter;
  await client.tap('报告');

  /** Title, place, description and closing line of a report that has just come. */
  async function show(changes: Partial<MailReportInfo>): Promise<string[]> {
    // A letter still open from an earlier call is deleted first, so that the lines read below
    // belong to the new report.
    if (view.node.activeInHierarchy) await client.tap('删除');
    await onServer((ctx) => sendReport(ctx.step, ctx.player.uid, sampleReport(ctx, changes)));
    const lines = [view.title, view.place, view.description, view.aftermath?.closingLine];
    // A hidden line counts as empty. Its text alone would not do, because the letter only hides
    // the closing line and leaves the words of the report before in it.
    return lines.map((line) => (line?.node.active ? line.plainText : ''));
  }
  const sides = () => [view.ownSide, view.otherSide].map(({ node }) => client.texts(node).join(' '));
  return { ...mailbox, view, show, sides };
}

/**
 * The id comes from the table, but name and level come from WorldModel, the same lookup the letter
 * uses. A row named 矿脉 of level 3 would give the place 矿脉Lv.3.
 */
const mapItem = (type: MapItemType) => {
  const { id } = first(ResTableMgr.tables.mapCfg, (row) => row.type === type);
  const row = ModelMgr.WorldModel.getMapItemConfigByID(id);
  return { address: id, name: caption(row?.name), place: `${caption(row?.name)}Lv.${row?.level}` };
};

it('a beaten defender stands on the left, and reads what it cost him', async () => {
  const { view, show, sides } = await withReports();
  const { monsterArmyId: armyId, name } = first(ResTableMgr.tables.monsterArmyCfg);
  // For a single army the id is looked up in monsterArmyCfg, whereas MONSTER_ARMY ids belong to
  // monsterForcesCfg.
  const atkBasicInfo = sideOf({ reportBattlerType: ReportBattlerType.MONSTER_ARMY_SINGLE, armyId });
  const insect = caption(name);
  // The sample's attacker wins, so attack: false makes this a lost defence. The parameters arrive
  // as strings, the facility's id before the amount, and '15' must turn up as the 15 points in the
  // closing line.
  const [title, , , closing] = await show({ attack: false, atkBasicInfo, endEventParam: ['301', '15'] });
  expect([title, closing]).toEqual([`防守${insect}失败`, '你的科研中心在战斗中受损，耐久降低 15 点。']);
  expect(sides()).toEqual([
    '夜航西飞 等级： 1 总兵力： 9000 损失： 420 防守',
    expect.stringMatching(new RegExp(`^${insect} 等级： \\d+ 总兵力`)),
  ]);
  // The outcome is turned round for the defender, so the player's side carries the icon of defeat
  // and the insects' side that of victory.
  expect([view.ownSide.result.frame, view.otherSide.result.frame, view.otherSide.picture.frame]).toEqual([
    'WorldMap/WorldMap_icon_shibai',
    'WorldMap/WorldMap_icon_shengli',
    expect.stringMatching(/^MonsterHead\/hero_/),
  ]);
});

it('wars are told by their place on the map, and lead there', async () => {
  const { client, view, show, sides } = await withReports();
  const [lode, core, post] = [
    mapItem(MapItemType.MAP_LODE),
    mapItem(MapItemType.MAP_FORTRESS),
    mapItem(MapItemType.MAP_LIGATURES),
  ];
  // The bold tag in the name must come out as plain characters; taken as markup, it would be
  // absent from plainText.
  const war = { reportType: LEGION_WAR, atkBasicInfo: legion('<b>长夜', 'LW'), defBasicInfo: legion('守军', '') };
  // A draw is no victory for the attacker, so the closing line tells that the defender held the
  // lode.
  expect(await show({ ...war, address: lode.address, win: WinLevel.DRAW })).toEqual([
    '进攻矿脉平局',
    lode.place,
    `[LW]<b>长夜 向 守军 宣战，争夺${lode.name}。`,
    `守军 守住了 ${lode.place}。`,
  ]);
  expect(sides()[1]).toBe('守军 参与人数： 3/5 总兵力： 9000 损失： 420');
  // The war for a fortress core has its own word in the title and no closing line, even when it is
  // won.
  expect(await show({ ...war, address: core.address })).toEqual([
    '进攻要塞核心胜利',
    core.place,
    expect.any(String),
    '',
  ]);
  // Address 0 finds no map item and NONE has no word for the result, so the title shrinks to the
  // player's role and the place stays empty.
  expect((await show({ ...war, address: 0, win: WinLevel.NONE })).slice(0, 2)).toEqual(['进攻', '']);

  const defBasicInfo = sideOf({ reportBattlerType: ReportBattlerType.MONSTER_ARMY, armyId: 0 });
  expect(await show({ reportType: CAMP_WAR, address: post.address, defBasicInfo })).toEqual([
    '进攻哨站胜利',
    post.place,
    `人类联军由 Vega 率领，进攻虫族驻守的${post.name}。`,
    `Vega 击溃了 ${post.place} 的守军。`,
  ]);
  expect([view.ownSide.picture.frame, view.otherSide.picture.frame]).toEqual([
    'WorldMap/WorldMap_icon_renlei01',
    'WorldMap/WorldMap_icon_chongzu01',
  ]);
  // Recording has to start before the tap, since the event is emitted during it. The same tap must
  // also close the mailbox.
  const visits = client.record(CustomEvents.GotoTheMapItem);
  await client.tap(post.place);
  expect([visits, client.find('EmailPanel')]).toEqual([[post.address], undefined]);
});

it("a collector's fight leads to the area of his lode", async () => {
  const { client, opened, show, sides } = await withReports();
  // The address of this type is an id of fortressResourceCfg, not of a map item.
  const lode = first(
    ResTableMgr.tables.fortressResourceCfg,
    ({ lodeType }) => lodeType === ActorStaticsType.ALLOY_COLLECT,
  );
  const place = `${caption(lode.name)}Lv.${lode.level}`;
  expect((await show({ reportType: FORTRESS_COLLECT_PVP, address: lode.id }))[3]).toBe(`Vega 夺走了 ${place}。`);
  expect(sides()[0]).toBe('Vega 总兵力： 9000 损失： 420 进攻');
  await client.tap(place);
  await client.see('BlankPanel');
  expect(opened).toEqual([[UIPanelType.FortressPanel, { fortressId: 101, area: FortressViewType.AlloyArea }]]);
});

it("a team's hunt leads to the page of its prey, in whichever fortress", async () => {
  const { client, opened, show } = await withReports();
  const { mapFortressCfg, fortressMonsterGroundCfg, monsterForcesCfg } = ResTableMgr.tables;
  // Page 2 in fortress 102 is chosen on purpose: a link that led to page 1 or to fortress 101
  // whatever the address would fail here.
  const cell = first(
    fortressMonsterGroundCfg,
    (row) => row.groundId === mapFortressCfg[102]?.monsterGroundId && row.page === 2,
  );
  const forces = first(monsterForcesCfg);
  const defBasicInfo = sideOf({ reportBattlerType: ReportBattlerType.MONSTER_ARMY, armyId: forces.monsterForcesId });
  const lost = await show({
    reportType: FORTRESS_MONSTER_TEAM,
    address: cell.id,
    defBasicInfo,
    win: WinLevel.LEFT_FAIL,
  });
  expect([lost[0], lost[3]]).toEqual(['进攻虫群失败', '']);
  // The link reads as the prey's name and level, although it leads to the cell given by the
  // address.
  await client.tap(`${caption(forces.name)}Lv.${forces.level}`);
  await client.see('BlankPanel');
  expect(opened).toEqual([
    [UIPanelType.FortressPanel, { fortressId: 102, area: FortressViewType.Monster, curMonsterPage: 2 }],
  ]);
});

it("a team's battle in the war room leads to its dungeon", async () => {
  const { client, opened, show } = await withReports();
  const { dungeonId, serialNumber, name } = first(ResTableMgr.tables.dungeonCfg);
  // The place is the serial number, a space and the name; the closing line repeats it.
  const [, place = '', , closing] = await show({ reportType: DUNGEON_TEAM, address: dungeonId });
  expect([place, closing]).toEqual([`${serialNumber} ${caption(name)}`, `队伍攻克了 ${place}。`]);
  await client.tap(place);
  await client.see('BlankPanel');
  expect(opened).toEqual([[UIPanelType.WarRoomPanel, dungeonId]]);
});
