#!/usr/bin/python3
"""Draws what the screens of raids ask for by name: run it after a change and commit what it wrote."""

import math

from canvas import BLACK, WHITE, Canvas
from make_theme import FOLDER, write_atlas
from palette import colour, mix

NO_BORDERS = (0, 0, 0, 0)
BLOOD, SLATE = (0.86, 0.27, 0.3, 1), (0.55, 0.63, 0.78, 1)


def flower():
    """Five round petals of a flower that drinks blood."""
    c = Canvas(64, 64)
    for petal in range(5):
        angle = petal * 2 * math.pi / 5 - math.pi / 2
        c.circle(32 + 15 * math.cos(angle), 32 + 15 * math.sin(angle), 12)
        c.fill([(0, mix(BLOOD, WHITE, 0.35)), (1, BLOOD)], keep=True)
        c.line(colour("night"), 3)
    c.circle(32, 32, 7)
    c.fill(colour("gold_light"), keep=True)
    c.line(colour("night"), 3)
    return c, NO_BORDERS


def stone():
    """A cracked standing stone."""
    c = Canvas(64, 64)
    c.polygon((14, 58), (10, 30), (24, 6), (42, 8), (54, 32), (50, 58))
    c.fill([(0, mix(SLATE, WHITE, 0.3)), (1, mix(SLATE, BLACK, 0.35))], keep=True)
    c.line(colour("night"), 4)
    c.polygon((33, 8), (27, 24), (36, 34), (29, 57), (32, 57), (41, 34), (32, 24))
    c.fill(BLOOD)
    return c, NO_BORDERS


if __name__ == "__main__":
    write_atlas({"UI_IMG_6RAID_ROSEICON": flower(), "UI_IMG_6RAID_STONE": stone()}, FOLDER.parent.parent / "bundles/uiprefab/Raids.atlas")
