/** The captions of the shell, and those that several features show. */
export enum UIText {
  Certified = 100052,
  NotCertified = 100053,
  ActivateSkill = 110034,
  UpgradeSkill = 110035,
  EquipKind = 580002,
  LevelLimit = 580003,
  DialogTitle = 580010,
  Owned = 580018,
  UseLevel = 580019,
  Confirm = 580061,
  Cancel = 580062,
  DontAskAgain = 580082,
  Backpack = 580314,
  NotOpenYet = 9001001,
  PanelFailed = 9001002,
  ExitGame = 9001003,
}
