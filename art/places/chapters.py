"""The war room's chapters: a map seen from above, cut into tiles, and a picture of the place where its road ends."""
import os

import cv2
import numpy as np

import develop
import sky
from ground import Ground, curve, tone
from kit import ASSETS, Shape, camera, content, empty_scene, option
from landmarks import beacon, great_tree, nest, outpost, pad, spires, wreck
from lands import LANDS, Land, Mood
from survey import light_trail, shoot, survey
from tiles import write_map
from traces import leave_traces

PICTURE = (720, 360)
MOST_BYTES = 333_000  # of a map's sheet: with its picture and all enemies, a chapter stays under 500 KB

# The first landmark ends the road.
MOODS = {
    1: Mood(("#7a4630", "#b98056"), ("#33190f", "#94593a"), ("#3d4226", "#7d7a44"), "#d2a67c", "#ffad4d", ("#2a9aa0", 0.1), "#ffd2a6", (outpost, pad, wreck, pad)),
    2: Mood(("#3c444a", "#6c757a"), ("#1c2024", "#6a7278"), ("#27382c", "#4d6046"), "#9a968c", "#ffad4d", ("#2c5a6a", 0.04), "#c4dcec", (beacon, wreck, pad)),
    3: Mood(("#1c2e20", "#48684a"), ("#121814", "#4c584c"), ("#14503c", "#58b078"), "#8c8a62", "#39e0d0", ("#1fa8a8", 0.2), "#cdeee0", (great_tree, wreck, outpost)),
    4: Mood(("#2a1a22", "#64444e"), ("#1c1018", "#5e4050"), ("#3a1410", "#b03a18"), "#8e7672", "#ff6a2c", ("#ff5a1c", 0.5), "#cfd6ec", (nest, wreck, nest), 0.9),
    5: Mood(("#6f9ab0", "#c9e2ec"), ("#1d4a62", "#6fb4cc"), ("#3c86a4", "#b0e2f0"), "#5f8296", "#5fe4ff", ("#2a86b0", 0.08), "#ffeedd", (outpost, spires, wreck)),
    6: Mood(("#35607e", "#86b4cc"), ("#102c48", "#4a8cb4"), ("#245a8c", "#84c4ea"), "#b0cad6", "#38c8ff", ("#1478d0", 0.28), "#b0d8ff", (wreck, beacon, spires), 0.5),
    7: Mood(("#7c6a4c", "#c4b088"), ("#3a3020", "#96825c"), ("#2c5a52", "#5c9c88"), "#e0d2b0", "#3cf0c8", ("#20b8a8", 0.22), "#fff0d0", (spires, spires, outpost, spires)),
    8: Mood(("#2c3e50", "#587088"), ("#141c28", "#566c84"), ("#1c3c3c", "#3c6c60"), "#90a0ac", "#17d7f4", ("#1888b8", 0.2), "#a4c8f4", (beacon, pad, beacon), 0.0, 0.24),
    9: Mood(("#221e34", "#4c4a68"), ("#141220", "#504a68"), ("#2c2c68", "#5c94a8"), "#8c84a0", "#e070ff", ("#8848e0", 0.3), "#d4d0ff", (nest, great_tree, wreck), 0.25),
    10: Mood(("#161a30", "#3e466c"), ("#0e1020", "#424a78"), ("#241858", "#5030c0"), "#7a80a0", "#9a68ff", ("#5a48ff", 0.55), "#b8d0f0", (nest, spires, nest), 1.1),
    11: Mood(("#2c2624", "#6a5a50"), ("#161210", "#5c4c44"), ("#1c1614", "#44342a"), "#9c8a78", "#ff6a2c", ("#ff4c14", 0.6), "#ffc8a0", (nest, wreck, wreck, outpost), 1.5),
    12: Mood(("#463a36", "#7c6c62"), ("#201816", "#76665c"), ("#302c1c", "#585030"), "#a89884", "#ff4838", ("#ff5a1c", 0.45), "#ffc49c", (outpost, wreck, pad, wreck), 0.7, 0.1),
    13: Mood(("#34606a", "#8cbcbc"), ("#0e3038", "#428c94"), ("#206c74", "#88dcd0"), "#b4d0cc", "#50ffb0", ("#14a088", 0.22), "#b0f4e4", (spires, wreck, outpost), 0.2),
    14: Mood(("#28301a", "#60703c"), ("#1a160e", "#5c5438"), ("#2c5420", "#a0b848"), "#a8966a", "#ffd060", ("#2c9c84", 0.14), "#fff0c0", (great_tree, great_tree, great_tree)),
    15: Mood(("#20261c", "#525c40"), ("#12160e", "#545a3c"), ("#2c3c10", "#68901c"), "#8c9078", "#b8f030", ("#78d018", 0.36), "#d8e4e0", (nest, nest, nest), 0.7),
    16: Mood(("#3a4a42", "#748478"), ("#1a221e", "#76827a"), ("#1c5034", "#60a858"), "#aaa890", "#60f0d0", ("#209c94", 0.14), "#f4ecd0", (beacon, great_tree, nest), 0.0, 0.03),
    17: Mood(("#463854", "#907898"), ("#1e162a", "#705880"), ("#302848", "#686090"), "#b8a4b4", "#68b8ff", ("#3878ff", 0.4), "#e0d0ff", (wreck, spires, wreck, spires), 0.5),
    18: Mood(("#241c18", "#584838"), ("#120c0a", "#483830"), ("#30200f", "#a8642c"), "#94806a", "#ff8028", ("#ff5010", 0.6), "#ffd8b8", (great_tree, wreck, nest), 1.3),
    19: Mood(("#6c7098", "#d0c8dc"), ("#262c58", "#7884bc"), ("#5058a0", "#c4c0f0"), "#666688", "#ff90b8", ("#4058c0", 0.16), "#ffc4b0", (beacon, spires, nest)),
    20: Mood(("#261618", "#66443a"), ("#180c0c", "#74502c"), ("#50200c", "#d0681c"), "#a08a70", "#ffb838", ("#ff8c1c", 0.55), "#ffdcb0", (nest, nest, wreck, nest), 1.3),
}


def lay_road(page, places, seed):
    """The ground with its roads; the first leads through the dungeons, the others to those beside it."""
    g = Ground(page, seed)

    def spot(place):
        return g.spot(place["x"] - page["width"] / 2, place["y"])

    main = {place["step"]: spot(place) for place in places if place["kind"] == "main"}
    first, last, goal = main[min(main)], main[max(main)], (g.reach[0] - 11.5, -1.5)
    road = curve([(-g.reach[0] - 5, first[1] * 0.5), *main.values(), (last[0] + 8, last[1] * 0.5), goal])
    branches = [(main[place["step"]], spot(place)) for place in places if place["kind"] != "main"]
    roads = [road, *(curve([a, ((a[0] + b[0]) / 2 + 1.2, (a[1] + b[1]) / 2), b]) for a, b in branches)]
    g.clear(roads, map(spot, places), 0.6)
    return g, roads


def raise_landmarks(land, goal):
    g, s = land.ground, Shape("Landmarks", land.materials, land.ground.seed)
    for index, build in enumerate(land.mood.landmarks):
        x, y, room = g.widest_gap() if index else (*goal, 0)
        size = min(room / 9.5, 0.85) if index else 1.15
        with s.at(x, y, scale=size):
            g.lamp(x, y, tone(build(s, land.mood)), 8 * size, 4)
        g.level(x, y, 6.6 * size)
    s.build("key")


def calm(picture, places):
    """The ground around every dungeon is brighter than the rest, as high as its enemy stands: a dark shape would be lost in rocks and growth."""
    rows, columns = np.indices(picture.shape[:2], np.float32)
    spots = [(place["x"], len(picture) // 2 - place["y"]) for place in places]
    near = np.min([np.hypot((columns - x) / 135, (rows - y + 22) / 108) for x, y in spots], axis=0)
    soft = cv2.GaussianBlur(picture, (0, 0), 14)
    dust = np.median([soft[y, x] for x, y in spots], axis=0).astype(np.float32)
    share = sky.smooth(near + 0.5 * (sky.cloud(near.shape, 64, 1, 4) - 0.5), 1.0, 0.45) * 0.6
    return picture * (1 + share[..., None] * (np.clip(dust / soft, 0.7, 2.6) - 1)) * (1 + 0.3 * share[..., None])


def draw(page, chapter):
    number, mood = chapter["chapter"], MOODS[chapter["chapter"]]
    empty_scene("#4a7088", 0.9)
    ground, roads = lay_road(page, chapter["places"], number)
    road = roads[0]
    land = Land(ground, mood)
    raise_landmarks(land, road[-1])
    LANDS[chapter["land"]](land)
    light_trail(land, road[:-11])
    leave_traces(land, [road[:-11], *roads[1:]], [ground.spot(place["x"] - page["width"] / 2, place["y"]) for place in chapter["places"]])
    ground.build(0.45 if chapter["land"] in ("ice", "hive") else 0.85)
    picture, exposure = survey("chapter", page, land, number)
    write_map(chapter["map"], calm(picture, chapter["places"]), MOST_BYTES)

    x, y = road[-1]
    camera((x + 5, y - 33, 37), (x - 4, y, 4.2), 44)
    light = develop.settle(shoot("chapter-picture", PICTURE, 10) * exposure, 0.4, 0.55)
    develop.save(os.path.join(ASSETS, chapter["picture"] + ".webp"), develop.film(develop.bloom(light, 0.2, 0.6)), quality=80)


def main():
    page, chapters = content("""
        import { CHAPTERS, placesOf } from './content/warroom/atlas';
        import { CHAPTER_PAGE } from './src/warroom/rules/chapterPage';
        console.log(JSON.stringify([CHAPTER_PAGE, CHAPTERS.map((row) => ({ ...row, places: placesOf(row.chapter) }))]));""")
    only = option("only", "")
    for chapter in chapters:
        if not only or str(chapter["chapter"]) in only.split(","):
            draw(page, chapter)
