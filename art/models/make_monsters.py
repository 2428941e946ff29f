#!/usr/bin/python3
"""Builds the monsters of the sample world, each in the bundle of its look: run it after a change and commit what it
wrote."""

import json
import math
from pathlib import Path

from beast import SIDES, Beast, between, motions, special_motions
from bosses import bronze_brother, dragon, iron_brother
from figure import wave
from others import ghost, guardian, robber, snake
from shapes import Model, mix, simpler_afar, times, turn

BUNDLES = Path(__file__).resolve().parents[2] / "content/bundles"
COMMON = {"dark": "#1E1B22", "white": "#F6F2EA"}


def rat():
    m = Beast(COMMON | {"fur": "#7C6A5C", "belly": "#C9B49C", "skin": "#E39A94", "eye": "#D23A2E", "tooth": "#F2E6B8"}, hips=(0, 0.23, -0.16), chest=(0, 0.22, 0.06),
              neck=(0, 0.25, 0.17), head=(0, 0.28, 0.24), fore=((0.08, 0.17, 0.13), (0.09, 0.1, 0.11), (0.09, 0.04, 0.15), (0.09, 0, 0.18)),
              hind=((0.1, 0.2, -0.15), (0.13, 0.12, -0.08), (0.13, 0.05, -0.2), (0.13, 0, -0.12)),
              tail=((0, 0.2, -0.36), (0, 0.1, -0.5), (0, 0.05, -0.66), (0, 0.07, -0.82), (0, 0.12, -0.94)))
    over = between(0.02, 0.42)
    m.trunk("fur", [(-0.4, 0.21, 0.02, 0.02), (-0.36, 0.21, 0.09, 0.1), (-0.24, 0.23, 0.155, 0.165), (-0.08, 0.23, 0.165, 0.175), (0.08, 0.22, 0.135, 0.145), (0.18, 0.24, 0.1, 0.11), (0.22, 0.25, 0.05, 0.06)], over)
    m.throat("fur", [(0.14, 0.24, 0.105, 0.11), (0.21, 0.26, 0.098, 0.1), (0.28, 0.27, 0.096, 0.094), (0.35, 0.255, 0.066, 0.064), (0.42, 0.235, 0.036, 0.034)], between(0.1, 0.36))
    m.ball("belly", (0, 0.135, -0.05), (0.125, 0.085, 0.2), m.spine, (0.3, 0.9), 14)
    m.ball("skin", (0, 0.24, 0.448), (0.022, 0.02, 0.02), {"Head": 1}, (0.5, 1), 8)
    m.ball("belly", (0, 0.205, 0.35), (0.045, 0.022, 0.07), {"Jaw": 1}, (0.2, 0.7), 10)
    for _, x in SIDES:
        m.ball("skin", (0.088 * x, 0.385, 0.24), (0.074, 0.08, 0.018), {"Head": 1}, (0.45, 0.95), 14, tilt=-12)
        m.ball("fur", (0.088 * x, 0.385, 0.228), (0.086, 0.092, 0.018), {"Head": 1}, (0.3, 0.8), 14, tilt=-12)
        m.tube("tooth", [((0.009 * x, 0.165, 0.43), 0.007, 0.004, 0.8, {"Head": 1}), ((0.009 * x, 0.215, 0.428), 0.009, 0.005, 0.6, {"Head": 1})], 6)
        for up in (-1, 0, 1):
            m.tube("white", [((0.03 * x, 0.232, 0.41), 0.0025, 0.0025, 0.7, {"Head": 1}), ((0.15 * x, 0.24 + 0.03 * up, 0.38), 0.001, 0.001, 0.9, {"Head": 1})], 4)
    m.eyes("eye", (0.066, 0.3, 0.335), 0.019)
    m.leg("fur", "Fore", (0.055, 0.04, 0.028, 0.02, 0.016), over, (0.026, 0.016, 0.042), "skin")
    m.leg("fur", "Hind", (0.095, 0.075, 0.04, 0.022, 0.018), over, (0.03, 0.018, 0.062), "skin")
    m.tail("skin", (0.03, 0.022, 0.016, 0.011, 0.003), 0.6, 8)
    return m, motions(0.23, 0.15, 4, 1.3)


def dog():
    m = Beast(COMMON | {"fur": "#B98A54", "belly": "#E4CFA6", "mask": "#4A3A30", "eye": "#F2B632", "tongue": "#D9626A", "inside": "#8C5A4A"}, hips=(0, 0.6, -0.28), chest=(0, 0.6, 0.1),
              neck=(0, 0.68, 0.32), head=(0, 0.83, 0.44), fore=((0.1, 0.5, 0.25), (0.11, 0.32, 0.2), (0.11, 0.1, 0.24), (0.11, 0, 0.28)),
              hind=((0.1, 0.54, -0.3), (0.12, 0.34, -0.22), (0.12, 0.16, -0.4), (0.12, 0, -0.34)), tail=((0, 0.64, -0.42), (0, 0.7, -0.58), (0, 0.84, -0.68), (0, 0.98, -0.62)))
    over = between(0.1, 0.75)
    m.trunk("fur", [(-0.45, 0.61, 0.04, 0.05), (-0.4, 0.6, 0.1, 0.115), (-0.24, 0.59, 0.115, 0.12), (-0.04, 0.59, 0.112, 0.125), (0.14, 0.57, 0.135, 0.165), (0.28, 0.59, 0.125, 0.155), (0.37, 0.64, 0.08, 0.1)], over)
    m.trunk("mask", [(-0.4, 0.665, 0.05, 0.055), (-0.24, 0.662, 0.082, 0.062), (-0.04, 0.662, 0.082, 0.064), (0.14, 0.678, 0.09, 0.068), (0.28, 0.69, 0.07, 0.066)], between(0.5, 0.76), 12)
    m.throat("fur", [(0.24, 0.63, 0.118, 0.14), (0.32, 0.71, 0.106, 0.118), (0.38, 0.79, 0.096, 0.102), (0.43, 0.85, 0.092, 0.09), (0.5, 0.86, 0.07, 0.07)], between(0.5, 0.95))
    m.ball("belly", (0, 0.52, 0.25), (0.09, 0.11, 0.13), m.spine, (0.3, 0.95), 14)
    first = len(m.corners)
    m.ball("fur", (0, 0.865, 0.46), (0.092, 0.086, 0.1), {"Head": 1}, (0.35, 1), 16)
    m.tube("mask", [((0, 0.85, 0.5), 0.064, 0.058, 0.5, {"Head": 1}), ((0, 0.84, 0.6), 0.046, 0.04, 0.7, {"Head": 1}), ((0, 0.835, 0.7), 0.035, 0.03, 0.8, {"Head": 1}), ((0, 0.835, 0.725), 0.01, 0.01, 0.8, {"Head": 1})], 12, across=(1, 0, 0))
    m.tube("mask", [((0, 0.8, 0.5), 0.046, 0.022, 0.3, {"Jaw": 1}), ((0, 0.795, 0.6), 0.034, 0.016, 0.4, {"Jaw": 1}), ((0, 0.798, 0.685), 0.022, 0.012, 0.5, {"Jaw": 1})], 10, across=(1, 0, 0))
    m.tube("tongue", [((0, 0.815, 0.55), 0.022, 0.006, 0.6, {"Jaw": 1}), ((0, 0.81, 0.68), 0.018, 0.005, 0.9, {"Jaw": 1})], 8, across=(1, 0, 0))
    m.ball("dark", (0, 0.852, 0.722), (0.02, 0.016, 0.016), {"Head": 1}, (0.3, 0.9), 8)
    for _, x in SIDES:
        for z in (0.675, 0.64):
            m.tube("white", [((0.024 * x, 0.83, z), 0.006, 0.006, 0.8, {"Head": 1}), ((0.025 * x, 0.795, z), 0.001, 0.001, 1, {"Head": 1})], 5)
    m.ears("mask", "inside", (0.06, 0.92, 0.43), (0.085, 1.05, 0.4), 0.038)
    m.eyes("eye", (0.056, 0.885, 0.535), 0.018)
    m.grow(first, m.head, 1.22)
    m.leg("fur", "Fore", (0.085, 0.062, 0.042, 0.03, 0.028), over, (0.036, 0.026, 0.052), "belly")
    m.leg("fur", "Hind", (0.115, 0.085, 0.05, 0.03, 0.028), over, (0.036, 0.026, 0.052), "belly")
    m.tail("fur", (0.036, 0.048, 0.05, 0.01), between(0.55, 1), 10, tip="mask")
    return m, motions(0.6, 0.12, 3)


def boar():
    m = Beast(COMMON | {"fur": "#6A4A38", "mane": "#2E2422", "snout": "#C98C7C", "eye": "#E2472E", "tusk": "#F3E9CC", "hoof": "#2B2624"}, hips=(0, 0.66, -0.36), chest=(0, 0.7, 0.06),
              neck=(0, 0.74, 0.34), head=(0, 0.7, 0.52), fore=((0.16, 0.5, 0.24), (0.18, 0.32, 0.2), (0.18, 0.1, 0.24), (0.18, 0, 0.26)),
              hind=((0.15, 0.52, -0.4), (0.18, 0.32, -0.32), (0.18, 0.14, -0.46), (0.18, 0, -0.42)), tail=((0, 0.72, -0.66), (0, 0.62, -0.74), (0, 0.5, -0.72), (0, 0.44, -0.76)))
    over = between(0.05, 1.1)
    m.trunk("fur", [(-0.68, 0.68, 0.05, 0.06), (-0.62, 0.67, 0.18, 0.2), (-0.42, 0.66, 0.25, 0.26), (-0.15, 0.68, 0.275, 0.3), (0.12, 0.72, 0.3, 0.35), (0.32, 0.74, 0.28, 0.33), (0.46, 0.72, 0.2, 0.24)], over, 20)
    m.throat("fur", [(0.3, 0.73, 0.25, 0.29), (0.42, 0.72, 0.22, 0.25), (0.55, 0.69, 0.185, 0.2), (0.68, 0.63, 0.14, 0.15), (0.8, 0.58, 0.105, 0.105), (0.9, 0.545, 0.085, 0.08)], between(0.3, 0.95), 18)
    m.tube("snout", [((0, 0.542, 0.89), 0.092, 0.088, 0.5, {"Head": 1}), ((0, 0.54, 0.93), 0.088, 0.084, 0.9, {"Head": 1})], 14, across=(1, 0, 0))
    m.tube("fur", [((0, 0.56, 0.6), 0.09, 0.05, 0.2, {"Jaw": 1}), ((0, 0.47, 0.76), 0.065, 0.035, 0.2, {"Jaw": 1}), ((0, 0.455, 0.86), 0.05, 0.026, 0.3, {"Jaw": 1})], 12, across=(1, 0, 0))
    for i in range(13):  # bristles, highest over the shoulders
        z = 0.5 - 0.085 * i
        top = 0.96 + 0.12 * max(0, 1 - abs(z - 0.2) / 0.34) - 0.05 * max(0, -z)
        m.tube("mane", [((0, top - 0.12, z), 0.05, 0.07, 0.3, m.spine), ((0, top + 0.07, z - 0.07), 0.004, 0.008, 0.9, m.spine)], 7, across=(1, 0, 0))
    for _, x in SIDES:
        m.ball("dark", (0.036 * x, 0.548, 0.93), (0.018, 0.024, 0.008), {"Head": 1}, (0.2, 0.5), 8)
        m.tube("tusk", [((0.085 * x, 0.48, 0.8), 0.024, 0.024, 0.5, {"Head": 1}), ((0.135 * x, 0.52, 0.85), 0.02, 0.02, 0.75, {"Head": 1}), ((0.15 * x, 0.62, 0.88), 0.012, 0.012, 0.95, {"Head": 1}), ((0.135 * x, 0.7, 0.87), 0.002, 0.002, 1, {"Head": 1})], 8)
    m.ears("fur", "snout", (0.125, 0.83, 0.5), (0.21, 0.97, 0.46), 0.06)
    m.eyes("eye", (0.118, 0.735, 0.66), 0.024)
    m.leg("fur", "Fore", (0.15, 0.11, 0.068, 0.05, 0.046), over, (0.056, 0.05, 0.066), "hoof")
    m.leg("fur", "Hind", (0.18, 0.135, 0.072, 0.05, 0.046), over, (0.056, 0.05, 0.066), "hoof")
    m.tail("fur", (0.026, 0.018, 0.016, 0.03), 0.5, 8, tip="mane")
    return m, motions(0.66, 0.26, 3, 0.9)


WHITE_FOX = {"fur": "#F2F0EE", "shade": "#C9D3E6", "tip": "#39415E", "mark": "#C8434E", "eye": "#4FB7E8", "inside": "#E7A8A4"}
OLD_FOX = {"fur": "#EE8A2C", "shade": "#F8E6C4", "tip": "#FFF1D6", "mark": "#B01E2A", "eye": "#FFE04A", "inside": "#6E2430"}


def fox_shape(colours, size, tails):
    def at(*places):
        return tuple(tuple(size * k for k in place) for place in places)

    hips, chest, neck, head = at((0, 0.5, -0.26), (0, 0.5, 0.1), (0, 0.56, 0.29), (0, 0.72, 0.4))
    m = Beast(COMMON | colours, hips, chest, neck, head, at((0.06, 0.44, 0.22), (0.08, 0.28, 0.18), (0.08, 0.09, 0.22), (0.08, 0, 0.25)),
              at((0.06, 0.46, -0.27), (0.09, 0.3, -0.18), (0.09, 0.14, -0.34), (0.09, 0, -0.28)),
              at((0, 0.54, -0.4), (0, 0.6, -0.56), (0, 0.74, -0.72), (0, 0.92, -0.8), (0, 1.08, -0.76)))
    first = len(m.corners)
    real, m.spine = m.spine, lambda place: real(tuple(size * k for k in place))  # built at size 1 and enlarged at last
    over = between(0.1, 0.65)
    m.trunk("fur", [(-0.43, 0.51, 0.03, 0.035), (-0.38, 0.49, 0.1, 0.105), (-0.23, 0.475, 0.122, 0.126), (-0.04, 0.465, 0.116, 0.124), (0.12, 0.46, 0.13, 0.15), (0.25, 0.48, 0.124, 0.148), (0.33, 0.53, 0.08, 0.1)], over)
    m.throat("fur", [(0.22, 0.52, 0.094, 0.11), (0.3, 0.6, 0.08, 0.088), (0.36, 0.69, 0.08, 0.08), (0.41, 0.75, 0.088, 0.08), (0.48, 0.75, 0.07, 0.062)], between(0.42, 0.82))
    m.ball("shade", (0, 0.47, 0.275), (0.098, 0.14, 0.115), {"Chest": 1}, (0.4, 1), 14, tilt=25)
    m.ball("shade", (0, 0.405, -0.02), (0.085, 0.07, 0.26), m.spine, (0.4, 1), 14)
    skull = len(m.corners)
    m.ball("fur", (0, 0.745, 0.42), (0.1, 0.08, 0.09), {"Head": 1}, (0.35, 1), 16)
    m.tube("fur", [((0, 0.735, 0.45), 0.074, 0.058, 0.6, {"Head": 1}), ((0, 0.718, 0.53), 0.05, 0.043, 0.8, {"Head": 1}), ((0, 0.71, 0.59), 0.03, 0.027, 0.95, {"Head": 1}), ((0, 0.71, 0.605), 0.01, 0.01, 0.95, {"Head": 1})], 12, across=(1, 0, 0))
    m.tube("shade", [((0, 0.688, 0.45), 0.05, 0.02, 0.4, {"Jaw": 1}), ((0, 0.682, 0.53), 0.036, 0.014, 0.5, {"Jaw": 1}), ((0, 0.686, 0.575), 0.019, 0.01, 0.6, {"Jaw": 1})], 10, across=(1, 0, 0))
    m.ball("dark", (0, 0.722, 0.604), (0.016, 0.013, 0.013), {"Head": 1}, (0.3, 0.9), 8)
    for _, x in SIDES:  # cheeks, and painted marks
        m.tube("fur", [((0.06 * x, 0.715, 0.43), 0.034, 0.05, 0.5, {"Head": 1}), ((0.155 * x, 0.67, 0.39), 0.003, 0.004, 0.9, {"Head": 1})], 8)
        m.tube("mark", [((0.062 * x, 0.776, 0.478), 0.004, 0.004, 0.7, {"Head": 1}), ((0.082 * x, 0.785, 0.442), 0.009, 0.007, 0.9, {"Head": 1}), ((0.09 * x, 0.79, 0.405), 0.002, 0.002, 0.9, {"Head": 1})], 6)
    m.ball("mark", (0, 0.803, 0.474), (0.009, 0.02, 0.006), {"Head": 1}, (0.7, 1), 8, tilt=-40)
    m.ears("fur", "inside", (0.06, 0.79, 0.4), (0.095, 0.96, 0.37), 0.046)
    for _, x in SIDES:
        m.tube("tip", [((0.087 * x, 0.915, 0.3775), 0.021, 0.012, 0.5, {"Head": 1}), ((0.0965 * x, 0.968, 0.368), 0.002, 0.002, 0.9, {"Head": 1})], 8, across=(1, 0, 0))
    m.eyes("eye", (0.05, 0.752, 0.487), 0.016, 30)
    m.grow(skull, (0, 0.72, 0.4), 1.25)
    m.legs = {leg: tuple(tuple(k / size for k in place) for place in joints) for leg, joints in m.legs.items()}
    m.leg("fur", "Fore", (0.08, 0.058, 0.038, 0.028, 0.026), over, (0.032, 0.022, 0.044), "tip")
    m.leg("fur", "Hind", (0.118, 0.086, 0.046, 0.028, 0.026), over, (0.032, 0.022, 0.044), "tip")
    m.grow(first, (0, 0, 0), size)
    m.spine = real
    bush = tuple(size * w for w in (0.035, 0.085, 0.11, 0.09, 0.01))
    m.tail("fur", bush, between(0.45 * size, 1.05 * size), 12, tip="tip")
    return m, fan(m, bush, tails)


def fan(m, widths, tails):
    """More tails beside the first one. Gives how far each leans."""
    leans = [(i // 2 + 1) * (1, -1)[i % 2] * 90 / tails for i in range(tails - 1)]
    way = m.tail_way
    for number, lean in enumerate(leans):
        sine, cosine = math.sin(math.radians(lean)), math.cos(math.radians(lean))
        m.tail_way = [(sine * (y - way[0][1]) * 1.35, way[0][1] + cosine * (y - way[0][1]), z + 0.0 * number) for _, y, z in way]
        for i, place in enumerate(m.tail_way[:-1]):
            m.bone(f"Fan{number}Tail{i + 1}", place, f"Fan{number}Tail{i}" if i else "Bip01")
        first = len(m.corners)
        m.tail("fur", widths, between(way[0][1], way[-1][1]), 10, tip="tip")
        for i in range(first, len(m.corners)):
            place, uv, weights = m.corners[i]
            m.corners[i] = (place, uv, {bone.replace("Tail", f"Fan{number}Tail"): weight for bone, weight in weights.items()})
    m.tail_way = way
    return leans


def with_fan(pose, leans):
    """The other tails wave, each a little later."""
    def at(t):
        moment = pose(t)
        for number in range(len(leans)):
            for i in range(1, 5):
                own = moment.get(f"Tail{i}", (turn(), None))[0]
                moment[f"Fan{number}Tail{i}"] = (times(own, turn(5 * wave(t, number * 0.13 - 0.1 * i), 4 * wave(t, 0.3 + number * 0.17 - 0.1 * i), 0)), None)
        return moment
    return at


def fox():
    model, _ = fox_shape(WHITE_FOX, 1, 1)
    return model, motions(0.5, 0.11, 4, 1.2)


def nine_tailed_fox():
    size = 2.7
    model, leans = fox_shape(OLD_FOX, size, 9)

    def at(*place):
        return tuple(size * k for k in place)

    for i in range(22):  # a mane around its neck
        angle, row = 2 * math.pi * (i % 11 + 0.5 * (i // 11)) / 11, i // 11
        x, y = math.sin(angle), math.cos(angle)
        model.tube("shade", [(at(0.06 * x, 0.6 + 0.08 * y - 0.05 * row, 0.3 - 0.05 * row), 0.045 * size, 0.03 * size, 0.5, {"Neck": 1}),
                             (at(0.17 * x, 0.58 + 0.19 * y - 0.05 * row, 0.2 - 0.06 * row), 0.003 * size, 0.003 * size, 1, {"Neck": 1, "Chest": 1})], 7)
    for x in (1, -1):
        model.tube("white", [(at(0.026 * x, 0.7, 0.6), 0.01 * size, 0.01 * size, 0.8, {"Head": 1}), (at(0.03 * x, 0.645, 0.605), 0.001, 0.001, 1, {"Head": 1})], 6)
        model.tube("mark", [(at(0.1 * x, 0.58, 0.16), 0.01 * size, 0.012 * size, 0.6, {"Chest": 1}), (at(0.135 * x, 0.5, 0.06), 0.014 * size, 0.02 * size, 0.8, {"Chest": 1}),
                            (at(0.13 * x, 0.46, -0.08), 0.003 * size, 0.006 * size, 0.9, {"Chest": 1, "Bip01": 1})], 8)
    clips = motions(0.5 * size, 0.11 * size, 4, 0.5) + special_motions(0.5 * size)
    return model, [(number, seconds, with_fan(pose, leans), loops) for number, seconds, pose, loops in clips]


LOOKS = {1: rat, 2: dog, 3: robber, 4: boar, 5: snake, 6: ghost, 7: fox, 8: guardian, 10: nine_tailed_fox, 12: dragon, 13: iron_brother, 14: bronze_brother}


# What models cannot be made of hangs on their bones


def on_bones(path, thing):
    """A child of the last bone on a path."""
    *above, bone = path.split("/")
    node = {"name": bone, "children": [thing]}
    for name in reversed(above):
        node = {"name": name, "children": [node]}
    return node


def fox_fire(chain, *tip):
    return on_bones("Bip01/" + "/".join(f"{chain}{i}" for i in range(1, 5)), {
        "name": "fire", "at": tip, "ParticleEffect": {"texture": "effects/flame", "glows": True, "rate": 12, "life": [0.5, 0.9], "area": [0.1, 0, 0.1], "speed": [0.7, 1.2], "spread": 12,
                                                      "size": [0.6, 0.9], "sizes": [0.5, 1, 0.7, 0.2], "angle": [-14, 14], "colors": ["#60C0FF00", "#60C0FFC0", "#3060FF90", "#2030C000"]}})


EXTRAS = {
    6: [on_bones("Bip01/Chest/Lantern", {"name": "light", "at": [0, 0, 0], "children": [
        {"name": "paper", "scale": [0.22, 0.26, 0.22], "MeshRenderer": {"shape": "ball", "surfaces": [{"color": "#FFC46A", "lit": False}], "castsShadow": False}},
        {"name": "shine", "ParticleEffect": {"glows": True, "rate": 4, "life": 0.8, "speed": 0, "size": [1.1, 1.3], "colors": ["#FF9A3C00", "#FF9A3C58", "#FF9A3C00"]}}]})],
    10: [fox_fire("Tail", 0, 0.5, 0.1), *(fox_fire(f"Fan{number}Tail", x, y, 0.1) for number, x, y in ((2, 0.5, 0.45), (3, -0.5, 0.45), (6, 0.6, 0.1), (7, -0.6, 0.1)))],
}


# What shows when they strike, by the name that the game asks for


def particles(**settings):
    return {"ParticleEffect": {"glows": True} | settings}


def once(**settings):
    return particles(loops=False, duration=0.1, burst=1, **settings)


def swing(height, ahead, size, color, tilt):
    """The arc that a blow leaves in the air at its moment."""
    return {"children": [{"at": [0, height, ahead], "angles": [0, 0, tilt]} | once(texture="effects/slash", flat=True, delay=0.36, life=0.2, size=size, sizes=[0.8, 1, 1.05], angle=60, spin=520,
                                                                                 colors=["#FFFFFFD0", color + "A0", color + "00"])]}


def mark(color):
    """A ring on the ground that fills until the blow comes. The game places what holds both parts."""
    return {"children": [
        {"name": "ring", "at": [0, 0.12, 0]} | once(texture="effects/ring", flat=True, life=2.9, size=4.6, colors=[color + "00", color + "E0", color + "E0", color + "E0", color + "00"]),
        {"name": "filling", "at": [0, 0.12, 0]} | once(texture="effects/circle", flat=True, life=2.9, size=4, sizes=[0, 1], colors=[color + "A0", color + "FF", color + "FF"])]}


def calls(color, first, second, third):
    """Of a boss: the marks of its three kinds of fire, what falls there, and how it glows meanwhile."""
    flames = FLAMES | {"colors": [color + "00", color + "C0", color + "90", "#20101800"]}
    return {"552_fx": mark(first), "553_fx": mark(second), "554_fx": mark(third), "555_fx": {"use": "effects/Blast", "scale": 0.9},
            "556_fx": {"children": [{"name": "flames"} | particles(rate=50, area=[2.4, 0, 2.4], rim=True, **flames)]}}


FLAMES = {"texture": "effects/flame", "life": [0.5, 0.9], "speed": [0.8, 1.4], "spread": 10, "size": [0.7, 1.1], "sizes": [0.5, 1, 0.7, 0.2], "angle": [-14, 14], "colors": ["#60C0FF00", "#60C0FFC0", "#3060FF90", "#2030C000"]}
EFFECTS = {
    2: {"005_fx": swing(0.7, 0.9, 1.1, "#FFD9A0", 70)},
    3: {"005_fx": swing(1.1, 0.5, 2.4, "#D0E0FF", 24),
        "005_01_fx": {"children": [{"name": "knife", "scale": [0.03, 0.06, 0.36], "MeshRenderer": {"shape": "ball", "surfaces": [{"color": "#DDE4EE"}]}},
                                   {"name": "trail"} | particles(texture="effects/streak", rate=40, life=0.2, speed=0, size=0.1, colors=["#FFFFFF80", "#C0D8FF00"])]},
        "005_02_fx": {"use": "effects/Hit", "scale": 0.35}},
    4: {"005_fx": swing(0.7, 1.2, 1.6, "#FFC890", 80)},
    5: {"005_fx": swing(0.7, 1.1, 0.9, "#C8F090", 80)},
    6: {"005_01_fx": {"children": [{"name": "light"} | particles(rate=30, life=[0.3, 0.5], speed=0.2, size=[0.5, 0.8], sizes=[1, 0.2], colors=["#FFE0A0C0", "#FF9A3C90", "#FF602000"]),
                                   {"name": "sparks"} | particles(texture="effects/star", rate=14, life=0.5, speed=0.6, spread=180, size=[0.1, 0.2], colors=["#FFF0C0", "#FFA04000"])]},
        "005_02_fx": {"use": "effects/Hit", "scale": 0.5}},
    7: {"005_fx": swing(0.7, 0.9, 1.1, "#A0D8FF", 70)},
    10: {"005_fx": swing(1.4, 3, 3.4, "#80C8FF", 70)} | calls("#60C0FF", "#FFB030", "#C060FF", "#FF5030"),
    12: {"005_fx": swing(1.6, 3, 3.8, "#90F0C0", 80)} | calls("#50E0A0", "#FFB030", "#50E0A0", "#FF5030"),
    13: {"005_fx": swing(1.6, 2.6, 3.6, "#80C8FF", 70)} | calls("#59C8FF", "#FFB030", "#59C8FF", "#FF5030"),
    14: {"005_fx": swing(1.8, 3, 4, "#FFB070", 70),
         "000_01_fx": {"children": [{"name": "ember"} | particles(rate=40, life=[0.3, 0.5], speed=0.2, size=[0.7, 1.1], sizes=[1, 0.2], colors=["#FFE0A0", "#FF7A3CA0", "#80200000"])]}} | calls("#FF7A3C", "#FFB030", "#C060FF", "#FF5030"),
}


def write(folder, name, content):
    (folder / name).write_text(json.dumps(content) + "\n")


def build(number, make):
    model, clips = make()
    folder, name = BUNDLES / f"m{number:03}", make.__name__
    folder.mkdir(exist_ok=True)
    for action, seconds, pose, loops in clips:
        model.clip(f"A_{action:03}", seconds, pose, loop=loops)
        write(folder, f"A_{action:03}.anim", {"model": name, "clip": f"A_{action:03}"})
    if all(action < 551 for action, *_ in clips):  # bosses cannot be held
        write(folder, "A_009.anim", {"model": name, "clip": "A_005", "length": 0.2})  # in the middle of its blow
    model.save(folder / f"{name}.glb", name, afar=True)
    write(folder, f"M_{number:03}_000_OBJECT.prefab", simpler_afar({"name": f"M_{number:03}_000_OBJECT", "use": name, "children": EXTRAS.get(number, [])}))
    for effect, template in EFFECTS.get(number, {}).items():
        write(folder, f"M_{number:03}_{effect}.prefab", {"name": f"M_{number:03}_{effect}"} | template)
    print(f"{name}: {len(model.triangles)} triangles, {len(model.bones)} bones, {(folder / f'{name}.glb').stat().st_size} bytes")


if __name__ == "__main__":
    for number, make in LOOKS.items():
        build(number, make)
