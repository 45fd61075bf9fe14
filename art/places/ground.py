"""The ground of a map, painted as arrays: height, colour and light, with trails and clearings kept free."""
import math
import random

import bpy
import cv2
import numpy as np

import sky
from kit import colour, new_material
from sky import smooth

METRE = 20  # design pixels
ELEVATION = math.radians(50)  # how steeply the camera looks down
MARGIN = 110  # design pixels of ground beyond the page
CLEARING, TRAIL = 4.3, 1.15  # radius and half width, in metres


def tone(text):
    return np.array(colour(text)[:3], np.float32)


def blur(field, metres):
    """Wide blurs are made at a quarter of the size."""
    if metres < 0.5:
        return cv2.GaussianBlur(field, (0, 0), metres * METRE)
    small = cv2.resize(field, None, fx=0.25, fy=0.25, interpolation=cv2.INTER_AREA)
    return cv2.resize(cv2.GaussianBlur(small, (0, 0), metres * METRE / 4), field.shape[1::-1], interpolation=cv2.INTER_CUBIC)


def curve(points, steps=12):
    """A smooth line through points."""
    ends = np.array([points[0], *points, points[-1]], float)
    t = np.linspace(0, 1, steps, endpoint=False)[:, None]
    return np.vstack([
        b + t * (c - a) / 2 + t**2 * (a - 2.5 * b + 2 * c - d / 2) + t**3 * (1.5 * (b - c) + (d - a) / 2)
        for a, b, c, d in zip(ends, ends[1:], ends[2:], ends[3:])
    ] + [ends[-1:]])


class Ground:
    """Arrays have a cell for each design pixel, rows from south to north; places are metres from the page's middle."""

    def __init__(self, page, seed):
        self.shape = round((page["height"] + 2 * MARGIN) / math.sin(ELEVATION)), page["width"] + 2 * MARGIN
        self.y, self.x = (np.indices(self.shape, np.float32) - np.float32(self.shape)[:, None, None] / 2) / METRE
        self.reach = page["width"] / 2 / METRE, page["height"] / 2 / METRE / math.sin(ELEVATION)
        self.seed, self.chance = seed * 1000, random.Random(seed)
        self.taken = np.zeros(self.shape, np.uint8)
        self.height = np.zeros(self.shape, np.float32)
        self.colour, self.light, self.spill = (np.zeros((*self.shape, 3), np.float32) for _ in range(3))
        self.wet = np.zeros(self.shape, np.float32)

    @staticmethod
    def spot(x, y):
        """The place that is seen so many design pixels from the page's middle."""
        return x / METRE, y / METRE / math.sin(ELEVATION)

    def clear(self, trails, clearings, worn=0.72):
        """Comes before all else. `worn` is how much the trail's colour hides the soil."""
        self.to_trail, self.to_clearing = self.distance(trails), self.distance([[place] * 2 for place in clearings])
        # How far a cell lies from all that must stay free.
        self.room = np.minimum(self.to_trail - TRAIL, self.to_clearing - CLEARING)
        self.worn = worn

    def cell(self, x, y):
        return tuple(int(min(max(value * METRE + size / 2, 0), size - 1)) for value, size in zip((y, x), self.shape))

    def distance(self, lines):
        canvas = np.ones(self.shape, np.uint8)
        cv2.polylines(canvas, [np.int32([self.cell(*point)[::-1] for point in line]) for line in lines], False, 0)
        return cv2.distanceTransform(canvas, cv2.DIST_L2, cv2.DIST_MASK_PRECISE) / METRE

    def noise(self, metres, octaves=6, rough=0.55):
        """New fractal noise, about -1 to 1."""
        self.seed += 1
        field = sky.cloud(self.shape, 2 ** round(math.log2(metres * METRE)), self.seed, octaves, rough)
        return (field - field.mean()) / (2.2 * field.std())

    def cracks(self, metres, width):
        """1 on a crooked net of lines whose meshes are about `metres` wide."""
        seeds = np.ones(self.shape, np.uint8)
        for _ in range(int(seeds.size / (metres * METRE) ** 2)):
            seeds[self.chance.randrange(self.shape[0]), self.chance.randrange(self.shape[1])] = 0
        cells = cv2.distanceTransformWithLabels(seeds, cv2.DIST_L2, 5)[1].astype(np.float32)
        inside = np.uint8(cv2.Laplacian(cells, cv2.CV_32F) == 0)
        line = np.exp(-cv2.distanceTransform(inside, cv2.DIST_L2, 3) / (width * METRE))
        rows, columns = np.indices(self.shape, np.float32)
        push = [self.noise(metres * 0.6, 4) * metres * 2.4 for _ in "xy"]
        return cv2.remap(line, columns + push[0], rows + push[1], cv2.INTER_LINEAR, borderMode=cv2.BORDER_REFLECT)

    def paint(self, shade, amount):
        self.colour += (shade - self.colour) * np.clip(amount, 0, 1)[..., None]

    def shine(self, shade, amount):
        """Ground that glows, and lights the ground beside it."""
        self.light += amount[..., None] * shade
        self.spill += blur(amount, 0.9)[..., None] * shade * 3.5

    def lamp(self, x, y, shade, radius, power):
        """A pool of light; painted, since hundreds of true lamps would drown the picture in noise."""
        (top, left), (bottom, right) = self.cell(x - 3 * radius, y - 3 * radius), self.cell(x + 3 * radius, y + 3 * radius)
        near = np.s_[top:bottom, left:right]
        far = np.hypot(self.x[near] - x, self.y[near] - y) / radius
        self.spill[near] += (power * np.maximum(1 / (1 + far**2) - 0.1, 0) ** 2)[..., None] * shade

    def level(self, x, y, radius):
        """Makes room for a landmark."""
        self.room = np.minimum(self.room, np.hypot(self.x - x, self.y - y) - radius)

    def widest_gap(self):
        """The place well inside the page that lies farthest from all else, and its room."""
        inside = (np.abs(self.x) < self.reach[0] - 20) & (np.abs(self.y + 1) < self.reach[1] - 8)
        best = np.unravel_index((self.room * inside).argmax(), self.shape)
        return float(self.x[best]), float(self.y[best]), float(self.room[best])

    def free(self, x, y, radius, tall):
        """Whether a thing fits here and hides nothing behind it that must be seen."""
        here = self.cell(x, y)
        behind = (tall + max(self.height[here], 0)) / math.tan(ELEVATION)
        fits = all(self.room[self.cell(x, y + behind * part)] > radius * 0.6 for part in (0, 0.5, 1))
        return fits and not self.taken[here] and self.wet[here] < 0.3

    def take(self, x, y, radius):
        cv2.circle(self.taken, self.cell(x, y)[::-1], int(radius * METRE), 1, -1)

    def wear(self, shade):
        """Treads the trail and the clearings, with the ruts of tracked vehicles."""
        ragged = self.noise(1.6, 5, 0.7)
        trail = smooth(self.to_trail + ragged * 0.45, TRAIL + 0.55, TRAIL - 0.35)
        clearing = smooth(self.to_clearing + ragged * 0.7, CLEARING - 0.2, CLEARING - 1.6)
        trodden = np.maximum(trail, clearing)
        ruts = np.exp(-((self.to_trail - 0.5) / 0.13) ** 2) * (1 - clearing) * smooth(ragged, -0.8, 0.3)
        self.paint(shade * (1 + 0.22 * self.noise(0.8, 4, 0.8) - 0.35 * ruts)[..., None], trodden * self.worn)
        self.height = self.height * (1 - 0.7 * trodden) - 0.16 * trodden - 0.05 * ruts
        self.light *= (1 - trodden)[..., None]

    def build(self, rough):
        def texture(n, name, field):
            image = bpy.data.images.new(name, *self.shape[::-1], float_buffer=True)
            image.pixels.foreach_set(np.dstack([field, np.ones(self.shape)]).astype(np.float32).ravel())
            return n("TexImage", n("TexCoord").outputs["Generated"], image=image)

        material, n = new_material("ground")
        hollows = np.clip(1 + (self.height - blur(self.height, 1.2)) * 0.55, 0.4, 1.25)
        shade = np.clip(self.colour * (hollows * (1 + 0.2 * self.noise(0.2, 2, 0.9) * (1 - self.wet)))[..., None], 0, 1)
        inputs = {
            "Base Color": texture(n, "colour", shade),
            "Emission": texture(n, "light", self.light + self.spill * (np.minimum(shade, 0.2) + 0.012)),
            "Roughness": rough,
            "Specular": 0.15,
        }
        n("OutputMaterial", n("BsdfPrincipled", inputs=inputs))
        material.cycles.sample_as_light = False

        points = np.dstack([self.x, self.y, self.height])[::2, ::2]
        index = np.arange(points.size // 3, dtype=np.int32).reshape(points.shape[:2])
        corners = np.dstack([index[:-1, :-1], index[:-1, 1:], index[1:, 1:], index[1:, :-1]]).ravel()
        mesh, faces = bpy.data.meshes.new("Ground"), len(corners) // 4
        mesh.vertices.add(index.size)
        mesh.loops.add(len(corners))
        mesh.polygons.add(faces)
        mesh.vertices.foreach_set("co", points.astype(np.float32).ravel())
        mesh.loops.foreach_set("vertex_index", corners)
        mesh.polygons.foreach_set("loop_start", np.arange(faces, dtype=np.int32) * 4)
        mesh.polygons.foreach_set("loop_total", np.full(faces, 4, np.int32))
        mesh.polygons.foreach_set("use_smooth", np.ones(faces, bool))
        mesh.update()
        mesh.materials.append(material)
        thing = bpy.data.objects.new("Ground", mesh)
        thing.lightgroup = "key"
        bpy.context.collection.objects.link(thing)
