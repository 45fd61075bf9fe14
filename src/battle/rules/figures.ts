/** The figure of a human troop in the right camp, which wears that camp's colours. */
export const hostileFigureOf = (model: string): string => `${model}Hostile`;
