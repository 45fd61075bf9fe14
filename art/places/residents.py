"""What stands on a fortress's cells, as the atlas `FortressItem`: ships that grow with their level, and the lodes."""
import math
from collections import namedtuple
from functools import partial

import cv2
import numpy as np

import develop
from kit import AMBER, CYAN, ICE, Shape, camera, empty_scene, lamp, light_material, option, plated, polygon, render
from landmarks import around
from lands import varied
from nature import crystal, rock, soil
from ship import fuselage, turret
from tiles import write_atlas

FRAME, DENSITY = (160, 120), 2.25

# Lengths are metres. `wings` are (root's front, span, tip's front).
Class = namedtuple("Class", "length beam forked wings nacelles guns decks paint")
SHIPS = (
    Class(12.0, 1.5, False, ((0.5, 3.8, -3.2),), (), (), 0, "#1888b0"),
    Class(13.5, 1.7, False, ((0.0, 3.9, -2.6),), (3.9,), (2.2,), 1, "#30a060"),
    Class(14.5, 2.1, True, ((0.5, 4.3, -2.6),), (4.3,), (0.8,), 1, "#3c7cd0"),
    Class(15.5, 2.4, True, ((1.5, 4.8, -2.4), (4.6, 3.2, 2.6)), (4.8,), (1.4, -0.6), 2, "#9460d0"),
    Class(16.3, 2.7, True, ((2.0, 5.6, -2.6),), (3.8, 5.7), (1.6, -0.4), 3, "#c84438"),
    Class(17.0, 3.0, True, ((2.4, 5.9, -2.2), (5.6, 4.0, 3.2)), (4.1, 6.0), (1.8, -0.2), 4, "#e8b038"),
)


def metals(paint):
    return {
        "armour": plated("armour", "#7c8e9a", size=0.4, metallic=0.15, wear=0.3),
        "pale": plated("pale", "#c4d0d4", size=0.4, metallic=0.1, wear=0.25),
        "dark": plated("dark", "#28323a", size=0.3),
        "paint": plated("paint", paint, size=0.5, metallic=0.15, wear=0.2),
        "cabins": plated("cabins", "#4c5a64", windows=0.8, size=0.9, glow=4),
        "cyan": light_material("cyan", CYAN, 4),
        "ice": light_material("ice", ICE, 5),
        "amber": light_material("amber", AMBER, 4),
    }


def drive(s, x, y, z, radius):
    with s.at(x, y, z, tilt=-90):
        s.tube(0, 0, -0.3, radius, 0.9, "dark", sides=12, taper=1.1)
        s.tube(0, 0, 0.6, radius * 0.85, radius * 3, "cyan", sides=12, taper=0.15)


def starship(kind):
    """All are of one line, whose last is the forked wedge of the home screen."""
    s, stern, bow, beam = Shape("Ship", metals(kind.paint), 3), -kind.length * 0.44, kind.length * 0.56, kind.beam
    nose = bow * (0.5 if kind.forked else 1)
    fuselage(s, [(stern, beam * 0.8, 0.7), (stern + 1.5, beam, 0.95), (0, beam * 0.9, 0.85), (nose * 0.7, beam * 0.5, 0.6), (nose, beam * 0.14, 0.2)], "armour")
    s.plates(stern + 1, -beam * 0.48, 1, beam * 0.48, 0.85, "dark", ["pale", "pale", "armour"], least=0.8, rise=(0.08, 0.2))
    s.block(nose * 0.55, 0, 0.5, 1.7, beam * 0.42, 0.42, "cyan", "cyan" if not kind.decks else "paint", lean=0.15)
    for mirror in (False, True):
        with s.at(mirror=mirror):
            if kind.forked:
                s.prism([(-1, beam * 0.5), (bow, beam * 0.3), (bow - 1.2, beam * 0.62), (0, beam * 1.12), (-2.5, beam)], [(-0.45, 0.97), (0, 1), (0.5, 0.95)], "armour", "pale")
                s.beam((1, beam * 0.8, 0.46), (bow * 0.62, beam * 0.58, 0.46), 0.34, "paint")
                s.beam((bow * 0.66, beam * 0.55, 0.5), (bow * 0.85, beam * 0.44, 0.5), 0.13, "ice")
            for index, (root, span, tip) in enumerate(kind.wings):
                back = root - 2.2 if index else stern + 0.6
                s.prism([(back, 0), (root + 1, 0), (root, beam), (tip, span), (back, span)], [(-0.4, 0.96), (-0.2, 1), (0.08, 0.97)], "dark", "pale")
                s.beam((root - 0.9, beam, -0.2), (tip - 0.7, span - 0.35, -0.2), 0.8, "paint")
            for y in kind.nacelles:
                with s.at(stern + 2.2, y, 0.15):
                    fuselage(s, [(-2.2, 0.5, 0.45), (-1.4, 0.68, 0.6), (1.4, 0.62, 0.55), (3.6, 0.12, 0.12)], "armour")
                    s.block(-0.2, 0, 0.5, 2.2, 0.5, 0.16, "paint")
                    s.block(1.3, 0, 0.45, 0.5, 0.4, 0.16, "cyan")
                    drive(s, -2.2, 0, 0, 0.42)
            drive(s, stern, beam * 0.4, 0, 0.52)
            with s.at(stern + 1, beam * 0.55, 0.6, roll=65):
                s.prism([(-0.9, 0), (1.5, 0), (-0.5, 1.7), (-1.2, 1.7)], [(-0.08, 1), (0.08, 1)], "paint")
    for index, x in enumerate(kind.guns):
        turret(s, x, 0, 0.9 + 0.3 * index, 0, 0.5)
    for deck in range(kind.decks):
        s.block(stern + 3.4 - deck * 0.2, 0, 0.9 + deck * 0.55, 3 - deck * 0.5, beam * (0.95 - deck * 0.14), 0.55, "cabins", "pale", cut=0.1)
    if kind.decks:
        s.mast(stern + 2.8, 0, 0.9 + kind.decks * 0.55, 1.1, "pale", "amber")
    ship = s.build("key")
    ship.location.x, ship.rotation_euler.z = 0.75, math.radians(-32)
    return ship


def lode(shade, deep, grade):
    """Crystal breaks out of a rock; at a richer lode the miners have built more."""
    s = Shape("Lode", {**metals("#c08a38"), "gem": varied("gem", deep, deep, 0.18, 0.8), "vein": varied("vein", deep, deep, 0.25, 0.1)}, grade + 2)
    stone, size = soil("stone", "#2c3036", "#80848a", 0.3, bump=0.6, cracks=0.03, crack_shade=shade, glow=1.2), 0.8 + 0.14 * grade
    low = -2.2
    rock((0, 0, low), 3.7 * size, stone, grade + 1, (1.2, 1.05, 0.45))
    for index, (x, y) in enumerate(around(5, s.random)):
        rock((x * 5 * size, y * 4.2 * size, low), s.random.uniform(0.6, 1.2), stone, index + 5)
    slim = 0.17 if shade == CYAN else 0.3
    for count, far, tall in ((1, 0, 5.6 + grade), (4 + grade, 1.5, 3.8 + 0.7 * grade), (5 + 3 * grade, 3.1, 2.2)):
        for x, y in around(count, s.random):
            height = tall * s.random.uniform(0.8, 1.1) * (1 if shade == CYAN else 0.78)
            with s.at(x * far * size, y * far * size, low + 1.3 - far * 0.2, math.degrees(math.atan2(y, x)), tilt=far * 13):
                crystal(s, 0, 0, 0, height, height * slim, s.random.choice(("gem", "gem", "vein")) if far else "gem", s.random)
    for x, y in ((5.2, -1.6), (-5.4, -1.2))[:grade]:
        with s.at(x, y, low - 0.3, 0 if x < 0 else 180):
            s.prism(polygon(1.35, 6), [(0, 1), (1.2, 0.85)], "armour", "dark")
            s.block(0, 0, 1.2, 1.2, 1.2, 1.1, "cabins", "pale", cut=0.15)
            s.beam((0, 0, 2), (0.7, 0, 5.2), 0.45, "paint")
            s.beam((0.7, 0, 5.2), (2.6, 0, 4.4), 0.36, "paint")
            s.dome(2.6, 0, 4, 0.36, "ice", 8, 3)
    s.build("key")


ORES = {"alloy": (AMBER, "#d8781c"), "energy": (CYAN, "#1098c8")}
# What builds an item, the metres that its frame spans, and how many pixels it floats over its shadow.
ITEMS = {
    **{f"Fortress_ship_{index + 1:02}": (partial(starship, kind), kind.length * 1.06 + 3, 24) for index, kind in enumerate(SHIPS)},
    **{f"Fortress_res_{ore}_{grade + 1:02}": (partial(lode, *shades, grade), 14.5 + grade, 5) for ore, shades in ORES.items() for grade in range(3)},
}


def grounded(picture, alpha, drop):
    """A dark rim parts the thing from every ground, and its shadow falls `drop` pixels below it."""
    rim = np.minimum(cv2.GaussianBlur(alpha, (0, 0), 2.2) * 2.5, 0.85)
    shadow = cv2.GaussianBlur(np.roll(alpha, drop, axis=0), (0, 0), 9) * 0.5
    colour, alpha = develop.cut_out(picture, np.maximum.reduce([alpha, rim, shadow]))
    return np.dstack([colour, alpha])


def main():
    size, pictures = [round(side * DENSITY) for side in FRAME], {}
    for name, (build, span, drop) in ITEMS.items():
        empty_scene("#4a7088", 0.7)
        build()
        lamp("SUN", (-50, -25, 60), "#fff0dc", 3.2, size=0.1)
        lamp("SUN", (60, 60, 25), CYAN, 1.6, size=0.1)
        view = camera((0, -80, 62), (0, 0, -0.3))
        view.data.type, view.data.ortho_scale = "ORTHO", span
        prefix = render(name, *size, 32)
        light = develop.compose(prefix, option("weights", "rt_hdr_alb_nrm.tza"))
        picture = develop.film(develop.bloom(light, 0.1, sizes=(6, 18)))
        pictures[name] = grounded(picture, develop.read(prefix, "alpha")[..., 0], drop)
    write_atlas("Atlas/FortressItem", pictures, DENSITY, 4 * (size[0] + 2) + 2)
