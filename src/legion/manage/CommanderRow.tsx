import { Component, type Children, type Label } from '@/engine';
import { LegionText } from '@/legion/LegionText';
import type { PlayerBrief } from '@/player/messages';
import { caption } from '@/runtime/text';
import { Fact, ListRow, Row, SignButton } from '@/ui/kit';
import { PlayerLineView, type PlayerLine } from '@/ui/player';

/** Somebody who might join, in a row of a list. */
export abstract class CommanderRow extends Component {
  ground!: ListRow;
  line!: PlayerLine;
  level!: Label;
  protected commander: PlayerBrief | null = null;

  abstract onBtnEventDetail(): void;

  protected draw(commander: PlayerBrief, index: number): void {
    const { uid, headId, name, legionCodeName, level } = (this.commander = commander);
    this.node.dataId = uid;
    this.ground.draw(index);
    this.line.setData({ headId, name, legionCode: legionCodeName });
    this.level.text = String(level);
  }
}

/** Its children are its keys. */
export const CommanderRowFrame = ({ item, children }: { item: CommanderRow; children: Children }) => (
  <ListRow ref={(ground) => (item.ground = ground)} left={0} right={0}>
    <PlayerLineView ref={(line) => (item.line = line)} left={12} />
    <Fact text={caption(LegionText.LevelIs)} valueRef={(label) => (item.level = label)} left={464} />
    <Row right={8}>
      <SignButton name="BtnDetail" sign="info" tone="soft" onClick={() => item.onBtnEventDetail()} />
      {children}
    </Row>
  </ListRow>
);
