#!/usr/bin/python3
"""Draws the world map in ink on old paper: its lands, the roads on top, and the mist over lands that are not one's own.
Run it after a change and commit what it wrote. Places are those of the buttons in the layout `UIMap`: from the middle,
upward."""

import math
import random

import numpy
from PIL import Image, ImageFilter

from canvas import Canvas
from make_theme import FOLDER

TARGET = FOLDER.parent.parent / "bundles/uiprefab"
WIDTH, HEIGHT, FINE = 900, 560, 2
INK, PAPER, WATER = (0.23, 0.16, 0.10, 1), (0.87, 0.78, 0.60, 1), (0.52, 0.64, 0.64, 1)
GREEN, SAND, MARSH, SNOW = (0.50, 0.58, 0.33, 1), (0.82, 0.63, 0.36, 1), (0.36, 0.53, 0.47, 1), (0.80, 0.80, 0.79, 1)

# Coasts, one turn each: the middle, the half axes, how much they wander
MAINLAND = ((0, -5), (425, 258), 0.15)
NORTH = ((0, 0), (330, 205), 0.2)
ROADS = [[(-330, -150), (-335, -35), (-230, 95), (0, 85)], [(330, -150), (335, -35), (230, 95), (0, 85)],
         [(0, -222), (-70, -122), (60, -22), (0, 85)]]
VAGABOND_ROAD = [(0, 85), (70, 160), (215, 190)]


def soft(*paint, alpha):
    return (*paint[0][:3], alpha)


class Map(Canvas):
    """Counted from the middle, upward."""

    def __init__(self, seed):
        super().__init__(WIDTH * FINE, HEIGHT * FINE)
        self.pen.translate(WIDTH * FINE / 2, HEIGHT * FINE / 2)
        self.pen.scale(FINE, -FINE)
        self.chance = random.Random(seed)

    def coast(self, middle, axes, wander):
        """A closed line that nobody would draw with compasses."""
        self.axes = axes
        waves = [(k, self.chance.uniform(0, 7), wander / k ** 0.7) for k in (2, 3, 5, 9, 17, 29)]
        points = []
        for i in range(240):
            angle = 2 * math.pi * i / 240
            reach = 1 + sum(size * math.sin(k * angle + start) * 0.5 for k, start, size in waves)
            points.append((middle[0] + axes[0] * reach * math.cos(angle), middle[1] + axes[1] * reach * math.sin(angle)))
        return points

    def land(self, coast):
        self.shore = coast
        for width, alpha in ((26, 0.10), (16, 0.14), (7, 0.22)):  # shallow water, in lines along the coast
            self.polygon(*coast)
            self.line(soft(INK, alpha=alpha), width)
        self.polygon(*coast)
        self.fill(PAPER, keep=True)
        self.line(INK, 2)

    def ground(self, x, y, radius, paint):
        self.pen.save()
        self.polygon(*self.shore)
        self.pen.clip()
        self.circle(x, y, radius)
        self.radial(x, y, radius, [(0, soft(paint, alpha=0.85)), (0.55, soft(paint, alpha=0.6)), (1, soft(paint, alpha=0))])
        self.pen.restore()

    def peak(self, x, y, size, snow=False):
        top, foot = (x + size * self.chance.uniform(-0.1, 0.2), y + size * 1.45), (x + size * 0.2, y)

        def side(way, end):
            """From the top down, steep first."""
            self.pen.curve_to(top[0] + way * size * 0.25, top[1] - size * 0.45, end[0] - way * size * 0.45, y + size * 0.4, *end)

        for paint, way, end in ((SNOW if snow else (0.72, 0.62, 0.46, 1), -1, (x - size, y)), (soft(INK, alpha=0.4), 1, (x + size, y))):
            self.pen.move_to(*top)
            side(way, end)
            self.pen.line_to(*foot)
            self.pen.close_path()
            if way > 0:
                self.fill(SNOW if snow else (0.72, 0.62, 0.46, 1), keep=True)
            self.fill(paint)
            self.pen.move_to(*top)
            side(way, end)
            self.line(INK, 1.6)

    def tree(self, x, y, size):
        self.pen.move_to(x, y)
        self.pen.line_to(x, y + size)
        self.line(INK, 1.4)
        self.circle(x, y + size * 1.3, size * 0.6)
        self.fill((0.37, 0.46, 0.27, 1), keep=True)
        self.line(INK, 1)

    def wave(self, x, y):
        self.pen.move_to(x - 9, y)
        self.pen.curve_to(x - 5, y + 5, x - 2, y + 5, x, y)
        self.pen.curve_to(x + 3, y + 5, x + 6, y + 5, x + 9, y)
        self.line(soft(INK, alpha=0.35), 1.3)

    def strew(self, draw, count, middle, reach, *size):
        """The farther ones first, so that the nearer cover them."""
        spots = [(self.chance.gauss(middle[0], reach[0]), self.chance.gauss(middle[1], reach[1])) for _ in range(count)]
        spots = [(x, y) for x, y in spots if (x / self.axes[0]) ** 2 + (y / self.axes[1]) ** 2 < 0.72]
        for x, y in sorted(spots, key=lambda spot: -spot[1]):
            draw(x, y, *(self.chance.uniform(0.75, 1.25) * s for s in size))

    def road(self, points):
        """Dashes through every point."""
        self.pen.move_to(*points[0])
        for before, a, b, after in zip([points[0], *points], points, points[1:], [*points[2:], points[-1]]):
            self.pen.curve_to(a[0] + (b[0] - before[0]) / 6, a[1] + (b[1] - before[1]) / 6,
                              b[0] - (after[0] - a[0]) / 6, b[1] - (after[1] - a[1]) / 6, *b)
        self.pen.set_dash([9, 7])
        self.line((0.55, 0.16, 0.10, 0.95), 3.4)
        self.pen.set_dash([])

    def sea(self):
        self.rectangle(-WIDTH / 2, -HEIGHT / 2, WIDTH, HEIGHT)
        self.fill(WATER)
        for _ in range(90):
            self.wave(self.chance.uniform(-440, 440), self.chance.uniform(-270, 270))

    def compass(self, x, y, size):
        for i in range(8):
            angle, reach = i * math.pi / 4, size if i % 2 == 0 else size * 0.55
            tip = (x + reach * math.cos(angle), y + reach * math.sin(angle))
            for side, paint in ((0.3, INK), (-0.3, PAPER)):
                self.polygon((x, y), tip, (x + size * 0.25 * math.cos(angle + side * 2.6), y + size * 0.25 * math.sin(angle + side * 2.6)))
                self.fill(paint, keep=True)
                self.line(INK, 0.8)


def save(canvas, name, paper=True):
    picture = Image.fromarray(canvas.pixels()).resize((WIDTH, HEIGHT), Image.LANCZOS)
    if paper:  # fibres, stains, and edges that many hands have touched
        noise = numpy.random.default_rng(3).normal(0, 1, (HEIGHT, WIDTH))
        blurred = lambda radius: numpy.asarray(Image.fromarray((noise * 40 + 128).clip(0, 255).astype(numpy.uint8))
                                               .filter(ImageFilter.GaussianBlur(radius)), float) - 128
        y, x = numpy.mgrid[-1:1:HEIGHT * 1j, -1:1:WIDTH * 1j]
        edge = 1 - 0.38 * numpy.clip(numpy.maximum(abs(x), abs(y)) - 0.72, 0, 1) ** 1.2 * 3
        seen = numpy.asarray(picture.convert("RGB"), float) + (blurred(0.8) * 0.35 + blurred(9) * 2.2)[..., None]
        seen *= (edge[..., None] * (1, 0.97, 0.9))
        picture = Image.fromarray(seen.clip(0, 255).astype(numpy.uint8)).quantize(200, dither=Image.Dither.NONE)
    picture.save(TARGET / f"{name}.png", optimize=True)


def middle_lands(vagabonds):
    m = Map(11)
    m.sea()
    m.land(m.coast(*MAINLAND))
    for x, y, radius, paint in ((-290, -20, 190, GREEN), (290, -30, 190, MARSH), (0, -160, 180, SAND), (0, 120, 150, GREEN)):
        m.ground(x, y, radius, paint)
    if vagabonds:
        m.ground(285, 190, 130, SNOW)
        m.strew(lambda x, y, s: m.peak(x, y, s, True), 9, (190, 205), (26, 20), 19)
    m.strew(m.peak, 16, (-160, -60), (26, 52), 21)
    m.strew(m.peak, 16, (165, -60), (26, 52), 21)
    m.strew(m.peak, 12, (-90, 195), (70, 14), 20)
    m.strew(m.tree, 34, (-300, 10), (66, 62), 9)
    m.strew(m.tree, 16, (300, 40), (60, 40), 8)
    m.strew(m.tree, 14, (60, 140), (46, 20), 8)
    m.compass(-392, 222, 34)
    return m


def north():
    m = Map(5)
    m.sea()
    m.land(m.coast(*NORTH))
    m.ground(0, 0, 230, SNOW)
    m.strew(lambda x, y, s: m.peak(x, y, s, True), 26, (-150, 60), (60, 50), 24)
    m.strew(lambda x, y, s: m.peak(x, y, s, True), 18, (170, 10), (50, 60), 24)
    m.strew(m.tree, 30, (0, -90), (90, 26), 9)
    m.compass(-392, 222, 34)
    return m


def roads(vagabonds):
    m = Map(1)
    for road in ROADS + [VAGABOND_ROAD] * vagabonds:
        m.road(road)
    return m


def circle():
    """What closes in on a battle field."""
    c = Canvas(256, 256)
    c.circle(128, 128, 124)
    c.fill((1, 1, 1, 0.06), keep=True)
    c.line((1, 1, 1, 1), 5)
    return c


if __name__ == "__main__":
    for vagabonds, end in ((False, ""), (True, "_Vagabond")):
        save(middle_lands(vagabonds), f"WorldMap{end}")
        save(roads(vagabonds), f"WorldMapLine{end}", paper=False)
    save(north(), "WorldMapNorth")
    Image.fromarray(circle().pixels()).save(TARGET / "MapCircle.png", optimize=True)
