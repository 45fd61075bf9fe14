/*
 * Turns the state and figures of a fortress into what a view shows: an icon, a caption and two
 * colours for a state, and coloured lines that pair a title with a value. The title lines share
 * one builder, which keeps their colours alike, while the bonus line joins the texts of config
 * rows. Nothing is stored between calls.
 */
import { escapeMarkup, trustMarkup, type Markup } from '@/engine';
import { MapItemState } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, codeText, colored, levelText } from '@/runtime/text';
import { bonusText } from '@/ui/tools/bonusText';
import { UIText } from '@/ui/UIText';
import type { CoreInfo } from '@/world/messages';

const look = (icon: string, text: UIText, color: string, shadow: string) => ({
  icon: `Fortress/Fortress_icon_${icon}`,
  text,
  color,
  shadow,
});

/**
 * A state without an entry makes `stateLook` return undefined, which its callers have to handle.
 */
const STATES: Partial<Record<MapItemState, ReturnType<typeof look>>> = {
  [MapItemState.PROTECT]: look('baohuzhong', UIText.ProtectedFor, '#6de678', '#155b17'),
  [MapItemState.UNPROTECT]: look('feibaohu', UIText.OpenFor, '#e6bc9b', '#6d3418'),
  [MapItemState.BATTLEING]: look('jiaozhan', UIText.EmbattledFor, '#ffd5d5', '#8a1f1f'),
};

/** Its `text` takes the time left. */
export const stateLook = (state: MapItemState) => STATES[state];

/**
 * Joins title, lit part and plain part in that order. `populationLine(3, 10)` lights the 3 and
 * leaves "/10" white.
 */
const line = (title: UIText, lit: string | number, plain: string): Markup =>
  trustMarkup(colored(caption(title), '#aff9ff') + colored(lit, '#70f6ff') + colored(plain, '#ffffff'));

/**
 * The lit part stays empty, so the whole level is drawn in the plain colour.
 */
export const levelLine = (level: number): Markup => line(UIText.FortressLevel, '', levelText(level));

export const populationLine = (residents: number, places: number): Markup =>
  line(UIText.Population, residents, `/${places}`);

/**
 * The code name is the lit part and the legion's name follows in white.
 */
export const holderLine = ({ codeName, legionName }: CoreInfo['legionInfo']): Markup =>
  line(UIText.Holder, codeText(codeName), legionName);

/** What these rows of `propertyCfg` give. */
export const bonusLine = (propertyIds: readonly number[]): Markup =>
  escapeMarkup(
    propertyIds
      .flatMap((id) => ResTableMgr.row(ResTableNames.propertyCfg, id) ?? [])
      .map((row) => `${bonusText(row)}  `)
      .join(''),
  );
