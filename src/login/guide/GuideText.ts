/** Text ids of the guide's own words. What its steps say stands in their rows. */
export enum GuideText {
  ShipVoice = 8001,
  SkipQuestion = 110055,
  FirstSpeaker = 2310001,
  SecondSpeaker = 2310002,
  Skip = 9890001,
}
