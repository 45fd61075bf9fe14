import { testInOrderOf } from './mirror';

testInOrderOf(2);
