/*
 * Gives message rows their sender colour and their date text.
 */
import { formatDate } from '@/runtime/rules/time';

export const SENDER_COLOUR = '#d0eef3';

export const timeOf = ({ time }: { time: number }): string => formatDate(new Date(time), 'MM-dd hh:mm:ss');
