"""The lands of chapters and fortresses: each shapes and colours the ground, then scatters what grows and stands on it."""
import math
from collections import namedtuple

import bpy
import numpy as np

from battlefields import broken_tower, steel
from ground import blur, tone
from kit import Shape, colour, light_material, new_material, plated
from landmarks import around, horn
from nature import crystal, fern, rock, soil
from sky import smooth

# Pairs are dark and light. `pool` is a colour and how much it glows.
Mood = namedtuple("Mood", "soil stone growth trail glow pool sun landmarks veins windows", defaults=((), 0.0, 0.06))
FIRE = "#ff7a3c"
HULLS = {"armour": "#788a96", "pale": "#b4c2c8", "floor": "#55656e", "dark": "#323d45", "cargo": "#b07c38", "crate": "#3c8494"}


def varied(name, low, high, rough, glow=0.0):
    """Each thing has a colour of its own between two; its edges may glow."""
    material, n = new_material(name)
    shade = n.ramp(n("ObjectInfo").outputs["Random"], (0, colour(low)), (1, colour(high)))
    shine = n("MapRange", n("LayerWeight", 0.5).outputs["Facing"], 0.0, 0.8, glow, glow * 0.08)
    inputs = {"Base Color": shade, "Roughness": rough, "Emission": shade, "Emission Strength": shine}
    n("OutputMaterial", n("BsdfPrincipled", inputs=inputs))
    material.cycles.sample_as_light = False
    return material


class Land:
    """A map's ground and mood, and the things made for it."""

    def __init__(self, ground, mood):
        self.ground, self.mood, self.chance = ground, mood, ground.chance
        self.materials = {
            **steel(),
            # Seen from above, metal mirrors only the dark sky: it is paler here, and painted.
            **{name: plated(name, base, size=0.6, metallic=0.1, wear=0.4) for name, base in HULLS.items()},
            "stone": soil("stone", *mood.stone, 0.3, bump=0.5),
            "bark": varied("bark", mood.stone[0], mood.stone[1], 0.38),
            "leaf": varied("leaf", *mood.growth, 0.5),
            "shard": varied("shard", *mood.growth, 0.25, 0.1),
            "gem": varied("gem", mood.glow, mood.glow, 0.2, 0.9),
            "sac": varied("sac", mood.growth[1], mood.glow, 0.25, 1.3),
            "glow": light_material("glow", mood.glow, 2.2),
            "fire": light_material("fire", FIRE, 5),
            "burnt": plated("burnt", "#80695a", size=0.5, metallic=0.1, roughness=0.8, wear=0.8),
            "wall": plated("wall", mood.stone[1], windows=mood.windows, size=0.6, warm=0.7, metallic=0, roughness=0.7, glow=4),
            "concrete": plated("concrete", mood.stone[1], size=0.5, metallic=0, roughness=0.8),
        }

    def kinds(self, build, count=5):
        """Some variants of a thing, as meshes to be placed many times."""
        shapes = [Shape(build.__name__, self.materials, seed) for seed in range(count)]
        for shape in shapes:
            build(shape)
        return [self.unplaced(shape.build()) for shape in shapes]

    def rocks(self):
        return [self.unplaced(rock((0, 0, 0), 1, self.materials["stone"], seed)) for seed in range(1, 5)]

    @staticmethod
    def unplaced(thing):
        mesh = thing.data
        bpy.data.objects.remove(thing)
        return mesh

    def put(self, mesh, x, y, size=1.0, turn=None, squat=1.0):
        thing = bpy.data.objects.new(mesh.name, mesh)
        thing.location, thing.scale = (x, y, self.ground.height[self.ground.cell(x, y)]), (size, size, size * squat)
        thing.rotation_euler.z = self.chance.uniform(0, math.tau) if turn is None else turn
        thing.lightgroup = "key"
        bpy.context.collection.objects.link(thing)

    def scatter(self, meshes, tries, sizes, tall=1.0, apart=1.0, patchy=0.0, light=None, squat=1.0):
        """Throws things one metre in radius and `tall` high; `patchy` (-1 to 1) gathers them, and most are small."""
        g, chance = self.ground, self.chance
        patches = g.noise(13, 3)
        for size in sorted((sizes[0] + (sizes[1] - sizes[0]) * chance.random() ** 2.2 for _ in range(tries)), reverse=True):
            x, y = (chance.uniform(-reach - 4, reach + 4) for reach in g.reach)
            if patches[g.cell(x, y)] > patchy - chance.expovariate(5) and g.free(x, y, size, size * tall):
                self.put(chance.choice(meshes), x, y, size, squat=squat)
                g.take(x, y, size * apart)
                if light:
                    g.lamp(x, y, tone(light), 1.2 + size * 1.3, 3.2)

    def soil(self):
        g = self.ground
        g.paint(tone(self.mood.soil[0]), np.ones(g.shape))
        g.paint(tone(self.mood.soil[1]), 0.5 + 0.55 * g.noise(13, 7, 0.68))

    def wild(self, near=0.3, far=4.0):
        """0 on and beside the trail, 1 far from it."""
        return smooth(blur(self.ground.room, 0.6), near, far)

    def cliffs(self, field, step, top):
        """Raises two terraces where the field is above 0, with layered rock in their walls."""
        g = self.ground
        field = field + 0.07 * g.noise(1.6, 4, 0.6) - 1.5 * (1 - self.wild(0.5, 5.0))
        rise = step * (smooth(field, 0, 0.13) + 0.8 * smooth(field, 0.36, 0.47) + 0.35 * smooth(field, -0.3, 0.05))
        g.height += rise
        steep = smooth(np.hypot(*np.gradient(rise)), 0.03, 0.08)
        layers = 0.5 + 0.5 * np.sin(rise * 9 + g.noise(3, 3) * 2)
        g.paint(tone(top), smooth(field, 0.05, 0.5) * 0.5)
        g.paint(tone(self.mood.stone[0]) + (tone(self.mood.stone[1]) - tone(self.mood.stone[0])) * (0.3 + 0.7 * layers[..., None]), steep)
        g.taken |= np.uint8(steep > 0.5)

    def pools(self, field):
        """Sinks level water, ice or molten ground where the field is above 0."""
        g, (shade, glow) = self.ground, self.mood.pool
        field = field + 0.04 * g.noise(1.6, 4) - 1.3 * (1 - self.wild(0.0, 2.6))
        g.wet = smooth(field, 0, 0.05)
        bank = smooth(field, -0.16, 0.04)
        g.height += (-0.7 - g.height) * bank
        g.colour *= (1 - 0.45 * bank)[..., None]
        shallow, net = np.exp(-np.maximum(field, 0) * 7), g.cracks(1.7, 0.06) * smooth(g.noise(6, 4), -0.7, 0.7)
        g.paint(tone(shade) * ((0.1 + 0.4 * shallow + 0.25 * net) * max(1 - glow * 1.6, 0.1))[..., None], g.wet)
        g.light *= (1 - g.wet)[..., None]
        g.shine(tone(shade), glow * g.wet * (0.015 + 0.62 * shallow**2 + 0.8 * net**2) * np.exp(0.8 * g.noise(3, 5, 0.7)))

    def veins(self, metres):
        """Cracks; in some chapters they glow."""
        g = self.ground
        lines = g.cracks(metres, 0.05) * smooth(g.noise(13, 4), -0.4, 0.5)
        g.colour *= (1 - 0.6 * lines)[..., None]
        g.height -= 0.1 * lines
        g.shine(tone(self.mood.glow), self.mood.veins * lines**2 * smooth(g.noise(6, 4), -0.3, 0.8))


def crystals(s, side="shard"):
    for x, y in [(0, 0), *around(4, s.random)]:
        size = s.random.uniform(0.4, 0.7) if x else 1
        crystal(s, x * 0.55, y * 0.55, 0, 2.4 * size, 0.42 * size, side, s.random)


def gems(s):
    crystals(s, "gem")


def shrub(s):
    fern(s, 0, 0, 0, 1.1, "leaf", s.random, 12)


def tree_fern(s):
    tall = s.random.uniform(1.1, 1.7)
    s.tube(0, 0, -0.3, 0.07, tall + 0.3, "bark", sides=6, taper=0.6)
    fern(s, 0, 0, tall - 0.15, 1.15, "leaf", s.random, 13)
    fern(s, 0, 0, tall, 0.7, "leaf", s.random, 8)


def fungi(s):
    for x, y in around(4, s.random):
        tall = s.random.uniform(0.4, 1.3)
        s.tube(x * 0.6, y * 0.6, -0.1, 0.06, tall, "pale", sides=6)
        s.dome(x * 0.6, y * 0.6, tall - 0.12, tall * 0.36, "gem", 12, 4, 0.6)


def ribs(s):
    for way in around(s.random.randint(3, 5), s.random):
        horn(s, way, 0.45, s.random.uniform(0.1, 1.3), s.random.uniform(1.5, 2.6), 0.24, "bark", 0.35)


def brood(s):
    for x, y in around(5, s.random):
        radius = s.random.uniform(0.22, 0.42)
        s.dome(x * 0.58, y * 0.58, 0, radius, "sac", 14, 5, 1.7)
        s.tube(x * 0.58, y * 0.58, -0.2, radius * 1.35, 0.35, "bark", sides=9, taper=0.8)


def rubble(s, sides=("concrete", "concrete", "dark")):
    for _ in range(14):
        size = s.random.uniform(0.08, 0.34)
        with s.at(s.random.gauss(0, 0.5), s.random.gauss(0, 0.5), -0.05, s.random.uniform(0, 360), tilt=s.random.uniform(-35, 35)):
            s.block(0, 0, 0, size * 2, size, size * 0.7, s.random.choice(sides))


def embers(s):
    rubble(s, ("fire", "dark", "dark"))


def lorry(s):
    s.block(0.75, 0, 0.1, 0.55, 0.7, 0.6, "pale", cut=0.12)
    s.block(-0.25, 0, 0.15, 1.4, 0.74, 0.7, s.random.choice(("cargo", "crate")), cut=0.04)


def house(s):
    """Four metres across and up to seven high; one in three is torn open."""
    chance, wide, deep, tall = s.random, s.random.uniform(3, 4), s.random.uniform(3, 4), s.random.uniform(3, 5.5)
    s.block(0, 0, -0.4, 4.6, 4.6, 0.55, "concrete")
    if chance.random() < 0.34:
        return broken_tower(s, 0, 0, 0, wide, deep * 0.8, tall, "wall", chance)
    s.block(0, 0, 0, wide, deep, tall, "wall", "dark")
    s.plates(-wide / 2, -deep / 2, wide / 2, deep / 2, tall, "dark", ["concrete", "armour"], least=0.9, rise=(0.05, 0.25))
    s.clutter(-1, -1, 1, 1, tall, "pale", 4, (0.3, 0.9), (0.3, 0.8))
    if chance.random() < 0.4:
        s.mast(1, 1, tall, 2, "pale", "red")
    if chance.random() < 0.5:
        s.block(0, 0, tall * 0.8, wide + 0.08, deep + 0.08, 0.07, "glow")


def desert(land):
    g = land.ground
    land.soil()
    crests = g.x * 0.42 + g.y * 0.3 + g.noise(13, 2) * 3.2
    dunes = (1 - np.abs(np.sin(crests / 1.3))) ** 1.2 * smooth(g.noise(26, 2), -0.7, 0.5)
    ripples = np.sin(crests * 17 + g.noise(3, 3) * 5) * smooth(g.noise(6, 3), -0.5, 0.6)
    g.height += dunes * (0.2 + 1.2 * land.wild()) + 0.028 * ripples + 0.1 * g.noise(3)
    relief = g.noise(13, 5, 0.48)
    land.veins(2.6)
    land.cliffs(relief + 0.05, 1.9, land.mood.stone[1])
    land.pools(-relief - 0.5)
    g.wear(tone(land.mood.trail))
    rocks = land.rocks()
    land.scatter(rocks, 420, (0.5, 2.2), patchy=0.25, squat=0.85)
    land.scatter(land.kinds(gems), 110, (0.5, 1.3), 2.4, patchy=0.45, light=land.mood.glow)
    land.scatter(land.kinds(shrub), 1100, (0.3, 0.85), patchy=0.15)
    land.scatter(rocks, 3000, (0.09, 0.4), patchy=0.0, squat=0.7)


def ice(land):
    g = land.ground
    land.soil()
    drifts = np.abs(g.noise(6, 5, 0.45))
    g.height += drifts * (0.15 + 0.7 * land.wild()) + 0.035 * np.sin(g.y * 5 + g.x * 1.5 + g.noise(3, 4) * 6)
    relief = g.noise(13, 5, 0.48)
    land.veins(4.5)
    land.cliffs(relief - 0.05, 1.8, land.mood.soil[1])
    land.pools(-relief - 0.16)
    g.wear(tone(land.mood.trail))
    land.scatter(land.kinds(crystals), 900, (0.5, 2.0), 2.4, patchy=0.25)
    land.scatter(land.kinds(gems), 130, (0.5, 1.3), 2.4, patchy=0.3, light=land.mood.glow)
    land.scatter(land.rocks(), 1700, (0.12, 0.8), patchy=0.3, squat=0.7)


def jungle(land):
    g = land.ground
    land.soil()
    g.height += g.noise(6) * (0.15 + 0.6 * land.wild()) + 0.05 * g.noise(0.8, 3)
    land.veins(3.5)
    land.pools(0.26 - np.abs(g.noise(26, 4, 0.42)))
    g.wear(tone(land.mood.trail))
    land.scatter(land.kinds(fungi), 330, (0.6, 1.8), patchy=0.1, apart=1.5, light=land.mood.glow)
    land.scatter(land.rocks(), 200, (0.4, 1.7), patchy=0.2, squat=0.75)
    land.scatter(land.kinds(tree_fern), 2000, (1.3, 3.0), 1.5, 0.75, patchy=-0.35)
    land.scatter(land.kinds(shrub), 9000, (0.35, 1.3), 0.4, 0.6, patchy=-0.6)


def plain(land):
    g = land.ground
    land.soil()
    g.paint(tone(land.mood.growth[1]) * 0.55, smooth(g.noise(6, 6, 0.7), 0.0, 0.9) * 0.6)
    g.height += g.noise(6) * (0.12 + 0.5 * land.wild()) + 0.035 * g.noise(0.4, 2)
    relief = g.noise(13, 5, 0.48)
    land.cliffs(relief - 0.15, 1.5, land.mood.soil[1])
    land.pools(-relief - 0.22)
    g.wear(tone(land.mood.trail))
    rocks = land.rocks()
    land.scatter(rocks, 160, (0.5, 1.9), patchy=0.2, squat=0.8)
    land.scatter(land.kinds(tree_fern), 700, (1.2, 2.6), 1.5, 0.75, patchy=0.05)
    land.scatter(land.kinds(fungi), 120, (0.6, 1.3), patchy=0.2, apart=1.5, light=land.mood.glow)
    land.scatter(land.kinds(shrub), 5000, (0.2, 1.0), 0.4, 0.6, patchy=-0.15)
    land.scatter(rocks, 900, (0.09, 0.35), patchy=0.2, squat=0.7)


def city(land):
    g, chance = land.ground, land.chance
    land.soil()
    turn, block = chance.choice((-1, 1)) * chance.uniform(0.45, 0.65), 14.0
    cos, sin = math.cos(turn), math.sin(turn)
    along, across = g.x * cos + g.y * sin, g.y * cos - g.x * sin
    off = [np.abs((axis + block / 2) % block - block / 2) for axis in (along, across)]
    street = smooth(np.minimum(*off), 1.75, 1.65)
    joints = np.maximum(*(smooth(np.abs(axis % 1.4 - 0.7), 0.62, 0.7) for axis in (along, across)))
    dashes = sum((near < 0.08) * (other > 2) * (axis % 2 < 1.1) for near, other, axis in zip(off, off[::-1], (across, along)))
    g.colour *= ((1 - 0.62 * street) * (1 - 0.4 * joints * (1 - street)))[..., None]
    g.paint(tone("#b8a878"), dashes * smooth(g.noise(3), -0.6, 0.4) * 0.7)
    g.height += 0.14 * (1 - street) + 0.05 * g.noise(1.6)
    land.veins(3.0)
    land.pools(g.noise(13, 5) - 0.62)
    g.wear(tone(land.mood.trail))
    houses = land.kinds(house, 14)
    lots = [start * block + block / 2 + side * 2.5 for start in range(-8, 8) for side in (-1, 1)]
    for x, y in ((a * cos - b * sin, a * sin + b * cos) for a in lots for b in lots):
        if abs(x) < g.reach[0] + 4 and abs(y) < g.reach[1] + 6:
            squat = next((part for part in (chance.uniform(0.8, 1.5), 0.6, 0.3) if g.free(x, y, 2.8, 5 * part)), None)
            if squat and chance.random() < 0.92:
                land.put(chance.choice(houses), x, y, 1, turn + chance.randrange(4) * math.pi / 2, squat)
                g.take(x, y, 2.6)
    land.scatter(land.kinds(embers), 150, (0.6, 1.3), 0.3, patchy=0.1, light=FIRE)
    land.scatter(land.kinds(lorry), 200, (0.9, 1.1), apart=1.6, patchy=-0.3)
    land.scatter(land.kinds(rubble), 2200, (0.5, 1.8), 0.3, patchy=-0.2)
    land.scatter(land.kinds(shrub), 1200, (0.3, 1.0), patchy=0.3)


def hive(land):
    g = land.ground
    land.soil()
    sinews = g.noise(6, 3, 0.4)
    folds = np.abs(np.sin(sinews * 7))
    lumps = 1 - blur(g.cracks(2.2, 0.3), 0.06)
    g.height += (0.25 + land.wild()) * (0.36 * folds + 0.55 * lumps - 0.6) + land.wild() * (0.7 + 0.9 * sinews)
    g.colour *= (0.5 + 0.6 * folds)[..., None]
    land.veins(3.6)
    land.pools(g.noise(13, 4, 0.45) - 0.4)
    g.wear(tone(land.mood.trail))
    land.scatter(land.kinds(ribs, 7), 620, (0.7, 2.6), 2.2, 1.2, patchy=0.0)
    land.scatter(land.kinds(brood), 400, (0.6, 1.7), 0.7, 1.3, patchy=0.2, light=land.mood.glow)
    land.scatter(land.kinds(ribs), 1200, (0.25, 0.6), 2.2, patchy=0.1)


LANDS = {build.__name__: build for build in (desert, ice, jungle, plain, city, hive)}
