"""The activities' pages: the subject stands in the upper right; titles, countdowns and lists lie on the calm rest."""
import bpy
import cv2
import numpy as np

import develop
import sky
from indoors import HALLS, inside
from kit import PLACES, option, render
from outdoors import TRIPS, outside
from voyages import VOYAGES, aloft

WIDTH, HEIGHT = 1320, 744
SUBJECT = 0.7, 0.37  # where what the camera aims at comes to stand, from the left and the top
BRIGHTNESS = 0.085  # of the subject and what is around it


def frame():
    """Moves the picture instead of the camera: lines stay upright."""
    lens = bpy.context.scene.camera.data
    lens.shift_x, lens.shift_y = 0.5 - SUBJECT[0], (SUBJECT[1] - 0.5) * HEIGHT / WIDTH


def calm(light):
    """Takes light and sharpness from the left and the foot."""
    rows, columns = light.shape[:2]
    y, x = np.linspace(0, 1, rows, dtype=np.float32)[:, None], np.linspace(0, 1, columns, dtype=np.float32)[None]
    quiet = np.maximum(sky.smooth(y, 0.5, 1.0) * 0.9, sky.smooth(x, 0.42, 0.0) * 0.75)[..., None]
    soft = cv2.GaussianBlur(light, (0, 0), rows / 190)
    return (light + (soft - light) * sky.smooth(quiet, 0.25, 0.75)) * (1 - 0.62 * quiet)


def paint(name):
    build = outside if name in TRIPS else inside if name in HALLS else aloft
    groups, air, thick, evening = build(name)
    frame()
    prefix, weights = render("activity-" + name, WIDTH, HEIGHT, 8, groups, bounces=3), option("weights", "rt_hdr_alb_nrm.tza")
    rows, columns = develop.read(prefix, "alpha").shape[:2]
    above = sky.space(columns, rows, len(name) + 20, strength=0.25 if evening else 0.5)
    if evening:
        above = above + sky.dusk(columns, rows, *evening, 0.62) * 0.5
    light = develop.compose(prefix, weights, groups[:1], above, sky.rgb(air) * 0.42 if air else None, thick)
    light = light + sum(develop.clean(prefix, group, weights) for group in groups[1:])  # what shines through the air
    subject = light[: rows * 2 // 3, columns * 2 // 5 :].mean(axis=2)
    light = light * np.clip(BRIGHTNESS / np.median(subject), 0.6, 2.4)
    develop.save(f"{PLACES}/activity-{name}.webp", develop.film(develop.bloom(calm(light), 0.2, 0.7)), None, WIDTH, 84)


def main():
    for name in option("only", ",".join([*TRIPS, *HALLS, *VOYAGES])).split(","):
        paint(name)
