import type { IModel } from '@/runtime/Models';
import { askOnce } from '@/runtime/net/askOnce';
import { RoutoType } from '@/runtime/net/RoutoType';
import { showTip } from '@/runtime/text';
import { onRoute } from '@/runtime/wiring';
import { StoreText } from './StoreText';

declare module '@/runtime/Models' {
  interface Models {
    ExchangeModel: ExchangeModel;
  }
}

/** Turns red gems into blue ones. The new amounts come in the server's push. */
export class ExchangeModel implements IModel {
  readonly wiring = [onRoute(RoutoType.ExchangeGem, () => showTip(StoreText.Exchanged))];

  reqExchangeGem(body: { value: number }): void {
    askOnce(RoutoType.ExchangeGem, body);
  }
}
