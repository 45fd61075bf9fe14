/*
 * Covers the account server's answers as well as the game login: keys such as 'token/validator'
 * are paths, not message names. The errand asks for the server list again and waits until it is
 * drawn.
 */
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { UIManager } from '@/ui/UIManager';
import type { LeanArea } from '@testing/lean/LeanArea';

export default {
  missing: {
    getNotice: ['*.startTime', '*.author'],
    'token/validator': ['serverId', 'serverNum', 'serverName'],
    userserverlist: ['historyServerIds', 'lastServerId'],
    ActorLogin: ['statics'],
  },
  collections: {
    getNotice: [''],
    serverlist: [''],
    userserverlist: ['historyServerIds'],
  },
  errands: {
    async 'look at the list of servers'(client) {
      ModelMgr.LoginModel.httpGetServerList();
      // A panel without entries is not enough; one starting with '1服' must appear in it.
      await client.see(/^1服/, await client.see('ChooseServerPanel'));
      // Closed again so that it does not cover the next steps.
      UIManager.closePanel(UIPanelType.ChooseServerPanel);
    },
  },
} satisfies LeanArea;
