/**
 * Mail event names, covering single mails, the red point and the choice of recipients.
 */
export const EmailEvent = [
  'SetMailRead',
  'SetMailGetReward',
  'CollectionEmail',
  'DeleteEmail',
  'AddEmail',
  'SelectedEmail',
  'UpdateEmailRedPoint',
  'ClickEmailSelectedPlayerItem',
  'SendMailFinished',
  'EmailSelectedPlayerItem',
  'EmailSelectedAllPlayerItem',
  'EmailConfirmNameList',
] as const;
