/*
 * Names what battle reports may lack or send in the other collection form. Its errand builds a
 * team battle from the content tables, pushes it to the player and clicks through to the end.
 */
import { RoutoType } from '@/runtime/net/RoutoType';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { loadContent } from '@content/load';
import { sampleTeamBattle } from '@testing/features/battles';
import type { LeanArea } from '@testing/lean/LeanArea';

/**
 * Loaded once, while the module is imported, so the errand finds the tables ready.
 */
const tables = await loadContent();

export default {
  missing: {
    DungeonBattle: [
      'firstRewards',
      'atkTroopsResult',
      'defTroopsResult',
      'heroRewardInfos.*.expBuffAddition',
      'battleReport.roundList.*.actionList.*.effectList.*.effectValueMap',
    ],
    pushDungeonTeamBattleReport: [
      'battleReport.battles.*.preFinishUuids',
      'battleReport.campResults.*.teamName',
      'battleReport.campResults.*.memberKills.*.winCount',
    ],
  },
  collections: {
    DungeonBattle: ['battleReport.campInfos'],
    pushDungeonTeamBattleReport: ['battleReport.campInfos', 'battleReport.campResults'],
  },
  errands: {
    async 'a battle of his team'(client, uid) {
      // It would wait for the fights that other errands have begun.
      while (SceneMgr.isInBattle) {
        // The condition is checked again after each switch, because another fight may have started
        // by then.
        SceneMgr.SwitchScene(SceneType.SceneTypeMain, true);
        await client.play();
      }
      // Both sides get the same line-up.
      const team = [[1010, 1004], [1023]];
      const battle = sampleTeamBattle(tables, { left: team, right: team, firstUid: uid });
      // Pushed to the same uid that the battle was built with.
      client.server.switches.push(RoutoType.pushDungeonTeamBattleReport, battle, { uid });
      // The inner `see` is awaited first, so the tap waits for the panel that holds the button.
      await client.tap('BtnSettle', await client.see('BattleUITeam'));
      await client.tap('BtnBack', await client.see('MutilSettlePanel'));
    },
  },
} satisfies LeanArea;
