/*
 * Shows a row of buttons that lead from a result to facilities, each described by one entry of a
 * table. A tap first checks whether the facility's function is unlocked. If so, its panel opens;
 * if not, a question offers the console panel instead. Both ways end in `leaveFor`, which changes
 * to the main scene when the player is elsewhere.
 */
import { Sprite } from '@/engine';
import { MainUIFacility } from '@/runtime/config/ClientEnum';
import { FunctionUnlockType } from '@/runtime/config/CommonEnum';
import type { PanelArg } from '@/runtime/config/PanelArgs';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { caption } from '@/runtime/text';
import { askToConfirm } from '@/ui/dialog/confirm';
import { CollegeTab } from '@/ui/home/CollegeTab';
import { Body, grid, Row, SecondaryButton } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';

/**
 * `needs` decides whether the way is open, `facility` is used only while it is locked, and `tab`
 * goes to the panel as its argument.
 */
interface Shortcut {
  icon: string;
  needs: FunctionUnlockType;
  facility: MainUIFacility;
  panel: UIPanelType;
  tab?: CollegeTab;
}

/**
 * Both college entries share one lock, facility and panel and differ only in icon and tab.
 */
const college = (icon: string, tab: CollegeTab): Shortcut => ({
  icon,
  needs: FunctionUnlockType.HERO_TRAIN,
  facility: MainUIFacility.TrainingRoom,
  panel: UIPanelType.MilitaryCcollegePanel,
  tab,
});

/**
 * The keys become the button names, and their order picks the captions by index: equipment 0,
 * genes 1, training 2. A new or moved entry needs the same change in the `captions` tuple.
 */
const SHORTCUTS: Record<string, Shortcut> = {
  BtnEquipmentRoom: {
    icon: 'Skill/skill_summon_04',
    needs: FunctionUnlockType.EQUIP_STRENGTHEN,
    facility: MainUIFacility.EquipmentRoom,
    panel: UIPanelType.EquipmentRoomPanel,
  },
  BtnOptimition: college('Skill/skill_heal_09', CollegeTab.Optimization),
  BtnTraining: college('Skill/skill_command_01', CollegeTab.Training),
};

/**
 * Outside the main scene the panel cannot simply be shown here: its type and argument travel with
 * the scene switch.
 */
function leaveFor(openUiType: UIPanelType, openUiParams: PanelArg): void {
  if (SceneMgr.IsMainScene()) UIManager.showPanel(openUiType, openUiParams);
  else SceneMgr.SwitchScene(SceneType.SceneTypeMain, false, { openUiType, openUiParams });
}

/** While the facility is locked, it offers the way to where that is built. */
function take({ needs, facility, panel, tab }: Shortcut): void {
  if (!UIManager.isPanelLocking(needs, false)) return leaveFor(panel, tab);
  const functionId = ModelMgr.UnlockModel.getFunctionIDByFacilityID(facility);
  // Nothing happens unless the player confirms. A facility without a function id puts an empty
  // text into the question.
  askToConfirm({
    text: UIText.FacilityLocked,
    values: [functionId ? ModelMgr.UnlockModel.getFunctionName(functionId).Lock : ''],
    // The console panel receives the facility, not the tab, as its argument.
    onConfirm: () => leaveFor(UIPanelType.ConsolePanel, facility),
  });
}

/** The ways from a result to the facilities where the crew grows stronger. */
export const FacilityShortcuts = ({ captions }: { captions: [equipment: number, genes: number, training: number] }) => (
  <Row gap={grid.gap}>
    {Object.entries(SHORTCUTS).map(([name, shortcut], index) => (
      <SecondaryButton name={name} width={144} height={168} onClick={() => take(shortcut)}>
        <Sprite frame={shortcut.icon} width={88} height={88} y={20} />
        <Body text={caption(captions[index])} y={-52} />
      </SecondaryButton>
    ))}
  </Row>
);
