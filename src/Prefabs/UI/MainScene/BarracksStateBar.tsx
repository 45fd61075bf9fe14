/*
 * Shows the barracks state bar by passing it to the shared StateBarFrame.
 */
import { prefab } from '@/engine';
import { BarracksStateBar } from '@/starship/bars/BarracksStateBar';
import { StateBarFrame } from '@/ui/home/StateBar';

export default prefab(BarracksStateBar, (bar) => <StateBarFrame bar={bar} />);
