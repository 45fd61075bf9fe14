/*
 * Plays the shared veteran scenario with lists and maps exchanged.
 */
import { testServerThat } from './lean';

testServerThat('sends lists as maps and maps as lists');
