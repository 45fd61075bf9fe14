/*
 * Builds the detail window of another player's ship on the shared frame, with name, legion,
 * protection and cooldown lines above a set of action keys. The panel gets handles to the lines
 * and keys and answers most taps. Two keys bypass it: the raid key shows a tip that this is not
 * offered, and the boarding key goes to the home panel through UIManager.
 */
import { component, prefab } from '@/engine';
import { Deadline } from '@/fortress/Deadline';
import { DetailFrame, FactLine, LevelMark, ProtectionView } from '@/fortress/details';
import { FortressText } from '@/fortress/FortressText';
import { FortressPlayerDetailPanel } from '@/fortress/houses/FortressPlayerDetailPanel';
import { caption, showTip } from '@/runtime/text';
import { Pressable, PrimaryButton, QuietButton, Row, SecondaryButton } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';

/**
 * Each key's ref keeps its node rather than the button, so the panel can switch keys on and off
 * one by one. The name line becomes tappable through an attached Pressable, without a button
 * around it. The cooldown row starts inactive and must be activated while a cooldown is to be
 * shown; its key is 52 high but asks for a touch size of 64.
 */
export default prefab(FortressPlayerDetailPanel, (panel) => (
  <DetailFrame
    panel={panel}
    title={caption(FortressText.ShipTitle)}
    with={component(Deadline, { ref: (clock) => (panel.cooldown = clock) })}
    iconRef={(icon) => (panel.icon = icon)}
    badges={<LevelMark ref={(label) => (panel.level = label)} />}
    keys={[
      <QuietButton
        ref={({ node }) => (panel.btnAttack = node)}
        text={caption(FortressText.Raid)}
        onClick={() => showTip(UIText.NotOffered)}
      />,
      <SecondaryButton
        ref={({ node }) => (panel.btnLetter = node)}
        text={caption(FortressText.Letter)}
        onClick={() => panel.onclickBtnLetter()}
      />,
      <SecondaryButton
        ref={({ node }) => (panel.btnFriend = node)}
        text={caption(UIText.Friends)}
        sign="add"
        onClick={() => panel.onclickBtnFriend()}
      />,
      <PrimaryButton
        ref={({ node }) => (panel.btnChat = node)}
        text={caption(FortressText.Chat)}
        onClick={() => panel.onclickBtnChat()}
      />,
      <PrimaryButton
        ref={({ node }) => (panel.btnEnter = node)}
        text={caption(FortressText.Board)}
        onClick={() => UIManager.toHomePanel()}
      />,
    ]}
  >
    <FactLine
      ref={(text) => (panel.nameLine = text)}
      name="NameLine"
      with={component(Pressable, { onClick: () => panel.onclickName() })}
    />
    <FactLine ref={(text) => (panel.legionLine = text)} />
    <ProtectionView ref={(line) => (panel.protection = line)} />
    <Row ref={(node) => (panel.cooldownPart = node)} gap={16} active={false}>
      <FactLine ref={(text) => (panel.cooldownLine = text)} />
      <SecondaryButton
        text={caption(FortressText.EndCooldown)}
        textSize={22}
        width={128}
        height={52}
        minTouchSize={64}
        onClick={() => panel.onclickBtnClearCooldown()}
      />
    </Row>
  </DetailFrame>
));
