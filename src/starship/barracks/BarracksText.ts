/**
 * Numbers the barracks' texts, so that tips, captions and questions name a text by its id; {0}
 * marks where a value goes.
 */
export enum BarracksText {
  /** {0} troops. */
  FreeTroopsTaken = 100016,
  Started = 100017,
  /** {0} gems. */
  AskToFinish = 110046,
  AskToCancel = 110047,
  NoBatchLeft = 580157,
  NotYet = 580158,
  Finished = 580159,
  Conscript = 580502,
  Amount = 580614,
  FreeTroops = 580615,
  Cost = 580616,
  Duration = 580617,
  Conscripting = 580618,
  Full = 580620,
  Take = 580621,
  Title = 580622,
  Purpose = 580797,
  DailyTotal = 580798,
  Batch = 580799,
  BatchesLeft = 580800,
}
