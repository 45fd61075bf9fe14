/*
 * Builds the scrolling news banner, which starts inactive.
 */
import { Mask, prefab } from '@/engine';
import { BANNER_WIDTH, BroastMessagePanel } from '@/social/notices/BroastMessagePanel';
import { RichBody, Sign, ToastGround } from '@/ui/kit';

/**
 * The ground and sign reach past the left edge through negative insets, while the mask clips the
 * text to BANNER_WIDTH. With anchorX 0 the text is placed by its left edge.
 */
export default prefab(BroastMessagePanel, (banner) => (
  <node width={BANNER_WIDTH} height={34} active={false}>
    <node ref={(node) => (banner.content = node)} fill>
      <ToastGround fill left={-76} right={-36} />
      <Sign sign="notice" size={28} tone="warm" left={-40} />
      <Mask fill>
        <RichBody ref={(text) => (banner.text = text)} name="News" anchorX={0} />
      </Mask>
    </node>
  </node>
));
