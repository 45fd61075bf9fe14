import { ChatMsgType } from '@/runtime/config/CommonEnum';
import { format } from '@/runtime/rules/format';
import type { Packed } from '@/social/chat/messages';
import type { Step } from '@server/core';
import { botAt, RIVALS } from '@server/features/people/bots';
import { isOnline } from '@server/features/people/presence';
import { SideDice } from '@server/features/people/SideDice';
import { textIn } from '@server/features/social/chat/bodies';
import { ADVICE, REPORT_REMARKS } from './scenes';
import type { Occasion } from './Voice';
import { VOICES, type VoiceName } from './voices';

declare module '@server/core/registries' {
  interface Records {
    /** One list: what the bots have said of late, the oldest first. */
    recentLines: string[];
  }
}

const RIVAL_VOICES: VoiceName[] = ['dreamer', 'mechanic', 'lucky', 'cat'];

// prettier-ignore
const VOICE_BY_LEVEL: Record<number, VoiceName> = {
  3: 'rookie', 4: 'slacker', 5: 'rookie', 8: 'lucky', 10: 'cook', 12: 'analyst', 15: 'slacker', 18: 'hothead',
  22: 'trader', 26: 'cook', 30: 'hothead', 35: 'analyst', 40: 'trader', 46: 'mechanic', 52: 'veteran', 58: 'veteran',
};

const CAST = new Map<number, VoiceName | undefined>([
  ...RIVALS.map((uid, index) => [uid, RIVAL_VOICES[index]] as const),
  ...Object.entries(VOICE_BY_LEVEL).map(([level, voice]) => [botAt(Number(level), 2), voice] as const),
]);

const LINES_REMEMBERED = 200;
/** A due entry that runs so much later than its time is part of a standstill, which nobody has watched. */
const STALE_MS = 60_000;

const QUESTION = /[?？]|[吗呢]$|怎么|什么|哪[里儿个]|请问|求助/;

const OPENERS: [Occasion, RegExp][] = [
  ['thanked', /谢|thx|thanks/i],
  ['farewell', /再见|拜拜|晚安|下了|睡了|bye/i],
  ['greet', /你好|您好|[家位上午]好|早安|早啊|在吗|有人吗|新人|报到|报道|哈喽|嗨|\bhi\b|hello/i],
  ['shrug', QUESTION],
];

/** The bots who speak up of their own accord. */
export const TALKERS: readonly number[] = [...CAST.keys()];

export const isTalker = (uid: number): boolean => CAST.has(uid);

export const voiceOf = (uid: number): VoiceName => CAST.get(uid) ?? 'quiet';

export const talkersOnline = (step: Step): number[] => TALKERS.filter((uid) => isOnline(step, uid));

export const isStale = (step: Step): boolean => step.horizon - step.now > STALE_MS;

/** An invitation into a team is taken up or not; talk would promise what nobody keeps. */
export const isAnswerable = ({ msgType }: Packed): boolean => msgType !== ChatMsgType.TEAM_INVITE;

export function occasionOf(said: Packed): Occasion {
  if (said.msgType !== ChatMsgType.TEXT) return 'admire';
  return OPENERS.find(([, words]) => words.test(textIn(said)))?.[0] ?? 'answer';
}

/** Chooses who says what, and when. */
export class Prompter extends SideDice {
  constructor(private readonly step: Step) {
    super(step, 'talk');
  }

  /** The time that it takes to read a line and to type this one. */
  typing(text: string): number {
    return this.pause(1.5, 3) + 120 * text.length;
  }

  isFresh(words: unknown): boolean {
    return !this.recent.includes(String(words));
  }

  /** One that has not been heard of late; failing that, the one heard longest ago. */
  fresh<T>(choices: readonly T[]): T {
    const { recent } = this;
    const ageOf = (choice: T) => recent.lastIndexOf(String(choice));
    const oldest = Math.min(...choices.map(ageOf));
    const chosen = this.pick(choices.filter((choice) => ageOf(choice) === oldest));
    this.step.records('recentLines').set('all', [...recent, String(chosen)].slice(-LINES_REMEMBERED));
    return chosen;
  }

  line(uid: number, occasion: Occasion, name = ''): string {
    return format(this.fresh(VOICES[voiceOf(uid)][occasion]), { name });
  }

  /** What a bot says to the words of the commander called `name`. */
  reply(uid: number, said: Packed, name: string): string {
    if (said.msgType === ChatMsgType.BATTLE_REPORT) return this.fresh(REPORT_REMARKS);
    const occasion = occasionOf(said);
    const [, ...answers] = ADVICE.find(([topic]) => topic.test(textIn(said))) ?? [];
    const wantsAdvice = occasion === 'answer' || QUESTION.test(textIn(said));
    return wantsAdvice && answers.length > 0 ? this.fresh(answers) : this.line(uid, occasion, name);
  }

  private get recent(): string[] {
    return this.step.records('recentLines').get('all') ?? [];
  }
}
