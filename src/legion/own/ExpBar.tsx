/*
 * Draws the own legion's experience as a fraction, in figures and as a bar. It listens to no
 * event, so the panel that holds it must call refresh() when the level or the experience changes.
 */
import { Component, element, prefab, type Label, type ProgressBar } from '@/engine';
import { LegionText } from '@/legion/LegionText';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { Bar, Body, Caption } from '@/ui/kit';

/** How far the own legion has filled its level. */
export class ExpBar extends Component {
  label!: Label;
  bar!: ProgressBar;

  refresh(): void {
    const exp = ModelMgr.LegionModel.MyLegionData?.exp ?? 0;
    const full = ModelMgr.LegionModel.levelRow?.exp ?? 0;
    // With 3000 of 163000 the label reads 3000/163000 and the bar stands at about 0.018.
    this.label.text = `${exp}/${full}`;
    this.bar.progress = exp / full;
  }
}

export const ExpBarView = element(
  prefab(ExpBar, (view) => (
    <node height={48}>
      <Caption text={caption(LegionText.Exp)} left={0} y={10} />
      <Body ref={(label) => (view.label = label)} right={0} y={10} />
      <Bar ref={(bar) => (view.bar = bar)} left={0} right={0} bottom={0} />
    </node>
  )),
);
