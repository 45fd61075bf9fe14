/*
 * Gives each camp type its name and icon; both human types share one entry, so a change to it
 * shows for both.
 */
import { CampType } from '@/runtime/config/CommonEnum';
import { UIText } from '@/ui/UIText';

const HUMANS = { name: UIText.HumanCamp, icon: 'WorldMap/WorldMap_icon_renlei01' };

export const CAMP_LOOKS: Record<CampType, typeof HUMANS> = {
  [CampType.HUMEN_NPC]: HUMANS,
  [CampType.HUMEN_ACTOR]: HUMANS,
  [CampType.MONSTER]: { name: UIText.InsectCamp, icon: 'WorldMap/WorldMap_icon_chongzu01' },
};
