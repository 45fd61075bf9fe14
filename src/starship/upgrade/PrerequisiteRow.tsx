/*
 * Lists the prerequisites of an upgrade, each with its level so far and either a mark that it is
 * met or a button that leads to it. The owner hands its rows to Prerequisites, which passes them
 * to the list, and a row's button calls the go function that came with its data. What "going"
 * means is thus left to the owner.
 */
import { Component, element, prefab, trustMarkup, type Label, type Node, type RichText } from '@/engine';
import { caption, colored } from '@/runtime/text';
import { StarshipText } from '@/starship/StarshipText';
import { Body, Caption, Column, palette, RichBody, Row, SecondaryButton, Well } from '@/ui/kit';
import { PlainList, type TemplateList } from '@/ui/list';
import { UIText } from '@/ui/UIText';
import { DETAIL_FOOT, DETAIL_WIDTH } from './measures';

export interface PrerequisiteData {
  id: number;
  name: string;
  /** The level that is asked for, and the one that it has. */
  needs: number;
  has: number;
  go(): void;
}

/** Something that must rise first, with the way to it. */
class PrerequisiteRow extends Component {
  title!: Label;
  progress!: RichText;
  done!: Node;
  BtnGo!: Node;
  /**
   * Null until the first setData; a click before then does nothing.
   */
  private data: PrerequisiteData | null = null;

  setData(data: PrerequisiteData): void {
    // The whole object is kept, so a row that is filled again calls the go of its newest data.
    const { id, name, needs, has } = (this.data = data);
    // A higher level also counts. With has 3 and needs 5 the 3 is in the alert colour and the
    // button shows; with has 5 the mark takes its place.
    const isMet = has >= needs;
    this.title.text = caption(StarshipText.Prerequisite, name, needs);
    // Only two numbers and a palette colour enter the markup. The name goes to the plain label
    // above, where it is not read as markup.
    this.progress.text = trustMarkup(`（${colored(has, isMet ? palette.text : palette.alert)}/${needs}）`);
    this.done.active = isMet;
    this.BtnGo.active = !isMet;
    this.BtnGo.dataId = id;
  }

  onBtnEventGoto(): void {
    this.data?.go();
  }
}

const prerequisitePrefab = prefab(PrerequisiteRow, (row) => (
  <Well width={DETAIL_WIDTH} height={60}>
    <Row left={14} gap={0}>
      <Body ref={(label) => (row.title = label)} size={20} />
      <RichBody ref={(text) => (row.progress = text)} size={20} />
    </Row>
    <Caption ref={(label) => (row.done = label.node)} text={caption(StarshipText.Met)} tone="good" right={20} />
    <SecondaryButton
      ref={(key) => (row.BtnGo = key.node)}
      name="BtnGoto"
      text={caption(UIText.Go)}
      textSize={22}
      width={92}
      height={52}
      right={4}
      onClick={() => row.onBtnEventGoto()}
    />
  </Well>
));

/** All that blocks the next level. */
export class Prerequisites extends Component {
  heading!: Label;
  list!: TemplateList<PrerequisiteData>;

  /**
   * Replaces the default heading that the view sets when it is built.
   */
  set title(title: string) {
    this.heading.text = title;
  }

  /**
   * Rows that are already met may be passed as well, since each row works out its own state.
   */
  setData(rows: readonly PrerequisiteData[]): void {
    this.list.fill(rows);
  }
}

export const PrerequisitesView = element(
  prefab(Prerequisites, (part) => (
    <Column {...DETAIL_FOOT} align="start">
      <Caption ref={(label) => (part.heading = label)} text={caption(StarshipText.Prerequisites)} />
      <PlainList ref={(list) => (part.list = list)} row={prerequisitePrefab} gap={6} />
    </Column>
  )),
);
