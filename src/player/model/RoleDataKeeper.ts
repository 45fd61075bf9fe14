import type { BasicInfo, PlayerData } from '@/player/messages';

const LEVEL_WITHOUT_BASIC_INFO = 10;

/** The base of `PlayerModel`: the role data, and who the player is. */
export abstract class RoleDataKeeper {
  protected roleData: PlayerData | null = null;

  /** Null before the first login. */
  getPlayerData(): PlayerData | null {
    return this.roleData;
  }

  getBasicInfo(): BasicInfo {
    return this.data.basicInfo;
  }

  getPlayerLevel(): number {
    return this.roleData?.basicInfo?.level ?? LEVEL_WITHOUT_BASIC_INFO;
  }

  getMyUid(): number {
    return this.data.uid;
  }

  isMe(uid: number): boolean {
    return uid === this.roleData?.uid;
  }

  protected get data(): PlayerData {
    if (!this.roleData) throw new Error('The player has not logged in yet');
    return this.roleData;
  }
}
