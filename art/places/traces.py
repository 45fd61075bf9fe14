"""What a war leaves on its roads: tracks, craters, wrecks. The places where enemies stand and their names lie stay level."""
import math
import random

import cv2
import numpy as np

from ground import CLEARING, METRE, TRAIL, blur, tone
from landmarks import around, horn
from sky import smooth

GAUGE, BELT, CLEAT = 0.62, 0.36, 0.25  # half the distance of a vehicle's belts, their width and the pitch of their cleats
TAKEN = 3.2, -5.4, 8.0  # what an enemy, its name and the swords over it cover: half the width, from the south, to the north


def even(line, step):
    """The line's points, so many metres apart."""
    line = np.asarray(line, float)
    far = np.concatenate([[0], np.cumsum(np.hypot(*np.diff(line, axis=0).T))])
    places = np.arange(0, far[-1], step)
    return np.column_stack([np.interp(places, far, line[:, axis]) for axis in (0, 1)])


class Traces:
    def __init__(self, land, roads, places):
        self.land, self.ground, self.roads, self.places = land, land.ground, roads, places
        self.chance = random.Random(land.ground.seed)
        self.to_road = np.minimum(self.ground.to_trail - TRAIL, self.ground.to_clearing - CLEARING)

    def stroke(self, canvas, points, wide, strength):
        """Draws at a sixteenth of a cell."""
        cells = (np.asarray(points) * METRE + np.float32(canvas.shape[::-1]) / 2) * 16
        cv2.polylines(canvas, [np.int32(cells)], False, strength, max(round(wide * METRE), 1), cv2.LINE_AA, 4)

    def drive(self, belts, cleats, line, strength):
        """A tracked vehicle goes along the line, never quite straight."""
        chance, line = self.chance, even(line, CLEAT)
        ahead = np.gradient(line, axis=0)
        side = np.column_stack([-ahead[:, 1], ahead[:, 0]]) / np.hypot(*ahead.T)[:, None]
        sway = chance.uniform(-0.7, 0.7) + 0.35 * np.sin(np.arange(len(line)) * CLEAT / chance.uniform(3, 6) + chance.uniform(0, 6))
        for belt in (-GAUGE, GAUGE):
            path = line + side * (sway + belt)[:, None]
            self.stroke(belts, path, BELT, strength)
            for place, across in zip(path, side * BELT / 2):
                self.stroke(cleats, [place - across, place + across], 0.08, strength)

    def tracks(self):
        g, chance = self.ground, self.chance
        belts, cleats = np.zeros(g.shape, np.uint8), np.zeros(g.shape, np.uint8)
        for road in self.roads:
            for strength in (110, 160, 220):
                self.drive(belts, cleats, road, strength)
        for x, y in self.places:
            # Some have turned round here.
            start, turn, radius = chance.uniform(0, 6.3), chance.choice((-1, 1)) * chance.uniform(2.2, 4.4), chance.uniform(2.2, 3.4)
            arc = [(x + radius * math.cos(start + turn * t), y + radius * math.sin(start + turn * t)) for t in np.linspace(0, 1, 24)]
            self.drive(belts, cleats, arc, chance.choice((120, 190)))
        worn = smooth(g.noise(3, 4, 0.7), -0.9, 0.5) * smooth(g.wet, 0.3, 0)
        belts, cleats = (canvas / 255 * worn for canvas in (belts, cleats))
        g.colour *= (1 - 0.3 * belts - 0.24 * cleats)[..., None]
        g.height += 0.09 * (blur(belts, 0.25) - belts) - 0.035 * cleats

    def grain(self):
        """Stones and patches of bare soil on trodden ground."""
        g = self.ground
        trodden = smooth(g.room, 0.9, -0.3)
        bare = smooth(g.noise(2.2, 5, 0.62), 0.05, 0.75) * trodden
        g.paint(tone(self.land.mood.soil[1]) * 0.8, bare * 0.6)
        stones = np.zeros(g.shape, np.float32)
        dice = np.random.default_rng(g.seed)
        rows, columns = (dice.integers(2, size - 2, 40000) for size in g.shape)
        gathered = trodden * smooth(g.noise(3, 4, 0.6), 0.0, 0.9)
        for row, column, size in zip(rows, columns, dice.exponential(0.8, len(rows))):
            if gathered[row, column] > dice.random():
                cv2.circle(stones, (int(column) * 8, int(row) * 8), int((0.5 + min(size, 2.6)) * 8), 1, -1, cv2.LINE_AA, 3)
        shade = 0.55 + 0.75 * (0.5 + 0.5 * np.clip(g.noise(0.4, 2), -1, 1))
        g.paint(tone(self.land.mood.stone[1])[None, None] * shade[..., None], stones * 0.75)
        g.height += 0.1 * stones + 0.03 * trodden * g.noise(0.8, 4, 0.75)

    def crater(self, x, y, radius):
        g = self.ground
        far = np.hypot(g.x - x, g.y - y) / radius
        if far.min() > 1:
            return
        turn = np.arctan2(g.y - y, g.x - x)
        rays = 0.5 + 0.5 * np.sin(turn * 9 + 2.5 * np.sin(turn * 4 + x))
        soot = smooth(far, 2.1 + 1.1 * rays, 0.5)
        g.colour *= (1 - 0.6 * soot)[..., None]
        g.height += radius * (0.2 * np.exp(-(((far - 1.05) / 0.22) ** 2)) - 0.3 * smooth(far, 1.0, 0.2))

    def covered(self, x, y, radius):
        wide, south, north = TAKEN
        return any(abs(x - px) < wide + radius and south - radius < y - py < north + radius for px, py in self.places)

    def beside(self, radius, near, far, apart):
        """Free places along the roads, so far apart."""
        g, chance, found = self.ground, self.chance, []
        for _ in range(4000):
            x, y = chance.uniform(-g.reach[0], g.reach[0]), chance.uniform(3 - g.reach[1], g.reach[1] - 3)
            (row, column), wide = g.cell(x, y), round(radius * METRE)
            here = np.s_[max(row - wide, 0) : row + wide, max(column - wide, 0) : column + wide]
            if not near < self.to_road[row, column] < far or g.room[row, column] < self.to_road[row, column]:
                continue
            if g.taken[here].any() or g.wet[here].max() > 0.1 or self.covered(x, y, radius):
                continue
            if all(math.hypot(x - a, y - b) > apart for a, b in found):
                found.append((x, y))
                g.take(x, y, radius)
        return found

    def wrecks(self):
        land, chance = self.land, self.chance
        hulks, shells, scrap = land.kinds(hulk, 4), land.kinds(shell, 4), land.kinds(debris, 6)
        for x, y in self.beside(1.5, -1.2, 6, 10):
            self.crater(x + chance.uniform(-1, 1), y + chance.uniform(-1, 1), chance.uniform(0.9, 1.4))
            land.put(chance.choice(hulks), x, y, chance.uniform(1.1, 1.3))
            land.put(chance.choice(scrap), x, y, 1.6)
        for x, y in self.beside(0.8, -2.4, 2.6, 15):
            land.put(chance.choice(shells), x, y, chance.uniform(0.9, 1.3))
        for x, y in self.beside(0.6, -3.0, 1.5, 6):
            self.crater(x, y, chance.uniform(0.4, 0.9))
            land.put(chance.choice(scrap), x, y, chance.uniform(0.5, 1))


def hulk(s):
    """A carrier, burnt out and half buried."""
    with s.at(0, 0, -0.15, tilt=s.random.uniform(-9, 9), roll=s.random.uniform(-12, 12)):
        for side in (-0.62, 0.62):
            s.block(0, side, 0, 2.5, 0.36, 0.5, "floor", "armour", cut=0.14)
        s.block(-0.1, 0, 0.22, 2.2, 0.95, 0.5, "burnt", cut=0.16)
        with s.at(-0.15, 0, 0.7, s.random.uniform(0, 360), tilt=s.random.uniform(0, 14)):
            s.block(0, 0, 0, 0.95, 0.72, 0.32, "burnt", cut=0.12)
            s.beam((0.4, 0, 0.16), (1.6, 0, 0.1), 0.13, "armour")
        s.block(0.62, 0, 0.72, 0.4, 0.5, 0.02, "dark")


def shell(s):
    """A dead insect on its back."""
    s.dome(0, 0, -0.1, 0.5, "bark", 12, 4, 0.8)
    s.dome(-0.62, 0, -0.1, 0.32, "bark", 10, 4, 0.8)
    for x, y in around(7, s.random):
        horn(s, (x, y), 0.42, s.random.uniform(0.5, 0.9), s.random.uniform(0.4, 0.75), 0.07, "bark", 0.25)


def debris(s):
    for _ in range(12):
        far, turn, size = s.random.uniform(0.2, 1.3), s.random.uniform(0, 6.3), s.random.uniform(0.08, 0.3)
        with s.at(far * math.cos(turn), far * math.sin(turn), -0.03, s.random.uniform(0, 360), tilt=s.random.uniform(-35, 35)):
            s.block(0, 0, 0, size * 2, size, size * 0.3, s.random.choice(("burnt", "armour", "dark", "cargo")))


def leave_traces(land, roads, places):
    traces = Traces(land, roads, places)
    traces.grain()
    traces.tracks()
    traces.wrecks()
