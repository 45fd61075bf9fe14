/*
 * Draws the plate that carries a member's level and name. `show` asks the player model whether the
 * member is the player, chooses ground and inks by that and by side, then writes the caption. The
 * ink table comes from the caller, while the grounds are the same for both tables. The prefab's
 * refs fill `bg` and `label`, so `show` needs an instantiated plate.
 */
import { BattleText } from '@/battle/BattleText';
import { uidOf } from '@/battle/rules/teams';
import { Component, element, Label, prefab, Sprite } from '@/engine';
import { ActorKey } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import type { BattleMember } from './messages';

type Ink = readonly [name: string, outline: string];

type PlateInks = Record<'left' | 'right' | 'ownLeft' | 'ownRight', Ink>;

const OWN: Ink = ['#fee225', '#5f3b0c'];
const RIGHT: Ink = ['#f3d8c1', '#692016'];

export const SQUAD_INKS: PlateInks = { left: ['#f1f1f1', '#10556c'], right: RIGHT, ownLeft: OWN, ownRight: RIGHT };
export const WAITING_INKS: PlateInks = {
  left: ['#ffffff', '#10556c'],
  right: ['#f3d8ce', '#692016'],
  ownLeft: OWN,
  ownRight: OWN,
};

const GROUNDS = { left: '01', right: '02', own: '03' };

/** A member's level and name, on the colour of his camp, or on amber if he is the player. */
export class NamePlate extends Component {
  bg!: Sprite;
  label!: Label;

  show(member: BattleMember, isLeft: boolean, inks: PlateInks): void {
    const isOwn = ModelMgr.PlayerModel.isMe(uidOf(member));
    const [side, ownSide] = isLeft ? (['left', 'ownLeft'] as const) : (['right', 'ownRight'] as const);
    // The player on the left gets `ownLeft`, #fee225 on #5f3b0c, over ground 03. On the right,
    // SQUAD_INKS keeps the camp's ink for him and only the ground changes, while WAITING_INKS
    // gives him the own ink there too.
    const [color, outline] = inks[isOwn ? ownSide : side];
    const { [ActorKey.LEVEL]: level, [ActorKey.NAME]: name } = member.actorInfoMap;
    this.bg.frame = `BattleUI/BattleUI_ui_mingzi_di${GROUNDS[isOwn ? 'own' : side]}`;
    this.label.color = color;
    this.label.outline = { color: outline, width: 2 };
    this.label.text = caption(BattleText.NamePlate, level, name);
  }
}

/** As large as fits between the places of a queue. */
export const NamePlateView = element(
  prefab(NamePlate, (plate) => (
    <Sprite ref={(sprite) => (plate.bg = sprite)} width={132} height={46}>
      <Label
        ref={(label) => (plate.label = label)}
        size={20}
        lineHeight={1.05}
        maxWidth={120}
        overflow="ellipsis"
        bold
      />
    </Sprite>
  )),
);
