#!/usr/bin/python3
"""Paints the castles that guilds fight for: one in the mountains, one in the marsh, one in the desert. Run it after a
change and commit what it wrote."""

import math
import random

from canvas import Canvas
from make_theme import FOLDER, write_atlas
from palette import colour

WIDTH, HEIGHT, GROUND = 580, 230, 196
NO_BORDERS = (0, 0, 0, 0)


def rgb(code, opacity=1):
    return (*(int(code[i : i + 2], 16) / 255 for i in (1, 3, 5)), opacity)


class Scene(Canvas):
    def __init__(self, high, low, stone, light):
        super().__init__(WIDTH, HEIGHT)
        self.stone, self.light = rgb(stone), rgb(light)
        self.box(1, 6)
        self.pen.clip_preserve()
        self.fill([(0, rgb(high)), (0.86, rgb(low)), (1, rgb(low))])

    def moon(self, x, y, radius, tint):
        self.circle(x, y, radius * 2.4)
        self.radial(x, y, radius * 2.4, [(0, rgb(tint, 0.34)), (1, rgb(tint, 0))])
        self.circle(x, y, radius)
        self.fill(rgb(tint))

    def mountain(self, x, top, half, tint):
        self.polygon((x - half, HEIGHT), (x - half * 0.22, top + 20), (x, top), (x + half * 0.3, top + 30), (x + half, HEIGHT))
        self.fill([(0, rgb(tint)), (1, rgb(tint, 0.2))])

    def roof(self, x, y, half, rise):
        """Its corners turn up."""
        pen = self.pen
        pen.move_to(x - half, y - 5)
        pen.curve_to(x - half * 0.8, y - 3, x - half * 0.72, y - rise, x - half * 0.56, y - rise)
        pen.line_to(x + half * 0.56, y - rise)
        pen.curve_to(x + half * 0.72, y - rise, x + half * 0.8, y - 3, x + half, y - 5)
        pen.line_to(x + half * 0.94, y + 3)
        pen.line_to(x - half * 0.94, y + 3)
        pen.close_path()
        self.fill(self.stone)

    def window(self, x, y, size=13):
        self.circle(x, y, size * 1.5)
        self.radial(x, y, size * 1.5, [(0, (*self.light[:3], 0.4)), (1, (*self.light[:3], 0))])
        self.rectangle(x - size / 2, y - size / 2, size, size, 1)
        self.fill(self.light)

    def hall(self, x, floors, half, high, windows):
        """Floors from the ground on, each narrower than the one below."""
        y = GROUND
        for floor in range(floors):
            self.rectangle(x - half, y - high, 2 * half, high + 2)
            self.fill(self.stone)
            y -= high
            self.roof(x, y, half + 24, 15)
            for i in range(windows - floor if floor else 0):
                self.window(x + (i - (windows - floor - 1) / 2) * half * 0.85, y + high * 0.58)
            y -= 13
            half, high = half * 0.68, high * 0.8

    def doorway(self, x, half, high):
        pen = self.pen
        pen.move_to(x - half, GROUND + 4)
        pen.line_to(x - half, GROUND - high + half)
        pen.arc(x, GROUND - high + half, half, math.pi, 2 * math.pi)
        pen.line_to(x + half, GROUND + 4)
        pen.close_path()
        self.fill([(0, self.light), (1, (*(c * 0.8 for c in self.light[:3]), 1))])

    def walls(self, x, half, high, towers):
        self.rectangle(x - half, GROUND - high, 2 * half, high + 20)
        self.fill(self.stone)
        for i in range(int(half / 7)):
            self.rectangle(x - half + 14 * i + 2, GROUND - high - 6, 8, 7)
            self.fill(self.stone)
        for side in (-1, 1):
            self.rectangle(x + side * half - 24, GROUND - towers, 48, towers + 20)
            self.fill(self.stone)
            self.roof(x + side * half, GROUND - towers, 40, 13)
            self.window(x + side * half, GROUND - towers + 18, 8)

    def hill(self, top, tint, bend=1):
        pen = self.pen
        pen.move_to(0, HEIGHT)
        pen.line_to(0, GROUND + 10 * bend)
        pen.curve_to(150, top, 320, GROUND + 18, WIDTH, GROUND + 6 - 8 * bend)
        pen.line_to(WIDTH, HEIGHT)
        pen.close_path()
        self.fill(rgb(tint))

    def framed(self):
        self.pen.reset_clip()
        self.box(1, 6)
        self.line(colour("gold"), 1.6)
        return self, NO_BORDERS


def four_winds():
    c = Scene("#3F4E86", "#C98C76", "#18223C", "#FFD27A")
    c.moon(430, 62, 35, "#F6DFB4")
    for x, top, half, tint in ((90, 84, 120, "#55587E"), (500, 92, 130, "#4C5078"), (250, 112, 150, "#62597A")):
        c.mountain(x, top, half, tint)
    c.walls(290, 196, 44, 56)
    c.hall(290, 3, 112, 46, 3)
    c.doorway(290, 23, 50)
    c.hill(176, "#0F172C")
    return c.framed()


def mist():
    c = Scene("#27485A", "#A9C4B4", "#16323A", "#FFE3A0")
    c.moon(128, 56, 27, "#E8F2E4")
    c.mountain(420, 96, 220, "#4E7A80")
    c.mountain(90, 124, 190, "#5E8C8C")
    c.hall(372, 2, 62, 52, 2)
    c.hall(208, 4, 74, 42, 2)
    c.walls(290, 176, 34, 48)
    c.doorway(290, 19, 36)
    c.rectangle(0, GROUND, WIDTH, 40)
    c.fill([(0, rgb("#7FA8A4")), (1, rgb("#2C5560"))])
    for i in range(9):
        c.rectangle(40 + 61 * i, GROUND + 7 + 9 * (i % 3), 44, 1.6, 1)
        c.fill(rgb("#D6E8DC", 0.5))
    chance = random.Random(2)
    for i in range(70):
        x = chance.choice((chance.uniform(0, 130), chance.uniform(450, 580)))
        c.pen.move_to(x, HEIGHT)
        c.pen.line_to(x + chance.uniform(-5, 5), HEIGHT - chance.uniform(16, 52))
        c.line(rgb("#0E2429"), 2)
    return c.framed()


def red_sand():
    c = Scene("#7A3550", "#F0A860", "#43202A", "#FFE08A")
    c.moon(420, 96, 46, "#FFD38A")
    c.mountain(60, 132, 170, "#B0605A")
    c.mountain(540, 122, 190, "#A85656")
    c.walls(296, 170, 66, 92)
    c.hall(296, 2, 88, 66, 3)
    c.doorway(296, 26, 54)
    c.hill(168, "#7A3A34", -1)
    c.hill(206, "#54262A")
    return c.framed()


if __name__ == "__main__":
    castles = {f"UI_IMG_CASTLE_{number}": picture for number, picture in enumerate((four_winds(), mist(), red_sand()), 1)}
    write_atlas(castles, FOLDER.parents[1] / "bundles/uiprefab/Castles.atlas")
