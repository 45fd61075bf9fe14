/** The statuses with which a founding is refused for what was typed. On other routes these numbers mean other things. */
export enum FoundingError {
  BadDeclaration = 1,
  BadCode = 2,
  CodeTaken = 3,
  BadName = 4,
  NameTaken = 5,
  NameNotAllowed = 6,
}
