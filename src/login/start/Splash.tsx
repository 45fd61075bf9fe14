import {
  call,
  Component,
  delay,
  element,
  fadeIn,
  fadeOut,
  prefab,
  Solid,
  Sprite,
  TouchArea,
  tween,
  type Node,
} from '@/engine';
import { Column, Lead, Title } from '@/ui/kit';

// Shown before the tables have arrived, so these are no captions.
const ADVICE_TITLE = '健康游戏忠告';
const ADVICE = [
  '合理安排时间，享受健康生活。',
  '适度游戏益脑，沉迷游戏伤身。',
  '注意自我保护，谨防受骗上当。',
  '抵制不良游戏，拒绝盗版游戏。',
];

const BEAT = 1;

function flash(node: Node, then: () => void): void {
  node.active = true;
  node.opacity = 1;
  tween(
    node,
    fadeIn(BEAT),
    delay(BEAT),
    fadeOut(BEAT),
    call(() => {
      node.active = false;
      then();
    }),
  );
}

/** The health advice, then the logo. */
export class Splash extends Component {
  splashWordNode!: Node;
  splashIcon!: Node;

  play(onEnd: () => void): void {
    flash(this.splashWordNode, () => flash(this.splashIcon, onEnd));
  }
}

export const SplashView = element(
  prefab(Splash, (splash) => (
    <TouchArea fill>
      <Solid fill color="#000000" />
      <Column ref={(words) => (splash.splashWordNode = words)} gap={16} active={false}>
        <Title text={ADVICE_TITLE} height={88} />
        {ADVICE.map((line) => (
          <Lead text={line} tone="soft" />
        ))}
      </Column>
      <Sprite
        ref={({ node }) => (splash.splashIcon = node)}
        picture="Places/logo"
        width={616}
        height={308}
        active={false}
      />
    </TouchArea>
  )),
);
