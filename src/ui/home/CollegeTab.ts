import type { UIPanelType } from '@/runtime/config/UIPanelType';

/** Where the college opens. A hero's page and a lost battle both lead there. */
export enum CollegeTab {
  Training = 1,
  Optimization = 2,
  Breach = 3,
}

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.MilitaryCcollegePanel]: CollegeTab | undefined;
  }
}
