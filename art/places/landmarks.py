"""What stands out on a chapter's map. Each is built round the origin, within about eight metres, and returns its light."""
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
