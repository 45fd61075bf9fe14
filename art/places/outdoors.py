"""The activities that lead outside: a land seen from a man's height, and what happens there."""
import math
from collections import namedtuple

import numpy as np

from battlefields import dropship
from campaigns import BATTLES, burst, insect, tank
from chapters import MOODS
from ground import Ground, curve, tone
from kit import AMBER, CYAN, Shape, camera, colour, empty_scene, exhaust, finish_light, lamp, light_material, machined, mist, new_material, plated, polygon
from landmarks import around, citadel, derrick, gun_tower, nest, outpost, refinery, spires, tanks
from lands import FIRE, LANDS, Land, varied
from nature import soil

PAGE = {"width": 1700, "height": 1000}
VIEW = -31  # metres north of the subject, where the viewer stands

# `hour` is the sky at the horizon and above; `sun` the place that the sun shines from.
Trip = namedtuple("Trip", "land mood show hour sun eye lens", defaults=((-62, 30, 22), (-3, 8.5), 27))


def convoy(land, thing, count, start, step, size=1.2, light=None):
    """Vehicles in a row on the road to the subject."""
    (mesh,) = land.kinds(thing, 1)
    turn = math.atan2(step[1], step[0])
    for index in range(count):
        x, y = start[0] + step[0] * index, start[1] + step[1] * index
        land.put(mesh, x, y, size, turn)
        land.ground.take(x, y, 2)
        if light:
            land.ground.lamp(x, y, tone(light), 1.6, 2.5)


def hauler(s):
    """Near enough to the viewer to need wheels and lamps."""
    for x in (-1.0, -0.45, 0.85):
        for side in (-1, 1):
            with s.at(x, side * 0.36, 0.16, roll=90):
                s.tube(0, 0, -0.12, 0.25, 0.24, "dark", "armour", 14)
    s.block(0, 0, 0.26, 2.7, 0.5, 0.14, "dark")
    s.block(-0.42, 0, 0.4, 1.75, 0.82, 0.78, s.random.choice(("cargo", "crate")), cut=0.06)
    for x in (-1.05, -0.42, 0.2):
        s.block(x, 0, 0.38, 0.08, 0.88, 0.84, "pale", cut=0.06)
    s.block(0.95, 0, 0.32, 0.66, 0.78, 0.76, "pale", cut=0.16)
    s.block(1.18, 0, 0.74, 0.18, 0.6, 0.2, "dark")
    s.block(0.95, 0, 1.08, 0.12, 0.5, 0.06, "amber")
    for side in (-1, 1):
        s.block(1.28, side * 0.26, 0.44, 0.05, 0.14, 0.09, "ice")
        s.block(-1.31, side * 0.3, 0.5, 0.04, 0.12, 0.08, "red")


def crystalline(name, shade):
    """Light caught in a crystal: brighter along its flaws and towards its edges."""
    material, n = new_material(name)
    place = n("Mapping", n("NewGeometry").outputs["Position"], None, (0.5, 0.3, 0.2), (1, 1, 0.35))
    flaws = n("MapRange", n("TexNoise", place, None, 1.6, 5.0, 0.6, 1.5), 0.35, 0.72, 0.03, 0.55)
    edge = n.math("MULTIPLY", n.math("POWER", n("LayerWeight", 0.4).outputs["Facing"], 2.0), 0.5)
    inputs = {"Base Color": colour(shade), "Roughness": 0.12, "Specular": 0.8, "Emission": colour(shade), "Emission Strength": n.math("ADD", flaws, edge)}
    n("OutputMaterial", n("BsdfPrincipled", inputs=inputs))
    material.cycles.sample_as_light = False
    return material


def flight(s, places):
    for x, y, z, turn, size in places:
        with s.at(x, y, z, turn, roll=s.random.uniform(-14, 14), tilt=-4):
            dropship(s, 0, 0, 0, 0, size)


def fortress(land, s):
    with s.at(scale=1.25):
        light = citadel(s, land.mood)
    for x, y in ((-12, -3), (12.5, -2), (-9, 9), (11, 10)):
        with s.at(x, y, 0, scale=1.2):
            land.ground.lamp(x, y, tone(gun_tower(s, land.mood)), 3, 3)
        land.ground.level(x, y, 3)
    flight(s, [(-13, 14, 10, 20, 0.8), (-21, 22, 11.5, 24, 0.8)])
    return light


def expedition(land, s):
    with s.at(scale=1.35):
        light = spires(s, land.mood)
    convoy(land, hauler, 4, (-14, -16), (3.6, 3.1), light=AMBER)
    with s.at(-10, 7, 0, scale=0.7):
        land.ground.lamp(-10, 7, tone(outpost(s, land.mood)), 6, 3)
    land.ground.level(-10, 7, 6)
    return light


def target(land, s):
    with s.at(scale=1.3):
        light = nest(s, land.mood)
    for x, y, size in ((-5.5, -5, 1.5), (5, -6.5, 1.1), (-8.5, -1, 0.9)):
        burst(s, x, y, size)
        land.ground.lamp(x, y, tone(FIRE), 4, 8)
    (mesh,) = land.kinds(tank, 1)
    for index, (x, y) in enumerate(((-17, -14), (-13.5, -17), (-20, -9.5))):
        land.put(mesh, x, y, 1.5, 0.85 - index * 0.12)
        s.beam((x + 1.8, y + 1.9, 1.6), ((-5.5, 5, -8.5)[index], (-5, -6.5, -1)[index], 0.8), 0.05, "tracer")
    (mesh,) = land.kinds(insect, 1)
    for _ in range(26):
        x, y = land.chance.gauss(0, 7), land.chance.uniform(-12, -6)
        land.put(mesh, x, y, land.chance.uniform(0.6, 1.3), math.pi * 1.25 + land.chance.uniform(-0.5, 0.5))
    return light


def haze(name, shade, strength):
    """A puff of lit dust: brightest in its middle."""
    material, n = new_material(name)
    middle = n.math("SUBTRACT", 1.0, n("LayerWeight", 0.5).outputs["Facing"])
    return finish_light(material, n, shade, n.math("MULTIPLY", n.math("POWER", middle, 2.0), strength))


def rocket(s, height, side="pale"):
    """Stands on its nozzles."""
    nose = [(height * (0.64 + 0.36 * math.sin(a)), 0.94 * math.cos(a) + 0.02) for a in (math.pi / 2 * i / 9 for i in range(10))]
    s.prism(polygon(1.25, 48), [(0, 0.8), (0.6, 1), (height * 0.62, 1), *nose], side)
    for level in (0.2, 0.46, 0.62):
        s.ring(0, 0, height * level, 1.3, 0.08, "paint", 48, 0.5)
    for level in (0.1, 0.33, 0.4, 0.56):
        s.ring(0, 0, height * level, 1.27, 0.06, "armour", 48, 0.1)
    for x, y in polygon(1, 4, math.pi / 4):
        s.beam((x * 1.2, y * 1.2, 3.2), (x * 2.4, y * 2.4, 0), 0.3, "paint")
        s.tube(x * 0.62, y * 0.62, -0.5, 0.42, 0.7, "dark", sides=24, taper=0.7)


def plume(x, y, z, length, width, shade="#ff8a3c"):
    """What a rocket rides on: a tail of light that points down."""
    for shade, strength, long, wide in ((shade, 3.2, length, width), ("#fff0d0", 9, length * 0.5, width * 0.45)):
        flame = Shape("Plume", {"flame": exhaust("plume", shade, strength, long)})
        rings = [(0, 0.7), (0.1, 1), (0.3, 0.95), (0.6, 0.6), (1, 0.1)]
        flame.loft([[(a, b, -far * long) for a, b in polygon(wide * size, 20)] for far, size in rings], "flame")
        flame.uvs = [(-point.z, 0) for point in flame.points]
        flame.build("glow").location = x, y, z


def launch(land, s):
    s.tube(0, 0, -0.6, 5.2, 1.2, "dark", "floor", sides=8)
    s.ring(0, 0, 0.6, 4.6, 0.12, "guide", 8, 0.03)
    with s.at(0, 0, 7):
        rocket(s, 11)
    plume(0, 0, 6.8, 9, 1.1)
    lamp("POINT", (0, 0, 4.8), "#ffb070", 9000, size=1.5)
    for x, y, tall in ((-13, 8, 10), (12, 12, 10)):
        s.tube(x, y, -0.6, 3.6, 1.0, "dark", "floor", sides=8)
        with s.at(x, y, 0.8):
            rocket(s, tall)
        for level in range(6):
            s.block(x + 2.4, y, level * 1.8, 1.0, 1.0, 0.25, "cargo")
            s.beam((x + 2.9, y, level * 1.8), (x + 1.9, y, level * 1.8 + 1.8), 0.14, "cargo")
        for edge in (1.95, 2.85):
            s.beam((x + edge, y, 0), (x + edge, y, 11), 0.2, "cargo")
        land.ground.lamp(x, y, tone(AMBER), 5, 3)
        land.ground.level(x, y, 4.5)
    dust = Shape("Dust", land.materials)
    for way in around(60, s.random):
        far = s.random.uniform(1, 9)
        dust.dome(way[0] * far, way[1] * far, -0.6, s.random.uniform(1.2, 3.2) * 9 / (far + 6), "dust", 24, 8, s.random.uniform(0.5, 1.1))
    dust.build("glow")
    return "#ff9a4c"


def mine(land, s):
    with s.at(-3.5, 1, 0, 12, 1.25):
        derrick(s, land.mood)
    with s.at(7.5, 3, 0, scale=1.0):
        spires(s, land.mood)
    with s.at(-13, 8, 0, scale=0.9):
        derrick(s, land.mood)
    convoy(land, hauler, 3, (-15, -12), (4.6, 2.2), light=AMBER)
    return AMBER


def harvest(land, s):
    with s.at(-5, 2, 0, scale=1.15):
        refinery(s, land.mood)
    with s.at(8, 2, 0, scale=1.1):
        tanks(s, land.mood)
    for row in (0, 3.2):
        convoy(land, hauler, 4, (-15 + row, -11 - row), (5.0, 1.4), light=AMBER)
    return AMBER


def gate(s, glow):
    """What somebody left here long before the fleet: a ring of stone, twice a man's height times five."""
    for step in range(26):
        turn = step * 360 / 26 + s.random.uniform(-2, 2)
        if step in (4, 5, 9):
            continue  # fallen out long ago
        with s.at(0, 0, 6.2, roll=90):
            with s.at(turn=turn):
                s.block(6.4, 0, -0.9, 1.9, 1.62, 1.8, "ancient", cut=0.14)
                if step % 2:
                    s.block(5.42, 0, -0.3, 0.1, 1.1, 0.6, glow)
                s.block(6.4, 0, 0.9, 0.9, 0.3, 0.06, glow)
    for side in (-1, 1):
        s.block(side * 7.6, 0, -0.5, 2.8, 3.4, 3.4, "ancient", cut=0.3, lean=0.3)
        s.block(side * 7.6, -1.68, 0.6, 1.0, 0.1, 1.6, glow)
    for step in range(4):
        s.block(0, -1 - step * 0.7, -0.6, 12 + step * 1.3, 4, 1.5 - step * 0.32, "ancient", cut=0.08)


def relic(land, s):
    with s.at(scale=0.92):
        gate(s, "glow")
    veil = Shape("Veil", land.materials)
    with veil.at(0, 0, 5.7, roll=90):
        for step in range(7):
            veil.ring(0, 0, step * 0.1, 4.8 - step * 0.62, 0.05, "veil", 64, 0.02)
    veil.build("glow")
    for x, y in around(9, s.random):
        with s.at(x * 11, y * 9 - 1, -0.5, s.random.uniform(0, 90), tilt=s.random.uniform(-16, 16)):
            s.block(0, 0, 0, 1.3, 1.3, s.random.uniform(1.5, 5), "ancient", cut=0.15)
    land.ground.lamp(0, -4, tone(land.mood.glow), 7, 10)
    lamp("POINT", (0, -2.5, 7), land.mood.glow, 1500, size=2)
    return land.mood.glow


def supply(land, s):
    """Containers come down on beams of light."""
    chance, beam = s.random, Shape("Beams", land.materials)
    for x, y, z, size in ((0, 0, 0, 2.4), (-6.5, 4, 0, 1.7), (6.5, 5, 0, 1.8), (-2, 9, 7.5, 1.6), (10, 12, 11, 1.6), (-11, 13, 12, 1.5)):
        with s.at(x, y, z, chance.uniform(-30, 30), size):
            s.block(0, 0, 0.15, 1.9, 1.9, 1.5, chance.choice(("crate", "cargo")), cut=0.22)
            for side in (-0.75, 0.75):
                s.block(side, 0, 0.1, 0.22, 2.02, 1.62, "pale", cut=0.2)
            s.block(0, -0.97, 0.6, 0.5, 0.06, 0.5, "amber")
            s.block(0, 0, 1.64, 0.6, 0.6, 0.08, "cyan")
            if z:
                s.prism(polygon(0.7, 8), [(-0.3, 0.6), (0.15, 1)], "dark")
                plume(x, y, z - 0.3 * size, 6, 0.75, "#4fb8ff")
        if not z:
            beam.tube(x, y, 0, 0.7 * size, 34, "beam", sides=24, taper=0.9)
            land.ground.lamp(x, y, tone(AMBER), 3.4, 6)
    beam.build("glow")
    with s.at(-13, 16, 19, 25):
        dropship(s, 0, 0, 0, 0, 1.3)
    return AMBER


def rune(s, size, side):
    """A sign of a few strokes between nine points, cut into a face that looks south."""
    spots = [(x * 0.5 * size, z * 0.62 * size) for x in (-1, 0, 1) for z in (-1, 0, 1)]
    here = s.random.choice(spots)
    for _ in range(s.random.randint(5, 7)):
        there = s.random.choice([spot for spot in spots if 0 < math.dist(spot, here) < 0.9 * size])
        s.beam((here[0], 0, here[1]), (there[0], 0, there[1]), 0.13 * size, side)
        here = there


def words(land, s):
    """Broken stones on which somebody has written; some signs still shine, and splinters hang in the air."""
    chance = s.random
    stones = [(0, 0, 10.5, 4, 0), (-7, 3, 7.5, 3.2, 16), (6.8, 2.5, 8, 3.4, -15), (-12.5, 8, 6, 3, 24), (13, 8, 6.5, 3, -22), (3.5, 13, 11, 4, 4)]
    for x, y, tall, wide, turn in stones:
        with s.at(x, y, -0.6, turn, tilt=chance.uniform(-6, 6), roll=chance.uniform(-6, 0)):
            cut, half = tall * chance.uniform(0.68, 0.82), wide / 2
            outline = [(-half, 0), (half, 0), (half * 0.94, cut), (half * 0.3, cut + (tall - cut) * 0.5), (-half * 0.2, tall), (-half * 0.9, tall * 0.93)]
            faces = [[(a, depth, b) for a, b in outline] for depth in (-0.55, 0.55)]
            s.loft(faces[::-1], "ancient", "ancient", "ancient")
            for level in range(int(cut / 2.9)):
                with s.at(0, -0.58, 2.2 + level * 2.9):
                    rune(s, 2.1, "glow" if chance.random() < 0.75 else "dark")
        land.ground.lamp(x, y - 2, tone(land.mood.glow), 3, 5)
    for _ in range(34):
        x, y, size = chance.gauss(0, 7), chance.uniform(-5, 3), chance.uniform(0.25, 0.9)
        with s.at(x, y, chance.uniform(1, 13), chance.uniform(-40, 40), tilt=chance.uniform(-40, 40)):
            s.prism(polygon(size, chance.choice((3, 4, 5)), chance.uniform(0, 6), 0.7), [(-0.08, 1), (0.08, 1)], "ancient")
            if size > 0.5:
                with s.at(0, -0.1, 0.12, roll=-90):
                    rune(s, size * 0.7, "glow")
    return land.mood.glow


def lattice(s, tall, wide, side):
    """Four posts and their braces."""
    posts, steps = polygon(wide * 0.7, 4, math.pi / 4), round(tall / wide)
    for i, post in enumerate(posts):
        s.beam((*post, 0), (*post, tall), wide * 0.13, side)
        for step in range(steps):
            low, high = tall * step / steps, tall * (step + 1) / steps
            s.beam((*post, low), (*posts[i - 1], high), wide * 0.07, side)
            s.beam((*post, high), (*posts[i - 1], high), wide * 0.07, side)


def crane(s, tall):
    """Its hook hangs over +x, with a girder on it."""
    s.block(0, 0, -0.4, 2.6, 2.6, 1.1, "dark", cut=0.2)
    lattice(s, tall, 1.0, "cargo")
    s.block(0, 0, tall, 1.5, 1.5, 0.5, "pale", cut=0.1)
    s.block(0.2, -0.9, tall - 0.5, 1.1, 0.9, 1.2, "pale", cut=0.14)
    s.block(0.2, -1.37, tall - 0.1, 0.8, 0.06, 0.5, "amber")
    peak = tall + 3.4
    with s.at(-4.6, 0, tall + 0.9, tilt=90):
        lattice(s, 15.5, 0.75, "cargo")
    s.beam((0, 0, tall + 0.5), (0, 0, peak), 0.3, "cargo")
    for x in (-4.2, 6, 10.4):
        s.beam((0, 0, peak), (x, 0, tall + 1.3), 0.06, "dark")
    s.block(-4.2, 0, tall - 0.8, 1.6, 1.3, 1.5, "dark", cut=0.1)
    s.block(8.5, 0, tall + 0.3, 0.8, 0.8, 0.3, "pale", cut=0.05)
    for x in (8.3, 8.7):
        s.beam((x, 0, tall + 0.4), (x, 0, tall - 3), 0.05, "dark")
    for z in (0, 0.62):
        s.block(8.5, 0, tall - 3.9 + z, 3.6, 0.6, 0.14, "paint")
    s.block(8.5, 0, tall - 3.8, 3.6, 0.14, 0.6, "paint")
    s.block(10.7, 0, tall + 1.3, 0.3, 0.3, 0.3, "red")


def construction(land, s):
    """A tower grows inside its scaffold: lit below, still a skeleton above."""
    for level in range(5):
        z, half = level * 2.4, 3.3
        corners = [(x * half, y * half) for x, y in ((-1, -1), (1, -1), (1, 1), (-1, 1))]
        s.block(0, 0, z, half * 2.1, half * 2.1, 0.26, "pale", cut=0.05)
        if level < 3:
            s.block(0, 0.1, z + 0.26, half * 1.8, half * 1.8, 2.14, "keep")
        elif level < 4:
            for x in (-2, 0, 2):
                for y in (-2.4, 2.4):
                    s.beam((x, y, z), (x, y, z + 2.4), 0.3, "paint")
            s.block(0, 0.8, z + 0.26, 2.4, 2.4, 2.1, "pale", cut=0.05)
        lamp("POINT", (0.4, -2.9 if level > 2 else -4.6, z + 1.6), AMBER, 70, size=0.3)
        for a, b in zip(corners, corners[1:] + corners[:1]):
            a, b = [(x * 1.22, y * 1.22) for x, y in (a, b)]
            s.beam((*a, z), (*a, z + 2.4), 0.16, "cargo")
            s.beam((*a, z + 1), (*b, z + 1), 0.08, "cargo")
            s.beam((*a, z + 2.4), (*b, z + 2.4), 0.12, "cargo")
            s.beam((*a, z), (*b, z + 2.4), 0.07, "cargo")
    land.ground.lamp(0, -4, tone(AMBER), 3, 3)
    for x, y, tall, turn in ((-9, 4, 12.5, -14), (9.5, 6, 11.5, 200)):
        with s.at(x, y, 0, turn):
            crane(s, tall)
    for x, y, z in ((-3.4, -3.8, 8.2), (2.2, -3.8, 10.4), (3.9, -3.2, 7.4)):
        s.dome(x, y, z, 0.16, "fire", 8, 3)
        lamp("POINT", (x, y - 0.6, z), "#bfe8ff", 260, size=0.2)
        for dx, dy in around(30, s.random):
            out, start = s.random.uniform(0.4, 2), s.random.uniform(0.05, 0.6)
            way = [(x + dx * out * t, y - 0.3 + dy * out * t, z + 0.8 * t - 4.9 * t * t) for t in (start, start + 0.04, start + 0.08)]
            s.line(way, 0.03, "fire", 4)
    convoy(land, hauler, 2, (-14, -9), (4.8, 1.0), light=AMBER)
    for x, y, turn in ((-7.4, -5.5, 10), (6.5, -6, -16), (9.8, -4.4, 24)):
        with s.at(x, y, 0, turn):
            for row in range(3):
                for place in range(3 - row):
                    s.line([(-1.6, (place + row / 2) * 0.52, 0.25 + row * 0.44), (1.6, (place + row / 2) * 0.52, 0.25 + row * 0.44)], 0.46, "paint" if turn < 0 else "pale", 14)
    return AMBER


TRIPS = {
    "fortress": Trip("plain", MOODS[16]._replace(sun="#ffcf9c"), fortress, ("#d07848", "#16283c")),
    "expedition": Trip("ice", MOODS[6]._replace(sun="#cfe4ff", glow="#3c9cff"), expedition, ("#3c78a8", "#08162c")),
    "target": Trip("desert", BATTLES[7].mood._replace(sun="#ffb080"), target, ("#b04424", "#1c1014")),
    "launch": Trip("desert", MOODS[1], launch, ("#c87c54", "#122438")),
    "mine": Trip("desert", MOODS[7]._replace(glow="#3cf0c8"), mine, ("#c8a878", "#18303c")),
    "construction": Trip("plain", MOODS[8], construction, ("#4c8098", "#0a1828"), lens=29),
    "relic": Trip("jungle", MOODS[3], relic, ("#2c7c70", "#041418")),
    "supply": Trip("ice", MOODS[5], supply, ("#9cc0cc", "#1c3c58")),
    "words": Trip("desert", MOODS[17]._replace(veins=0.2), words, ("#6c4c9c", "#0c0a24")),
    "harvest": Trip("desert", BATTLES[3].mood._replace(sun="#ffd8a0"), harvest, ("#e09858", "#28303c")),
}


def outside(name):
    """Builds the place; returns its light groups, the air's colour and thickness, and the colours of the evening sky."""
    trip = TRIPS[name]
    empty_scene("#4a7088", 0.7)
    g = Ground(PAGE, 300 + list(TRIPS).index(name))
    road = curve([(-26, VIEW - 4), (-15, -16), (-7, -8), (0, -5)])
    g.clear([road], [(0, -6)])
    land = Land(g, trip.mood)
    land.materials |= {
        "keep": plated("keep", "#788a96", windows=0.3, metallic=0.3, warm=0.6, glow=5, wear=0.3),
        "cargo": machined("cargo", "#c98a2c", metallic=0.2, edge=0.03),
        "crate": machined("crate", "#3c8494", metallic=0.2, edge=0.03),
        "armour": machined("armour", "#788a96", metallic=0.3),
        "pale": machined("pale", "#a4b0b4", metallic=0.3),
        "dark": machined("dark", "#343e44", metallic=0.4),
        "gem": crystalline("gem", trip.mood.glow),
        "shard": crystalline("shard", trip.mood.growth[1]),
        "core": varied("core", CYAN, CYAN, 0.2, 2.2),
        "paint": machined("paint", "#a8481c", metallic=0.2),
        "ancient": soil("ancient", "#3a3c40", "#8c8a84", 0.25, rough=0.7, bump=0.5, cracks=0.02, crack_shade="#181818"),
        "shell": varied("shell", "#1c1220", "#3c2434", 0.3),
        "flame": varied("flame", "#ff8c30", "#ff8c30", 1, 7),
        "dust": haze("dust", "#ff9a58", 0.4),
        "tracer": light_material("tracer", CYAN, 6),
        "veil": light_material("veil", trip.mood.glow, 0.7),
        "beam": haze("beam", AMBER, 0.13),
    }
    s = Shape("Subject", land.materials, g.seed)
    shade = trip.show(land, s)
    s.build("key")
    g.lamp(0, -3, tone(shade), 7, 2.2)
    g.level(0, 1, 12)
    for step in range(7):  # nothing grows between the viewer and what he came to see
        g.level(-3 - step, -5 - step * 4.4, 9)
    LANDS[trip.land](land)
    g.build(0.45 if trip.land in ("ice", "hive") else 0.85)
    power = np.clip(0.42 / np.median(g.colour.mean(axis=2)), 2.7, 5.5)
    lamp("SUN", trip.sun, trip.mood.sun, power, size=0.03)
    lamp("SUN", (25, -60, 30), "#7fa8c8", power * 0.16, size=0.5)
    x, height = trip.eye
    camera((x, VIEW, height), (0, 0, 5.4), trip.lens)
    mist(34, 82)
    return ("key", "glow"), trip.hour[0], 1, trip.hour
