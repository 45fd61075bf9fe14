import { BaseSequencer, type TestSpecification } from 'vitest/node';

/** A new machine begins with the largest files, and would keep the few lines that take longest for the end. */
export class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const rank = ({ moduleId }: TestSpecification) => (/testing.(mirror|lean|tour)/.test(moduleId) ? 0 : 1);
    return (await super.sort(files)).sort((a, b) => rank(a) - rank(b));
  }
}
