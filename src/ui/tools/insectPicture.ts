/** For `sprite.picture`: the large picture of an insect, by the name of its figure. */
export const insectPicture = (model: string): string => `Atlas/BigTextures/WarRoomMapIcon/${model}`;
