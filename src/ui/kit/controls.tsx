import { component, EditBox, Layout, NineSlice, ProgressBar, Slider, Sprite, type Props } from '@/engine';
import { Choice } from './Choice';
import { palette } from './palette';
import { Body } from './texts';

function twoFaced(
  frame: string,
  width: number,
  height: number,
  { text, children, ...props }: Props<Choice> & { text?: string },
) {
  const face = <Sprite width={width} height={height} />;
  const draw = (checked: boolean) => (face.requireComponent(Sprite).frame = checked ? `${frame}-on` : frame);
  return (
    <Choice with={component(Layout, { gap: 12 })} onLook={draw} {...props}>
      {face}
      {text !== undefined && <Body text={text} tone="soft" />}
      {children}
    </Choice>
  );
}

/** For consent and filters. Its text and children are part of what can be touched. */
export const Check = (props: Props<Choice> & { text?: string }) => twoFaced('Kit/check', 28, 28, props);

/** For settings. */
export const Switch = (props: Props<Choice>) => twoFaced('Kit/toggle', 72, 36, props);

export function Bar({
  kind = 'light',
  children,
  ...props
}: Props<ProgressBar> & { kind?: 'light' | 'warm' | 'enemy' }) {
  const bar = <NineSlice frame={`Kit/bar-${kind}`} top={0} bottom={0} />;
  return (
    <ProgressBar height={12} bar={bar} {...props}>
      <NineSlice frame="Kit/bar-track" fill />
      {bar}
      {children}
    </ProgressBar>
  );
}

export function SliderBar(props: Props<Slider>) {
  const bar = <NineSlice frame="Kit/bar-light" height={12} />;
  const knob = <Sprite frame="Kit/knob" width={36} height={44} minTouchSize={64} />;
  return (
    <Slider height={64} bar={bar} knob={knob} {...props}>
      <NineSlice frame="Kit/bar-track" left={0} right={0} height={12} />
      {bar}
      {knob}
    </Slider>
  );
}

export function Input({ children, ...props }: Props<EditBox>) {
  const ground = <NineSlice frame="Kit/input" fill />;
  const node = (
    <EditBox height={56} color={palette.text} placeholderColor={palette.muted} {...props}>
      {ground}
      {children}
    </EditBox>
  );
  node
    .requireComponent(EditBox)
    .onFocus.add((focused) => (ground.requireComponent(NineSlice).frame = focused ? 'Kit/input-on' : 'Kit/input'));
  return node;
}
