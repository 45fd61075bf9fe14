import { component, Layout, prefab, Sprite } from '@/engine';
import { LoadEngineStateBar } from '@/starship/bars/LoadEngineStateBar';
import { Caption, Pressable, Tag } from '@/ui/kit';
import { CountdownView } from '@/ui/time';
import { onCleanupEngineLoad } from '@/ui/tools/spending';

export default prefab(LoadEngineStateBar, (bar) => (
  <Layout>
    <Pressable
      ref={(part) => (bar.BusyPart = part.node)}
      name="EngineLoad"
      height={48}
      with={component(Layout, { paddingX: 16, gap: 8 })}
      onClick={onCleanupEngineLoad}
    >
      <Tag fill />
      <Sprite frame="Common/Common_icon_yinqing" width={32} height={32} />
      <Caption ref={(label) => (bar.title = label)} tone="soft" />
      <CountdownView ref={(view) => (bar.countdown = view)} onFinished={() => (bar.BusyPart.active = false)} />
    </Pressable>
  </Layout>
));
