"""The ship's voice: an instrument, no face. The game lets light turn and speak in its eye."""

import develop
from kit import AMBER, ASSETS, CYAN, Shape, camera, empty_scene, glass_material, lamp, light_material, option, plated, render

SIZE = 200


def instrument():
    s = Shape(
        "Voice",
        {
            "shell": plated("shell", "#8ea2ae", size=0.5, metallic=0.25, wear=0.25, roughness=0.35),
            "frame": plated("frame", "#3c4c58", size=0.4, metallic=0.5, roughness=0.3, wear=0.3),
            "dark": plated("dark", "#10181e", size=0.3, roughness=0.3),
            "cyan": light_material("cyan", CYAN, 3),
            "amber": light_material("amber", AMBER, 3),
            "glass": glass_material("glass", clear=0.92),
        },
        5,
    )
    with s.at(roll=90):
        s.tube(0, 0, -0.5, 2.5, 0.5, "dark", sides=64)
        s.ring(0, 0, 0, 2.62, 0.5, "frame", 72, 0.5)
        s.ring(0, 0, 0.46, 2.2, 0.05, "cyan", 96, 0.07)
        for step in range(8):
            with s.at(turn=step * 45 + 22.5):
                outline = [(2.52, -0.9), (3.1, -0.78), (3.34, -0.5), (3.34, 0.5), (3.1, 0.78), (2.52, 0.9)]
                s.prism(outline, [(-0.3, 1), (0.5, 1), (0.66, 0.985)], "shell")
                s.block(2.98, 0, 0.62, 0.1, 0.62, 0.08, "amber" if step == 1 else "dark")
        for side in (-1, 1):
            s.prism([(side * 3.3, -0.5), (side * 4.3, -0.26), (side * 4.3, 0.26), (side * 3.3, 0.5)], [(-0.1, 1), (0.3, 1)], "frame")
            s.block(side * 4.2, 0, 0.28, 0.12, 0.34, 0.06, "cyan")
        for turn in (90, 270):
            with s.at(turn=turn):
                s.prism([(3.3, -0.34), (4.0, -0.12), (4.0, 0.12), (3.3, 0.34)], [(-0.1, 1), (0.3, 1)], "frame")
        for radius in (1.85, 1.0):
            s.ring(0, 0, 0.0, radius, 0.04, "frame", 72, 0.05)
    s.build("key")


def main():
    empty_scene("#3c5c68", 0.9)
    instrument()
    lamp("AREA", (-6, -8, 8), "#e4f2f8", 1500, size=4)
    lamp("AREA", (8, -3, -5), CYAN, 300, size=3)
    lamp("AREA", (5, 4, 8), AMBER, 900, size=2)
    camera((0, -26, 0), (0, 0, 0), 100)
    prefix = render("voice", SIZE * 4, SIZE * 4, 24)
    light = develop.compose(prefix, option("weights", "rt_hdr_alb_nrm.tza"))
    picture = develop.film(develop.bloom(light, 0.1, sizes=(2, 6)), 1.2)
    develop.save(f"{ASSETS}/Atlas/BigTextures/Guide/voice.webp", *develop.cut_out(picture, develop.read(prefix, "alpha")[..., 0]), SIZE * 2)
