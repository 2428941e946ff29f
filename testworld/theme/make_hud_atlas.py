#!/usr/bin/python3
"""Draws what the play screen asks for by name, in the theme's look: run it after a change and commit what it wrote.
When two changes meet, take both in here and run it again."""

import math

from canvas import WHITE, Canvas
from icons import all_icons
from make_theme import FOLDER, write_atlas
from palette import colour, mix

WHOLE = (0, 0, 0, 0)


def lit(on):
    return WHITE if on else WHITE[:3] + (0.3,)


def carrier(strength):
    """Three bars, as many lit as the network is strong."""
    c = Canvas(36, 28)
    for i in range(3):
        c.rectangle(4 + 10 * i, 17 - 7 * i, 7, 8 + 7 * i, 1.5)
        c.fill(lit(i < strength))
    return c, WHOLE


def wireless(strength):
    """Two waves over a point."""
    c = Canvas(36, 28)
    c.circle(18, 23, 3)
    c.fill(WHITE)
    for i in (1, 2):
        c.pen.new_sub_path()
        c.pen.arc(18, 23, 8 * i, math.radians(225), math.radians(315))
        c.line(lit(i < strength), 3.5)
    return c, WHOLE


def locked(icon):
    """An icon behind a small lock."""
    icons = all_icons()
    c = Canvas(64, 64)
    c.box(1, 8)
    c.fill(colour("night"))
    for name, size, place in ((icon, 0.8, 6), ("lock", 0.5, 30)):
        c.pen.save()
        c.pen.translate(place, place)
        c.pen.scale(size, size)
        c.pen.set_source_surface(icons[name].surface)
        c.pen.paint()
        c.pen.restore()
    return c, WHOLE


def ground():
    """Dark glass with a thin golden line, as behind every part of the play screen."""
    c = Canvas(40, 40)
    c.box(0.5, 8)
    c.fill([(0, colour("glass_light", 0.62)), (1, colour("night", 0.62))], keep=True)
    c.line(colour("gold", 0.5), 1)
    return c, (12, 12, 12, 12)


def channel(on):
    """A tab of the chat, beside its page."""
    c = Canvas(48, 48)
    c.box(1, 8, cut=True)
    top = mix(colour("glass_light"), colour("line"), 0.6) if on else colour("glass", 0.9)
    c.fill([(0, top), (1, colour("glass" if on else "night", 0.95))], keep=True)
    c.line(colour("gold") if on else colour("line", 0.7), 2 if on else 1.5)
    return c, (14, 14, 14, 14)


if __name__ == "__main__":
    parts = {"D_LockHpPotion": locked("potion"), "ground": ground(),
             "UI_BTN_CHAT_TAP_ON": channel(True), "UI_BTN_CHAT_TAP_OFF": channel(False)}
    for strength in (1, 2, 3):
        parts[f"UI_IMG_LTE_0{strength}"] = carrier(strength)
        parts[f"UI_IMG_WAFI_0{strength}"] = wireless(strength)
    write_atlas(parts, FOLDER.parent / "uiprefab/Hud.atlas")
