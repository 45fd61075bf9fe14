/*
 * Plays the shared veteran scenario with null for optional values.
 */
import { testServerThat } from './lean';

testServerThat('sends null for what may be missing');
