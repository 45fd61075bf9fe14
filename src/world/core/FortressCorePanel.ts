/*
 * Shows one fortress core and lets the player declare a war on it. The panel opens with a full
 * `FortressDetailInfo`; later news of the same fortress replaces it through `take`, and `refresh`
 * redraws everything from the info and the fortress's table row. Only the times are redrawn every
 * second. `coreRefusal` decides both how the attack button looks and what a tap on it does, so the
 * two agree.
 */
import {
  trustMarkup,
  type Label,
  type Markup,
  type Node,
  type ProgressBar,
  type RichText,
  type Sprite,
} from '@/engine';
import type { FortressDetailInfo } from '@/fortress/messages';
import { LegionAuthType, LegionWarType, MapAffiliationType, MapItemState } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { paresGameGoods } from '@/runtime/rules/goods';
import { caption, colored, richCaption, showTip } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onEvent } from '@/runtime/wiring';
import type { PriceLine } from '@/ui/goods';
import type { Key } from '@/ui/kit';
import type { TemplateList } from '@/ui/list';
import { frames } from '@/ui/tools/frames';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { UIText } from '@/ui/UIText';
import { bonusLine, holderLine, levelLine, populationLine, stateLook } from '@/ui/world/fortressLook';
import type { MapFortressRow } from '@/world/tables';
import { WorldText } from '@/world/WorldText';
import { coreRefusal } from './coreRefusal';
import type { CoreAttack } from './FortressCoreAttackItem';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.FortressCorePanel]: FortressDetailInfo;
  }
}

/**
 * `ground` becomes part of a picture's path and `shadow` the outline of the state's text: an
 * intact core uses `BigTexture_Fortress_heping_di`.
 */
const CONDITIONS = {
  intact: { ground: 'heping', shadow: '#e8ffe4' },
  broken: { ground: 'zhanzheng', shadow: '#bc1515' },
};

/**
 * The keys `intact` and `broken` match those of `CONDITIONS`, so `drawCore` can use one key for
 * both.
 */
const WORDS = {
  humans: { name: WorldText.HumanCore, intact: WorldText.HumanIntact, broken: WorldText.HumanBroken },
  insects: { name: WorldText.HiveCore, intact: WorldText.HiveIntact, broken: WorldText.HiveBroken },
};

/**
 * A fortress held by monsters tells how it helps the insects, any other what it yields to its
 * holder and to other legions. The table holds hundredths: 2500 is shown as 25.
 */
function effectsOf({ affiliationType, normal }: FortressDetailInfo, row: MapFortressRow): Markup {
  const lines =
    affiliationType === MapAffiliationType.MONSTER
      ? [
          richCaption(WorldText.InsectsReturn, row.zergRefresh / 100),
          richCaption(WorldText.InsectsStrength, row.zergBuff / 100),
        ]
      : [
          richCaption(UIText.HolderBonus) + bonusLine(row.occupyLegionBuff),
          richCaption(UIText.OthersBonus) + bonusLine(row.otherLegionBuff),
        ];
  // While the core is broken, each line gets the remark by itself, not the text as a whole.
  return trustMarkup(lines.map((line) => line + (normal ? '' : richCaption(WorldText.WhileBroken))).join('\n'));
}

/** The core of a fortress: its holder, its condition, what it gives, and the wars on it. */
export class FortressCorePanel extends UIPanelBase<FortressDetailInfo> {
  nameLabel!: Label;
  picture!: Sprite;
  stateIcon!: Sprite;
  stateLabel!: Label;
  level!: RichText;
  population!: RichText;
  owner!: RichText;
  coreGround!: Sprite;
  coreName!: Label;
  coreState!: Label;
  durability!: RichText;
  bar!: ProgressBar;
  barTrack!: Sprite;
  barFilling!: Sprite;
  refreshTime!: Label;
  description!: RichText;
  wars!: TemplateList<CoreAttack>;
  warTitles!: Node;
  noWars!: Node;
  attackPart!: Node;
  cost!: PriceLine;
  BtnAttack!: Key;

  /**
   * The fund decides whether the price can be paid, so a change of it may turn the button grey or
   * free it.
   */
  protected override readonly refreshOn = [CustomEvents.LegionPushLegionFund];
  protected override readonly wiring = [
    onEvent(CustomEvents.FortressInfoChanged, (info) => this.take(info)),
    onEvent(CustomEvents.GotProtressInfo, (info) => this.take(info)),
    onEvent(CustomEvents.SecondOver, () => this.drawTimes()),
  ];

  /**
   * The newest news of this fortress. Null until some arrives, and until then the arguments the
   * panel was opened with are used.
   */
  private latest: FortressDetailInfo | null = null;

  private get info(): FortressDetailInfo {
    return this.latest ?? this.cachedParms;
  }

  protected override refresh(): void {
    const { info } = this;
    const row = ResTableMgr.row(ResTableNames.mapFortressCfg, info.fortressId);
    // Without a table row nothing is drawn, and the attack part is not touched either.
    if (!row) return;
    this.nameLabel.text = caption(row.name);
    this.picture.frame = frames.getSpriteFrameOfWorldMapItem(row.id);
    this.level.text = levelLine(row.level);
    // The table gives the capacity of one location, so it is multiplied by their number: 50 with 3
    // locations makes a maximum of 150.
    this.population.text = populationLine(
      info.capacity,
      row.capacity * ModelMgr.FortressModel.getFortressPageLocations(row.id).length,
    );
    this.owner.text = holderLine(info.legionInfo);
    this.description.text = effectsOf(info, row);
    this.drawTimes();
    this.drawCore();
    this.drawWars();
    this.drawAttack(row);
  }

  /**
   * The rules are checked again at the tap. A grey button still reacts, and that is how the player
   * learns the reason.
   */
  onBtnEventAttack(): void {
    const refusal = coreRefusal(this.info);
    if (refusal) showTip(refusal);
    else
      ModelMgr.LegionModel.onReqMsgLegionWarCreateWar(LegionWarType.FORTRESS_KERNEL, { itemId: this.info.fortressId });
  }

  private take(info: FortressDetailInfo): void {
    // The events may tell of any fortress; without this check, news of another one would take over
    // the panel.
    if (info.fortressId !== this.info.fortressId) return;
    this.latest = info;
    this.refresh();
  }

  /**
   * Called by `refresh` and once a second, so it touches only what depends on the clock or the
   * state.
   */
  private drawTimes(): void {
    const { state, stateEndTime, countdownTime } = this.info;
    const look = stateLook(state);
    this.stateIcon.frame = look?.icon ?? '';
    this.stateLabel.text = caption(look?.text, TimeMgr.getLeftTimeStr(stateEndTime));
    // A state without a look empties the icon, while the label keeps its former colours.
    if (look) Object.assign(this.stateLabel, { color: look.color, outline: { color: look.shadow, width: 1 } });
    // `now()` is in seconds and `countdownTime` in milliseconds, hence the factor. Once the time
    // has passed, the text is cleared.
    const isMending = TimeMgr.now() * 1000 < countdownTime;
    this.refreshTime.text = isMending ? caption(WorldText.WholeIn, TimeMgr.getLeftTimeStr(countdownTime)) : '';
  }

  private drawCore(): void {
    const { affiliationType, normal, durability, maxDurability } = this.info;
    const condition = normal ? 'intact' : 'broken';
    const { ground, shadow } = CONDITIONS[condition];
    const words = affiliationType === MapAffiliationType.MONSTER ? WORDS.insects : WORDS.humans;
    // The bar has three looks: intact at 60 of 100 gives `zhengchang_01`, intact at 100 of 100
    // `zhengchang_02`, and a broken core `pohuai_01` whatever its durability. Filling and track
    // share the name, the track with `_di` at its end.
    const bar = normal ? `zhengchang_0${durability < maxDurability ? 1 : 2}` : 'pohuai_01';
    this.coreGround.picture = `Atlas/BigTextures/BigTexture_Fortress_${ground}_di`;
    this.coreName.text = caption(words.name);
    this.coreState.text = caption(words[condition]);
    this.coreState.outline = { color: shadow, width: 0.5 };
    this.durability.text = trustMarkup(
      `${richCaption(WorldText.CoreDurability)}  ${colored(durability, '#dfdfdf')}/${maxDurability}`,
    );
    this.barFilling.frame = `Fortress/Fortress_ui_jindu_${bar}`;
    this.barTrack.frame = `Fortress/Fortress_ui_jindu_${bar}_di`;
    // A share between 0 and 1: 40 of 100 gives 0.4.
    this.bar.progress = durability / maxDurability;
  }

  private drawWars(): void {
    const { fortressId, legionWarList } = this.info;
    // Each war is copied with the fortress's id added, since the row asks for news by that id and
    // the info's own objects should stay unchanged.
    this.wars.fill(legionWarList.map((war) => ({ ...war, fortressId })));
    this.warTitles.active = legionWarList.length > 0;
    this.noWars.active = legionWarList.length === 0;
  }

  private drawAttack({ cost }: MapFortressRow): void {
    const legion = ModelMgr.LegionModel;
    const { legionInfo, state } = this.info;
    const [price] = paresGameGoods(cost);
    if (price) this.cost.setData(price);
    const refusal = coreRefusal(this.info);
    // A refusal only turns the button grey and leaves its reason in `dataId`, which is null when
    // an attack is possible.
    this.BtnAttack.node.gray = refusal !== undefined;
    this.BtnAttack.node.dataId = refusal ?? null;
    // Here the whole part disappears: for a fortress of the own legion, for a protected one, and
    // for a player who may not start legion battles. Reasons that `coreRefusal` knows leave it
    // visible.
    this.attackPart.active =
      !legion.isMyLegion(legionInfo.legionId) &&
      state !== MapItemState.PROTECT &&
      legion.getMyAuthByType(LegionAuthType.CREATE_LEGION_BATTLE);
  }
}
