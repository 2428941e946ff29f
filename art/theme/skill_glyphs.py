"""What skills do, each in a shape of its own: blades at work, elements, and people in motion."""

import math

from canvas import WHITE
from icons import drawn, star_points

DRAWN = {}


def glyph(draw):
    DRAWN[draw.__name__] = draw
    return draw


def slash(g, start, middle, end, width):
    """A cut through the air: thin at both ends, bent through a point beside its middle."""
    (x1, y1), (x, y), (x2, y2) = start, middle, end
    length = math.hypot(x2 - x1, y2 - y1)
    aside, down = (y2 - y1) / length * width, (x1 - x2) / length * width
    g.shape(start, (x + aside, y + down, x + aside, y + down, *end), (x - aside, y - down, x - aside, y - down, *start))


def person(g, head, *limbs):
    g.circle(*head, 6.5)
    g.solid()
    for limb in limbs:
        g.way(*limb)
        g.line(WHITE, 6)


@glyph
def thrust(g):
    g.turned(45)
    g.polygon((-5, 6), (-5, -20), (0, -33), (5, -20), (5, 6))
    g.rectangle(-11, 6, 22, 5, 2)
    g.solid(1)
    for x, low in ((-13, 26), (0, 34), (13, 26)):
        g.way((x, 15), (x, low))
    g.line(WHITE, 4)


@glyph
def sweep(g):
    """All around the one who strikes, seen from above."""
    g.circle(32, 32, 7)
    g.solid()
    g.arc(32, 32, 28, 100, 385)
    g.pen.curve_to(52, 20, 42, 12, 30, 12)
    g.pen.curve_to(12, 13, 6, 36, 27, 59.5)
    g.pen.close_path()
    g.solid(1)
    g.polygon((63, 33), (52, 58), (43, 36))
    g.solid(1)


@glyph
def crossed_cuts(g):
    slash(g, (6, 10), (32, 30), (58, 56), 9)
    g.solid()
    slash(g, (58, 10), (32, 30), (6, 56), 13)
    g.cut()
    slash(g, (58, 10), (32, 30), (6, 56), 9)
    g.solid()


@glyph
def claws(g):
    for x in (-15, 0, 15):
        slash(g, (40 + x, 5 + abs(x) * 0.3), (28 + x, 30), (22 + x, 59 - abs(x) * 0.3), 6)
    g.solid(1)


@glyph
def plunge(g):
    """From above into the ground, which bursts."""
    g.polygon((27, 16), (37, 16), (37, 38), (32, 49), (27, 38))
    g.rectangle(20, 11, 24, 5, 2)
    g.rectangle(29.5, 2, 5, 10, 2)
    g.solid(1)
    for side in (-1, 1):
        g.way((32 + 10 * side, 52), (32 + 26 * side, 52))
        g.way((32 + 12 * side, 44), (32 + 23 * side, 33))
    g.line(WHITE, 5)


@glyph
def whirl(g):
    for turn in (0, 120, 240):
        g.pen.save()
        g.turned(turn)
        g.shape((0, -6), (6, -22, 20, -26, 29, -12), (21, -19, 13, -12, 8, 2))
        g.pen.restore()
    g.solid(1.5)


@glyph
def wind(g):
    g.way((5, 24), (38, 24), (50, 24, 50, 8, 39, 8), (33, 8, 31, 13, 33, 16))
    g.way((12, 35), (50, 35), (62, 35, 61, 52, 50, 52), (44, 52, 42, 47, 44, 43))
    g.way((5, 46), (26, 46), (36, 46, 35, 59, 26, 59))
    g.line(WHITE, 6)


@glyph
def wave(g):
    g.shape((4, 56), (4, 24, 20, 8, 42, 10), (52, 11, 59, 19, 58, 28), (53, 21, 44, 21, 41, 28), (37, 38, 46, 46, 60, 46), (60, 56))
    g.solid(1)
    g.way((13, 50), (14, 36, 20, 26, 30, 21))
    g.cut(3)


@glyph
def rain(g):
    for x, y, size in ((18, 12, 1), (40, 6, 1), (30, 32, 1.1), (52, 28, 0.9), (12, 42, 0.9), (46, 48, 0.8)):
        g.shape((x + 4 * size, y - 8 * size), (x + 9 * size, y + 4 * size, x + 4 * size, y + 10 * size, x - 1, y + 9 * size),
                (x - 7 * size, y + 8 * size, x - 5 * size, y, x + 4 * size, y - 8 * size))
    g.solid(1)


@glyph
def frost(g):
    for turn in range(0, 360, 60):
        g.pen.save()
        g.turned(turn)
        g.way((0, 0), (0, -28))
        g.way((-8, -24), (0, -16), (8, -24))
        g.pen.restore()
    g.line(WHITE, 4.5)


@glyph
def sun(g):
    g.circle(32, 32, 13)
    g.solid()
    for turn in range(0, 360, 45):
        g.pen.save()
        g.turned(turn)
        g.polygon((-5, -18), (0, -31), (5, -18))
        g.pen.restore()
    g.solid()


@glyph
def moon(g):
    g.circle(30, 33, 26)
    g.solid()
    g.circle(41, 26, 21)
    g.cut()
    g.polygon(*star_points(46, 22, 9, 4))
    g.solid()


@glyph
def blossom(g):
    for turn in range(0, 360, 72):
        g.pen.save()
        g.turned(turn)
        g.shape((0, -5), (-17, -14, -12, -30, 0, -26), (12, -30, 17, -14, 0, -5))
        g.pen.restore()
    g.solid()
    g.circle(32, 32, 6.5)
    g.cut(3)


@glyph
def falling_star(g):
    g.polygon(*star_points(40, 42, 20, 9))
    g.solid(2)
    for x, y, far in ((4, 30, 17), (8, 8, 28), (32, 4, 15)):
        g.way((x, y), (x + far * 0.75, y + far * 0.8))
    g.line(WHITE, 5)


@glyph
def mountain(g):
    g.polygon((3, 56), (25, 12), (38, 34), (44, 25), (61, 56))
    g.solid(2)
    g.polygon((25, 12), (33, 27), (28, 25), (24, 30), (18, 26))
    g.cut(2.5)


@glyph
def halo(g):
    g.circle(32, 32, 9)
    g.solid()
    for radius, width in ((17, 4.5), (27, 4)):
        g.circle(32, 32, radius)
        g.line(WHITE, width)


@glyph
def quake(g):
    g.polygon((3, 26), (22, 26), (29, 37), (23, 44), (31, 60), (3, 60))
    g.polygon((61, 26), (32, 26), (38, 37), (32, 44), (40, 60), (61, 60))
    g.solid(1)
    for x, y, size in ((14, 14, 5), (31, 9, 7), (48, 14, 5)):
        g.diamond(x, y, size)
    g.solid(1)


@glyph
def sharpened(g):
    """Strength flows into the weapon."""
    g.polygon((17, 42), (17, 14), (23, 4), (29, 14), (29, 42))
    g.rectangle(10, 42, 26, 5, 2)
    g.rectangle(20, 47, 6, 13, 2)
    g.solid(1)
    for y in (16, 31, 46):
        g.way((39, y + 8), (48, y), (57, y + 8))
    g.line(WHITE, 5.5)


@glyph
def resting(g):
    """Seated, with the breath around."""
    person(g, (32, 21), [(32, 32), (32, 44)], [(32, 34), (21, 43), (26, 49)], [(32, 34), (43, 43), (38, 49)],
           [(32, 48), (13, 54), (46, 58)], [(32, 48), (51, 54), (18, 58)])
    g.arc(32, 30, 26, 155, 385)
    g.line(WHITE, 3.5)


@glyph
def running(g):
    person(g, (42, 11), [(37, 21), (30, 36), (42, 43), (38, 57)], [(30, 36), (23, 48), (10, 48)],
           [(37, 22), (24, 22), (19, 31)], [(37, 23), (45, 32), (54, 28)])
    g.way((4, 18), (15, 18))
    g.way((2, 36), (12, 36))
    g.line(WHITE, 4)


@glyph
def leaping(g):
    """High over the ground, with an arrow that says where to."""
    person(g, (26, 10), [(26, 20), (25, 33), (36, 37), (30, 47)], [(25, 33), (15, 39), (8, 32)],
           [(26, 21), (14, 18), (9, 9)], [(26, 21), (36, 25)])
    g.way((50, 46), (50, 14))
    g.way((40, 23), (50, 12), (60, 23))
    g.line(WHITE, 6)
    g.way((10, 58), (54, 58))
    g.line(WHITE, 5)


def group_below(g):
    for x, y, size in ((14, 42, 0.75), (50, 42, 0.75), (32, 38, 1)):
        g.circle(x, y, 7.5 * size)
        g.shape((x - 13 * size, 61), (x - 13 * size, y + 10 * size, x + 13 * size, y + 10 * size, x + 13 * size, 61))
    g.solid()


@glyph
def sheltered(g):
    """One roof over all of them."""
    group_below(g)
    g.arc(32, 34, 27, 190, 350)
    g.line(WHITE, 6)


@glyph
def strengthened(g):
    group_below(g)
    for y in (14, 26):
        g.way((18, y), (32, y - 10), (46, y))
    g.line(WHITE, 6)


def all_glyphs():
    return drawn(DRAWN)
