import { expect, test } from './school'

test('the page of shared parts opens', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html')
  await expect(page).toHaveURL(/#\/Index/)
})
