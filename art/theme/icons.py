"""Plain icons, 64 x 64: white with a soft dark rim, so that they read on any ground and take a tint."""

import math

import cairo

from canvas import BLACK, WHITE, Canvas

SIZE = 64
DRAWN = {}


def icon(draw):
    DRAWN[draw.__name__.rstrip("_")] = draw
    return draw


class Glyph(Canvas):
    """Draws in white and takes away again."""

    def __init__(self):
        super().__init__(SIZE, SIZE)

    def solid(self, round_by=0):
        """Fills the path; a rounding draws its edge too."""
        self.fill(WHITE, keep=round_by > 0)
        if round_by:
            self.line(WHITE, round_by)

    def cut(self, width=0):
        """Takes the path's inside away, or its line."""
        self.pen.set_operator(cairo.OPERATOR_CLEAR)
        self.line(BLACK, width) if width else self.fill(BLACK)
        self.pen.set_operator(cairo.OPERATOR_OVER)

    def way(self, *points):
        """An open path through points; six numbers are a curve."""
        self.pen.new_sub_path()
        self.pen.move_to(*points[0])
        for point in points[1:]:
            self.pen.curve_to(*point) if len(point) == 6 else self.pen.line_to(*point)

    def shape(self, *points):
        self.way(*points)
        self.pen.close_path()

    def arc(self, x, y, radius, start, end):
        """Degrees, clockwise from the right."""
        self.pen.new_sub_path()
        self.pen.arc(x, y, radius, math.radians(start), math.radians(end))

    def turned(self, degrees):
        """Everything from now on turns about the middle, which becomes 0, 0."""
        self.pen.translate(32, 32)
        self.pen.rotate(math.radians(degrees))

    def finished(self):
        self.pen.identity_matrix()
        rim = self.blurred(1.6, BLACK, 2.2)
        self.pen.set_operator(cairo.OPERATOR_ATOP)  # a little light from above
        self.rectangle(0, 0, SIZE, SIZE)
        self.fill([(0.1, (1, 1, 1, 1)), (0.9, (0.80, 0.83, 0.88, 1))])
        self.pen.set_operator(cairo.OPERATOR_OVER)
        self.under(rim)
        return self


def star_points(x, y, outer, inner, count=5):
    for i in range(2 * count):
        radius, angle = (outer, inner)[i % 2], math.pi * i / count - math.pi / 2
        yield x + radius * math.cos(angle), y + radius * math.sin(angle)


# Gear and goods


@icon
def sword(g):
    g.turned(45)
    g.polygon((-4.5, 8), (-4.5, -24), (0, -32), (4.5, -24), (4.5, 8))
    g.solid(1)
    g.way((0, 5), (0, -22))
    g.cut(1.6)
    g.rectangle(-12, 8, 24, 5, 2.5)
    g.rectangle(-2.5, 13, 5, 11)
    g.circle(0, 27, 4)
    g.solid()


@icon
def shield(g):
    outline = lambda m: g.shape((32, 5 + m), (38, 9 + m, 46, 11 + m * 0.8, 55 - m, 11 + m),
                                (55 - m, 36, 49 - m * 0.6, 49 - m * 0.6, 32, 59 - m * 1.1),
                                (15 + m * 0.6, 49 - m * 0.6, 9 + m, 36, 9 + m, 11 + m),
                                (18, 11 + m * 0.8, 26, 9 + m, 32, 5 + m))
    outline(0)
    g.solid()
    outline(5)
    g.cut()
    outline(8)
    g.solid()
    g.rectangle(32, 0, 32, 64)
    g.pen.clip()
    outline(8)
    g.cut()
    g.pen.reset_clip()
    outline(2.5)
    g.line(WHITE, 5)


@icon
def helmet(g):
    g.shape((10, 56), (10, 30), (10, 4, 54, 4, 54, 30), (54, 56), (39, 56), (35, 36), (35, 56), (29, 56), (29, 36), (25, 56))
    g.solid(1)
    g.polygon((15, 29), (29, 32), (29, 37), (17, 36))
    g.polygon((49, 29), (35, 32), (35, 37), (47, 36))
    g.cut()
    g.way((32, 9), (32, 27))
    g.cut(2)


@icon
def potion(g):
    g.rectangle(24, 5, 16, 6, 2)
    g.solid()
    g.shape((27, 13), (37, 13), (37, 24), (48, 28, 53, 35, 53, 42), (53, 53, 44, 59, 32, 59), (20, 59, 11, 53, 11, 42),
            (11, 35, 16, 28, 27, 24))
    g.solid()
    g.shape((30, 16), (34, 16), (34, 27), (41, 29, 46, 32, 48, 37), (16, 37), (18, 32, 23, 29, 30, 27))
    g.cut()
    g.circle(25, 48, 3)
    g.circle(36, 44, 2)
    g.cut()


@icon
def bag(g):
    g.arc(32, 18, 9, 180, 360)
    g.line(WHITE, 4.5)
    g.shape((18, 17), (46, 17), (54, 24, 57, 40, 55, 58), (9, 58), (7, 40, 10, 24, 18, 17))
    g.solid(1)
    g.way((13, 33), (51, 33))
    g.cut(2.5)
    g.rectangle(27, 28, 10, 12, 2)
    g.cut()
    g.rectangle(29, 30, 6, 8, 1.5)
    g.solid()


@icon
def coin(g):
    g.circle(32, 32, 27)
    g.solid()
    g.circle(32, 32, 21)
    g.cut(2.5)
    g.polygon(*star_points(32, 32, 14, 7, 4))
    g.cut()


@icon
def gem(g):
    g.polygon((18, 10), (46, 10), (59, 25), (32, 57), (5, 25))
    g.solid(2)
    g.way((6, 25), (58, 25))
    g.way((18, 10), (22, 25), (32, 56), (42, 25), (46, 10))
    g.way((22, 25), (32, 10), (42, 25))
    g.cut(2)


@icon
def gift(g):
    g.circle(24.5, 13, 6)
    g.circle(39.5, 13, 6)
    g.line(WHITE, 4)
    g.rectangle(7, 19, 50, 12, 2)
    g.rectangle(10, 33, 44, 26, 2)
    g.solid()
    g.rectangle(28.5, 19, 7, 40)
    g.cut()


@icon
def chest(g):
    g.shape((7, 30), (7, 14, 14, 10, 20, 10), (44, 10), (50, 10, 57, 14, 57, 30))
    g.rectangle(7, 33, 50, 23, 2)
    g.solid()
    g.rectangle(26, 26, 12, 15, 2)
    g.cut()
    g.rectangle(28.5, 28.5, 7, 10, 1.5)
    g.solid()


@icon
def cart(g):
    g.way((5, 11), (14, 11), (22, 41), (50, 41))
    g.line(WHITE, 5)
    g.polygon((18, 18), (58, 18), (52, 35), (22, 35))
    g.solid(1)
    g.circle(26, 52, 5)
    g.circle(46, 52, 5)
    g.solid()


@icon
def scroll(g):
    g.shape((16, 8), (50, 8), (50, 46), (16, 46))
    g.solid()
    g.shape((8, 46), (42, 46), (42, 52, 44, 57, 49, 57), (15, 57), (10, 57, 8, 52, 8, 46))
    g.solid()
    g.arc(50, 13, 6, -90, 90)
    g.solid()
    for y in (17, 25, 33):
        g.way((22, y), (43, y))
    g.cut(2.8)


@icon
def book(g):
    for side in (1, -1):
        x = lambda value: 32 + side * value
        g.shape((x(1.5), 15), (x(9), 8, x(20), 8, x(28), 11), (x(28), 51), (x(20), 48, x(9), 48, x(1.5), 55))
        g.solid()
        for y in (20, 28, 36):
            g.way((x(8), y), (x(13), y - 2.5, x(18), y - 2.5, x(22), y - 1.5))
        g.cut(2.5)


@icon
def hammer(g):
    g.turned(45)
    g.rectangle(-3.5, -10, 7, 40, 3)
    g.solid()
    g.polygon((-17, -26), (13, -26), (19, -20), (19, -12), (-17, -12))
    g.solid(2)
    g.way((-10, -26), (-10, -12))
    g.cut(2.2)


@icon
def key(g):
    g.turned(45)
    g.circle(0, -16, 10.5)
    g.line(WHITE, 6)
    g.rectangle(-3, -4, 6, 34, 1.5)
    g.rectangle(0, 14, 11, 5, 1)
    g.rectangle(0, 23, 9, 5, 1)
    g.solid()


# World and people


@icon
def map_(g):
    g.polygon((6, 14), (23, 8), (23, 50), (6, 56))
    g.polygon((24.5, 8), (39.5, 14), (39.5, 56), (24.5, 50))
    g.polygon((41, 14), (58, 8), (58, 50), (41, 56))
    g.solid()
    g.pen.set_dash([5, 4])
    g.way((12, 43), (20, 30, 28, 44, 34, 32), (38, 26, 44, 30, 49, 21))
    g.cut(3)
    g.pen.set_dash([])


@icon
def pin(g):
    g.shape((32, 59), (24, 44, 14, 36, 14, 23), (14, 12, 22, 5, 32, 5), (42, 5, 50, 12, 50, 23), (50, 36, 40, 44, 32, 59))
    g.solid()
    g.circle(32, 23, 8)
    g.cut()


@icon
def home(g):
    g.way((6, 33), (32, 9), (58, 33))
    g.line(WHITE, 6)
    g.polygon((14, 35), (32, 18.5), (50, 35), (50, 56), (14, 56))
    g.solid(1)
    g.rectangle(26, 39, 12, 18)
    g.cut()


@icon
def castle(g):
    for x in (6, 42):
        g.polygon((x, 58), (x, 14), (x + 4.5, 14), (x + 4.5, 19), (x + 8, 19), (x + 8, 14), (x + 12, 14), (x + 12, 19),
                  (x + 11.5, 19), (x + 11.5, 14), (x + 16, 14), (x + 16, 58))
    g.polygon((21, 58), (21, 30), (25, 30), (25, 35), (29.5, 35), (29.5, 30), (34.5, 30), (34.5, 35), (39, 35), (39, 30),
              (43, 30), (43, 58))
    g.solid()
    g.shape((26, 59), (26, 49), (26, 41, 38, 41, 38, 49), (38, 59))
    g.rectangle(12, 25, 4, 8, 2)
    g.rectangle(48, 25, 4, 8, 2)
    g.cut()


@icon
def flag(g):
    g.rectangle(11, 5, 5, 55, 2.5)
    g.solid()
    g.shape((18, 9), (28, 4, 36, 15, 56, 9), (50, 22), (56, 37), (36, 43, 28, 31, 18, 37))
    g.solid()
    g.polygon(*star_points(34, 23, 8.5, 3.6))
    g.cut()


def head_and_shoulders(g, x, y, scale):
    g.circle(x, y, 10.5 * scale)
    g.shape((x - 19 * scale, y + 35 * scale), (x - 19 * scale, y + 20 * scale, x - 11 * scale, y + 13 * scale, x, y + 13 * scale),
            (x + 11 * scale, y + 13 * scale, x + 19 * scale, y + 20 * scale, x + 19 * scale, y + 35 * scale))


@icon
def person(g):
    head_and_shoulders(g, 32, 18, 1.12)
    g.solid()


@icon
def people(g):
    head_and_shoulders(g, 17, 22, 0.72)
    head_and_shoulders(g, 47, 22, 0.72)
    g.solid()
    head_and_shoulders(g, 32, 23, 0.95)
    g.cut(5)
    head_and_shoulders(g, 32, 23, 0.95)
    g.solid()


@icon
def skull(g):
    g.shape((32, 6), (48, 6, 57, 16, 57, 29), (57, 38, 52, 42, 46, 45), (46, 56), (18, 56), (18, 45), (12, 42, 7, 38, 7, 29),
            (7, 16, 16, 6, 32, 6))
    g.solid(1)
    g.circle(21.5, 30, 6.5)
    g.circle(42.5, 30, 6.5)
    g.polygon((32, 36), (28, 43), (36, 43))
    g.cut()
    for x in (27, 37):
        g.way((x, 49), (x, 58))
    g.cut(2.5)


@icon
def paw(g):
    for x, y, turn in ((12, 30, -25), (24, 16, -8), (40, 16, 8), (52, 30, 25)):
        g.pen.save()
        g.pen.translate(x, y)
        g.pen.rotate(math.radians(turn))
        g.pen.scale(0.74, 1)
        g.circle(0, 0, 8.6)
        g.pen.restore()
    g.shape((32, 29), (43, 29, 51, 44, 49, 51), (47, 59, 39, 56, 32, 56), (25, 56, 17, 59, 15, 51), (13, 44, 21, 29, 32, 29))
    g.solid()


@icon
def crown(g):
    g.polygon((10, 47), (6, 18), (20, 30), (32, 10), (44, 30), (58, 18), (54, 47))
    g.solid(3)
    g.rectangle(10, 51, 44, 6, 2)
    g.solid()
    g.diamond(32, 38, 5)
    g.cut()


@icon
def trophy(g):
    g.arc(15, 19, 8, 60, 300)
    g.arc(49, 19, 8, 240, 480)
    g.line(WHITE, 4)
    g.shape((16, 7), (48, 7), (48, 27, 43, 38, 32, 38), (21, 38, 16, 27, 16, 7))
    g.rectangle(29, 36, 6, 14)
    g.rectangle(18, 49, 28, 8, 2)
    g.solid()


@icon
def fire(g):
    g.shape((35, 4), (38, 18, 53, 24, 53, 41), (53, 53, 43, 60, 32, 60), (20, 60, 11, 53, 11, 41), (11, 33, 16, 29, 19, 22),
            (22, 25, 23, 28, 24, 31), (31, 25, 35, 15, 35, 4))
    g.solid()
    g.shape((33, 34), (35, 41, 41, 43, 41, 49), (41, 54, 37, 57, 32, 57), (27, 57, 23, 54, 23, 49), (23, 43, 31, 42, 33, 34))
    g.cut()


@icon
def bolt(g):
    g.polygon((36, 5), (14, 35), (29, 35), (25, 59), (50, 26), (34, 26))
    g.solid(3)


@icon
def target(g):
    g.circle(32, 32, 20)
    g.line(WHITE, 4.5)
    for dx, dy in ((1, 0), (-1, 0), (0, 1), (0, -1)):
        g.way((32 + 14 * dx, 32 + 14 * dy), (32 + 26 * dx, 32 + 26 * dy))
    g.line(WHITE, 4.5)
    g.circle(32, 32, 4.5)
    g.solid()


@icon
def hand(g):
    for x, top in ((17, 17), (25.5, 9), (34.5, 7), (43.5, 12)):
        g.way((x, 36), (x, top))
    g.line(WHITE, 7)
    g.way((50, 39), (56, 28))
    g.line(WHITE, 7)
    g.shape((13.5, 30), (47, 30), (47, 37), (53, 36), (50, 50, 45, 59, 32, 59), (20, 59, 13.5, 50, 13.5, 40))
    g.solid()


# Signs


@icon
def heart(g):
    g.shape((32, 57), (10, 41, 5, 31, 5, 22), (5, 12, 12, 7, 19, 7), (25, 7, 30, 11, 32, 16), (34, 11, 39, 7, 45, 7),
            (52, 7, 59, 12, 59, 22), (59, 31, 54, 41, 32, 57))
    g.solid()


@icon
def star(g):
    g.polygon(*star_points(32, 34, 27, 12))
    g.solid(3)


@icon
def gear(g):
    for i in range(8):
        g.pen.save()
        g.turned(45 * i)
        g.polygon((-6, -18), (-4.3, -28), (4.3, -28), (6, -18))
        g.solid(1)
        g.pen.restore()
    g.circle(32, 32, 20.5)
    g.solid()
    g.circle(32, 32, 9)
    g.cut()


@icon
def mail(g):
    g.rectangle(5, 12, 54, 40, 4)
    g.solid()
    g.way((7, 15), (32, 36), (57, 15))
    g.way((7, 50), (24, 31))
    g.way((57, 50), (40, 31))
    g.cut(3)


@icon
def chat(g):
    g.rectangle(5, 8, 54, 36, 10)
    g.polygon((14, 40), (14, 58), (32, 42))
    g.solid()
    for x in (20, 32, 44):
        g.circle(x, 26, 3.8)
    g.cut()


@icon
def lock(g):
    g.arc(32, 22, 12, 180, 360)
    g.line(WHITE, 6)
    g.rectangle(17, 20, 6, 10)
    g.rectangle(41, 20, 6, 10)
    g.rectangle(11, 28, 42, 31, 5)
    g.solid()
    g.circle(32, 40, 4.5)
    g.rectangle(30, 41, 4, 10, 2)
    g.cut()


@icon
def eye(g):
    g.shape((4, 32), (14, 17, 23, 12, 32, 12), (41, 12, 50, 17, 60, 32), (50, 47, 41, 52, 32, 52), (23, 52, 14, 47, 4, 32))
    g.solid()
    g.circle(32, 32, 13.5)
    g.cut()
    g.circle(32, 32, 8)
    g.solid()


@icon
def clock(g):
    g.circle(32, 32, 24)
    g.line(WHITE, 6)
    g.way((32, 18), (32, 33), (42, 39))
    g.line(WHITE, 5)


@icon
def search(g):
    g.circle(27, 27, 17)
    g.line(WHITE, 6)
    g.way((40, 40), (55, 55))
    g.line(WHITE, 8)


@icon
def plus(g):
    g.way((32, 12), (32, 52))
    g.way((12, 32), (52, 32))
    g.line(WHITE, 9)


@icon
def minus(g):
    g.way((12, 32), (52, 32))
    g.line(WHITE, 9)


@icon
def close(g):
    g.way((15, 15), (49, 49))
    g.way((49, 15), (15, 49))
    g.line(WHITE, 8.5)


@icon
def check(g):
    g.way((11, 34), (26, 49), (53, 17))
    g.line(WHITE, 9)


@icon
def back(g):
    g.way((29, 12), (10, 32), (29, 52))
    g.way((12, 32), (55, 32))
    g.line(WHITE, 8)


@icon
def menu(g):
    for y in (15, 32, 49):
        g.way((11, y), (53, y))
    g.line(WHITE, 8)


@icon
def play(g):
    g.polygon((19, 12), (51, 32), (19, 52))
    g.solid(7)


@icon
def pause(g):
    g.rectangle(14, 11, 13, 42, 3)
    g.rectangle(37, 11, 13, 42, 3)
    g.solid()


@icon
def refresh(g):
    g.arc(32, 32, 20, 20, 300)
    g.line(WHITE, 7)
    g.polygon((36, 2), (57, 13), (38, 28))
    g.solid(1)


@icon
def swap(g):
    g.way((9, 22), (43, 22))
    g.way((55, 42), (21, 42))
    g.line(WHITE, 7)
    g.polygon((41, 9), (58, 22), (41, 35))
    g.polygon((23, 29), (6, 42), (23, 55))
    g.solid(1)


def speaker(g):
    g.polygon((5, 24), (16, 24), (32, 10), (32, 54), (16, 40), (5, 40))
    g.solid(2)


@icon
def sound(g):
    speaker(g)
    g.arc(32, 32, 12, -42, 42)
    g.arc(32, 32, 23, -42, 42)
    g.line(WHITE, 5)


@icon
def mute(g):
    speaker(g)
    g.way((42, 24), (57, 40))
    g.way((57, 24), (42, 40))
    g.line(WHITE, 5)


@icon
def music(g):
    g.way((23, 47), (23, 13), (52, 8), (52, 41))
    g.line(WHITE, 5)
    g.polygon((23, 13), (52, 8), (52, 17), (23, 22))
    g.circle(16, 48, 8.5)
    g.circle(45, 42, 8.5)
    g.solid()


@icon
def info(g):
    g.circle(32, 32, 26)
    g.solid()
    g.circle(32, 19, 4)
    g.rectangle(28.5, 27, 7, 22, 2)
    g.cut()


@icon
def question(g):
    g.circle(32, 32, 26)
    g.solid()
    g.way((23, 25), (23, 13, 41, 13, 41, 24), (41, 31, 32, 30, 32, 38))
    g.cut(6)
    g.circle(32, 47, 3.8)
    g.cut()


@icon
def warning(g):
    g.polygon((32, 9), (57, 53), (7, 53))
    g.solid(7)
    g.rectangle(28.5, 21, 7, 18, 3)
    g.circle(32, 46.5, 3.8)
    g.cut()


@icon
def trash(g):
    g.rectangle(9, 12, 46, 6, 2)
    g.rectangle(25, 6, 14, 8, 2)
    g.polygon((14, 22), (50, 22), (47, 58), (17, 58))
    g.solid()
    for x in (25, 32, 39):
        g.way((x, 28), (x, 51))
    g.cut(3)


@icon
def exit_(g):
    g.way((34, 10), (12, 10), (12, 54), (34, 54))
    g.line(WHITE, 6)
    g.way((25, 32), (46, 32))
    g.line(WHITE, 7)
    g.polygon((43, 19), (58, 32), (43, 45))
    g.solid(1)


@icon
def wifi(g):
    for radius in (13, 24, 35):
        g.arc(32, 50, radius, 225, 315)
    g.line(WHITE, 6)
    g.circle(32, 49, 4.5)
    g.solid()


@icon
def signal(g):
    for i in range(4):
        g.rectangle(8 + 13 * i, 44 - 11 * i, 9, 12 + 11 * i, 2)
    g.solid()


@icon
def battery(g):
    """Empty: its level is a white part laid inside, from 12, 24 with 34 x 16."""
    g.rectangle(7, 19, 44, 26, 5)
    g.line(WHITE, 4)
    g.rectangle(54, 26, 5, 12, 2)
    g.solid()


def drawn(shapes):
    """What each of them draws, by its name."""
    done = {}
    for name, draw in shapes.items():
        glyph = Glyph()
        draw(glyph)
        done[name] = glyph.finished()
    return done


def all_icons():
    return drawn(DRAWN)
