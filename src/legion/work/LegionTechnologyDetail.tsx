/*
 * Presents one technology with its present and next level, and offers the upgrade. load reads the
 * model and derives a state, which decides between a closing text and the key, and whether that
 * key can be pressed. A press sends the id kept by the last load; nothing is raised here, so new
 * figures appear only when load runs again. celebrate is a separate call that plays the burst and
 * its sound.
 */
import { Component, component, element, prefab, Sprite, type Label, type Node } from '@/engine';
import type { LegionTechUpRow } from '@/legion/tables';
import { LegionAuthType } from '@/runtime/config/CommonEnum';
import { EffectType } from '@/runtime/config/SoundEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption } from '@/runtime/text';
import { ChangeView, type Change } from '@/ui/controls';
import {
  Body,
  Caption,
  Details,
  grid,
  Name,
  palette,
  Paragraph,
  PrimaryButton,
  SheetEffect,
  sway,
  Value,
  Well,
  type Key,
} from '@/ui/kit';
import { frameOf, stateOf, type TechnologyState } from './technologyState';
import { WorkText } from './WorkText';

/** Where the highest level is reached. */
const NO_MORE = '--';
const FUND_FRAME = 'Goods/item_legion_fund';

/**
 * Having no entry matters: load takes it to mean that the technology goes on, as with upgradable
 * and tooDear, and shows the key.
 */
const ENDINGS: Partial<Record<TechnologyState, WorkText>> = {
  locked: WorkText.OpensAtLevel,
  limited: WorkText.NeedsLevel,
  full: WorkText.HighestLevel,
};

const model = () => ModelMgr.LegionModel;

/**
 * Only the first property of a row is read. { 101: "2.5%" } gives the text of id 101 as the name
 * and "2.5%" as the value; without a row the value is undefined.
 */
function propertyOf(row: LegionTechUpRow | undefined) {
  const [id, value] = Object.entries(row?.basicProperty ?? {})[0] ?? [];
  return { name: caption(Number(id)), value };
}

/** What one technology gives now and at its next level, and the key that raises it. */
export class LegionTechnologyDetail extends Component {
  picture!: Sprite;
  burst!: Node;
  nameLabel!: Label;
  effect!: Label;
  description!: Label;
  level!: Change;
  property!: Label;
  value!: Change;
  ending!: Label;
  authorityTip!: Node;
  BtnLevelup!: Key;
  private technologyId = 0;

  load(technologyId: number): void {
    const data = model().getTechnologyDataByID(technologyId);
    // Set before the data is checked, so the id is the requested one even when the node is then
    // hidden.
    this.technologyId = this.node.dataId = technologyId;
    this.node.active = data !== undefined;
    if (!data) return;
    const { level } = data.ServerData;
    const { nextLevelNeedLegionLevel, nextLevelNeedLegionFund } = data.LegionTechUpCfg;
    const { name, value = '' } = propertyOf(data.LegionTechUpCfg);
    // Undefined when there is no row for the next level, and both changes then end in NO_MORE. At
    // level 4 the row of level 5 is looked up, and the first change reads 4 and 5.
    const next = model().getLegionTechUpCfg(technologyId, level + 1);
    this.picture.frame = frameOf(data);
    this.nameLabel.text = caption(data.LegionTechCfg.name);
    this.effect.text = `${name} +${value}`;
    this.description.text = caption(data.LegionTechCfg.description);
    this.level.show(String(level), next?.level.toString() ?? NO_MORE);
    this.property.text = name;
    this.value.show(value, propertyOf(next).value ?? NO_MORE);

    const state = stateOf(data);
    const mayResearch = model().getMyAuthByType(LegionAuthType.LEGION_TECHNOLOGY_RESEARCH);
    const goesOn = ENDINGS[state] === undefined;
    this.ending.text = caption(ENDINGS[state], nextLevelNeedLegionLevel);
    // Shown only where the key is shown too: at a locked or full technology, authority would make
    // no difference.
    this.authorityTip.active = goesOn && !mayResearch;
    this.BtnLevelup.node.active = goesOn;
    this.BtnLevelup.price = {
      frame: FUND_FRAME,
      amount: String(nextLevelNeedLegionFund),
      enough: state === 'upgradable',
    };
    // Red can't be read on the main key's grey.
    this.BtnLevelup.rank = state === 'tooDear' ? 'second' : 'main';
    // Goes with the second rank set above, so that a price beyond the fund keeps its own colour.
    this.BtnLevelup.priceBox.keepsColour = state === 'tooDear';
    // Visible doesn't mean open: a technology that is too dear, or a member without the authority,
    // still gets the key with its price, but closed.
    this.BtnLevelup.closed = state !== 'upgradable' || !mayResearch;
  }

  /** The player has raised it himself. */
  celebrate(): void {
    // Switched off first because the burst may still be active from the last time, and setting
    // true again would then change nothing.
    this.burst.active = false;
    this.burst.active = true;
    SoundManager.playEffectByID(EffectType.success_tip);
  }

  onBtnEventLevelup(): void {
    model().onReqMsgLegionTechnologyUpgrade(this.technologyId);
  }
}

const SIDES = { left: grid.margin, right: grid.margin };

/**
 * The burst starts inactive and waits for celebrate. The ending and the key share the foot of the
 * sheet, which works because load hides the key in the states that have an ending.
 */
export const LegionTechnologyDetailView = element(
  prefab(LegionTechnologyDetail, (detail) => (
    <Details>
      <node top={16} width={160} height={160}>
        <Sprite frame="Lights/glow" color={palette.light} width={240} height={240} with={sway('opacity', 4, 70, 130)} />
        <Sprite ref={(picture) => (detail.picture = picture)} color={palette.glow} width={112} height={112} />
        <node
          ref={(burst) => (detail.burst = burst)}
          with={component(SheetEffect, { sheet: 'badgeBurst' })}
          active={false}
        />
      </node>
      <Value ref={(label) => (detail.nameLabel = label)} top={176} />
      <Body ref={(label) => (detail.effect = label)} tone="light" top={222} />
      <Paragraph ref={(label) => (detail.description = label)} {...SIDES} top={268} />
      <Well {...SIDES} top={376} height={108}>
        <node left={16} right={16} y={22}>
          <Caption text={caption(WorkText.Level)} tone="soft" left={0} />
          <ChangeView ref={(level) => (detail.level = level)} right={0} />
        </node>
        <node left={16} right={16} y={-22}>
          <Caption ref={(label) => (detail.property = label)} tone="soft" left={0} />
          <ChangeView ref={(value) => (detail.value = value)} right={0} />
        </node>
      </Well>
      <Name ref={(label) => (detail.ending = label)} tone="soft" bottom={46} />
      <Caption ref={(tip) => (detail.authorityTip = tip.node)} text={caption(WorkText.OnlyTheLeader)} bottom={102} />
      <PrimaryButton
        ref={(key) => (detail.BtnLevelup = key)}
        text={caption(WorkText.Upgrade)}
        {...SIDES}
        bottom={grid.margin}
        onClick={() => detail.onBtnEventLevelup()}
      />
    </Details>
  )),
);
