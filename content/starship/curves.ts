/** Two digits, so that a price can be read at a glance. */
export const neat = (amount: number): number => Math.round(Number(amount.toPrecision(2)));

const fromLevelTwo = (atTwo: number, power: number) => (shipLevel: number) => atTwo * (shipLevel / 2) ** power;

// What the starship's own level asks for. A facility asks for a share of it, at the ship level that allows its own.

export const shipAlloy = fromLevelTwo(15_000, 1.5);
export const shipEnergy = fromLevelTwo(6000, 1.5);
export const shipSeconds = fromLevelTwo(140, 2.2);

/** A young ship's facilities come cheaper, so that its queue need not stand idle while it saves up for itself. */
export const discount = (shipLevel: number): number => Math.min(1, 0.3 + shipLevel / 40);

/** A store holds more than the ship's next level costs, and about a night's output. */
export const storeRoom = (level: number): number => 1000 * Math.ceil((2.5 * shipAlloy(level + 1)) / 1000);
