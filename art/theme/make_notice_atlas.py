#!/usr/bin/python3
"""Draws the bands that notices stand on, on an atlas of their own: run it after a change and commit what it wrote."""

from canvas import Canvas
from make_theme import FOLDER, write_atlas
from palette import colour


def band(edge=None):
    """Half of a dark band: full on the left, gone on the right. News have an edge, answers none."""
    c = Canvas(256, 40)
    out = lambda ink: [(0, ink), (0.55, ink), (1, ink[:3] + (0,))]
    c.rectangle(0, 0, 256, 40)
    c.fill(out(colour("night", 0.8)), across=True)
    for y in (1, 37) if edge else ():
        c.rectangle(0, y, 256, 2)
        c.fill(out(edge), across=True)
    return c, (8, 200, 6, 6)


def spark(ink):
    """Runs along the band as it opens."""
    c = Canvas(48, 48)
    c.pen.rectangle(0, 0, 48, 48)
    c.radial(24, 24, 23, [(0, ink), (0.25, ink[:3] + (0.6,)), (1, ink[:3] + (0,))])
    return c, (0, 0, 0, 0)


if __name__ == "__main__":
    gold, silver = colour("gold", 0.9), (0.78, 0.84, 0.95, 0.75)
    parts = {
        "answer": band(),
        "UI_IMG_SCROLL01": spark(colour("gold_light")), "UI_IMG_SCROLL02": band(gold),
        "UI_IMG_SCROLL03": spark(silver), "UI_IMG_SCROLL04": band(silver),
    }  # fmt: skip
    write_atlas(parts, FOLDER.parent / "uiprefab/Notices.atlas")
