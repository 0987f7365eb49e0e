/*
 * Checks through a running test service that owners alone reach a party's books, and that
 * withdrawals stop at the balance.
 */
import { afterAll, expect, test } from 'vitest'
import { startTestClient } from '../testClient'

/**
 * One service is shared by both tests, so what one changes the other sees.
 */
const client = await startTestClient()
afterAll(client.stop)

test('only its owner sees the books and the papers of a party', async () => {
  const token = await client.signIn('tutor')
  expect(await client.get('/home/getWithdrawalInstitutionTotal', { id: '701' }, token)).toMatchObject({ code: 1 })
  expect((await client.get('/home/getMyInstitution', { type: '', id: '707' })).obj).not.toHaveProperty('code')
  expect((await client.get('/home/getMyInstitution', { type: '1' }, token)).obj).toHaveProperty('code')
})

test('a withdrawal may take the whole balance, and not a cent more', async () => {
  const token = await client.signIn('institution')
  const balance = async () => (await client.get('/home/getWithdrawalInstitutionTotal', { id: '701' }, token)).obj.money
  const withdraw = (money: string) =>
    client.post('/home/withdrawalInstitution', { institutionId: '701', bankId: '7010', money }, token)
  const all = await balance()
  // The refused try comes first, while the balance is still whole; toFixed drops the noise of the
  // decimal addition.
  expect(await withdraw((Number(all) + 0.01).toFixed(2))).toMatchObject({ code: 1 })
  expect(await withdraw(all)).toMatchObject({ success: 1 })
  // Math.abs turns the text into a number and -0 into 0, which toBe tells apart.
  expect(Math.abs(await balance())).toBe(0)
})
