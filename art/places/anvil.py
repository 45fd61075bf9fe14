"""The equipment room's anvil, with alpha: a field plate between two welding arms. The game lets the piece hover over it."""
import math

import develop
from indoors import works
from kit import PLACES, AMBER, CYAN, camera, empty_scene, hologram, lamp, light_material, option, polygon, render

WIDTH, HEIGHT = 360, 440


def joint(s, place, radius):
    with s.at(*place, roll=90):
        s.tube(0, 0, -0.13, radius, 0.26, "armour", "dark", 40)
        s.ring(0, 0, 0.13, radius * 0.62, 0.022, "gold", 20, 0.01)


def arm(s):
    shoulder, elbow, wrist, nozzle = (0.98, 0.5, 0.72), (1.29, 0.5, 1.9), (0.98, 0.35, 2.96), (0.66, 0.25, 2.72)
    s.block(0.98, 0.5, 0.1, 0.42, 0.46, 0.6, "armour", cut=0.06, lean=0.04)
    s.line([shoulder, elbow], 0.21, "coat", 20)
    s.line([(1.2, 0.5, 0.5), (1.3, 0.5, 1.1)], 0.08, "dark", 12)
    s.line([(1.3, 0.5, 1.1), (1.36, 0.5, 1.6)], 0.045, "pale", 12)
    s.line([elbow, wrist], 0.16, "coat", 20)
    s.beam((1.24, 0.39, 2.08), (1.04, 0.29, 2.76), 0.028, "lamp")
    for place, radius in ((shoulder, 0.18), (elbow, 0.17), (wrist, 0.14)):
        joint(s, place, radius)
    with s.at(*nozzle, tilt=53):
        s.prism(polygon(0.1, 12), [(0, 0.3), (0.14, 0.9), (0.16, 1.1), (0.34, 1.1)], "armour")
        s.prism(polygon(0.035, 12), [(-0.07, 0.2), (0.01, 1)], "amber")


def anvil():
    s = works(14)
    s.materials["lamp"] = light_material("lamp", CYAN, 1.6)
    s.materials["grid"] = hologram("grid", CYAN, 0.7, 5)
    s.prism(polygon(1.4, 8, math.pi / 8, 0.8), [(0, 1), (0.14, 1), (0.24, 0.92)], "armour", "dark")
    s.tube(0, 0, 0.24, 0.82, 0.26, "dark", sides=48)
    s.ring(0, 0, 0.33, 0.83, 0.02, "gold", 48, 0.05)
    for i in range(12):
        with s.at(turn=i * 30 + 15):
            s.block(0.86, 0, 0.24, 0.2, 0.17, 0.28, "armour", cut=0.03)
    s.prism(polygon(1.0, 64), [(0.5, 0.9), (0.56, 1), (0.66, 1), (0.7, 0.95)], "pale", "dark")
    s.tube(0, 0, 0.7, 0.8, 0.01, "grid", sides=48)
    s.ring(0, 0, 0.7, 0.86, 0.04, "lamp", 64, 0.02)
    for mirror in (False, True):
        with s.at(turn=180 * mirror, mirror=mirror):
            arm(s)
    s.build("key")


def main():
    empty_scene("#16323c", 0.5)
    anvil()
    lamp("SUN", (-0.6, -0.7, 0.7), "#dcecf4", 1.7, size=0.2)
    lamp("SUN", (0.3, 0.9, 0.3), AMBER, 2.5, size=0.05)
    lamp("POINT", (0, -0.2, 1.5), CYAN, 30, size=0.3)
    camera((0, -10, 3.6), (0, 0, 1.4), 106)
    prefix = render("anvil", WIDTH * 2, HEIGHT * 2, 32)
    light = develop.compose(prefix, option("weights", "rt_hdr_alb_nrm.tza"))
    picture = develop.film(develop.bloom(light, 0.06, sizes=(2, 6)), 1.5)
    develop.save(f"{PLACES}/anvil.webp", *develop.cut_out(picture, develop.read(prefix, "alpha")[..., 0]))
