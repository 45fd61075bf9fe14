/*
 * Fills the shared state bar frame for research, passing as its busy content a small speed button
 * that calls finishRunningResearch directly, without going through the bar.
 */
import { prefab } from '@/engine';
import { TechnologyStateBar } from '@/starship/bars/TechnologyStateBar';
import { finishRunningResearch } from '@/starship/research/TechnologyData';
import { StateBarFrame } from '@/ui/home/StateBar';
import { SignButton } from '@/ui/kit';

export default prefab(TechnologyStateBar, (bar) => (
  <StateBarFrame
    bar={bar}
    busy={
      <SignButton
        name="BtnFinish"
        sign="speed"
        size={28}
        width={28}
        height={40}
        minTouchSize={56}
        onClick={finishRunningResearch}
      />
    }
  />
));
