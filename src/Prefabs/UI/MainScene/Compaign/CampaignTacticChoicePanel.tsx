import { CampaignText } from '@/campaign/CampaignText';
import { choiceItemPrefab } from '@/campaign/instance/CampaignTacticChoiceItem';
import { CampaignTacticChoicePanel } from '@/campaign/instance/CampaignTacticChoicePanel';
import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { Caption, Column, grid, HoverFrame, PrimaryButton, RichBody } from '@/ui/kit';
import { PlainList } from '@/ui/list';
import { UIText } from '@/ui/UIText';

export default prefab(CampaignTacticChoicePanel, (panel) => {
  const row = choiceItemPrefab(() => panel.onItemToggled());
  return (
    <HoverFrame width={960} height={680} title={caption(CampaignText.ChooseTactics)}>
      <Column name="Held" left={grid.padding} top={84} align="start">
        <Caption text={caption(CampaignText.HeldTactics)} />
        <PlainList ref={(list) => (panel.held = list)} row={row} />
      </Column>
      <Column name="Gained" right={grid.padding} top={84} align="start">
        <Caption text={caption(CampaignText.NewTactics)} tone="light" />
        <PlainList ref={(list) => (panel.gained = list)} row={row} />
      </Column>
      <RichBody ref={(text) => (panel.countLine = text)} size={24} left={grid.padding} bottom={44} />
      <PrimaryButton
        text={caption(UIText.Confirm)}
        width={280}
        right={grid.padding}
        bottom={grid.margin}
        onClick={() => panel.onclickBtnEnsure()}
      />
    </HoverFrame>
  );
});
