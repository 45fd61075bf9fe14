import { expect, it } from 'vitest';
import {
  AuctionType,
  ChatChannelType,
  LeftSystemMsgType as Side,
  MarqueeTemplateId,
} from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { oneTo } from '@/runtime/rules/lists';
import { Ticker } from '@/player/home/MessageTipsUI';
import { UIManager } from '@/ui/UIManager';
import { equipIdOf } from '@content/goods/armoury';
import { marquee, MINE_TAKEN, STARSHIP_COMPLETE } from '@server/features/social/notices/notices';
import { enterHome } from '@testing/enterHome';
import { ModelClient } from '@testing/ModelClient';
import { plainText } from '@testing/screen';

const PISTOL = equipIdOf('制式手枪');
const FLEET_ARSENAL = 211;

it('scrolls the news one after the other, and keeps it back while the banner is off', async () => {
  const { client } = await enterHome();
  const announce = (...words: string[]) => words.forEach((word) => client.server.console.run(`announce ${word}`));
  const scrolling = () => client.find('News');
  const text = () => scrolling() && client.texts(scrolling()).join('').replace('【司令部】', '');
  announce('一', '二', '三');
  await client.play(1);
  expect([text(), Math.round((scrolling()?.x ?? 0) / 10)]).toEqual(['一', expect.closeTo(17.5, -0.5)]);
  await client.until(() => text() === '二');

  ModelMgr.BroastMessageModel.setBroastMessageState(false);
  announce('四');
  await client.play(1);
  expect(text()).toBeUndefined();
  ModelMgr.BroastMessageModel.setBroastMessageState(true);
  expect(text()).toBe('三');
  await client.until(() => text() === '四');
  await client.until(() => !client.find('BroastMessagePanel'));
});

it('scrolls only the latest of what a hidden tab has gathered', async () => {
  const { client } = await enterHome();
  const { BroastMessageModel } = ModelMgr;
  BroastMessageModel.setBroastMessageState(false);
  for (const hour of oneTo(8)) client.server.console.run(`announce ${hour}`);
  await client.settle();
  BroastMessageModel.setBroastMessageState(true);
  expect(client.texts(await client.see('News'))).toEqual(['【司令部】4']);
});

it("keeps clear of the home screen's upper entries, and of a hover panel's title", async () => {
  const { client } = await enterHome();
  client.server.console.run('announce 一');
  await client.play(0.3);
  const [news, entries] = [await client.see('BroastMessagePanel'), await client.see('SuspendedWindowPart')];
  expect(news.worldBox.y).toBeGreaterThanOrEqual(entries.worldBox.y + entries.worldBox.height);
  await client.tap('BtnFriend');
  await client.play(0.3);
  const [banner, partner] = [await client.see('BroastMessagePanel'), await client.see('Partner')];
  expect(banner.worldBox.y).toBeGreaterThan(partner.worldBox.y + partner.height);
});

it("shows a name as it was typed, on the banner and in the system's channel", async () => {
  const { client, onServer } = await enterHome();
  const name = '<b>{hero}</b>';
  await onServer(({ step }) => marquee(step, MarqueeTemplateId.RECRUIT_S_HERO, { name, hero: '某人' }));
  const sentence = `S级船员某人登上了 ${name} 的舰桥！`;
  expect(client.texts(await client.see('BroastMessagePanel'))).toEqual([sentence]);
  await client.tap('BtnChat');
  await client.tap('系统');
  expect(client.texts(await client.see('ChatItemSystemInfo'))).toContain(sentence);
  expect(ModelMgr.MainChatModel.getChatMsgByChannel(ChatChannelType.SYSTEM)).toHaveLength(1);
});

it('words each kind of side notice, with goods in the colour of their quality', async () => {
  const game = await ModelClient.start();
  const word = async (id: number | string, ...paramList: number[]) => {
    await game.push(RoutoType.PushLeftSystemMsg, { id, paramList });
    return ModelMgr.BroastMessageModel.popMessageTips();
  };
  const cases: [Parameters<typeof word>, RegExp][] = [
    [[Side.FACILITY_COMPLETE, 201, 3], /^军营完工，现为3级$/],
    [[String(STARSHIP_COMPLETE), 1, 2], /^星舰改装完成，升至2级$/],
    [[Side.TECHNOLOGY_COMPLETE, 1001, 2], /^.+研究完成，现为2级$/],
    [[Side.COLLECT_COMPLETE, 121, 1, 300], /^\d+级.+采集完毕，运回.+ × 300$/],
    [[MINE_TAKEN, 121, 1, 300], /^\d+级.+被人夺走，采到的.+ × 300已运回$/],
    [[Side.BIDDING_PRICE_BEYOND, PISTOL, AuctionType.EQUIP], /为制式手枪出了/],
    [[Side.BIDDING_PRICE_BEYOND, FLEET_ARSENAL, AuctionType.ITEM], /为第一舰队军械库出了/],
    [[99], /^$/],
  ];
  for (const [notice, words] of cases) expect(plainText(await word(...notice))).toMatch(words);
  expect(await word(Side.GET_PRECIOUS_ITEM, FLEET_ARSENAL, 2)).toContain('<color=#eaae3a>第一舰队军械库</color> × 2');
});

it('a ticker takes all the notices that came before it stood', async () => {
  const { client, home } = await enterHome();
  client.find('MessageTips', home.node)?.destroy();
  await client.play();
  const tell = async (...troops: number[]) => {
    for (const count of troops)
      client.server.switches.push(RoutoType.PushLeftSystemMsg, { id: Side.RECRUIT_COMPLETE, paramList: [count] });
    await client.play();
  };
  await tell(11, 22, 33);
  const ticker = UIManager.node.addChild(Ticker({}));
  await tell(44);
  expect(client.texts(ticker).join().match(/\d+/g)).toEqual(['33', '44']);
});
