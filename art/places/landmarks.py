"""What stands out on a map. Each is built round the origin, within about eight metres, and returns its light."""
import math

from battlefields import dropship
from kit import AMBER, CYAN, polygon
from nature import crystal, fern


def around(count, chance):
    return [(math.cos(a), math.sin(a)) for a in (math.tau * (i + chance.uniform(-0.25, 0.25)) / count for i in range(count))]


def horn(s, way, start, end, tall, thick, side, bulge=1.0):
    """A rib or a root: it rises at `start` metres from the middle, in the direction `way`, and ends at `end`."""
    rings = []
    for step in range(11):
        t = step / 10
        far, width = start + (end - start) * t * t + bulge * math.sin(math.pi * t), thick * (1 - t) ** 0.7 * (1 + 0.16 * (step % 2)) + 0.02
        rings.append([(way[0] * far + x, way[1] * far + y, tall * math.sin(t * 1.4) - 0.4) for x, y in polygon(width, 9)])
    s.loft(rings, side)


def pad(s, mood):
    """The fleet's landing place."""
    s.tube(0, 0, -0.6, 6.4, 0.85, "dark", "floor", sides=8)
    s.ring(0, 0, 0.25, 5.4, 0.12, "guide", 8, 0.03)
    dropship(s, 0.2, 0, 0.2, -25, 0.85)
    for x, y in around(6, s.random):
        with s.at(x * 7, y * 7, -0.2, s.random.uniform(0, 90)):
            s.block(0, 0, 0, 1.7, 1.0, 1.1, s.random.choice(("cargo", "crate")), cut=0.06)
    return CYAN


def outpost(s, mood):
    for (x, y), radius in zip([(0, 0), *around(4, s.random)], (2.9, 1.9, 1.5, 2.1, 1.3)):
        x, y = x * 5.4, y * 5.4
        s.tube(x, y, -0.5, radius, 2, "far", sides=20)
        s.dome(x, y, 1.5, radius, "pale", squash=0.6)
        s.ring(x, y, 1.3, radius + 0.12, 0.14, "warm", 24, 0.1)
        s.block(x, y - radius, 0, 1.0, 0.7, 1.2, "dark", "pale")
        s.block(x, y - radius - 0.36, 0.2, 0.6, 0.05, 0.8, "amber")
        if x or y:
            s.beam((0, 0, 0.5), (x, y, 0.5), 1.0, "armour")
    s.mast(0, 0, 3, 5, "pale", "red")
    s.clutter(-7, -6, 7, 6, -0.2, "cargo", 12, (0.5, 1.2), (0.6, 1.1))
    return AMBER


def wreck(s, mood):
    with s.at(0, 0, -1.9, s.random.uniform(190, 240), 1.5, tilt=14, roll=-14):
        dropship(s, 0, 0, 0, 0, 1)
    for x, y in around(46, s.random):
        far, size = s.random.uniform(3, 8), s.random.uniform(0.15, 0.6)
        with s.at(x * far, y * far, -0.1, s.random.uniform(0, 360), tilt=30):
            s.block(0, 0, 0, size * 2.4, size, size * 0.6, s.random.choice(("armour", "pale", "dark", "armour", "fire")))
    return "#ff8a3c"


def beacon(s, mood):
    s.prism(polygon(6.6, 8), [(-0.5, 1), (0.9, 0.94)], "armour", "floor")
    s.ring(0, 0, 0.9, 5.6, 0.12, "guide", 8, 0.04)
    s.prism(polygon(2.8, 8), [(0.9, 1.2), (3, 0.9), (9, 0.55), (9.4, 0.9), (10.2, 0.9), (10.6, 0.4)], "far", "dark")
    for height, radius in ((3, 2.7), (6, 2.2), (9.7, 2.62)):
        s.ring(0, 0, height, radius, 0.2, "cyan", 8, 0.16)
    for x, y in polygon(1, 4, math.pi / 4):
        s.beam((x * 5.6, y * 5.6, 0.6), (x * 1.4, y * 1.4, 7), 0.7, "pale")
    s.dome(0, 0, 10.6, 0.8, "ice")
    return CYAN


def spires(s, mood):
    crystal(s, 0, 0, 0, 9, 1.5, "gem", s.random)
    for count, far, tall in ((6, 2.4, 5.5), (13, 5, 2.6)):
        for x, y in around(count, s.random):
            size = s.random.uniform(0.6, 1.2)
            with s.at(x * far, y * far, 0, math.degrees(math.atan2(y, x)), tilt=22):
                crystal(s, 0, 0, 0, tall * size, tall * size * 0.19, s.random.choice(("gem", "shard")), s.random)
    return mood.glow


def great_tree(s, mood):
    s.prism(polygon(2.2, 11), [(-0.5, 1.3), (2, 0.8), (7, 0.55), (10, 0.7)], "bark")
    for way in around(11, s.random):
        horn(s, way, s.random.uniform(5.5, 7.5), 0.6, 5, 0.6, "bark", -1.6)
        s.dome(way[0] * 5, way[1] * 5 - 1, 0.3, s.random.uniform(0.3, 0.7), "glow", 10, 3, 0.6)
    for count, far, high in ((9, 4.4, 8.4), (5, 2.2, 9.8), (1, 0, 10.8)):
        for x, y in around(count, s.random):
            fern(s, x * far, y * far, high, 3.2, "leaf", s.random, 17)
            s.dome(x * far, y * far, high + 0.7, 0.3, "glow", 8, 3)
    return mood.glow


def nest(s, mood):
    s.prism(polygon(5.2, 18), [(-0.5, 1.15), (0.9, 0.85), (1.7, 0.6), (1.5, 0.48), (0.5, 0.36)], "stone", "glow")
    for count, start, end, tall, thick in ((9, 4.6, 2.0, 8, 0.75), (14, 6.4, 7.2, 2.8, 0.42)):
        for way in around(count, s.random):
            horn(s, way, start, end, tall * s.random.uniform(0.75, 1.15), thick, "bark")
    for x, y in around(16, s.random):
        s.dome(x * 5.8, y * 5.8, 0, s.random.uniform(0.4, 0.8), "sac", 12, 4, 1.6)
    return mood.glow


def gun_tower(s, mood):
    s.prism(polygon(1.7, 8, math.pi / 8), [(-0.5, 1.15), (2.2, 0.85), (2.5, 1), (2.9, 1)], "armour", "floor")
    s.ring(0, 0, 2.3, 1.72, 0.1, "guide", 8, 0.12)
    with s.at(0, 0, 2.9, s.random.uniform(0, 360)):
        s.block(0, 0, 0, 1.7, 1.4, 0.8, "pale", cut=0.25)
        for side in (-0.3, 0.3):
            s.beam((0.6, side, 0.45), (2.7, side, 1.1), 0.17, "dark")
    return CYAN


def citadel(s, mood):
    """A fortress's core: a reactor in a ring of bastions, its gate to the south."""
    s.prism(polygon(7.2, 8, math.pi / 8, 0.8), [(-0.5, 1.04), (1.0, 0.96)], "armour", "floor")
    s.prism(polygon(4.4, 8, math.pi / 8, 0.85), [(1, 1.08), (3.2, 0.92), (3.3, 0.98), (3.7, 0.98)], "keep", "armour")
    s.tube(0, 0, 3.7, 2.7, 0.7, "keep", "dark", 24)
    s.ring(0, 0, 4.4, 2.45, 0.22, "cyan", 32, 0.08)
    s.dome(0, 0, 4.4, 1.75, "core", squash=0.85)
    for x, y in polygon(1, 6):
        s.beam((x * 2.6, y * 2.6, 4.3), (x * 1.7, y * 1.7, 5.7), 0.34, "pale")
        s.beam((x * 1.7, y * 1.7, 5.7), (x * 0.7, y * 0.7, 6.2), 0.26, "pale")
    for side in (-1, 1):
        s.block(side * 5.6, 1.6, 1, 2.4, 2.8, 3.6, "keep", "pale", cut=0.25)
        s.mast(side * 5.6, 1.6, 4.6, 2.6, "pale", "red")
        with s.at(side * 5.2, -3.4, 0.3, scale=0.72):
            gun_tower(s, mood)
    s.block(0, -4.3, 1, 3.4, 1.8, 2.1, "armour", "pale", cut=0.3)
    s.block(0, -5.22, 1, 2.0, 0.06, 1.35, "amber")
    for step in range(4):
        s.block(0, -5.5 - step * 0.45, -0.3, 2.8, 0.5, 1.25 - step * 0.28, "pale")
    return CYAN


def tanks(s, mood):
    for x, y in ((-2.6, 1.8), (2.2, 2.4), (0, -2.2)):
        s.tube(x, y, -0.4, 2.1, 3.2, "pale", sides=48)
        s.dome(x, y, 2.8, 2.1, "pale", 48, squash=0.3)
        s.ring(x, y, 1.7, 2.14, 0.1, "cargo", 48, 0.5)
        for level in (0.7, 2.7):
            s.ring(x, y, level, 2.17, 0.1, "armour", 48, 0.12)
        s.block(x, y, 3.3, 0.5, 0.5, 0.35, "dark", "amber")
        s.beam((x, y, 0.5), (5, -2, 0.5), 0.4, "dark")
    s.block(5, -2, -0.3, 2, 2.4, 1.9, "keep", "crate", cut=0.15)
    return AMBER


def derrick(s, mood):
    s.block(0, 0, -0.5, 6, 6, 1.0, "dark", "floor", cut=0.15)
    s.ring(0, 0, 0.5, 1.3, 0.35, "amber", 20, 0.1)
    s.tube(0, 0, 0.5, 0.35, 8, "pale", sides=24)
    levels = [[(x, y, 0.5 + 1.9 * level) for x, y in polygon(3 - 0.52 * level, 4, math.pi / 4)] for level in range(5)]
    for low, high in zip(levels, levels[1:]):
        for i in range(4):
            s.beam(low[i], high[i], 0.28, "cargo")
            s.beam(low[i], high[i - 1], 0.13, "cargo")
            s.beam(high[i], high[i - 1], 0.16, "cargo")
    s.block(0, 0, 8.1, 1.7, 1.7, 0.7, "pale", cut=0.15)
    s.mast(0, 0, 8.8, 1.2, "pale", "red")
    s.block(4.2, -1, -0.3, 2.2, 3, 2, "keep", "pale", cut=0.15)
    return AMBER


def refinery(s, mood):
    """Ore goes in on the left, charge on the right."""
    s.block(0, 0, -0.5, 14.5, 8.4, 1.0, "dark", "floor", cut=0.2)
    s.block(0, 0.6, 0.5, 6.4, 5, 2.9, "keep", "armour", cut=0.3)
    s.plates(-2.8, -1.5, 2.8, 2.7, 3.4, "dark", ["pale", "armour", "cargo"], least=0.9)
    s.block(0, -1.93, 0.5, 2.8, 0.06, 1.6, "amber")
    for x in (-1.9, 0, 1.9):
        s.tube(x, 2, 3.4, 0.6, 2.9 - abs(x) * 0.4, "pale", "warm", 32, 0.8)
    for x, shade in ((-5.2, "warm"), (5.2, "guide")):
        for y in (-1.9, 1.9):
            s.tube(x, y, 0.5, 1.55, 1.9, "pale", "dark", 48)
            s.ring(x, y, 2.4, 1.6, 0.35, "armour", 48, 0.25)
            s.ring(x, y, 1.3, 1.61, 0.1, "armour", 48, 0.12)
            s.dome(x, y, 2.4, 1.15, shade, squash=0.4)
            s.beam((x, y, 1.7), (0, y * 0.5, 1.7), 0.55, "cargo")
    return AMBER


def carcass(s, mood):
    """What is left of a beast as long as a ship."""
    for i in range(11):
        size = math.sin(math.pi * (i + 2.5) / 14)
        with s.at(i * 1.25 - 5.5, 0.5 * math.sin(i * 0.5), 0):
            s.block(0, 0, 3.9 * size - 0.7, 1.05, 0.9, 0.8, "bone", cut=0.25)
            for side in (-1, 1):
                horn(s, (0, side), 3.3 * size, 0.2, 4.1 * size, 0.4, "bone", 0.7 * size)
    with s.at(-7.3, 0, 0):
        s.dome(0, 0, 0, 1.8, "bone", 12, 5, 1.2)
        for side in (-1, 1):
            horn(s, (-0.8, side * 0.6), 1.2, 3.8, 2.2, 0.45, "bone")
            s.dome(-0.6, side * 1.25, 0.9, 0.42, "glow", 10, 3)
    for x, y in around(9, s.random):
        s.dome(x * 3.6, y * 1.3, 0, s.random.uniform(0.35, 0.7), "sac", 12, 4, 1.5)
    return mood.glow
