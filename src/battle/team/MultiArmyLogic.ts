import type { SpriteInfo } from '@/battle/messages';
import { EntityLogicBase } from '@/battle/unit/EntityLogicBase';
import { EntityType } from '@/battle/unit/EntityTypeDefine';
import { MultiArmyAttrComponent } from './MultiArmyAttrComponent';
import type { MultiArmyAvatarComponent } from './MultiArmyAvatarComponent';
import type { MultiArmyView } from './MultiArmyView';

/** A hero with his soldiers in a squad, for as long as the squad shows his commander. */
export class MultiArmyLogic extends EntityLogicBase<MultiArmyView> {
  readonly entityType = EntityType.EntityMultiArmy;
  readonly attr: MultiArmyAttrComponent;

  constructor(
    info: SpriteInfo,
    readonly isLeft: boolean,
    /** Called when its soldiers have been made. */
    readonly setResLoaded: () => void,
  ) {
    super(info);
    this.attr = new MultiArmyAttrComponent(info);
  }

  get avatar(): MultiArmyAvatarComponent | undefined {
    return this.GetView()?.avatarComponent;
  }

  isArmyAlive(): boolean {
    return this.attr.getTroopsRatio() > 0;
  }

  protected initView(view: MultiArmyView): void {
    view.Init(this);
  }
}
