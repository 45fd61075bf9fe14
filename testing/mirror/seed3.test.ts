import { testInOrderOf } from './mirror';

testInOrderOf(3);
