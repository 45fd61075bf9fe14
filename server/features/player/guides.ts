import type { PlayerData } from '@/player/messages';
import { RoutoType } from '@/runtime/net/RoutoType';
import { feature, GeneralError, handle, refuse, valueBody, type PlayerStep } from '@server/core';

declare module '@server/core/registries' {
  interface Player extends Pick<PlayerData, 'guides'> {}
}

/** While this group is unfinished, a ship that has outgrown its dock is led to the second fortress. */
export const FIRST_MOVE_GUIDE = 1001;

/** The client hears of it at the next login. */
function setGuide({ player, tables }: PlayerStep, state?: string): void {
  if (state !== undefined && state !== 'off') throw new RangeError('The guide is "off", or begins anew');
  const groups = state === 'off' ? Object.keys(tables.guideCfg).map(Number) : [];
  player.guides = groups.filter((id) => id !== FIRST_MOVE_GUIDE);
}

export default feature({
  defaults: () => ({ guides: [] }),
  loginData: ({ player }) => ({ guides: player.guides }),
  routes: [
    handle(RoutoType.ActorSaveGuide, valueBody, ({ player, tables }, { value }) => {
      if (!tables.guideCfg[value]) refuse(GeneralError.NotFound);
      if (!player.guides.includes(value)) player.guides.push(value);
      return { value };
    }),
  ],
  commands: {
    guide: {
      usage: '[off]',
      about: 'let the guide begin anew with the next login, or end it',
      run: setGuide,
    },
  },
});
