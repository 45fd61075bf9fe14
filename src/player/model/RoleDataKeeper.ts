import type { BasicInfo, RoleData } from '@/player/messages';
import { LEVEL_WITHOUT_BASIC_INFO } from '@/player/rules/wholeness';

/** The base of `PlayerModel`: the role data, and who the player is. */
export abstract class RoleDataKeeper {
  protected roleData: RoleData | null = null;

  /** Null before the first login. */
  getPlayerData(): RoleData | null {
    return this.roleData;
  }

  getBasicInfo(): BasicInfo {
    return this.data.basicInfo;
  }

  getPlayerLevel(): number {
    return this.roleData?.basicInfo.level ?? LEVEL_WITHOUT_BASIC_INFO;
  }

  getMyUid(): number {
    return this.data.uid;
  }

  isMe(uid: number): boolean {
    return uid === this.roleData?.uid;
  }

  protected get data(): RoleData {
    if (!this.roleData) throw new Error('The player has not logged in yet');
    return this.roleData;
  }
}
