"""Rooms behind full-screen panels: calm, dark, and low in contrast, because text lies over them."""
import math
import random

from mathutils import noise

import develop
import sky
from battlefields import dropship, steel
from kit import (
    PLACES,
    AMBER,
    CYAN,
    Shape,
    camera,
    empty_scene,
    glass_material,
    hologram,
    lamp,
    light_material,
    mist,
    option,
    plated,
    polygon,
    render,
    screen,
)
from nature import rock, soil, solid
from planets import planet

WIDTH, HEIGHT = 1650, 750


def room(seed):
    return Shape(
        "Room",
        {
            **steel(),
            "holo": hologram("holo"),
            "glass": glass_material("glass", clear=0.9),
            "wall": plated("wall", "#2a363e", size=0.5),
            "quarters": plated("quarters", "#3d4346", windows=0.3, size=0.4, warm=0.9),
            "serum": light_material("serum", "#5fd6c4", 0.7),
            "cloth": plated("cloth", "#143a44", size=3, metallic=0, roughness=0.9),
            "gold": light_material("gold", AMBER, 2.2),
        },
        seed,
    )


def hall(s, width=14, height=6.5, length=40, step=5, strip="cyan", end="wall"):
    """A ribbed hall that runs away from the viewer, with a light strip on every rib."""
    half, shoulder = width / 2, height * 0.6
    s.block(0, length / 2, -0.5, width + 8, length + 16, 0.45, "dark")
    s.plates(-half - 0.6, -7, half + 0.6, length, -0.04, "dark", ["floor"], least=2.2, rise=(0.02, 0.04), gap=0.04)
    for side in (-1, 1):
        out, roof = side * (half + 1.2), side * width * 0.32
        s.face([(out, -8, 0), (out, length, 0), (out, length, shoulder), (out, -8, shoulder)], "wall")
        s.face([(out, -8, shoulder), (out, length, shoulder), (roof, length, height), (roof, -8, height)], "wall")
        for i in range(int(length / step) + 1):
            y = i * step
            s.beam((side * half, y, 0), (out, y, shoulder), 0.75, "armour")
            s.beam((out, y, shoulder), (roof, y, height), 0.6, "armour")
            s.beam((side * (half - 0.36), y - 0.38, 0.5), (side * (half + 0.5), y - 0.38, shoulder * 0.85), 0.07, strip)
            s.clutter(out - 0.5, y + 1, out + 0.5, y + step - 1, 0, "armour", 3, (0.4, 0.9), (0.3, 1.6))
    s.face(
        [
            (-width * 0.32, -8, height),
            (width * 0.32, -8, height),
            (width * 0.32, length, height),
            (-width * 0.32, length, height),
        ],
        "wall",
    )
    for i in range(int(length / step) + 1):
        s.beam((-width * 0.32, i * step, height - 0.2), (width * 0.32, i * step, height - 0.2), 0.6, "armour")
    if end:
        s.block(0, length + 0.5, 0, width + 4, 1, height, end)


def console(s, x, y, turn, width=2.6, z=0):
    with s.at(x, y, z, turn):
        s.loft(
            [
                [(-width / 2, -0.5, 0), (width / 2, -0.5, 0), (width / 2, 0.4, 0), (-width / 2, 0.4, 0)],
                [(-width / 2, -0.7, 0.85), (width / 2, -0.7, 0.85), (width / 2, 0.4, 1.15), (-width / 2, 0.4, 1.15)],
            ],
            "armour",
            "dark",
        )
        s.face(
            [(-width * 0.42, -0.55, 0.9), (width * 0.42, -0.55, 0.9), (width * 0.42, 0.25, 1.13), (-width * 0.42, 0.25, 1.13)],
            "holo",
        )
        s.face(
            [(-width * 0.4, 0.42, 1.2), (width * 0.4, 0.42, 1.2), (width * 0.45, 0.55, 2.0), (-width * 0.45, 0.55, 2.0)], "panel"
        )
        s.block(0, -1.5, 0, 0.62, 0.6, 0.5, "dark", cut=0.08)
        s.block(0, -1.78, 0.5, 0.6, 0.16, 1.05, "armour", cut=0.08)


def bridge():
    s = room(3)
    s.materials["panel"] = screen("panel", CYAN, 0.4)
    hall(s, 20, 7, 14, 4.6, end=None)
    for i in range(-4, 5):
        s.beam((i * 3.4, 15, 0), (i * 2.5, 13.4, 7.4), 0.34, "armour")
    s.block(0, 15, 0, 30, 0.8, 1.0, "armour", "dark", cut=0.2)
    s.block(0, 13.8, 6.4, 26, 1.4, 1.2, "armour")
    s.beam((-13, 14.7, 3.9), (13, 14.7, 3.9), 0.2, "armour")
    for x, y, turn in ((-7.2, 7, 18), (-3.8, 8.6, 8), (3.8, 8.6, -8), (7.2, 7, -18), (-8.6, 2.6, 40), (8.6, 2.6, -40)):
        console(s, x, y, turn)
    s.tube(0, 3.4, 0, 2.3, 0.3, "armour", "dark", 32)
    s.ring(0, 3.4, 0.28, 2.25, 0.07, "cyan", height=0.04)
    s.block(0, 3.4, 0.3, 1.1, 1.1, 0.55, "armour", cut=0.12)
    s.block(0, 2.95, 0.85, 1.05, 0.24, 1.6, "armour", cut=0.1, lean=0.08)
    for side in (-1, 1):
        s.block(side * 0.68, 3.5, 0.85, 0.22, 1.0, 0.36, "armour", cut=0.05)
        s.block(side * 0.68, 3.7, 1.2, 0.14, 0.4, 0.03, "amber")
    s.build("key")
    sun = (0.75, 0.35, 0.5)
    planet("human", (-500, 2500, -1150), 1300, sun, 5, 4, 5, 1.0)
    lamp("SUN", sun, "#cfe8f2", 1.6, size=0.01)
    lamp("AREA", (0, 18, 6), "#6fb6c8", 500, (0, 4, 0), 12)
    return (1.6, -5.5, 2.7), (0.4, 12, 2.9), 24


def hangar():
    s = room(4)
    hall(s, 32, 13, 62, 8, end=None)
    for i, (x, y, turn) in enumerate(((-9.5, 9, 60), (9.8, 15, 118), (-9.5, 25, 62), (9.8, 33, 118), (-9.5, 43, 62))):
        dropship(s, x, y, 0, turn, 1.0)
        s.block(x + (3 if x < 0 else -3), y - 3.4, 0, 1.6, 1.0, 0.9, "cargo", cut=0.05)
    for i in range(14):
        for side in (-1, 1):
            s.block(side * 3.4, i * 4.4, 0, 0.16, 2.2, 0.03, "ice")
    for side in (-1, 1):
        s.block(side * 13, 62, 0, 9, 2, 14, "armour")
        s.block(side * 8.4, 61, 0, 0.3, 0.3, 9.6, "cyan")
    s.block(0, 62, 9.6, 20, 2, 5, "armour")
    s.build("key")
    lamp("AREA", (0, 66, 6), "#5fc6dd", 5200, (0, 0, 0), 12)
    for x, y in ((-9, 9), (9, 15), (-9, 25)):
        lamp("AREA", (x, y, 11), "#a8cad6", 420, (x, y, 0), 3)
    lamp("POINT", (-12.5, 3, 2.6), AMBER, 160, size=0.2)
    return (2.5, -6, 3.6), (0, 30, 3.6), 27


def laboratory():
    s = room(5)
    s.materials["panel"] = screen("panel", "#7fe6d0", 0.35)
    hall(s, 15, 6, 34, 5.6, strip="ice")
    for i in range(6):
        for side in (-1, 1):
            x, y = side * 5.6, 2.2 + i * 5.6
            s.tube(x, y, 0, 1.05, 0.6, "armour", "serum", 24)
            s.tube(x, y, 0.6, 0.85, 2.9, "glass", sides=24)
            s.tube(x, y, 3.5, 1.05, 0.7, "armour", sides=24)
            s.tube(x, y, 3.45, 0.8, 0.06, "ice", sides=20)
            s.beam((x, y, 4.1), (x, y, 6), 0.3, "dark")
    chitin = soil("chitin", "#120d12", "#3a2a30", 0.2, rough=0.35, bump=0.4)
    for i in range(5):
        for side in (-1, 1):
            rock((side * 5.6, 2.2 + i * 5.6, 2.0), 0.42, chitin, i * 2 + side + 3, (0.8, 0.8, 1.7), 0.7)
    for y in (8, 16, 24):
        s.block(0, y, 0, 3.4, 1.5, 0.95, "armour", "pale", cut=0.08)
        s.face([(-1.4, y, 1.2), (1.4, y, 1.2), (1.4, y + 0.2, 2.4), (-1.4, y + 0.2, 2.4)], "panel")
    s.ring(0, 30, 1.2, 2.6, 0.3, "pale", 40, 0.3)
    s.build("key")
    for y in (2, 8, 14, 22, 30):
        for side in (-1, 1):
            lamp("POINT", (side * 4.2, y, 2.4), "#6fdcc8", 32, size=0.3)
    lamp("POINT", (2.2, 7.4, 2.0), AMBER, 26, size=0.15)
    return (1.2, -5, 2.5), (0, 16, 2.2), 26


def armour_suit(s, x, y, turn):
    """Battle armour on its stand."""
    with s.at(x, y, 0, turn):
        for side in (-1, 1):
            s.block(side * 0.17, -0.03, 0, 0.21, 0.36, 0.2, "pale", cut=0.06)
            s.tube(side * 0.17, 0, 0.15, 0.13, 0.8, "armour", sides=10, taper=1.15)
            s.tube(side * 0.5, 0, 0.72, 0.1, 0.72, "armour", sides=10)
            s.block(side * 0.5, 0, 0.78, 0.2, 0.24, 0.34, "pale", cut=0.06)
            s.dome(side * 0.46, 0, 1.36, 0.21, "pale", 14, 5)
        s.prism(polygon(0.36, 10, squash=0.68), [(0.9, 0.66), (1.02, 0.6), (1.36, 1), (1.58, 0.62)], "armour", "dark")
        s.tube(0, 0, 1.56, 0.14, 0.14, "pale", sides=14)
        s.dome(0, 0, 1.7, 0.145, "pale", 14, 6)
        s.block(0, -0.135, 1.66, 0.18, 0.03, 0.05, "cyan")


def barracks():
    s = room(6)
    hall(s, 13, 6, 38, 5, strip="amber")
    for i in range(8):
        for side in (-1, 1):
            y = i * 5 + 2.5
            s.block(side * 6.4, y, 0, 2.2, 3.9, 4.0, "armour", cut=0.1)
            for level in range(2):
                s.block(side * 5.28, y + 0.2, 0.5 + level * 1.8, 0.06, 2.7, 1.2, "dark")
                s.block(side * 5.24, y + 0.2, 1.6 + level * 1.8, 0.04, 2.4, 0.05, "gold")
            if i < 6:
                armour_suit(s, side * 4.5, y - 2.4, side * -62)
    s.block(0, 14, 0, 1.2, 18, 0.5, "armour", "pale", cut=0.05)
    s.build("key")
    for y in (4, 12, 22, 32):
        lamp("AREA", (0, y, 5.7), "#a9c6d0", 170, (0, y, 0), 2)
    lamp("POINT", (-4, 5, 2.4), AMBER, 34, size=0.2)
    lamp("POINT", (4, 16, 2.4), AMBER, 34, size=0.2)
    return (-1.2, -4.5, 2.1), (0.2, 14, 2.0), 26


def starmap():
    s = room(7)
    s.materials["grid"] = hologram("grid", CYAN, 0.4, 1.2)
    s.materials["star"] = light_material("star", "#8fdcf0", 2.2)
    hall(s, 22, 9, 22, 5.5)
    s.tube(0, 9, 0, 5.2, 0.5, "armour", "dark", 48)
    s.tube(0, 9, 0.5, 4.3, 0.6, "armour", "grid", 48, 0.92)
    s.ring(0, 9, 1.05, 4.15, 0.08, "cyan", 64, 0.06)
    chance = random.Random(7)
    with s.at(0, 9, 3.5, roll=24):  # a small galaxy, tipped towards the viewer
        for _ in range(1700):
            arm, far = chance.randrange(2), chance.random() ** 0.65 * 5.2
            angle = arm * math.pi + far * 1.0 + chance.gauss(0, 0.5 / (far + 0.8))
            size = 0.014 + 0.045 * chance.random() ** 6
            place = far * math.cos(angle), far * math.sin(angle), chance.gauss(0, 0.05 + 0.12 / (far + 0.5))
            s.block(*place, size, size, size, "star" if chance.random() < 0.93 else "amber")
        for radius in (2.0, 3.6, 5.4):
            s.ring(0, 0, 0, radius, 0.025, "holo", 96, 0.02)
    s.build("key")
    lamp("POINT", (0, 9, 3.4), "#5fd0e8", 380, size=1.2)
    lamp("POINT", (-8.5, 12, 2), AMBER, 40, size=0.2)
    return (0, -5.6, 5.4), (0, 9, 2.7), 25


def warroom():
    s = room(8)
    s.materials["panel"] = screen("panel", CYAN, 0.3)
    hall(s, 18, 7, 24, 4.8)
    s.prism(
        [(x, y + 0) for x, y in ((-3, 2), (3, 2), (4, 4), (4, 13), (3, 15), (-3, 15), (-4, 13), (-4, 4))],
        [(0, 1), (0.9, 1), (1.1, 0.97)],
        "armour",
        "dark",
    )
    points, faces, count = [], [], 70
    for j in range(count):
        for i in range(count):
            x, y = (i / (count - 1) - 0.5) * 6.6, 3.6 + j / (count - 1) * 9.6
            edge = min(1, 4 * min(i, j, count - 1 - i, count - 1 - j) / count)
            points.append((x, y, 1.25 + edge * 0.9 * abs(noise.fractal((x * 0.5, y * 0.5, 2), 1, 2, 5))))
    faces = [(k, k + 1, k + count + 1, k + count) for k in (j * count + i for j in range(count - 1) for i in range(count - 1))]
    solid("Relief", points, faces, hologram("relief", CYAN, 0.75, 4))
    for x, y in ((-1.6, 8), (1.2, 10), (0.4, 6.2)):
        s.tube(x, y, 2.0, 0.02, 0.9, "gold", sides=6)
        s.block(x, y, 2.9, 0.12, 0.12, 0.12, "amber")
    for i in range(5):
        for side in (-1, 1):
            s.block(side * 5.4, 4 + i * 2.4, 0, 0.65, 0.7, 0.5, "dark", cut=0.06)
            s.block(side * 5.75, 4 + i * 2.4, 0.5, 0.15, 0.7, 1.0, "armour", cut=0.06)
    for x in (-5.4, 0, 5.4):
        s.face([(x - 2.3, 23.7, 2.2), (x + 2.3, 23.7, 2.2), (x + 2.3, 23.7, 5.2), (x - 2.3, 23.7, 5.2)], "panel")
    s.build("key")
    lamp("AREA", (0, 8, 2.6), "#4fc4dc", 130, (0, 8, 9), 5)
    lamp("AREA", (0, 8, 6.6), "#8fb6c4", 260, (0, 8, 0), 4)
    lamp("POINT", (0.4, 8, 3.2), AMBER, 45, size=0.2)
    return (1.5, -4.8, 3.4), (0, 10, 2.2), 25


def trade():
    s = room(9)
    hall(s, 26, 11, 50, 8, strip="amber", end=None)
    for side in (-1, 1):
        for row in range(11):
            for column in range(2):
                for level in range(s.random.choice((1, 2, 3, 3)) - column):
                    s.block(
                        side * (9.8 - column * 2.9),
                        1.5 + row * 4.2,
                        level * 1.75,
                        2.6,
                        3.7,
                        1.65,
                        s.random.choice(("cargo", "crate", "pale", "wall")),
                        cut=0.08,
                    )
    for y in (12, 30):
        s.beam((-12, y, 8.6), (12, y, 8.6), 0.7, "armour")
        s.block(2.2, y, 7.4, 1.6, 1.2, 1.0, "cargo", cut=0.1)
        s.beam((2.2, y, 4.6), (2.2, y, 7.4), 0.08, "dark")
        s.block(2.2, y, 3.1, 2.3, 3.4, 1.5, "crate", cut=0.08)
    for side in (-1, 1):
        for i in range(11):
            s.block(side * 3.4, i * 4.6, 0, 0.1, 1.8, 0.03, "gold")
    s.build("key")
    lamp("AREA", (0, 54, 7), "#5fb4c8", 2600, (0, 0, 0), 12)
    for x, y in ((-6, 8), (6, 20), (-6, 34)):
        lamp("AREA", (x * 0.6, y, 8), "#ffc27a", 420, (x, y, 0), 1.5)
    return (-1.8, -6, 3.0), (0.5, 24, 3.2), 27


def legion():
    s = room(10)
    hall(s, 24, 15, 46, 7.5, strip="ice")
    for i in range(6):
        for side in (-1, 1):
            x, y = side * 7.2, 3 + i * 7.5
            with s.at(x, y, 0):
                s.prism(
                    polygon(1.1, 8, math.pi / 8), [(0, 1.25), (0.8, 1.2), (1.1, 0.9), (12, 0.78), (13, 1.1), (15, 1.2)], "armour"
                )
            s.block(x - side * 0.95, y - 0.3, 1.6, 0.06, 0.1, 8, "gold")
            if i < 5:
                z = 4.4
                s.loft(
                    [
                        [
                            (x - 1.0, y + 3.7, 11.5),
                            (x + 1.0, y + 3.7, 11.5),
                            (x + 1.0, y + 3.76, 11.5),
                            (x - 1.0, y + 3.76, 11.5),
                        ],
                        [
                            (x - 1.0, y + 3.7, z + 1),
                            (x + 1.0, y + 3.7, z + 1),
                            (x + 1.0, y + 3.76, z + 1),
                            (x - 1.0, y + 3.76, z + 1),
                        ],
                        [(x - 0.02, y + 3.7, z), (x + 0.02, y + 3.7, z), (x + 0.02, y + 3.76, z), (x - 0.02, y + 3.76, z)],
                    ],
                    "cloth",
                )
                s.block(x, y + 3.6, 8.4, 0.9, 0.05, 0.06, "gold")
    for i in range(5):
        s.block(0, 40 + i * 0.8, i * 0.3, 15 - i * 1.4, 8, 0.3, "armour", "pale")
    with s.at(0, 45, 7.2, roll=90):
        s.ring(0, 0, 0, 3.2, 0.28, "gold", 72, 0.2)
        s.ring(0, 0, 0, 2.6, 0.1, "ice", 72, 0.2)
        for a in (90, 210, 330):
            with s.at(turn=a):
                s.prism([(2.3, 0), (0.35, 0.62), (0.7, 0), (0.35, -0.62)], [(0, 1), (0.2, 1)], "gold")
    s.build("key")
    lamp("POINT", (0, 42, 7), AMBER, 900, size=1.5)
    for y in (6, 20, 34):
        lamp("AREA", (0, y, 14), "#9fc4d2", 500, (0, y, 0), 4)
    return (0, -6, 3.2), (0, 30, 5.4), 26


def stands(s, rows=7, bays=16):
    """Tiers around the origin, with a rib between any two bays and a thin crowd; the viewer's side stays open."""
    for row in range(rows):
        radius, z = 11.2 + row * 1.15, 1.3 + row * 0.72
        for step in range(bays * 4):
            turn = step * 360 / (bays * 4)
            if 225 < turn < 315:
                continue
            with s.at(turn=turn):
                width = radius * 2 * math.pi / (bays * 4) + 0.08
                s.block(radius, 0, 0, 1.2, width, z, "armour", "dark")
                if step % 4 == 2:
                    s.block(radius - 0.61, 0, z - 0.16, 0.03, 0.5, 0.05, "gold")
                    continue
                for seat in (-0.3, 0.3):
                    if s.random.random() < 0.62:
                        s.block(radius, seat * width, z, 0.3, 0.46, 0.58, s.random.choice(("cloth", "pale", "wall")), cut=0.1)
                        s.dome(radius, seat * width, z + 0.62, 0.13, "pale", 8, 3, 1.5)
    for bay in range(bays):
        turn = (bay + 0.5) * 360 / bays
        with s.at(turn=turn):
            s.block(19.6, 0, 0, 0.6, 8.2, 17, "wall")
            s.block(19.2, 3.9, 7.2, 0.1, 5.4, 1.5, "quarters")
            s.beam((18.9, 0, 0), (18.4, 0, 10.5), 0.8, "armour")
            s.beam((18.4, 0, 10.5), (8, 0, 15), 0.7, "armour")
            s.beam((18.1, 0, 6.4), (17.9, 0, 10.2), 0.08, "gold" if bay % 2 else "cyan")


def arena():
    s = room(11)
    s.materials["grid"] = hologram("grid", CYAN, 0.3, 0.8)
    s.materials["rival"] = hologram("rival", AMBER, 1.6)
    s.materials["own"] = hologram("own", CYAN, 1.6)
    s.materials["panel"] = screen("panel", CYAN, 0.35)
    with s.at(0, 12, 0):
        s.tube(0, 0, -0.5, 21, 0.45, "dark", "floor", 48)
        s.tube(0, 0, 0, 8.6, 0.5, "armour", "dark", 64, 0.96)
        s.tube(0, 0, 0.5, 7.8, 0.02, "grid", "grid", 64)
        s.ring(0, 0, 0.5, 8.0, 0.09, "cyan", 96, 0.05)
        s.ring(0, 0, 0.52, 1.5, 0.05, "ice", 48, 0.02)
        stands(s)
        for side, light, edge in ((-1, "own", "cyan"), (1, "rival", "gold")):
            for column in range(3):
                for row in range(3):
                    x, y = side * (2.6 + column * 1.6), (row - 1) * 2.2
                    s.ring(x, y, 0.53, 0.62, 0.035, edge, 6, 0.02)
                    if (column + row) % 2 == 0:
                        with s.at(x, y, 0.55, scale=1.35):
                            armour_suit(s, 0, 0, side * -70)
                        s.tube(x, y, 0.53, 0.6, 0.22, light, sides=6)
        s.ring(0, 0, 9.2, 4.4, 0.5, "armour", 48, 0.4)
        s.ring(0, 0, 7.2, 3.7, 0.3, "armour", 48, 0.25)
        s.ring(0, 0, 7.14, 3.7, 0.08, "gold", 64, 0.05)
        for i in range(8):
            with s.at(turn=i * 45):
                s.face([(3.7, -1.4, 7.5), (3.7, 1.4, 7.5), (4.3, 1.6, 9.1), (4.3, -1.6, 9.1)], "panel")
                s.beam((4, 1.7, 9.4), (7, 3, 15), 0.12, "dark")
        s.tube(0, 0, 15, 21, 0.4, "wall", sides=32)
    s.build("key")
    lamp("AREA", (0, 12, 7), "#a9d4e0", 520, (0, 12, 0), 4)
    lamp("POINT", (-4.4, 9, 2.6), "#4fc4dc", 130, size=0.6)
    lamp("POINT", (4.4, 9, 2.6), AMBER, 130, size=0.6)
    for x, y in ((-12, 17), (0, 25), (12, 17)):
        lamp("AREA", (x * 0.8, y - 2, 12), "#8fb6c4", 700, (x, y + 2, 3), 3)
    lamp("AREA", (11, 8, 11), "#8fb6c4", 420, (15, 9, 3), 3)
    return (0, -6.2, 5.0), (6.3, 12, 3.9), 21


def helix(s, x, y, z, radius, height, turns):
    """Two strands of light that wind round each other, joined by rungs."""

    def point(share, strand):
        angle = share * turns * math.tau + strand * math.pi
        return x + radius * math.cos(angle), y + radius * math.sin(angle), z + share * height

    steps = round(turns * 48)
    for i in range(steps):
        low, high = i / steps, (i + 1) / steps
        for strand in (0, 1):
            s.beam(point(low, strand), point(high, strand), 0.06, "strand")
        if i % 3 == 1:
            s.beam(point(low, 0), point(low, 1), 0.035, "gold" if i % 24 == 10 else "rung")
            for strand in (0, 1):
                with s.at(*point(low, strand)):
                    s.prism(polygon(0.11, 8), [(-0.11, 0.3), (-0.05, 1), (0.05, 1), (0.11, 0.3)], "strand")


def college():
    """A lecture theatre: tiers of desks round a helix."""
    s = room(11)
    s.materials["panel"] = screen("panel", CYAN, 0.24)
    s.materials["strand"] = light_material("strand", "#3fd0ee", 0.9)
    s.materials["rung"] = light_material("rung", CYAN, 0.45)
    s.materials["grid"] = hologram("grid", CYAN, 0.35, 2)
    s.block(0, 8, -0.5, 50, 44, 0.45, "dark")
    s.plates(-13, -7, 13, 18, -0.04, "dark", ["floor"], least=2.0, rise=(0.02, 0.04), gap=0.04)
    with s.at(0, 8):
        for tier in range(4):
            radius, level = 6.4 + tier * 2.3, 0.1 + tier * 0.85
            for place in range(-7, 8):
                with s.at(turn=place * 15):
                    width = radius * 0.262
                    s.block(0, radius + 1.3, 0, width + 0.7, 2.6, level + 0.02, "dark", "floor")
                    if place % 5 == 0:
                        s.block(0, radius - 0.02, level - 0.06, width * 0.6, 0.05, 0.04, "gold")
                        continue
                    s.block(0, radius + 0.3, level, width * 0.94, 0.6, 0.8, "armour", "pale", cut=0.05)
                    s.block(0, radius - 0.02, level + 0.66, width * 0.8, 0.03, 0.025, "guide")
                    console(s, 0, radius + 0.75, 180, width * 0.5, level)
        for place in range(-7, 8):
            with s.at(turn=place * 15):
                s.block(0, 16.6, 0, 4.6, 0.6, 11, "wall")
                s.block(2.1, 16, 0, 0.7, 0.9, 11, "armour", cut=0.1)
                if place not in (0, 1):
                    s.block(2.1, 15.5, 4.4, 0.06, 0.06, 3.8, "guide" if place % 2 else "warm")
                s.beam((2.1, 16, 8.8), (0.5, 3.8, 10), 0.5, "armour")
                if place and place % 2 == 0:
                    s.face([(-1.5, 16.2, 5.2), (1.5, 16.2, 5.2), (1.5, 16.2, 7.6), (-1.5, 16.2, 7.6)], "panel")
        s.tube(0, 0, 10.2, 18, 0.4, "wall", sides=24)
        s.tube(0, 0, 0, 3.4, 0.25, "armour", "dark", 48)
        s.ring(0, 0, 0.24, 3.3, 0.05, "gold", 64, 0.03)
        s.tube(0, 0, 0.25, 2.3, 0.45, "armour", "grid", 48, 0.9)
        s.ring(0, 0, 0.68, 2.1, 0.07, "cyan", 64, 0.04)
        s.tube(0, 0, 7.9, 2.1, 2.4, "armour", sides=32, taper=1.7)
        s.ring(0, 0, 7.82, 2.0, 0.08, "cyan", 64, 0.08)
        helix(s, 0, 0, 0.9, 1.05, 6.8, 1.75)
        for level in (2.4, 5.8):
            s.ring(0, 0, level, 1.9, 0.02, "rung", 72, 0.02)
    s.build("key")
    lamp("POINT", (0, 8, 4.2), "#5fd0e8", 900, size=1.0)
    for side in (-1, 1):
        lamp("AREA", (side * 8, 13, 9.4), "#9fc4d2", 620, (side * 8, 14, 0), 4)
        lamp("POINT", (side * 8.4, 7, 3.4), AMBER, 110, size=0.3)
    return (0, -6, 3.3), (0, 9, 3.8), 24


def pod(s, x, y, z, turn, lit):
    """An upright capsule for one sleeper; `lit` is the material of its window."""
    with s.at(x, y, z, turn, roll=-8):
        s.prism(polygon(0.8, 8, math.pi / 8, 0.7), [(0, 0.8), (0.4, 1), (2.5, 1), (3.1, 0.62)], "pale", "dark")
        s.block(0, -0.5, 0.7, 0.74, 0.1, 1.9, "dark", cut=0.04)
        s.block(0, -0.56, 0.85, 0.46, 0.04, 1.6, lit)
        s.block(0, -0.55, 0.45, 0.3, 0.04, 0.06, "amber")
        s.beam((0, 0.2, 3.0), (0, 0.9, 3.7), 0.2, "dark")


def sleepers():
    s = room(11)
    s.materials["frost"] = light_material("frost", "#4fb8e0", 0.7)
    hall(s, 26, 13, 26, 6.5)
    for tier in range(3):
        radius, z = 10.5 + tier * 1.3, 0.4 + tier * 3.9
        for angle in range(-24, 205, 12):
            if 66 < angle < 114:
                continue
            x, y = radius * math.cos(math.radians(angle)), 11 + radius * math.sin(math.radians(angle))
            with s.at(x, y, z - 0.4, angle - 90):
                s.block(0, 0, 0, 2.7, 2.2, 0.4, "armour", cut=0.06)
                s.block(0, -1.12, 0.16, 2.5, 0.04, 0.05, "guide")
            pod(s, x, y, z, angle - 90, "gold" if s.random.random() < 0.16 else "frost")
    with s.at(0, 23, 5.2, roll=90):
        s.ring(0, 0, 0, 5.0, 0.9, "armour", 72, 1.2)
        s.ring(0, 0, 1.2, 4.25, 0.14, "gold", 72, 0.1)
        s.ring(0, 0, 0.2, 3.2, 0.07, "ice", 72, 0.1)
        s.ring(0, 0, 0.2, 2.2, 0.04, "cyan", 72, 0.1)
    s.tube(0, 9, 0, 5.6, 0.25, "armour", "floor", 64)
    s.ring(0, 9, 0.23, 5.5, 0.08, "gold", 72, 0.04)
    s.ring(0, 9, 0.23, 4.2, 0.05, "cyan", 72, 0.04)
    s.build("key")
    lamp("POINT", (0, 19, 5.2), AMBER, 700, size=1.5)
    lamp("POINT", (0, 10, 8), "#7fc8e8", 1500, size=2)
    return (0, -7, 3.2), (0, 16, 4.4), 24


def rifle(s, x, z):
    """Stands on its butt, side on to the viewer."""
    s.block(x, -0.2, z, 0.2, 0.08, 0.38, "dark", lean=0.03)
    s.block(x, -0.2, z + 0.38, 0.17, 0.1, 0.62, "pale", cut=0.02)
    s.block(x + 0.17, -0.2, z + 0.6, 0.22, 0.06, 0.12, "dark")
    s.block(x, -0.2, z + 1.0, 0.05, 0.05, s.random.uniform(0.25, 0.5), "dark")


def rack(s, x, y, turn):
    """Two shelves of rifles before a lit wall."""
    with s.at(x, y, 0, turn):
        s.block(0, 0.3, 0, 3.5, 0.5, 5.0, "armour", cut=0.08)
        for z in (0.9, 2.9):
            s.block(0, 0.03, z, 3.1, 0.04, 1.7, "backlight")
            s.block(0, -0.15, z - 0.14, 3.3, 0.5, 0.14, "pale")
            s.block(0, -0.41, z - 0.1, 3.0, 0.02, 0.04, "guide")
            for place in range(6):
                if s.random.random() < 0.85:
                    rifle(s, place * 0.5 - 1.3, z)


def armoury():
    """Racks on both sides of a furnace. The middle stays free for the anvil."""
    s = room(13)
    s.materials["backlight"] = light_material("backlight", "#2f8fa8", 0.11)
    s.materials["fire"] = light_material("fire", "#ff5a1e", 0.2)
    hall(s, 20, 8, 15, 5, strip="amber")
    for side in (-1, 1):
        for x, y, turn in ((4.9, 13, 8), (7.8, 10.2, 48), (9.0, 6.2, 72)):
            rack(s, side * x, y, side * -turn)
        armour_suit(s, side * 5.6, 6.4, side * -30)
        s.block(side * 7, 2.6, 0, 1.8, 1.1, 0.9, "cargo", cut=0.06)
        s.beam((side * 2.7, 13.4, 0), (side * 1.7, 13.4, 8), 0.6, "armour")
        for i in range(6):
            s.block(side * 2.6, i * 2.2, 0, 0.08, 1.3, 0.04, "warm")
    s.block(0, 14.4, 0.5, 4.2, 0.1, 6.6, "fire")
    for i in range(15):
        s.block(0, 14, 0.4 + i * 0.46, 4.6, 0.3, 0.2 + i * 0.017, "dark")
    s.build("key")
    lamp("AREA", (0, 13.2, 1.8), "#ff7a35", 260, (0, 0, 0), 3)
    for side in (-1, 1):
        lamp("AREA", (side * 4, 6, 7), "#9fc4d2", 380, (side * 7, 10, 2), 3)
    return (-0.4, -5.5, 4.4), (-0.4, 14, 1.0), 26


def tournament():
    """The champions' hall: the names of a tournament lie over its dark wings and meet under the light in its middle."""
    s = room(15)
    s.materials["faint"] = light_material("faint", CYAN, 0.22)
    s.materials["brass"] = plated("brass", "#c08a3c", size=1.2, metallic=0.9, roughness=0.25, wear=0.3)
    hall(s, 46, 17, 20, 20, strip="ice", end=None)
    s.block(0, 21, 0, 56, 1, 18, "wall")
    for side in (-1, 1):
        for i, x in enumerate((5.2, 9.4, 13.6, 17.8, 22.0)):
            y = 19.4 - i * 0.9
            s.prism([(side * x - 0.7, y - 0.7), (side * x + 0.7, y - 0.7), (side * x + 0.7, y + 1.6), (side * x - 0.7, y + 1.6)], [(0, 1), (16, 1)], "armour")
            s.block(side * x, y - 0.74, 1.2, 0.1, 0.06, 12.5 - i * 1.9, "gold" if i == 0 else "faint")
            if i:
                middle = side * (x - 2.1)
                s.block(middle, 20.2, 5.2, 2.3, 0.12, 7.2, "cloth")
                with s.at(middle, 19.9, 1.6, scale=1.25):
                    armour_suit(s, 0, 0, 0)
                s.block(middle, 19.9, 0, 1.9, 1.6, 1.6, "armour", "dark", cut=0.1)
    for step in range(5):
        s.tube(0, 17, step * 0.34, 5.4 - step * 0.75, 0.34, "armour", "pale" if step % 2 else "floor", 8)
        s.ring(0, 17, step * 0.34 + 0.3, 5.42 - step * 0.75, 0.05, "gold" if step == 4 else "guide", 8, 0.05)
    with s.at(0, 20.2, 10.4, roll=90):
        s.ring(0, 0, 0, 3.5, 0.5, "armour", 72, 0.5)
        s.ring(0, 0, 0.5, 3.3, 0.1, "gold", 72, 0.1)
        s.prism([(r * math.sin(a), r * math.cos(a)) for r, a in ((0.62 if i % 2 else 2.7, i * math.pi / 4) for i in range(8))], [(0, 1), (0.5, 0.2)], "brass")
        for turn in range(0, 360, 6):
            with s.at(turn=turn):
                s.block(4.1, 0, 0, 0.3 if turn % 30 else 0.7, 0.07, 0.3, "gold")
    s.build("key")
    lamp("SPOT", (0, 12, 16), "#ffd8a0", 9000, (0, 17.5, 1), 1)
    lamp("POINT", (-3, 15.5, 13), "#ffd8a0", 900, size=1)
    for side in (-1, 1):
        lamp("AREA", (side * 14, 8, 15), "#8fb6c4", 1500, (side * 14, 20, 3), 6)
    return (0, -10, 6.0), (0, 20, 7.0), 24


ROOMS = {
    "bridge": bridge,
    "hangar": hangar,
    "laboratory": laboratory,
    "barracks": barracks,
    "starmap": starmap,
    "warroom": warroom,
    "trade": trade,
    "legion": legion,
    "sleepers": sleepers,
    "arena": arena,
    "college": college,
    "armoury": armoury,
    "tournament": tournament,
}


def main():
    for name in option("only", ",".join(ROOMS)).split(","):
        empty_scene("#16323c", 0.3)
        camera(*ROOMS[name]())
        mist(4, 75)
        prefix = render("room-" + name, WIDTH, HEIGHT, 20)
        rows, columns = develop.read(prefix, "alpha").shape[:2]
        light = develop.compose(
            prefix,
            option("weights", "rt_hdr_alb_nrm.tza"),
            sky=sky.space(columns, rows, 11, strength=0.5),
            air=sky.rgb("#0f3c41"),
            thick=0.7,
        )
        picture = develop.film(develop.bloom(develop.settle(light, 0.5, 0.6)), 1.5)
        develop.save(f"{PLACES}/room-{name}.webp", develop.quiet(picture), None, WIDTH, 90)
