/*
 * Draws one player inside a list row, with a note that the caller supplies: the ranking passes a
 * title name, the records a time. ContenderView wraps the component as an element, and the parent
 * row calls show through its ref.
 */
import { Component, element, prefab, type Label, type Sprite } from '@/engine';
import { StarArc, type StarLevelShow } from '@/ui/controls';
import { setHeroIconAddress } from '@/ui/hero/HeroUtil';
import { Body, Caption, Row } from '@/ui/kit';
import { ActorHead } from '@/ui/player';
import type { Contender } from './messages';
import { TitleIconView, type TitleIcon } from './TitleIcon';
import { titleRow } from './titles';

/** Somebody in a row of the ranking or the records: head, name, a note beneath it, title and stars. */
export class ContenderLine extends Component {
  headIcon!: Sprite;
  legonName!: Label;
  pName!: Label;
  note!: Label;
  title!: TitleIcon;
  starNode!: StarLevelShow;

  show({ headId, name, legionCode, titleId, star }: Contender, note: string): void {
    setHeroIconAddress(headId, this.headIcon);
    // An empty code stays empty and so brings no brackets; "ABC" becomes "[ABC]".
    this.legonName.text = legionCode && `[${legionCode}]`;
    this.pName.text = name;
    this.note.text = note;
    const row = titleRow(titleId);
    // Head, names and note are already drawn here; without a config row the title and stars stay
    // as they were.
    if (!row) return;
    this.title.show(row);
    this.starNode.dealStarShow(row.nextTitleStar, star);
  }
}

/**
 * The refs fill the fields that show writes to, so show can run only after this tree is built.
 */
export const ContenderView = element(
  prefab(ContenderLine, (line) => (
    <node top={0} bottom={0}>
      <ActorHead ref={(head) => (line.headIcon = head)} left={0} />
      <Row left={72} y={14} gap={0}>
        <Body ref={(label) => (line.legonName = label)} tone="light" />
        <Body ref={(label) => (line.pName = label)} maxWidth={192} overflow="shrink" />
      </Row>
      <Caption ref={(label) => (line.note = label)} left={72} y={-16} />
      <TitleIconView ref={(icon) => (line.title = icon)} right={148} />
      <StarArc ref={(stars) => (line.starNode = stars)} right={68} y={-46} />
    </node>
  )),
);
