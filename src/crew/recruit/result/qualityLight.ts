/** Deeper than the colours of names, so that a legend's light is gold and not yellow. */
const LIGHTS = ['#9fc4c8', '#35a8f0', '#a452ff', '#ffae22'] as const;

export const qualityLight = (quality: number): string => LIGHTS[quality - 1] ?? LIGHTS[0];
