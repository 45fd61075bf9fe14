/*
 * Opens a popup beside an empty skill slot and lists the skills of the slot's type. refreshView
 * builds one offer per skill, fills the list, sizes the body to it and then places the popup.
 * Choosing closes the popup and passes the skill on to askToRaise, which asks for confirmation.
 */
import { element, prefab, type Point } from '@/engine';
import type { OutBattleSkillType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { CloseButton, grid, Heading, Popup } from '@/ui/kit';
import { PlainList, type DataList } from '@/ui/list';
import { PointPopup } from '@/ui/PointPopup';
import { WarText } from '@/war/WarText';
import { askToRaise } from './askToRaise';
import { chooseOutBattleSkillItemPrefab, type SkillOffer } from './ChooseOutBattleSkillItem';

/** What the chooser leaves free around the middle of the slot that it belongs to. */
const SLOT_ROOM = 120;
const HEAD = 72;

/** The skills that an empty slot can take. */
export class ChooseOutBattleSkillView extends PointPopup {
  offers!: DataList<SkillOffer>;

  refreshView(warId: number, type: OutBattleSkillType, { x, y }: Point): void {
    const offers = ModelMgr.PlayerModel.getOutBattleSkillDefaultCfgs(type).map((skill) => ({
      skill,
      onChosen: () => {
        this.close();
        askToRaise(warId, () => skill);
      },
    }));
    this.offers.fill(offers);
    // The list is measured after it has been filled, since its size depends on the rows.
    this.Body.setSize(this.offers.node.width + 2 * grid.gap, this.offers.node.height + HEAD + grid.gap);
    // The slot's point is the middle of the square: a slot at (300, 200) keeps 240 to 360 and 140
    // to 260 free.
    this.openBeside({ x: x - SLOT_ROOM / 2, y: y - SLOT_ROOM / 2, width: SLOT_ROOM, height: SLOT_ROOM });
  }
}

export const SkillChooserView = element(
  prefab(ChooseOutBattleSkillView, (chooser) => (
    <node fill>
      <Popup>
        <Heading text={caption(WarText.ChooseSkill)} left={grid.margin} top={22} />
        <PlainList
          ref={(list) => (chooser.offers = list)}
          row={chooseOutBattleSkillItemPrefab}
          gap={2}
          bottom={grid.gap}
        />
        <CloseButton onClick={() => chooser.close()} />
      </Popup>
    </node>
  )),
);
