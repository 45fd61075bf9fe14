/*
 * Equipment may lack its `secondaryProps` or carry them in the other collection form.
 */
import type { LeanArea } from '@testing/lean/LeanArea';

export default {
  missing: {
    ActorLogin: ['equips', 'equips.*.secondaryProps'],
    PushEquipInfo: ['secondaryProps'],
  },
  collections: {
    ActorLogin: ['equips.*.secondaryProps'],
    PushEquipInfo: ['secondaryProps'],
    PushItems: [''],
  },
} satisfies LeanArea;
