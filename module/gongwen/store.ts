import { reactive } from 'vue'
import type { PickedUser } from '../../frame/people'

/** What the instruction and the sub-assignment form keep while the person picker is open. */
export const store = reactive({
  selUserList: [] as PickedUser[],
  approvalContent: '',
})

export const userList = (people: PickedUser[]) => {
  store.selUserList = people
}
/** After a successful instruction or sub-assignment. */
export const ClearData = () => userList([])
