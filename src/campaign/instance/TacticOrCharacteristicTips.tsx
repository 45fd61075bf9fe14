/*
 * A popup that explains a touched tactic or buff and lets a tactic be used from there. Both
 * refresh methods first set the tactic field, then hand look, touch point and offset to tell,
 * which fills the texts and opens the box. That field decides whether the use key appears and what
 * it sends.
 */
import { CampaignText } from '@/campaign/CampaignText';
import type { CampaignBuffInfo, TacticInfo } from '@/campaign/messages';
import { component, element, Layout, prefab, type Label, type Node, type Point } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, captionTitle } from '@/runtime/text';
import { CloseButton, grid, Heading, Paragraph, Popup, PrimaryButton } from '@/ui/kit';
import { PointPopup } from '@/ui/PointPopup';
import { buffLook, tacticLook, type Look } from './looks';

/**
 * Shared width of heading, paragraph and key, which keeps the column's edges aligned.
 */
const INNER = 288;
/** From what was touched to the box's middle. */
const OFFSETS = { tactic: { x: 77, y: -120 }, buff: { x: -119, y: -90 } };

/** Says what a tactic or a buff does, at the side of the screen where it was touched. */
export class TacticOrCharacteristicTips extends PointPopup {
  title!: Label;
  description!: Label;
  btnUse!: Node;
  private tactic: TacticInfo | null = null;

  refreshTacticTips(tactic: TacticInfo, at: Point): void {
    this.tactic = tactic;
    this.tell(tacticLook(tactic.id), at, OFFSETS.tactic);
  }

  refreshBuffTips(buff: CampaignBuffInfo, at: Point): void {
    // The same popup serves both kinds, so a tactic from an earlier opening must be cleared, or
    // the use key would appear beside a buff and spend that tactic.
    this.tactic = null;
    this.tell(buffLook(buff), at, OFFSETS.buff);
  }

  onclickBtnUse(): void {
    if (this.tactic) ModelMgr.CampaignModel.reqUseCampaignTactic(this.tactic.uid);
    // Hides the box at once, without waiting for an answer to the request.
    this.node.active = false;
  }

  private tell(look: Look | undefined, at: Point, offset: Point): void {
    this.title.text = captionTitle(look?.text);
    this.description.text = caption(look?.text);
    // Reads the field that the caller has just set, so tell must run after that assignment.
    this.btnUse.active = this.tactic !== null;
    // A buff touched at (400, 300) places the box at (281, 210), and a tactic touched there at
    // (477, 180).
    this.openAt({ x: at.x + offset.x, y: at.y + offset.y });
  }
}

export const TipsView = element(
  prefab(TacticOrCharacteristicTips, (tips) => (
    <node fill>
      <Popup with={component(Layout, { direction: 'column', gap: 12, paddingX: grid.margin, paddingY: grid.margin })}>
        <Heading ref={(label) => (tips.title = label)} width={INNER} align="left" />
        <Paragraph ref={(label) => (tips.description = label)} width={INNER} />
        <PrimaryButton
          ref={({ node }) => (tips.btnUse = node)}
          text={caption(CampaignText.Use)}
          width={INNER}
          sound={EffectType.equipment_use}
          onClick={() => tips.onclickBtnUse()}
        />
        <CloseButton onClick={() => tips.close()} />
      </Popup>
    </node>
  )),
);
