/*
 * Maps each battle type to its background, music, HUD and result panel. Two helpers fill in what
 * battles of one kind share: `single` for two camps, `team` for two queues. Backgrounds are
 * functions of the battle site, so config tables and models are consulted when a battle asks for
 * its picture, not when this module loads.
 */
import type { AnyBattleRecord, BattleSite, SentBattle } from '@/battle/messages';
import type { TeamBattleRecord } from '@/battle/team/messages';
import { BattleType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { SceneMusicType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';

/**
 * Merges into the existing interface and exists for the type checker alone: it ties each result
 * panel to the kind of record it is opened with.
 */
declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.SettlePanel]: SentBattle;
    [UIPanelType.MutilSettlePanel]: TeamBattleRecord;
  }
}

/** What surrounds the battles of one type. */
export interface BattleSetting {
  /** The picture's name under "Scene/". */
  background(site: BattleSite): string | undefined;
  /**
   * This and the panels below are plain values, since they depend on the type alone and not on the
   * site.
   */
  music: SceneMusicType;
  hud: UIPanelType.BattleUI | UIPanelType.BattleUILegion | UIPanelType.BattleUITeam;
  result: UIPanelType.SettlePanel | UIPanelType.MutilSettlePanel;
}

/**
 * Its result panel takes a `SentBattle`, so it must not be used for a type whose records are team
 * records.
 */
const single = (music: SceneMusicType, background: BattleSetting['background']): BattleSetting => ({
  background,
  music,
  hud: UIPanelType.BattleUI,
  result: UIPanelType.SettlePanel,
});

/**
 * The HUD is the one panel that varies among team battles; legion battles override the default.
 */
const team = (music: SceneMusicType, hud: BattleSetting['hud'] = UIPanelType.BattleUITeam): BattleSetting => ({
  // The same picture for every team battle, whatever the site.
  background: () => 'duorenzhandou_map',
  music,
  hud,
  result: UIPanelType.MutilSettlePanel,
});

/**
 * One setting shared by two battle types, so a change here affects both.
 */
const arena = single(SceneMusicType.Pvp, () => ResTableMgr.GetConstValueByKey('ArenaBattleBg'));

/**
 * Partial, so a lookup may give undefined, as it does for `BattleType.NONE`, and the caller has to
 * handle that.
 */
export const BATTLE_SETTINGS: Partial<Record<BattleType, BattleSetting>> = {
  [BattleType.DONGEON]: single(
    SceneMusicType.Dungeon,
    ({ dungeonId }) => ResTableMgr.row(ResTableNames.dungeonCfg, dungeonId)?.scene,
  ),
  [BattleType.FORTRESS_COLLECT]: single(SceneMusicType.Collect, ({ fortressId, type, index }) =>
    ModelMgr.FortressModel.getSceneBg_Collect(fortressId, type, index),
  ),
  [BattleType.FORTRESS_SINGLE_MONSTER]: single(SceneMusicType.FortressMonsterSingle, ({ fortressId, page, index }) =>
    ModelMgr.FortressModel.getSceneBg_Monster(fortressId, page, index),
  ),
  [BattleType.FORTRESS_ABORIGINES]: single(SceneMusicType.FortressLive, ({ fortressId, page, index }) =>
    ModelMgr.FortressModel.getSceneBg_Aborigines(fortressId, page, index),
  ),
  [BattleType.PVP]: arena,
  [BattleType.TOURNAMENT]: arena,
  [BattleType.CAMPAIGN_INSTANCE]: single(
    SceneMusicType.FortressLive,
    ({ unitId }) => ResTableMgr.row(ResTableNames.campaignUnitCfg, unitId)?.scene,
  ),
  [BattleType.LEGION]: team(SceneMusicType.LegeinWar, UIPanelType.BattleUILegion),
  [BattleType.FORTRESS_TEAM_MONSTER]: team(SceneMusicType.FortressMonsterTeam),
  [BattleType.DUNGEON_TEAM]: team(SceneMusicType.DungeonTeam),
  [BattleType.LEGION_LODE]: team(SceneMusicType.LodeWar),
  [BattleType.CAMP_WAR_LIGATURES]: team(SceneMusicType.CampWar),
  [BattleType.FORTRESS_KERNEL]: team(SceneMusicType.LodeWar),
};

/** The dungeon that was fought, as the guide is told of it; empty for every other battle. */
export const dungeonOf = ({ battleReport: { battleType }, dungeonId }: AnyBattleRecord): { dungeonId?: number } =>
  battleType === BattleType.DONGEON || battleType === BattleType.DUNGEON_TEAM ? { dungeonId } : {};
