import { it } from 'vitest';
import { director, TextView, type Node } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { EventMgr } from '@/runtime/EventMgr';
import { Refreshable } from '@/ui/Refreshable';
import { Trial } from './Trial';

/** A running time takes more or less room as its digits change. */
const LEEWAY = 5;
/** The relics' viewer of cards is heard whenever it is put away. */
const HARMLESS = EffectType[EffectType.close_2];

const shownNodes = () => director.root.findAll(({ activeInHierarchy }) => activeInHierarchy);

function lookOf(node: Node) {
  const { x, y, angle, scaleX, scaleY, opacity } = node;
  const text = node.getComponent(TextView)?.plainText.replace(/\d+(:\d\d)+/g, '');
  return { measures: [x, y, angle, 100 * scaleX, 100 * scaleY, opacity], text };
}

type Look = ReturnType<typeof lookOf>;

const isSame = (one: Look | undefined, other: Look) =>
  one?.text === other.text && other.measures.every((size, i) => Math.abs(size - (one?.measures[i] ?? NaN)) < LEEWAY);

it('what is drawn again stays as it is, begins no motion anew, and neither rings nor asks the server', async () => {
  const trial = await Trial.run(async ({ client, lookout }) => {
    // Until it has come to rest.
    await client.play(1.5);
    // Else a time that the server has told since the last second would show.
    EventMgr.emit(CustomEvents.SecondOver);
    for (const piece of director.root.getComponentsInChildren(Refreshable)) {
      const before = new Map(shownNodes().map((node) => [node, lookOf(node)]));
      const [sent, heard] = [client.traffic.sent.length, client.sounds.length];
      piece['redraw']();
      const changed = shownNodes().find((node) => !isSame(before.get(node), lookOf(node)));
      const asked = client.traffic.sent.slice(sent).map(({ route }) => route);
      const rung = client.sounds.slice(heard).filter((sound) => sound !== HARMLESS);
      const effects = [...(changed ? [changed.lineage.map(({ name }) => name).join(' < ')] : []), ...asked, ...rung];
      if (effects.length > 0) lookout.note(`${piece.constructor.name}: ${effects.join()}`);
    }
  });
  trial.expectNoFaults();
}, 600_000);
