import { element, NineSlice, prefab, Sprite, TouchArea, type Label, type Node, type Touch } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { formatDuration } from '@/runtime/rules/time';
import { caption, showTip } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import { ChatText } from '@/social/chat/ChatText';
import { Body, Lead, Popup, Sign, sway, TimeLeft } from '@/ui/kit';
import { Piece } from '@/ui/Piece';

/** Hold to talk. It shows its tip and counts, but the game has no voice messages: nothing is recorded. */
export class MainChatSpeakCtrl extends Piece {
  tip!: Node;
  workingPart!: Node;
  cancelPart!: Node;
  timeLabel!: Label;
  protected override readonly wiring = [
    onEvent(CustomEvents.SecondOver, () => this.tip.active && this.count(this.seconds + 1)),
  ];
  private seconds = 0;

  onTouchStart(): void {
    this.reset();
    this.tip.active = true;
  }

  onTouchMove(touch: Touch): void {
    this.showCancel(!touch.isInside(this.node));
  }

  finish(): void {
    if (this.tip.active && this.workingPart.active) showTip(ChatText.NoVoice);
    this.reset();
  }

  reset(): void {
    this.tip.active = false;
    this.showCancel(false);
    this.count(0);
  }

  private showCancel(shown: boolean): void {
    this.cancelPart.active = shown;
    this.workingPart.active = !shown;
  }

  private count(seconds: number): void {
    this.seconds = seconds;
    this.timeLabel.text = formatDuration(seconds, 'mm:ss');
    if (seconds >= ModelMgr.MainChatModel.getMaxVoiceTime()) this.finish();
  }
}

export const SpeakView = element(
  prefab(MainChatSpeakCtrl, (speak) => (
    <TouchArea
      onTouchStart={() => speak.onTouchStart()}
      onTouchMove={(touch) => speak.onTouchMove(touch)}
      onTouchEnd={() => speak.finish()}
      onTouchCancel={() => speak.reset()}
    >
      <NineSlice frame="Kit/key" fill />
      <Lead text={caption(ChatText.HoldToTalk)} />
      <Popup
        ref={(tip) => (speak.tip = tip)}
        name="RecordingTip"
        width={272}
        height={256}
        x={36}
        y={300}
        active={false}
      >
        <node ref={(part) => (speak.workingPart = part)} y={40}>
          <Sprite frame="Kit/recording" width={132} height={132} with={sway('scale', 1.2, 0.92, 1.04)} />
          <Sign sign="voice" size={52} />
          <Body text={caption(ChatText.SlideToCancel)} tone="soft" y={-132} />
        </node>
        <node ref={(part) => (speak.cancelPart = part)} y={40} active={false}>
          <Sprite frame="Kit/recording-cancel" width={132} height={132} />
          <Sign sign="undo" size={52} />
          <Body text={caption(ChatText.ReleaseToCancel)} tone="enemy" y={-132} />
        </node>
        <TimeLeft ref={(label) => (speak.timeLabel = label)} y={-52} />
      </Popup>
    </TouchArea>
  )),
);
