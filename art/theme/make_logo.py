#!/usr/bin/python3
"""Draws the game's name as a picture: run it after a change, look at it, and commit it.

Needs Debian's python3-cairo; the program itself does not."""

from pathlib import Path

import cairo

FILE = Path(__file__).resolve().parents[2] / "content/resources/TITLE/logo.png"
WIDTH, HEIGHT = 840, 300
NAME = "VARDELM"


def letters(cr):
    """The name as a path, its letters set apart and in the middle."""
    cr.select_font_face("DejaVu Serif", cairo.FONT_SLANT_NORMAL, cairo.FONT_WEIGHT_BOLD)
    cr.set_font_size(118)
    gap = 12
    widths = [cr.text_extents(letter).x_advance for letter in NAME]
    x = (WIDTH - sum(widths) - gap * (len(NAME) - 1)) / 2
    for letter, width in zip(NAME, widths):
        cr.move_to(x, 168)
        cr.text_path(letter)
        x += width + gap


def gold(top, bottom):
    fill = cairo.LinearGradient(0, top, 0, bottom)
    for place, color in ((0, (0.99, 0.93, 0.74)), (0.45, (0.90, 0.72, 0.40)), (0.55, (0.66, 0.46, 0.20)), (1, (0.95, 0.80, 0.50))):
        fill.add_color_stop_rgb(place, *color)
    return fill


surface = cairo.ImageSurface(cairo.FORMAT_ARGB32, WIDTH, HEIGHT)
cr = cairo.Context(surface)
cr.set_line_join(cairo.LINE_JOIN_ROUND)

for width, alpha in ((26, 0.10), (18, 0.16), (10, 0.75)):  # a soft dark rim
    letters(cr)
    cr.set_source_rgba(0.03, 0.04, 0.09, alpha)
    cr.set_line_width(width)
    cr.stroke()
letters(cr)
cr.set_source(gold(78, 170))
cr.fill_preserve()
cr.set_source_rgba(0.99, 0.95, 0.82, 0.9)
cr.set_line_width(1.5)
cr.stroke()

middle, y = WIDTH / 2, 214  # a line with a gem below the name
for side in (-1, 1):
    cr.move_to(middle + side * 300, y)
    cr.line_to(middle + side * 26, y - 2)
    cr.line_to(middle + side * 26, y + 2)
    cr.close_path()
    cr.set_source_rgb(0.85, 0.68, 0.38)
    cr.fill()
cr.move_to(middle, y - 17)
for x, dy in ((14, 0), (0, 17), (-14, 0)):
    cr.line_to(middle + x, y + dy)
cr.close_path()
cr.set_source_rgb(0.31, 0.66, 0.63)
cr.fill_preserve()
cr.set_source(gold(y - 17, y + 17))
cr.set_line_width(3)
cr.stroke()

FILE.parent.mkdir(parents=True, exist_ok=True)
surface.write_to_png(FILE)
