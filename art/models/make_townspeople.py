#!/usr/bin/python3
"""Builds the people of the town, each with the tools of the trade, and what stands among them: run it after a change
and commit what it wrote. Who looks how is told in content/README.md."""

import json
import math

from figure import HANDS_FREE, add_bones, idle, idle_woman, wave
from make_people import CHEST, COLUMNS, COMMON, CONTENT, GOODS, HEAD, PELVIS, SIDES, cap, enlarged, face, gown, hair, legs, limb, quiver, skirt, straw_hat
from shapes import Model, add, mix, simpler_afar, sub, turn

SHAPES = CONTENT / "resources/models/townspeople"
GROUND = {"Ground": 1}  # what stands beside somebody


def rotated(q, v):
    x, y, z, w = q
    t = tuple(2 * k for k in (y * v[2] - z * v[1], z * v[0] - x * v[2], x * v[1] - y * v[0]))
    return (v[0] + w * t[0] + y * t[2] - z * t[1], v[1] + w * t[1] + z * t[0] - x * t[2], v[2] + w * t[2] + x * t[1] - y * t[0])


def hand_in(m, pose, side):
    """Where a hand is in a pose, so that it can hold what stands on the ground."""
    bone, place = f"Bip01 {side} Hand", (0.006 if side == "L" else -0.006, -0.045, 0.005)
    while bone:
        spot, parent = m.bones[bone]
        place = add(rotated(pose.get(bone, (turn(), None))[0], place), sub(spot, m.bones[parent][0]) if parent else spot)
        bone = parent
    return place


# Ways to stand. An arm that holds something keeps still.

HOLDS = {"R": {"Bip01 R UpperArm": (turn(-18, 0, -16), None), "Bip01 R ForeArm": (turn(-72, 0, 0), None), "Bip01 R Hand": (turn(10, 0, 0), None)},
         "L": {"Bip01 L UpperArm": (turn(-18, 0, 16), None), "Bip01 L ForeArm": (turn(-72, 0, 0), None), "Bip01 L Hand": (turn(10, 0, 0), None)}}
CARRIES = {"Bip01 L UpperArm": (turn(-10, 0, 10), None), "Bip01 L ForeArm": (turn(-86, 30, 0), None)}
STILL = {"Bip01": (turn(), (0, -0.01, 0)), "Bip01 Spine": (turn(1, 0, 0), None), "Bip01 Spine1": (turn(1, 0, 0), None)}


def standing(woman, arms):
    """The body keeps still below arms that hold something."""
    free = idle_woman if woman else idle
    return lambda t: free(t) | HANDS_FREE | (STILL if arms else {}) | arms


def greeting(stand):
    """A nod, and a free hand before the chest."""
    def at(t):
        part = math.sin(math.pi * t) ** 2
        moment = stand(0)
        nod = {"Bip01 Head": (turn(mix(1, 24, part), 0, 0), None)}
        if moment["Bip01 L UpperArm"] == HANDS_FREE["Bip01 L UpperArm"]:
            nod |= {"Bip01 L UpperArm": (turn(mix(4, -42, part), 0, mix(8, -6, part)), None), "Bip01 L ForeArm": (turn(mix(-14, -104, part), 0, 0), None)}
        return moment | nod
    return at


# What they carry and wear


def staff(m, hand, colour="wood", top=1.95, thick=0.016):
    x, _, z = hand
    m.tube(colour, [((x, 0, z), thick, thick, 0.3, GROUND), ((x, top, z), thick, thick, 0.95, GROUND)], 8)


def apron(m, colour, low, hem, woman=False):
    """Before a gown with that hem."""
    hips = 0.168 if woman else 0.165
    wide = hips + (0.95 - hem) * (0.2 if woman else 0.14)
    before = lambda height: mix(hips * 0.78, wide * 0.82, min(max((0.92 - height) / (0.92 - hem), 0), 1)) + 0.022
    m.tube(colour, [*(((0, y, before(y)), 0.145, 0.012, mix(0.2, 0.6, (y - low) / (0.95 - low)), skirt(y)) for y in (low, mix(low, 0.92, 0.5), 0.92)),
                    ((0, 1.04, 0.148), 0.13, 0.012, 0.7, PELVIS), ((0, 1.16, 0.146), 0.125, 0.012, 0.8, CHEST), ((0, 1.32, 0.152), 0.1, 0.01, 0.95, CHEST)], 10, (0, 1, 0))
    for _, x in SIDES:
        m.tube(colour, [((0.1 * x, 1.28, 0.146), 0.012, 0.008, 0.8, CHEST), ((0.09 * x, 1.44, 0.06), 0.012, 0.01, 1, CHEST), ((0.07 * x, 1.46, -0.06), 0.012, 0.01, 1, CHEST)], 6)


@enlarged
def bald(m):
    for x in (1, -1):
        m.ball("hair3", (0.09 * x, 1.69, -0.03), (0.035, 0.06, 0.07), HEAD, (0.3, 1), 12)


def long_beard(m, colour, low):
    first = len(m.corners)
    m.tube(colour, [((0, low, 0.15), 0.004, 0.004, 0.2, CHEST), ((0, (low + 1.56) / 2, 0.16), 0.05, 0.024, 0.5, CHEST | HEAD), ((0, 1.56, 0.088), 0.058, 0.03, 0.8, HEAD),
                    ((0, 1.6, 0.075), 0.05, 0.024, 0.95, HEAD)], 12, (0, 1, 0))
    for x in (1, -1):
        m.tube(colour, [((0.008 * x, 1.62, 0.124), 0.007, 0.006, 0.8, HEAD), ((0.04 * x, 1.605, 0.115), 0.008, 0.007, 0.7, HEAD), ((0.058 * x, 1.54, 0.105), 0.003, 0.003, 0.5, HEAD)], 6)
        m.tube(colour, [((0.018 * x, 1.712, 0.123), 0.006, 0.007, 0.8, HEAD), ((0.06 * x, 1.718, 0.112), 0.008, 0.008, 0.9, HEAD), ((0.092 * x, 1.68, 0.09), 0.003, 0.003, 0.6, HEAD)], 6)
    m.grow(first, (0, 1.55, 0), 1.16)


@enlarged
def tall_hat(m):
    """Of black horsehair, with a wide brim."""
    m.tube("black", [((0, 1.76, -0.01), 0.235, 0.235, 0.4, HEAD), ((0, 1.772, -0.01), 0.235, 0.235, 0.8, HEAD)], 24, (0, 1, 0))
    m.tube("black", [((0, 1.77, -0.01), 0.115, 0.115, 0.4, HEAD), ((0, 1.93, -0.01), 0.098, 0.098, 1, HEAD)], 20, (0, 1, 0))
    for x in (1, -1):
        m.tube("metal", [((0.11 * x, 1.76, 0.02), 0.005, 0.005, 0.9, HEAD), ((0.085 * x, 1.53, 0.085), 0.005, 0.005, 0.5, HEAD)], 6)


@enlarged
def winged_hat(m):
    """Of an official: round, with a wing to each side."""
    m.ball("black", (0, 1.76, -0.01), (0.132, 0.11, 0.132), HEAD, (0.2, 0.8), 18, (0.45, 1))
    m.ball("black", (0, 1.83, -0.05), (0.08, 0.08, 0.07), HEAD, (0.4, 1), 14)
    for x in (1, -1):
        m.ball("black", (0.22 * x, 1.79, -0.08), (0.1, 0.028, 0.008), HEAD, (0.5, 1), 12)


@enlarged
def helmet(m):
    m.ball("iron", (0, 1.725, -0.01), (0.142, 0.145, 0.142), HEAD, (0.1, 1), 20, (0.42, 1), -8)
    m.tube("metal", [((0, 1.7, -0.01), 0.147, 0.147, 0.5, HEAD), ((0, 1.735, -0.01), 0.147, 0.147, 1, HEAD)], 20, (0, 1, 0.1))
    m.tube("lip", [((0, 1.87, -0.02), 0.012, 0.012, 0.5, HEAD), ((0, 1.97, -0.03), 0.045, 0.045, 0.9, HEAD), ((0, 2.05, -0.08), 0.004, 0.004, 0.3, HEAD)], 10)


def straw_cape(m):
    m.tube("trim", [((0, 0.62, -0.05), 0.36, 0.27, 0.1, PELVIS), ((0, 1.0, -0.03), 0.3, 0.22, 0.45, CHEST), ((0, 1.36, -0.01), 0.235, 0.165, 0.85, CHEST), ((0, 1.47, -0.01), 0.08, 0.08, 1, CHEST)],
           18, (0, 1, 0), (False, True))


def bow_and_quiver(m):
    quiver(m, "leather")
    arc = [(-0.34 + 0.16 * math.cos(a), 1.22 + 0.62 * math.sin(a), -0.16) for a in (math.radians(-75 + 15 * i) for i in range(11))]
    m.tube("wood", [(place, 0.014, 0.014, 0.7, CHEST) for place in arc], 8)
    m.tube("white", [(arc[0], 0.003, 0.003, 0.8, CHEST), (arc[-1], 0.003, 0.003, 0.8, CHEST)], 5)


# What stands beside them


def anvil(m):
    m.tube("wood", [((0.62, 0, 0.36), 0.2, 0.2, 0.3, GROUND), ((0.62, 0.42, 0.36), 0.18, 0.18, 0.9, GROUND)], 14)
    m.box("iron", (0.62, 0.48, 0.36), (0.24, 0.14, 0.16), GROUND, (0.2, 0.6))
    m.box("iron", (0.62, 0.6, 0.36), (0.46, 0.12, 0.2), GROUND, (0.5, 1))
    m.tube("iron", [((0.84, 0.61, 0.36), 0.05, 0.05, 0.8, GROUND), ((1.02, 0.64, 0.36), 0.005, 0.005, 0.9, GROUND)], 10)
    m.box("ember", (0.56, 0.675, 0.36), (0.3, 0.03, 0.05), GROUND, (0.8, 1))


def hammer(m, side="R"):
    hand, x, y, z = limb(side, "Hand"), -0.292, 0.868, 0.025
    m.tube("wood", [((x, y, z - 0.1), 0.015, 0.015, 0.5, hand), ((x, y, z + 0.36), 0.015, 0.015, 0.9, hand)], 8)
    m.box("iron", (x, y, z + 0.38), (0.1, 0.2, 0.1), hand, (0.3, 1))


def baskets(m, colour, fill):
    for x, z, size in ((0.55, 0.3, 0.2), (0.5, -0.12, 0.16)):
        m.tube("trim", [((x, 0, z), size * 0.8, size * 0.8, 0.2, GROUND), ((x, size * 1.2, z), size, size, 0.8, GROUND)], 14)
        for i in range(7):
            angle = i * 2.4
            m.ball((colour, fill)[i % 2], (x + size * 0.55 * math.cos(angle), size * 1.25, z + size * 0.55 * math.sin(angle)), (size * 0.36, size * 0.3, size * 0.36), GROUND, (0.4, 1), 8)


def weapon_rack(m):
    for x in (0.45, 1.15):
        m.box("wood", (x, 0.55, 0.1), (0.07, 1.1, 0.07), GROUND)
    for y in (0.35, 0.95):
        m.box("wood", (0.8, y, 0.1), (0.78, 0.06, 0.06), GROUND)
    for i, x in enumerate((0.58, 0.74, 0.9, 1.04)):
        m.tube("blade", [((x, 0.1, 0.17), 0.026, 0.008, 0.5, GROUND), ((x, 0.95 + 0.1 * (i % 2), 0.13), 0.026, 0.008, 1, GROUND)], 8)
        m.box("metal", (x, 1.0 + 0.1 * (i % 2), 0.13), (0.12, 0.03, 0.04), GROUND)
        m.box("leather", (x, 1.1 + 0.1 * (i % 2), 0.125), (0.03, 0.18, 0.03), GROUND)


def cloth_bales(m):
    for i, (colour, x, y) in enumerate((("silk", 0.55, 0.1), ("leaf", 0.8, 0.1), ("robe", 0.67, 0.29))):
        m.tube(colour, [((x, y, -0.3 + 0.04 * i), 0.105, 0.105, 0.5, GROUND), ((x, y, 0.42 - 0.03 * i), 0.105, 0.105, 0.9, GROUND)], 14, closed=(True, True))
        m.tube("wood", [((x, y, -0.36 + 0.04 * i), 0.025, 0.025, 0.5, GROUND), ((x, y, 0.48 - 0.03 * i), 0.025, 0.025, 0.9, GROUND)], 8)
    fore = limb("L", "ForeArm")
    m.tube("silk", [((0.27, 0.66, 0.06), 0.035, 0.1, 0.1, fore), ((0.275, 1.0, 0.055), 0.062, 0.1, 0.8, fore), ((0.275, 1.06, 0.05), 0.05, 0.07, 1, fore)], 12, (0, 1, 0))


def furnace(m):
    m.tube("stone", [((0.72, 0, 0.1), 0.36, 0.36, 0.1, GROUND), ((0.72, 0.5, 0.1), 0.34, 0.34, 0.5, GROUND), ((0.72, 0.95, 0.1), 0.2, 0.2, 0.8, GROUND), ((0.72, 1.25, 0.1), 0.13, 0.13, 0.95, GROUND)], 16, (0, 1, 0))
    m.ball("ember", (0.66, 0.3, 0.38), (0.15, 0.15, 0.1), GROUND, (0.7, 1), 12)
    m.ball("ember", (0.72, 1.25, 0.1), (0.1, 0.04, 0.1), GROUND, (0.9, 1), 10)


def desk(m):
    m.box("wood", (0, 0.72, 0.55), (1.15, 0.06, 0.5), GROUND, (0.5, 1))
    for x in (-0.5, 0.5):
        for z in (0.36, 0.74):
            m.box("wood", (x, 0.35, z), (0.06, 0.7, 0.06), GROUND)
    m.box("paper", (0.05, 0.775, 0.52), (0.42, 0.04, 0.28), GROUND, (0.8, 1), 4)
    m.box("black", (0.05, 0.798, 0.52), (0.02, 0.01, 0.26), GROUND, (0.5, 0.5), 4)
    for i, (x, z, count) in enumerate(((-0.42, 0.5, 4), (-0.34, 0.62, 7), (-0.46, 0.64, 2), (0.42, 0.5, 5))):
        m.tube("metal", [((x, 0.75, z), 0.035, 0.035, 0.5, GROUND), ((x, 0.75 + 0.018 * count, z), 0.035, 0.035, 1, GROUND)], 12)


def cub(m):
    """A young tiger that waits."""
    x, z = 0.52, 0.22
    m.ball("fur", (x, 0.2, z), (0.13, 0.18, 0.16), GROUND, (0.2, 1), 14)
    m.ball("fur", (x, 0.43, z + 0.1), (0.125, 0.115, 0.115), GROUND, (0.4, 1), 14)
    m.ball("white", (x, 0.39, z + 0.2), (0.05, 0.04, 0.04), GROUND, (0.6, 1), 10)
    m.ball("black", (x, 0.405, z + 0.24), (0.014, 0.01, 0.01), GROUND, (0.5, 0.5), 6)
    for side in (1, -1):
        m.ball("fur", (x + 0.085 * side, 0.54, z + 0.07), (0.038, 0.045, 0.02), GROUND, (0.5, 1), 8)
        m.ball("black", (x + 0.048 * side, 0.45, z + 0.205), (0.014, 0.018, 0.01), GROUND, (0.4, 0.4), 6)
        m.ball("fur", (x + 0.06 * side, 0.06, z + 0.14), (0.045, 0.06, 0.07), GROUND, (0.2, 0.9), 10)
    for i in range(3):
        m.ball("black", (x, 0.27 - 0.07 * i, z - 0.005), (0.134 - 0.004 * i, 0.012, 0.163), GROUND, (0.4, 0.4), 14)
    m.tube("fur", [((x, 0.06, z - 0.14), 0.025, 0.025, 0.4, GROUND), ((x + 0.14, 0.1, z - 0.26), 0.022, 0.022, 0.6, GROUND), ((x + 0.2, 0.28, z - 0.26), 0.018, 0.018, 0.9, GROUND)], 8)


# Who they are: colours of the clothes, then the body, the arms, and all that goes with it


def smith(m, pose):
    gown(m, False, 0.62, 0.05)
    legs(m, False), face(m, False, 3), hair(m, False, 2)
    apron(m, "leather", 0.55, 0.62), hammer(m), anvil(m)


def herbalist(m, pose):
    gown(m, True, 0.22, 0.06)
    legs(m, False), face(m, True, 1), hair(m, True, 1)
    apron(m, "paper", 0.42, 0.22, True), baskets(m, "leaf", "lip")


def elder(m, pose):
    gown(m, False, 0.12, 0.11)
    legs(m, False), face(m, False, 1), tall_hat(m), long_beard(m, "hair3", 1.36)
    staff(m, hand_in(m, pose, "R"), top=1.3, thick=0.02)


def forester(m, pose):
    gown(m, False, 0.62, 0.05)
    legs(m, True), face(m, False, 2), straw_hat(m), bow_and_quiver(m)


def hermit(m, pose):
    gown(m, False, 0.08, 0.13)
    legs(m, False), face(m, False, 1), bald(m), long_beard(m, "white", 0.98)
    x, y, z = hand_in(m, pose, "R")
    m.tube("wood", [((x, 0, z), 0.018, 0.018, 0.3, GROUND), ((x + 0.03, 0.7, z), 0.02, 0.02, 0.5, GROUND), ((x, y, z), 0.02, 0.02, 0.7, GROUND), ((x - 0.03, 1.6, z), 0.024, 0.024, 0.8, GROUND),
                    ((x + 0.03, 1.86, z + 0.04), 0.03, 0.03, 0.9, GROUND), ((x + 0.13, 1.9, z + 0.05), 0.02, 0.02, 1, GROUND), ((x + 0.15, 1.8, z + 0.05), 0.012, 0.012, 1, GROUND)], 8)
    m.ball("ember", (x + 0.15, 1.64, z + 0.05), (0.05, 0.055, 0.05), GROUND, (0.3, 0.9), 12)  # a gourd
    m.ball("ember", (x + 0.15, 1.73, z + 0.05), (0.03, 0.035, 0.03), GROUND, (0.6, 1), 10)


def armourer(m, pose):
    gown(m, False, 0.5, 0.06, guards=True)
    legs(m, True), face(m, False, 4), hair(m, False, 4), weapon_rack(m)


def tailor(m, pose):
    gown(m, True, 0.12, 0.12)
    legs(m, False), face(m, True, 2), hair(m, True, 2), cloth_bales(m)


def furnace_keeper(m, pose):
    gown(m, False, 0.66, 0.045)
    legs(m, False), face(m, False, 2), hair(m, False, 2), apron(m, "black", 0.6, 0.66), furnace(m)
    x, _, z = hand_in(m, pose, "R")
    for side in (0.012, -0.012):  # tongs
        m.tube("iron", [((x + side * 3, 0.04, z), 0.009, 0.009, 0.4, GROUND), ((x + side, 0.8, z), 0.009, 0.009, 0.7, GROUND), ((x - side * 2, 1.3, z), 0.009, 0.009, 1, GROUND)], 6)


def clerk(m, pose):
    gown(m, False, 0.14, 0.1)
    legs(m, False), face(m, False, 1), winged_hat(m), desk(m)
    m.box("metal", (0, 1.26, 0.145), (0.16, 0.16, 0.01), CHEST, (0.6, 1))


def tamer(m, pose):
    gown(m, True, 0.6, 0.055, fur=True)
    legs(m, True), face(m, True, 4), hair(m, True, 4), cub(m)
    x, y, z = hand_in(m, pose, "R")
    staff(m, (x, y, z), top=1.85)
    m.tube("metal", [((x - 0.06, 1.84, z), 0.01, 0.01, 0.8, GROUND), ((x + 0.16, 1.88, z), 0.01, 0.01, 0.9, GROUND)], 6)
    m.tube("metal", [((x + 0.15, 1.68, z), 0.05, 0.05, 0.4, GROUND), ((x + 0.15, 1.78, z), 0.035, 0.035, 0.9, GROUND), ((x + 0.15, 1.82, z), 0.008, 0.008, 1, GROUND)], 12)


def guard(m, pose):
    gown(m, False, 0.55, 0.05, guards=True)
    legs(m, True), face(m, False, 4), helmet(m)
    x, y, z = hand_in(m, pose, "R")
    staff(m, (x, y, z), top=2.2)
    m.tube("lip", [((x, 2.08, z), 0.05, 0.05, 0.3, GROUND), ((x, 2.2, z), 0.018, 0.018, 0.9, GROUND)], 10)
    m.tube("blade", [((x, 2.2, z), 0.016, 0.008, 0.6, GROUND), ((x, 2.3, z), 0.05, 0.01, 0.9, GROUND), ((x, 2.55, z), 0.003, 0.003, 1, GROUND)], 8)


def ferrywoman(m, pose):
    gown(m, True, 0.5, 0.05)
    legs(m, False), face(m, True, 3), straw_hat(m), straw_cape(m)
    x, y, z = hand_in(m, pose, "R")
    staff(m, (x, y, z), top=2.1, thick=0.02)
    m.ball("wood", (x, 2.3, z), (0.09, 0.32, 0.016), GROUND, (0.5, 1), 12)


def notice_board(m, pose):
    for x in (-0.75, 0.75):
        m.tube("wood", [((x, 0, 0), 0.07, 0.07, 0.2, GROUND), ((x, 2.1, 0), 0.06, 0.06, 0.9, GROUND)], 10)
    m.box("wood", (0, 1.35, 0), (1.5, 1.05, 0.06), GROUND, (0.2, 0.6))
    for x, y, wide, high, turned in ((-0.42, 1.45, 0.42, 0.56, 2), (0.08, 1.52, 0.36, 0.42, -2), (0.48, 1.32, 0.34, 0.6, 1), (0.02, 1.06, 0.4, 0.28, 0)):
        m.box("paper", (x, y, 0.036), (wide, high, 0.01), GROUND, (0.85, 1), turned)
        for line in range(3):
            m.box("black", (x, y + high * (0.25 - 0.22 * line), 0.043), (wide * 0.7, 0.018, 0.004), GROUND, (0.5, 0.5), turned)
        m.ball("lip", (x, y + high * 0.42, 0.045), (0.02, 0.02, 0.01), GROUND, (0.7, 1), 8)
    for side in (-1, 1):  # the roof
        m.tube("robe", [((0, 2.06, 0.34 * side), 1.02, 0.03, 0.5, GROUND), ((0, 2.32, 0), 0.98, 0.03, 1, GROUND)], 4, (0, 1, 0))
    m.box("sash", (0, 2.34, 0), (2.02, 0.07, 0.08), GROUND)


PEOPLE = (  # number, who, clothes, a woman, what the arms do
    (1, smith, ("#6A5A4C", "#4A4440", "#8E7A5A", "#3A2C22", "#B0B4BC"), False, {}),
    (2, herbalist, ("#5B9A62", "#E9E4D2", "#D9C98C", "#37613D", "#C9CED8"), True, {}),
    (3, elder, ("#E4E0D6", "#CFC9BC", "#8E9AB0", "#5A6478", "#E2B75C"), False, HOLDS["R"]),
    (4, forester, ("#4E6B3A", "#5A4A38", "#B79A5E", "#6B4526", "#9A948A"), False, {}),
    (5, hermit, ("#C9C2B2", "#A79F90", "#8C8272", "#7A5638", "#B8A888"), False, HOLDS["R"]),
    (6, armourer, ("#A23B34", "#2E2A30", "#D8AE62", "#2A1E1E", "#A9B4C6"), False, {}),
    (7, tailor, ("#E2873A", "#F7EBDD", "#F4D06A", "#B0402F", "#E2B75C"), True, CARRIES),
    (8, furnace_keeper, ("#8A3A24", "#3A3230", "#C97A3A", "#241C1A", "#8A8F98"), False, HOLDS["R"]),
    (9, clerk, ("#2F4FA0", "#EFE9DA", "#E0BC6E", "#1D2C5A", "#E8C66A"), False, {}),
    (10, tamer, ("#8A5FB0", "#4A3A30", "#E4D6B8", "#5A3A22", "#E2B75C"), True, HOLDS["R"]),
    (11, guard, ("#39466A", "#2A2E3A", "#C9A45A", "#7A2420", "#9AA6BA"), False, HOLDS["R"]),
    (12, ferrywoman, ("#4A8FA0", "#D8E4E4", "#D9BE7A", "#2A5560", "#C9CED8"), True, HOLDS["R"]),
    (13, notice_board, ("#3F4C5E", "#FFFFFF", "#D8AE62", "#A8433A", "#C9CED8"), False, {}),
)


def build(number, who, clothes, woman, arms):
    robe, inner, trim, sash, metal = clothes
    own = {"robe": robe, "inner": inner, "trim": trim, "sash": sash, "metal": metal, "blade": "#DCE6F2"}
    m = Model({name: (COMMON | own)[name] for name in COLUMNS} | GOODS)
    m.bone("Ground", (0, 0, 0))
    add_bones(m)
    stand = standing(woman, arms)
    who(m, stand(0))
    if who is not notice_board:
        m.clip("A_001", 4, stand, steps=8)
        m.clip("A_002", 1.6, greeting(stand), loop=False, steps=10)
    else:
        m.clip("A_001", 1, lambda t: {}, steps=1)
    m.save(SHAPES / f"{who.__name__}.glb", who.__name__, afar=True)
    bundle = CONTENT / f"bundles/n{number:03}"
    bundle.mkdir(exist_ok=True)
    name = f"N_{number:03}_000_OBJECT"
    (bundle / f"{name}.prefab").write_text(json.dumps(simpler_afar({"name": name, "use": f"models/townspeople/{who.__name__}"})) + "\n")


if __name__ == "__main__":
    SHAPES.mkdir(exist_ok=True)
    for person in PEOPLE:
        build(*person)
    print(sum(file.stat().st_size for file in SHAPES.iterdir()), "bytes of shapes")
