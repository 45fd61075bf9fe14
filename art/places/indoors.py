"""The activities that are told inside the ship."""
import math

from mathutils import Vector

import rooms
from battlefields import dropship
from kit import AMBER, CYAN, camera, empty_scene, hologram, lamp, light_material, machined, mist, molten, plated, polygon, screen
from rooms import hall, helix, room


def works(seed):
    """A room whose machines are seen from near."""
    s = room(seed)
    s.materials |= {
        "armour": machined("armour", "#50606a"),
        "pale": machined("pale", "#98a6ac", roughness=0.26),
        "dark": machined("dark", "#242d33", roughness=0.42),
        "wall": plated("wall", "#2a363e", size=2.2),
        "coat": machined("coat", "#2f6470", metallic=0.3, roughness=0.4),
        "brass": machined("brass", "#b47c3c", roughness=0.28),
        "spark": light_material("spark", "#ffc070", 9),
        "melt": molten("melt", 3.2),
        "crust": molten("crust", 1.5, 0.6, 0.56),
    }
    return s


def sparks(s, x, y, z, count, speed, floor=0.0):
    """Drops of metal on their way down, drawn as long as a shutter sees them."""
    for _ in range(count):
        turn, out, up = s.random.uniform(0, math.tau), speed * s.random.uniform(0.15, 1) ** 0.7, speed * s.random.uniform(0.05, 1.1)
        start, wide = 0.05 + 0.75 * s.random.random(), s.random.uniform(0.01, 0.03)
        way = [
            (x + math.cos(turn) * out * t, y + math.sin(turn) * out * t, z + up * t - 4.9 * t * t)
            for t in (start, start + 0.02, start + 0.04, start + 0.06)
        ]
        if way[-1][2] > floor:
            s.line(way, [wide * 0.3, wide, wide, wide * 0.4], "spark", 5)


def trooper(s):
    """Armed and at ease, facing -y."""
    for side in (-1, 1):
        hip, knee, heel = (side * 0.13, 0, 0.92), (side * 0.17, -0.05, 0.5), (side * 0.19, 0.02, 0.08)
        s.line([hip, knee], [0.23, 0.17], "armour", 12)
        s.line([knee, heel], [0.19, 0.14], "pale", 12)
        s.block(knee[0], -0.12, 0.44, 0.15, 0.08, 0.16, "pale", cut=0.03)
        s.block(heel[0], -0.05, 0, 0.17, 0.34, 0.13, "dark", cut=0.04)
        shoulder, elbow, hand = (side * 0.33, 0, 1.42), (side * 0.4, -0.06, 1.12), (side * 0.1, -0.3, 1.06 + side * 0.1)
        s.line([shoulder, elbow], [0.17, 0.13], "armour", 12)
        s.line([elbow, hand], [0.16, 0.11], "pale", 12)
        s.dome(side * 0.34, 0, 1.38, 0.17, "pale", 16, 5)
    s.prism(polygon(0.3, 16, squash=0.72), [(0.84, 0.62), (1.0, 0.6), (1.3, 1), (1.5, 0.72), (1.54, 0.4)], "armour", "dark")
    s.block(0, -0.19, 1.2, 0.34, 0.1, 0.24, "pale", cut=0.05)
    s.block(0, 0.24, 1.02, 0.36, 0.2, 0.46, "dark", cut=0.05)
    s.beam((-0.34, -0.36, 0.92), (0.36, -0.34, 1.3), 0.075, "dark")
    s.block(0, -0.36, 1.02, 0.22, 0.08, 0.16, "dark")
    s.tube(0, 0, 1.52, 0.13, 0.12, "pale", sides=16)
    s.dome(0, 0, 1.63, 0.145, "pale", 16, 6)
    s.block(0, -0.125, 1.58, 0.2, 0.05, 0.06, "cyan")


def crew():
    """Troops stand in ranks before their craft."""
    s = works(31)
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
    """A press closes on a glowing billet, fresh from the furnace behind it."""
    s = works(33)
    s.materials["billet"] = molten("billet", 0.8, 0.7, 0.5)
    s.materials["hearth"] = molten("hearth", 0.6, 2.6, 0.45)
    hall(s, 24, 10, 19, 6, strip="warm")
    # The press.
    s.prism(polygon(3.4, 8, math.pi / 8, 0.62), [(0, 1), (0.5, 1), (0.7, 0.94), (1.5, 0.86), (1.6, 0.84)], "coat", "dark")
    s.block(0, 0, 1.6, 3.0, 1.9, 0.5, "armour", cut=0.1)
    s.block(0, 0, 2.1, 2.3, 1.5, 0.5, "pale", cut=0.08)
    for x in (-2.3, 2.3):
        for y in (-0.95, 0.95):
            s.tube(x, y, 1.5, 0.2, 8, "pale", sides=28)
            s.tube(x, y, 1.5, 0.36, 0.4, "dark", sides=6)
            s.tube(x, y, 3.75, 0.38, 1.25, "armour", sides=28)
            s.tube(x, y, 3.7, 0.41, 0.08, "brass", sides=28)
    s.block(0, 0, 3.1, 2.1, 1.4, 0.5, "pale", cut=0.08)
    s.block(0, 0, 3.6, 3.0, 1.9, 0.4, "armour", cut=0.1)
    s.block(0, 0, 3.95, 5.3, 2.3, 0.9, "coat", cut=0.16)
    s.block(0, -1.17, 4.3, 3.4, 0.05, 0.07, "gold")
    for x in (-1.1, 1.1):
        s.tube(x, 0, 4.8, 0.34, 5, "pale", sides=28)
        s.tube(x, 0, 4.85, 0.5, 0.3, "brass", sides=28)
        s.line([(x * 2, -0.9, 4.9), (x * 2.3, -1.3, 5.6), (x * 2.2, -0.9, 7)], 0.12, "dark")
    # The billet, and the arm that feeds it.
    lengths = [(-2.7, 0.44), (-2.6, 0.54), (-1.3, 0.54), (-1.1, 0.48), (1.05, 0.48), (1.25, 0.56), (1.75, 0.56), (1.85, 0.46)]
    s.line([(x, 0, 2.85) for x, _ in lengths], [wide for _, wide in lengths], "billet", 28)
    s.line([(-9.5, -0.4, 4.9), (-6.6, -0.3, 4.4), (-4.3, 0, 2.85)], 0.62, "coat", 16)
    s.line([(-9.5, -0.8, 5.1), (-6.7, -0.9, 4.9), (-4.9, -0.6, 3.5)], 0.11, "dark")
    s.line([(-6.4, -0.3, 3.9), (-4.6, 0, 2.7)], 0.2, "pale", 16)
    for place, radius in (((-6.6, -0.3, 4.4), 0.58), ((-4.3, 0, 2.85), 0.46)):
        with s.at(*place, roll=90, scale=radius):
            s.tube(0, 0, -1, 1, 2, "armour", "dark", 48)
            s.ring(0, 0, 1, 0.96, 0.2, "pale", 48, 0.08)
            s.tube(0, 0, 1, 0.3, 0.2, "brass", sides=6)
            for x, y in polygon(0.55, 6):
                s.tube(x, y, 1, 0.09, 0.1, "pale", sides=6)
    s.line([(-4.3, 0, 2.85), (-3.5, 0, 2.85)], 0.5, "dark", 8)
    for side in (-1, 1):
        s.line([(-3.6, 0, 2.85 + side * 0.15), (-3.2, 0, 2.85 + side * 0.46), (-2.2, 0, 2.85 + side * 0.34)], [0.3, 0.26, 0.16], "armour", 8)
    # The furnace.
    with s.at(-3.4, 18.4, 3.1, roll=90):
        s.tube(0, 0, 0, 2.6, 0.1, "hearth", sides=64)
        s.ring(0, 0, 0, 3.4, 0.8, "dark", 64, 1.0)
        s.ring(0, 0, 1.0, 3.2, 0.34, "armour", 64, 0.2)
        for turn in range(0, 360, 30):
            with s.at(turn=turn):
                s.block(3.2, 0, 0.9, 0.7, 0.5, 0.4, "brass", cut=0.08)
    for x in (-1.2, 1.2):
        sparks(s, x, -0.6, 2.9, 200, 5)
    s.build("key")
    lamp("POINT", (-0.2, -1.7, 2.9), "#ff8434", 60, size=0.5)
    lamp("AREA", (-3.6, 16.5, 4), "#ff6a28", 2600, (0, 0, 2), 4)
    lamp("AREA", (-5, -7, 8), "#a9c8d6", 700, (0, 0, 3), 3)
    lamp("AREA", (8, 5, 8), "#7fd0e4", 900, (0, 0, 4), 2)
    camera((-2.8, -10.4, 3.9), (0, 0, 2.3), 26)


def ladle(s):
    """Hangs on its trunnions, full to the lip that looks to -x."""
    s.prism(polygon(2.5, 64), [(-2.6, 0.5), (-2.5, 0.72), (-2.2, 0.8), (1.5, 1), (1.7, 1.07), (1.95, 1.07), (1.95, 0.93), (1.5, 0.9)], "dark", "melt")
    for z, thick in ((-1.5, 0.16), (0.1, 0.34), (1.1, 0.16)):
        s.ring(0, 0, z, 2.5 * (0.8 + 0.2 * (z + 2.2) / 3.7) + 0.12, 0.3, "armour", 64, thick)
    for turn in range(15, 360, 30):
        with s.at(turn=turn):
            s.block(2.42, 0, 0.16, 0.16, 0.2, 0.22, "brass", cut=0.04)
    s.loft([[(-2.2, -0.8, 1.2), (-2.2, 0.8, 1.2), (-2.2, 0.8, 1.95), (-2.2, -0.8, 1.95)], [(-3.3, -0.4, 1.7), (-3.3, 0.4, 1.7), (-3.3, 0.4, 1.95), (-3.3, -0.4, 1.95)]], "dark", "dark")
    s.block(-2.8, 0, 1.94, 1.3, 0.5, 0.06, "melt")


def alloy():
    """A ladle fills the moulds that pass beneath it."""
    s = works(34)
    hall(s, 30, 15, 34, 7, strip="warm")
    middle = 1.6, 7, 6.9
    with s.at(*middle, tilt=-24):
        ladle(s)
        lip = s.matrix @ Vector((-3.2, 0, 2.0))
    for side in (-1, 1):
        x, y, z = middle[0], middle[1] + side * 2.75, middle[2] + 0.3
        with s.at(x, y, z, roll=90):
            s.tube(0, 0, -0.3, 0.55, 0.6, "pale", "brass", 32)
        s.beam((x, y + side * 0.25, z - 0.7), (x, y + side * 0.25, z + 5), 0.5, "coat")
        for link in range(10):
            with s.at(x, y + side * 0.25, z + 5.1 + link * 0.42, link * 90):
                s.block(0, 0, 0, 0.3, 0.12, 0.5, "dark", cut=0.05)
    s.beam((middle[0], 3.4, 11.9), (middle[0], 10.6, 11.9), 0.8, "coat")
    fall = [lip + Vector((-1.1 * t, 0, -4.9 * t * t)) for t in (math.sqrt((lip.z - 1.5) / 4.9) * i / 14 for i in range(15))]
    s.line(fall, [0.66 - 0.024 * i for i in range(15)], "melt", 20)
    pour = fall[-1].x
    for i in range(-7, 8):
        x = pour + i * 2.3
        s.block(x, 7, 0.75, 2.0, 2.5, 0.75, "armour", "dark", cut=0.1)
        s.block(x, 7, 1.42, 1.6, 2.1, 0.1, "dark" if i < 0 else "melt" if i < 2 else "crust" if i < 5 else "pale", cut=0.04)
        s.block(x, 5.72, 1.0, 0.5, 0.08, 0.2, "brass", cut=0.03)
    s.block(pour, 7, 0.35, 40, 1.9, 0.4, "dark")
    for i in range(-16, 17):
        with s.at(pour + i * 1.15, 5.9, 0.5, roll=90):
            s.tube(0, 0, 0, 0.24, 0.3, "pale", "brass", 20)
    # What is cast already.
    for x, y in ((-10.5, 14), (-10.5, 20), (10.5, 14), (10.8, 21), (-6.8, 25)):
        for level in range(4):
            for place in range(4 - level):
                s.block(x + (place - (3 - level) / 2) * 1.3, y, level * 0.62, 1.2, 2.8, 0.58, "crust" if (x, level) == (10.5, 3) else "pale", cut=0.12, lean=0.06)
    sparks(s, pour, 6.9, 1.7, 520, 5.6)
    s.build("key")
    lamp("POINT", (pour, 5.0, 2.8), "#ff8a40", 1700, size=0.8)
    lamp("POINT", (middle[0] - 1, 6, 11), "#ff8a40", 1200, size=1)
    lamp("AREA", (0, 30, 10), "#ff7a3c", 1800, (0, 6, 2), 8)
    lamp("AREA", (-8, -6, 11), "#a9c8d6", 1900, (1, 7, 5), 4)
    lamp("AREA", (12, 4, 12), "#7fd0e4", 1500, (1, 7, 6), 3)
    camera((-3.2, -11.4, 4.6), (0.2, 7, 5.2), 26)


def energy():
    """The reactor: a column of light between its coils."""
    s = works(35)
    s.materials["plasma"] = light_material("plasma", "#7fe9ff", 3.4)
    s.materials["veil"] = hologram("veil", CYAN, 0.5)
    s.materials["panel"] = screen("panel", CYAN, 0.4)
    hall(s, 32, 17, 28, 7, strip="guide")
    with s.at(0, 9):
        s.prism(polygon(6.6, 64), [(0, 1), (0.35, 1), (0.5, 0.97), (0.6, 0.9)], "armour", "dark")
        s.ring(0, 0, 0.58, 5.7, 0.12, "guide", 96, 0.06)
        s.prism(polygon(2.9, 64), [(0.6, 1.25), (1.3, 1.1), (1.6, 0.9), (1.7, 0.6)], "pale", "dark")
        s.tube(0, 0, 1.6, 0.42, 16, "plasma", sides=32)
        s.tube(0, 0, 1.6, 1.15, 16, "veil", sides=48)
        for level in range(6):
            z = 3.0 + level * 2.2
            s.prism(polygon(3.0, 64), [(z - 0.5, 0.86), (z - 0.34, 1), (z + 0.34, 1), (z + 0.5, 0.86)], "coat", "dark")
            s.ring(0, 0, z - 0.3, 3.06, 0.1, "brass", 64, 0.16)
            s.ring(0, 0, z + 0.14, 3.06, 0.1, "brass", 64, 0.16)
            s.ring(0, 0, z - 0.05, 3.04, 0.06, "ice", 64, 0.08)
            for turn in range(10, 370, 20):
                with s.at(turn=turn):
                    s.block(2.9, 0, z + 0.34, 0.34, 0.2, 0.22, "pale", cut=0.05)
        for turn in range(0, 360, 60):
            with s.at(turn=turn):
                s.line([(3.5, 0, 0.4), (3.5, 0, 17)], 0.34, "pale", 20)
                s.prism([(3.1, -0.5), (4.5, -0.5), (4.5, 0.5), (3.1, 0.5)], [(0.5, 1), (1.7, 0.97), (2.0, 0.9)], "armour")
                s.block(4.4, 0, 0.9, 0.1, 0.5, 0.07, "warm")
                s.line([(4.3, 0.3, 1.2), (5.6, 0.5, 1.5), (6.7, 0.6, 0.7), (9, 0.9, 0.25), (15, 1.5, 0.25)], 0.5, "dark", 16)
                s.line([(4.3, -0.3, 1.0), (5.4, -0.4, 1.2), (6.5, -0.4, 0.6), (9, -0.2, 0.2), (15, 0, 0.2)], 0.3, "brass", 16)
    for x, turn in ((-9.4, 148), (9.4, 212)):
        rooms.console(s, x, 6, turn, 3.4)
    s.build("key")
    lamp("POINT", (0, 4.8, 6), "#7fdcf4", 900, size=1.5)
    lamp("POINT", (0, 9, 15.5), "#7fdcf4", 1500, size=1)
    lamp("AREA", (-9, -6, 12), "#a9c8d6", 2600, (0, 9, 6), 4)
    lamp("AREA", (14, 8, 9), AMBER, 1500, (0, 9, 6), 2)
    camera((-3, -9, 3.8), (0, 9, 6.4), 25)


def research():
    """A specimen of light, taken apart in the air."""
    s = works(36)
    s.materials["panel"] = screen("panel", "#7fe6d0", 0.5)
    s.materials["strand"] = light_material("strand", "#5fe8d4", 2.2)
    s.materials["rung"] = light_material("rung", "#2fb8a4", 1.2)
    s.materials["cell"] = hologram("cell", "#5fe8d4", 0.7)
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
            s.tube(x, y, 0, 1.3, 0.7, "armour", "serum", 64)
            s.tube(x, y, 0.7, 1.05, 3.6, "glass", sides=64)
            s.tube(x, y, 4.3, 1.3, 0.8, "armour", "pale", sides=64)
            s.ring(x, y, 4.5, 1.34, 0.1, "brass", 64, 0.08)
            s.ring(x, y, 0.5, 1.34, 0.1, "brass", 64, 0.08)
            s.tube(x, y, 4.22, 1.0, 0.08, "ice", sides=20)
            for radius, shade in ((0.62, "cell"), (0.5, "cell"), (0.2, "rung")):
                with s.at(x, y, 2.4 + 0.1 * i, scale=radius):
                    s.prism(polygon(1, 32), [(1.25 * math.sin(a), math.cos(a) + 0.01) for a in (math.pi * (t / 12 - 0.5) for t in range(13))], shade)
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
    s = works(37)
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
