import type { Markup, TextAlign } from '@/engine';
import type { OutBattleSkillRow } from '@/player/tables';
import type { CommonDialogBoxType } from '@/runtime/config/ClientEnum';
import type { GemCostTipType } from '@/runtime/config/CommonEnum';
import type { UIPanelType } from '@/runtime/config/UIPanelType';

export enum HorizontalAlign {
  Left = 0,
  Center = 1,
  Right = 2,
}

export const textAlignOf = (align = HorizontalAlign.Center): TextAlign => (['left', 'center', 'right'] as const)[align];

interface ContentData {
  HorizontalAlign?: HorizontalAlign;
  HideBtnConfirm?: boolean;
  HideBtnCancel?: boolean;
  BtnConfirmName?: string;
  BtnCancelName?: string;
  /** The text also takes the room of the keys. */
  ViewShowAll?: boolean;
  ConfirmEvent?: () => void;
  CancelEvent?: () => void;
}

/** Shows `Mode1` if there is one, else `Mode2`, else `Text`. */
export interface CommonTipsData extends ContentData {
  Text?: Markup;
  /** Gives the text anew every second; with nothing more to ask, the box closes. */
  Reword?: () => Markup | undefined;
  Mode1?: { MainText: Markup; SubText: Markup };
  /** A text with the option not to be asked again. */
  Mode2?: { ContentText: Markup; OptionType: GemCostTipType };
}

export interface CommonSkillActiveTipsData extends ContentData {
  /** The level to reach. */
  OutBattleSkillCfg: Pick<OutBattleSkillRow, 'level' | 'name' | 'desc' | 'cost'>;
}

export type CommonDialogBoxData = {
  /** The id of the question's caption, by which the guide knows it. */
  Question?: number;
  Title?: string;
  HideBtnClosed?: boolean;
  ShowBtnExitGame?: boolean;
  /** After the close button has closed the box. */
  ClosedEvent?: () => void;
} & (
  | { Type: CommonDialogBoxType.CommonTips; Content: CommonTipsData }
  | { Type: CommonDialogBoxType.CommonSkillActiveTips; Content: CommonSkillActiveTipsData }
);

/** A box that the player cannot dismiss. */
export const isForced = ({ HideBtnClosed, Content }: CommonDialogBoxData): boolean =>
  Boolean(HideBtnClosed && Content.HideBtnCancel);

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.CommonDialogBox]: CommonDialogBoxData;
  }
}
