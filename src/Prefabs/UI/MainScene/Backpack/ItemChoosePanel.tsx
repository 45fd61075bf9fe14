/*
 * Builds the popup for choosing an item: a row of choices and a confirm key that calls
 * panel.onClickConfirm.
 */
import { component, prefab, ToggleGroup } from '@/engine';
import { BackpackText } from '@/goods/backpack/BackpackText';
import { ItemChoosePanel } from '@/goods/backpack/ItemChoosePanel';
import { itemChoicePrefab } from '@/goods/backpack/ItemChooseTemplate';
import { caption } from '@/runtime/text';
import { Body, HoverFrame, KeyLine, PrimaryButton } from '@/ui/kit';
import { PlainList } from '@/ui/list';

/**
 * The ToggleGroup sits on the list's own node, and its ref gives the panel the group beside the
 * list. Choices are laid side by side, 24 apart, and their rows are made by itemChoicePrefab.
 */
export default prefab(ItemChoosePanel, (panel) => (
  <HoverFrame width={960} height={520} title={caption(BackpackText.ChoiceTitle)} onClose={() => panel.close()}>
    <Body text={caption(BackpackText.ChoiceHint)} tone="soft" top={96} />
    <PlainList
      ref={(list) => (panel.choices = list)}
      row={itemChoicePrefab}
      with={component(ToggleGroup, { ref: (group) => (panel.group = group) })}
      direction="row"
      gap={24}
      top={152}
    />
    <KeyLine>
      <PrimaryButton name="BtnConfirm" text={caption(BackpackText.Use)} onClick={() => panel.onClickConfirm()} />
    </KeyLine>
  </HoverFrame>
));
