"""What drifts in the star map's light: belts, wrecks, fleets and the insects' growth. A metre is a pixel, and z comes towards the eye."""
import math
import random

import bmesh
import bpy
import numpy as np
from mathutils import Matrix, noise

from ground import curve
from kit import Shape, light_material, polygon
from landmarks import around, horn
from lands import Land, crystals, rubble, varied
from nature import rock, soil
from residents import SHIPS, metals, starship


class Drift:
    def __init__(self, room):
        """`room` tells how far a place lies from all that must stay free."""
        self.room, self.chance, self.large = room, random.Random(3), []

    def put(self, mesh, x, y, size, turns=None):
        thing = bpy.data.objects.new(mesh.name, mesh)
        thing.location, thing.scale = (x, y, self.chance.uniform(-300, 300)), (size,) * 3
        thing.rotation_euler = turns or [self.chance.uniform(0, math.tau) for _ in "xyz"]
        thing.lightgroup = "key"
        bpy.context.collection.objects.link(thing)

    def belt(self, meshes, line, width, count, largest):
        """Few large things, many small, and the small stray farthest."""
        points, chance = curve(line, 80), self.chance
        for _ in range(count):
            size, share = 0.9 + largest * chance.random() ** 36 + 3 * chance.random() ** 4, chance.betavariate(1.4, 1.4)
            spread = width * (0.75 + 0.3 * math.sin(share * 17)) / (1 + size / largest)
            x, y = points[int(share * (len(points) - 1))] + (chance.gauss(0, spread), chance.gauss(0, spread))
            if size > 6 and any(math.hypot(x - a, y - b) < (size + c) * 1.25 for a, b, c in self.large):
                continue
            if self.room(x, y) > size * 1.5 + chance.uniform(-12, 25):
                self.large += [(x, y, size)] * (size > 6)
                self.put(chance.choice(meshes), x, y, size)

    def fleet(self, x, y, heading, count, size):
        """The largest ship leads a wedge."""
        for index in range(count):
            rank, side = (index + 1) // 2, index % 2 * 2 - 1
            back, out, turn = -rank * size * 11, side * rank * size * 8, math.radians(heading)
            ship = starship(SHIPS[2 if index else 5]._replace(paint="#3c8494"))
            ship.location = x + back * math.cos(turn) - out * math.sin(turn), y + back * math.sin(turn) + out * math.cos(turn), 0
            ship.rotation_mode, ship.rotation_euler, ship.scale = "ZYX", (-0.7, 0, turn), (size * (0.62 if index else 1),) * 3


def shapes(build, materials, count=4):
    made = [Shape(build.__name__, materials, seed) for seed in range(count)]
    for shape in made:
        build(shape)
    return [Land.unplaced(shape.build()) for shape in made]


def rocks(low, high, ember=None):
    stone = soil("stone", low, high, 7, bump=0.35, **({"cracks": 0.045, "crack_shade": ember, "glow": 5} if ember else {}))
    return [Land.unplaced(rock((0, 0, 0), 1, stone, seed, rough=0.3)) for seed in range(1, 5)]


def ice():
    return shapes(crystals, {"shard": varied("shard", "#4c8cb4", "#c4e4f0", 0.25, 0.06)})


def scrap():
    return shapes(lambda s: rubble(s, ("armour", "dark", "paint")), metals("#7c4c2c"))


def hulk(kind):
    """A ship without light: holed, and broken in two."""
    mesh = Land.unplaced(starship(SHIPS[kind]._replace(paint="#5c3c24")))
    rust = soil("rust", "#34444c", "#8ca4a8", 7, rough=0.6, bump=0.15)
    for index, material in enumerate(mesh.materials):
        if not material.name.startswith(("paint", "dark")):
            mesh.materials[index] = rust
    body = bmesh.new()
    body.from_mesh(mesh)
    bmesh.ops.subdivide_edges(body, edges=[edge for edge in body.edges if edge.calc_length() > 0.5], cuts=9, use_grid_fill=True)

    def past_break(point):
        return point.x - 0.6 + 1.1 * noise.noise(point * 1.3)

    def is_torn(point):
        return abs(past_break(point)) < 0.45 or noise.noise((point.x * 0.6, point.y * 0.6, kind)) + 0.2 * noise.noise(point * 3) > 0.36

    bmesh.ops.delete(body, geom=[face for face in body.faces if is_torn(face.calc_center_median()) or len(face.verts) > 12], context="FACES")
    bow = [vertex for vertex in body.verts if past_break(vertex.co) > 0]
    bmesh.ops.transform(body, verts=bow, matrix=Matrix.Translation((0.9, -0.3, 0)) @ Matrix.Rotation(0.35, 4, "Z"))
    body.to_mesh(mesh)
    return mesh


def spores(shade):
    def pod(s):
        for mirror in (0, 180):
            with s.at(roll=mirror):
                s.dome(0, 0, 0, 0.72, "sac", 14, 5, 1.25)
                for way in around(5, s.random):
                    with s.at(z=0.15, scale=0.4):
                        horn(s, way, 1.2, s.random.uniform(0.3, 2.6), s.random.uniform(2.4, 4), 0.3, "bark", 0.6)

    return shapes(pod, {"sac": varied("sac", "#4c7c18", shade, 0.3, 0.6), "bark": varied("bark", "#302430", "#6a5460", 0.4)})


def hive(shade):
    """A nest as large as a moon, with its arms wide open; ten metres in radius."""

    def nest(s):
        s.dome(0, 0, 0, 2.6, "hide", 40, 12, 0.8)
        s.dome(0, 0, 1.7, 1.0, "maw", 24, 6, 0.6)
        for way in around(11, s.random):
            horn(s, way, 2.3, 0.7, 3.6, 0.42, "hide", 0.3)
            s.dome(way[0] * 2.9, way[1] * 2.9, 0.6, s.random.uniform(0.18, 0.34), "maw", 10, 4)
        for way in around(15, s.random):
            length, curl, start = s.random.uniform(4, 8.5), s.random.uniform(0.3, 1.0), math.atan2(way[1], way[0])
            rings = []
            for t in np.linspace(0, 1, 40):
                angle, far, thick = start + curl * t * t + 0.07 * math.sin(t * 9 + start * 5), 2 + length * t, 0.55 * (1 - t) ** 1.1 * (1 + 0.2 * (len(rings) % 3 == 0)) + 0.015
                x, y = far * math.cos(angle), far * math.sin(angle)
                rings.append([(x - a * math.sin(angle), y + a * math.cos(angle), b) for a, b in polygon(thick, 9)])
                if len(rings) % 5 == 0:
                    s.dome(x, y, thick * 0.8, thick * 0.36, "maw", 8, 3)
            s.loft(rings, "hide")

    return shapes(nest, {"hide": soil("hide", "#30202e", "#84687c", 6, rough=0.4, bump=0.3), "maw": varied("maw", shade, shade, 0.3, 0.7)}, 1)[0]


def lighthouse():
    """Its lamp is at the origin, twelve metres over its foot."""

    def tower(s):
        s.prism(polygon(1, 8), [(-12, 0.1), (-10, 0.9), (-7.6, 1.5), (-6.6, 1.5), (-5.6, 0.85), (-1.4, 0.55), (-1, 1.1), (-0.6, 1.1)], "cabins", "dark")
        s.tube(0, 0, -0.6, 0.55, 1.2, "ice", sides=8)
        s.prism(polygon(1, 8), [(0.6, 1.1), (1.1, 0.4), (3, 0.04)], "armour")
        for z, radius in ((-7.4, 4.6), (-4.4, 2.4)):
            s.ring(0, 0, z, radius, 0.55, "armour", 32, 0.5)
            s.ring(0, 0, z + 0.15, radius + 0.04, 0.05, "cyan", 32, 0.12)
            for x, y in polygon(radius - 0.2, 4, 0.5):
                s.beam((0, 0, z - 0.8), (x, y, z + 0.2), 0.28, "pale")

    return shapes(tower, {**metals("#3c8494"), "ice": light_material("ice", "#cfeef4", 9)}, 1)[0]
