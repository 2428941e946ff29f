#!/usr/bin/python3
"""Draws what only the pages that make items better show, the rings that hold an item and its material and the light of
a result: run it after a change and commit what it wrote."""

import math

from canvas import WHITE, Canvas
from make_theme import FOLDER, write_atlas
from palette import colour

GOLD = [(0, colour("gold_light")), (0.5, colour("gold")), (1, colour("gold_dark"))]
VIOLET = [(0, (0.93, 0.82, 1, 1)), (0.5, (0.72, 0.48, 0.94, 1)), (1, (0.42, 0.24, 0.6, 1))]
PLAIN = (0, 0, 0, 0)


def ring(paint, size=220, radius=98):
    """Holds an item, with a mark at each quarter."""
    c, middle = Canvas(size, size), size / 2
    c.circle(middle, middle, radius)
    c.line(colour("night", 0.8), 5)
    c.circle(middle, middle, radius)
    c.line(paint, 2.4)
    c.circle(middle, middle, radius - 6)
    c.line(paint[1][1][:3] + (0.35,), 1)
    for mark in range(8):
        x = middle + radius * math.sin(mark * math.pi / 4)
        y = middle - radius * math.cos(mark * math.pi / 4)
        reach = 8 if mark % 2 == 0 else 4.5
        c.diamond(x, y, reach + 1.5)
        c.fill(colour("night"))
        c.diamond(x, y, reach)
        c.fill(paint)
    return c, PLAIN


def lines(paint, right, width=110, height=220, radius=92):
    """Half of the fine lines inside the ring."""
    c = Canvas(width, height)
    c.pen.translate(0 if right else width, height / 2)
    c.pen.scale(1 if right else -1, 1)
    side = radius * math.sin(math.pi / 4)
    for points in (((0, -radius), (radius, 0), (0, radius)), ((0, -side), (side, -side), (side, side), (0, side))):
        c.pen.new_path()
        for point in points:
            c.pen.line_to(*point)
        c.line(paint[1][1][:3] + (0.28,), 1)
    return c, PLAIN


def small_ring(paint, dashed=False, size=124, radius=56):
    """Holds the material."""
    c = Canvas(size, size)
    c.circle(size / 2, size / 2, radius)
    if dashed:
        c.pen.set_dash([5, 7])
    c.line(paint[1][1][:3] + (0.5,), 1.6)
    return c, PLAIN


def rays(count, spread, size=512):
    """White light around the middle, to be tinted."""
    c, middle = Canvas(size, size), size / 2
    for ray in range(count):
        angle = 2 * math.pi * ray / count
        reach = middle * (1 if ray % 2 == 0 else 0.82)
        c.polygon((middle, middle),
                  (middle + reach * math.sin(angle - spread), middle - reach * math.cos(angle - spread)),
                  (middle + reach * math.sin(angle + spread), middle - reach * math.cos(angle + spread)))
        c.radial(middle, middle, reach, [(0, WHITE[:3] + (0.75,)), (0.45, WHITE[:3] + (0.4,)), (1, WHITE[:3] + (0,))])
    return c.blurred(2.5, WHITE), PLAIN


def shards(size=124):
    """What an item breaks into."""
    c, middle = Canvas(size, size), size / 2
    pieces = ((-38, -30, 17), (-8, -42, 12), (26, -34, 19), (42, 2, 13), (22, 34, 18), (-14, 38, 14), (-42, 14, 16),
              (-6, -4, 15), (16, 4, 10))
    for turn, (x, y, reach) in enumerate(pieces):
        points = [(middle + x + reach * far * math.cos(turn * 1.7 + angle), middle + y + reach * far * math.sin(turn * 1.7 + angle))
                  for angle, far in ((0, 1), (1.9, 0.55), (3.2, 0.9), (4.7, 0.5))]
        c.polygon(*points)
        c.fill([(0, (0.8, 0.82, 0.88, 1)), (1, (0.36, 0.39, 0.48, 1))], keep=True)
        c.line(colour("night"), 1.2)
    return c, PLAIN


if __name__ == "__main__":
    parts = {"ring_empty": small_ring(GOLD, dashed=True), "rays": rays(24, 0.055), "rays_wide": rays(16, 0.1),
             "shards": shards()}
    for paint, cover, page, material in ((GOLD, "COVER01", "", ""), (VIOLET, "COVER04", "_02", "_02")):
        parts["UI_IMG_BOOK_" + cover] = ring(paint)
        parts["UI_IMG_BOOK_LEFT" + page] = lines(paint, right=False)
        parts["UI_IMG_BOOK_RIGHT" + page] = lines(paint, right=True)
        parts["UI_IMG_MATERIAL_BG" + material] = small_ring(paint)
    write_atlas(parts, FOLDER.parent.parent / "bundles/uiprefab/Upgrades.atlas")
