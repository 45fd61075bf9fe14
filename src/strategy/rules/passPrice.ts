/** Earned experience lowers the price of every further level by the same share as it fills the bar. */
export const passPrice = (fullPrice: number, exp: number, expMax: number): number =>
  // Whole numbers first: 398 × (1 − 0.05) is not quite 378.1.
  expMax > 0 ? Math.ceil((fullPrice * (expMax - exp)) / expMax) : fullPrice;
