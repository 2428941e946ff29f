#!/usr/bin/python3
"""Paints the pictures behind the first screens: run it after a change, look at them, and commit them.

Needs Debian's python3-cairo, python3-numpy and python3-pil; the program itself does not."""

from pathlib import Path

import numpy as np
from PIL import Image, ImageFilter

from canvas import WHITE, Canvas

FOLDER = Path(__file__).resolve().parents[2] / "content/resources/03_2DUI_IMAGE/M00_COMMON"
WIDTH, HEIGHT = 1280, 720
SCALE = 2  # painted larger, for clean edges
W, H = WIDTH * SCALE, HEIGHT * SCALE
X, Y = np.meshgrid(np.linspace(0, WIDTH, W, endpoint=False), np.linspace(0, HEIGHT, H, endpoint=False))


def rgb(text):
    return np.array([int(text[i : i + 2], 16) / 255 for i in (0, 2, 4)])


def noise(chance, width, height, detail=6, rough=0.5):
    """Clouds of -1 to 1; the first and largest are so many pixels wide and high."""
    total, loud = np.zeros((H, W), np.float32), 1.0
    for octave in range(detail):
        cells = (max(2, int(WIDTH / width * 2**octave) + 3), max(2, int(HEIGHT / height * 2**octave) + 3))
        grid = Image.fromarray(chance.uniform(-1, 1, cells[::-1]).astype(np.float32))
        total += loud * np.asarray(grid.resize((W, H), Image.BICUBIC))
        loud *= rough
    return total / 1.6


def step(low, high, value):
    t = np.clip((value - low) / (high - low), 0, 1)
    return t * t * (3 - 2 * t)


class Painting:
    def __init__(self, look, seed, sun):
        self.look = {name: rgb(text) for name, text in look.items()}
        self.chance = np.random.default_rng(seed)
        self.sun = sun
        self.image = np.zeros((H, W, 3), np.float32)

    def lay(self, paint, cover):
        """Paints a colour, or a picture, as far as it covers."""
        cover = cover[..., None]
        self.image = self.image * (1 - cover) + np.asarray(paint, np.float32) * cover

    def near_sun(self, reach):
        return np.exp(-((X - self.sun[0]) ** 2 + 1.4 * (Y - self.sun[1]) ** 2) / reach**2)

    def sky(self):
        look, t = self.look, np.clip(Y / 420, 0, 1)[..., None]
        low, high = step(0.35, 1, t), step(0, 0.55, t)
        self.image[:] = (look["zenith"] * (1 - high) + look["middle"] * high) * (1 - low) + look["horizon"] * low
        for _ in range(420):
            x, y = self.chance.uniform(0, W), self.chance.uniform(0, H * 0.42)
            bright, size = self.chance.uniform(0.3, 1.3) ** 2 * (1 - y / (H * 0.42)), self.chance.integers(2, 5)
            star = self.image[int(y) : int(y) + size, int(x) : int(x) + size]
            star += min(1, bright) * (look["stars"] - star)
        self.image = 1 - (1 - self.image) * (1 - 0.8 * self.near_sun(230)[..., None] * look["glow"])
        away = np.hypot(X - self.sun[0], Y - self.sun[1])
        self.lay(look["sun"], step(33, 31, away) + 0.35 * step(60, 30, away) * (away > 33))

    def clouds(self):
        shape = noise(self.chance, 520, 110, 7, 0.55)
        cover = step(0.05, 0.75, shape + 0.25 * np.sin(Y / 70 + 1)) * step(0, 90, Y) * step(440, 330, Y)
        light = step(0.9, -0.2, shape) + 1.3 * self.near_sun(330)
        paint = self.look["cloud"] + np.clip(light, 0, 1.6)[..., None] * 0.55 * (self.look["glow"] - self.look["cloud"])
        self.lay(np.clip(paint, 0, 1), 0.75 * cover)

    def ridge(self, top, rise, width, near, peaked=True):
        """A range of hills: how high its edge lies, how far it rises, how wide a hill is, how near it stands."""
        line = noise(self.chance, width, 100000, 8, 0.47)[0]
        line = 1 - 2 * np.abs(line) if peaked else line
        edge = top - rise * line
        below = Y - edge[None, :]
        rock = noise(self.chance, width * 0.35, width * 0.6, 7, 0.6)
        lit = np.clip(0.5 + 14 * np.gradient(rock, axis=1) * np.sign(self.sun[0] - X), 0, 1) * step(230, 0, below)
        dark, haze = self.look["near"], self.look["haze"]
        body = haze + (dark - haze) * near
        paint = body + (lit * (1 - 0.75 * near) * 0.42)[..., None] * (self.look["light"] - body)
        mist = step(20, 190, below)[..., None] * 0.75 * (1 - near)
        self.lay(paint * (1 - mist) + haze * mist, step(-0.4, 0.4, below))
        return edge

    def stamp(self, canvas, paint, strength=1.0):
        self.lay(paint, strength * canvas.pixels()[..., 3].astype(np.float32) / 255)

    def castle(self, x, y):
        walls, windows = Canvas(W, H), Canvas(W, H)
        for canvas in (walls, windows):
            canvas.pen.scale(SCALE, SCALE)
            canvas.pen.translate(x, y)
        # towers: middle, half width, height of the wall, height of the roof
        towers = ((-96, 9, 46, 26), (-66, 13, 78, 40), (-30, 9, 96, 34), (0, 17, 128, 58), (27, 8, 150, 40),
                  (52, 12, 84, 42), (88, 10, 58, 30))
        for middle, half, wall, roof in towers:
            walls.polygon((middle - half, 40), (middle - half, -wall), (middle + half, -wall), (middle + half, 40))
            walls.polygon((middle - half - 2.5, -wall), (middle, -wall - roof), (middle + half + 2.5, -wall))
            walls.fill(WHITE)
            for row in range(int(wall / 24)):
                if self.chance.uniform() < 0.65:
                    windows.rectangle(middle + self.chance.choice((-0.4, 0, 0.4)) * half - 1.2, -wall + 9 + 22 * row, 2.4, 5, 1.2)
        windows.fill(WHITE)
        for left, right, top in ((-105, -60, 28), (-70, 60, 52), (50, 100, 34)):
            walls.rectangle(left, -top, right - left, top + 44)
            for notch in range(left, right - 4, 8):
                walls.rectangle(notch, -top - 5, 4.5, 6)
        walls.polygon(*((reach, 52 - 60 * np.cos(reach / 240 * np.pi / 2) ** 1.6 + self.chance.uniform(-1, 1))
                        for reach in range(-240, 241, 6)))
        walls.fill(WHITE)
        body = self.look["near"] * 0.72 + self.look["haze"] * 0.28
        self.stamp(walls.blurred(5, WHITE), self.look["haze"], 0.35)
        self.stamp(walls, body + 0.22 * step(-40, 90, Y - y)[..., None] * (self.look["haze"] - body))
        self.stamp(windows.blurred(9, WHITE, 2.0), self.look["window"], 0.5)
        self.stamp(windows, self.look["window"])

    def lake(self, shore):
        """Mirrors what stands above the shore."""
        depth = np.clip(Y - shore, 0, None)
        waves = noise(self.chance, 90, 7, 4, 0.6) * (1 + depth * 0.05)
        rows = np.clip((shore - depth * 1.75 + waves * 5) * SCALE, 0, H - 1).astype(int)
        columns = np.clip(X * SCALE + waves * 6, 0, W - 1).astype(int)
        mirror = self.image[rows, columns] * 0.72 + self.look["near"] * 0.14
        glitter = step(0.35, 0.9, waves / (1 + depth * 0.05)) * np.exp(-(((X - self.sun[0]) / (40 + depth * 0.5)) ** 2))
        self.lay(mirror + 0.45 * glitter[..., None] * self.look["glow"], step(-0.5, 0.8, Y - shore))
        self.lay(self.look["haze"], 0.5 * np.exp(-(((Y - shore) / 9) ** 2)))

    def pines(self, places, paint):
        trees = Canvas(W, H)
        trees.pen.scale(SCALE, SCALE)
        for x, foot, height in places:
            trees.rectangle(x - height * 0.012, foot - height * 0.2, height * 0.024, height * 0.25)
            trees.fill(WHITE)
            boughs = int(9 + height / 26)
            for side in (-1, 1):
                points = [(x, foot - height)]
                for bough in range(1, boughs + 1):
                    drop = bough / boughs
                    reach = height * 0.17 * drop**0.85 * self.chance.uniform(0.8, 1.15)
                    points.append((x + side * reach, foot - height * (1 - drop * 0.93) + height * 0.018))
                    points.append((x + side * reach * 0.45, foot - height * (1 - drop * 0.93) - height * 0.004))
                trees.polygon(*points, (x, foot - height * 0.06))
                trees.fill(WHITE)
        self.stamp(trees, paint)

    def bank(self, left, right):
        """Dark ground in the corners, with trees that frame the picture."""
        wild = noise(self.chance, 160, 100000, 6, 0.5)[0] * 9
        x = X[0]
        edge = HEIGHT + 30 - left * step(430, 0, x) - right * step(WIDTH - 430, WIDTH, x) + wild
        dark = self.look["near"] * 0.45
        for reach, low, high, tone in ((430, 70, 130, 0.8), (300, 150, 330, 0.45)):
            places = []
            for _ in range(26):
                away = self.chance.uniform(-20, reach)
                place = away if self.chance.uniform() < 0.5 else WIDTH - away
                foot = edge[int(np.clip(place, 0, WIDTH - 1) * SCALE)] + 12
                places.append((place, foot, self.chance.uniform(low, high) * (1 - 0.55 * max(away, 0) / reach)))
            self.pines(sorted(places, key=lambda tree: tree[1]), self.look["near"] * tone)
        self.lay(dark, step(-1, 1, Y - edge[None, :]))

    def finished(self):
        dim = 1 - 0.42 * np.clip(np.hypot((X - WIDTH / 2) / WIDTH, (Y - HEIGHT / 2) / HEIGHT) * 1.5 - 0.35, 0, 1)
        grain = 1 + 0.035 * noise(self.chance, 26, 12, 4, 0.7)  # the brush
        whole = np.clip(self.image * (dim * grain)[..., None], 0, 1)
        picture = Image.fromarray(np.rint(whole * 255).astype(np.uint8)).resize((WIDTH, HEIGHT), Image.LANCZOS)
        return Image.blend(picture, picture.filter(ImageFilter.MedianFilter(5)), 0.55)


def landscape(look, seed, sun, castle):
    p = Painting(look, seed, sun)
    p.sky()
    p.clouds()
    p.ridge(360, 150, 520, 0.12)
    p.ridge(420, 110, 380, 0.34)
    hill = p.ridge(462, 22, 600, 0.62, peaked=False)
    p.castle(castle, hill[castle * SCALE] - 6)
    p.ridge(500, 16, 420, 0.80, peaked=False)
    p.lake(532)
    p.bank(130, 110)
    return p.finished()


# Colours, chance, the place of sun or moon, the castle's place.
PICTURES = {
    "BACKGROUND_001": (dict(zenith="101540", middle="5E3F78", horizon="E8925C", glow="FFB870", sun="FFF3D6", stars="C8D4FF",
                  cloud="4C3A6B", haze="8C6C84", near="141B38", light="F2A873", window="FFC765"), 5, (820, 300), 560),
    "BACKGROUND_003": (dict(zenith="050A1E", middle="0E2048", horizon="2C5580", glow="7FA8D8", sun="F2F6FF", stars="E6EEFF",
                   cloud="1A2C52", haze="33557C", near="081022", light="9CC0EA", window="FFCB70"), 12, (930, 130), 420),
    "BACKGROUND_004": (dict(zenith="3E78B8", middle="7FB2DC", horizon="F4DDB8", glow="FFE6B4", sun="FFFDF2", stars="3E78B8",
                     cloud="C9D6E4", haze="B7C9D6", near="1F3B40", light="FFF0CC", window="FFE9A8"), 21, (330, 250), 800),
    "BACKGROUND_005": (dict(zenith="2B4468", middle="6E8FB2", horizon="D5DCE8", glow="F4EEF2", sun="FFFFFF", stars="9FB4CE",
                    cloud="8FA3BE", haze="B4C4D8", near="22344E", light="FFFFFF", window="FFD088"), 33, (700, 190), 640),
    # Behind the list of servers
    "BACKGROUND_006": (dict(zenith="2A1B3D", middle="7A3E5C", horizon="F0A56A", glow="FFC98A", sun="FFF1CF",
                            stars="E8D0FF", cloud="5C3558", haze="9A6A78", near="1D1630", light="F6B183",
                            window="FFD27A"), 47, (380, 280), 760),
    "BACKGROUND_007": (dict(zenith="0B1B2E", middle="1E4A5E", horizon="6FA7A0", glow="BFE3D0", sun="F6FFF4",
                            stars="D8F2F0", cloud="2B5563", haze="4C7F86", near="0B1A22", light="BFE0D4",
                            window="FFD88A"), 58, (860, 160), 480),
}  # fmt: skip


if __name__ == "__main__":
    FOLDER.mkdir(parents=True, exist_ok=True)
    for title, plan in PICTURES.items():
        landscape(*plan).save(FOLDER / f"{title}.jpg", quality=88, optimize=True)
        print(title, (FOLDER / f"{title}.jpg").stat().st_size)
