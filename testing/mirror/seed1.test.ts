import { testInOrderOf } from './mirror';

testInOrderOf(1);
