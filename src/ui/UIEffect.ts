import { Animation, type Node, type Prefab } from '@/engine';
import { ResCache } from '@/runtime/assets/ResCache';
import { log } from '@/runtime/log';

/** The effects of the interface, by the names of their prefabs under `Prefabs/UIEffect`. */
export enum UIEffect {
  Identify = 'beibao_jiexi',
  RewardGround = 'gongxihuode_huodekuang',
  RewardTitle = 'gongxihuode_zi',
  RewardRays = 'gongxihuode_lvdong',
  RewardBurst = 'gongxihuode_zhanshikuang_zhakailizi',
  QualityWhite = 'gongxihuode_pinzhikuang_bai',
  QualityBlue = 'gongxihuode_pinzhikuang_lan',
  QualityPurple = 'gongxihuode_pinzhikuang_zi',
  QualityGold = 'gongxihuode_pinzhikuang_jin',
  HeroPlaced = 'buzhenjiemian_yan',
  CardRare = 'cardRare',
  CardEpic = 'cardEpic',
  CardLegend = 'cardLegend',
  ValuesRisen = 'junshixueyuan__touxiang',
  Optimise = 'junshixueyuan__anniu_youhua',
  NumbersRise = 'junshixueyuan__shuzishuxing',
  SpecialTraining = 'AnimSpeTranining',
  StrengthenRose = 'zhuangbeiqianghua_chenggong',
  StrengthenStayed = 'zhuangbeiqianghua_shibai',
  StrengthenFell = 'zhuangbeiqianghua_shibaidengjifuyi',
  StarBurst = 'starBurst',
  Explosion = 'tongyong-baozha',
  LevelUp = 'jiesuanjiemian_jingyan',
  WelfareWaits = 'baoxiang_01',
  EventsWait = 'baoxiang_02',
}

/** Answers without a prefab where none can be had: no screen depends on its effects. */
export function loadEffect(effect: UIEffect, answer: (prefab?: Prefab) => void): void {
  ResCache.LoadPrefab(`./Prefabs/UIEffect/${effect}`, (error, prefab) => {
    if (error) log.error(error);
    answer(prefab);
  });
}

/** Hangs a new instance of an effect into its host, ready to be played. */
export const addEffect = (prefab: Prefab, host: Node): Animation =>
  host.addChild(prefab.instantiate().node).requireComponent(Animation);
