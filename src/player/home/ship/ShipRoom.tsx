import { component, Layout, prefab, type Children, type Label, type Node, type Rect } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import type { HomeRoom } from '@/ui/home/HomePlaces';
import { Column, Name, palette, Pressable, Sign, Tag } from '@/ui/kit';
import { Piece } from '@/ui/Piece';
import { FUNCTION_OF_BUTTON, isButtonOpen, pressHomeButton } from '@/player/home/homeButtons';
import { HomePointView, type HomePointName } from '@/player/home/HomePoint';
import { HomeText } from '@/player/home/HomeText';
import { UnlockSpotView } from '@/player/home/unlock/UnlockSpot';

const TAG_HEIGHT = 44;

/** A room of the ship: its part of the hull and its name tag are one button. */
export class ShipRoom extends Piece {
  room!: HomeRoom;
  sign!: Node;
  lock!: Node;
  label!: Label;
  protected override readonly refreshOn = [CustomEvents.UpdateFunctionUnlock, CustomEvents.RoleDataTaken];

  protected override refresh(): void {
    const id = FUNCTION_OF_BUTTON[this.room];
    const isOpen = isButtonOpen(this.room);
    this.lock.active = !isOpen;
    this.label.color = isOpen ? palette.text : palette.soft;
    this.label.text = id
      ? ModelMgr.UnlockModel.getFunctionName(id)[isOpen ? 'Unlock' : 'Lock']
      : caption(HomeText.Bridge);
  }
}

interface RoomProps extends Rect {
  name: HomeRoom;
  /** The height of the name tag, from the room's middle. */
  tagY: number;
  point?: HomePointName;
  /** Stands beneath the name. */
  children?: Children;
}

export function Room({ name, tagY, point, children, ...box }: RoomProps): Node {
  const press = () => pressHomeButton(name);
  const made = prefab(ShipRoom, (room) => (
    <Pressable {...box} onClick={press}>
      <node ref={(sign) => (room.sign = sign)} y={tagY}>
        <Pressable height={TAG_HEIGHT} with={component(Layout, { paddingX: 20, gap: 6 })} onClick={press}>
          <Tag fill />
          <Sign ref={(lock) => (room.lock = lock.node)} name="Lock" sign="lock" size={22} tone="soft" />
          <Name ref={(label) => (room.label = label)} size={22} bold />
          {point && <HomePointView name={point} />}
          <UnlockSpotView functions={[FUNCTION_OF_BUTTON[name] ?? []].flat()} />
        </Pressable>
        {/* Hangs from the name, which stays in its place when a bar comes. */}
        <Column y={-TAG_HEIGHT / 2 - 4} anchorY={1}>
          {children}
        </Column>
      </node>
    </Pressable>
  )).instantiate();
  made.room = made.node.name = name;
  return made.node;
}
