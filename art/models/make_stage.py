#!/usr/bin/python3
"""Builds the round stage on which characters are shown: run it after a change and commit what it wrote."""

import math
from pathlib import Path

from shapes import Model

TARGET = Path(__file__).resolve().parents[2] / "content/resources/models/stage.glb"
SIDES = 72

stage = Model({"stone": "#B9B6AE", "pale": "#D6D2C6", "dark": "#77747A", "gold": "#D8AE62", "jade": "#7FB8A4"})
stage.bone("Stage", (0, 0, 0))
on = {"Stage": 1}


def flat(colour, radius, height, shade=1.0):
    """A disc that covers what lies below it."""
    stage.tube(colour, [((0, height - 0.01, 0), radius, radius, shade * 0.6, on), ((0, height, 0), radius, radius, shade, on)], SIDES, (0, 1, 0),
               (False, True))


for top, radius in ((-0.22, 2.35), (-0.1, 2.0), (0, 1.7)):  # steps
    stage.tube("stone", [((0, top - 0.14, 0), radius, radius, 0.2, on), ((0, top - 0.02, 0), radius, radius, 0.7, on)], SIDES, (0, 1, 0), (False, False))
    stage.tube("pale", [((0, top - 0.02, 0), radius, radius, 0.8, on), ((0, top, 0), radius - 0.02, radius - 0.02, 1, on)], SIDES, (0, 1, 0), (False, False))
    flat("stone", radius - 0.02, top, 0.85)
for colour, radius, height in (("gold", 1.56, 0.002), ("dark", 1.52, 0.004), ("gold", 1.18, 0.006), ("pale", 1.15, 0.008), ("dark", 0.62, 0.01),
                               ("gold", 0.6, 0.012), ("stone", 0.56, 0.014)):
    flat(colour, radius, height, 0.8)
for i in range(8):  # studs between the rims
    angle = math.pi * (i + 0.5) / 4
    place = (math.sin(angle) * 1.35, 0.004, math.cos(angle) * 1.35)
    stage.ball("gold", place, (0.07, 0.02, 0.07), on, (0.4, 1), 16, (0.5, 1))
    stage.ball("jade", (place[0], 0.014, place[2]), (0.035, 0.022, 0.035), on, (0.5, 1), 12, (0.5, 1))
stage.save(TARGET, "stage")
print(f"{TARGET.stat().st_size} bytes")
