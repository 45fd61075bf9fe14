/*
 * Leads the player from a lost or drawn battle to a facility. The table, keyed by button name,
 * says what a shortcut shows, which function must be unlocked and what to open; takeShortcut acts
 * on an entry. Both ways end in leaveFor, which switches to the main scene and has it open the
 * wanted panel.
 */
import { BattleText } from '@/battle/BattleText';
import { MainUIFacility } from '@/runtime/config/ClientEnum';
import { FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SceneType, type SceneSwitchParam } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { askToConfirm } from '@/ui/dialog/confirm';
import { CollegeTab } from '@/ui/home/CollegeTab';
import { UIText } from '@/ui/UIText';
import { UIManager } from '@/ui/UIManager';

/** A way from a battle that was not won to a facility where the crew grows stronger. */
export interface FacilityShortcut {
  caption: number;
  icon: string;
  /**
   * Decides whether the way is open; the facility below matters when it is not.
   */
  needs: FunctionUnlockType;
  facility: MainUIFacility;
  /**
   * Passed along with the scene switch when the function is unlocked.
   */
  opens: SceneSwitchParam;
}

/**
 * Both college shortcuts share one lock and one room and differ in the tab that opens, which
 * travels as the panel's parameter.
 */
const college = (caption: number, icon: string, tab: CollegeTab): FacilityShortcut => ({
  caption,
  icon,
  needs: FunctionUnlockType.HERO_TRAIN,
  facility: MainUIFacility.TrainingRoom,
  opens: { openUiType: UIPanelType.MilitaryCcollegePanel, openUiParams: tab },
});

export const FACILITY_SHORTCUTS: Record<string, FacilityShortcut> = {
  BtnEquipmentRoom: {
    caption: BattleText.ToEquipmentRoom,
    icon: 'Skill/skill_summon_04',
    needs: FunctionUnlockType.EQUIP_STRENGTHEN,
    facility: MainUIFacility.EquipmentRoom,
    opens: { openUiType: UIPanelType.EquipmentRoomPanel },
  },
  BtnOptimition: college(UIText.OptimizeGenes, 'Skill/skill_heal_09', CollegeTab.Optimization),
  BtnTraining: college(BattleText.ToTraining, 'Skill/skill_command_01', CollegeTab.Training),
};

const leaveFor = (param: SceneSwitchParam) => SceneMgr.SwitchScene(SceneType.SceneTypeMain, false, param);

/** While the facility is locked, it offers the way to where that is built. */
export function takeShortcut({ needs, facility, opens }: FacilityShortcut): void {
  // The lock is checked at the moment of the click. An unlocked function leaves at once, without a
  // question.
  if (!UIManager.isPanelLocking(needs, false)) return leaveFor(opens);
  const functionId = ModelMgr.UnlockModel.getFunctionIDByFacilityID(facility);
  // The question names the facility's function, or leaves that place empty when no function
  // belongs to it. Nothing happens to the battle scene here until the player confirms.
  askToConfirm({
    text: BattleText.FacilityLocked,
    values: [functionId ? ModelMgr.UnlockModel.getFunctionName(functionId).Lock : ''],
    // The facility goes along as parameter, so that the console opens at the one to be built.
    onConfirm: () => leaveFor({ openUiType: UIPanelType.ConsolePanel, openUiParams: facility }),
  });
}
