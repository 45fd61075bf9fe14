"""The campaigns' pictures: the fleet on the left, the swarm on the right, and the battle between them."""
import math
import os
from collections import namedtuple

import numpy as np
from mathutils import Vector

import develop
import sky
from battlefields import dropship
from chapters import PICTURE, lay_road
from ground import ELEVATION, METRE, tone
from kit import ASSETS, CYAN, Shape, camera, empty_scene, lamp, light_material, mist, option, render
from landmarks import around, beacon, carcass, great_tree, nest, outpost, pad, spires, wreck
from lands import FIRE, LANDS, Land, Mood, varied

PAGE = {"width": 1500, "height": 860}
FRONT = -12  # metres north of the middle, where both sides stand
CAMPS = -13, 13
BRIGHTNESS = 0.07

# A mood's landmarks are the fleet's and the swarm's; `size` is that of the swarm's, `side` where the camera stands.
Battle = namedtuple("Battle", "land size side mood")
BATTLES = {
    1: Battle("jungle", 0.7, -7, Mood(("#33401e", "#788a48"), ("#20241a", "#6c7058"), ("#24582c", "#8cb858"), "#b0a070", "#ff8a3c", ("#2a8ca0", 0.08), "#ffdcb0", (pad, nest))),
    2: Battle("jungle", 0.8, 6, Mood(("#5c4a1c", "#b89a44"), ("#2a2214", "#7c6c48"), ("#6c6018", "#e0c050"), "#c4a874", "#b8f030", ("#2c8c84", 0.08), "#ffe6b8", (outpost, great_tree))),
    3: Battle("desert", 0.85, -5, Mood(("#7a4028", "#c07c50"), ("#33170d", "#985636"), ("#3d4226", "#7d7a44"), "#d8a87c", "#ff5a3c", ("#2a9aa0", 0.1), "#ffd2a6", (wreck, nest))),
    4: Battle("city", 0.95, 8, Mood(("#343e48", "#66727c"), ("#1a1e24", "#667078"), ("#27382c", "#4d6046"), "#94928c", "#ff6a2c", ("#2c5a6a", 0.04), "#b0ccf0", (beacon, nest), 0.4, 0.16)),
    5: Battle("desert", 1.25, -8, Mood(("#6c5a50", "#b8a08c"), ("#302428", "#8c7470"), ("#443868", "#8c74b8"), "#d8c4b0", "#d070ff", ("#8848e0", 0.24), "#f4e0f0", (pad, spires), 0.3)),
    6: Battle("hive", 0.9, 5, Mood(("#48242a", "#965c54"), ("#1c0e12", "#7a4c48"), ("#501418", "#b83c34"), "#a88078", "#ff7a3c", ("#e02818", 0.5), "#ffe0d0", (outpost, nest), 0.6)),
    7: Battle("desert", 1.15, -4, Mood(("#2c2624", "#6a5a50"), ("#161210", "#5c4c44"), ("#1c1614", "#44342a"), "#8c7a68", "#ff6a2c", ("#ff4c14", 0.6), "#ffc8a0", (pad, nest), 1.5)),
    8: Battle("desert", 1.0, -9, Mood(("#744438", "#c08860"), ("#2c1418", "#8c5448"), ("#402c30", "#7c5c48"), "#d09c78", "#ffc040", ("#c05878", 0.14), "#ff9c68", (beacon, nest), 0.3)),
    9: Battle("hive", 1.2, 7, Mood(("#382428", "#7c5450"), ("#141412", "#5c5448"), ("#28401c", "#88b040"), "#94786c", "#70ff80", ("#40c050", 0.3), "#c0d8c8", (pad, spires), 0.7)),
    10: Battle("hive", 1.05, -6, Mood(("#3c2030", "#805068"), ("#180e1c", "#644460"), ("#401838", "#984078"), "#947084", "#c070ff", ("#a02860", 0.3), "#b8c4ff", (wreck, nest), 0.6)),
    11: Battle("hive", 1.3, 4, Mood(("#482828", "#906058"), ("#2c1c1c", "#b0a090"), ("#8c8068", "#e4dcc4"), "#b09c8c", "#ffb060", ("#c03828", 0.26), "#ffe8d4", (beacon, carcass), 0.45)),
    12: Battle("hive", 1.55, -3, Mood(("#2c3444", "#7c8ca4"), ("#10121c", "#4c5468"), ("#40141c", "#c03830"), "#98a4b8", "#ff4030", ("#ff3820", 0.5), "#c0d4f4", (pad, nest), 1.3)),
}


def tank(s):
    for side in (-1, 1):
        s.block(0, side * 0.62, 0, 2.3, 0.42, 0.46, "dark", cut=0.14)
    s.block(0, 0, 0.25, 2.0, 1.2, 0.45, "armour", "pale", cut=0.12)
    s.block(-0.15, 0, 0.7, 1.1, 0.85, 0.36, "pale", cut=0.12)
    s.beam((0.3, 0, 0.9), (1.8, 0, 1.05), 0.14, "dark")
    s.block(-0.2, 0, 0.5, 1.3, 1.24, 0.05, "cyan")


def insect(s):
    for x, radius, squash in ((-0.55, 0.55, 0.9), (0.15, 0.36, 0.9), (0.6, 0.26, 0.8)):
        s.dome(x, 0, 0.36, radius, "shell", 10, 4, squash)
    s.dome(-0.6, 0, 0.7, 0.26, "glow", 8, 3)
    for side in (-1, 1):
        s.beam((0.75, side * 0.14, 0.45), (1.25, side * 0.3, 0.6), 0.07, "shell")
        for reach in (-0.7, 0.1, 0.8):
            knee = 0.1 + reach * 0.6, side * 0.7, 0.85
            s.beam((0.1, side * 0.2, 0.45), knee, 0.09, "shell")
            s.beam(knee, (0.1 + reach, side * 1.1, -0.1), 0.07, "shell")


def burst(s, x, y, size):
    """A shell strikes: a heap of fire, and sparks that fly from it."""
    for dx, dy in around(9, s.random):
        s.dome(x + dx * size * 0.5, y + dy * size * 0.5, s.random.uniform(0, size * 0.6), size * s.random.uniform(0.25, 0.5), "flame", 8, 3, 1.5)
    for dx, dy in around(22, s.random):
        way = Vector((dx, dy, s.random.uniform(0.5, 2.2))).normalized() * size * s.random.uniform(1.2, 2.8)
        s.beam(Vector((x, y, 0)) + way * 0.6, Vector((x, y, 0)) + way, 0.04, "fire")


def raise_camps(land, size):
    g, s = land.ground, Shape("Camps", land.materials, land.ground.seed)
    for build, x, scale in zip(land.mood.landmarks, CAMPS, (0.8, size)):
        with s.at(x, FRONT + 4, scale=scale):
            g.lamp(x, FRONT + 4, tone(build(s, land.mood)), 8 * scale, 3)
        g.level(x, FRONT + 4, 6.6 * scale)
    g.level(0, FRONT - 2, 8)
    s.build("key")


def join_battle(land, number):
    """Both sides grow from one campaign to the next."""
    g, chance, s = land.ground, land.chance, Shape("Battle", land.materials, number)
    (tanks,), (insects,) = land.kinds(tank, 1), land.kinds(insect, 1)
    for index in range(3 + number // 4):
        x, y = chance.uniform(-8.5, -3.5), FRONT - 7 + index * 2.6
        land.put(tanks, x, y, 1.15, chance.uniform(-0.15, 0.15))
        g.lamp(x + 2, y, tone(CYAN), 1.6, 2)
        if index % 2 == 0:
            muzzle, aim = Vector((x + 2.2, y, 1.1)), (chance.uniform(3, 7), y + chance.uniform(-1.5, 1.5))
            s.beam(muzzle, (*aim, 0.5), 0.06, "tracer")
            burst(s, *aim, chance.uniform(0.7, 1.1))
            g.lamp(*aim, tone(FIRE), 2.4, 6)
    for _ in range(22 + 3 * number):
        x, y = chance.triangular(1, 15, 6), FRONT + chance.uniform(-8, 3)
        if not g.taken[g.cell(x, y)]:
            land.put(insects, x, y, chance.uniform(0.6, 1.25), math.pi + chance.uniform(-0.5, 0.5))
            g.take(x, y, 1.4)
    for index in range(1 + number // 5):
        with s.at(-3 - index * 3.6, FRONT + 7 - index * 7.5, 5.5 + index, chance.uniform(-20, 5), roll=chance.uniform(-18, 18)):
            dropship(s, 0, 0, 0, 0, 0.42)
    s.build("key")


def draw(number, battle):
    mood = battle.mood
    empty_scene("#4a7088", 0.9)
    row = FRONT * METRE * math.sin(ELEVATION)
    places = [{"kind": "main", "step": step, "x": PAGE["width"] / 2 + (step - 1) * 7 * METRE, "y": row - 30} for step in range(3)]
    ground, _ = lay_road(PAGE, places, 100 + number)
    land = Land(ground, mood)
    land.materials.update(
        shell=varied("shell", "#1c1220", "#3c2434", 0.3),
        flame=varied("flame", "#ff8c30", "#ff8c30", 1, 7),
        bone=varied("bone", "#8c8068", "#d8d0b8", 0.6),
        tracer=light_material("tracer", CYAN, 14),
    )
    raise_camps(land, battle.size)
    LANDS[battle.land](land)
    join_battle(land, number)
    land.ground.build(0.45 if battle.land == "hive" else 0.85)
    power = np.clip(0.42 / np.median(land.ground.colour.mean(axis=2)), 2.7, 5.5)
    lamp("SUN", (-62, 14, 30), mood.sun, power, size=0.06)
    lamp("SUN", (25, -60, 40), "#7fa8c8", power * 0.2, size=0.5)
    camera((battle.side, FRONT - 35, 22), (0.5, FRONT + 1.5, 2.6), 38)
    mist(36, 100)

    air = (sky.rgb(mood.sun) + sky.rgb(mood.glow) * 0.5) * 0.07
    prefix = render(f"campaign{number}", *PICTURE, 10, bounces=2)
    light = develop.compose(prefix, option("weights", "rt_hdr_alb_nrm.tza"), sky=air, air=air)
    light = develop.settle(light * np.clip(BRIGHTNESS / np.median(light.mean(axis=2)), 0.7, 1.4), 0.4, 0.55)
    path = os.path.join(ASSETS, "Atlas", "BigTextures", "Campaign", f"campaign{number}.webp")
    develop.save(path, develop.film(develop.bloom(light, 0.25, 0.6)), quality=80)


def main():
    only = option("only", "")
    for number, battle in BATTLES.items():
        if not only or str(number) in only.split(","):
            draw(number, battle)
