#!/usr/bin/python3
"""Draws what the screens that open boxes show: the gate that hides the best thing, the small boxes around it and the
hints on them. Run it after a change and commit what it wrote."""

import cairo

from canvas import WHITE, Canvas
from icons import all_icons
from make_theme import FOLDER, write_atlas
from palette import colour, mix

NO_BORDERS = (0, 0, 0, 0)
WOOD = [(0, (0.62, 0.39, 0.18, 1)), (0.5, (0.48, 0.28, 0.12, 1)), (1, (0.3, 0.16, 0.07, 1))]
LACQUER = [(0, (0.11, 0.17, 0.34, 1)), (0.6, (0.2, 0.3, 0.56, 1)), (1, (0.13, 0.19, 0.38, 1))]
GOLD, NIGHT = colour("gold"), colour("night")


def gate():
    """Posts, beam and a wide roof; what stands between the posts shines through."""
    c = Canvas(480, 344)
    for x in (71, 387):
        c.rectangle(x, 96, 22, 230)
        c.fill(WOOD, across=True, keep=True)
        c.line(NIGHT, 3)
        c.rectangle(x - 6, 326, 34, 14)
        c.fill((0.27, 0.32, 0.41, 1))
    c.rectangle(62, 76, 356, 20)
    c.fill(WOOD, keep=True)
    c.line(NIGHT, 3)
    for mark in range(9):
        c.diamond(96 + 36 * mark, 86, 6)
        c.fill(GOLD, keep=True)
        c.line(NIGHT, 1.5)
    c.pen.move_to(110, 12)
    c.pen.curve_to(90, 40, 50, 56, 4, 58)
    c.pen.curve_to(120, 76, 360, 76, 476, 58)
    c.pen.curve_to(430, 56, 390, 40, 370, 12)
    c.pen.close_path()
    c.fill([(0, (0.27, 0.37, 0.6, 1)), (1, (0.1, 0.15, 0.3, 1))], keep=True)
    c.line(GOLD, 2.5)
    for ridge in range(15):
        x = 124 + 16.6 * ridge
        c.pen.move_to(x, 14)
        c.pen.line_to(x + (x - 240) * 0.45, 66)
        c.line(NIGHT[:3] + (0.55,), 1.5)
    c.rectangle(104, 3, 272, 9)
    c.fill(GOLD, keep=True)
    c.line(NIGHT, 2)
    return c, NO_BORDERS


def door():
    """The left half of the door, studded, with its ring at the right."""
    c = Canvas(147, 236)
    c.box(1)
    c.fill(LACQUER, across=True, keep=True)
    c.line(NIGHT, 2)
    c.rectangle(13, 12, 120, 212)
    c.line(GOLD[:3] + (0.6,), 1.6)
    for row in range(4):
        for column in range(3):
            c.circle(30 + 41 * column, 32 + 57 * row, 6.5)
            c.fill(GOLD, keep=True)
            c.line(NIGHT, 1.5)
    c.circle(122, 126, 15)
    c.line(NIGHT, 7, keep=True)
    c.line(colour("gold_light"), 3.5)
    return c, NO_BORDERS


def light(tint):
    """What shines through the gap of the door."""
    c = Canvas(40, 236)
    c.box()
    clear = tint[:3] + (0,)
    c.fill([(0, clear), (0.3, tint[:3] + (0.8,)), (0.5, WHITE), (0.7, tint[:3] + (0.8,)), (1, clear)], across=True)
    return c, NO_BORDERS


def tinted(icon, tint):
    """An icon of the theme in a colour, with some of its light and shade."""
    c = Canvas(64, 64)
    c.pen.set_source_surface(all_icons()[icon].surface)
    c.pen.paint()
    c.pen.set_operator(cairo.OPERATOR_ATOP)
    c.box()
    c.fill([(0, mix(tint, WHITE, 0.35)[:3] + (0.75,)), (1, tint[:3] + (0.75,))])
    return c


def hint(icon, tint):
    """A small round sign."""
    c = Canvas(64, 64)
    c.circle(32, 32, 29)
    c.fill(colour("recess"), keep=True)
    c.line(GOLD, 2.5)
    c.pen.translate(14, 14)
    c.pen.scale(36 / 64, 36 / 64)
    c.pen.set_source_surface(tinted(icon, tint).surface)
    c.pen.paint()
    return c, NO_BORDERS


if __name__ == "__main__":
    write_atlas({"gate": gate(), "door": door(), "UI_img_doorlight": light(colour("gold")),
                 "UI_img_doorlight01": light(colour("worth_4")), "box": (tinted("chest", colour("worth_3")), NO_BORDERS),
                 "box_51": (tinted("chest", colour("gold")), NO_BORDERS), "UI_icon_gacha_icon": hint("question", colour("worth_1")),
                 "UI_icon_gacha_icon02": hint("star", colour("worth_4")),
                 "UI_icon_gacha_icon03": hint("question", colour("gold"))},
                FOLDER.parent.parent / "bundles/uiprefab/Boxes.atlas")
