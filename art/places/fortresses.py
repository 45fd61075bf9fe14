"""The grounds of a fortress: three lands, each lived in by people or by insects, mined, or hunted in."""
import math
from collections import namedtuple

import cv2
import numpy as np

from ground import CLEARING, Ground, blur, curve, tone
from kit import AMBER, CYAN, Shape, content, empty_scene, option, plated
from landmarks import beacon, carcass, citadel, derrick, great_tree, gun_tower, nest, outpost, pad, refinery, spires, tanks, wreck
from lands import LANDS, Land, Mood, brood, crystals, lorry, ribs, rubble, varied
from nature import soil
from sky import smooth
from survey import light_trail, survey
from tiles import write_map

PAGE = {"width": 1920, "height": 1024}
FIELD = 555, 225  # half the width and height of what lies under the cells, in design pixels
MOST_BYTES = 260_000
CREEP, EMBERS = ("#1c1219", "#57404e"), "#ff6a2c"

COUNTRIES = {
    "pingyuan": ("plain", Mood(("#2e4030", "#6a7c54"), ("#1a201c", "#707868"), ("#1c5034", "#78ac50"), "#9a9270", "#50e8d0", ("#2094a8", 0.14), "#f4ecd8")),
    "huangmo": ("desert", Mood(("#745034", "#bc9464"), ("#33200f", "#96683e"), ("#3d4226", "#7d7a44"), "#d2b288", "#ffad4d", ("#2a9aa0", 0.12), "#ffe0bc")),
    "xueyuan": ("hive", Mood(("#382024", "#744a48"), ("#1c0e12", "#6a4444"), ("#401418", "#983430"), "#927470", "#d87458", ("#c03828", 0.26), "#d8dcf0", veins=0.45)),
}


def pave(land, grow):
    """An apron of six-sided slabs, with the soil blown over its edges, and a rampart before it."""
    g, s = land.ground, Shape("Rampart", land.materials)
    g.room = np.minimum(g.room, g.beyond - 4.5)
    grow(land)
    along, across = g.x / 2.6, g.y / 2.6 / math.sqrt(3)
    grids = [((along + shift) % 1 - 0.5, ((across + shift) % 1 - 0.5) * math.sqrt(3)) for shift in (0, 0.5)]
    middles = np.minimum(*(np.maximum(np.abs(x), np.abs(x) / 2 + np.abs(y) * math.sqrt(0.75)) for x, y in grids))
    joints = smooth(middles, 0.465, 0.495)
    count, slabs = cv2.connectedComponents(np.uint8(joints < 0.5), connectivity=4)
    shades = np.random.default_rng(g.seed).uniform(0.84, 1.12, count).astype(np.float32)[slabs]
    laid = (np.bincount(slabs.ravel(), g.beyond.ravel()) / np.bincount(slabs.ravel()) < 0.4)[slabs] * (slabs > 0)
    laid = cv2.dilate(laid.astype(np.float32), np.ones((5, 5)))
    bare = laid * smooth(g.noise(6, 6, 0.7) + 0.35 * np.minimum(g.to_clearing - CLEARING, 1.5), 0.85, 0.1)
    slab = (tone("#66747c") * 0.7 + tone(land.mood.soil[1]) * 0.3) * (shades * (1 - 0.5 * joints) * (1 + 0.16 * g.noise(1.6, 5, 0.7)))[..., None]
    g.paint(slab * np.median(g.colour.mean(axis=2)) / slab.mean(), bare * 0.92)
    g.height += (0.03 - 0.05 * joints - g.height) * np.maximum(bare, laid * 0.7)
    g.light *= (1 - bare)[..., None]
    for side in (-1, 1):
        posts = [g.spot(side * x, y) for x, y in ((90, -300), (330, -305), (545, -275), (632, -90), (632, 120), (540, 275), (330, 295), (175, 285))]
        for a, b in zip(posts, posts[1:]):
            length = math.dist(a, b)
            with s.at((a[0] + b[0]) / 2, (a[1] + b[1]) / 2, 0, math.degrees(math.atan2(b[1] - a[1], b[0] - a[0]))):
                s.block(0, 0, -0.8, length, 1.3, 2.1, "armour", "floor", lean=0.22)
                for x in np.arange(2.6 - length / 2, length / 2 - 2, 1.9):
                    s.block(x, 0, -0.5, 0.45, 1.6, 2.0, "pale", lean=0.1)
                    s.block(x + 0.95, 0, 1.3, 0.8, 0.12, 0.04, "guide")
        for x, y in posts:
            with s.at(x, y, scale=0.8):
                g.lamp(x, y, tone(gun_tower(s, land.mood)), 2.4, 2)
    s.build("key")
    land.scatter(land.kinds(lorry), 90, (0.9, 1.1), apart=1.6, patchy=-0.3)


def infest(land, grow):
    """Creep spreads from the nests, kills what grew there, and reaches for the middle in sinews."""
    g = land.ground
    land.materials |= {"bark": varied("bark", *CREEP, 0.38), "sac": varied("sac", "#b03a18", EMBERS, 0.25, 1.3)}
    to_nest = g.distance([[g.spot(x, y)] * 2 for build, x, y, _ in land.mood.landmarks if build is nest])
    sinews = np.exp(-np.abs(g.noise(13, 5, 0.5)) * 22) * smooth(to_nest, 30, 6)
    spread = np.minimum(g.beyond / 11, 0.05) + 0.5 * g.noise(13, 5) + 0.3 * sinews + 0.45 * smooth(to_nest, 14, 5) * smooth(g.beyond, -5, 0)
    spread -= 0.8 * smooth(g.to_clearing, CLEARING + 2, CLEARING - 1)
    g.taken |= np.uint8(spread > 0.05)
    grow(land)
    cover, lumps = smooth(spread, 0.02, 0.2) * (1 - g.wet), 1 - blur(g.cracks(1.5, 0.25), 0.06)
    g.paint(tone(CREEP[1]) * 0.8, 0.55 * smooth(spread, -0.55, 0.1) * (1 - g.wet))
    g.paint(tone(CREEP[0]) + (tone(CREEP[1]) - tone(CREEP[0])) * (0.25 + 0.75 * lumps)[..., None], np.maximum(cover * 0.94, sinews * 0.7 * (1 - g.wet)))
    g.height += cover * (0.1 + 0.45 * lumps) + 0.2 * sinews * (1 - g.wet)
    g.shine(tone(EMBERS), 0.7 * cover * g.cracks(3.4, 0.05) ** 2 * smooth(g.noise(6, 4), -0.2, 0.8))
    g.taken = np.uint8(cover < 0.5)
    land.scatter(land.kinds(ribs, 7), 420, (0.8, 2.4), 2.2, 1.2, patchy=-0.2)
    land.scatter(land.kinds(brood), 200, (0.6, 1.5), 0.7, 1.3, patchy=0.0, light=EMBERS)


def mine(land, grow):
    """The field is the floor of an open pit; ore and charged crystal break out of its steps."""
    g = land.ground
    depth = np.minimum(g.beyond, blur(g.room, 0.8) * 1.3) + 0.5 * g.noise(3, 4)
    steps = sum(smooth(depth, start, start + 0.6) for start in (1.0, 2.8, 4.6))
    g.height += 0.6 * steps
    g.room = np.minimum(g.room, np.maximum(g.beyond - 2, 0.12))
    grow(land)
    bare = smooth(depth + g.noise(3, 4), 6, 4) * (0.55 + 0.35 * smooth(depth, -4, 0)) * (1 - g.wet)
    g.paint(tone(land.mood.stone[1]) * (0.8 + 0.25 * np.sin(steps * 14) + 0.2 * g.noise(0.8, 4, 0.8))[..., None], bare * smooth(g.to_trail, 0.6, 1.6))
    g.room += 1.5 * smooth(g.beyond, 0, 1)
    for shade, name in ((AMBER, "ore"), (CYAN, "charge")):
        land.materials[name] = varied(name, shade, shade, 0.2, 0.9)
        g.shine(tone(shade), 0.5 * g.cracks(4, 0.04) ** 2 * smooth(g.noise(6, 3), 0.3, 0.9) * smooth(depth, -3, 1) * bare)
        land.scatter(land.kinds(lambda s: crystals(s, name)), 130, (0.6, 1.5), 2.4, patchy=0.1, light=shade)
    land.scatter(land.kinds(lorry), 120, (1.0, 1.2), apart=1.6, patchy=-0.3)


def haunt(land, grow):
    """Burrows, and the bones of those who came too near."""
    g = land.ground
    grow(land)
    for _ in range(90):
        x, y = (land.chance.uniform(-reach, reach) for reach in g.reach)
        if g.free(x, y, 1.6, 0):
            far = np.hypot(g.x - x, g.y - y) / land.chance.uniform(0.7, 1.2)
            g.height += 0.5 * np.exp(-((far - 1.1) ** 2) * 4) - 1.2 * smooth(far, 0.9, 0.3)
            g.colour *= (1 - 0.85 * smooth(far, 1.0, 0.5))[..., None]
            g.take(x, y, 2.5)
    land.scatter(land.kinds(lambda s: rubble(s, ("bone",))), 160, (0.4, 1.1), 0.3, patchy=0.0)
    land.scatter(land.kinds(ribs, 7), 130, (0.7, 1.8), 2.2, 1.2, patchy=0.25)


# `dress` lets the country grow when its turn has come. `landmarks` are what, where in design pixels, and how large; `light` replaces parts of the country's mood.
Use = namedtuple("Use", "dress places worn marked light landmarks")
USES = {
    "Human": Use(pave, "cells", 0.3, True, {}, (
        (citadel, 0, 215, 1.1), (outpost, -800, 170, 0.85), (pad, 810, -150, 0.9), (beacon, 790, 210, 0.6), (tanks, -790, -220, 0.7), (pad, -400, 440, 0.7), (outpost, 380, -450, 0.7),
    )),
    "Zerg": Use(infest, "blocks", 0.1, False, {"sun": "#c8c0d8", "glow": EMBERS}, (
        (nest, 5, 275, 0.72), (wreck, -670, -240, 0.62), (nest, 690, 130, 0.75), (nest, -760, 210, 0.6), (outpost, 790, -230, 0.7), (nest, 330, -420, 0.55),
    )),
    "Res": Use(mine, "cells", 0.4, True, {}, (
        (refinery, 0, 215, 1.1), (derrick, -625, 150, 0.72), (derrick, 630, -260, 0.72), (tanks, 660, 200, 0.75), (tanks, -700, -250, 0.75), (pad, 860, -30, 0.7), (derrick, -860, 20, 0.6),
    )),
    "Monster": Use(haunt, "monsters", 0.3, False, {"sun": "#c4d0ec"}, (
        (carcass, 15, 225, 0.95), (great_tree, 670, 110, 0.75), (spires, -660, 170, 0.65), (wreck, 680, -240, 0.62), (carcass, -560, -350, 0.6), (nest, -820, -110, 0.55),
    )),
}


def lay_out(use, places, seed):
    """The ground with its field, and the roads that lead into it."""
    g = Ground(PAGE, seed)
    lines = ([(0, -620), (0, -330), (0, -60), (0, 110)], [(-1080, -40), (-800, -20), (-560, 10)], [(1080, 70), (800, 40), (560, 10)])
    sway = 0 if use.marked else 60
    roads = [curve([g.spot(x + g.chance.uniform(-sway, sway), y + g.chance.uniform(-sway, sway)) for x, y in line], 9) for line in lines]
    g.clear(roads, [g.spot(*place) for place in places], use.worn)
    (wide, high), corner = g.spot(*FIELD), 7
    x, y = np.abs(g.x) - wide + corner, np.abs(g.y + 0.5) - high + corner
    g.beyond = np.hypot(np.maximum(x, 0), np.maximum(y, 0)) + np.minimum(np.maximum(x, y), 0) - corner + 0.7 * g.noise(6, 3)
    # Only pebbles and tufts fit between the cells, and the wild keeps a ragged distance.
    g.room = np.minimum(g.room, np.maximum(np.minimum(g.room, g.beyond + 1.4) - 2.4 * smooth(g.noise(6, 3), -0.5, 0.9), 0.26))
    return g, roads


def calm(picture):
    """Takes contrast out of the field, where names and numbers lie."""
    y, x = (np.abs(np.linspace(-half, half, count, dtype=np.float32)) for half, count in zip((PAGE["height"] / 2, PAGE["width"] / 2), picture.shape))
    below_landmark = 1 - smooth(x, 230, 150)[None] * smooth(np.linspace(1, -1, len(y)) * PAGE["height"] / 2, 70, 130)[:, None]
    share = smooth(x, FIELD[0] + 30, FIELD[0] - 90)[None] * smooth(y, FIELD[1] + 30, FIELD[1] - 60)[:, None] * below_landmark
    return picture + (cv2.GaussianBlur(picture, (0, 0), 14) * 0.88 - picture) * 0.3 * share[..., None]


def draw(name, use, country, places, seed):
    kind, mood = country
    empty_scene("#4a7088", 0.9)
    g, roads = lay_out(use, places, seed)
    mood = mood._replace(landmarks=use.landmarks, **use.light)
    land = Land(g, mood)
    land.materials |= {
        "keep": plated("keep", "#788a96", windows=0.3, size=0.7, metallic=0.1, warm=0.6, glow=5),
        "core": varied("core", CYAN, CYAN, 0.2, 2.2),
        "bone": soil("bone", "#8c8068", "#d8d0b8", 0.3, bump=0.3),
    }
    s = Shape("Landmarks", land.materials, seed)
    for build, x, y, size in use.landmarks:
        place = g.spot(x, y)
        with s.at(*place, scale=size):
            g.lamp(*place, tone(build(s, mood)), 7 * size, 3)
        g.level(*place, 7 * size)
    s.build("key")
    use.dress(land, LANDS[kind])
    if use.marked:
        for road in roads:
            light_trail(land, road[g.beyond[tuple(zip(*(g.cell(*point) for point in road)))] > 0])
    g.build(0.55 if kind == "hive" else 0.85)
    picture, _ = survey(name, PAGE, land, seed)
    write_map(f"TiledMap/ChapterMap/{name}", calm(cv2.resize(picture, (PAGE["width"], PAGE["height"]))), MOST_BYTES)


def main():
    places = content("""
        import { BLOCKS } from './content/campaign/fields';
        import { CELL_PLACES, MONSTER_PLACES } from './content/fortress/places';
        console.log(JSON.stringify({ cells: CELL_PLACES, blocks: [...CELL_PLACES, ...BLOCKS], monsters: MONSTER_PLACES }));""")
    only = option("only", "")
    for row, (purpose, use) in enumerate(USES.items()):
        for column, (land, country) in enumerate(COUNTRIES.items()):
            name = f"fortress{purpose}_{land}01"
            if any(part in name for part in only.split(",")):
                draw(name, use, country, places[use.places], 30 + row * 3 + column)
