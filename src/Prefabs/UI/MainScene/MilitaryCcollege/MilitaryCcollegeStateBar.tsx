/*
 * Puts the college's state bar into the shared frame, which receives the bar itself.
 */
import { MilitaryCcollegeStateBar } from '@/crew/college/MilitaryCcollegeStateBar';
import { prefab } from '@/engine';
import { StateBarFrame } from '@/ui/home/StateBar';

export default prefab(MilitaryCcollegeStateBar, (bar) => <StateBarFrame bar={bar} />);
