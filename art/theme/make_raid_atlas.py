#!/usr/bin/python3
"""Draws what the screens and the small maps of raids ask for by name: run it after a change and commit what it wrote."""

import math

from canvas import BLACK, WHITE, Canvas
from icons import all_icons
from make_game_atlas import mark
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


def banded(width, height, *bands):
    """Wood with bands of gold, seen from above: bands are (x, y, width, height)."""
    c = Canvas(width, height)
    c.rectangle(3, 3, width - 6, height - 6, 5)
    c.fill([(0, (0.55, 0.36, 0.24, 1)), (1, (0.33, 0.2, 0.14, 1))], keep=True)
    c.line(colour("night"), 5)
    for band in bands:
        c.rectangle(*band)
        c.fill(colour("gold"))
    return c, NO_BORDERS


def door():
    return banded(52, 116, *((8, y, 36, 8) for y in (22, 54, 86)))


def barrier():
    return banded(112, 48, *((x, 8, 8, 32) for x in (20, 52, 84)))


if __name__ == "__main__":
    icons, target = all_icons(), FOLDER.parent.parent / "bundles/uiprefab"
    write_atlas({"UI_IMG_6RAID_ROSEICON": flower(), "UI_IMG_6RAID_STONE": stone()}, target / "Raids.atlas")
    write_atlas({"UI_ICON_SKILL_DUNGEON": mark(icons["skull"], colour("bad")), "UI_IMG_6RAID_BIGBOSSICON": mark(icons["crown"], colour("gold")), "UI_IMG_6RAID_BOXICON": mark(icons["chest"], colour("gold_light")),
                 "UI_IMG_6RAID_DOOR_ICON": door(), "UI_IMG_6RAID_OBSTACLEICON": barrier()}, target / "Nimbo_UI_Raid_Atlas.atlas")
