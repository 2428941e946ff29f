#!/usr/bin/python3
"""Draws the crowns of the first three in rankings, and what points of reached levels are paid with: run it after a
change and commit what it wrote."""

import cairo

from canvas import WHITE, Canvas
from frames import button
from icons import all_icons
from make_game_atlas import LEARNS, RAISES
from make_plate_atlas import NO_BORDERS, painted, put
from make_theme import FOLDER, write_atlas
from palette import colour

METALS = {"1ST": (1, 0.83, 0.38, 1), "2ND": (0.88, 0.91, 0.96, 1), "3RD": (0.87, 0.56, 0.32, 1)}


def crown(place, metal):
    """The place stands on its lower edge."""
    c = Canvas(64, 64)
    put(c, painted(all_icons()["crown"], metal)[0], 1.12, (-4, -7))
    c.pen.select_font_face("DejaVu Sans", cairo.FONT_SLANT_NORMAL, cairo.FONT_WEIGHT_BOLD)
    c.pen.set_font_size(26)
    size = c.pen.text_extents(place)
    c.pen.move_to(32 - size.width / 2 - size.x_bearing, 58)
    c.pen.text_path(place)
    c.line(colour("night"), 6, keep=True)
    c.fill(WHITE)
    return c, NO_BORDERS


if __name__ == "__main__":
    states = ("", "_hover", "_pressed", "_disabled")
    parts = {f"UI_BTN_{name}_H56{state}": button(look, state[1:]) for name, look in (("BLUE", LEARNS), ("RED", RAISES)) for state in states}
    Canvas.scale = 2
    parts |= {f"UI_ICON_{name}": crown(name[0], metal) for name, metal in METALS.items()}
    write_atlas(parts, FOLDER.parent.parent / "bundles/uiprefab/Ranks.atlas")
