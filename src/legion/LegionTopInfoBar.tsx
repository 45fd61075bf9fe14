/*
 * Builds a row with two balances and, ahead of them, a countdown with a bar and a cancel key. The
 * prefab creates the nodes and stores them in the component's fields through refs, so refresh can
 * write to them. Data comes from the player and legion models. refresh only starts the countdown;
 * its ticks come back through drawTime, which shows or hides that part and sizes the bar.
 */
import { component, element, Layout, prefab, Sprite, type Label, type Node, type ProgressBar } from '@/engine';
import { ResourceId } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { Util } from '@/runtime/Util';
import { Bar, Body, grid, Name, OUTLINE, Pressable, QuietButton, Row } from '@/ui/kit';
import { Piece } from '@/ui/Piece';
import { CountdownView, type CountdownLabel } from '@/ui/time';
import { showTipAt } from '@/ui/tips/showTipAt';
import { UIText } from '@/ui/UIText';
import { LegionText } from './LegionText';

/** The head of the legion's own screens: the player's contribution, the fund, and the countdown to a dissolution. */
class LegionTopInfoBar extends Piece {
  contribution!: Label;
  fund!: Label;
  dissolving!: Node;
  timeLeft!: CountdownLabel;
  timeBar!: ProgressBar;

  /**
   * What refresh reads can change with these events. A further value read there needs its event in
   * this list too, or the bar goes on showing the old one.
   */
  protected override readonly refreshOn = [
    CustomEvents.UpdateProperty,
    CustomEvents.GetLegionInfo,
    CustomEvents.LegionPushLegionFund,
    CustomEvents.LegionPushDestoryTime,
    CustomEvents.LegionCancelDestroy,
  ];

  protected override refresh(): void {
    // Without legion data both values fall back to 0, so the fund reads as zero and no dissolution
    // is pending.
    const { fund = 0, dissolveEndTime = 0 } = ModelMgr.LegionModel.MyLegionData ?? {};
    const { cur } = ModelMgr.PlayerModel.getActorResource(ResourceId.ACTOR_CONTRIBUTION);
    this.contribution.text = Util.getPropertyFormatString(cur);
    this.fund.text = Util.getPropertyFormatString(fund);
    // Visibility is not set here but follows from the ticks this countdown sends to drawTime.
    this.timeLeft.countTo(dissolveEndTime);
  }

  drawTime(seconds: number): void {
    // The part starts out inactive, appears with the first tick that has time left and goes again
    // at 0.
    this.dissolving.active = seconds > 0;
    // The share still left, so the bar shrinks: 50 seconds of a total of 200 give 0.25.
    this.timeBar.progress = seconds / ModelMgr.LegionModel.getTotalDismissLegionTime();
  }
}

function Balance(props: { name: string; frame: string; about: LegionText; amountRef: (label: Label) => void }) {
  // Held in a constant because the click handler needs it as well, to ask for its position at the
  // moment of the press and put the tip there.
  const icon = <Sprite frame={props.frame} width={40} height={40} fit="contain" />;
  return (
    <Pressable
      name={props.name}
      height={64}
      with={component(Layout, { gap: 6 })}
      onClick={() => showTipAt(props.about, icon.toWorld())}
    >
      {icon}
      <Name ref={props.amountRef} bold outline={OUTLINE} />
    </Pressable>
  );
}

/** For a `FullFrame`'s head. */
export const LegionTopBar = element(
  prefab(LegionTopInfoBar, (bar) => (
    <Row right={grid.margin} top={8} gap={40}>
      <Row ref={(part) => (bar.dissolving = part)} name="Dissolving" gap={grid.gap} active={false}>
        <Body text={caption(LegionText.Dissolving)} tone="alert" bold outline={OUTLINE} />
        <Bar ref={(time) => (bar.timeBar = time)} kind="enemy" width={200} />
        <CountdownView ref={(time) => (bar.timeLeft = time)} width={96} onTick={(seconds) => bar.drawTime(seconds)} />
        <QuietButton
          text={caption(UIText.Cancel)}
          textSize={22}
          width={104}
          height={52}
          onClick={() => ModelMgr.LegionModel.onReqMsgLegionCancelDestroy()}
        />
      </Row>
      <Balance
        name="Contribution"
        frame="Common/Common_icon_gongxian"
        about={LegionText.AboutContribution}
        amountRef={(label) => (bar.contribution = label)}
      />
      <Balance
        name="Fund"
        frame="Goods/item_legion_fund"
        about={LegionText.AboutFund}
        amountRef={(label) => (bar.fund = label)}
      />
    </Row>
  )),
);
