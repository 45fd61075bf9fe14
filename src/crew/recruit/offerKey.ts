import { caption } from '@/runtime/text';
import { keyPrice, type Price } from '@/ui/goods';
import type { Key } from '@/ui/kit';
import { RecruitText } from './RecruitText';

/** Writes the key of a fixed or limited offer. A price of nothing is said in a word. */
export function showPrice(key: Key, price: Price | undefined): void {
  const words = price?.num === 0 ? [RecruitText.Free, RecruitText.Recruit] : [RecruitText.Recruit];
  key.text = words.map((word) => caption(word)).join('');
  key.price = price?.num ? keyPrice(price) : null;
}
