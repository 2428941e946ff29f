#!/usr/bin/python3
"""Draws what stands over people's heads, and what hits show there, all on one atlas so that a crowd is drawn at once: run
it after a change and commit what it wrote."""

import math

import cairo

from canvas import BLACK, WHITE, Canvas
from frames import GOLD_EDGE, bar, bar_back
from icons import Glyph, all_icons
from make_hud_atlas import tribe_marks
from make_theme import FOLDER, write_atlas
from palette import colour, mix

NO_BORDERS = (0, 0, 0, 0)
TRIBES = {"BLUE": (0.2, 0.42, 0.8, 1), "PURPLE": (0.45, 0.27, 0.78, 1), "RED": (0.75, 0.2, 0.2, 1), "GREEN": (0.24, 0.5, 0.3, 1)}
MOTIFS = ("sword", "flag", "crown", "shield", "skull", "fire", "star", "paw", "eye", "bolt", "helmet", "heart", "castle", "trophy", "hand", "gem", "hammer")


def guild_marks(icons):
    """Fifty: each motif alone, in a ring, and on a row of waves."""
    for motif in MOTIFS:
        yield icons[motif]
    for motif in MOTIFS:
        mark = Glyph()
        mark.circle(32, 32, 27)
        mark.line(WHITE, 4)
        put(mark, icons[motif], 0.62, (12, 12))
        yield mark.finished()
    for motif in MOTIFS[:16]:
        mark = Glyph()
        put(mark, icons[motif], 0.72, (9, 0))
        for y in (50, 59):
            mark.way((8, y), (16, y - 7, 24, y - 7, 32, y), (40, y + 7, 48, y + 7, 56, y))
            mark.line(WHITE, 4)
        yield mark.finished()


def put(canvas, picture, size, at):
    canvas.pen.save()
    canvas.pen.translate(*at)
    canvas.pen.scale(size, size)
    canvas.pen.set_source_surface(picture.surface)
    canvas.pen.paint()
    canvas.pen.restore()


def ground(paint, pointed=False):
    """What a mark lies on: round, or a shield."""
    c = Canvas(64, 64)
    if pointed:
        c.polygon((6, 6), (58, 6), (58, 38), (32, 61), (6, 38))
    else:
        c.circle(32, 32, 28)
    c.fill([(0, mix(paint, WHITE, 0.2)), (1, mix(paint, BLACK, 0.45))], keep=True)
    c.line(colour("night"), 6, keep=True)
    c.line(GOLD_EDGE, 3)
    return c, NO_BORDERS


def painted(icon, paint):
    """An icon in one colour, with its dark rim."""
    c = Canvas(64, 64)
    put(c, icon, 1, (0, 0))
    tint = Canvas(64, 64)
    tint.rectangle(0, 0, 64, 64)
    tint.fill(paint)
    c.pen.set_operator(cairo.OPERATOR_MULTIPLY)
    c.pen.set_source_surface(tint.surface)
    c.pen.mask_surface(icon.surface)
    return c, NO_BORDERS


def arrow():
    """Points down at a target."""
    c = Canvas(64, 48)
    c.polygon((6, 6), (58, 6), (32, 42))
    c.fill([(0, colour("gold_light")), (1, colour("warning"))], keep=True)
    c.line(colour("night"), 4)
    return c, NO_BORDERS


def underline():
    """A soft light below a target's name."""
    c = Canvas(96, 16)
    c.rectangle(0, 5, 96, 6)
    c.fill([(0, colour("warning", 0)), (0.5, colour("warning")), (1, colour("warning", 0))], across=True)
    return c, NO_BORDERS


def medal(icon, paint):
    """What a hit did to somebody."""
    c, borders = ground(paint)
    put(c, icon, 0.66, (11, 11))
    return c, borders


def splash():
    """Light behind a dark number."""
    c = Canvas(128, 64)
    c.pen.translate(64, 32)
    c.pen.scale(1, 0.46)
    for ray in range(14):
        c.pen.rotate(2 * math.pi / 14)
        c.polygon((0, -9), (60 if ray % 2 else 46, 0), (0, 9))
        c.fill(WHITE)
    c.pen.identity_matrix()
    return c.blurred(3, (1, 0.93, 0.82, 1), 1.5), NO_BORDERS


def burst(paint):
    """Rays behind a number that matters."""
    c = Canvas(128, 128)
    c.pen.translate(64, 64)
    for ray in range(16):
        c.pen.rotate(2 * math.pi / 16)
        c.polygon((10, -6), (62 if ray % 2 else 44, 0), (10, 6))
        c.fill(WHITE)
    c.pen.identity_matrix()
    return c.blurred(2.5, paint, 1.4), NO_BORDERS


if __name__ == "__main__":
    icons = all_icons()
    parts = {f"SIMBOL_{number:02}_W100X100": (mark, NO_BORDERS) for number, mark in enumerate(guild_marks(icons), 1)}
    parts |= {f"UI_ICON_AMBLEM_{name}": ground(paint) for name, paint in TRIBES.items()}
    parts |= {f"UI_ICON_SIEGE_AMBLEM_{name}": ground(TRIBES[name], True) for name in ("BLUE", "RED")}
    for place, metal in enumerate(("#FFD768", "#E8EDF6", "#E0935A", "#A7C7E8", "#B9D6A8"), 1):
        parts[f"UI_IMG_BATTLE_CROWN_{place:02}"] = painted(icons["crown"], tuple(int(metal[i : i + 2], 16) / 255 for i in (1, 3, 5)) + (1,))
    parts |= {
        "UI_ICON_G_CROWN": painted(icons["crown"], colour("gold_light")),
        "UI_ICON_SIEGE_ALLIANCE_01": painted(icons["sword"], WHITE), "UI_ICON_SIEGE_ALLIANCE_02": painted(icons["shield"], WHITE),
        "party": painted(icons["people"], colour("good")), "war": painted(icons["sword"], colour("bad")),
        "declared": painted(icons["scroll"], colour("warning")),
        "held": medal(icons["lock"], TRIBES["RED"]), "sealed": medal(icons["hand"], TRIBES["PURPLE"]), "beaten": medal(icons["skull"], (0.2, 0.2, 0.26, 1)),
        "splash": splash(), "burst": burst((1, 0.55, 0.12, 1)),
        "target": arrow(), "target_line": underline(), "time_back": bar_back(), "time": bar("progress"),
    }  # fmt: skip
    parts |= tribe_marks()
    write_atlas(parts, FOLDER.parent / "uiprefab/NamePlates.atlas")
