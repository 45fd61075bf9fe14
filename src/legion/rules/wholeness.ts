/*
 * Fills the gaps in a sent legion's people, so that readers find a complete basicInfo. Applicants
 * and candidates fall back to having no legion, members to the legion they're listed in.
 */
import type {
  LegionApplicantInfo,
  LegionInviteCandidate,
  LegionMemberInfo,
  MyLegionData,
  SentApplicant,
  SentCandidate,
  SentLegion,
  SentMember,
} from '@/legion/messages';
import { NO_LEGION } from '@/player/rules/wholeness';
import { mapOf } from '@/runtime/rules/bodies';

// A legion's lists may say no more of a commander than they are there for.

const UNBOUND = { militaryRank: 0, ...NO_LEGION };

/**
 * The defaults are spread first, so what was sent wins: a sent militaryRank of 3 stays 3, a
 * missing one becomes 0.
 */
export const wholeApplicant = ({ uid, basicInfo }: SentApplicant): LegionApplicantInfo => ({
  uid,
  basicInfo: { ...UNBOUND, ...basicInfo },
});

export const wholeCandidate = ({ basicInfo, invited = false }: SentCandidate): LegionInviteCandidate => ({
  basicInfo: { ...UNBOUND, ...basicInfo },
  invited,
});

type Named = Pick<MyLegionData, 'name' | 'codeName'>;

/** Makes the members of a legion whole. */
export const wholeMemberOf =
  (legionId: number, { name, codeName }: Named) =>
  (member: SentMember): LegionMemberInfo => ({
    ...member,
    basicInfo: { ...UNBOUND, legionId, legionName: name, legionCodeName: codeName, ...member.basicInfo },
  });

/**
 * The legion itself supplies the name and codeName for its members.
 */
export const wholeLegion = (legionId: number, legion: SentLegion): MyLegionData => ({
  ...legion,
  memberList: mapOf(legion.memberList, wholeMemberOf(legionId, legion)),
  applyList: mapOf(legion.applyList, wholeApplicant),
});
