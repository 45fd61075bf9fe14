import { prefab, Sprite, type Label } from '@/engine';
import { LoginText } from '@/login/LoginText';
import type { GameServerInfo } from '@/login/messages';
import { caption } from '@/runtime/text';
import { Choice, FlagView, grid, ListRow, Name, type Flag } from '@/ui/kit';
import { serverTitle, statusFrame } from './serverLooks';

class ChooseServerItem_right extends Choice {
  ground!: ListRow;
  nameLabel!: Label;
  status!: Sprite;
  newPart!: Flag;
  private index = 0;

  setData(server: GameServerInfo, index: number): void {
    this.index = index;
    this.nameLabel.text = serverTitle(server);
    this.status.frame = statusFrame(server.status);
    this.newPart.text = server.newServer ? caption(LoginText.NewServer) : '';
    this.drawGround();
  }

  protected override onAttach(): void {
    super.onAttach();
    this.onLook.add(() => this.drawGround());
  }

  private drawGround(): void {
    this.ground.draw(this.index, { chosen: this.isChecked });
  }
}

export const chooseServerItem = prefab(ChooseServerItem_right, (item) => (
  <node width={368} height={grid.rowHeight}>
    <ListRow ref={(ground) => (item.ground = ground)} fill />
    <Sprite ref={(icon) => (item.status = icon)} left={20} width={32} height={32} />
    <Name ref={(label) => (item.nameLabel = label)} left={64} maxWidth={236} overflow="ellipsis" />
    <node right={20} width={40} height={28}>
      <FlagView ref={(flag) => (item.newPart = flag)} />
    </node>
  </node>
));
