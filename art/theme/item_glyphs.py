"""What the theme's icons lack for items: weapons, clothes and jewellery."""

import math

import cairo

from canvas import WHITE
from icons import drawn

DRAWN = {}


def glyph(draw):
    DRAWN[draw.__name__] = draw
    return draw


def blade(g, curve, width, length):
    """Upright from the guard at 0, 10; a curve bends the tip to the left."""
    g.shape((-width, 10), (-width, -length * 0.4, -width - curve * 0.3, -length * 0.7, -curve, -length),
            (width * 0.4 - curve * 0.2, -length * 0.6, width, -length * 0.3, width, 10))
    g.solid(1)
    g.rectangle(-9, 10, 18, 4.5, 2)
    g.rectangle(-2.5, 14, 5, 13, 2)
    g.solid()


@glyph
def saber(g):
    g.turned(40)
    blade(g, 8, 5, 32)


@glyph
def great_saber(g):
    g.turned(40)
    blade(g, 4, 8, 33)


@glyph
def broadsword(g):
    g.turned(40)
    g.polygon((-5, 10), (-11, -26), (0, -33), (7, -22), (5, 10))
    g.solid(1)
    g.circle(-3, -20, 2.5)
    g.circle(-1, -11, 2.5)
    g.cut()
    g.rectangle(-8, 10, 16, 4.5, 2)
    g.rectangle(-2.5, 14, 5, 13, 2)
    g.solid()


@glyph
def twin_blades(g):
    for side in (-1, 1):
        g.pen.save()
        g.turned(40 * side)
        blade(g, 4 * side, 4.5, 31)
        g.pen.restore()


@glyph
def spear(g):
    g.turned(42)
    g.rectangle(-2, -12, 4, 46, 2)
    g.polygon((-6, -14), (0, -35), (6, -14), (0, -9))
    g.solid(1)


@glyph
def pipa(g):
    g.turned(35)
    g.shape((-3, -14), (-18, 2, -17, 28, 0, 28), (17, 28, 18, 2, 3, -14))
    g.rectangle(-3, -32, 6, 20, 1.5)
    g.solid(1)
    for x in (-4, 0, 4):
        g.way((x * 0.5, -28), (x, 20))
    g.cut(1.2)
    g.rectangle(-8, 19, 16, 3)
    g.cut()


@glyph
def jade_rings(g):
    g.circle(23, 26, 15)
    g.line(WHITE, 8)
    g.circle(42, 40, 15)
    g.cut(13)
    g.circle(42, 40, 15)
    g.line(WHITE, 8)


@glyph
def vajra(g):
    g.turned(42)
    g.rectangle(-2.5, -30, 5, 60, 2.5)
    g.circle(0, 0, 6.5)
    g.solid()
    for end in (-1, 1):
        for side in (-1, 1):
            g.way((2 * side, 7 * end), (15 * side, 9 * end, 14 * side, 24 * end, 3 * side, 28 * end))
            g.line(WHITE, 4)


@glyph
def robe(g):
    g.shape((23, 6), (41, 6), (50, 11), (60, 32), (50, 37), (46, 30), (49, 58), (15, 58), (18, 30), (14, 37), (4, 32), (14, 11))
    g.solid(1)
    g.way((24, 7), (36, 24), (36, 58))
    g.way((40, 7), (30, 19))
    g.way((17, 33), (47, 33))
    g.cut(2.2)


@glyph
def boots(g):
    g.shape((20, 6), (37, 6), (36, 34), (42, 41, 56, 41, 56, 54), (56, 57), (18, 57), (18, 44, 22, 40, 20, 6))
    g.solid(1)
    g.way((18, 51), (57, 51))
    g.way((21, 14), (37, 14))
    g.cut(2.2)


@glyph
def necklace(g):
    g.way((10, 8), (14, 38, 24, 42, 32, 42), (40, 42, 50, 38, 54, 8))
    g.line(WHITE, 4)
    g.diamond(32, 48, 11)
    g.solid(1)
    g.diamond(32, 48, 5)
    g.cut(1.5)


@glyph
def ring(g):
    g.circle(32, 39, 17)
    g.line(WHITE, 6.5)
    g.polygon((24, 6), (40, 6), (46, 13), (32, 25), (18, 13))
    g.solid(1)
    g.way((19, 13), (45, 13))
    g.cut(1.5)


@glyph
def earring(g):
    g.arc(32, 16, 9, 150, 400)
    g.line(WHITE, 4)
    g.shape((32, 26), (46, 40, 44, 58, 32, 58), (20, 58, 18, 40, 32, 26))
    g.solid(1)
    g.circle(32, 46, 5)
    g.cut()


@glyph
def cloak(g):
    g.shape((25, 6), (39, 6), (46, 20, 58, 42, 56, 56), (44, 60, 38, 52, 32, 57), (26, 52, 20, 60, 8, 56), (6, 42, 18, 20, 25, 6))
    g.solid(1)
    g.way((28, 14), (26, 30, 22, 42, 21, 52))
    g.way((36, 14), (38, 30, 42, 42, 43, 52))
    g.cut(2)


@glyph
def pill(g):
    for x, y in ((21, 40), (43, 40), (32, 21)):
        g.circle(x, y, 11)
    g.solid()
    for x, y in ((18, 37), (40, 37), (29, 18)):
        g.arc(x + 2, y + 2, 5, 180, 270)
        g.cut(2)


@glyph
def egg(g):
    g.shape((32, 5), (46, 5, 53, 28, 53, 39), (53, 51, 44, 59, 32, 59), (20, 59, 11, 51, 11, 39), (11, 28, 18, 5, 32, 5))
    g.solid()
    for x, y, radius in ((25, 24, 4), (39, 33, 5), (24, 44, 4.5), (41, 49, 3)):
        g.circle(x, y, radius)
        g.cut()


@glyph
def pearl(g):
    g.circle(32, 32, 24)
    g.solid()
    g.arc(32, 32, 17, 185, 265)
    g.cut(4)


@glyph
def bracelet(g):
    g.arc(32, 32, 21, -60, 240)
    g.line(WHITE, 8)
    g.circle(21, 13, 6)
    g.circle(43, 13, 6)
    g.solid()


@glyph
def astrolabe(g):
    g.circle(32, 32, 26)
    g.line(WHITE, 4)
    for turn in (30, 90, 150):
        g.pen.save()
        g.turned(turn)
        g.pen.scale(1, 0.36)
        g.circle(0, 0, 24)
        g.pen.restore()
        g.line(WHITE, 2.6)
    g.circle(32, 32, 6)
    g.solid()


@glyph
def lantern(g):
    g.circle(32, 9, 5)
    g.line(WHITE, 3)
    g.rectangle(20, 14, 24, 6, 2)
    g.rectangle(20, 47, 24, 6, 2)
    g.solid()
    g.shape((20, 21), (44, 21), (54, 27, 54, 40, 44, 46), (20, 46), (10, 40, 10, 27, 20, 21))
    g.solid(1)
    for x in (24, 32, 40):
        g.way((x, 23), (x, 44))
        g.cut(1.6)
    g.rectangle(30, 53, 4, 9, 2)
    g.solid()


@glyph
def darts(g):
    for turn in (-28, 0, 28):
        g.pen.save()
        g.pen.translate(32, 58)
        g.pen.rotate(math.radians(turn))
        g.polygon((-5, -38), (0, -52), (5, -38), (0, -32))
        g.rectangle(-1.6, -34, 3.2, 28, 1.6)
        g.pen.restore()
    g.solid()


@glyph
def cup(g):
    g.shape((13, 26), (51, 26), (51, 44, 44, 54, 32, 54), (20, 54, 13, 44, 13, 26))
    g.solid(1)
    g.way((14, 34), (50, 34))
    g.cut(2.2)
    for x in (25, 38):
        g.way((x, 21), (x - 5, 16, x + 5, 13, x, 7))
        g.line(WHITE, 3.5)


@glyph
def bowl(g):
    g.shape((5, 26), (59, 26), (59, 40, 50, 50, 41, 51), (41, 57), (23, 57), (23, 51), (14, 50, 5, 40, 5, 26))
    g.solid(1)
    g.way((24, 50), (40, 50))
    g.cut(2.2)
    g.way((34, 21), (54, 5))
    g.line(WHITE, 5)


@glyph
def gourd(g):
    g.circle(32, 43, 16)
    g.solid(1)
    g.circle(32, 22, 10)
    g.solid(1)
    g.rectangle(28, 4, 8, 9, 2)
    g.solid()
    g.way((22, 30), (42, 30))
    g.cut(3)


@glyph
def jar(g):
    g.shape((20, 21), (44, 21), (58, 27, 57, 48, 46, 58), (18, 58), (7, 48, 6, 27, 20, 21))
    g.solid(1)
    g.polygon((18, 7), (46, 7), (50, 19), (14, 19))
    g.solid(1)
    g.diamond(32, 39, 9)
    g.cut(2.5)


@glyph
def chip(g):
    """A gem's broken half."""
    g.polygon((20, 18), (36, 18), (31, 28), (39, 34), (33, 43), (36, 52), (32, 55), (11, 29))
    g.solid(2)
    g.way((12, 29), (30, 29))
    g.way((20, 18), (23, 29), (32, 53))
    g.cut(2)
    g.polygon((45, 30), (53, 35), (47, 44), (42, 38))
    g.solid(1)


@glyph
def set_gem(g):
    """Within a ring of petals."""
    for turn in range(6):
        angle = math.tau * turn / 6
        g.circle(32 + 19 * math.sin(angle), 32 - 19 * math.cos(angle), 9.5)
    g.solid(1)
    g.circle(32, 32, 17)
    g.cut()
    g.diamond(32, 32, 15)
    g.solid(1)


@glyph
def trunk(g):
    """Larger than a chest, with bands."""
    g.shape((5, 26), (5, 10, 12, 6, 20, 6), (44, 6), (52, 6, 59, 10, 59, 26))
    g.rectangle(5, 29, 54, 29, 2)
    g.solid()
    for x in (14, 45):
        g.rectangle(x, 5, 5, 54, 0)
    g.cut()
    g.diamond(32, 32, 13)
    g.cut()
    g.diamond(32, 32, 9)
    g.solid()


@glyph
def straw_hat(g):
    g.polygon((32, 13), (60, 43), (4, 43))
    g.solid(2)
    for x in (17, 27, 37, 47):
        g.way((32, 15), (x, 42))
    g.cut(2)
    g.way((16, 47), (18, 61, 46, 61, 48, 47))
    g.line(WHITE, 2.5)


def card(g, turn=0):
    g.pen.save()
    g.pen.translate(32, 58)
    g.pen.rotate(math.radians(turn))
    g.rectangle(-14, -48, 28, 44, 4)
    g.solid(1)
    g.rectangle(-10.5, -44.5, 21, 37, 2)
    g.cut(1.6)
    g.diamond(0, -26, 7)
    g.cut()
    g.pen.restore()


@glyph
def fortune(g):
    card(g)


@glyph
def cards(g):
    for turn in (-24, 24, 0):
        card(g, turn)


@glyph
def seal(g):
    """A stamp with its knob."""
    g.circle(32, 14, 8)
    g.polygon((27, 20), (37, 20), (40, 36), (24, 36))
    g.solid(1)
    g.rectangle(12, 36, 40, 14, 3)
    g.rectangle(8, 53, 48, 5, 2)
    g.solid()


@glyph
def hood(g):
    g.shape((32, 4), (50, 8, 56, 30, 55, 58), (9, 58), (8, 30, 14, 8, 32, 4))
    g.solid(1)
    g.shape((32, 18), (44, 22, 44, 44, 32, 50), (20, 44, 20, 22, 32, 18))
    g.cut()


@glyph
def rocket(g):
    g.turned(35)
    g.rectangle(-1.5, 6, 3, 28, 1.5)
    g.rectangle(-7, -18, 14, 26, 2)
    g.polygon((-9, -18), (0, -32), (9, -18))
    g.solid(1)
    g.way((-7, -8), (7, -12))
    g.way((-7, 2), (7, -2))
    g.cut(2.4)


def letter(sign, font="DejaVu Serif"):
    """Cut into a tile."""

    def draw(g):
        g.rectangle(7, 7, 50, 50, 9)
        g.solid()
        g.pen.select_font_face(font, cairo.FONT_SLANT_NORMAL, cairo.FONT_WEIGHT_BOLD)
        g.pen.set_font_size(42)
        size = g.pen.text_extents(sign)
        g.pen.move_to(32 - size.width / 2 - size.x_bearing, 32 - size.height / 2 - size.y_bearing)
        g.pen.text_path(sign)
        g.cut()

    return draw


LETTERS = "VASRDELCMHIT"  # in the order of their items
WISHES = {1703: "福", 1704: "壽", 1705: "康", 1707: "寧"}  # luck, long life, health and peace
DRAWN |= {f"letter_{sign}": letter(sign) for sign in LETTERS}
DRAWN |= {f"letter_{sign}": letter(sign, "Noto Serif CJK KR") for sign in WISHES.values()}


def all_glyphs():
    return drawn(DRAWN)
