#!/usr/bin/python3
"""Draws the little pictures that particle effects are made of: white, to be coloured by the effects."""

from pathlib import Path

import numpy
from PIL import Image

TARGET = Path(__file__).resolve().parents[2] / "content/resources/effects"


def field(size):
    """For each pixel x and y from -1 to 1 (y up), the distance from the middle and the angle."""
    steps = (numpy.arange(size) + 0.5) / size * 2 - 1
    x, y = numpy.meshgrid(steps, -steps)
    return x, y, numpy.hypot(x, y), numpy.arctan2(y, x)


def smooth(low, high, value):
    part = numpy.clip((value - low) / (high - low), 0, 1)
    return part * part * (3 - 2 * part)


def noise(size, cells, seed):
    """Soft random hills from 0 to 1, finer and lower with each layer."""
    chance = numpy.random.default_rng(seed)
    hills, total = numpy.zeros((size, size)), 0
    for layer in range(4):
        count, weight = cells * 2**layer, 0.5**layer
        grid = Image.fromarray(chance.random((count + 3, count + 3)).astype("float32"))
        hills += weight * numpy.asarray(grid.resize((size, size), Image.BICUBIC, (1, 1, count + 1, count + 1)))
        total += weight
    return hills / total


def smoke(size=128):
    _, _, far, _ = field(size)
    hills = noise(size, 3, 3)
    return smooth(1, 0.15, far + (0.5 - hills) * 0.9) * (0.55 + 0.45 * hills) * smooth(1, 0.75, far)


def flame(size=128):
    """Round below, torn to a point above."""
    x, y, _, _ = field(size)
    width = 0.62 * numpy.sqrt(numpy.clip(1 - ((y + 0.35) / 0.6) ** 2, 0, 1)) * (y < -0.35)
    width += 0.62 * (1 - smooth(-0.35, 0.95, y)) * (y >= -0.35)
    wave = (noise(size, 4, 8) - 0.5) * 0.55 * smooth(-0.6, 0.6, y)
    return smooth(1, 0.1, numpy.abs(x + wave) / numpy.maximum(width, 0.001)) * smooth(-0.98, -0.7, y)


def streak(size=128):
    x, y, _, _ = field(size)
    return numpy.exp(-((x / 0.1) ** 2)) * smooth(1, 0, numpy.abs(y)) + 0.35 * numpy.exp(-((x / 0.3) ** 2)) * smooth(1, 0, numpy.abs(y)) ** 2


def star(size=128):
    x, y, far, _ = field(size)
    beams = numpy.exp(-numpy.abs(x) * 26) * smooth(1, 0, numpy.abs(y)) + numpy.exp(-numpy.abs(y) * 26) * smooth(1, 0, numpy.abs(x))
    return numpy.clip(beams + numpy.exp(-((far / 0.16) ** 2)) + 0.3 * smooth(0.8, 0, far) ** 2, 0, 1)


def glow(size=128):
    _, _, far, _ = field(size)
    return numpy.exp(-((far / 0.42) ** 2)) * smooth(1, 0.7, far)


def ring(size=128):
    _, _, far, _ = field(size)
    return smooth(0.5, 0.86, far) ** 2 * smooth(0.97, 0.88, far)


def slash(size=256):
    """A crescent, bright at its outer edge, thin at both ends."""
    x, y, far, angle = field(size)
    ends = smooth(1.9, 0.5, numpy.abs(angle))
    inner = 0.92 - 0.45 * ends
    return smooth(inner, 0.93, far) ** 1.6 * smooth(0.97, 0.93, far) * ends * (0.75 + 0.25 * noise(size, 6, 5))


def circle(size=512):
    """A circle of power for the ground: rims, a star of two triangles, marks between them."""
    x, y, far, angle = field(size)
    line = lambda distance, width: smooth(width * 1.6, width * 0.5, numpy.abs(distance))
    drawn = sum(line(far - radius, width) for radius, width in ((0.93, 0.016), (0.87, 0.006), (0.68, 0.008), (0.3, 0.008)))
    for first in (90, 270):
        for i in range(3):
            # The sides of a triangle: straight lines at half of the circle's radius.
            way = numpy.radians(first + 180 + 120 * i)
            side = x * numpy.cos(way) + y * numpy.sin(way)
            drawn += line(side - 0.34, 0.008) * smooth(0.7, 0.67, far)
    marks = (numpy.cos(angle * 24) > 0.55) & (numpy.sin(angle * 96 + far * 60) > -0.2)
    drawn += 0.8 * marks * smooth(0.73, 0.75, far) * smooth(0.82, 0.8, far)
    return numpy.clip(drawn + 0.16 * smooth(0.2, 0.95, far) * smooth(0.96, 0.9, far), 0, 1)


def target(size=256):
    """A thin ring, and four points that lead to its middle."""
    x, y, far, _ = field(size)
    along, aside = numpy.maximum(numpy.abs(x), numpy.abs(y)), numpy.minimum(numpy.abs(x), numpy.abs(y))
    points = smooth(0.03, 0, aside - (along - 0.58) * 0.42) * smooth(0.56, 0.6, along) * smooth(0.98, 0.92, along)
    rim = smooth(0.04, 0.015, numpy.abs(far - 0.74)) * smooth(0.1, 0.16, aside)
    return numpy.clip(points + rim + 0.14 * smooth(0.3, 0.74, far) * smooth(0.76, 0.72, far), 0, 1)


def curtain(size=64):
    """Light that rises from the ground."""
    _, y, _, _ = field(size)
    return (1 - smooth(-1, 1, y)) ** 1.5


TARGET.mkdir(exist_ok=True)
for draw in (smoke, flame, streak, star, glow, ring, slash, circle, target, curtain):
    opacity = numpy.clip(draw() * 255, 0, 255).astype("uint8")
    white = numpy.full_like(opacity, 255)
    Image.fromarray(numpy.dstack([white, white, white, opacity])).save(TARGET / f"{draw.__name__}.png", optimize=True)
