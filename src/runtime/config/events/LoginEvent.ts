/**
 * Event names around login, from update progress to the switch of scene.
 */
export const LoginEvent = [
  'HotUpdateProcessChanged',
  'PassedCheckToken',
  'ChoosedServer',
  'ActorFirstLogin',
  'ShowRegisterPanel',
  'GetRoleData',
  'RoleDataTaken',
  'NoticeToggleClick',
  'SwitchToMainScene',
  'GotAccountCertification',
] as const;
