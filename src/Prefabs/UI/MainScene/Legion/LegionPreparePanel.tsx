/*
 * Builds the waiting room before a legion battle: two armies drawn up on a picture, a board for
 * each side with a countdown between them, and the player's skill slots. The component gets a ref
 * to each live part and updates them, while the keys call back into it. The skill chooser sits
 * over the room as a separate layer.
 */
import { component, prefab, Sprite, TouchArea } from '@/engine';
import waitingArmy from '@/Prefabs/Battle/PlayerWaitingPrefab';
import { caption } from '@/runtime/text';
import { BackButton, Column, DialogTitle, Entrance, grid, Night, OUTLINE, Row, SecondaryButton, Shade } from '@/ui/kit';
import { CountdownView } from '@/ui/time';
import { SkillChooserView } from '@/war/room/ChooseOutBattleSkillView';
import { Formation } from '@/war/room/Formation';
import { LegionPreparePanel } from '@/war/room/LegionPreparePanel';
import { SkillSlotView } from '@/war/room/OutBattleSkillItem';
import { AttackerBoard, DefenderBoard } from '@/war/room/SideBoard';
import { WarText } from '@/war/WarText';

/**
 * Both formations use the same waiting soldier prefab and mirrored origins, (-190, -170) and (190,
 * 170). Their parent's shift of -35 makes the real heights -205 and 135, so the ranks move as a
 * pair when it changes. Only the enemy passes isLeft; the other side relies on the default. The
 * two top shades overlap, making the upper 120 units darker than the 40 below. The chooser comes
 * last and outside the node with Entrance, so it lies above the room and takes no part in its
 * entrance.
 */
export default prefab(LegionPreparePanel, (room) => (
  <TouchArea fill>
    <Night />
    <node fill with={component(Entrance)}>
      <Sprite picture="Places/muster" width={1760} height={1000} />
      {/* The origins put the ranks on the picture's two aprons. */}
      <node y={-35}>
        <Formation
          name="EnemyArmyLayer"
          ref={(formation) => (room.EnemyArmyLayer = formation)}
          armyPrefab={waitingArmy}
          isLeft={false}
          x={-190}
          y={-170}
        />
        <Formation
          name="MineArmyLayer"
          ref={(formation) => (room.MineArmyLayer = formation)}
          armyPrefab={waitingArmy}
          x={190}
          y={170}
        />
      </node>
      <Shade side="top" left={0} right={0} top={0} height={160} />
      <Shade side="top" left={0} right={0} top={0} height={120} />
      <Shade side="bottom" left={0} right={0} bottom={0} height={120} />
      <BackButton onClick={() => room.close()} />
      <node top={8} height={80}>
        <AttackerBoard name="Attacker" ref={(board) => (room.attacker = board)} x={-112} />
        <Column gap={0}>
          <DialogTitle text={caption(WarText.Preparation)} outline={OUTLINE} />
          <CountdownView
            ref={(time) => (room.timeLeft = time)}
            size={26}
            outline={OUTLINE}
            endText={caption(WarText.AboutToBegin)}
          />
        </Column>
        <DefenderBoard name="Defender" ref={(board) => (room.defender = board)} x={112} />
      </node>
      <SecondaryButton
        text={caption(WarText.Quit)}
        left={grid.margin}
        bottom={grid.margin}
        onClick={() => room.onclickBtnQuit()}
      />
      <Row gap={grid.gap} align="end" right={grid.margin} bottom={grid.margin}>
        <SkillSlotView name="LegionSkillItem" ref={(slot) => (room.LegionSkillItem = slot)} />
        <SkillSlotView name="PersonalSkillItem" ref={(slot) => (room.PersonalSkillItem = slot)} />
        <SecondaryButton sign="friends" text={caption(WarText.ViewMembers)} onClick={() => room.onclickBtnEdit()} />
      </Row>
    </node>
    <SkillChooserView ref={(chooser) => (room.chooser = chooser)} />
  </TouchArea>
));
