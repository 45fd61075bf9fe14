import { MODEL_ORDER, type IModel, type Models } from './Models';
import { SingletonBase } from './SingletonBase';
import { connect } from './wiring';

export type ModelClass = new () => IModel;

class ModelManager extends SingletonBase {
  private classes: Readonly<Record<string, ModelClass | undefined>> = {};
  private created: { name: string; model: IModel; disconnect: () => void }[] = [];
  private updating: IModel[] = [];

  /** The launch scene names the models; the runtime imports none of them. */
  setModelClasses(classes: Readonly<Record<string, ModelClass>>): void {
    this.classes = classes;
  }

  protected override onInit(): void {
    for (const name of MODEL_ORDER) this.createModel(name);
    this.reportReady();
  }

  /** A model is published after its own set-up, so it can use those before it only. An unknown name is skipped. */
  createModel(name: string): void {
    const Model = this.classes[name];
    if (!Model) return;
    const model = new Model();
    const disconnect = connect(model.wiring ?? []);
    model.onInit?.();
    if (model.onUpdate) this.updating.push(model);
    this.created.push({ name, model, disconnect });
    Reflect.set(this, name, model);
  }

  createSubModel<N extends keyof Models>(name: N): Models[N] {
    this.createModel(name);
    return ModelMgr[name];
  }

  override onUpdate(dt: number): void {
    for (const model of this.updating) model.onUpdate?.(dt);
  }

  protected override onDestroy(): void {
    for (const { model, disconnect } of this.created) {
      disconnect();
      model.onDestroy?.();
    }
    for (const { name } of this.created) Reflect.deleteProperty(this, name);
    this.created = [];
    this.updating = [];
  }
}

// The cast stands for the members that `createModel` adds at start-up.
export const ModelMgr = new ModelManager() as ModelManager & Readonly<Models>;
