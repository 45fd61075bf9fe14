/*
 * Shows how long the challenge cooldown still runs, as text and as a bar, and offers to clear it
 * for gems. refresh reads the cooldown from PlayerModel, picks the look and hands the countdown
 * two callbacks, one that draws and one that hides the node. The component listens to no event
 * itself, so its owner has to call refresh when the cooldown changes.
 */
import { Component, component, element, NineSlice, prefab, ProgressBar, type Label } from '@/engine';
import { ActorCdType, GemCostTipType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { paresGameGoods } from '@/runtime/rules/goods';
import { MINUTE } from '@/runtime/rules/time';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { askToSpendGems } from '@/ui/dialog/confirm';
import { Body, Caption, palette, Pressable, Sign } from '@/ui/kit';
import { CountdownComponent } from '@/ui/time';
import { ArenaText } from './ArenaText';

const TYPE = ActorCdType.ARENA_CHALLENGE_CD;
/** The bar's whole length in seconds, where the cooldown names none. */
const DEFAULT_SPAN = 6000;

const LOOKS = {
  running: { color: palette.text, bar: 'Common_ui_jindutiao', track: 'Common_ui_jindutiao_bghp' },
  locked: { color: palette.alert, bar: 'Common_icon_zhishijiantou_02', track: 'Common_icon_zhishijiantou_02_1' },
};

/** The time that challenges have run up. It shows while there is some, and a touch buys it off. */
export class Cooldown extends Component {
  countdown!: CountdownComponent;
  cdTime!: Label;
  timeProgree!: ProgressBar;
  bar!: NineSlice;
  track!: NineSlice;

  refresh(): void {
    // Without any info the cooldown counts as unlocked, with an end time of 0.
    const { ifLock = false, recoveryTime = 0, cdMax = 0 } = ModelMgr.PlayerModel.getActorCdInfo(TYPE) ?? {};
    const { color, bar, track } = ifLock ? LOOKS.locked : LOOKS.running;
    this.cdTime.color = color;
    this.bar.frame = `Common/${bar}`;
    this.track.frame = `Common/${track}`;

    const draw = (seconds: number) => {
      // Rounded up, so 0.4 seconds still count as 1.
      this.cdTime.text = TimeMgr.getTimedurationStr(Math.ceil(seconds));
      // The bar shows the share that is left: 1500 of 6000 seconds give 0.25. A cdMax of 0 takes
      // the default too, which avoids a division by zero.
      this.timeProgree.progress = seconds / (cdMax || DEFAULT_SPAN);
    };
    const hide = () => void (this.node.active = false);
    // An earlier countdown may have hidden the node, so it is switched on first. The other way
    // round, a hide that comes at once from drawUntil would be undone.
    this.node.active = true;
    this.countdown.drawUntil(recoveryTime, draw, { ClosedHandle: hide, FinishedHandle: hide });
  }

  onclickTimeCd(): void {
    const [perMinute] = paresGameGoods(ResTableMgr.row(ResTableNames.actorLockCdCfg, TYPE)?.clearCost);
    askToSpendGems(GemCostTipType.ARENA_CHALLENGE, {
      text: ArenaText.ClearCooldown,
      values() {
        // recoveryTime is in milliseconds and TimeMgr.now() in seconds.
        const secondsLeft = (ModelMgr.PlayerModel.getActorCdInfo(TYPE)?.recoveryTime ?? 0) / 1000 - TimeMgr.now();
        // Only the total is rounded up, not the minutes: 90 seconds at 3 gems a minute come to
        // 4.5, so 5 gems. Once the time has run out there is no price.
        return secondsLeft > 0 ? [Math.ceil((secondsLeft / MINUTE) * (perMinute?.num ?? 0))] : undefined;
      },
      onConfirm: () => ModelMgr.PlayerModel.onReqpClearPlayerCd(TYPE),
    });
  }
}

export const CooldownView = element(
  prefab(Cooldown, (view) => {
    // The same element is both the bar that the progress drives and a child placed after the
    // track. A second element would leave the visible one unmoved.
    const bar = <NineSlice ref={(slice) => (view.bar = slice)} top={0} bottom={0} />;
    return (
      <Pressable
        irrevocable
        width={216}
        height={72}
        with={component(CountdownComponent, { ref: (countdown) => (view.countdown = countdown) })}
        onClick={() => view.onclickTimeCd()}
      >
        <Caption text={caption(ArenaText.Cooldown)} tone="soft" left={0} y={12} />
        <Body ref={(label) => (view.cdTime = label)} bold right={56} y={12} />
        <ProgressBar
          ref={(progress) => (view.timeProgree = progress)}
          bar={bar}
          left={0}
          right={56}
          y={-16}
          height={12}
        >
          <NineSlice ref={(slice) => (view.track = slice)} fill />
          {bar}
        </ProgressBar>
        <Sign sign="skip" size={36} tone="light" right={10} />
      </Pressable>
    );
  }),
);
