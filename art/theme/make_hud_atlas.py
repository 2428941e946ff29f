#!/usr/bin/python3
"""Draws what the play screen asks for by name, in the theme's look: run it after a change and commit what it wrote.
When two changes meet, take both in here and run it again."""

import math

import cairo

from canvas import WHITE, Canvas
from icons import Glyph, all_icons
from make_character_atlas import TRIBES, emblem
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


def glyph(name, tint="text", size=64):
    """An icon in a colour of the theme."""
    c = Canvas(size, size)
    c.pen.scale(size / 64, size / 64)
    c.pen.set_source_surface(all_icons()[name].surface)
    c.pen.paint()
    c.pen.identity_matrix()
    c.pen.set_operator(cairo.OPERATOR_ATOP)
    c.pen.set_source_rgba(*colour(tint, 0.75))
    c.pen.paint()
    return c, WHOLE


def turning():
    """Two arrows that run after each other in a circle."""
    c = Canvas(96, 96)
    for side in (1, -1):
        c.pen.save()
        c.pen.translate(48, 48)
        c.pen.scale(side, side)
        c.pen.new_sub_path()
        c.pen.arc(0, 0, 40, math.radians(-165), math.radians(-35))
        c.line(colour("gold_light"), 5)
        c.polygon((43, -8), (24, -23), (42, -31))
        c.fill(colour("gold_light"))
        c.pen.restore()
    return c, WHOLE


def cover(paint):
    """Lies over a round button."""
    c = Canvas(78, 78)
    c.circle(39, 39, 37)
    c.fill(paint)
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


# What a character does: a head, and limbs from joint to joint.
FIGURES = {
    "sit": ((26, 14), [(26, 24), (25, 42), (43, 42), (43, 57)], [(27, 29), (36, 37), (44, 34)], [(14, 26), (14, 57)]),
    "charge": ((22, 16), [(23, 26), (24, 41), (14, 57)], [(24, 41), (36, 47), (38, 58)], [(24, 29), (47, 22)],
               [(47, 8), (47, 40)], [(47, 11), (58, 15), (47, 20)]),
    "cheer": ((32, 19), [(32, 28), (32, 43), (23, 58)], [(32, 43), (41, 58)], [(32, 31), (18, 22), (14, 7)],
              [(32, 31), (46, 22), (50, 7)]),
    "greet": ((46, 24), [(37, 27), (22, 35), (23, 58)], [(35, 29), (36, 43), (46, 45)]),
    "drink": ((26, 15), [(25, 25), (25, 42), (18, 58)], [(25, 42), (33, 58)], [(26, 29), (40, 33), (42, 19)],
              [(37, 12), (39, 19), (47, 19), (49, 12)]),
    "jump": ((36, 11), [(34, 20), (30, 34), (42, 40), (36, 52)], [(30, 34), (20, 43), (10, 39)],
             [(33, 24), (20, 21), (14, 11)], [(34, 24), (46, 26), (54, 18)], [(22, 59), (44, 59)]),
}


def figure(head, *limbs):
    g = Glyph()
    g.circle(*head, 6.5)
    g.solid()
    for limb in limbs:
        g.way(*limb)
        g.line(WHITE, 5)
    return g.finished(), WHOLE


def dice():
    g = Glyph()
    g.turned(-12)
    g.rectangle(-21, -21, 42, 42, 8)
    g.solid()
    for x, y in (-10, -10), (10, 10), (0, 0), (10, -10), (-10, 10):
        g.circle(x, y, 4)
        g.cut()
    return g.finished(), WHOLE


def wanderer():
    """The own character on a map, who looks to the right."""
    c = Canvas(48, 48)
    c.polygon((45, 24), (8, 42), (16, 24), (8, 6))
    c.line(colour("night"), 6, keep=True)
    c.fill([(0, colour("gold_light")), (1, colour("gold"))])
    return c, WHOLE


def gaze():
    """What the camera sees, from the middle down."""
    c = Canvas(160, 160)
    c.pen.move_to(80, 80)
    c.pen.arc(80, 80, 78, math.radians(58), math.radians(122))
    c.pen.close_path()
    c.radial(80, 80, 78, [(0, (1, 1, 1, 0.6)), (1, (1, 1, 1, 0))])
    return c, WHOLE


def chosen():
    """Around a place on the world map."""
    c = Canvas(48, 48)
    c.box(2, 10)
    c.fill((1, 1, 1, 0.16), keep=True)
    c.line(WHITE, 4)
    return c, (14, 14, 14, 14)


def mist():
    """Over what is no land of one's own."""
    c = Canvas(96, 96)
    c.circle(48, 48, 47)
    c.radial(48, 48, 47, [(at, (0.15, 0.12, 0.09, alpha)) for at, alpha in ((0, 0.6), (0.6, 0.56), (0.8, 0.3), (1, 0))])
    return c, WHOLE


def flag(paint):
    """A tribe's colours on a pole."""
    c = Canvas(84, 104)
    c.rectangle(6, 4, 72, 7, 3)
    c.fill([(0, colour("gold_light")), (1, colour("gold_dark"))])
    c.polygon((12, 11), (72, 11), (72, 100), (42, 82), (12, 100))
    c.fill([(0, mix(paint, WHITE, 0.1)), (1, mix(paint, colour("night"), 0.5))], keep=True)
    c.line(colour("gold"), 2)
    return c, WHOLE


def map_frame():
    """Around the small map: its inside is clear."""
    c = Canvas(48, 48)
    c.box(3, 6)
    c.line(colour("night", 0.9), 6, keep=True)
    c.line([(0, colour("gold_light")), (0.5, colour("gold")), (1, colour("gold_dark"))], 2)
    return c, (10, 10, 10, 10)


def tribe_marks():
    names = ("JUNGPA_W108X108", "SAPA_W108X108", "MAGYO_W108X108", "NANGIN_W128X128")
    return {f"UI_MARK_{name}": emblem(all_icons()[icon], paint) for name, (icon, paint) in zip(names, TRIBES.values())}


if __name__ == "__main__":
    parts = {"D_LockHpPotion": locked("potion"), "ground": ground(),
             "UI_BTN_CHAT_TAP_ON": channel(True), "UI_BTN_CHAT_TAP_OFF": channel(False)}
    parts["emotion_dice"] = dice()
    parts |= {"map_self": wanderer(), "map_gaze": gaze(), "map_chosen": chosen(), "map_frame": map_frame(),
              "map_mist": mist()}
    for name, lines in FIGURES.items():
        parts[f"emotion_{name}"] = figure(*lines)
    parts |= tribe_marks()
    for (_, paint), banner in zip(TRIBES.values(), ("BLUE", "PURPLE", "RED", "GREEN")):
        parts[f"UI_IMG_FLAG_{banner}"] = flag(paint)
    parts |= {
        "UI_ICON_AUTO_ARROW": turning(), "UI_ICON_AUTO": glyph("sword", "gold_light"), "UI_ICON_A_CAO": glyph("skull", "bad"),
        "UI_Icon_normal_attack": glyph("sword", "gold_light", 96),
        "UI_IMG_SKILL_ICON_LIGHT": cover([(0, WHITE[:3] + (0.16,)), (0.5, WHITE[:3] + (0,))]),
        "UI_JOYPAD_BTN_78X78": cover(colour("night", 0.7)),
        "B_Life": glyph("heart", "life"), "B_Defense": glyph("shield", "worth_3"),
    }  # fmt: skip
    for strength in (1, 2, 3):
        parts[f"UI_IMG_LTE_0{strength}"] = carrier(strength)
        parts[f"UI_IMG_WAFI_0{strength}"] = wireless(strength)
    write_atlas(parts, FOLDER.parent / "uiprefab/Hud.atlas")
