/**
 * Recruitment event names; letter case counts, as in `pushPromptRecruitChange`.
 */
export const RecruitEvent = [
  'RecruitCrew',
  'PushPromptRecruitOpen',
  'PushPromptRecruitClose',
  'pushPromptRecruitChange',
  'RecruitCardAnimFinished',
  'RecruitSmallCardAnimFinished',
] as const;
