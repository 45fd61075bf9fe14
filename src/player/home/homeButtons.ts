import { FortressViewType } from '@/runtime/config/ClientEnum';
import { FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { HomePlaces, type HomeButton } from '@/ui/home/HomePlaces';
import { UIManager } from '@/ui/UIManager';

/** What a button does until its feature brings an action of its own. */
const PLAIN_ACTIONS: Record<HomeButton, () => void> = {
  Starship: () => UIManager.showPanel(UIPanelType.ConsolePanel),
  Barracks: () => UIManager.showPanel(UIPanelType.BarracksPanel),
  TrainingRoom: () => UIManager.showPanel(UIPanelType.MilitaryCcollegePanel),
  ResearchRoom: () => UIManager.showPanel(UIPanelType.TechnologyPanel),
  EquipmentRoom: () => UIManager.showPanel(UIPanelType.EquipmentRoomPanel),
  AuctionRoom: () => UIManager.showPanel(UIPanelType.AuctionPanel),
  BtnEmail: () => UIManager.showPanel(UIPanelType.EmailPanel),
  BtnFriend: () => UIManager.showHoverPanel(UIPanelType.FriendPanel),
  BtnBag: () => UIManager.showPanel(UIPanelType.BackpackPanel),
  BtnRankingList: () => UIManager.showPanel(UIPanelType.RankPanel),
  BtnTask: () => UIManager.showPanel(UIPanelType.TaskPanel),
  BtnRecruit: () => UIManager.showPanel(UIPanelType.RecruitPanel),
  BtnMilitaryStore: () => UIManager.showPanel(UIPanelType.MilitaryStorePanel),
  FortressResBtn: () => EventMgr.emit(CustomEvents.OpenFortressPanel, FortressViewType.AlloyArea),
  BtnMarks: () => UIManager.showHoverPanel(UIPanelType.WorldMarkPanel),
  BtnDungeonPanel: () => UIManager.showPanel(UIPanelType.WarRoomPanel),
  BtnTroops: () => UIManager.showPanel(UIPanelType.ArmyPanel),
  BtnLegion: () => UIManager.showPanel(UIPanelType.LegionPanel),
  BtnArena: () => UIManager.showPanel(UIPanelType.ArenaPanel),
  BtnExplore: () => UIManager.showPanel(UIPanelType.DiscoveryPanel),
  BtnCampaign: () => ModelMgr.CampaignModel.onclickBtnCampaign(),
  BtnStrategy: () => UIManager.showPanel(UIPanelType.StrategyPanel),
  BtnMilitaryRank: () => UIManager.showPanel(UIPanelType.MilitaryRankPanel),
  BtnGift: () => UIManager.showPanel(UIPanelType.GiftcodePanel),
  BtnSetting: () => UIManager.showHoverPanel(UIPanelType.SettingPanel),
  BtnLegionWar: () => UIManager.showHoverPanel(UIPanelType.LegionWarPanel),
  BtnPostWar: () => UIManager.showHoverPanel(UIPanelType.PostWarPanel),
  BtnPass: () => UIManager.showPanel(UIPanelType.PassCheckPanel),
};

/** The buttons that work only while their function is open. */
export const FUNCTION_OF_BUTTON: Partial<Record<HomeButton, FunctionUnlockType>> = {
  Barracks: FunctionUnlockType.RECRUIT_SOLDIER,
  TrainingRoom: FunctionUnlockType.HERO_TRAIN,
  ResearchRoom: FunctionUnlockType.TECHNOLOGY,
  EquipmentRoom: FunctionUnlockType.EQUIP_STRENGTHEN,
  AuctionRoom: FunctionUnlockType.AUCTION,
  FortressResBtn: FunctionUnlockType.RESOURCE_COLLECT,
  BtnLegion: FunctionUnlockType.LEGION,
  BtnArena: FunctionUnlockType.ARENA,
  BtnExplore: FunctionUnlockType.EXPLORE,
  BtnCampaign: FunctionUnlockType.FORTRESS_BATTLE,
  BtnStrategy: FunctionUnlockType.STRATEGY,
  BtnMilitaryRank: FunctionUnlockType.MILITARY_RANK,
};

export const isButtonOpen = (name: HomeButton): boolean => !UIManager.isPanelLocking(FUNCTION_OF_BUTTON[name], false);

export function pressHomeButton(name: HomeButton): void {
  if (!UIManager.isPanelLocking(FUNCTION_OF_BUTTON[name])) (HomePlaces.actionOf(name) ?? PLAIN_ACTIONS[name])();
}
