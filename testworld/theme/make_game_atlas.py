#!/usr/bin/python3
"""Draws what the game's screens ask for by name, in the theme's look: run it after a change and commit what it
wrote."""

from canvas import BLACK, WHITE, Canvas
from frames import GOLD_EDGE, GOLDEN, PLAIN, band, button, slot
from icons import all_icons
from make_theme import FOLDER, write_atlas
from palette import colour, mix

SILVER_EDGE = [(0, mix(colour("line"), WHITE, 0.6)), (0.45, mix(colour("line"), WHITE, 0.2)), (1, colour("line"))]


def rod(edge):
    """An end of a scroll: a rod with a knob above and below."""
    c = Canvas(20, 76)
    for y in (9, 67):
        c.circle(10, y, 7)
        c.fill(edge, keep=True)
        c.line(colour("night"), 1)
    c.rectangle(4, 8, 12, 60, 3)
    c.fill([(0, edge[2][1]), (0.35, edge[0][1]), (1, mix(edge[2][1], BLACK, 0.4))], across=True, keep=True)
    c.line(colour("night"), 1)
    return c, (0, 0, 18, 18)


def cloth(edge):
    """What unrolls between two rods."""
    c = Canvas(32, 60)
    c.rectangle(0, 2, 32, 56)
    c.fill([(0, colour("glass_light", 0.96)), (0.3, colour("glass", 0.96)), (1, colour("night", 0.96))])
    for y in (2, 57):
        c.rectangle(0, y, 32, 1)
        c.fill(edge[1][1])
    for y in (6, 53):
        c.rectangle(0, y, 32, 1)
        c.fill(edge[1][1][:3] + (0.35,))
    return c, (4, 4, 12, 12)


def item_slot(worth):
    """The ground behind an item, with a frame in the colour of its grade."""
    c, borders = slot()
    c.box(2, 5)
    c.line(colour(worth), 2)
    c.box(4, 3.5)
    c.line(colour(worth, 0.3), 2)
    return c, borders


def badge(icon):
    """A plate as wide as the badges on the list of servers, with an icon in its middle."""
    c = Canvas(184, 52)
    c.box(1, 12)
    c.fill([(0, GOLDEN["top"]), (1, GOLDEN["bottom"])], keep=True)
    c.line(colour("night"), 2)
    c.pen.translate(68, 2)
    c.pen.scale(0.75, 0.75)
    c.pen.set_source_surface(icon.surface)
    c.pen.paint()
    return c, (0, 0, 0, 0)


if __name__ == "__main__":
    parts = {
        "UI_IMG_SYSTEM_MESSAGE": band(),
        "UI_IMG_SCROLL01": rod(GOLD_EDGE), "UI_IMG_SCROLL02": cloth(GOLD_EDGE),
        "UI_IMG_SCROLL03": rod(SILVER_EDGE), "UI_IMG_SCROLL04": cloth(SILVER_EDGE),
    }  # fmt: skip
    for name in ("UI_ICON_RECOMMEND_2", "UI_ICON_NEW_SREVER"):
        parts[name] = button(GOLDEN, "")
    parts["UI_BTN_MAX"] = button(PLAIN, "")
    parts["UI_ICON_CHARACTER_50X50"] = badge(all_icons()["person"])
    parts["BRONZE_KING"] = all_icons()["crown"], (0, 0, 0, 0)
    for grade, worth in enumerate(("worth_1", "worth_2", "worth_3", "worth_5", "worth_6"), 1):
        parts[f"UI_SLOT_ITEM{grade:02}"] = item_slot(worth)
    write_atlas(parts, FOLDER.parent / "uiprefab/Nimbo_UI2_Atlas.atlas")
