"""The college's training seat, with alpha: a couch in its cradle, seen from the front."""
import develop
from kit import PLACES, AMBER, CYAN, camera, empty_scene, lamp, light_material, option, polygon, render
from rooms import room

WIDTH, HEIGHT = 300, 330


def seat():
    s = room(12)
    s.materials["lamp"] = light_material("lamp", CYAN, 1.6)
    s.prism(polygon(1.3, 96, squash=0.75), [(0, 1), (0.1, 1), (0.17, 0.93)], "armour", "dark")
    with s.at(z=0.17):
        s.prism(polygon(1.12, 96, squash=0.75), [(0, 1), (0.02, 1)], "lamp")
        s.prism(polygon(1.08, 96, squash=0.75), [(0, 1), (0.07, 0.97)], "armour", "floor")
    s.block(0, 0.1, 0.2, 0.5, 0.5, 0.45, "dark", lean=0.06)
    s.block(0, 0, 0.62, 0.82, 0.8, 0.18, "cloth", cut=0.06)
    s.block(0, 0.56, 0.5, 1.0, 0.14, 1.7, "armour", cut=0.06, lean=0.03)
    for level in range(4):
        s.block(0, 0.44, 0.82 + level * 0.26, 0.76 - level * 0.04, 0.18, 0.24, "cloth", cut=0.05)
    s.block(0, 0.42, 1.9, 0.4, 0.2, 0.26, "cloth", cut=0.06)
    for mirror in (False, True):
        with s.at(turn=180 * mirror, mirror=mirror):
            s.block(0.52, 0.05, 0.6, 0.12, 0.6, 0.4, "armour")
            s.block(0.52, -0.02, 1.0, 0.2, 0.8, 0.08, "pale", cut=0.03)
            s.block(0.52, -0.42, 1.02, 0.12, 0.02, 0.03, "gold")
            bow = [(0.9, 0.25, 0.15), (1.1, 0.3, 0.8), (1.1, 0.3, 2.1), (0.74, 0.2, 2.66)]
            for low, high in zip(bow, bow[1:]):
                s.beam(low, high, 0.2, "pale")
            for x, y, z in bow[1:3]:
                s.block(x, y, z - 0.13, 0.3, 0.32, 0.26, "armour", cut=0.05)
                s.block(x, y - 0.17, z - 0.04, 0.1, 0.02, 0.04, "gold")
            s.beam((1.08, 0.19, 1.0), (1.08, 0.19, 1.9), 0.04, "lamp")
    with s.at(0, 0.1, 2.58):
        s.prism(polygon(0.86, 40, squash=0.7), [(0, 0.92), (0.06, 1), (0.16, 1), (0.26, 0.7)], "armour", "pale")
        s.prism(polygon(0.875, 40, squash=0.7), [(0.09, 1), (0.12, 1)], "lamp")
    s.build("key")


def main():
    empty_scene("#16323c", 0.5)
    seat()
    lamp("SUN", (-0.6, -0.7, 0.7), "#dcecf4", 1.9, size=0.2)
    lamp("SUN", (0.8, 0.7, 0.3), CYAN, 3, size=0.05)
    lamp("AREA", (0, -0.1, 2.5), "#5fd0e8", 22, (0, 0, 0), 0.8)
    lamp("POINT", (0, -0.7, 0.45), AMBER, 2, size=0.1)
    camera((0, -10, 2.6), (0, 0, 1.34), 115)
    prefix = render("college-seat", WIDTH * 2, HEIGHT * 2, 32)
    light = develop.compose(prefix, option("weights", "rt_hdr_alb_nrm.tza"))
    picture = develop.film(develop.bloom(light, 0.06, sizes=(2, 6)), 1.5)
    develop.save(f"{PLACES}/college-seat.webp", *develop.cut_out(picture, develop.read(prefix, "alpha")[..., 0]))
