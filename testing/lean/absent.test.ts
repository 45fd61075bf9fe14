/*
 * Plays the shared veteran scenario against a server that omits optional values.
 */
import { testServerThat } from './lean';

testServerThat('leaves out what may be missing');
