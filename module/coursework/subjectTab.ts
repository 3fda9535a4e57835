import { computed, ref, type Ref } from 'vue'
import { sameId, type Id } from '../../frame/text'

/**
 * Index of the selected subject. When the subjects are loaded again, the same one stays selected, or the first one if it is
 * gone.
 */
export function useSubjectTab(subjects: Ref<{ SubjectId: Id }[]>) {
  const chosen = ref<Id>()
  return computed({
    get: () =>
      Math.max(
        0,
        subjects.value.findIndex(({ SubjectId }) => sameId(SubjectId, chosen.value)),
      ),
    set: (place) => (chosen.value = subjects.value[place]!.SubjectId),
  })
}
