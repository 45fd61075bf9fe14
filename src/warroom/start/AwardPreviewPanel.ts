/*
 * Turns a dungeon's drop lists into one group for each kind. `refresh` reads the parameters that
 * the panel was opened with, parses each list string into drop rows and hands the groups on,
 * together with whether the dungeon has been passed.
 */
import { DropAwardType } from '@/runtime/config/ClientEnum';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { GameTools } from '@/ui/GameTools';
import type { TemplateList } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { AwardGroup, DropKind } from './AwardPreviewItem';

interface AwardPreviewPanelParam {
  IsPass: boolean;
  /** Drop lists: "[[dropId,weight],…]". */
  DropData: Record<DropKind, string>;
}

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.AwardPreviewPanel]: AwardPreviewPanelParam;
  }
}

/**
 * Sets the order of the groups, whatever the order of the keys in `DropData`.
 */
const KINDS = [DropAwardType.First, DropAwardType.Normal, DropAwardType.Ramdom] as const;

/** All that a dungeon can drop. */
export class AwardPreviewPanel extends UIPanelBase<AwardPreviewPanelParam> {
  groups!: TemplateList<AwardGroup>;

  protected override refresh(): void {
    const { IsPass, DropData } = this.cachedParms;
    this.groups.fill(
      KINDS.map((Type) => ({ Type, IsPass, Awards: GameTools.getRewardsForCommonFormat(DropData[Type]) })),
    );
  }
}
