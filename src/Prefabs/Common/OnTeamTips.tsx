import { component, prefab } from '@/engine';
import { HomeText } from '@/player/home/HomeText';
import { OnTeamTips } from '@/player/home/team/OnTeamTips';
import { caption } from '@/runtime/text';
import { Caption, Column, Pressable, Row, Tag, TimeLeft } from '@/ui/kit';
import { UIText } from '@/ui/UIText';
import { CountdownComponent } from '@/ui/time';

/** In the head of every screen, between the longest title and the resources. */
const PLACE = { left: 318, top: 6 };

export default prefab(OnTeamTips, (tips) => (
  <node fill with={component(CountdownComponent, { ref: (countdown) => (tips.countdown = countdown) })}>
    <Pressable
      ref={(body) => (tips.body = body.node)}
      name="BtnReturn"
      {...PLACE}
      width={104}
      height={54}
      onClick={() => tips.onBtnEventReturn()}
    >
      <Tag fill />
      <Column gap={-4}>
        <Caption ref={(label) => (tips.idlePart = label.node)} text={caption(HomeText.TeamWaiting)} tone="light" />
        <TimeLeft ref={(label) => (tips.time = label)} size={20} />
        <Row gap={0}>
          <Caption text={caption(UIText.Return)} tone="text" />
          <Caption ref={(label) => (tips.goal = label)} tone="text" />
        </Row>
      </Column>
    </Pressable>
  </node>
));
