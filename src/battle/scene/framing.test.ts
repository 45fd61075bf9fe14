/*
 * Checks the camera's framing by computing where the outermost tags and numbers land on screen,
 * for several windows, line-ups and degrees of closeness. The field is fitted to the window first,
 * then the view is worked out on top of it, as in play.
 */
import { expect, test } from 'vitest';
import { getCellDataByIndex, TAG_CORNER } from '@/battle/single/field';
import { lerp, type Point } from '@/engine';
import { framingOf, viewOf } from './framing';

const WINDOWS = {
  '20:9': { width: 1667, height: 750, notch: 0 },
  '20:9 with a notch': { width: 1667, height: 750, notch: 90 },
  '16:9': { width: 1334, height: 750, notch: 0 },
  '4:3': { width: 1334, height: 1000, notch: 0 },
};
/** From a unit's anchor to the far corner of a large number. It keeps its own size on the field. */
const NUMBER = { x: 145, y: 115 };
/**
 * Height kept free at the top: in a window 750 high, numbers must end below 375 - 70 = 305.
 */
const HUD = 70;

test.each(Object.entries(WINDOWS))(
  'in a window of %s no tag or number is cut off, however close the view',
  (_, { notch, ...window }) => {
    for (const cells of [[1, 2, 3, 4, 5, 6, 7, 8, 9], [1, 2, 5], [4, 5, 6], [2]]) {
      const left = cells.flatMap((cell) => getCellDataByIndex(cell) ?? []);
      const { zoom: scale, y } = framingOf(left, window, notch);
      const field = { x: 0, y, scale };
      // The right camp mirrors the left one across the middle.
      const units = [...left, ...left.map((cell) => ({ x: -cell.x, y: cell.y }))];
      const far = viewOf(units, field, window, notch);

      const expectInView = (subjects: Point[], closeness: number) => {
        const near = viewOf(subjects, field, window, notch);
        // Applies the field's scale and offset first, then the camera's zoom and shift, each
        // blended between far and near.
        const onScreen = (axis: 'x' | 'y', place: number) =>
          (place * scale + field[axis]) * lerp(far.zoom, near.zoom, closeness) + lerp(far[axis], near[axis], closeness);
        for (const unit of subjects) {
          expect(onScreen('x', unit.x + TAG_CORNER.x)).toBeGreaterThan(notch - window.width / 2);
          // Dividing by the scale cancels the field's own, so the number keeps its size there and
          // grows only with the camera's zoom.
          expect(onScreen('x', unit.x + NUMBER.x / scale)).toBeLessThan(window.width / 2);
          expect(onScreen('y', unit.y + TAG_CORNER.y)).toBeGreaterThan(-window.height / 2);
          expect(onScreen('y', unit.y + NUMBER.y / scale)).toBeLessThan(window.height / 2 - HUD);
        }
      };
      for (const actor of units)
        for (const struck of units) for (const closeness of [0, 0.5, 1]) expectInView([actor, struck], closeness);
    }
  },
);
