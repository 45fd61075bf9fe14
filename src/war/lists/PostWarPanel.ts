/*
 * Fixes the post to `ALL_POSTS`, so its rows carry links.
 */
import { ALL_POSTS, CampWarListPanel } from './CampWarListPanel';

/** All camp wars. */
export class PostWarPanel extends CampWarListPanel {
  protected readonly postId = ALL_POSTS;
}
