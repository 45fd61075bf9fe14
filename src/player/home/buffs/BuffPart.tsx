import { element, prefab, ScrollView } from '@/engine';
import type { BuffInfo } from '@/player/messages';
import { ClientBuffModuleType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { PlainList, type TemplateList } from '@/ui/list';
import { Piece } from '@/ui/Piece';
import { buffPrefab } from './Buff';

const { FORTRESS_BUFF, ACTIVITY, RANK_POINT, ITEM_BUFF } = ClientBuffModuleType;
const SHOWN_KINDS = [FORTRESS_BUFF, ACTIVITY, RANK_POINT, ITEM_BUFF];
const MOST = 99;
const MOST_WIDTH = 340;

/** The row of the commander's buffs. */
export class BuffPart extends Piece {
  list!: TemplateList<BuffInfo>;
  protected override readonly refreshOn = [CustomEvents.PlayerBuffChanged, CustomEvents.RoleDataTaken];

  protected override onLoad(): void {
    this.list.node.on('resize', () => this.endOnWholeEntry());
  }

  protected override refresh(): void {
    this.list.fill(
      ModelMgr.PlayerModel.buffList.filter((buff) => SHOWN_KINDS.includes(buff.moduleType)).slice(0, MOST),
    );
    this.endOnWholeEntry();
  }

  private endOnWholeEntry(): void {
    const { node } = this.list;
    const shown = node.children.filter(({ active }) => active);
    const ends = shown.map(({ boundingBox: { x, width } }) => x + width - node.localBox.x);
    this.node.width = Math.max(0, ...ends.filter((end) => end <= MOST_WIDTH));
  }
}

export const BuffRow = element(
  prefab(BuffPart, (part) => (
    <ScrollView direction="horizontal" elastic={false} width={MOST_WIDTH} height={64}>
      <PlainList ref={(list) => (part.list = list)} row={buffPrefab} direction="row" gap={0} height={64} />
    </ScrollView>
  )),
);
