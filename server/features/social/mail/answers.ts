/*
 * Lets bots write letters to players. awaitAnswer schedules an answer after a random wait; when it
 * falls due, the title is marked as a reply and writeTo delivers a letter with one of the ready
 * texts. A command sends such letters at once.
 */
import { MailType } from '@/runtime/config/CommonEnum';
import { Dice } from '@/runtime/rules/Dice';
import { format } from '@/runtime/rules/format';
import { oneTo, pickOne } from '@/runtime/rules/lists';
import { numberOf } from '@/runtime/rules/lookUps';
import { strFormatBigThanNum } from '@/runtime/rules/numbers';
import { feature, integerArg, type PlayerStep } from '@server/core';
import { cardOf } from '@server/features/people/people';
import { hasBarred } from '@server/features/social/friends/contacts';
import { isTalker, TALKERS } from '@server/features/social/talkers/talkers';
import { deliver } from './mailbox';

declare module '@server/core/registries' {
  interface Dues {
    /** The bot who answers, and the title of the letter that it got. */
    letterAnswered: { uid: number; title: string };
  }
}

const WAIT_SECONDS = { least: 20, most: 90 };
const ANSWER_MARK = '回复：';

/** "{0}" is the player's name. */
const ANSWERS = [
  '{0}，信收到了！\n刚从作战室出来，船员们都累趴下了。等兵力补满，一起去组队关卡转转？',
  '你好呀，{0}。\n难得有人写信，我读了两遍。要塞外的虫群最近不太安分，出门采集记得多带些兵。',
  '收到，{0}。\n我这边正忙着升级科研中心，合金怎么攒都不够。你要是有什么诀窍，下封信里一定告诉我。',
  '{0}：\n来信已阅。夜班的舰桥安静得很，只有星图在转。改天竞技场见，我可不会手下留情。',
  '谢谢你还惦记着我，{0}。\n我的无人机刚找到一批货，运气不错。你也别让机库闲着。',
  '{0}，见字如面。\n这几天一直在调阵容，总算摸到一点门道：看清对面的兵种再出手，比硬堆等级管用。',
];

/** Only the bots who talk write back. Each owes him one answer at a time, or thousands could fall due together. */
export function awaitAnswer(ctx: PlayerStep, uid: number, title: string): void {
  if (!isTalker(uid) || ctx.pending('letterAnswered').some((answer) => answer.uid === uid)) return;
  // Between 20 and 90 seconds, scheduled in milliseconds. Each draw takes a new id for its dice.
  const seconds = new Dice(ctx.step.nextId('answers')).between(WAIT_SECONDS.least, WAIT_SECONDS.most);
  ctx.schedule(ctx.now + Math.round(seconds * 1000), 'letterAnswered', { uid, title });
}

/**
 * Takes the title as it is, so the caller has to keep it within the limit.
 */
export function writeTo({ step, player }: PlayerStep, uid: number, title: string): void {
  const dice = new Dice(step.nextId('answers'));
  const words = pickOne(ANSWERS, () => dice.next());
  const letter = { title, text: format(words, player.name), basicInfo: cardOf(step, uid) };
  deliver(step, player.uid, { mailType: MailType.NORMAL, ...letter });
}

export default feature({
  due: {
    letterAnswered(ctx, { uid, title }) {
      // Asked only now, as the player may have barred the bot during the wait.
      if (hasBarred(ctx.step, ctx.player.uid, uid)) return;
      // A title that already has the mark gets no second one, so letters going back and forth do
      // not pile them up. The length is dealt with afterwards, because the mark adds to it.
      const marked = title.startsWith(ANSWER_MARK) ? title : ANSWER_MARK + title;
      writeTo(ctx, uid, strFormatBigThanNum(marked, numberOf(ctx.tables, 'MailTitleMaxLen')));
    },
  },
  commands: {
    letters: {
      usage: '[count]',
      about: 'let bots write letters',
      run(ctx, count = '1') {
        for (const number of oneTo(integerArg(count))) writeTo(ctx, pickOne(TALKERS, ctx.random), `第 ${number} 封信`);
      },
    },
  },
});
