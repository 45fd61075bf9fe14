import type { PlayerState } from '@/player/messages';
import { RoutoType } from '@/runtime/net/RoutoType';
import { feature, GeneralError, handle, integerArg, refuse, valueBody, type PlayerStep } from '@server/core';

declare module '@server/core/registries' {
  interface Player extends Pick<PlayerState, 'guides'> {}
}

/** While this group is unfinished, a ship that has outgrown its dock is led to the second fortress. */
export const FIRST_MOVE_GUIDE = 1001;

/** The client hears of it at the next login. */
function setGuide({ player, tables }: PlayerStep, which?: string): void {
  const groups = Object.keys(tables.guideCfg).map(Number);
  if (which === undefined) player.guides = [];
  else if (which === 'off') player.guides = groups.filter((id) => id !== FIRST_MOVE_GUIDE);
  else player.guides = player.guides.filter((id) => id !== integerArg(which));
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
      usage: '[group id|off]',
      about: 'let the guide, or one group of it, begin anew with the next login, or end it',
      run: setGuide,
    },
  },
});
