import { director, type Component } from '@/engine';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { playSingleBattle } from '@/runtime/scenes/playBattle';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { WarRoomMapItem } from '@/warroom/map/WarRoomMapItem';
import type { PlayerStep } from '@server/core';
import { TestClient } from '@testing/TestClient';
import { sampleBattle } from './battles';

export const partsOf = <T extends Component>(type: new () => T): T[] =>
  director.root.getComponentsInChildren(type).filter(({ node }) => node.activeInHierarchy);

export const shownDungeons = () =>
  partsOf(WarRoomMapItem)
    .flatMap((item) => item.getData()?.Config.dungeonId ?? [])
    .sort((a, b) => a - b);

export function dungeonItem(dungeonId: number): WarRoomMapItem {
  const item = partsOf(WarRoomMapItem).find((shown) => shown.getData()?.Config.dungeonId === dungeonId);
  if (!item) throw new Error(`Dungeon ${dungeonId} is not on the map`);
  return item;
}

/** Waits for the battle, and returns from it at once. */
export async function leaveBattle(client: TestClient): Promise<void> {
  await client.until(() => !SceneMgr.IsMainScene(), 'the battle');
  await client.play();
  SceneMgr.SwitchScene(SceneType.SceneTypeMain);
  await client.until(() => SceneMgr.IsMainScene(), 'the main scene');
  await client.play(0.05);
}

/** A battle that begins by itself, over whatever is open. */
export async function sitThroughBattle(client: TestClient, meanwhile?: () => Promise<void>): Promise<void> {
  playSingleBattle(sampleBattle(ResTableMgr.tables, { left: [1001], right: [1002] }));
  await client.until(() => !SceneMgr.IsMainScene(), 'the battle');
  await meanwhile?.();
  await leaveBattle(client);
}

/** A player on the home screen who has cleared the main line through a dungeon. */
export async function onTheRoad(through?: number) {
  const { client, player } = await TestClient.enter({ commands: through ? [`road ${through}`] : [] });
  return {
    client,
    player,
    withPlayer: <T>(work: (ctx: PlayerStep) => T) => client.server.withPlayer(player.uid, work),

    /** Waits until the map has come to rest, and tells the dungeon on which the marker stands. */
    async marked() {
      const { x, y } = await client.see('ImgProgressFloor');
      return partsOf(WarRoomMapItem)
        .find(({ node }) => node.x === x && node.y === y)
        ?.getData()?.Config.dungeonId;
    },

    leaveBattle: () => leaveBattle(client),
  };
}

/** The same player, with the war room open. */
export async function inWarRoom(through?: number) {
  const road = await onTheRoad(through);
  await road.client.tap('BtnDungeonPanel');
  await road.marked();
  return road;
}
