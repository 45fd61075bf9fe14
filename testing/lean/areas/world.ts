/*
 * Lists what the world map may leave out, above all about who holds a place. The errand pushes
 * news of one lode for the player's legion.
 */
import { pushItem } from '@server/features/world/items';
import type { LeanArea } from '@testing/lean/LeanArea';

/**
 * One fixed lode, pushed once a round, so the '' row can take a whole message in one round and
 * spare it in another for the holder's fields.
 */
const LODE = 207;

/**
 * Serves fortresses, ligatures, veins and the lode push alike.
 */
const HOLDER = [
  'codeName',
  'affiliationLegionId',
  'affiliationLegionName',
  'affiliationStartTime',
  'affiliationEndTime',
] as const;

export default {
  missing: {
    WorldGetMapInfo: [
      'tagInfos',
      ...HOLDER.map((field) => `fortressInfos.*.${field}` as const),
      ...HOLDER.map((field) => `ligaturesInfos.*.${field}` as const),
      ...HOLDER.map((field) => `mineralVeinInfos.*.${field}` as const),
      'mineralVeinInfos.*.durability',
      'ligaturesInfos.*.reinforcementsArriveTime',
      'ligaturesInfos.*.campWars',
    ],
    WorldPushMapLodeInfo: ['', ...HOLDER],
    WorldGetLodeInfo: ['attackers'],
  },
  errands: {
    'the legion loses a lode': ({ server }, uid) =>
      server.withPlayer(uid, ({ step, player }) => pushItem(step, LODE, player.basicInfo.legionId)),
  },
} satisfies LeanArea;
