import { ErrorCodeType } from '@/runtime/config/ClientEnum';

const SHORTAGES: Record<number, ErrorCodeType> = {
  1501: ErrorCodeType.BlueGem,
  1503: ErrorCodeType.MilitaryOrders,
  1559: ErrorCodeType.PhysicalStrength,
};

export const getErrorCodeType = (statusCode: number): ErrorCodeType => SHORTAGES[statusCode] ?? ErrorCodeType.Normal;
