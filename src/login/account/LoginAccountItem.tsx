import { Component, prefab, type Label } from '@/engine';
import { caption } from '@/runtime/text';
import { Caption, grid, ListRow, Name, Pressable, Row, Sign } from '@/ui/kit';
import type { LoginedAccountData } from './savedAccounts';

interface Owner {
  onItemSelected(account: LoginedAccountData): void;
  onItemDeleted(account: LoginedAccountData): void;
}

class LoginAccountItem extends Component {
  ground!: ListRow;
  accountLabel!: Label;
  serverLabel!: Label;
  account: LoginedAccountData | null = null;

  setData(account: LoginedAccountData, index: number): void {
    this.account = account;
    this.ground.draw(index);
    this.accountLabel.text = account.accountName;
    this.serverLabel.text = caption(account.serverName);
  }
}

export const loginAccountItem = (owner: Owner) =>
  prefab(LoginAccountItem, (item) => (
    <Pressable width={576} height={grid.rowHeight} onClick={() => item.account && owner.onItemSelected(item.account)}>
      <ListRow ref={(ground) => (item.ground = ground)} fill />
      <Row left={20} gap={grid.gap}>
        <Name ref={(label) => (item.accountLabel = label)} maxWidth={320} overflow="ellipsis" />
        <Caption ref={(label) => (item.serverLabel = label)} />
      </Row>
      <Pressable
        name="BtnDelete"
        width={64}
        height={64}
        right={4}
        onClick={() => item.account && owner.onItemDeleted(item.account)}
      >
        <Sign sign="delete" tone="soft" />
      </Pressable>
    </Pressable>
  ));
