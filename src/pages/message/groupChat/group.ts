import { ref } from 'vue'
import { chatApi, type ChatGroupMember, type ChatGroupMembership } from '@/common/api/chat'
import { latest } from '@/common/common'

/** A group as the user sees it, and its members: each absent until it has been loaded. */
export function useGroup(groupId: string) {
  const groupDetail = ref<ChatGroupMembership>()
  const groupMemberCount = ref(0)
  const members = ref<ChatGroupMember[]>()
  const [newestGroup, newestMembers] = [latest(), latest()]

  async function loadGroup(): Promise<void> {
    const reply = await newestGroup(chatApi.getChatGroupUser({ groupId }))
    if (!reply?.obj) return
    groupDetail.value = reply.obj
    groupMemberCount.value = Number(reply.count ?? 0)
  }

  async function loadMembers(): Promise<void> {
    const reply = await newestMembers(chatApi.getChatGroupUserList({ id: groupId }))
    if (reply) members.value = reply.data
  }

  return { groupDetail, groupMemberCount, members, loadGroup, loadMembers }
}
