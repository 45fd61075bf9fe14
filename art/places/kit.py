"""What every place is built with: a mesh builder, materials, lights, camera and the render."""
import json
import math
import os
import random
import subprocess
import sys
import tempfile
from contextlib import contextmanager

import bpy
from mathutils import Matrix, Vector
from mathutils.geometry import normal as normal_of

CYAN, ICE, AMBER, EMBER, RED = "#17d7f4", "#cfeef4", "#ffad4d", "#ff6446", "#ef3349"
ASSETS = os.path.join(os.path.dirname(os.path.abspath(__file__)), "..", "..", "assets")
PLACES = os.path.join(ASSETS, "Places")


def option(name, default):
    """The value after --name on the command line."""
    words = sys.argv[sys.argv.index("--") + 1 :] if "--" in sys.argv else []
    return type(default)(words[words.index("--" + name) + 1]) if "--" + name in words else default


def content(script):
    """What a piece of TypeScript, run in the project, prints as JSON: pictures and tables read the same places."""
    return json.loads(subprocess.check_output(["npx", "tsx", "--eval", script], cwd=os.path.join(ASSETS, "..")))


def colour(text):
    """A linear RGBA colour from #rrggbb."""
    channels = [int(text[i : i + 2], 16) / 255 for i in (1, 3, 5)]
    return tuple((c / 12.92 if c < 0.04045 else ((c + 0.055) / 1.055) ** 2.4) for c in channels) + (1,)


# ---- materials ---------------------------------------------------------------------------------


class Nodes:
    """Writes a node tree as nested calls: positional values fill the inputs in order, None skips one."""

    def __init__(self, tree):
        self.tree = tree
        tree.nodes.clear()

    def __call__(self, kind, *values, **settings):
        node = self.tree.nodes.new("ShaderNode" + kind)
        named = settings.pop("inputs", {})
        for name, value in settings.items():
            setattr(node, name, value)
        for key, value in [*enumerate(values), *named.items()]:
            if value is None:
                continue
            if isinstance(value, bpy.types.Node):
                value = value.outputs[0]
            if isinstance(value, bpy.types.NodeSocket):
                self.tree.links.new(value, node.inputs[key])
            else:
                node.inputs[key].default_value = value
        return node

    def math(self, operation, *values):
        return self("Math", *values, operation=operation)

    def ramp(self, value, *stops):
        node = self("ValToRGB", value)
        elements = node.color_ramp.elements
        while len(elements) < len(stops):
            elements.new(0.5)
        for element, (position, shade) in zip(elements, stops):
            element.position, element.color = position, shade if len(shade) == 4 else (*shade, 1)
        return node

    def mix(self, blend, factor, a, b):
        return self("MixRGB", factor, a, b, blend_type=blend)


def new_material(name):
    material = bpy.data.materials.new(name)
    material.use_nodes = True
    return material, Nodes(material.node_tree)


def panels(n, uv, length, height, joint):
    """Strakes of plates with random lengths and joints: the tone of each plate, and 1 on its seams."""
    u, v = (n("SeparateXYZ", uv).outputs[i] for i in (0, 1))
    v = n.math("DIVIDE", v, height)
    row = n.math("FLOOR", v)
    chance = n("SeparateXYZ", n("TexWhiteNoise", None, row, noise_dimensions="1D").outputs["Color"])
    width = n("MapRange", chance.outputs[0], 0.0, 1.0, length * 0.5, length * 2.2)
    u = n.math("ADD", n.math("DIVIDE", u, width), n.math("MULTIPLY", chance.outputs[1], 9.0))
    tone = n("TexWhiteNoise", n("CombineXYZ", n.math("FLOOR", u), row))
    seam = n.math(
        "MAXIMUM",
        n.math("LESS_THAN", n.math("FRACT", v), joint / height),
        n.math("LESS_THAN", n.math("FRACT", u), n.math("DIVIDE", joint, width)),
    )
    return tone.outputs["Value"], seam


def window_light(n, uv, share, size, warm, glow):
    """Decks of tiny windows, lit in runs, as rooms are; `share` of the runs are lit."""
    u, v = (n("SeparateXYZ", uv).outputs[i] for i in (0, 1))
    across, up = n.math("MULTIPLY", u, 3.6 / size), n.math("MULTIPLY", v, 2.6 / size)
    deck = n.math("FLOOR", up)
    chance = n("TexWhiteNoise", n("CombineXYZ", n.math("FLOOR", across), deck))
    suite = n("TexWhiteNoise", n("CombineXYZ", n.math("FLOOR", n.math("DIVIDE", across, 7.0)), deck))
    quarter = n("MapRange", n("TexNoise", uv, None, 0.22 / size, 2.0), 0.38, 0.62, 0.1, 1.9)
    lit = n.math("MULTIPLY", n.math("LESS_THAN", suite, n.math("MULTIPLY", quarter, share)), n.math("LESS_THAN", chance, 0.8))
    pane = n.math(
        "MULTIPLY", n.math("COMPARE", n.math("FRACT", across), 0.5, 0.3), n.math("COMPARE", n.math("FRACT", up), 0.5, 0.16)
    )
    hue = n("SeparateXYZ", chance.outputs["Color"])
    shade = n.ramp(
        hue.outputs[1],
        (0.0, colour(AMBER)),
        (warm, colour("#ffd9a0")),
        (min(0.99, warm + 0.02), colour("#a9e9f5")),
        (1.0, colour(ICE)),
    )
    bright = n("MapRange", hue.outputs[2], 0.0, 1.0, glow * 0.3, glow)
    return shade, n.math("MULTIPLY", n.math("MULTIPLY", lit, pane), bright)


def plated(name, base="#3a4a55", windows=0.0, size=1.0, metallic=0.35, roughness=0.42, warm=0.25, glow=7.0, wear=0.6):
    """Armour plates of two sizes with seams and grime; `windows` is the share of lit windows (0 for none)."""
    material, n = new_material(name)
    uv = n("UVMap").outputs[0]
    tone, seam = panels(n, uv, 4.5 * size, 1.7 * size, 0.05 * size)
    fine_tone, fine_seam = panels(n, uv, 1.1 * size, 0.55 * size, 0.025 * size)
    grime = n("TexNoise", uv, None, 0.35 / size, 8.0, 0.62)
    light = n.math("MULTIPLY", n("MapRange", tone, 0.0, 1.0, 0.62, 1.25), n("MapRange", fine_tone, 0.0, 1.0, 0.82, 1.12))
    light = n.math("MULTIPLY", light, n("MapRange", grime, 0.3, 0.7, 1 - wear, 1 + wear * 0.5))
    lines = n.math("MAXIMUM", seam, n.math("MULTIPLY", fine_seam, 0.45))
    light = n.math("MULTIPLY", light, n("MapRange", lines, 0.0, 1.0, 1.0, 0.35))
    inputs = {
        "Base Color": n.mix("MULTIPLY", 1.0, colour(base), light),
        "Metallic": metallic,
        "Roughness": n("MapRange", grime, 0.3, 0.7, roughness + 0.18, roughness - 0.12),
    }
    if windows:
        inputs["Emission"], inputs["Emission Strength"] = window_light(n, uv, windows, size, warm, glow)
        material.cycles.sample_as_light = False
    n("OutputMaterial", n("BsdfPrincipled", inputs=inputs))
    return material


def machined(name, base="#5c6a72", metallic=0.75, roughness=0.34, edge=0.05, worn="#c4d0d4"):
    """Cast or painted metal, for what is seen from near: its edges are round, and worn bright."""
    material, n = new_material(name)
    place = n("TexCoord").outputs["Object"]
    grime, scratches = n("TexNoise", place, None, 0.8, 8.0, 0.66), n("TexNoise", place, None, 9.0, 5.0, 0.7)
    soft = n("Bevel", edge, samples=6)
    bend = n("VectorMath", soft, n("NewGeometry").outputs["Normal"], operation="DOT_PRODUCT").outputs["Value"]
    rubbed = n("MapRange", n.math("ADD", bend, n("MapRange", scratches, 0.3, 0.7, -0.02, 0.07)), 0.985, 0.9, 0.0, 0.8)
    paint = n.mix("MULTIPLY", 1.0, colour(base), n("MapRange", grime, 0.3, 0.7, 0.5, 1.25))
    inputs = {
        "Base Color": n.mix("MIX", rubbed, paint, colour(worn)),
        "Metallic": metallic,
        "Roughness": n("MapRange", grime, 0.3, 0.7, roughness + 0.2, roughness - 0.08),
        "Normal": soft,
    }
    n("OutputMaterial", n("BsdfPrincipled", inputs=inputs))
    return material


def molten(name, strength=2.0, size=1.0, cool=0.45):
    """Metal that glows from white through yellow to a dark crust; `cool` is the crust's share."""
    material, n = new_material(name)
    place = n("TexCoord").outputs["Object"]
    heat = n("TexNoise", place, None, 1.6 / size, 7.0, 0.62, 0.8)
    shade = n.ramp(
        n("MapRange", heat, cool - 0.17, cool + 0.25, 0.0, 1.0),
        (0.0, colour("#3a0a04")),
        (0.25, colour("#c8320c")),
        (0.55, colour("#ff8a24")),
        (0.85, colour("#ffd27a")),
        (1.0, colour("#fff2cf")),
    )
    n("OutputMaterial", n("Emission", shade, strength))
    material.cycles.sample_as_light = False
    return material


def hologram(name, shade=CYAN, strength=1.2, grid=0.0):
    """Light without a body: brightest at its edges, or a level `grid` of so many lines a metre."""
    material, n = new_material(name)
    light = n.math("MULTIPLY", n.math("POWER", n("LayerWeight", 0.35).outputs["Facing"], 1.6), strength)
    if grid:
        lines = [
            n.math("COMPARE", n.math("FRACT", n.math("MULTIPLY", axis, grid)), 0.5, 0.045)
            for axis in n("SeparateXYZ", n("NewGeometry").outputs["Position"]).outputs[:2]
        ]
        light = n.math("ADD", n.math("MULTIPLY", n.math("MAXIMUM", *lines), strength), 0.04 * strength)
    return finish_light(material, n, shade, light)


def screen(name, shade=CYAN, strength=0.4):
    """A pane of light with a diagram of bars drawn in fine lines."""
    material, n = new_material(name)
    u, v = n("SeparateXYZ", n("UVMap")).outputs[:2]
    column = n.math("MULTIPLY", u, 9.0)
    height = n("TexWhiteNoise", None, n.math("FLOOR", column), noise_dimensions="1D")
    bar = n.math(
        "MULTIPLY",
        n.math("LESS_THAN", n.math("FRACT", v), n.math("MULTIPLY", height, 0.8)),
        n.math("COMPARE", n.math("FRACT", column), 0.5, 0.3),
    )
    scan = n.math("COMPARE", n.math("FRACT", n.math("MULTIPLY", v, 16.0)), 0.5, 0.3)
    return finish_light(material, n, shade, n.math("MULTIPLY", n.math("ADD", n.math("MULTIPLY", bar, scan), 0.16), strength))


def finish_light(material, n, shade, strength):
    """Adds light to what lies behind and never hides it."""
    n("OutputMaterial", n("AddShader", n("BsdfTransparent"), n("Emission", colour(shade), strength)))
    material.cycles.sample_as_light = False
    return material


def exhaust(name, shade, strength, length):
    """Light that streams along -x of the object from its origin and fades; it adds and never hides."""
    material, n = new_material(name)
    along = n("SeparateXYZ", n("UVMap")).outputs[0]
    fade = n.math("POWER", n("MapRange", along, 0.0, length, 1.0, 0.0), 2.2)
    core = n.math("POWER", n.math("SUBTRACT", 1.0, n("LayerWeight", 0.5).outputs["Facing"]), 3.0)
    return finish_light(material, n, shade, n.math("MULTIPLY", n.math("MULTIPLY", fade, core), strength))


def light_material(name, shade, strength, lamp=False):
    """A glowing surface; only a `lamp` lights what stands around it."""
    material, n = new_material(name)
    n("OutputMaterial", n("Emission", colour(shade), strength))
    material.cycles.sample_as_light = lamp
    return material


def glass_material(name, tint="#9fe8f2", glow=0.0, clear=0.8):
    material, n = new_material(name)
    gloss = n("BsdfGlossy", colour(tint), 0.08)
    inside = n("AddShader", n("BsdfTransparent", colour("#c6dde0")), n("Emission", colour(tint), glow))
    rim = n("LayerWeight", 0.25).outputs["Facing"]
    n("OutputMaterial", n("MixShader", n("MapRange", rim, 0.0, 1.0, 1 - clear, 0.85), inside, gloss))
    return material


# ---- mesh builder ------------------------------------------------------------------------------


def polygon(radius, sides, turn=0.0, squash=1.0):
    return [(radius * math.cos(a), radius * squash * math.sin(a)) for a in (2 * math.pi * i / sides + turn for i in range(sides))]


class Shape:
    """Collects faces, each with a material, and UVs measured in metres so that all plates and windows match."""

    def __init__(self, name, materials, seed=1):
        self.name, self.materials = name, materials
        self.points, self.faces, self.slots, self.uvs = [], [], [], []
        self.random = random.Random(seed)
        self.matrix = Matrix()

    @contextmanager
    def at(self, x=0, y=0, z=0, turn=0, scale=1, mirror=False, tilt=0, roll=0):
        """Builds in a moved, turned (degrees about z), tilted (about y), rolled (about x) frame."""
        before = self.matrix
        frame = (
            Matrix.Translation((x, y, z))
            @ Matrix.Rotation(math.radians(turn), 4, "Z")
            @ Matrix.Rotation(math.radians(tilt), 4, "Y")
            @ Matrix.Rotation(math.radians(roll), 4, "X")
        )
        self.matrix = before @ frame @ Matrix.Diagonal((scale, -scale if mirror else scale, scale, 1))
        yield self
        self.matrix = before

    def face(self, corners, material):
        corners = [self.matrix @ Vector(c) for c in corners]
        normal = normal_of(corners)
        if abs(normal.z) > 0.92:
            across, up = Vector((1, 0, 0)), Vector((0, 1, 0))
        else:
            across = Vector((-normal.y, normal.x, 0)).normalized()
            up = normal.cross(across)
        first = len(self.points)
        self.points += corners
        self.faces.append(range(first, first + len(corners)))
        self.slots.append(list(self.materials).index(material))
        self.uvs += [(c.dot(across), c.dot(up)) for c in corners]

    def loft(self, rings, side, top=None, bottom=None):
        """Skins a stack of outlines with equal corner counts; `top` and `bottom` close the ends."""
        for low, high in zip(rings, rings[1:]):
            for i in range(len(low)):
                j = (i + 1) % len(low)
                self.face([low[i], low[j], high[j], high[i]], side)
        if top:
            self.face(rings[-1], top)
        if bottom:
            self.face(rings[0][::-1], bottom)

    def prism(self, outline, levels, side, top=None):
        """Raises an outline through `levels` of (z, scale)."""
        self.loft([[(x * s, y * s, z) for x, y in outline] for z, s in levels], side, top or side)

    def block(self, x, y, z, length, width, height, side, top=None, cut=0.0, lean=0.0):
        """A box standing on z; `cut` chamfers its upper edges, `lean` draws the top in."""

        def ring(level, inset):
            a, b = length / 2 - inset, width / 2 - inset
            return [(x - a, y - b, level), (x + a, y - b, level), (x + a, y + b, level), (x - a, y + b, level)]

        rings = [ring(z, 0), ring(z + height - cut, lean)]
        if cut:
            rings.append(ring(z + height, lean + cut))
        self.loft(rings, side, top or side)

    def tube(self, x, y, z, radius, height, side, top=None, sides=24, taper=1.0):
        with self.at(x, y, z):
            self.prism(polygon(radius, sides), [(0, 1), (height, taper)], side, top)

    def dome(self, x, y, z, radius, side, sides=28, rows=8, squash=1.0):
        with self.at(x, y, z):
            self.prism(
                polygon(radius, sides),
                [(radius * squash * math.sin(a), math.cos(a) + 1e-3) for a in (math.pi / 2 * i / rows for i in range(rows + 1))],
                side,
            )

    def ring(self, x, y, z, radius, thick, side, sides=48, height=None):
        """A band around a centre, square in section."""
        height = height or thick
        inner, outer = polygon(radius - thick, sides), polygon(radius, sides)
        with self.at(x, y, z):
            self.loft(
                [
                    [(*p, 0) for p in outer],
                    [(*p, height) for p in outer],
                    [(*p, height) for p in inner],
                    [(*p, 0) for p in inner],
                ],
                side,
            )

    def beam(self, start, end, thick, side):
        """A square bar between two points."""
        start, end = Vector(start), Vector(end)
        turn = (end - start).to_track_quat("Z", "X").to_matrix()
        corners = [turn @ Vector((a * thick / 2, b * thick / 2, 0)) for a, b in ((-1, -1), (1, -1), (1, 1), (-1, 1))]
        self.loft([[start + c for c in corners], [end + c for c in corners]], side, side, side)

    def line(self, points, thick, side, sides=10):
        """A round bar, hose or stream through points; `thick` may be a thickness for each."""
        points = [Vector(point) for point in points]
        widths = thick if isinstance(thick, (list, tuple)) else [thick] * len(points)
        rings = []
        for before, point, after, wide in zip([points[0], *points], points, [*points[1:], points[-1]], widths):
            turn = (after - before).to_track_quat("Z", "X").to_matrix()
            rings.append([point + turn @ Vector((x, y, 0)) for x, y in polygon(wide / 2, sides)])
        self.loft(rings, side, side, side)

    def plates(self, x0, y0, x1, y1, z, side, tops, inside=lambda x, y: True, least=1.2, rise=(0.05, 0.35), gap=0.07):
        """Splits a rectangle again and again and raises every piece a little: decks that look engineered."""
        length, width, chance = x1 - x0, y1 - y0, self.random
        if max(length, width) > least * (1.6 if chance.random() < 0.75 else 3.2):
            cut = chance.uniform(0.32, 0.68)
            parts = (
                ((x0, y0, x0 + length * cut, y1), (x0 + length * cut, y0, x1, y1))
                if length > width * 0.9
                else ((x0, y0, x1, y0 + width * cut), (x0, y0 + width * cut, x1, y1))
            )
            for part in parts:
                self.plates(*part, z, side, tops, inside, least, rise, gap)
        elif all(inside(x, y) for x in (x0, x1) for y in (y0, y1)):
            height = chance.uniform(*rise) * (1 if chance.random() < 0.85 else 2.6)
            if length > 2.5 * gap and width > 2.5 * gap:
                self.block(
                    (x0 + x1) / 2,
                    (y0 + y1) / 2,
                    z,
                    length - gap,
                    width - gap,
                    height,
                    side,
                    chance.choice(tops),
                    cut=min(0.06, height / 2),
                )

    def clutter(self, x0, y0, x1, y1, z, side, count, size=(0.2, 0.9), height=(0.1, 0.7), inside=lambda x, y: True):
        """Small machines, vents and boxes thrown over an area."""
        chance = self.random
        for _ in range(count):
            x, y = chance.uniform(x0, x1), chance.uniform(y0, y1)
            if inside(x, y):
                a, b = chance.uniform(*size), chance.uniform(*size)
                self.block(x, y, z, a, b, chance.uniform(*height), side, cut=0.03)

    def mast(self, x, y, z, height, side, lamp=None):
        self.block(x, y, z, 0.16, 0.16, height, side, lean=0.06)
        for share in (0.45, 0.62, 0.78):
            self.block(x, y, z + height * share, 0.05, height * (0.34 - share * 0.3), 0.05, side)
        if lamp:
            self.block(x, y, z + height, 0.14, 0.14, 0.14, lamp)

    def build(self, group=""):
        mesh = bpy.data.meshes.new(self.name)
        mesh.from_pydata([tuple(p) for p in self.points], [], [tuple(f) for f in self.faces])
        for material in self.materials.values():
            mesh.materials.append(material)
        mesh.polygons.foreach_set("material_index", self.slots)
        layer = mesh.uv_layers.new(name="UVMap")
        layer.data.foreach_set("uv", [c for uv in self.uvs for c in uv])
        thing = bpy.data.objects.new(self.name, mesh)
        thing.lightgroup = group
        bpy.context.collection.objects.link(thing)
        return thing


# ---- scene -------------------------------------------------------------------------------------


def empty_scene(ambient="#0b2224", strength=0.5, group="key"):
    bpy.ops.wm.read_factory_settings(use_empty=True)
    world = bpy.context.scene.world = bpy.data.worlds.new("World")
    world.use_nodes = True
    n = Nodes(world.node_tree)
    n("OutputWorld", n("Background", colour(ambient), strength))
    world.lightgroup = group


def lamp(kind, place, shade, power, aim=(0, 0, 0), size=1.0, group="key"):
    """A light at a place that looks at `aim`; for a SUN only the direction counts."""
    data = bpy.data.lights.new("Lamp", kind)
    data.color, data.energy = colour(shade)[:3], power
    if kind == "SUN":
        data.angle = size
    elif kind == "AREA":
        data.size = size
    else:
        data.shadow_soft_size = size
    thing = bpy.data.objects.new("Lamp", data)
    thing.location = place
    thing.rotation_euler = (Vector(aim) - Vector(place)).to_track_quat("-Z", "Y").to_euler()
    thing.lightgroup = group
    thing.visible_camera = False
    bpy.context.collection.objects.link(thing)
    return thing


def light_only(*groups):
    """Switches every lamp off that belongs to another group: fewer lamps at a time, less noise."""
    for thing in bpy.context.scene.objects:
        if thing.type == "LIGHT":
            thing.hide_render = thing.lightgroup not in groups


def camera(place, aim, lens=50):
    data = bpy.data.cameras.new("Camera")
    data.lens, data.clip_end = lens, 10000
    thing = bpy.data.objects.new("Camera", data)
    turn = (Vector(aim) - Vector(place)).to_track_quat("-Z", "Y")
    thing.matrix_world = Matrix.Translation(place) @ turn.to_matrix().to_4x4()
    bpy.context.collection.objects.link(thing)
    bpy.context.scene.camera = thing
    return thing


def mist(near, far):
    """Where the air begins to veil things and where it hides them."""
    settings = bpy.context.scene.world.mist_settings
    settings.start, settings.depth, settings.falloff = near, far - near, "QUADRATIC"


def render(name, width, height, samples=64, groups=("key",), bounces=4):
    """Renders each light group to its own linear picture, with the guides the noise filter needs."""
    scene = bpy.context.scene
    layer = scene.view_layers[0]
    prefix = os.path.join(option("work", os.path.join(tempfile.gettempdir(), "places")), name)
    scale = option("scale", 1.0)
    scene.render.resolution_x, scene.render.resolution_y = round(width * scale), round(height * scale)
    if "--develop" in sys.argv and os.path.exists(f"{prefix}.{groups[0]}.0001.exr"):
        return prefix  # the picture is made anew from the light rendered before
    scene.render.engine = "CYCLES"
    scene.render.film_transparent = True
    scene.render.threads_mode, scene.render.threads = "FIXED", option("threads", 4)
    scene.render.use_persistent_data = False
    cycles = scene.cycles
    cycles.samples, cycles.use_adaptive_sampling, cycles.use_denoising = option("samples", samples), True, False
    cycles.adaptive_threshold = 0.02
    cycles.max_bounces, cycles.diffuse_bounces, cycles.glossy_bounces = bounces, 2, 2
    cycles.transparent_max_bounces, cycles.sample_clamp_indirect = 12, 4
    cycles.caustics_reflective = cycles.caustics_refractive = False
    layer.cycles.denoising_store_passes = layer.use_pass_mist = True
    for group in groups:
        if group not in layer.lightgroups:
            layer.lightgroups.add().name = group
    scene.use_nodes = True
    tree = scene.node_tree
    tree.nodes.clear()
    layers = tree.nodes.new("CompositorNodeRLayers")
    files = tree.nodes.new("CompositorNodeOutputFile")
    files.base_path = os.path.dirname(os.path.abspath(prefix))
    files.format.file_format, files.format.color_depth, files.format.exr_codec = "OPEN_EXR", "32", "ZIP"
    files.file_slots.clear()
    passes = {
        "albedo": "Denoising Albedo",
        "normal": "Denoising Normal",
        "alpha": "Alpha",
        "mist": "Mist",
        **{group: "Combined_" + group for group in groups},
    }
    for short, full in passes.items():
        files.file_slots.new(f"{name}.{short}.")
        tree.links.new(layers.outputs[full], files.inputs[-1])
    bpy.ops.render.render()
    return prefix
