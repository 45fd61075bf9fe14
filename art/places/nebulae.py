"""The light of the star map: gas, dust and stars, and the sights that are nothing but light."""
import math

import cv2
import numpy as np

from sky import cloud, rgb, smooth


class Heavens:
    """Linear light, rows from north to south; places are the map's own, y up."""

    def __init__(self, width, height):
        self.shape, self.seed, self.chance = (height, width), 0, np.random.default_rng(7)
        self.rows, self.columns = np.indices(self.shape, np.float32)
        self.x, self.y = self.columns, height - self.rows
        self.light = np.zeros((height, width, 3), np.float32)

    def noise(self, size, octaves=8, rough=0.56):
        """New fractal noise with a spread of 1."""
        self.seed += 1
        field = cloud(self.shape, size, self.seed, octaves, rough)
        return (field - field.mean()) / field.std()

    def blur(self, field, pixels):
        step = max(int(pixels / 4), 1)
        small = cv2.resize(field, None, fx=1 / step, fy=1 / step, interpolation=cv2.INTER_AREA)
        return cv2.resize(cv2.GaussianBlur(small, (0, 0), pixels / step), self.shape[::-1], interpolation=cv2.INTER_CUBIC)

    def near(self, x, y, reach):
        """The window around a place, and how far each of its pixels lies to the east and north of that place."""
        row = self.shape[0] - y
        window = np.s_[max(int(row - reach), 0) : int(row + reach), max(int(x - reach), 0) : int(x + reach)]
        return window, self.x[window] - x, self.y[window] - y

    def distance(self, line):
        canvas = np.ones(self.shape, np.uint8)
        cv2.polylines(canvas, [np.int32([(x, self.shape[0] - y) for x, y in line])], False, 0)
        return cv2.distanceTransform(canvas, cv2.DIST_L2, cv2.DIST_MASK_PRECISE)

    def add(self, shade, amount, window=np.s_[:]):
        self.light[window] += amount[..., None] * rgb(shade)

    def currents(self, whirls):
        """Returns what drags a field along the currents, and round the whirls (x, y, radius, turns)."""
        columns, rows = self.columns.copy(), self.rows.copy()
        for x, y, radius, turns in whirls:
            window, east, north = self.near(x, y, radius * 2.6)
            angle = turns * math.tau * np.exp(-((np.hypot(east, north) / radius) ** 1.5) * 1.6)
            columns[window] += east * np.cos(angle) - north * np.sin(angle) - east
            rows[window] -= east * np.sin(angle) + north * np.cos(angle) - north
        for size, push in ((512, 34), (128, 7)):
            columns, rows = columns + push * 1.5 * self.noise(size, 3, 0.45), rows + push * self.noise(size, 3, 0.45)
        return lambda field: cv2.remap(field, columns, rows, cv2.INTER_CUBIC, borderMode=cv2.BORDER_REFLECT)

    def gas(self, deep, bright, dense, whirls):
        """Glowing gas behind banks of dust, whose rims it lights. The arguments are fields; returns how clear the view is."""
        drag = self.currents(whirls)
        body, grain = drag(self.noise(512, 9, 0.62)), drag(self.noise(64, 6, 0.68))
        threads = sum(np.exp(-np.abs(drag(self.noise(size, 6, 0.5))) * 4.5) for size in (256, 128))
        glow = dense * np.exp(0.62 * np.clip(body, -3, 1.7) + 0.16 * grain)
        self.light += rgb("#050b16") + deep * (0.3 * glow)[..., None] + bright * (0.028 * glow**1.8 * (0.35 + 1.3 * threads))[..., None]
        clear = np.ones(self.shape, np.float32)
        for size, cover, shade in ((256, 0.35, 0.5), (512, 0.6, 0.22)):
            banks = drag(self.noise(size, 8, 0.58)) - cover
            dust = smooth(banks, -0.25, 0.75)
            relief = sum(np.roll(soft, (-step, -step), (0, 1)) - soft for step in (2, 6, 16) for soft in [self.blur(banks, step * 0.7)])
            behind = self.blur(self.light, 70)
            lit = shade + 2.4 * np.maximum(relief + 0.1, 0) * np.exp(-np.maximum(banks, 0) * 1.3)
            self.light += (behind * lit[..., None] - self.light) * (dust * 0.9)[..., None]
            clear *= 1 - 0.85 * dust
        return clear

    def stars(self, xs, ys, clear, shades=("#c4dcff", "#c4dcff", "#ffffff", "#ffd8b0"), power=1.0):
        """Many faint, few bright."""
        rows, columns = np.int32(np.clip(self.shape[0] - ys, 0, self.shape[0] - 1)), np.int32(np.clip(xs, 0, self.shape[1] - 1))
        bright = power * np.minimum(0.035 / (self.chance.random(len(xs)) + 0.002) ** 0.95, 5) * clear[rows, columns]
        points = np.zeros_like(self.light)
        points[rows, columns] = np.array([rgb(shade) for shade in shades])[self.chance.integers(len(shades), size=len(xs))] * bright[:, None]
        self.light += cv2.GaussianBlur(points, (0, 0), 0.62) * 1.5 + cv2.GaussianBlur(points, (0, 0), 2.6) * 0.9

    def star(self, x, y, size, shade):
        """A near star, with a halo and the four spikes that a lens gives it."""
        window, east, north = self.near(x, y, size * 42)
        far = np.hypot(east, north) / size
        spikes = sum(np.exp(-np.abs(a) / (0.5 + size * 0.05) - np.abs(b) / size / 3.2) for a, b in ((east, north), (north, east)))
        self.add(shade, (1.3 / (1 + far**2) ** 1.15 + 0.7 * spikes) * smooth(far, 42, 14), window)
        self.add("#ffffff", 3 * np.exp(-(far**2) * 1.6), window)

    def rays(self, angle, count):
        """Streaks that point at a middle: 0 to 1 by the angle round it."""
        return np.interp(angle, np.linspace(-math.pi, math.pi, count, endpoint=False), self.chance.random(count), period=math.tau).astype(np.float32)

    def sun(self, x, y, size, shade):
        window, east, north = self.near(x, y, size * 16)
        far, angle = np.hypot(east, north) / size, np.arctan2(north, east)
        corona = (0.75 + 0.3 * self.rays(angle, 40) + 0.2 * self.rays(angle, 170)) / (0.4 + far**2.1)
        self.add(shade, corona * smooth(far, 16, 4), window)
        self.add("#fff4e0", 2.4 * np.exp(-(far**3) * 1.6) + 0.4 * np.exp(-np.abs(north) / 3.5 - far / 1.5), window)

    def beams(self, x, y, turn, shade):
        window, east, north = self.near(x, y, 760)
        far, off = np.hypot(east, north), np.abs(np.sin(np.arctan2(north, east) - math.radians(turn)))
        haze = np.exp(0.25 * self.noise(64, 5)[window])
        self.add(shade, (0.5 * smooth(off, 0.085, 0.03) + 0.15 * smooth(off, 0.25, 0)) * haze * smooth(far, 760, 0) ** 2 / (1 + far / 130), window)

    def rift(self, line, shade, core):
        """A tear through which molten light falls."""
        torn = [self.noise(64, 5, 0.6) * 11 for _ in "xy"]
        far = cv2.remap(self.distance(line), self.columns + torn[0], self.rows + torn[1], cv2.INTER_LINEAR, borderMode=cv2.BORDER_REPLICATE)
        width = np.maximum(np.sin(math.pi * np.clip((self.x - line[0][0]) / (line[-1][0] - line[0][0]), 0, 1)), 1e-3) * np.exp(0.4 * self.noise(128, 2))
        self.light *= (1 - 0.8 * np.exp(-((far / (90 * width)) ** 2)))[..., None]
        veins = np.exp(-np.abs(self.noise(128, 5, 0.5)) * 22)
        self.add(shade, width * (0.8 * np.exp(-far / (13 * width)) + (0.1 + 0.9 * veins) * np.exp(-far / 42)))
        self.add(core, 1.6 * width * smooth(far / width, 6, 1))

    def eye(self, x, y, radius, shade, rim):
        """The shells that a dying star threw off."""
        window, east, north = self.near(x, y, radius * 2.2)
        angle, rough = np.arctan2(north, east), self.noise(64, 6, 0.65)[window]
        far = np.hypot(east, north) / radius + 0.035 * rough
        lids = np.abs(north + 0.12 * east) / radius / 1.12 + (east / radius / 1.85) ** 2 + 0.04 * rough
        fibres = (0.25 + self.rays(angle + 0.012 * rough, 260) * self.rays(angle, 70) * 2) * np.exp(0.25 * rough)
        self.light[window] *= (1 - 0.85 * smooth(lids, 1.1, 0.7))[..., None]
        self.add(shade, 0.3 * fibres * smooth(far, 0.42, 0.85) * smooth(far, 1.05, 0.85) + 0.17 * np.exp(-np.abs(lids - 1.05) * 8 + 0.5 * rough), window)
        self.add(rim, 0.13 * fibres * np.exp(-(((far - 0.86) / 0.07) ** 2)), window)

    def disc(self, x, y, reach, turn, flat):
        """A disc seen at a slant: the window, the distance from its middle in parts of `reach`, the angle, and how far north of its long axis."""
        window, east, north = self.near(x, y, reach * 1.3)
        cos, sin = math.cos(math.radians(turn)), math.sin(math.radians(turn))
        along, across = (east * cos + north * sin) / reach, (north * cos - east * sin) / reach
        return window, np.hypot(along, across / flat), np.arctan2(across / flat, along), across

    def galaxy(self, x, y, reach, turn):
        window, far, angle, _ = self.disc(x, y, reach, turn, 0.42)
        arms = (0.5 + 0.5 * np.cos(2 * angle - 6.5 * np.log(far + 0.08))) ** 2 * np.exp(0.45 * self.noise(8, 3)[window])
        self.add("#88a8ff", 0.5 * (0.2 + arms) * np.exp(-far * 2.6) * smooth(far, 1.2, 0.6), window)
        self.add("#ffe4c0", 0.9 * np.exp(-far * 11), window)

    def black_hole(self, x, y, radius, shade, core):
        """Its disc passes before it, and the far side is bent up over it."""
        window, far, angle, across = self.disc(x, y, radius * 4.2, 16, 0.2)
        round_ = self.disc(x, y, radius * 4.2, 16, 1)[1] * 4.2

        def grooves(value):
            return 0.45 + self.rays(value * 2, 110) * 0.7 + self.rays(value * 2, 380) * 0.4

        hole = smooth(round_, 1.0, 0.97)
        band = smooth(far, 0.3, 0.36) * smooth(far, 1.15, 0.4) ** 2 * grooves(far + 0.012 * np.sin(angle * 3)) * (1 - 0.45 * np.cos(angle))
        band *= np.where(across > 0, 1 - hole, 1)
        bent = smooth(round_, 1.04, 1.12) * np.exp(-np.maximum(round_ - 1.1, 0) * np.where(across > 0, 3.6, 8)) * grooves(round_ / 3) * smooth(np.abs(across), 0, 0.1)
        self.light[window] *= (smooth(round_, 1, 2.4))[..., None]
        self.add(shade, 0.6 * (band + bent) + 0.1 * (1 - hole) * smooth(round_, 5.2, 0.5) ** 2, window)
        self.add(core, 0.5 * (band**3 + bent**3) + 1.2 * np.exp(-(((round_ - 1.01) / 0.016) ** 2)), window)

    def giant(self, x, y, radius, shades, ring):
        """A banded world in its rings, lit from the north-east."""
        window, far, _, across = self.disc(x, y, radius * 2.2, 22, 0.24)
        _, east, north = self.near(x, y, radius * 2.2 * 1.3)
        round_ = np.hypot(east, north) / radius
        bulge, body = np.sqrt(np.maximum(1 - round_**2, 0)), smooth(round_, 1.002, 0.996)
        latitude = across * 2.2 + 0.24 * bulge + 0.011 * self.noise(64, 5, 0.5)[window]
        bands = 0.55 * self.rays(latitude, 46) + 0.3 * self.rays(latitude, 150) + 0.15 * self.rays(latitude, 420)
        day = smooth((0.5 * east + 0.72 * north) / radius + 0.42 * bulge, -0.1, 1.05)
        skin = rgb(shades[0]) + (rgb(shades[1]) - rgb(shades[0])) * smooth(bands, 0.2, 0.85)[..., None]
        self.light[window] += (skin * (0.006 + 0.3 * day)[..., None] - self.light[window]) * body[..., None]
        self.add(shades[1], 0.3 * np.exp(-np.abs(round_ - 1) * 45) * day, window)
        dense = smooth(far, 0.6, 0.62) * smooth(far, 1, 0.97) * smooth(np.abs(far - 0.85), 0.008, 0.018) * (0.25 + 0.45 * self.rays(far * 3, 130) + 0.3 * self.rays(far * 3, 520))
        dense *= np.where(across > 0, 1 - body, 1)
        shadow = 1 - 0.9 * smooth(np.abs(0.82 * east - 0.57 * north) / radius, 1, 0.85) * smooth(0.57 * east + 0.82 * north, -radius * 0.3, -radius * 0.7)
        self.light[window] += (rgb(ring) * (0.17 * shadow)[..., None] - self.light[window]) * dense[..., None]

    def comet(self, x, y, turn, length, shade):
        window, far, angle, across = self.disc(x, y, length, turn, 1)
        along = np.maximum(far * np.cos(angle), 0)
        off = (across - 0.16 * along**2) / (0.008 + 0.085 * along)
        self.add(shade, 0.45 * np.exp(-(off**2) - far * 3.4) * smooth(far * np.cos(angle), -0.012, 0.01) * (0.6 + 0.6 * self.rays(off * 0.5, 40)) * smooth(far, 1.2, 0.7), window)
        self.star(x, y, 3, shade)
