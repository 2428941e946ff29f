"""Panels, buttons, bars and the other parts of screens. Each gives a canvas and the borders that keep
their size when it is stretched: left, right, top, bottom."""

import math

from canvas import BLACK, WHITE, Canvas
from palette import colour, mix

CLEAR = (0, 0, 0, 0)
GOLD_EDGE = [(0, colour("gold_light")), (0.45, colour("gold")), (1, colour("gold_dark"))]


def evenly(border):
    return (border,) * 4


# Panels


def panel(corner, body, sheen, edge, edge_width, size=96, border=32, cut=True):
    """Dark glass: the light falls on its upper border only, so that any height looks the same."""
    c = Canvas(size, size)
    reach = border / size
    c.box(1, corner, cut)
    c.fill([(0, sheen), (reach, body), (1, body)], keep=True)
    c.line(colour("night", 0.9), 2)
    c.box(1.5 + edge_width / 2, corner - 0.5, cut)
    c.line(edge, edge_width)
    return c


def window():
    c = panel(12, colour("glass", 0.97), mix(colour("glass"), colour("glass_light"), 0.9), GOLD_EDGE, 2)
    c.box(6.5, 9, cut=True)
    c.line(colour("gold", 0.28), 1)
    for x in (7.5, c.width - 7.5):
        for y in (7.5, c.height - 7.5):
            c.diamond(x, y, 5.5)
            c.fill(colour("night"))
            c.diamond(x, y, 4)
            c.fill(GOLD_EDGE)
    return c, evenly(32)


def inner():
    c = Canvas(48, 48)
    c.box(0.5, 6)
    c.fill([(0, colour("night", 0.85)), (0.3, colour("recess", 0.75)), (1, colour("recess", 0.75))], keep=True)
    c.line(colour("line", 0.75), 1)
    return c, evenly(16)


def glass():
    c = Canvas(48, 48)
    c.box(0.5, 8)
    c.fill([(0, colour("glass", 0.72)), (0.33, colour("night", 0.66)), (1, colour("night", 0.66))], keep=True)
    c.line(colour("line", 0.55), 1)
    return c, evenly(16)


def tooltip():
    c = panel(6, colour("night", 0.96), colour("glass", 0.97), colour("gold", 0.8), 1, 48, 16)
    return c, evenly(16)


def title():
    """A plate with pointed ends that sits on a window's upper edge."""
    c = Canvas(128, 48)

    def plate(inset):
        point = 22 - inset * 0.4
        c.polygon((inset, 24), (point, 3 + inset), (128 - point, 3 + inset), (128 - inset, 24),
                  (128 - point, 45 - inset), (point, 45 - inset))

    plate(1)
    c.fill([(0, colour("glass_light")), (0.5, colour("glass")), (1, colour("recess"))], keep=True)
    c.line(colour("night"), 2)
    plate(3)
    c.line(GOLD_EDGE, 2)
    plate(7)
    c.line(colour("gold", 0.3), 1)
    return c, (40, 40, 20, 20)


def band():
    """A dark strip that fades out on both sides, for notices over the world."""
    c = Canvas(256, 48)
    ends = lambda ink: [(0, ink[:3] + (0,)), (0.35, ink), (0.65, ink), (1, ink[:3] + (0,))]
    c.rectangle(0, 0, 256, 48)
    c.fill(ends(colour("night", 0.82)), across=True)
    for y in (1, 46):
        c.rectangle(0, y, 256, 1)
        c.fill(ends(colour("gold", 0.75)), across=True)
    return c, (100, 100, 8, 8)


def shadow():
    c = Canvas(96, 96)
    c.rectangle(20, 20, 56, 56, 10)
    c.fill(BLACK)
    return c.blurred(8, BLACK, 0.75), evenly(40)


# Buttons

PLAIN = dict(top=colour("line"), bottom=mix(colour("glass"), colour("glass_light"), 0.7),
             edge=[(0, (0.56, 0.65, 0.82, 1)), (1, colour("line"))])
GOLDEN = dict(top=colour("button_gold"), bottom=colour("button_gold_low"),
              edge=[(0, (1, 0.95, 0.80, 1)), (1, (0.86, 0.67, 0.38, 1))],
              # Its letters are dark: it never gets darker than they can bear.
              pressed=(colour("button_gold_low"), mix(colour("button_gold_low"), colour("button_gold"), 0.4)),
              disabled=((0.60, 0.57, 0.52, 1), (0.50, 0.47, 0.43, 1)))


def tone(look, state):
    """A button's colours while it is normal, under the pointer, held or off."""
    top, bottom, edge = look["top"], look["bottom"], look["edge"]
    if state == "hover":
        top, bottom = mix(top, WHITE, 0.16), mix(bottom, WHITE, 0.10)
        edge = [(0, colour("gold_light")), (1, colour("gold"))]
    if state == "pressed":
        top, bottom = mix(bottom, BLACK, 0.30), mix(bottom, BLACK, 0.05)
        edge = [(0, colour("gold_dark")), (1, colour("gold"))]
    if state == "disabled":
        grey = lambda rgba: mix((sum(rgba[:3]) / 3,) * 3 + (1,), colour("glass"), 0.62)
        top, bottom, edge = grey(top), grey(bottom), [(0, grey(edge[0][1])), (1, grey(edge[1][1]))]
    return *look.get(state, (top, bottom)), edge


def button(look, state):
    c = Canvas(64, 48)
    top, bottom, edge = tone(look, state)
    c.box(0.5, 8, cut=True)
    c.fill(colour("night", 0.95))
    c.box(2, 7, cut=True)
    c.fill([(0, top), (1, bottom)])
    c.box(2.75, 6.5, cut=True)
    c.line(edge, 1.5)
    if state in ("", "hover"):
        c.rectangle(9, 5, 46, 1)
        c.fill((1, 1, 1, 0.28))
    return c, (16, 16, 16, 16)


def round_button(state):
    c = Canvas(72, 72)
    top, bottom, _ = tone(PLAIN, state)
    ring = GOLD_EDGE if state != "disabled" else tone(PLAIN, state)[2]
    if state == "hover":
        ring = [(0, WHITE), (1, colour("gold"))]
    c.circle(36, 36, 35)
    c.fill(colour("night", 0.9))
    c.circle(36, 36, 32.5)
    c.line(ring, 2.5)
    c.circle(36, 36, 30)
    c.fill([(0, mix(top, colour("glass"), 0.35)), (1, mix(bottom, colour("night"), 0.35))])
    c.circle(36, 36, 29.5)
    c.line((1, 1, 1, 0.10), 1)
    return c, evenly(0)


def tab(on):
    c = Canvas(64, 44)
    for point in (1, 48), (1, 9), (9, 1), (55, 1), (63, 9), (63, 48):  # open below: it grows out of its page
        c.pen.line_to(*point)
    if on:
        c.fill([(0, mix(colour("glass_light"), colour("line"), 0.6)), (1, colour("glass"))], keep=True)
        c.line([(0, colour("gold_light")), (1, colour("gold_dark", 0.6))], 2)
    else:
        c.fill([(0, colour("glass", 0.9)), (1, colour("night", 0.9))], keep=True)
        c.line(colour("line", 0.7), 1.5)
    return c, (16, 16, 16, 12)


# Bars: a front is as large as the back and lies right on it

def bar_back():
    c = Canvas(32, 16)
    c.box(0.5, 5)
    c.fill([(0, colour("night", 0.95)), (1, colour("recess", 0.95))], keep=True)
    c.line(colour("line", 0.8), 1)
    return c, (8, 8, 7, 7)


def bar(name):
    c = Canvas(32, 16)
    tint = colour(name)
    c.rectangle(2, 2, 28, 12, 3.5)
    c.fill([(0, mix(tint, WHITE, 0.28)), (0.42, tint), (1, mix(tint, BLACK, 0.38))])
    c.rectangle(4, 3, 24, 2, 1)
    c.fill((1, 1, 1, 0.30))
    return c, (8, 8, 7, 7)


# Small parts

def slot():
    c = Canvas(64, 64)
    c.box(0.5, 6)
    c.fill([(0, colour("night", 0.95)), (1, mix(colour("recess"), colour("glass_light"), 0.45))], keep=True)
    c.line(colour("line"), 1)
    c.box(2.5, 4.5)
    c.line(colour("night", 0.9), 1)
    return c, evenly(12)


def slot_frame():
    """White, to be tinted by the thing's worth."""
    c = Canvas(64, 64)
    c.box(2, 5)
    c.line((1, 1, 1, 0.9), 2)
    c.box(4, 3.5)
    c.line((1, 1, 1, 0.28), 2)
    return c, evenly(12)


def slot_selected():
    c = Canvas(80, 80)
    c.rectangle(9, 9, 62, 62, 6)
    c.line(WHITE, 4)
    glowing = c.blurred(3.5, colour("gold_light"), 1.6)
    glowing.rectangle(9, 9, 62, 62, 6)
    glowing.line([(0, WHITE), (1, colour("gold_light"))], 2)
    return glowing, evenly(20)


def check_box():
    c = Canvas(32, 32)
    c.rectangle(2.5, 2.5, 27, 27, 5)
    c.fill([(0, colour("night")), (1, colour("recess"))], keep=True)
    c.line(mix(colour("line"), WHITE, 0.25), 1.5)
    return c, evenly(0)


def check_mark():
    c = Canvas(32, 32)
    for paint, width in ((colour("night", 0.8), 7), (GOLD_EDGE, 4)):
        c.pen.move_to(8.5, 16.5)
        c.pen.line_to(14, 22)
        c.pen.line_to(24, 9.5)
        c.line(paint, width)
    return c, evenly(0)


def toggle(on):
    c = Canvas(60, 32)
    c.rectangle(2, 4, 56, 24, 12)
    if on:
        c.fill([(0, mix(colour("gold_dark"), BLACK, 0.25)), (1, colour("gold"))], keep=True)
    else:
        c.fill([(0, colour("night")), (1, colour("glass_light"))], keep=True)
    c.line(colour("gold") if on else colour("line"), 1.5)
    put_knob(c, 44 if on else 16, 16, 12, bright=on)
    return c, evenly(0)


def put_knob(c, x, y, radius, bright=True):
    c.circle(x, y, radius + 1)
    c.fill(colour("night", 0.85))
    c.circle(x, y, radius)
    c.fill(GOLD_EDGE if bright else [(0, (0.78, 0.82, 0.90, 1)), (1, (0.42, 0.48, 0.60, 1))])
    c.circle(x, y, radius - 3)
    c.fill([(0, colour("gold")), (1, colour("gold_light"))] if bright else [(0, (0.5, 0.56, 0.68, 1)), (1, (0.72, 0.77, 0.86, 1))])


def slider_knob():
    c = Canvas(32, 32)
    put_knob(c, 16, 16, 13)
    return c, evenly(0)


def scroll_back():
    c = Canvas(12, 32)
    c.rectangle(2, 0, 8, 32, 4)
    c.fill(colour("night", 0.7))
    return c, (0, 0, 8, 8)


def scroll_bar():
    c = Canvas(12, 32)
    c.rectangle(2.5, 0.5, 7, 31, 3.5)
    c.fill([(0, colour("gold")), (1, mix(colour("gold"), colour("gold_dark"), 0.5))], across=True)
    return c, (0, 0, 8, 8)


def text_input(active):
    c = Canvas(48, 40)
    c.box(1, 5)
    c.fill([(0, colour("night", 0.95)), (0.35, colour("recess", 0.92)), (1, colour("recess", 0.92))], keep=True)
    c.line(colour("gold") if active else colour("line"), 1.5)
    return c, evenly(12)


def divider(upright=False):
    c = Canvas(4, 96) if upright else Canvas(96, 4)
    clear, gold = colour("gold", 0), colour("gold", 0.7)
    c.rectangle(*((1, 0, 2, 96) if upright else (0, 1, 96, 2)))
    c.fill([(0, clear), (0.4, gold), (0.6, gold), (1, clear)], across=not upright)
    return c, ((0, 0, 44, 44) if upright else (44, 44, 0, 0))


def badge():
    """The red mark for something new; wide enough for a number when stretched."""
    c = Canvas(24, 24)
    c.rectangle(1, 1, 22, 22, 11)
    c.fill(colour("night", 0.8))
    c.rectangle(2, 2, 20, 20, 10)
    c.fill([(0, (0.96, 0.42, 0.36, 1)), (1, (0.74, 0.16, 0.16, 1))], keep=True)
    c.line((1, 0.85, 0.78, 0.8), 1)
    return c, (11, 11, 0, 0)


def pointer():
    """The mouse pointer; its tip is the upper left corner."""
    c = Canvas(32, 32)
    c.polygon((2, 2), (2, 25), (8.4, 19.6), (12.6, 28.6), (17, 26.6), (12.9, 17.8), (21.4, 17))
    c.fill([(0, WHITE), (1, colour("gold_light"))], keep=True)
    c.line(colour("night"), 2)
    return c, evenly(0)


# White shapes, to be tinted

def white():
    c = Canvas(8, 8)
    c.box()
    c.fill(WHITE)
    return c, evenly(0)


def circle():
    c = Canvas(128, 128)
    c.circle(64, 64, 63)
    c.fill(WHITE)
    return c, evenly(0)


def ring():
    c = Canvas(128, 128)
    c.circle(64, 64, 60)
    c.line(WHITE, 5)
    return c, evenly(0)


def rounded():
    c = Canvas(32, 32)
    c.box(0, 8)
    c.fill(WHITE)
    return c, evenly(10)


def glow():
    c = Canvas(128, 128)
    c.box()
    c.radial(64, 64, 63, [(i / 16, (1, 1, 1, (1 - i / 16) ** 2)) for i in range(17)])
    return c, evenly(0)


def fade():
    """Solid below, clear above."""
    c = Canvas(8, 64)
    c.box()
    c.fill([(0, (1, 1, 1, 0)), (1, WHITE)])
    return c, evenly(0)


def arrow():
    c = Canvas(32, 32)
    c.polygon((9, 5), (25, 16), (9, 27))
    c.fill(WHITE, keep=True)
    c.line(WHITE, 2)
    return c, evenly(0)


def wait():
    """Dots on a ring, each fainter than the next: turned dot by dot, a tail runs around."""
    c = Canvas(96, 96)
    for i in range(8):
        angle = math.radians(i * 45)
        c.circle(48 + 36 * math.sin(angle), 48 + 36 * math.cos(angle), 4 + i * 0.6)
        c.fill((1, 1, 1, 0.12 + 0.88 * (i / 7) ** 1.6))
    return c, evenly(0)


def stick_back():
    c = Canvas(192, 192)
    c.circle(96, 96, 94)
    c.radial(96, 96, 94, [(0, colour("night", 0.25)), (0.75, colour("night", 0.42)), (1, colour("glass_light", 0.6))])
    c.circle(96, 96, 92.5)
    c.line(colour("gold", 0.65), 2)
    for x, y, dx, dy in ((96, 14, 0, 1), (96, 178, 0, -1), (14, 96, 1, 0), (178, 96, -1, 0)):
        c.polygon((x, y), (x + 8 * dx + 9 * dy, y + 8 * dy + 9 * dx), (x + 8 * dx - 9 * dy, y + 8 * dy - 9 * dx))
        c.fill(colour("gold_light", 0.6))
    return c, evenly(0)


def stick_knob():
    c = Canvas(88, 88)
    c.circle(44, 44, 43)
    c.fill(colour("night", 0.6))
    c.circle(44, 44, 40.5)
    c.fill([(0, colour("line", 0.95)), (1, colour("glass", 0.95))], keep=True)
    c.line(GOLD_EDGE, 2.5)
    c.circle(44, 44, 25)
    c.line(colour("gold", 0.35), 1.5)
    return c, evenly(0)


def all_frames():
    parts = {
        "window": window(), "inner": inner(), "glass": glass(), "tooltip": tooltip(), "title": title(),
        "band": band(), "shadow": shadow(),
        "tab": tab(False), "tab_on": tab(True),
        "bar_back": bar_back(),
        "slot": slot(), "slot_frame": slot_frame(), "slot_selected": slot_selected(),
        "check_box": check_box(), "check_mark": check_mark(),
        "toggle": toggle(False), "toggle_on": toggle(True),
        "slider_knob": slider_knob(), "scroll_back": scroll_back(), "scroll_bar": scroll_bar(),
        "input": text_input(False), "input_active": text_input(True),
        "divider": divider(), "divider_upright": divider(True),
        "badge": badge(), "cursor": pointer(),
        "white": white(), "circle": circle(), "ring": ring(), "rounded": rounded(), "glow": glow(), "fade": fade(),
        "arrow": arrow(), "wait": wait(), "stick_back": stick_back(), "stick_knob": stick_knob(),
    }  # fmt: skip
    for name in ("life", "mana", "experience", "progress"):
        parts["bar_" + name] = bar(name)
    for state in ("", "hover", "pressed", "disabled"):
        end = "_" + state if state else ""
        parts["button" + end] = button(PLAIN, state)
        parts["button_gold" + end] = button(GOLDEN, state)
        parts["button_round" + end] = round_button(state)
    return parts
