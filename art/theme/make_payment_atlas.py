#!/usr/bin/python3
"""Draws the ways to pay that have no icon among the common ones: run it after a change and commit what it wrote."""

from icons import Glyph
from make_theme import FOLDER, write_atlas

NO_BORDERS = (0, 0, 0, 0)


def card():
    g = Glyph()
    g.rectangle(5, 13, 54, 38, 5)
    g.solid()
    g.rectangle(5, 21, 54, 7)
    g.cut()
    g.way((12, 42), (24, 42))
    g.cut(3.5)
    return g.finished(), NO_BORDERS


def globe():
    g = Glyph()
    g.circle(32, 32, 26)
    g.solid()
    for bend in (0, 12, -12):
        g.way((32, 6), (32 + 1.5 * bend, 16, 32 + 1.5 * bend, 48, 32, 58))
    for y, half in ((20, 24), (32, 27), (44, 24)):
        g.way((32 - half, y), (32 + half, y))
    g.cut(2.6)
    return g.finished(), NO_BORDERS


if __name__ == "__main__":
    write_atlas({"icon_card": card(), "icon_globe": globe()}, FOLDER.parent.parent / "bundles/uiprefab/Payments.atlas")
