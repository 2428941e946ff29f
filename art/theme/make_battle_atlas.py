#!/usr/bin/python3
"""Draws what battle fields and the fields of all servers ask for by name, and the red edges that warn of the circle: run
it after a change and commit what it wrote."""

import numpy
from PIL import Image

from canvas import BLACK, WHITE, Canvas
from icons import all_icons
from make_hud_atlas import glyph
from make_theme import FOLDER, write_atlas
from palette import colour, mix

WHOLE = (0, 0, 0, 0)
BUNDLE = FOLDER.parent.parent / "bundles/uiprefab"


def friend(icon, ring, tint):
    """A dark disc in a coloured ring, with an icon."""
    c = Canvas(96, 96)
    c.circle(48, 48, 46)
    c.fill(colour("night", 0.9))
    c.circle(48, 48, 44)
    c.fill([(0, mix(colour("glass_light"), BLACK, 0.25)), (1, colour("night"))], keep=True)
    c.line(colour(ring), 5)
    c.pen.translate(18, 18)
    c.pen.scale(60 / 64, 60 / 64)
    c.pen.set_source_surface(glyph(icon, tint)[0].surface)
    c.pen.paint()
    return c, WHOLE


def place(tint):
    """A pin whose point is where one arrives."""
    c = Canvas(64, 64)
    c.pen.set_source_surface(glyph("pin", tint)[0].surface)
    c.pen.paint()
    return c, WHOLE


def edges(name, tint):
    """Clear in the middle, for a picture as high as one likes."""
    x = numpy.abs(numpy.linspace(-1, 1, 256))
    pixels = numpy.zeros((4, 256, 4), numpy.uint8)
    pixels[..., :3] = [round(255 * part) for part in colour(tint)[:3]]
    pixels[..., 3] = numpy.rint(255 * numpy.clip((x - 0.72) / 0.28, 0, 1) ** 1.6)
    Image.fromarray(pixels).save(BUNDLE / f"{name}.png", optimize=True)


if __name__ == "__main__":
    pictures = {
        "UI_IMG_BATTLE_GO_WITH_LIVE": friend("person", "good", "good"),
        "UI_IMG_BATTLE_GO_WITH_DIE": friend("skull", "line", "worth_4"),
        "UI_IMG_BATTLE_GO_WITH_CAMERA": friend("eye", "gold", "gold_light"),
        "UI_IMG_SERVER_FIELD_SELECT": place("gold"),
        "UI_IMG_SERVER_FIELD_NON_SELECT": place("worth_1"),
    }
    write_atlas(pictures, BUNDLE / "Battles.atlas")
    edges("CircleHurts", "bad")
    edges("CircleHurtsInWater", "worth_4")
