"""The activities that are told inside the ship."""
import math

import rooms
from battlefields import dropship
from kit import AMBER, CYAN, camera, empty_scene, hologram, lamp, light_material, mist, polygon, screen
from rooms import hall, helix, room


def trooper(s):
    """Armed and at ease, facing -y."""
    for side in (-1, 1):
        hip, knee, heel = (side * 0.13, 0, 0.92), (side * 0.17, -0.05, 0.5), (side * 0.19, 0.02, 0.08)
        s.beam(hip, knee, 0.2, "armour")
        s.beam(knee, heel, 0.16, "pale")
        s.block(knee[0], -0.12, 0.44, 0.15, 0.08, 0.16, "pale", cut=0.03)
        s.block(heel[0], -0.05, 0, 0.17, 0.34, 0.13, "dark", cut=0.04)
        shoulder, elbow, hand = (side * 0.33, 0, 1.42), (side * 0.4, -0.06, 1.12), (side * 0.1, -0.3, 1.06 + side * 0.1)
        s.beam(shoulder, elbow, 0.15, "armour")
        s.beam(elbow, hand, 0.12, "pale")
        s.dome(side * 0.34, 0, 1.38, 0.17, "pale", 12, 4)
    s.prism(polygon(0.3, 10, squash=0.72), [(0.84, 0.62), (1.0, 0.6), (1.3, 1), (1.5, 0.72), (1.54, 0.4)], "armour", "dark")
    s.block(0, -0.19, 1.2, 0.34, 0.1, 0.24, "pale", cut=0.05)
    s.block(0, 0.24, 1.02, 0.36, 0.2, 0.46, "dark", cut=0.05)
    s.beam((-0.34, -0.36, 0.92), (0.36, -0.34, 1.3), 0.075, "dark")
    s.block(0, -0.36, 1.02, 0.22, 0.08, 0.16, "dark")
    s.tube(0, 0, 1.52, 0.13, 0.12, "pale", sides=12)
    s.dome(0, 0, 1.63, 0.145, "pale", 12, 5)
    s.block(0, -0.125, 1.58, 0.2, 0.05, 0.06, "cyan")


def crew():
    """Troops stand in ranks before their craft."""
    s = room(31)
    hall(s, 34, 14, 50, 8, end=None)
    for row in range(5):
        for column in range(9):
            with s.at(column * 1.9 - 7.6, 3 + row * 2.3, 0, s.random.uniform(-4, 4), s.random.uniform(0.97, 1.04)):
                trooper(s)
    with s.at(0, 22, 0, 0, 1.5):
        dropship(s, 0, 0, 0, -90, 1)
    for side in (-1, 1):
        dropship(s, side * 11, 24, 0, -90 + side * 14, 1.2)
        s.block(side * 9.6, 14, 0, 0.14, 26, 0.03, "gold")
    s.build("key")
    lamp("AREA", (0, 52, 8), "#5fc6dd", 6000, (0, 0, 0), 14)
    for x in (-9, 0, 9):
        lamp("AREA", (x, 10, 12), "#cfe4ec", 800, (x, 8, 0), 3)
    lamp("AREA", (-12, -4, 6), AMBER, 700, (0, 8, 1), 3)
    camera((-5.5, -6.5, 3.2), (0, 12, 2.6), 26)


def forge():
    """A hammer of light over the anvil, the furnace behind it."""
    s = room(33)
    s.materials["fire"] = light_material("fire", "#ff6a24", 2.4)
    s.materials["blade"] = light_material("blade", "#ffb060", 7)
    hall(s, 22, 9, 17, 5, strip="amber")
    s.block(0, 16.4, 0.6, 6, 0.1, 6.4, "fire")
    for i in range(13):
        s.block(0, 16, 0.4 + i * 0.52, 6.4, 0.4, 0.2, "dark")
    for side in (-1, 1):
        s.beam((side * 3.8, 15.6, 0), (side * 2.6, 15.6, 8.4), 0.8, "armour")
        s.tube(side * 6.6, 12, 0, 1.5, 4.4, "armour", "fire", 24)
        s.ring(side * 6.6, 12, 3.4, 1.55, 0.1, "gold", 24, 0.2)
        s.beam((side * 6.6, 12, 4.4), (side * 6.6, 12, 9), 0.7, "dark")
    s.prism(polygon(1.7, 8, math.pi / 8, 0.7), [(0, 1), (0.5, 0.8), (0.9, 0.7), (1.2, 1), (1.5, 1)], "armour", "pale")
    s.block(0, 0, 1.5, 3.0, 0.3, 0.07, "blade", cut=0.02)
    for side in (-1, 1):
        shoulder, elbow, wrist = (side * 3.2, 1.4, 0.6), (side * 3.7, 1.2, 4.2), (side * 1.2, 0.4, 3.6)
        s.block(side * 3.2, 1.4, 0, 1.3, 1.3, 0.9, "armour", cut=0.15)
        s.beam(shoulder, elbow, 0.5, "pale")
        s.beam(elbow, wrist, 0.36, "pale")
        s.beam(wrist, (side * 0.7, 0.1, 1.9), 0.12, "ice")
        for place in (shoulder, elbow, wrist):
            with s.at(*place, roll=90):
                s.tube(0, 0, -0.35, 0.36, 0.7, "dark", "pale", 16)
    for _ in range(120):
        way = s.random.uniform(0, math.tau), s.random.uniform(0.3, 2.6)
        x, y, z = math.cos(way[0]) * way[1], math.sin(way[0]) * way[1] * 0.6, 1.6 + s.random.uniform(0, 1.7) / (0.5 + way[1])
        s.beam((x, y, z), (x * 1.09, y * 1.09, z + 0.05), 0.025, "blade")
    s.build("key")
    lamp("AREA", (0, 14.6, 3), "#ff7a35", 1500, (0, 0, 1), 5)
    lamp("POINT", (0, -0.4, 2.2), "#ffb070", 300, size=0.4)
    lamp("AREA", (-4, -4, 7), "#9fc4d2", 320, (0, 0, 1), 3)
    camera((-2.4, -8, 3.0), (0, 2, 2.9), 27)


def alloy():
    """A crucible pours molten metal."""
    s = room(34)
    s.materials["melt"] = light_material("melt", "#ff7a24", 6)
    s.materials["core"] = light_material("core", "#ffd890", 14)
    hall(s, 26, 13, 30, 6, strip="amber")
    with s.at(0, 8, 6.6, tilt=0, roll=24):
        s.prism(polygon(2.8, 24), [(-2.2, 0.6), (-1.6, 0.82), (1.4, 1), (1.7, 1.08), (1.9, 1.08)], "armour", "melt")
        s.ring(0, 0, 0.5, 2.85, 0.2, "pale", 32, 0.5)
        s.ring(0, 0, -0.8, 2.62, 0.12, "gold", 32, 0.12)
    for side in (-1, 1):
        s.beam((side * 3.3, 8, 6.6), (side * 3.3, 8, 13), 0.6, "pale")
        s.block(side * 3.1, 8, 6.1, 1.0, 1.0, 1.0, "dark", cut=0.2)
    s.tube(0, 5.2, 0.7, 0.2, 7.2, "core", sides=12, taper=2.2)
    s.tube(0, 5.2, 0.7, 0.34, 7.0, "melt", sides=12, taper=1.6)
    s.prism(polygon(2.6, 8, math.pi / 8), [(0, 1), (0.9, 1.05), (0.9, 0.9), (0.7, 0.88)], "armour", "melt")
    for side in (-1, 1):
        s.block(side * 7, 5.2, 0, 9, 1.6, 0.7, "armour", "dark")
        s.block(side * 7, 5.2, 0.7, 9, 0.8, 0.04, "melt")
        for i in range(4):
            s.block(side * (9.6 + i * 0.1), 9 + i * 4.4, 0, 3, 2.6, 1.2 + (i % 2) * 1.2, "pale", cut=0.1)
            s.block(side * 9.6, 9 + i * 4.4 - 1.33, 0.4, 2.0, 0.05, 0.12, "gold")
    for _ in range(130):
        turn, far = s.random.uniform(0, math.tau), s.random.uniform(0.4, 3.4)
        x, y, z = far * math.cos(turn), 5.2 + far * math.sin(turn), 0.9 + s.random.uniform(0, 2.6) / (0.6 + far * 0.5)
        s.beam((x, y, z), (x * 1.05, 5.2 + (y - 5.2) * 1.05, z + 0.07), 0.03, "core")
    s.build("key")
    lamp("POINT", (0, 4.2, 3), "#ff8a40", 2600, size=0.8)
    lamp("AREA", (0, 26, 9), "#ff8a50", 1800, (0, 4, 2), 8)
    lamp("AREA", (-7, -4, 10), "#9fc4d2", 900, (0, 8, 4), 4)
    camera((-3.6, -12, 4.2), (0, 7, 5.6), 24)


def energy():
    """The reactor: a column of light between its coils."""
    s = room(35)
    s.materials["plasma"] = light_material("plasma", "#7fe9ff", 8)
    s.materials["veil"] = hologram("veil", CYAN, 1.4)
    s.materials["panel"] = screen("panel", CYAN, 0.4)
    hall(s, 30, 16, 26, 6.5)
    s.tube(0, 9, 0, 5.6, 0.6, "armour", "floor", 48)
    s.ring(0, 9, 0.6, 5.3, 0.1, "cyan", 64, 0.05)
    s.tube(0, 9, 0.6, 0.5, 15, "plasma", sides=24)
    s.tube(0, 9, 0.6, 1.5, 15, "veil", sides=32)
    for level in range(6):
        z = 1.6 + level * 2.3
        s.ring(0, 9, z, 3.3 - 0.14 * level, 0.8, "armour", 40, 0.8)
        s.ring(0, 9, z + 0.35, 3.36 - 0.14 * level, 0.06, "ice", 48, 0.1)
        s.ring(0, 9, z + 0.8, 2.9, 0.14, "gold" if level == 2 else "cyan", 48, 0.03)
    for turn in range(0, 360, 60):
        with s.at(0, 9, 0, turn + 30):
            s.beam((3.6, 0, 0.6), (3.2, 0, 15), 0.55, "pale")
            s.beam((5.2, 0, 0.6), (3.5, 0, 4.4), 0.6, "armour")
    for x, turn in ((-8.4, -34), (8.4, 34)):
        rooms.console(s, x, 4, turn, 3.4)
    s.build("key")
    lamp("POINT", (0, 4.6, 6), "#7fdcf4", 2800, size=1.5)
    lamp("POINT", (0, 9, 13), "#7fdcf4", 1500, size=1)
    lamp("POINT", (-9, 3, 2.6), AMBER, 160, size=0.3)
    camera((-3, -9, 3.6), (0, 9, 6.2), 24)


def research():
    """A specimen of light, taken apart in the air."""
    s = room(36)
    s.materials["panel"] = screen("panel", "#7fe6d0", 0.5)
    s.materials["strand"] = light_material("strand", "#5fe8d4", 2.2)
    s.materials["rung"] = light_material("rung", "#2fb8a4", 1.2)
    s.materials["grid"] = hologram("grid", "#5fe6d0", 0.5, 2)
    hall(s, 24, 10, 24, 5.6, strip="ice")
    s.tube(0, 7, 0, 3.2, 0.5, "armour", "grid", 48)
    s.ring(0, 7, 0.5, 3.0, 0.08, "ice", 64, 0.05)
    s.tube(0, 7, 8.2, 2.4, 1.8, "armour", sides=32, taper=1.6)
    s.ring(0, 7, 8.1, 2.3, 0.1, "ice", 64, 0.1)
    helix(s, 0, 7, 0.9, 1.25, 7.0, 1.5)
    for radius, tip in ((2.5, 18), (3.1, -24)):
        with s.at(0, 7, 4.4, 30, tilt=tip, roll=tip):
            s.ring(0, 0, 0, radius, 0.03, "rung", 96, 0.03)
            s.dome(radius, 0, -0.1, 0.16, "gold", 12, 4)
    for side in (-1, 1):
        for i in range(4):
            x, y = side * 8.4, 4 + i * 5.4
            s.tube(x, y, 0, 1.3, 0.7, "armour", "serum", 24)
            s.tube(x, y, 0.7, 1.05, 3.6, "glass", sides=24)
            s.tube(x, y, 4.3, 1.3, 0.8, "armour", sides=24)
            s.tube(x, y, 4.22, 1.0, 0.08, "ice", sides=20)
            s.dome(x, y, 1.6, 0.5, "serum", 14, 5, 2)
        with s.at(side * 4.6, 4.4, 0, side * -32):
            s.face([(-1.3, 0, 1.5), (1.3, 0, 1.5), (1.3, 0.2, 3.3), (-1.3, 0.2, 3.3)], "panel")
            s.block(0, 0.1, 0, 0.3, 0.3, 1.5, "dark")
    s.build("key")
    lamp("POINT", (0, 5.2, 4.4), "#6fe8d4", 900, size=1)
    lamp("AREA", (0, 20, 9), "#6fdcc8", 900, (0, 8, 2), 6)
    lamp("AREA", (-6, -4, 8), "#b4d4dc", 420, (0, 7, 2), 3)
    lamp("POINT", (6, 2, 2), AMBER, 60, size=0.2)
    camera((-2.2, -7, 2.9), (0, 7, 4.4), 25)


def training():
    """A man-high suit on its stand, and the range behind it."""
    s = room(37)
    s.materials["aim"] = hologram("aim", AMBER, 0.7)
    s.materials["own"] = hologram("own", CYAN, 1.2)
    hall(s, 22, 9, 40, 5.5, strip="amber")
    for index, x in enumerate((-5.2, -1.8, 1.6, 5.0)):
        s.block(x, 3.4, 0, 2.4, 0.3, 1.0, "armour", "pale", cut=0.05)
        s.block(x, 3.22, 0.86, 2.2, 0.04, 0.05, "gold")
        with s.at(x, 1.8, 0, 180, 1.35):
            trooper(s)
        if index % 2:
            s.beam((x + 0.2, 3.6, 1.9), (x * 0.8, 30, 2.2), 0.035, "cyan")
        with s.at(x * 0.9, 18 + index * 3, 0.4, scale=2.1):
            trooper(s)
            s.tube(0, 0, 0, 0.62, 0.08, "gold", sides=6)
            s.tube(0, 0, 0, 0.66, 2.0, "aim", sides=6)
    for i in range(8):
        for side in (-1, 1):
            s.block(side * 8.4, i * 4.6 + 6, 0, 0.12, 2.6, 0.03, "gold")
    s.build("key")
    for y in (2, 14, 26):
        lamp("AREA", (0, y, 8.4), "#b4d0da", 560, (0, y + 2, 0), 3)
    lamp("POINT", (0, 20, 3), AMBER, 900, size=1)
    lamp("AREA", (-6, -5, 5), "#9fc4d2", 260, (0, 2, 1), 2)
    camera((-3.4, -5.4, 3.3), (0.6, 8, 2.3), 26)


def tournament():
    """The arena from the fighters' gate."""
    rooms.arena()
    lamp("AREA", (0, 12, 8.6), "#dcecf4", 1400, (0, 12, 0), 3)
    for side, shade in ((-1, CYAN), (1, AMBER)):
        lamp("POINT", (side * 6, 8, 4), shade, 500, size=0.6)
    camera((-4.5, -3.6, 4.4), (0, 13, 3.8), 20)


HALLS = {build.__name__: build for build in (crew, forge, alloy, energy, research, training, tournament)}


def inside(name):
    empty_scene("#16323c", 0.4)
    HALLS[name]()
    mist(6, 80)
    return ("key",), "#0f3c41", 0.7, None
