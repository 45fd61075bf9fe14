import type { Label, Node, Sprite, ToggleGroup } from '@/engine';
import { LoginText } from '@/login/LoginText';
import type { GameServerInfo } from '@/login/messages';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import type { DataList } from '@/ui/list';
import { UIManager } from '@/ui/UIManager';
import { PanelShowType, UIPanelBase } from '@/ui/UIPanelBase';
import { loginFrame } from './serverLooks';

export class ChooseServerPanel extends UIPanelBase {
  serverTypeToggles!: ToggleGroup;
  rows!: DataList<GameServerInfo>;
  rowToggles!: ToggleGroup;
  emptyHint!: Node;
  curServerDetailInfoPart!: Node;
  serverName!: Label;
  seasonPart!: Node;
  seasonIcon!: Sprite;
  desc!: Label;
  openTime!: Label;
  override PanelShowType = PanelShowType.Window;
  /** One for each tab. */
  private lists: (readonly GameServerInfo[])[] = [];

  private get shownServers(): readonly GameServerInfo[] {
    return this.lists[this.serverTypeToggles.selectedIndex] ?? [];
  }

  private get curServerData(): GameServerInfo | undefined {
    return this.shownServers[this.rowToggles.selectedIndex];
  }

  protected override onShow(): void {
    const login = ModelMgr.LoginModel;
    this.lists = [login.GetHistoryServerList(), login.GetSuggestServerList(), login.GetAllServerList()];
    this.serverTypeToggles.selectedIndex = Math.max(
      0,
      this.lists.findIndex((list) => list.length > 0),
    );
    this.showList();
  }

  showList(): void {
    this.rows.fill(this.shownServers);
    this.rowToggles.selectedIndex = 0;
    this.emptyHint.active = this.shownServers.length === 0;
    this.showDetail();
  }

  showDetail(): void {
    const server = this.curServerData;
    this.curServerDetailInfoPart.active = server !== undefined;
    if (!server) return;
    this.serverName.text = caption(server.serverName);
    const season = ResTableMgr.row(ResTableNames.serverSeasonCfg, server.seasonType);
    this.seasonPart.active = season !== undefined;
    if (!season) return;
    this.seasonIcon.frame = loginFrame(ResTableMgr.row(ResTableNames.resourceCfg, season.icon)?.pic);
    this.desc.text = caption(season.describe);
    this.openTime.text = caption(LoginText.OpenTime) + server.openTime;
  }

  /** After a login by code nothing lies beneath but its form, with a code that is used up. */
  leave(): void {
    const isFormBeneath = UIManager.getPanelNodeInList(UIPanelType.MobileRegisterPanel) !== null;
    // A tab may be empty.
    const server = this.curServerData ?? this.lists.flat()[0];
    if (isFormBeneath && server) this.choose(server);
    else this.close();
  }

  onclickBtnEnter(): void {
    if (this.curServerData) this.choose(this.curServerData);
  }

  /** The login panel answers by closing every panel. */
  private choose(server: GameServerInfo): void {
    EventMgr.emit(CustomEvents.ChoosedServer, { ...server, checkCertification: true });
  }
}
