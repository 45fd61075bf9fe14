import {
  call,
  Component,
  delay,
  fadeOut,
  prefab,
  stopTweens,
  tween,
  type Markup,
  type Node,
  type RichText,
} from '@/engine';
import { RichBody, ToastGround } from '@/ui/kit';

const PADDING = { width: 80, height: 30 };
const SECONDS = { stay: 2, fade: 0.5 };

/** A toast. The fade runs on its body, so that moving its node up doesn't disturb it. */
export class CommonSystemTips extends Component {
  Body!: Node;
  RTContent!: RichText;

  show(text: Markup, onGone: () => void): void {
    const { node, Body, RTContent } = this;
    stopTweens(node);
    stopTweens(Body);
    node.setPosition(0, 0);
    node.active = true;
    RTContent.text = text;
    Body.opacity = 255;
    Body.setSize(RTContent.node.width + PADDING.width, RTContent.node.height + PADDING.height);
    tween(Body, delay(SECONDS.stay), fadeOut(SECONDS.fade), call(onGone));
  }
}

export const toastPrefab = prefab(CommonSystemTips, (toast) => (
  <node>
    <ToastGround ref={(ground) => (toast.Body = ground.node)}>
      <RichBody ref={(text) => (toast.RTContent = text)} size={24} maxWidth={960} />
    </ToastGround>
  </node>
));
