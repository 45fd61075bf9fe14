"""The field of the team battles, seen from above: two duelling decks that cross it aslant, and bare ground for the queues."""
import math
import random

from mathutils import noise

import develop
from battlefields import dropship, steel
from kit import AMBER, ASSETS, CYAN, Shape, camera, empty_scene, lamp, light_material, mist, option, plated, render
from nature import gravel, rock, soil, terrain

WIDTH, HEIGHT = 1760, 1000
METRE = 20  # design pixels
TILT = math.radians(38)
TURN = 45  # degrees: the decks run to the upper right
DECK = (17.5, 7.2)  # half its length and width
LINES = (11.5, -11.5)  # the decks' middles, across them; `src/battle/team/stage.ts` puts the squads there
ENEMY = "#ff6446"


def on_ground(along, across):
    turn = math.radians(TURN)
    return along * math.cos(turn) - across * math.sin(turn), along * math.sin(turn) + across * math.cos(turn)


def height(x, y):
    rough = min(1, max(0, abs(y - x) / math.sqrt(2) - 24) / 10)
    drifts = 0.7 * (1 - abs(noise.noise((x * 0.09 + y * 0.06, y * 0.15, 1)))) ** 2
    drifts += 0.035 * math.sin(y * 3.4 + x * 1.6 + 9 * noise.noise((x * 0.12, y * 0.12, 1)))
    return drifts - 1.15 + rough * 0.9 * noise.fractal((x * 0.12, y * 0.12, 5), 1, 2, 4)


def duelling_deck(s, middle):
    length, width = DECK
    s.block(0, middle, -1.2, 2 * length + 1.2, 2 * width + 1.2, 1.1, "armour", "dark", cut=0.2)
    s.plates(-length, middle - width, length, middle + width, -0.1, "dark", ["deck"], least=3.4, rise=(0.06, 0.1), gap=0.06)
    for end, light in ((-1, "own"), (1, "foe")):
        s.block(end * (length + 0.25), middle, -0.1, 0.14, 2 * width - 2, 0.12, light)
        for side in (-1, 1):
            for i in range(4):
                s.block(end * (2.8 + i * 4.1), middle + side * (width + 0.28), -0.1, 3.0, 0.12, 0.12, light)
            s.block(end * (length + 0.2), middle + side * (width + 0.2), -1, 1.2, 1.2, 1.7, "pale", "armour", cut=0.15)
    for i in range(-3, 4):
        s.block(0, middle + i * 2, 0, 0.22, 1.1, 0.03, "paint")


def depot(s, side):
    """Fills one of the two corners that neither queue needs."""
    with s.at(0, 0, 0, 0 if side > 0 else 180):
        s.block(0, 35, -1.4, 24, 20, 1.3, "armour", "dark", cut=0.2)
        s.plates(-11.6, 25.4, 11.6, 44.6, -0.1, "dark", ["deck", "floor"], least=3, rise=(0.1, 0.16), gap=0.06)
        s.ring(0, 33.5, 0.1, 7.4, 0.12, "warm", 64, 0.04)
        dropship(s, 0, 33.5, 0.1, 0 if side > 0 else 20, 1.25)
        for x, y in ((-10, 23.4), (-6.8, 23.2), (8, 23.2), (14.5, 27), (14.5, 30), (-14.5, 33)):
            for level in range(s.random.choice((1, 1, 2))):
                s.block(x, y, level * 1.3 - 0.7, 2.7, 1.7, 1.25, s.random.choice(("cargo", "crate", "pale")), cut=0.06)
        for x, y in ((15.5, 36), (15.5, 40), (-15.5, 40)):
            s.tube(x, y, -0.5, 1.6, 3.4, "far", "pale", sides=20)
            s.dome(x, y, 2.9, 1.6, "pale", squash=0.4)
        for x in (-11.5, 11.5):
            s.mast(x, 25.6, 0, 5.5, "pale", "amber")
    pad = on_ground(0, 33.5 * side)
    lamp("AREA", (pad[0] - 4, pad[1] - 9, 13), "#cfe6f2", 3800, (*pad, 1), 6)
    for along in (-9, 9):
        lamp("POINT", (*on_ground(along * side, 27 * side), 5), AMBER, 1100, size=0.5)


def field():
    chance = random.Random(3)
    stone = soil("stone", "#1d1a1c", "#5c5250", 0.5, bump=0.6)
    terrain(soil("ash", "#3f3c3f", "#736a68", 1.2, rough=0.95, bump=0.4), height, y=(-50, 46), steps=(520, 620))
    gravel(soil("grit", "#35302f", "#7d7068"), height, 7000, random.Random(1), 0.42, (-46, 46), (-42, 42))
    for i in range(420):
        along, across = chance.uniform(-50, 50), chance.uniform(-60, 60)
        if abs(along) > 38 or (abs(across) > 27 and abs(along) > 18):
            x, y = on_ground(along, across)
            rock((x, y, height(x, y)), 0.3 + 2.2 * chance.random() ** 3, stone, i + 1)
    lights = {"own": light_material("own", CYAN, 2.4), "foe": light_material("foe", ENEMY, 2.4)}
    paints = {"deck": plated("deck", "#4a5a64", size=1.6, roughness=0.5, wear=0.45), "paint": plated("paint", "#a8946a", metallic=0)}
    s = Shape("Decks", {**steel(), **lights, **paints}, 7)
    with s.at(0, 0, 0, TURN):
        for middle in LINES:
            duelling_deck(s, middle)
        for across in (-0.9, 0, 0.9):
            s.beam((-19, across, -0.5), (19, across, -0.5), 0.4, "armour")
        for i in range(-2, 3):
            s.block(i * 8.5, 0, -1, 1.4, 3.6, 1.2, "pale", "armour", cut=0.15)
        for side in (-1, 1):
            depot(s, side)
    s.build("key")
    for middle in LINES:
        place = on_ground(0, middle)
        lamp("AREA", (*place, 20), "#cfe6f2", 3000, (*place, 0), 12)
    for along, shade in ((-27, "#6fd0e8"), (27, "#e8c8b4")):
        place = on_ground(along, -along * 0.2)
        lamp("AREA", (*place, 20), shade, 2600, (*place, 0), 22)
    lamp("SUN", (-50, 40, 22), "#ffd2b0", 1.7, size=0.04)  # grazes the ground
    lamp("SUN", (-30, -50, 60), "#74aee6", 0.8, size=0.3)


def main():
    empty_scene("#16323c", 0.35)
    field()
    eye = camera((0, -200 * math.cos(TILT), 200 * math.sin(TILT)), (0, 0, 0)).data
    eye.type, eye.ortho_scale = "ORTHO", WIDTH / METRE
    mist(100, 400)
    light = develop.compose(render("field-team", WIDTH, HEIGHT, 24), option("weights", "rt_hdr_alb_nrm.tza"))
    picture = develop.film(develop.bloom(develop.settle(light, 0.7, 0.55)))
    develop.save(f"{ASSETS}/Atlas/BigTextures/Scene/duorenzhandou_map.webp", picture, None, WIDTH, 90)
