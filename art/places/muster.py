"""The eve of a battle, seen from above: two camps muster by floodlight, on either side of a rift of glowing ore."""
import math
import random

from mathutils import noise

import develop
from battlefields import dropship, steel
from kit import AMBER, CYAN, EMBER, PLACES, Shape, camera, empty_scene, lamp, light_material, mist, option, plated, render
from nature import crystal, gravel, rock, soil, terrain
from ship import turret
from teamfield import HEIGHT, METRE, TILT, WIDTH

TURN = 39.7  # degrees: from the attackers towards the defenders, square to their ranks
FRONT, REAR = -6.6, -23.4  # of the attackers' apron; the room's prefab puts the armies there
NEAR, FAR = -18, 26
RANKS = (-9.9, -15.1, -20.3)
BELOW = 1.75  # metres by which the picture's middle lies above the rift's, to leave room for the screen's head
ORE = "#ffb45e"
# Which way a camp is turned, the material and colour of its lights, and the colour of its floodlight.
CAMPS = ((0, "own", CYAN, "#a8dcf0"), (180, "foe", EMBER, "#f4cdb8"))


def on_ground(along, across, turn=0):
    turn = math.radians(TURN + turn)
    return along * math.cos(turn) - across * math.sin(turn), along * math.sin(turn) + across * math.cos(turn)


def rift_middle(across):
    return 1.1 * noise.noise((across * 0.09, 0, 7))


def height(x, y):
    turn = math.radians(TURN)
    along, across = x * math.cos(turn) + y * math.sin(turn), y * math.cos(turn) - x * math.sin(turn)
    edge = abs(along - rift_middle(across)) + 1.1 * noise.fractal((x * 0.3, y * 0.3, 2), 0.8, 2, 5)
    rift = min(1, max(0, (4.1 - edge) / 2.2))
    rough = min(1, max(0, abs(along) - 38) / 8 + max(0, abs(across) - 28) / 12)
    drifts = 0.5 * (1 - abs(noise.noise((x * 0.09 + y * 0.06, y * 0.15, 1)))) ** 2
    return drifts - 1.1 + rough * 1.1 * noise.fractal((x * 0.12, y * 0.12, 5), 1, 2, 4) - 2.0 * rift * rift * (3 - 2 * rift)


def apron(s, light):
    middle, depth, width = ((FRONT + REAR) / 2, (NEAR + FAR) / 2), FRONT - REAR, FAR - NEAR
    s.block(*middle, -1.3, depth + 1.2, width + 1.2, 1.2, "armour", "dark", cut=0.2)
    s.plates(REAR, NEAR, FRONT, FAR, -0.1, "dark", ["deck"], least=3.2, rise=(0.06, 0.08), gap=0.06)
    for i in range(11):
        across = NEAR + 2 + i * 4
        s.block(FRONT + 0.25, across, -0.1, 0.14, 3.0, 0.14, light)
        s.block(FRONT + 1.1, across, -1.1, 0.9, 3.3, 1.75, "armour", "pale", cut=0.12, lean=0.16)
        for rank in RANKS[:2]:
            s.block(rank - 2.6, across, 0, 0.16, 1.7, 0.05, "paint")
    for across in (NEAR - 0.25, FAR + 0.25):
        for i in range(4):
            s.block(REAR + 2.4 + i * 4, across, -0.1, 3.0, 0.14, 0.14, light)
    for across in (NEAR - 3, FAR + 3):
        s.tube(FRONT - 1.6, across, -1.3, 2.5, 1.7, "armour", "dark", sides=8)
        s.ring(FRONT - 1.6, across, 0.4, 2.2, 0.1, light, 32, 0.05)
        turret(s, FRONT - 1.6, across, 0.4, 0, 1.15)
        s.mast(REAR + 1, across, -1, 7, "pale", "ice")


def train(s, turn):
    """What a camp has brought along, behind its last rank."""
    for across in (-4, 13):
        s.tube(REAR - 8.5, across, -1.3, 7, 1.3, "armour", "floor", sides=8)
        s.ring(REAR - 8.5, across, 0.02, 5.8, 0.12, "warm", 64, 0.04)
        dropship(s, REAR - 8.2, across, 0, s.random.uniform(-14, 14), 1.0)
    for along, across in ((-26, 4.6), (-26.5, -13), (-26, -15.6), (-29.5, -14), (-26, 22), (-27, 24.6), (-15, 29), (-18.4, 29.4)):
        for level in range(s.random.choice((1, 1, 2))):
            s.block(along, across, level * 1.3 - 0.8, 2.7, 1.7, 1.25, s.random.choice(("cargo", "crate", "pale")), cut=0.06)
    for along, across in ((-32, 24), (-35.5, 23), (-17, -23), (-20.6, -23.6)):
        s.tube(along, across, -0.9, 1.6, 3.2, "far", "pale", sides=20)
        s.dome(along, across, 2.3, 1.6, "pale", squash=0.4)
    for across in (-4, 13):
        pad = on_ground(REAR - 8.5, across, turn)
        lamp("AREA", (pad[0] - 2, pad[1] - 6, 12), "#ffd2a0", 1500, (*pad, 1), 5)


def vein(chance):
    """What the war is about."""
    s = Shape("Ore", {"ore": plated("ore", "#c98a48", size=3, metallic=0.8, roughness=0.25), "bright": light_material("bright", ORE, 1.7)})
    for i in range(-9, 10):
        across = i * 6 + chance.uniform(-1.6, 1.6)
        for _ in range(chance.randint(9, 16)):
            spread = chance.gauss(0, 1.3)
            x, y = on_ground(rift_middle(across) + chance.gauss(0.4, 0.7), across + spread)
            size = chance.uniform(0.5, 1) / (1 + abs(spread) * 0.5)
            crystal(s, x, y, height(x, y), 3.6 * size, 0.55 * size, "bright" if size < 0.36 else "ore", chance)
        lamp("POINT", (*on_ground(rift_middle(across) - 0.8, across + 3), -1.4), "#ff9440", 520, size=0.6)
    s.build("key")


def field():
    chance = random.Random(8)
    stone = soil("stone", "#191a20", "#545560", 0.5, bump=0.6)
    terrain(soil("ash", "#33363f", "#686870", 1.1, rough=0.95, bump=0.5), height, y=(-50, 52), steps=(560, 660))
    gravel(soil("grit", "#2f3036", "#77726f"), height, 8000, random.Random(2), 0.42, (-46, 46), (-42, 46))
    for i in range(300):
        along, across = chance.uniform(-56, 56), chance.uniform(-60, 60)
        if abs(along) > 42 or (abs(across) > 33 and abs(along) > 4):
            x, y = on_ground(along, across)
            rock((x, y, height(x, y)), 0.3 + 2.2 * chance.random() ** 3, stone, i + 1)
    vein(chance)
    lights = {name: light_material(name, shade, 2.6) for _, name, shade, _ in CAMPS}
    paints = {"deck": plated("deck", "#46545e", size=1.6, roughness=0.5, wear=0.45), "paint": plated("paint", "#a8946a", metallic=0)}
    s = Shape("Camps", {**steel(), **lights, **paints}, 11)
    for turn, light, _, flood in CAMPS:
        with s.at(0, 0, 0, TURN + turn):
            apron(s, light)
            train(s, turn)
        for across in (-8, 15):
            place = on_ground(RANKS[1], across, turn)
            lamp("AREA", (*place, 17), flood, 2900, (*place, 0), 10)
    s.build("key")
    lamp("SUN", (-50, 45, 20), "#a8c8f5", 2.0, size=0.04)  # a low moon
    lamp("SUN", (-30, -50, 60), "#6fa8d8", 0.85, size=0.3)


def main():
    empty_scene("#142a3c", 0.3)
    field()
    aim = BELOW / math.sin(TILT)
    eye = camera((0, aim - 200 * math.cos(TILT), 200 * math.sin(TILT)), (0, aim, 0)).data
    eye.type, eye.ortho_scale = "ORTHO", WIDTH / METRE
    mist(100, 400)
    light = develop.compose(render("muster", WIDTH, HEIGHT, 24), option("weights", "rt_hdr_alb_nrm.tza"))
    develop.save(f"{PLACES}/muster.webp", develop.film(develop.bloom(develop.settle(light, 0.7, 0.55))), None, WIDTH, 88)
