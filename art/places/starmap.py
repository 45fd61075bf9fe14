"""The world map, made whole and then cut into tiles, with the overlays of its areas and the mists."""
import math
import os

import bpy
import cv2
import numpy as np

import develop
import drift
import sky
from ground import curve
from kit import ASSETS, CYAN, camera, content, empty_scene, lamp, render
from nebulae import Heavens
from planets import planet
from sky import rgb, smooth
from tiles import write_atlas, write_map

TILE, SHEET_COLUMNS, SHEETS, MOST_BYTES = (360, 250), 5, 8, 1_500_000
REACH, GAP = 250, 7  # an area ends so far from its sites, and so far before the next one
OVERLAY_DENSITY = 0.25
MIST, MISTY_AREAS = (280, 360), range(5, 15)

# Of each area: the gas's deep and bright colour, and how thick it is.
GASES = {
    1: ("#104c64", "#48c8e0", 0.9),
    2: ("#183868", "#68a0f0", 0.75),
    3: ("#0c584c", "#50f0c0", 0.95),
    4: ("#344060", "#b4c0e8", 1.0),
    5: ("#5c2c18", "#f08848", 0.9),
    6: ("#1c3478", "#88b8ff", 1.05),
    7: ("#543810", "#ffc040", 0.9),
    8: ("#104450", "#58a8b0", 1.3),
    9: ("#541424", "#f04858", 0.85),
    10: ("#28506c", "#b8ecff", 0.9),
    11: ("#382878", "#b080ff", 1.2),
    12: ("#502018", "#ff7030", 0.8),
    13: ("#68444c", "#ffb890", 1.5),
    14: ("#28401c", "#a0d048", 0.8),
    15: ("#341c50", "#b858c8", 1.15),
}
WHIRLS = ((3188, 1261, 210, 0.95), (3214, 853, 200, -0.95), (5090, 1240, 420, 0.7))
REEF = ((640, 110), (1000, 210), (1290, 330), (1560, 290), (1900, 170))
SHORE = ((2420, 1960), (2640, 1840), (2950, 1790), (3250, 1880), (3380, 2020))
EMBERS = ((2860, 150), (3250, 210), (3600, 270), (3900, 420), (4050, 330))
TIDE = ((3560, 740), (3880, 790), (4200, 770), (4480, 620), (4800, 640), (5200, 420))
MOON_RING = [(1840 + 235 * math.cos(a), 865 + 128 * math.sin(a) + 45 * math.cos(a)) for a in np.linspace(1.6, 1.6 + math.tau, 17)]


def paint_sights(h, clear):
    h.sun(330, 1700, 34, "#ffc078")
    h.giant(250, 470, 290, ("#184858", "#98d0c8"), "#b8d0cc")
    h.comet(520, 1040, 152, 430, "#90e8ff")
    h.beams(1400, 1815, -12, "#b8e4ff")
    h.star(1400, 1815, 6, "#b8e4ff")
    h.stars(*(h.chance.normal(middle, 1, 2600) + h.chance.laplace(0, 62, 2600) for middle in (2250, 1215)), np.ones_like(clear), power=1.5)
    # The seven stars that give the cluster its name.
    for x, y in ((2110, 1262), (2172, 1256), (2214, 1224), (2262, 1190), (2282, 1132), (2364, 1127), (2376, 1195)):
        h.star(x, y, 3.6, "#a8ccff")
    h.rift(((1960, 290), (2130, 200), (2330, 235), (2520, 130), (2850, 170)), "#ff9c28", "#ffe8a0")
    h.eye(2267, 1530, 215, "#f02838", "#ffa060")
    h.sun(3620, 1858, 30, "#ffb088")
    h.black_hole(5110, 1240, 78, "#c048e0", "#ffc8a8")
    h.galaxy(4760, 1830, 150, -24)
    h.galaxy(190, 1130, 70, 35)
    for line, shade, width in ((REEF, "#a05830", 70), (SHORE, "#80b8d8", 50), (EMBERS, "#e05020", 55), (TIDE, "#68a018", 70), (MOON_RING, "#d8e0ff", 17)):
        h.add(shade, 0.07 * np.exp(-((h.distance(curve(line)) / width) ** 2) + 0.45 * h.noise(64, 6, 0.7)))


def build_sights(d):
    grey = drift.rocks("#30363e", "#8c949c")
    d.belt(grey, ((130, 1420), (330, 1330), (560, 1130), (820, 1090), (960, 1000)), 42, 900, 15)
    d.belt(drift.rocks("#687488", "#d4dcec"), MOON_RING, 13, 1500, 7)
    d.belt(grey, ((4250, 1980), (4520, 1760), (4700, 1400), (4680, 1080), (4600, 820)), 40, 700, 13)
    red = drift.rocks("#3c1c10", "#b06c40")
    d.belt(red, REEF, 70, 2000, 42)
    d.belt(red, ((900, 560), (1100, 600), (1280, 540), (1330, 380)), 30, 420, 16)
    d.belt(drift.rocks("#100c0c", "#483830", "#ff5818"), EMBERS, 65, 1500, 34)
    d.belt(drift.ice(), SHORE, 34, 1500, 11)
    d.belt(drift.scrap(), ((2480, 840), (2640, 1130), (2860, 1010), (2900, 800), (2700, 720)), 55, 700, 14)
    for kind, x, y, size, turns in ((5, 2965, 1005, 10, (-0.7, 0.2, 2.7)), (3, 2505, 855, 7.5, (0.8, 0, -0.5)), (4, 2730, 1240, 7, (-0.9, 0.3, 0.3)), (2, 2745, 690, 6, (0.6, 0.3, 3.5))):
        d.put(drift.hulk(kind), x, y, size, turns)
    d.belt(drift.spores("#98d828"), TIDE, 70, 1300, 22)
    d.put(drift.hive("#a8e030"), 4560, 420, 36, (-0.5, -0.2, 0))
    d.put(drift.hive("#ff5a30"), 5120, 1760, 21, (-0.4, 0.3, 2))
    d.put(drift.lighthouse(), 1400, 1815, 13, (-1.2, 0.12, 0))
    d.fleet(760, 1680, -22, 5, 5.4)
    d.fleet(4130, 1730, -25, 5, 4.6)
    planet("ice", (2900, 2130, -700), 270, (-0.6, 0.1, 0.5), 4, detail=2, breath=0.8)
    planet("human", (3760, 2290, -900), 440, (-0.25, -0.75, -0.6), 2, glow=2.5, detail=2, breath=0.45, depth=0.02)


def area_depths(h, sites):
    """For each area, how far inside it a pixel lies. Sites pull together like drops, so that borders are round."""
    x, y = h.x[2::4, 2::4], h.y[2::4, 2::4]
    far = {area: -55 * np.log(sum(np.exp(-np.hypot(x - s["x"], y - s["y"]).astype(float) / 55) for s in sites if s["area"] == area)) for area in GASES}
    depths = {}
    for area, own in far.items():
        limits = [(other - own) / 2 - GAP for each, other in far.items() if each != area] + [REACH - own]
        edge = np.float32(-14 * np.logaddexp.reduce([-limit / 14 for limit in limits]))
        inside = np.uint8(cv2.resize(edge, h.shape[::-1], interpolation=cv2.INTER_CUBIC) > 0)
        depths[area] = cv2.GaussianBlur(np.subtract(*(cv2.distanceTransform(part, cv2.DIST_L2, 5) for part in (inside, 1 - inside))), (0, 0), 1.5)
    return depths


def lane_lines(world):
    """Each lane bends a little; it begins and ends before the sites that it joins."""
    places = {site["id"]: np.array((site["x"], site["y"]), float) for site in world["sites"]}
    lines = []
    for lane in world["lanes"]:
        points = [places[site] for site in lane]
        if len(points) == 2:
            (a, b), way = points, 0.06 if sum(lane) % 2 else -0.06
            points = [a, (a + b) / 2 + (b - a)[::-1] * (way, -way), b]
        lines.append(curve(points, 160))
    tethers = [np.linspace(places[lode["id"]], places[lode["fortressIds"][0]], 160) for lode in world["lodes"]]
    return lines, tethers


def stroke(h, lines, width, dash=None):
    """`dash` is the length of a stroke and the step from one to the next."""
    canvas = np.zeros(h.shape, np.uint8)
    for line in lines:
        run = np.append(0, np.cumsum(np.hypot(*np.diff(line, axis=0).T)))
        spans = [(start, start + dash[0]) for start in np.arange(0, run[-1], dash[1])] if dash else [(0, run[-1])]
        for span in spans:
            steps = np.linspace(*span, 2 if dash else len(line))
            points = np.stack([np.interp(steps, run, line[:, 0]), h.shape[0] - np.interp(steps, run, line[:, 1])], 1)
            cv2.polylines(canvas, [np.int32(points * 16)], False, 255, width, cv2.LINE_AA, 4)
    return canvas.astype(np.float32) / 255


def chart(h, picture, lines, tethers, depths, to_site, covered):
    """What the bridge's instruments draw over the view: a grid of crosses, borders and lanes."""

    def ink(shade, amount):
        picture[:] += (rgb(shade) ** (1 / 2.2) - picture) * amount[..., None]

    across, down = (np.abs((axis + 100) % 200 - 100) for axis in (h.x, h.y))
    ink("#a8f1fb", np.float32(np.minimum(across, down) < 0.6) * np.where(np.maximum(across, down) < 6, 0.22, 0.025))
    ink("#a8f1fb", 0.22 * (1 - covered) * np.exp(-((np.maximum.reduce(list(depths.values())) / 1.2) ** 2)))
    free, lanes = smooth(to_site, 52, 92), stroke(h, lines, 1)
    ink(CYAN, free * np.minimum(h.blur(lanes, 5) * 1.1, 1))
    ink("#a8f1fb", free * np.maximum(0.34 * lanes, 0.75 * stroke(h, lines, 2, (5, 36))))
    ink("#ffd9a0", free * 0.5 * stroke(h, tethers, 2, (0.5, 13)))


def write_overlays(h, depths):
    """White masks that the game tints: a glow along the border, and a veil with a hatched rim."""
    pictures, places = {}, {}
    hatch = 0.5 + 0.5 * np.sin((h.x + h.y) * math.tau / 36)
    for area, depth in depths.items():
        inside = smooth(depth, -3, 2)
        masks = {"camp": inside * (0.015 + 0.15 * np.exp(-np.abs(depth) / 24) + 0.4 * np.exp(-np.abs(depth) / 5)), "lock": inside * (0.24 + 0.42 * hatch * smooth(depth, 46, 18))}
        for kind, mask in masks.items():
            small = cv2.resize(mask, None, fx=OVERLAY_DENSITY, fy=OVERLAY_DENSITY, interpolation=cv2.INTER_AREA)
            left, top, wide, high = cv2.boundingRect(cv2.dilate(np.uint8(small > 0.004), np.ones((3, 3))))
            pictures[f"{kind}{area}"] = np.dstack([np.ones((high, wide, 3)), small[top : top + high, left : left + wide]])
            places[f"{kind}{area}"] = left, top, *small.shape[::-1]
    write_atlas("Atlas/WorldAreas", pictures, OVERLAY_DENSITY, 1280, places=places)


def write_mists():
    y, x = (np.linspace(-1, 1, side, dtype=np.float32) for side in MIST)
    for number, area in enumerate(MISTY_AREAS, 1):
        wisps = smooth(sky.warped(MIST, 96, area * 10, 0.7), 0.45, 0.78) * smooth(np.hypot(x[None], y[:, None]), 1, 0.35)
        shade = np.broadcast_to(0.85 * rgb(GASES[area][1]) ** (1 / 2.2), (*MIST, 3))
        develop.save(os.path.join(ASSETS, f"Atlas/BigTextures/WarMapMask/worldmap_clound_{number:02}.webp"), shade, wisps * 0.16, quality=70)


def main():
    world = content("""
        import { AREAS, LANES, LODES, SITES, WORLD_SIZE } from './content/world/atlas';
        console.log(JSON.stringify({ ...WORLD_SIZE, areas: AREAS, sites: SITES, lanes: LANES, lodes: LODES }));""")
    width, height, sites = world["width"], world["height"], world["sites"]
    h = Heavens(width, height)
    depths, (lines, tethers) = area_depths(h, sites), lane_lines(world)
    # An item's name hangs beneath it.
    to_site = np.minimum.reduce([np.hypot(h.x - site["x"], h.y - site["y"] + 12) for site in sites])
    to_name = np.minimum.reduce([np.hypot((h.x - area["x"]) / 2.2, h.y - area["y"]) for area in world["areas"]])
    room = np.minimum.reduce([to_site - 112, to_name - 42, cv2.distanceTransform(np.uint8(stroke(h, lines, 1) < 0.3), cv2.DIST_L2, 3) - 6])

    empty_scene("#000000", 0)
    build_sights(drift.Drift(lambda x, y: room[int(np.clip(height - y, 0, height - 1)), int(np.clip(x, 0, width - 1))]))
    lamp("SUN", (-62, 52, 34), "#f4ecdc", 5, size=0)
    for place, shade, power in (((70, -50, -22), "#58b0e0", 2.4), ((10, -30, 60), "#5080a8", 0.5)):
        lamp("SUN", place, shade, power, size=0).data.cycles.cast_shadow = False
    view = camera((width / 2, height / 2, 2000), (width / 2, height / 2 + 1e-3, 0))
    view.data.type, view.data.ortho_scale = "ORTHO", width
    bpy.context.scene.cycles.filter_width = 1.2
    # Sharp suns without bounces make little noise, which spares the filter a picture this large.
    prefix = render("starmap", width, height, 48, bounces=0)

    nearest = np.argmax([depth[::4, ::4] for depth in depths.values()], axis=0)
    deep, bright, dense = (h.blur(cv2.resize(np.float32(values)[nearest], (width, height)), 95) for values in zip(*((rgb(a), rgb(b), c) for a, b, c in GASES.values())))
    clear = h.gas(deep, bright, dense * (0.55 + 0.45 * smooth(to_site, 620, 220)), WHIRLS)
    h.stars(h.chance.uniform(0, width, 26000), h.chance.uniform(0, height, 26000), clear * smooth(to_site, 60, 130))
    for x, y in h.chance.uniform((0, 0), (width, height), (130, 2)):
        if room[int(height - y), int(x)] > 30:
            h.star(x, y, h.chance.uniform(1.1, 2.5), h.chance.choice(("#a8ccff", "#a8ccff", "#ffd0a0")))
    paint_sights(h, clear)
    h.light *= (0.55 + 0.45 * smooth(to_site, 60, 170))[..., None]
    things, alpha = (cv2.resize(develop.read(prefix, name), (width, height)) for name in ("key", "alpha"))
    light = h.light * (1 - alpha) + things * 0.6 + h.blur(h.light, 40) * alpha * 0.12
    picture = develop.film(light + 0.35 * h.blur(np.maximum(things - 0.6, 0), 7))
    chart(h, picture, lines, tethers, depths, to_site, alpha[..., 0])
    write_map("TiledMap/ChapterMap/worldMap", picture, MOST_BYTES, TILE, SHEET_COLUMNS, best=90, sheets=SHEETS)
    write_overlays(h, depths)
    write_mists()
