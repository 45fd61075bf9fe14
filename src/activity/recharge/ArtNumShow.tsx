/*
 * Writes a number as a row of pictures, one for each character, by filling a list whose rows pick
 * their frame by name.
 */
import { Component, element, prefab, Sprite } from '@/engine';
import { PlainList, type TemplateList } from '@/ui/list';

const YUAN = 'yuan';
/** The pictures have room around their digit. */
const OVERLAP = -8;

class ArtDigit extends Component {
  picture!: Sprite;

  setData(name: string): void {
    this.picture.frame = `Welfare/Welfare_${name}`;
  }
}

const digitPrefab = prefab(ArtDigit, (digit) => <Sprite ref={(picture) => (digit.picture = picture)} />);

/** An amount in picture digits. */
export class ArtNumShow extends Component {
  digits!: TemplateList<string>;

  refresh(amount: number, hasCurrency = false): void {
    // An amount of 128 with currency becomes 1, 2, 8 and yuan, and so the frames Welfare_1,
    // Welfare_2, Welfare_8 and Welfare_yuan.
    this.digits.fill([...String(amount), ...(hasCurrency ? [YUAN] : [])]);
  }
}

export const ArtNumView = element(
  prefab(ArtNumShow, (num) => (
    <PlainList ref={(list) => (num.digits = list)} row={digitPrefab} direction="row" gap={OVERLAP} />
  )),
);
