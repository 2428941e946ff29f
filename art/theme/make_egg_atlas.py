#!/usr/bin/python3
"""Draws the eggs of soul animals, their nests, and the pieces that they break into: run it after a change and commit
what it wrote."""

import cairo

from canvas import BLACK, WHITE, Canvas
from make_theme import FOLDER, write_atlas
from palette import colour, mix

NO_BORDERS = (0, 0, 0, 0)
EGGS = {1: colour("worth_2"), 2: colour("worth_3"), 3: colour("text")}
SPOTS = ((0.33, 0.42, 0.075), (0.63, 0.55, 0.095), (0.36, 0.73, 0.085), (0.68, 0.80, 0.055), (0.55, 0.26, 0.05))


def shell(pen, width, height):
    """The outline: narrow above, wide below."""
    pen.new_sub_path()
    pen.move_to(width / 2, 0)
    pen.curve_to(width * 0.82, 0, width, height * 0.42, width, height * 0.62)
    pen.curve_to(width, height * 0.86, width * 0.79, height, width / 2, height)
    pen.curve_to(width * 0.21, height, 0, height * 0.86, 0, height * 0.62)
    pen.curve_to(0, height * 0.42, width * 0.18, 0, width / 2, 0)
    pen.close_path()


def paint(c, left, top, width, height, tint, strength=1.0):
    """An egg in the light from its upper left."""
    c.pen.save()
    c.pen.translate(left, top)
    shell(c.pen, width, height)
    c.pen.push_group()
    c.radial(width * 0.36, height * 0.36, height * 0.78,
             [(0, mix(tint, WHITE, 0.45)), (0.45, tint), (1, mix(tint, BLACK, 0.55))])
    shell(c.pen, width, height)
    c.pen.clip()
    for x, y, radius in SPOTS:
        c.circle(x * width, y * height, radius * width)
        c.fill(mix(tint, BLACK, 0.62))
        c.circle(x * width + 1.5, y * height + 1.5, radius * width * 0.8)
        c.fill(mix(tint, BLACK, 0.74))
    c.pen.reset_clip()
    shell(c.pen, width, height)
    c.line(mix(tint, BLACK, 0.72), 2.5)
    c.pen.pop_group_to_source()
    c.pen.paint_with_alpha(strength)
    c.pen.restore()


def egg(size, box, tint, strength=1.0, crack=False):
    c = Canvas(*size)
    left, top, width, height = box
    paint(c, left, top, width, height, tint, strength)
    if crack:
        c.pen.new_sub_path()
        for x, y in ((0.04, 0.52), (0.2, 0.44), (0.31, 0.56), (0.45, 0.42), (0.57, 0.54), (0.71, 0.41), (0.83, 0.5), (0.95, 0.42)):
            c.pen.line_to(left + x * width, top + y * height)
        c.line(mix(tint, BLACK, 0.75), 6, keep=True)
        c.line(colour("gold_light"), 2.5)
    return c, NO_BORDERS


def sign(draw):
    """Lies over an egg that cannot be had yet."""
    c = Canvas(64, 64)
    draw(c)
    c.under(c.blurred(2.5, BLACK, 1.6))
    return c, NO_BORDERS


def lock(c):
    steel = mix(colour("text_quiet"), WHITE, 0.15)
    c.pen.arc(32, 27, 11, 3.1416, 0)
    c.line(steel, 5.5)
    c.rectangle(15, 27, 34, 26, 5)
    c.fill([(0, mix(steel, WHITE, 0.2)), (1, mix(steel, BLACK, 0.25))])
    c.circle(32, 38, 4)
    c.fill(colour("night"))
    c.rectangle(30.3, 39, 3.4, 8, 1)
    c.fill(colour("night"))


def plus(c):
    for box in ((28, 12, 8, 40), (12, 28, 40, 8)):
        c.rectangle(*box, 3)
        c.fill(colour("text"))


def cushion(tint, glow=None):
    """A flat pillow with a golden seam."""
    c = Canvas(170, 56)
    c.pen.save()
    c.pen.translate(85, 28)
    c.pen.scale(1, 0.27)
    c.circle(0, 0, 78)
    c.pen.restore()
    c.fill([(0, mix(tint, WHITE, 0.16)), (0.5, tint), (1, mix(tint, BLACK, 0.5))], keep=True)
    c.line(glow or mix(tint, BLACK, 0.35), 2.5 if glow else 1.5)
    return c, NO_BORDERS


def pieces(tint):
    """Six shards, in two columns and three rows, that make a whole egg of 220 x 270."""
    width, height, edge = 110, 90, 12
    for index in range(6):
        column, row = index % 2, index // 2
        c = Canvas(width + 2 * edge, height + 2 * edge)
        pen = c.pen
        left, top = column * width - edge, row * height - edge

        def seam(at, along, turned):
            """A jagged line between neighbours, the same for both; the egg's own edge stays straight."""
            outer = at in (0, 270 if turned else 220)
            return at if outer else at + (edge - 3) * (1 if int(along // 15) % 2 else -1)

        right, bottom = left + edge + width, top + edge + height
        x0, y0 = left + edge, top + edge
        points = [(x, seam(y0, x, True)) for x in range(x0, right + 1, 15)] + [(seam(right, y, False), y) for y in range(y0, bottom + 1, 15)]
        points += [(x, seam(bottom, x, True)) for x in range(right, x0 - 1, -15)] + [(seam(x0, y, False), y) for y in range(bottom, y0 - 1, -15)]
        c.polygon(*((x - left, y - top) for x, y in points))
        pen.clip()
        paint(c, 2 - left, 2 - top, 216, 266, tint)
        pen.reset_clip()
        yield index, (c, NO_BORDERS)


if __name__ == "__main__":
    red, grey = mix(colour("life"), BLACK, 0.42), mix(colour("line"), BLACK, 0.35)
    parts = {
        "UI_ICON_EGG": egg((130, 160), (20, 22, 90, 114), mix(colour("progress"), BLACK, 0.45), 0.6),
        "UI_IMG_EGG_LOCK": sign(lock),
        "UI_IMG_EGG_OPEN": sign(plus),
        "UI_IMG_CUSHION_DISABLED": cushion(grey),
        "UI_IMG_CUSHION_01": cushion(red),
        "UI_IMG_CUSHION_ef": cushion(red, colour("gold")),
    }
    for kind, tint in EGGS.items():
        ending = "" if kind == 1 else f"_{kind}"
        prefix = "" if kind == 1 else f"{kind}_"
        for name, crack in (("", False), ("_3", True)):
            parts[f"002_{2500 + kind:05}{name}.IMG"] = egg((163, 163), (31, 18, 100, 126), tint, crack=crack)
        parts[f"UI_img_pet_egg{ending}"] = egg((220, 270), (2, 2, 216, 266), tint)
        parts |= {f"{prefix}piece{index:02}": piece for index, piece in pieces(tint)}
    write_atlas(parts, FOLDER.parent.parent / "bundles/uiprefab/Eggs.atlas")
