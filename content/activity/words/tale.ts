/*
 * Tells a story on four stones and makes a collecting task of each. wordsOf cuts a sentence into
 * words, WORDS gathers the distinct ones across all stones, and from these come the collectable
 * items and the item ids that each task demands. The slashes serve only the cutting and are taken
 * out of the sentence that is shown.
 */
import type { WordCollectTaskRow } from '@/activity/words/tables';
import { ActivityItemType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { keyed, texts } from '@content/define';
import { references, to } from '@content/references';

interface Stone {
  title: string;
  /** A stroke parts two words; so does each mark of punctuation. */
  sentence: string;
  about: string;
  hint: string;
}

/** What happened on this planet, a sentence to a stone. The war room's chapters tell the same at length. */
const TALE: Stone[] = [
  {
    title: '最旧的石碑',
    sentence: '太阳/睡去/之前，大树/结满果实，白虫/日夜/织茧。',
    about: '石碑的碎片散落在整颗星球，先从最旧的拼起。',
    hint: '打通关卡、猎杀虫群、在竞技场交手，都可能拾到石碑碎片。',
  },
  {
    title: '灰烬旁的石碑',
    sentence: '飞鸟、走兽、游鱼/都躺进/温暖的/茧里，只有/女王/醒着。',
    about: '碑脚埋着厚厚一层灰，有人在这里守过很久的火。',
    hint: '升级设施、研究科技、优化基因，工程队也会顺手带回石碑碎片。',
  },
  {
    title: '新刻的石碑',
    sentence: '一万年后，天外来客/偷走了/未出壳的/女儿，却不知道/太阳/睡去/的日子/又近了。',
    about: '刻痕还很新，字歪歪扭扭，像孩子照着旧碑学写的。',
    hint: '领取任务奖励时多看一眼。实在找不到的，可以请好友和团员送你。',
  },
  {
    title: '没刻完的石碑',
    sentence: '拾字的人，请你/送她/回家，然后/点亮灯火，替我们/守好/这一夜。',
    about: '刻字的人走得很急。这一句，像是留给捡到它的人。',
    hint: '用不上的石碑碎片别丢，送给好友和团员，他们常会回赠一片。',
  },
];

/**
 * Words are numbered from here by first appearance, so a new word in an early stone shifts the ids
 * of all new words after it.
 */
const FIRST_WORD = 1001;
/**
 * Bases 10000 apart keep the five ranges separate. Word texts add the whole item id, so the first
 * of them is 3301001, while the first title is 3310001.
 */
const TEXTS = { word: 3300000, title: 3310000, about: 3320000, hint: 3330000, sentence: 3340000 };

/**
 * Each sentence ends in 。, which leaves an empty piece after the split. Without the filter that
 * piece would become a word to collect.
 */
const wordsOf = ({ sentence }: Stone) => sentence.split(/[/，、。]/).filter((word) => word !== '');

/** In the order in which they first appear. A word that comes again stays the same. */
const WORDS = [...new Set(TALE.flatMap(wordsOf))];

const items = WORDS.map((_, index) => ({
  id: FIRST_WORD + index,
  activityId: 0,
  type: ActivityItemType.WORD_COLLECT_ITEM,
  wordText: TEXTS.word + FIRST_WORD + index,
}));

/**
 * A word that returns demands the same item: 太阳 and 睡去 are 1001 and 1002 for the first stone and
 * again for the third. indexOf cannot miss, because WORDS was built with the same wordsOf.
 */
const tasks = TALE.map((stone, index): WordCollectTaskRow => ({
  taskId: index + 1,
  taskName: TEXTS.title + index + 1,
  text: TEXTS.about + index + 1,
  goodsDemand: wordsOf(stone).map((word) => String(FIRST_WORD + WORDS.indexOf(word))),
  promptText: TEXTS.hint + index + 1,
  simpleText: TEXTS.sentence + index + 1,
}));

export default [
  keyed(ResTableNames.activityItemCfg, 'id', items),
  keyed(ResTableNames.wordCollectTaskCfg, 'taskId', tasks),
  texts(Object.fromEntries(WORDS.map((word, index) => [TEXTS.word + FIRST_WORD + index, word]))),
  ...TALE.map(({ title, sentence, about, hint }, index) =>
    texts({
      [TEXTS.title + index + 1]: title,
      [TEXTS.about + index + 1]: about,
      [TEXTS.hint + index + 1]: hint,
      [TEXTS.sentence + index + 1]: sentence.replaceAll('/', ''),
    }),
  ),
  references(ResTableNames.activityItemCfg, { wordText: to.text }),
  references(ResTableNames.wordCollectTaskCfg, {
    taskName: to.text,
    text: to.text,
    goodsDemand: to.row(ResTableNames.activityItemCfg),
    promptText: to.text,
    simpleText: to.text,
  }),
];
