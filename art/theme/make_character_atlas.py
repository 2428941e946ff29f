#!/usr/bin/python3
"""Draws the tribes' emblems and what else only the character screens show: run it after a change and commit what it
wrote."""

import cairo

from canvas import BLACK, WHITE, Canvas
from frames import GOLD_EDGE
from icons import all_icons
from make_theme import FOLDER, write_atlas
from palette import colour, mix

TRIBES = {  # icon, colour
    1: ("shield", (0.24, 0.5, 0.88, 1)), 2: ("eye", (0.56, 0.33, 0.86, 1)), 3: ("fire", (0.84, 0.2, 0.2, 1)),
    4: ("sword", (0.55, 0.52, 0.45, 1)),
}


def emblem(icon, paint):
    """A medallion with a gold rim."""
    c = Canvas(96, 96)
    c.circle(48, 48, 44)
    c.radial(48, 38, 52, [(0, mix(paint, WHITE, 0.15)), (0.6, mix(paint, BLACK, 0.35)), (1, mix(paint, BLACK, 0.75))])
    c.circle(48, 48, 43)
    c.line(colour("night"), 5)
    c.circle(48, 48, 43)
    c.line(GOLD_EDGE, 3)
    c.circle(48, 48, 37)
    c.line(colour("gold_light", 0.35), 1)
    c.pen.set_source_surface(icon.surface, 16, 16)
    c.pen.paint()
    return c, (0, 0, 0, 0)


def light(paint):
    """Rays around an emblem, which turn slowly."""
    c = Canvas(160, 160)
    c.pen.translate(80, 80)
    for ray in range(12):
        reach = 78 if ray % 2 == 0 else 62
        c.pen.rotate(6.28318 / 12)
        c.polygon((-9, -30), (0, -reach), (9, -30))
        c.fill(mix(paint, WHITE, 0.35)[:3] + (0.55,))
    c.pen.identity_matrix()
    glow = c.blurred(7, mix(paint, WHITE, 0.3), 1.1)
    c.pen.set_operator(cairo.OPERATOR_CLEAR)
    c.rectangle(0, 0, 160, 160)
    c.fill(BLACK)
    c.pen.set_operator(cairo.OPERATOR_OVER)
    c.under(glow)
    return c, (0, 0, 0, 0)


def chosen(paint):
    """The ground of the chosen slot."""
    c = Canvas(96, 96)
    c.box(2, 10, cut=True)
    c.fill([(0, mix(paint, BLACK, 0.35)[:3] + (0.96,)), (0.4, mix(paint, BLACK, 0.62)[:3] + (0.96,)), (1, mix(paint, BLACK, 0.78)[:3] + (0.96,))], keep=True)
    c.line(colour("night"), 3)
    c.box(3, 9, cut=True)
    c.line(GOLD_EDGE, 2)
    return c, (24, 24, 24, 24)


if __name__ == "__main__":
    icons, parts = all_icons(), {}
    for tribe, (icon, paint) in TRIBES.items():
        parts[f"UI_IMG_INFLUENCE{tribe:02}"] = emblem(icons[icon], paint)
        parts[f"UI_IMG_INFLUENCE{tribe:02}_L"] = light(paint)
        parts["UI_IMG_CHA_SELECT_BG" + (f"{tribe:02}" if tribe > 1 else "")] = chosen(paint)
    write_atlas(parts, FOLDER.parent.parent / "bundles/uiprefab/CharacterSelect.atlas")
