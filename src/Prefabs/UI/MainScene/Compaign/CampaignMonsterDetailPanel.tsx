import { CampaignText } from '@/campaign/CampaignText';
import { CampaignMonsterDetailPanel } from '@/campaign/instance/CampaignMonsterDetailPanel';
import { component, Layout, prefab, Sprite } from '@/engine';
import { caption } from '@/runtime/text';
import { Amount, Body, Column, grid, HoverFrame, Paragraph, PrimaryButton, Row, Tag, Value, Well } from '@/ui/kit';

const INNER = 576;

export default prefab(CampaignMonsterDetailPanel, (panel) => (
  <HoverFrame
    title={caption(CampaignText.BlockDetail)}
    with={component(Layout, { direction: 'column', gap: 20, paddingX: grid.padding, paddingY: grid.margin })}
    onClose={() => panel.close()}
  >
    <node height={44} />
    <Row width={INNER} gap={grid.padding}>
      <Sprite frame="Fortress/Fortress_ui_di_06" width={204} height={150}>
        <Sprite ref={(sprite) => (panel.picture = sprite)} width={176} height={176} y={12} />
        <Tag width={204} height={36} y={-62}>
          <Amount ref={(label) => (panel.level = label)} bold={false} />
        </Tag>
      </Sprite>
      <Column align="start">
        <Value ref={(label) => (panel.unitName = label)} />
        <Body ref={(label) => (panel.legion = label)} tone="soft" />
      </Column>
    </Row>
    <Well ref={({ node }) => (panel.characteristic = node)} name="Characteristic" width={INNER} height={104}>
      <Sprite ref={(icon) => (panel.icon = icon)} width={44} height={44} left={20} />
      <Paragraph ref={(label) => (panel.description = label)} left={80} right={grid.gap} />
    </Well>
    <PrimaryButton
      ref={(key) => (panel.btnAttack = key)}
      name="BtnAttack"
      sign="war"
      width={328}
      onClick={() => panel.onclickBtnAttack()}
    />
  </HoverFrame>
));
