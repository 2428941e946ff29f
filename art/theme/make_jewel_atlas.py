#!/usr/bin/python3
"""Draws what is left of a jewel that breaks: run it after a change and commit what it wrote."""

import math
import random

from canvas import WHITE, Canvas
from make_theme import FOLDER, write_atlas
from palette import colour

PLAIN = (0, 0, 0, 0)


def cracks(size=124):
    """Lines from one blow."""
    c, chance = Canvas(size, size), random.Random(4)
    for crack in range(7):
        angle = crack * 2 * math.pi / 7 + chance.uniform(-0.3, 0.3)
        x, y = size * 0.5, size * 0.42
        points = [(x, y)]
        for step in range(4):
            angle += chance.uniform(-0.6, 0.6)
            x, y = x + 12 * math.cos(angle), y + 12 * math.sin(angle)
            points.append((x, y))
        for width, paint in ((4.5, colour("night")), (1.4, WHITE)):
            c.pen.new_path()
            for point in points:
                c.pen.line_to(*point)
            c.line(paint, width)
    return c, PLAIN


def dust(width=190, height=80):
    """A heap of white grains, to be tinted."""
    c, chance = Canvas(width, height), random.Random(7)
    for grain in range(260):
        side = chance.gauss(0, 0.34)
        x = width / 2 + side * width / 2
        top = height * (0.2 + min(abs(side), 1) * 0.62)
        y = chance.uniform(top, height * 0.9)
        if not 4 < x < width - 4:
            continue
        size = chance.uniform(1.2, 4.2)
        c.polygon((x, y - size), (x + size, y), (x, y + size * 0.8), (x - size * 0.9, y + 1))
        shade = chance.uniform(0.55, 1)
        c.fill((shade, shade, shade, 1))
    return c, PLAIN


if __name__ == "__main__":
    write_atlas({"cracks": cracks(), "dust": dust()}, FOLDER.parent.parent / "bundles/uiprefab/Jewels.atlas")
