import { store } from './store'

/** Whether the signed-in member of staff holds a permission code. */
export function hasPermission(code: string): boolean {
  try {
    const permissions = store.get('permissions')
    return Array.isArray(permissions) && permissions.includes(code)
  } catch (error) {
    console.warn('权限检查失败:', error)
    return false
  }
}
