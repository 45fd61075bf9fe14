import { Refusal } from '@server/core/Refusal';

/** What a test player's request is answered with: 0, or the status of its refusal. */
export async function statusOf(request: Promise<unknown>): Promise<number> {
  try {
    await request;
    return 0;
  } catch (error) {
    if (error instanceof Refusal) return error.statusCode;
    throw error;
  }
}
