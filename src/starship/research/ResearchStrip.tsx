/*
 * Shows the running research as a strip with name, level, countdown and a key that finishes it for
 * gems. `refresh` takes the first research in progress from the queue model and hides the whole
 * node when there is none. The strip listens to no event itself, so its owner has to call
 * `refresh` after a change.
 */
import { Component, element, prefab, TouchArea, type Label, type Node } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { Caption, grid, Name, Night, Plate, Row, SecondaryButton } from '@/ui/kit';
import { CountdownView, type CountdownLabel } from '@/ui/time';
import { ResearchText } from './ResearchText';
import { finishRunningResearch, researchSpanOf } from './TechnologyData';

export const STRIP_HEIGHT = 80;
/**
 * Also sets the countdown's right edge, so a wider key shortens the bar instead of covering it.
 */
const KEY_WIDTH = 132;

/** The research that runs, whichever tab and technology are shown. Hidden while none does. */
export class ResearchStrip extends Component {
  title!: Label;
  level!: Label;
  countdown!: CountdownLabel;
  btnSpeedUp!: Node;

  refresh(): void {
    const [running] = ModelMgr.QueueModel.getBuildingTechnologyData();
    this.node.active = running !== undefined;
    if (!running) return;
    const { endTime, seconds } = researchSpanOf(running);
    // Names the technology on the key's node; the click itself looks up the running research
    // again.
    this.btnSpeedUp.dataId = running.Config.technologyId;
    this.title.text = caption(running.Config.name);
    // The level being researched: the record still holds the one before it.
    this.level.text = String(running.ServerData.level + 1);
    this.countdown.countTo(endTime, seconds);
  }
}

export const ResearchStripView = element(
  prefab(ResearchStrip, (strip) => (
    <TouchArea height={STRIP_HEIGHT}>
      <Night />
      <Plate fill />
      <Row left={grid.margin}>
        <Name ref={(label) => (strip.title = label)} bold />
        <Row gap={2}>
          <Caption text="Lv." />
          <Name ref={(label) => (strip.level = label)} tone="light" bold />
        </Row>
      </Row>
      <CountdownView ref={(view) => (strip.countdown = view)} left={240} right={KEY_WIDTH + 8 + grid.margin} y={6} />
      <SecondaryButton
        ref={({ node }) => (strip.btnSpeedUp = node)}
        text={caption(ResearchText.SpeedUp)}
        width={KEY_WIDTH}
        height={64}
        right={8}
        onClick={finishRunningResearch}
      />
    </TouchArea>
  )),
);
