export const LoginEvent = [
  'HotUpdateProcessChanged',
  'PassedCheckToken',
  'ChoosedServer',
  'ActorFirstLogin',
  'ShowRegisterPanel',
  'GetRoleData',
  'NoticeToggleClick',
  'SwitchToMainScene',
  'GotAccountCertification',
] as const;
