import { component, prefab } from '@/engine';
import { HomeText } from '@/player/home/HomeText';
import { OnTeamTips } from '@/player/home/team/OnTeamTips';
import { caption } from '@/runtime/text';
import { Body, Lead, Pressable, Row, Sign, Tag, TimeLeft } from '@/ui/kit';
import { UIText } from '@/ui/UIText';
import { CountdownComponent } from '@/ui/time';

export default prefab(OnTeamTips, (tips) => (
  <node fill with={component(CountdownComponent, { ref: (countdown) => (tips.countdown = countdown) })}>
    <Pressable
      ref={(body) => (tips.body = body.node)}
      name="BtnReturn"
      top={60}
      width={192}
      height={44}
      onClick={() => tips.onBtnEventReturn()}
    >
      <Tag fill />
      <Row gap={12}>
        <Sign sign="troops" tone="light" />
        <Body ref={(label) => (tips.idlePart = label.node)} text={caption(HomeText.TeamWaiting)} tone="light" />
        <TimeLeft ref={(label) => (tips.time = label)} />
        <Lead text={caption(UIText.Return)} />
      </Row>
    </Pressable>
  </node>
));
