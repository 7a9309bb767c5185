/*
 * Works out how a line sold by weight is divided when part of it moves to another tab, and tells
 * such a divided move from other moves. The split only computes numbers and changes nothing.
 */
import {
  calculateWeightLinePrice,
  getPricePerKg,
  isValidWeightKg,
  roundKg,
  WEIGHT_TOLERANCE_KG,
} from '../catalog/amounts/weights';
import type { MoveItemSnapshot } from './tab-move';

/** Cuts a weighed line in two, each part with its share of the price. */
export function splitWeighedItem(line: {
  unitPrice: number;
  sourceWeightKg: number;
  weightKgToMove: number;
  catalogPrice?: number;
}) {
  // A remainder within the tolerance counts as nothing, so no sliver of a line stays behind. The
  // whole line then keeps its exact weight and price and is not priced again.
  if (line.weightKgToMove >= line.sourceWeightKg - WEIGHT_TOLERANCE_KG) {
    return {
      isFullMove: true,
      movedWeightKg: line.sourceWeightKg,
      movedUnitPrice: line.unitPrice,
      remainingWeightKg: 0,
      remainingUnitPrice: 0,
    };
  }
  const pricePerKg = getPricePerKg(line.unitPrice, line.sourceWeightKg, line.catalogPrice);
  const movedWeightKg = roundKg(line.weightKgToMove);
  // Taken from the rounded moved weight and not from the requested one, so the two parts fit
  // together: 1.5 kg with 0.5 kg moved leaves 1 kg.
  const remainingWeightKg = roundKg(line.sourceWeightKg - movedWeightKg);
  return {
    isFullMove: false,
    movedWeightKg,
    movedUnitPrice: calculateWeightLinePrice(pricePerKg, movedWeightKg),
    remainingWeightKg,
    remainingUnitPrice: calculateWeightLinePrice(pricePerKg, remainingWeightKg),
  };
}

/**
 * `Number.isFinite` refuses null and undefined but accepts 0, so a remainder of zero still counts
 * as given.
 */
export const isWeightSplitMove = (move: MoveItemSnapshot) =>
  isValidWeightKg(move.weightKg) &&
  Number.isFinite(move.remainingWeightKg) &&
  Number.isFinite(move.remainingUnitPrice);
