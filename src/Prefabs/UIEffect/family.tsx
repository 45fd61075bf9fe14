import { assets, Prefab, sheetAnimation } from '@/engine';

/** Prefab name → its frame sheet under `Sheets/effects`. */
const SHEETS: Partial<Record<string, string>> = {
  beibao_jiexi: 'identify',
  gongxihuode_lvdong: 'rewardRays',
  gongxihuode_pinzhikuang_bai: 'qualityWhite',
  gongxihuode_pinzhikuang_lan: 'qualityBlue',
  gongxihuode_pinzhikuang_zi: 'qualityPurple',
  gongxihuode_pinzhikuang_jin: 'qualityGold',
  gongxihuode_zhanshikuang_zhakailizi: 'rewardBurst',
  buzhenjiemian_yan: 'heroPlaced',
  cardRare: 'cardRare',
  cardEpic: 'cardEpic',
  cardLegend: 'cardLegend',
  junshixueyuan__touxiang: 'valuesRisen',
  jiesuanjiemian_jingyan: 'levelUp',
};

/** The effects of the interface: an `Animation` each, which its host plays. */
export default async function effectPrefab(name: string): Promise<Prefab> {
  const sheetName = SHEETS[name];
  if (!sheetName) throw new Error(`There is no effect ${name}`);
  const sheet = await assets.sheet.fetch(`Sheets/effects/${sheetName}`);
  return new Prefab(name, () => sheetAnimation(sheet));
}
