import { HeroText } from '@/ui/hero/HeroText';
import { texts } from '@content/define';

export default [
  texts({
    [HeroText.AboutExperience]: {
      title: '经验',
      text: '参加战斗或在“船员培养”里训练可获得经验。到达等级上限后，需要基因突破才能继续升级。',
    },
    [HeroText.CanBreach]: '突破',
    [HeroText.NotOwned]: '未获得',
    [HeroText.New]: '新',
    [HeroText.InLineup]: '已上阵',
    [HeroText.Level]: '等级',
    [HeroText.Name]: '名称',
    [HeroText.Lineup]: '布阵',
    [HeroText.AllPlaced]: '船员都已上阵',
    [HeroText.NoHeroes]: '没有符合条件的船员',
    [HeroText.SoldierType]: '兵种',
    [HeroText.InTraining]: '训练中',
    [HeroText.GeneMax]: '满阶',
  }),
];
