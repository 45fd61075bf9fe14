/*
 * Shows how much of a durability is left, as a bar and as a text such as 30/100. show picks one of
 * two looks by the share left and then sets the frames, progress and label together. The view is
 * built inactive and appears at the first show with a value above 0.
 */
import { Component, element, NineSlice, prefab, ProgressBar, type Label } from '@/engine';
import { Amount } from '@/ui/kit';

const SOUND = { bar: 'Common/Common_ui_jindutiao', track: 'Common/Common_ui_jindutiao_bghp' };
const WORN = { bar: 'Common/Common_icon_zhishijiantou_02', track: 'Common/Common_icon_zhishijiantou_02_1' };

/** Hidden once nothing is left. */
export class DurabilityBar extends Component {
  progress!: ProgressBar;
  track!: NineSlice;
  bar!: NineSlice;
  label!: Label;

  show(value: number, whole: number): void {
    // Exactly half already counts as worn: 50 of 100 isn't above 0.5, 51 of 100 is. The caller
    // must keep whole from being 0, as it divides here and for the progress.
    const look = value / whole > 0.5 ? SOUND : WORN;
    this.node.active = value > 0;
    this.track.frame = look.track;
    this.bar.frame = look.bar;
    this.progress.progress = value / whole;
    this.label.text = `${value}/${whole}`;
  }
}

export const DurabilityView = element(
  prefab(DurabilityBar, (view) => {
    // Built ahead because the same node is needed twice: as the bar that the progress drives, and
    // as a child placed after the track.
    const bar = <NineSlice ref={(slice) => (view.bar = slice)} top={0} bottom={0} />;
    return (
      <ProgressBar ref={(progress) => (view.progress = progress)} width={108} height={8} bar={bar} active={false}>
        <NineSlice ref={(slice) => (view.track = slice)} fill />
        {bar}
        <Amount ref={(label) => (view.label = label)} size={18} y={14} />
      </ProgressBar>
    );
  }),
);
