#!/usr/bin/python3
"""Draws what the game's screens ask for by name, in the theme's look: run it after a change and commit what it
wrote."""

from canvas import BLACK, WHITE, Canvas
from frames import GOLD_EDGE, GOLDEN, PLAIN, band, button, slot, tab
from icons import Glyph, all_icons
from make_plate_atlas import painted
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


# From plain to transcended: the colour of the grade, how much light rises behind the item, and how many ornaments
# the frame has. Whoever compares two items sees the better one before reading a number.
GRADES = [
    (colour("worth_1"), 0.0, 0),
    (colour("worth_2"), 0.30, 0),
    (colour("worth_5"), 0.45, 1),
    ((0.95, 0.38, 0.84, 1), 0.62, 2),
    ((1.0, 0.33, 0.25, 1), 0.85, 3),
]


def item_slot(tint, light, ornaments):
    """The ground behind an item, in the frame of its grade."""
    c, borders = slot()
    c.rectangle(3, 3, 58, 58, 4)
    c.radial(32, 64, 64, [(0, tint[:3] + (light,)), (0.55, tint[:3] + (light * 0.45,)), (1, tint[:3] + (light * 0.12,))])
    c.box(2, 5)
    c.line([(0, mix(tint, WHITE, 0.25 * min(ornaments, 2))), (1, tint)], 2 if ornaments < 2 else 3)
    c.box(4.5, 3.5)
    c.line(GOLD_EDGE if ornaments > 2 else tint[:3] + (0.3,), 1 if ornaments > 2 else 2)
    corners = [(x, y) for x in (5, 59) for y in (5, 59)] if ornaments else []
    for x, y in corners:
        c.diamond(x, y, 3 + ornaments)
        c.fill(colour("night"))
        c.diamond(x, y, 1.8 + ornaments)
        c.fill(GOLD_EDGE if ornaments > 1 else mix(tint, WHITE, 0.45))
    return c, borders


# The sockets for jewels: none, one for each kind of jewel, any kind, those of pets, dark ones
SOCKETS = ["5A6680", "E8443C", "A95BE0", "46B85A", "F2C53A", "8FD0A8", "56585F", "3F78E0", "C77BEA", "F3E6C0", "E8A0C8",
           "2A2A38"]  # fmt: skip


def socket(tint):
    ink = tuple(int(tint[i : i + 2], 16) / 255 for i in (0, 2, 4)) + (1,)
    c = Canvas(40, 40)
    c.circle(20, 20, 18.5)
    c.fill(colour("night", 0.95))
    c.circle(20, 20, 16)
    c.fill([(0, mix(ink, BLACK, 0.72)), (1, mix(ink, BLACK, 0.5))], keep=True)
    c.line([(0, mix(ink, WHITE, 0.45)), (1, ink)], 3.5)
    return c, (0, 0, 0, 0)


def mark(icon, back):
    """A small round mark that lies on the picture of an item."""
    c = Canvas(40, 40)
    c.circle(20, 20, 19)
    c.fill(colour("night"))
    c.circle(20, 20, 17)
    c.fill([(0, mix(back, WHITE, 0.25)), (1, mix(back, BLACK, 0.25))])
    c.pen.translate(5, 5)
    c.pen.scale(30 / 64, 30 / 64)
    c.pen.set_source_surface(icon.surface)
    c.pen.paint()
    return c, (0, 0, 0, 0)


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


def gate():
    """A way out, on the maps."""
    g = Glyph()
    g.way((6, 14), (20, 19, 44, 19, 58, 14))
    g.line(WHITE, 7)
    g.way((13, 28), (51, 28))
    g.line(WHITE, 5)
    for x in (17, 47):
        g.way((x, 18), (x, 56))
    g.line(WHITE, 7)
    return g.finished(), (0, 0, 0, 0)


# What a skill's row offers: to learn it, and to raise it. Nothing else there has a colour.
LEARNS = dict(top=(0.29, 0.52, 0.85, 1), bottom=(0.12, 0.27, 0.55, 1), edge=[(0, (0.80, 0.91, 1, 1)), (1, (0.36, 0.56, 0.85, 1))])
RAISES = dict(top=(0.88, 0.50, 0.33, 1), bottom=(0.54, 0.21, 0.14, 1), edge=[(0, (1, 0.86, 0.74, 1)), (1, (0.80, 0.46, 0.32, 1))])


def smaller(icon, share):
    """For pictures that the game enlarges."""
    c = Canvas(icon.width, icon.height)
    edge = icon.width * (1 - share) / 2
    c.pen.translate(edge, edge)
    c.pen.scale(share, share)
    c.pen.set_source_surface(icon.surface)
    c.pen.paint()
    return c, (0, 0, 0, 0)


def dot():
    """A monster on the small map."""
    c = Canvas(20, 20)
    c.circle(10, 10, 9)
    c.fill(colour("night", 0.8))
    c.circle(10, 10, 6.5)
    c.fill(WHITE)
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
    for grade, look in enumerate(GRADES, 1):
        parts[f"UI_SLOT_ITEM{grade:02}"] = item_slot(*look)
    for kind, tint in enumerate(SOCKETS):
        parts[f"UI_SLOT_JEWELRY_{kind}"] = socket(tint)
    parts["UI_hap"] = mark(all_icons()["plus"], colour("worth_4"))
    parts["UI_change"] = mark(all_icons()["swap"], colour("worth_3"))
    parts["UI_SHOP_ITEM"] = mark(all_icons()["cart"], colour("gold"))
    parts["UI_LOCKED_ITEM"] = mark(all_icons()["lock"], colour("bad"))
    for name, icon in (("UI_CLOTHES_COMBINE_BUTTON", "info"), ("UI_WEAPONS_COSTUME_SLOT", "sword")):
        parts[name + "_ON"] = mark(all_icons()[icon], colour("gold"))
        parts[name + "_OFF"] = mark(all_icons()[icon], colour("line"))
    for name, on in (("UI_IMG_TAP_BG", ("_ON", "_OFF")), ("UI_BTN_DEAD", ("_RED", "_NOMAL_GRAY"))):
        parts[name + on[0]], parts[name + on[1]] = tab(True), tab(False)
    parts["UI_ICON_SET_BUFF03"] = mark(all_icons()["star"], colour("worth_3"))
    parts["UI_ICON_SET_BUFF04"] = mark(all_icons()["star"], colour("gold"))
    for tribe, look in enumerate(("worth_3", "worth_4", "bad", "good"), 1):
        parts[f"UI_IMG_BATTLE_COSTUME_{tribe:02}"] = mark(all_icons()["crown"], colour(look))
    parts["UI_IMG_BATTLE_COSTUME_DISABLED"] = mark(all_icons()["crown"], colour("line"))
    for skill, icon in enumerate(("fire", "sword", "bolt", "target", "shield", "heart", "star", "eye"), 8):
        parts[f"UI_ICON_{skill}"] = mark(all_icons()[icon], colour("progress"))
    parts["UI_ICON_GROUP_KING"] = painted(all_icons()["crown"], colour("gold_light"))
    for name, icon in (("GROUP", "person"), ("PARTY", "person")):
        parts[f"UI_ICON_{name}"] = all_icons()[icon], (0, 0, 0, 0)
    parts["UI_ICON_MAP_DOOR"], parts["UI_ICON_MAP_ENERMY"] = gate(), dot()
    parts["UI_ICON_MAP_DUNGEON"] = smaller(all_icons()["skull"], 0.7)
    parts["UI_ICON_MAP_PET"] = all_icons()["paw"], (0, 0, 0, 0)
    for state in ("", "_hover", "_pressed", "_disabled"):
        parts["UI_BTN_BLUE2_H56" + state] = button(LEARNS, state[1:])
        parts["UI_BTN_RED2_H56" + state] = button(RAISES, state[1:])
    parts["UI_BTN_PLUS_42X42"] = all_icons()["plus"], (0, 0, 0, 0)
    write_atlas(parts, FOLDER.parent / "uiprefab/Nimbo_UI2_Atlas.atlas")
