/*
 * Edits the settings of a legion and exchanges them with its owner as one object through the
 * settings accessor. The badge can change by the arrows, by the badge panel's confirm event or by
 * assigning settings, and all three go through selectedBadge, which also rewrites the declaration.
 * The view at the end builds the boxes and toggles and binds them to the component's fields.
 */
import { component, element, Layout, prefab, ToggleGroup, type EditBox } from '@/engine';
import { LegionText } from '@/legion/LegionText';
import type { LegionSettings } from '@/legion/messages';
import { Badge, type LegionBadge } from '@/legion/parts';
import { MAX_LENGTH } from '@/legion/rules/limits';
import { LegionJoinType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import { Body, Caption, Check, grid, Input, Pressable, SignButton, type BoxProps } from '@/ui/kit';
import { Piece } from '@/ui/Piece';
import { UIManager } from '@/ui/UIManager';

/**
 * A function, so the table is read at each use and not while the module loads.
 */
const badges = () => ResTableMgr.rows(ResTableNames.legionBadgeCfg);

/** Badge, declaration and the way in, as a founder chooses them and an officer changes them. */
export class SettingsForm extends Piece {
  badge!: LegionBadge;
  declarationBox!: EditBox;
  joinModes!: ToggleGroup;
  protected override readonly wiring = [
    onEvent(CustomEvents.ConfirmLegionBadge, (badgeId) => this.selectedBadge(badgeId)),
  ];
  /**
   * What the settings getter returns as the badge; 0 until selectedBadge has found a row.
   */
  private badgeId = 0;

  /**
   * The toggles' order carries the meaning: the first is joining at once, and any other index
   * counts as joining by application. Reordering them in the view means changing both accessors.
   */
  get settings(): LegionSettings {
    const joinType = this.joinModes.selectedIndex === 0 ? LegionJoinType.AUTO_JOIN : LegionJoinType.APPLY;
    return { badgeId: this.badgeId, declaration: this.declarationBox.text, joinType };
  }

  set settings({ badgeId, declaration, joinType }: LegionSettings) {
    // Has to come before the declaration is set, since it writes the badge's slogan into the same
    // box and would otherwise overwrite the given text.
    this.selectedBadge(badgeId);
    this.declarationBox.text = declaration;
    this.joinModes.selectedIndex = joinType === LegionJoinType.AUTO_JOIN ? 0 : 1;
  }

  /** Its slogan takes the place of the declaration. Without an id, the first badge. */
  selectedBadge(badgeId?: number): void {
    // An id of 0 counts as none and also leads to the first badge. An id without a row leaves
    // badge and declaration untouched.
    const row = badgeId ? ResTableMgr.row(ResTableNames.legionBadgeCfg, badgeId) : badges()[0];
    if (!row) return;
    this.badge.badgeId = this.badgeId = row.badgeId;
    this.declarationBox.text = caption(row.manifesto);
  }

  /**
   * Moves to the neighbour in table order without wrapping round: on the first badge, -1 looks up
   * index -1, finds nothing and changes nothing. If the current id is not in the table, findIndex
   * gives -1, so a step of 1 lands on index 0.
   */
  step(by: 1 | -1): void {
    const neighbour = badges()[badges().findIndex(({ badgeId }) => badgeId === this.badgeId) + by];
    if (neighbour) this.selectedBadge(neighbour.badgeId);
  }

  onBtnEventChange(): void {
    // The current badge goes along so that the panel opens with it marked; the answer comes back
    // through ConfirmLegionBadge.
    UIManager.showHoverPanel(UIPanelType.BadgeListPanel, this.badgeId);
  }
}

/**
 * Width of the badge column. Field starts its lines one gap to the right of it, so the two have to
 * share this number.
 */
const BADGE_PART = 272;

/** A line of the form: its caption, and right of it what is to be filled in. */
export const Field = ({ text, children, ...props }: BoxProps & { text: LegionText }) => (
  <node left={BADGE_PART + grid.gap} right={0} height={56} {...props}>
    <Body text={caption(text)} tone="soft" left={0} />
    <node left={120} right={0} top={0} bottom={0}>
      {children}
    </node>
  </node>
);

/** Fills a hover panel above its keys. Further `Field`s go between its first and its last. */
export const SettingsFormView = element(
  prefab(SettingsForm, (form) => (
    <node left={grid.padding} right={grid.padding} top={100} bottom={120}>
      <node left={0} width={BADGE_PART}>
        <Pressable name="BtnBadge" width={160} height={200} onClick={() => form.onBtnEventChange()}>
          <Badge ref={(badge) => (form.badge = badge)} size={160} top={0} />
          <Caption text={caption(LegionText.ChangeBadge)} tone="light" bottom={0} />
        </Pressable>
        <SignButton name="BtnLast" sign="next" size={40} scaleX={-1} x={-112} y={20} onClick={() => form.step(-1)} />
        <SignButton name="BtnNext" sign="next" size={40} x={112} y={20} onClick={() => form.step(1)} />
      </node>
      <Field text={LegionText.Declaration} top={0}>
        <Input
          ref={(box) => (form.declarationBox = box)}
          name="Declaration"
          kind="lines"
          maxLength={MAX_LENGTH.declaration}
          padding={12}
          left={0}
          right={0}
          top={0}
          height={96}
        />
      </Field>
      <Field text={LegionText.JoinType} bottom={0}>
        <ToggleGroup ref={(group) => (form.joinModes = group)} left={0} with={component(Layout, { gap: 48 })}>
          <Check name="toggle1" text={caption(LegionText.JoinAtOnce)} isChecked />
          <Check name="toggle2" text={caption(LegionText.JoinByApplying)} />
        </ToggleGroup>
      </Field>
    </node>
  )),
);
