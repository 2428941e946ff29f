#!/usr/bin/python3
"""Draws the marks on the days of gold packages: run it after a change and commit what it wrote."""

import cairo

from canvas import Canvas
from icons import all_icons
from make_theme import FOLDER, write_atlas
from palette import colour

NO_BORDERS = (0, 0, 0, 0)


def mark(icon, tint, size):
    """An icon of the theme in a colour, on a veil over what the day brings."""
    sign = Canvas(64, 64)
    sign.pen.set_source_surface(all_icons()[icon].surface)
    sign.pen.paint()
    sign.pen.set_operator(cairo.OPERATOR_ATOP)
    sign.box()
    sign.fill(tint)
    c = Canvas(size, size)
    night = colour("night")[:3]
    c.box()
    c.radial(size / 2, size / 2, size / 2, [(0, night + (0.75,)), (0.7, night + (0.6,)), (1, night + (0,))])
    c.pen.scale(size / 64, size / 64)
    c.pen.set_source_surface(sign.surface)
    c.pen.paint()
    return c, NO_BORDERS


if __name__ == "__main__":
    marks = {"UI_IMG_CHECK": ("check", colour("good")), "UI_IMG_CANCLE": ("close", colour("bad"))}
    write_atlas({name + ending: mark(*look, size) for name, look in marks.items() for ending, size in (("", 64), ("2", 128))},
                FOLDER.parent.parent / "bundles/uiprefab/Gifts.atlas")
