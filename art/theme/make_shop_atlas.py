#!/usr/bin/python3
"""Draws what only the shops show: cards, doors, ribbons and coins on one atlas, heaps of gold and flags on another, as
the icons of items. Run it after a change and commit what it wrote."""

import math

import cairo
import numpy

from canvas import BLACK, WHITE, Canvas
from icons import DRAWN as ICONS, Glyph
from item_glyphs import DRAWN as GOODS
from make_theme import FOLDER, write_atlas
from palette import colour, mix

PLAIN = (0, 0, 0, 0)
BUNDLE = FOLDER.parent.parent / "bundles/uiprefab"
SILVER, GOLD = (0.87, 0.9, 0.95, 1), (1, 0.82, 0.48, 1)
ROBE, POTION, SCROLL, STEEL = (0.55, 0.76, 1, 1), (0.94, 0.5, 0.48, 1), (0.98, 0.74, 0.42, 1), (0.84, 0.87, 0.93, 1)
CHEST, GIFT, RED_GIFT, EGG = (0.98, 0.74, 0.42, 1), (0.78, 0.6, 0.98, 1), (0.98, 0.5, 0.5, 1), (0.55, 0.82, 0.56, 1)
FLAGS = {1533: ROBE, 1534: POTION, 1535: GIFT, 1556: SILVER}  # of besieged castles, by tribe


class Large(Glyph):
    """A canvas for the small shapes that draws them in any size."""

    def __init__(self, size):
        Canvas.__init__(self, size, size)
        self.pen.scale(size / 64, size / 64)


def thing(name, size, tint, turn=0):
    """A shape in its colour, with the same soft light and rim as its small picture."""
    g = Large(size)
    if turn:
        g.pen.translate(32, 32)
        g.pen.rotate(math.radians(turn))
        g.pen.translate(-32, -32)
    (GOODS.get(name) or ICONS[name])(g)
    g.pen.identity_matrix()
    g.pen.set_operator(cairo.OPERATOR_ATOP)  # only on what is drawn
    g.rectangle(0, 0, size, size)
    g.fill([(0.1, WHITE), (0.95, (0.72, 0.75, 0.82, 1))])
    g.pen.set_operator(cairo.OPERATOR_OVER)
    g.surface.flush()
    data = numpy.ndarray((size, size, 4), numpy.uint8, g.surface.get_data())
    data[..., :3] = numpy.rint(data[..., :3] * [tint[2], tint[1], tint[0]])
    g.surface.mark_dirty()
    g.under(g.blurred(size / 40, BLACK, 2.4))
    return g


def still_life(width, height, *things):
    """Several things, each at the place of its middle; the first lies behind."""
    c = Canvas(width, height)
    for name, size, tint, x, y, *turn in things:
        c.pen.set_source_surface(thing(name, size, tint, *turn).surface, x - size / 2, y - size / 2)
        c.pen.paint()
    return c, PLAIN


# Cards and what lies on them


def card(edge):
    """Where a product stands; the light comes from above."""
    c = Canvas(96, 96)
    c.box(1, 8, cut=True)
    c.fill([(0, (0.27, 0.34, 0.51, 1)), (0.34, (0.2, 0.26, 0.41, 1)), (0.66, (0.17, 0.22, 0.36, 1)), (1, (0.13, 0.18, 0.3, 1))], keep=True)
    c.line(colour("night", 0.9), 2)
    c.box(2.5, 7, cut=True)
    c.line(edge, 1.4)
    return c, (32, 32, 32, 32)


def cover():
    """Darkens a card that cannot be bought."""
    c = Canvas(48, 48)
    c.box(2, 7, cut=True)
    c.fill(colour("night", 0.8))
    return c, (16, 16, 16, 16)


def tag(top, bottom):
    c = Canvas(32, 28)
    c.box(1, 3)
    c.fill([(0, top), (1, bottom)], keep=True)
    c.line(colour("night", 0.7), 1)
    return c, (8, 8, 8, 8)


def ribbon(ink, mark="", width=268, height=34):
    """Fades at both ends; a mark says the same in every language."""
    c = Canvas(width, height)
    c.rectangle(0, 0, width, height)
    c.fill([(0, ink[:3] + (0,)), (0.16, ink), (0.84, ink), (1, ink[:3] + (0,))], across=True)
    for y in (1, height - 2):
        c.rectangle(0, y, width, 1)
        bright = mix(ink, WHITE, 0.45)
        c.fill([(0, bright[:3] + (0,)), (0.3, bright), (0.7, bright), (1, bright[:3] + (0,))], across=True)
    if mark:
        c.pen.select_font_face("DejaVu Sans", 0, 1)
        c.pen.set_font_size(height * 0.66)
        box = c.pen.text_extents(mark)
        c.pen.move_to(width / 2 - box.width / 2 - box.x_bearing, height / 2 - box.height / 2 - box.y_bearing)
        c.pen.text_path(mark)
        c.line(colour("night", 0.6), 3, keep=True)
        c.fill(WHITE)
    return c, PLAIN


def note(top, bottom):
    """A slip of paper, held by a pin on each side."""
    c = Canvas(268, 34)
    c.box(2, 4, cut=True)
    c.fill([(0, top), (1, bottom)], keep=True)
    c.line(colour("night", 0.7), 1.5)
    for x in (13, 255):
        c.circle(x, 17, 4)
        c.fill(colour("gold_light"), keep=True)
        c.line(colour("night", 0.7), 1)
    return c, PLAIN


def summer():
    """A sun in each upper corner of a card."""
    c = Canvas(284, 72)
    for x, side in ((26, 1), (258, -1)):
        for ray in range(12):
            angle = ray * math.pi / 6
            c.pen.move_to(x + 17 * math.cos(angle), 26 + 17 * math.sin(angle))
            c.pen.line_to(x + 24 * math.cos(angle), 26 + 24 * math.sin(angle))
        c.line(colour("gold_light"), 3)
        c.circle(x, 26, 13)
        c.fill([(0, (1, 0.93, 0.6, 1)), (1, (1, 0.68, 0.25, 1))], keep=True)
        c.line(colour("night", 0.5), 1)
    return c, PLAIN


def heap(count, size=96):
    """More gems for more gold."""
    rows = {1: (1,), 2: (2,), 3: (1, 2), 4: (1, 3), 5: (2, 3), 6: (1, 2, 3), 8: (1, 3, 4), 10: (1, 2, 3, 4)}[count]
    most = max(rows)
    gem = 62 if count == 1 else int(min(46, 94 / (0.72 * (most - 1) + 1)))
    things, step = [], gem * 0.62
    top = size / 2 - step * (len(rows) - 1) / 2
    for row, many in enumerate(rows):
        for place in range(many):
            things.append(("gem", gem, GOLD, size / 2 + (place - (many - 1) / 2) * gem * 0.72, top + row * step))
    return still_life(size, size, *things)


if __name__ == "__main__":
    red, green, violet = (0.78, 0.2, 0.24, 0.95), (0.24, 0.5, 0.25, 0.95), (0.47, 0.24, 0.7, 0.95)
    write_atlas({
        "card": card([(0, (0.62, 0.72, 0.92, 1)), (0.5, colour("line")), (1, colour("line"))]),
        "card_cover": cover(),
        "tag_red": tag((0.86, 0.28, 0.3, 1), (0.62, 0.14, 0.17, 1)),
        "tag_green": tag((0.32, 0.62, 0.36, 1), (0.18, 0.42, 0.23, 1)),
        "summer": summer(),
        "UI_ICON_GOLD-COIN_40X40": (thing("gem", 40, GOLD), PLAIN),
        "UI_ICON_SILVER-COIN_40X40": (thing("coin", 40, SILVER), PLAIN),
        "UI_img_Discount_band": ribbon(red),
        "UI_img_Discount_band_02": ribbon(violet, "× 2"),
        "UI_img_Discount_band_03": ribbon(violet, "× 3"),
        "UI_IMG_LIMITED_RIBBON": ribbon(red),
        "UI_IMG_LIMITED_GREEN_RIBBON": ribbon(green),
        "UI_EVENT_SHOP_NOTE_BG_01": note((0.36, 0.6, 0.42, 1), (0.2, 0.42, 0.28, 1)),
        "UI_EVENT_SHOP_NOTE_BG_02": note((0.8, 0.34, 0.34, 1), (0.56, 0.18, 0.2, 1)),
        "UI_EVENT_SHOP_NOTE_BG_03": note((0.3, 0.6, 0.72, 1), (0.16, 0.4, 0.54, 1)),
        "door_silver": still_life(520, 250, ("sword", 104, STEEL, 64, 54), ("scroll", 100, SCROLL, 456, 60),
                                  ("robe", 124, ROBE, 112, 178), ("potion", 112, POTION, 408, 178),
                                  ("coin", 164, SILVER, 260, 140)),
        "door_silver_small": still_life(300, 130, ("robe", 88, ROBE, 56, 82, -8), ("potion", 84, POTION, 246, 84, 10),
                                        ("coin", 116, SILVER, 150, 62)),
        "door_gold": still_life(300, 130, ("chest", 80, CHEST, 54, 82, -8), ("gift", 78, GIFT, 248, 82, 8),
                                ("gem", 120, GOLD, 150, 66)),
        "door_event": still_life(300, 130, ("star", 66, GOLD, 54, 80, -10), ("egg", 74, EGG, 248, 80, 10),
                                 ("gift", 118, RED_GIFT, 150, 64)),
    }, BUNDLE / "Shop.atlas")
    write_atlas({f"002_{300 + place:05}.IMG": heap(count) for place, count in enumerate((1, 2, 3, 4, 5, 6, 8, 10), 1)}
                | {"002_00003.IMG": heap(1)}
                | {f"002_{item:05}.IMG": still_life(96, 96, ("flag", 84, tint, 48, 48)) for item, tint in FLAGS.items()},
                BUNDLE / "ShopGold.atlas")
