#!/usr/bin/python3
"""Builds the sample characters from parts, as the game puts them together: run it after a change and commit what
it wrote.

The shapes are shared; a small picture gives each tribe and each quality its colours. The bundles name the parts by
tribe, gender, kind and number."""

import json
import math
import shutil
from pathlib import Path

from actions import ACTIONS, RIDING, RIDING_ATTACKS, add_actions, plain_attacks
from figure import DRAWN, LOADED, RAISED, STAND, STRUCK, add_bones, blend, idle, idle_woman
from shapes import Model, mix, simpler_afar

CONTENT = Path(__file__).resolve().parents[2] / "content"
SHAPES = CONTENT / "resources/models/people"

# Colours. Every shape uses the same columns.

COMMON = {"skin": "#F6D2B4", "lip": "#B9605A", "eye": "#20242E", "white": "#F4F1EA", "boot": "#4A382C", "wood": "#6B4526",
          "hair1": "#2A2430", "hair2": "#5B3A22", "hair3": "#B8BCC8", "hair4": "#7E2F22"}
TRIBES = {  # robe, what shows below it, trim, sash
    1: ("#3E74C4", "#EEF1F6", "#E0BC6E", "#24406F"),
    2: ("#6E3FA6", "#D8CDE8", "#B7E0D2", "#2E2440"),
    3: ("#A62A30", "#322A30", "#E4A24A", "#241A1E"),
    4: ("#41454E", "#A39A86", "#8A7650", "#6E2C28"),
}
QUALITIES = {  # how much of the tribe's colour, and of what else; metal, blade
    "plain": (0.15, "#E6DDCB", "#9A948A", "#C9CED8"),
    "worn": (0.45, "#8E7F6C", "#A9ADB6", "#C9CED8"),
    "iron": (0.7, "#2B3342", "#6C7A92", "#9FB4D0"),
    "peaks": (1, "#FFFFFF", "#E2B75C", "#FFF1C4"),
}
HAIRS = {f"Hair {kind}": COMMON[f"hair{kind}"] for kind in range(1, 5)}  # those below hats, as the game names them
COLUMNS = [*COMMON, "robe", "inner", "trim", "sash", "metal", "blade"]

GOODS = {  # what the models of goods and tools add
         "leather": "#7A4E2E", "leaf": "#5E8F45", "paper": "#EFE6CC", "ember": "#FF8A3C", "stone": "#8E8A84", "fur": "#C98A4B", "silk": "#E58FB0",
         "iron": "#5A606C", "black": "#23222A"}


def blended(a, b, share):
    parts = (round(mix(int(a[i:i + 2], 16), int(b[i:i + 2], 16), share)) for i in (1, 3, 5))
    return "#" + "".join(f"{part:02X}" for part in parts)


def colours(tribe, quality):
    share, other, metal, blade = QUALITIES[quality]
    robe, inner, trim, sash = TRIBES[tribe]
    return COMMON | {"robe": blended(other, robe, share), "inner": inner, "trim": blended(other, trim, max(share, 0.5)),
                     "sash": blended(other, sash, max(share, 0.6)), "metal": metal, "blade": blade}


# Shapes

HEAD, CHEST, PELVIS, SPINE = {"Bip01 Head": 1}, {"Bip01 Spine1": 1}, {"Bip01": 1}, {"Bip01 Spine": 1}
WAIST, RIBS = PELVIS | SPINE, SPINE | CHEST
HEAD_CENTRE, HEAD_SIZE = (0, 1.55, 0), 1.16  # heads are a little large, so that faces can be read


def limb(side, bone):
    return {f"Bip01 {side} {bone}": 1}


SIDES = (("L", 1), ("R", -1))


def skirt(height):
    """Cloth below the waist goes with the legs: wholly from the middle of the thigh on, or they would show through."""
    thigh, calf = min(max((0.95 - height) / 0.2, 0.2), 1), min(max((0.5 - height) / 0.25, 0), 0.8)

    def weights(place):
        left = min(max(0.5 + place[0] * 6, 0), 1)
        return {"Bip01": 1 - thigh, "Bip01 L Thigh": (thigh - calf) * left, "Bip01 R Thigh": (thigh - calf) * (1 - left),
                "Bip01 L Calf": calf * left, "Bip01 R Calf": calf * (1 - left)}
    return weights


def gown(m, woman, hem, sleeve, guards=False, fur=False):
    """A robe, crossed over the chest, with a sash; `sleeve` is how wide it ends."""
    slim = 0.86 if woman else 1
    hips, waist, ribs, chest = (0.168, 0.112, 0.128, 0.158) if woman else (0.165, 0.142, 0.16, 0.187)
    wide = hips + (0.95 - hem) * (0.2 if woman else 0.14)
    mid = (hem + 0.92) / 2
    below = [((0, hem, 0), wide, wide * 0.82, 0.12, skirt(hem)),
             *(((0, y, 0), *(mix(hips, wide, (0.92 - y) / (0.92 - hem)) * part for part in (1, 0.81)), mix(0.12, 0.6, (y - hem) / (0.92 - hem)), skirt(y))
               for y in (mix(hem, 0.92, 0.2), mix(hem, 0.92, 0.4), mid, mix(hem, 0.92, 0.75))), ((0, 0.92, 0), hips, hips * 0.78, 0.6, PELVIS)]
    above = [((0, 0.9, 0), hips * 0.98, hips * 0.76, 0.5, PELVIS), ((0, 1.05, 0), waist, waist * 0.76, 0.6, WAIST),
             ((0, 1.16, 0), ribs, ribs * 0.76, 0.72, RIBS), ((0, 1.27, 0.008), chest, chest * (0.83 if woman else 0.71), 0.88, CHEST),
             ((0, 1.37, 0), 0.185 * slim, 0.118, 0.95, CHEST), ((0, 1.43, -0.005), 0.135 * slim, 0.092, 1, CHEST),
             ((0, 1.465, -0.005), 0.068, 0.064, 1, CHEST)]

    def size(y):
        """Half the width and depth of the cloth at a height, and where its middle lies."""
        rings = below[:-1] + above
        low, high = next(((a, b) for a, b in zip(rings, rings[1:]) if b[0][1] >= y), rings[-2:])
        part = (y - low[0][1]) / (high[0][1] - low[0][1])
        return mix(low[1], high[1], part), mix(low[2], high[2], part), mix(low[0][2], high[0][2], part)

    def on(x, y, lift):
        """A place on the front of the cloth."""
        width, depth, middle = size(y)
        return x, y, middle + depth * math.sqrt(max(0.1, 1 - (x / width) ** 2)) + lift

    m.tube("robe", below, 20, (0, 1, 0))
    m.tube("trim", [((0, hem, 0), wide * 1.022, wide * 0.84, 0.12, skirt(hem)),
                    ((0, hem + 0.045, 0), *(part * 1.025 for part in size(hem + 0.045)[:2]), 0.7, skirt(hem))], 20, (0, 1, 0))
    m.tube("robe", above, 20, (0, 1, 0))
    m.tube("sash", [((0, y, 0), size(y)[0] + 0.012, size(y)[1] + 0.012, shade, WAIST) for y, shade in ((0.985, 0.3), (1.035, 0.6), (1.085, 0.9))],
           20, (0, 1, 0))
    m.ball("metal", on(0, 1.042, 0.016), (0.026, 0.026, 0.012), WAIST, (0.5, 1), 10)
    if hem < 0.8:  # the ends of the sash
        for x, low in ((0.022, 0.72), (-0.02, 0.66)):
            low = max(low, hem)
            m.tube("sash", [(on(x * mix(1.8, 1, part), mix(low, 1.01, part), 0.016), mix(0.024, 0.014, part), 0.005, mix(0.3, 0.8, part),
                             skirt(mix(low, 1.01, part)) if part < 0.8 else WAIST) for part in (0, 0.3, 0.6, 0.8, 1)], 8, (0, 1, 0))
    for x, colour, lift in ((-1, "inner", 0.002), (1, "trim", 0.008)):  # the collar, left over right
        m.tube(colour, [(on(-0.045 * x, 1.1, lift), 0.016, 0.008, 0.6, RIBS), (on(-0.022 * x, 1.17, lift), 0.018, 0.009, 0.7, RIBS),
                        (on(0.005 * x, 1.25, lift), 0.019, 0.009, 0.8, CHEST), (on(0.03 * x, 1.32, lift), 0.02, 0.01, 0.9, CHEST),
                        (on(0.05 * x, 1.38, lift), 0.021, 0.01, 0.95, CHEST), ((0.062 * x, 1.47, 0.045), 0.018, 0.014, 1, CHEST),
                        ((0.04 * x, 1.485, -0.05), 0.016, 0.014, 1, CHEST)], 8)
    if fur:
        m.tube("white", [((0, 1.41, -0.01), 0.15 * slim, 0.12, 0.3, CHEST), ((0, 1.45, -0.01), 0.145 * slim, 0.125, 0.8, CHEST),
                         ((0, 1.49, -0.015), 0.1, 0.09, 1, CHEST)], 16, (0, 1, 0))
    for side, x in SIDES:
        upper, fore, hand = (limb(side, bone) for bone in ("UpperArm", "ForeArm", "Hand"))
        shoulder = 0.15 * slim * x
        m.tube("robe", [((shoulder, 1.4, 0), 0.058, 0.06, 0.9, upper | CHEST), ((0.2 * x, 1.36, 0), 0.056 * slim, 0.06 * slim, 0.8, upper),
                        ((0.23 * x, 1.24, 0), 0.052 * slim, 0.054 * slim, 0.65, upper), ((0.25 * x, 1.15, 0), 0.05 * slim, 0.052 * slim, 0.5, upper | fore),
                        ((0.266 * x, 1.04, 0.008), mix(0.05 * slim, sleeve, 0.55), mix(0.05 * slim, sleeve, 0.6), 0.4, fore),
                        ((0.28 * x, 0.95, 0.012), sleeve * 0.8, sleeve, 0.3, fore)], 14)
        m.tube("trim", [((0.278 * x, 0.965, 0.012), sleeve * 0.82 + 0.002, sleeve + 0.003, 0.8, fore), ((0.282 * x, 0.938, 0.013), sleeve * 0.82 + 0.002, sleeve + 0.004, 0.5, fore)], 14)
        m.tube("skin", [((0.275 * x, 0.97, 0.015), 0.026, 0.028, 0.4, fore), ((0.286 * x, 0.9, 0.021), 0.025, 0.028, 0.7, hand)], 10)
        m.ball("skin", (0.292 * x, 0.864, 0.025), (0.027, 0.05, 0.038), hand, (0.4, 0.9), 12)
        m.ball("skin", (0.28 * x, 0.88, 0.055), (0.012, 0.026, 0.012), hand, (0.4, 0.9), 8)
        if guards:
            for i, size in enumerate((0.094, 0.078)):
                place = ((0.2 + 0.012 * i) * x * (0.95 if woman else 1), 1.405 - 0.045 * i, 0)
                m.ball("metal", place, (size, 0.062, size * 1.05), upper | CHEST, (0, 1), 14, (0.45, 1))
                m.ball("trim", (place[0], place[1] - 0.008, 0), (size * 1.04, 0.014, size * 1.09), upper | CHEST, (0.3, 0.9), 14)
            m.tube("metal", [((0.262 * x, 1.075, 0.006), 0.057, 0.057, 0.9, fore), ((0.272 * x, 1.0, 0.01), 0.06, 0.062, 0.4, fore)], 14)


def legs(m, guards):
    for side, x in SIDES:
        thigh, calf, foot = (limb(side, bone) for bone in ("Thigh", "Calf", "Foot"))
        m.tube("inner", [((0.07 * x, 0.9, 0), 0.04, 0.05, 0.7, skirt(0.9)), ((0.09 * x, 0.8, 0.005), 0.07, 0.076, 0.6, skirt(0.8)),
                         ((0.095 * x, 0.71, 0.008), 0.07, 0.076, 0.55, skirt(0.71)), ((0.1 * x, 0.62, 0.01), 0.07, 0.076, 0.5, thigh), ((0.105 * x, 0.5, 0.014), 0.064, 0.07, 0.4, thigh | calf),
                         ((0.107 * x, 0.38, 0.002), 0.06, 0.066, 0.3, calf)], 14)
        m.tube("boot", [((0.106 * x, 0.4, 0.003), 0.066, 0.072, 0.95, calf), ((0.108 * x, 0.3, -0.002), 0.06, 0.066, 0.75, calf),
                        ((0.11 * x, 0.18, -0.008), 0.048, 0.054, 0.5, calf), ((0.11 * x, 0.1, -0.008), 0.049, 0.057, 0.35, foot),
                        ((0.11 * x, 0.01, 0), 0.053, 0.068, 0.1, foot)], 14)
        m.ball("boot", (0.112 * x, 0.045, 0.075), (0.05, 0.044, 0.105), foot, (0.05, 0.7), 12, (0.22, 1))
        m.tube("trim", [((0.106 * x, 0.415, 0.003), 0.07, 0.076, 0.9, calf), ((0.106 * x, 0.385, 0.003), 0.07, 0.076, 0.6, calf)], 14)
        if guards:
            m.ball("metal", (0.107 * x, 0.3, 0.052), (0.046, 0.12, 0.03), calf, (0.2, 1), 12)
            m.ball("metal", (0.106 * x, 0.47, 0.062), (0.04, 0.042, 0.03), calf, (0.5, 1), 12)


def enlarged(build):
    """A part of the head, at the head's size."""
    def made(m, *options):
        first = len(m.corners)
        build(m, *options)
        m.grow(first, HEAD_CENTRE, HEAD_SIZE)
    return made


@enlarged
def face(m, woman, kind):
    m.tube("skin", [((0, 1.45, 0), 0.046, 0.046, 0.2, CHEST | HEAD), ((0, 1.55, 0.01), 0.044 if woman else 0.05, 0.046, 0.45, HEAD)], 12)
    jaw = 0.9 if woman else 1
    m.tube("skin", [((0, 1.533 if woman else 1.537, 0.05), 0.016, 0.018, 0.5, HEAD), ((0, 1.55, 0.037), 0.054 * jaw, 0.058, 0.6, HEAD),
                    ((0, 1.59, 0.022), 0.088 * (0.95 if woman else 1), 0.092, 0.75, HEAD), ((0, 1.65, 0.015), 0.106, 0.111, 0.88, HEAD),
                    ((0, 1.72, 0.01), 0.11, 0.114, 0.95, HEAD), ((0, 1.78, 0), 0.09, 0.094, 1, HEAD), ((0, 1.81, 0), 0.04, 0.04, 1, HEAD)],
           20, (0, 1, 0))
    large = (1.18 if woman else 0.95) * (1, 0.88, 1.08, 0.8)[kind - 1]
    slant = (0, 0.005, -0.003, 0.007)[kind - 1]
    for x in (1, -1):
        m.ball("white", (0.043 * x, 1.672, 0.1145), (0.019, 0.0155 * large, 0.007), HEAD, (0.8, 1), 10)
        m.ball("eye", (0.042 * x, 1.672, 0.1185), (0.0115, 0.0155 * large, 0.0065), HEAD, (0.4, 0.55), 10)
        m.ball("white", (0.046 * x, 1.679, 0.1245), (0.0038, 0.005, 0.0025), HEAD, (1, 1), 6)
        m.tube("eye", [((0.02 * x, 1.685, 0.1185), 0.0025, 0.003, 0.3, HEAD), ((0.043 * x, 1.69 * 1 + 0.0155 * (large - 1), 0.118), 0.0035, 0.004, 0.3, HEAD),
                       ((0.068 * x, 1.683 + slant, 0.102), 0.002, 0.003, 0.3, HEAD)], 6)
        m.tube("hair1", [((0.02 * x, 1.704 - slant, 0.1185), 0.003, 0.003, 0.5, HEAD), ((0.045 * x, 1.713, 0.115), 0.003 if woman else 0.0055, 0.003, 0.5, HEAD),
                         ((0.07 * x, 1.706 + slant, 0.098), 0.002, 0.002, 0.5, HEAD)], 6)
        m.ball("skin", (0.11 * x, 1.662, 0.005), (0.011, 0.027, 0.017), HEAD, (0.5, 0.8), 8)
    m.ball("skin", (0, 1.643, 0.127), (0.009, 0.017, 0.012), HEAD, (0.6, 0.95), 8)
    m.ball("lip", (0, 1.603, 0.1135), (0.0165 if woman else 0.021, 0.0058 if woman else 0.004, 0.006), HEAD, (0.6, 0.9), 8)
    if kind == 3 and not woman:  # a beard
        m.tube("hair1", [((0, 1.455, 0.085), 0.003, 0.003, 0.2, HEAD), ((0, 1.5, 0.085), 0.02, 0.014, 0.4, HEAD), ((0, 1.56, 0.078), 0.034, 0.024, 0.6, HEAD),
                         ((0, 1.585, 0.078), 0.03, 0.02, 0.7, HEAD)], 10, (0, 1, 0))
        for x in (1, -1):
            m.tube("hair1", [((0.006 * x, 1.617, 0.121), 0.004, 0.004, 0.5, HEAD), ((0.03 * x, 1.606, 0.112), 0.004, 0.004, 0.5, HEAD), ((0.042 * x, 1.58, 0.098), 0.002, 0.002, 0.4, HEAD)], 6)
    if kind == 4 and not woman:  # a scar
        m.tube("lip", [((0.062, 1.735, 0.103), 0.0025, 0.002, 0.7, HEAD), ((0.05, 1.68, 0.125), 0.003, 0.002, 0.7, HEAD), ((0.058, 1.62, 0.106), 0.0025, 0.002, 0.7, HEAD)], 6)
    if woman and kind in (2, 4):  # a painted mark
        m.ball("lip", (0, 1.733, 0.1235), (0.005 if kind == 2 else 0.008, 0.011, 0.003), HEAD, (0.9, 1), 8)
    if woman and kind == 3:  # a mole
        m.ball("eye", (0.032, 1.605, 0.108), (0.003, 0.003, 0.002), HEAD, (0.5, 0.5), 6)


@enlarged
def hair(m, woman, kind):
    colour = f"hair{kind}"
    m.ball(colour, (0, 1.705, -0.018), (0.124, 0.132, 0.124), HEAD, (0.1, 1), 20, (0.47, 1), -16)
    m.ball(colour, (0, 1.665, -0.045), (0.116, 0.115, 0.088), HEAD, (0.1, 0.8), 18)
    long = woman or kind in (3, 4)
    if long:  # down the back
        low = (1.06, 1.2, 0.98, 1.12)[kind - 1] if woman else 1.22
        m.tube(colour, [((0, low, -0.175), 0.02, 0.012, 0.1, RIBS), ((0, low + 0.1, -0.172), 0.075, 0.026, 0.25, RIBS), ((0, 1.36, -0.15), 0.1, 0.036, 0.5, CHEST),
                        ((0, 1.5, -0.105), 0.1, 0.05, 0.65, CHEST | HEAD), ((0, 1.66, -0.075), 0.106, 0.06, 0.85, HEAD)], 16, (0, 1, 0))
    for x in (1, -1):  # the fringe
        parted = ((0.045, 1.778, 0.072, 0.052), (0.085, 1.745, 0.05, 0.044)) if kind != 2 else ((0.038, 1.77, 0.086, 0.05), (0.085, 1.74, 0.058, 0.046))
        for px, y, z, size in parted:
            m.ball(colour, (px * x, y, z), (size, size * 0.72, size * 0.62), HEAD, (0.25, 0.95), 12, tilt=25)
        if woman or kind == 4:  # strands beside the face
            low = 1.5 if woman else 1.58
            m.tube(colour, [((0.105 * x, low, 0.045), 0.005, 0.006, 0.2, HEAD), ((0.112 * x, 1.6, 0.045), 0.014, 0.018, 0.5, HEAD), ((0.104 * x, 1.73, 0.035), 0.02, 0.026, 0.85, HEAD)], 8, (0, 1, 0))
    if kind == 1 and not woman:  # a topknot
        m.ball(colour, (0, 1.865, -0.03), (0.04, 0.045, 0.04), HEAD, (0.3, 1), 12)
        m.tube("trim", [((0, 1.825, -0.028), 0.034, 0.034, 0.5, HEAD), ((0, 1.845, -0.029), 0.036, 0.036, 0.9, HEAD)], 12)
        m.tube("metal", [((-0.08, 1.86, -0.03), 0.004, 0.004, 0.8, HEAD), ((0.08, 1.86, -0.03), 0.004, 0.004, 0.8, HEAD)], 6)
    if kind == 2 and not woman:  # short and wild
        for i, (x, z) in enumerate(((0, 0.03), (0.06, -0.02), (-0.06, -0.02), (0.03, -0.08), (-0.04, -0.08))):
            m.tube(colour, [((x * 0.8, 1.78, z), 0.045, 0.045, 0.6, HEAD), ((x * 1.5, 1.865 - 0.008 * i, z * 1.6 + 0.02), 0.004, 0.004, 1, HEAD)], 10, (0, 1, 0))
    if kind == 3 and not woman:  # a band around the brow
        m.tube("sash", [((0, 1.735, -0.005), 0.123, 0.129, 0.6, HEAD), ((0, 1.765, -0.006), 0.119, 0.125, 0.9, HEAD)], 20, (0, 1, 0.12))
    if kind == 4 and not woman:  # a tail high up
        m.tube(colour, [((0, 1.55, -0.2), 0.006, 0.006, 0.2, HEAD), ((0, 1.68, -0.2), 0.03, 0.026, 0.5, HEAD), ((0, 1.81, -0.14), 0.034, 0.034, 0.8, HEAD), ((0, 1.82, -0.07), 0.03, 0.03, 1, HEAD)], 12)
    if woman and kind in (1, 3):  # two buns, or one
        for x in ((1, -1) if kind == 1 else (0,)):
            m.ball(colour, (0.075 * x, 1.845 + (0 if x else 0.015), -0.035), (0.046 if x else 0.06, 0.046, 0.046), HEAD, (0.3, 1), 12)
            m.ball("trim", (0.075 * x, 1.815 + (0 if x else 0.01), -0.012), (0.03, 0.014, 0.03), HEAD, (0.6, 1), 10)
        m.tube("metal", [((-0.15, 1.85, -0.035), 0.004, 0.004, 0.8, HEAD), ((0.15, 1.85, -0.035), 0.004, 0.004, 0.8, HEAD)], 6)
        for x in (1, -1):
            m.ball("trim", (0.15 * x, 1.85, -0.035), (0.012, 0.012, 0.012), HEAD, (0.6, 1), 8)
    if woman and kind == 2:  # a flower
        for x, y in ((0, 0), (0.018, 0.01), (-0.018, 0.01), (0.011, -0.018), (-0.011, -0.018)):
            m.ball("lip" if (x, y) != (0, 0) else "trim", (0.118, 1.765 + y, 0.02 + x), (0.012, 0.013, 0.013), HEAD, (0.6, 1), 8)
    if woman and kind == 4:  # a tail high up
        m.tube(colour, [((0, 1.3, -0.2), 0.006, 0.006, 0.2, CHEST | HEAD), ((0, 1.5, -0.235), 0.04, 0.034, 0.4, HEAD), ((0, 1.75, -0.2), 0.045, 0.04, 0.7, HEAD), ((0, 1.85, -0.1), 0.034, 0.034, 1, HEAD), ((0, 1.82, -0.05), 0.03, 0.03, 1, HEAD)], 12)
        m.ball("trim", (0, 1.84, -0.085), (0.036, 0.02, 0.036), HEAD, (0.6, 1), 12)


@enlarged
def hair_below(m, woman):
    """What a hat leaves to be seen, once for each colour; under one there is no hair of its own."""
    m.piece(*HAIRS)
    m.ball("hair1", (0, 1.665, -0.045), (0.118, 0.115, 0.088), HEAD, (0.1, 0.8), 18)
    m.ball("hair1", (0, 1.7, -0.018), (0.122, 0.11, 0.121), HEAD, (0.1, 1), 20, (0.4, 0.8), -10)
    for x in (1, -1):
        low = 1.5 if woman else 1.62
        m.tube("hair1", [((0.105 * x, low, 0.04), 0.006, 0.007, 0.2, HEAD), ((0.111 * x, 1.64, 0.04), 0.015, 0.024, 0.5, HEAD), ((0.106 * x, 1.73, 0.03), 0.02, 0.03, 0.85, HEAD)], 8, (0, 1, 0))
    if woman:
        m.tube("hair1", [((0, 1.1, -0.175), 0.02, 0.012, 0.1, RIBS), ((0, 1.2, -0.172), 0.07, 0.026, 0.25, RIBS), ((0, 1.36, -0.15), 0.095, 0.036, 0.5, CHEST),
                         ((0, 1.5, -0.105), 0.1, 0.05, 0.65, CHEST | HEAD), ((0, 1.66, -0.075), 0.104, 0.06, 0.85, HEAD)], 16, (0, 1, 0))


@enlarged
def straw_hat(m):
    m.tube("trim", [((0, 1.725, -0.01), 0.3, 0.3, 0.35, HEAD), ((0, 1.738, -0.01), 0.296, 0.296, 0.7, HEAD), ((0, 1.84, -0.01), 0.1, 0.1, 0.95, HEAD),
                    ((0, 1.885, -0.01), 0.012, 0.012, 1, HEAD)], 24, (0, 1, 0))
    m.tube("sash", [((0, 1.815, -0.01), 0.146, 0.146, 0.5, HEAD), ((0, 1.832, -0.01), 0.118, 0.118, 0.9, HEAD)], 24, (0, 1, 0))
    for x in (1, -1):
        m.tube("sash", [((0.125 * x, 1.74, 0.01), 0.004, 0.004, 0.5, HEAD), ((0.1 * x, 1.6, 0.03), 0.004, 0.004, 0.5, HEAD), ((0, 1.525, 0.05), 0.005, 0.005, 0.5, HEAD)], 6)


@enlarged
def cap(m):
    m.ball("robe", (0, 1.735, -0.012), (0.137, 0.13, 0.137), HEAD, (0.2, 1), 20, (0.5, 1), -8)
    m.tube("white", [((0, 1.72, -0.008), 0.142, 0.142, 0.3, HEAD), ((0, 1.745, -0.01), 0.15, 0.15, 0.7, HEAD), ((0, 1.775, -0.012), 0.14, 0.14, 1, HEAD)], 20, (0, 1, 0.12))
    m.ball("trim", (0, 1.872, -0.03), (0.022, 0.022, 0.022), HEAD, (0.5, 1), 10)


@enlarged
def hood(m):
    """Leaves the eyes."""
    m.ball("sash", (0, 1.705, -0.018), (0.129, 0.137, 0.129), HEAD, (0.1, 1), 20, (0.47, 1), -16)
    m.ball("sash", (0, 1.665, -0.045), (0.124, 0.135, 0.096), HEAD, (0.1, 0.8), 18)
    m.tube("sash", [((0, 1.44, -0.01), 0.09, 0.09, 0.2, CHEST | HEAD), ((0, 1.54, 0.01), 0.098, 0.108, 0.5, HEAD), ((0, 1.64, 0.012), 0.117, 0.125, 0.8, HEAD)], 20, (0, 1, 0))
    m.tube("trim", [((0, 1.735, -0.005), 0.13, 0.134, 0.6, HEAD), ((0, 1.76, -0.006), 0.128, 0.132, 0.9, HEAD)], 20, (0, 1, 0.12))


@enlarged
def helmet(m):
    """Lacquered as the robe is: of plain metal it would pass for hair. A straw hat still goes over it."""
    m.ball("robe", (0, 1.706, -0.012), (0.133, 0.139, 0.137), HEAD, (0.2, 1), 24, (0.47, 1), -12)
    m.tube("metal", [((0, 1.726, -0.01), 0.137, 0.141, 0.6, HEAD), ((0, 1.752, -0.01), 0.136, 0.14, 0.95, HEAD)], 24, (0, 0.978, 0.208), closed=(False, False))
    m.tube("metal", [((0, 1.75, 0.122), 0.012, 0.01, 0.6, HEAD), ((0, 1.815, 0.074), 0.014, 0.012, 0.8, HEAD), ((0, 1.844, -0.012), 0.014, 0.012, 1, HEAD), ((0, 1.815, -0.096), 0.014, 0.012, 0.8, HEAD), ((0, 1.74, -0.145), 0.012, 0.01, 0.5, HEAD)],
           8, across=(1, 0, 0))  # a low ridge
    m.ball("robe", (0, 1.66, -0.048), (0.121, 0.12, 0.088), HEAD, (0.1, 0.8), 20)  # the nape
    for low, wide in ((1.61, 0.136), (1.555, 0.15), (1.5, 0.165)):  # three plates guard the neck
        m.tube("robe", [((0, low, -0.07), wide, 0.76 * wide, 0.3, HEAD), ((0, low + 0.062, -0.062), wide - 0.022, 0.76 * wide - 0.018, 0.9, HEAD)], 20, (0, 1, 0))
        m.tube("metal", [((0, low - 0.004, -0.07), wide + 0.003, 0.76 * wide + 0.003, 0.5, HEAD), ((0, low + 0.01, -0.07), wide + 0.002, 0.76 * wide + 0.002, 0.9, HEAD)], 20, (0, 1, 0))
    for x in (1, -1):  # cheeks
        m.tube("robe", [((0.092 * x, 1.545, 0.045), 0.02, 0.03, 0.4, HEAD), ((0.113 * x, 1.62, 0.04), 0.018, 0.042, 0.7, HEAD), ((0.118 * x, 1.72, 0.03), 0.016, 0.05, 0.9, HEAD)], 10, (0, 1, 0))


def cape(m):
    rows = [(1.44, 0.12, -0.1, CHEST), (1.38, 0.165, -0.135, {"Cape": 1, "Bip01 Spine1": 1}), (1.2, 0.175, -0.175, {"Cape": 1}),
            (1.0, 0.19, -0.205, {"Cape": 1, "Cape1": 1}), (0.75, 0.22, -0.245, {"Cape1": 1}), (0.4, 0.25, -0.285, {"Cape1": 1})]
    m.tube("sash", [((0, y, z), width, 0.02, mix(0, 1, y - 0.45), weights) for y, width, z, weights in reversed(rows)], 20, (0, 1, 0))
    m.tube("trim", [((0, 0.395, -0.285), 0.252, 0.023, 0.5, {"Cape1": 1}), ((0, 0.45, -0.279), 0.246, 0.023, 0.9, {"Cape1": 1})], 20, (0, 1, 0))


def quiver(m, colour):
    m.tube(colour, [((-0.09, 1.0, -0.19), 0.045, 0.045, 0.3, CHEST), ((0.12, 1.42, -0.2), 0.055, 0.055, 0.9, CHEST)], 10)
    for i in range(4):
        m.ball("white", (0.13 + 0.022 * i, 1.5 + 0.012 * (i % 2), -0.2 + 0.015 * (i % 3)), (0.01, 0.045, 0.02), CHEST, (0.6, 1), 6)


# Weapons, in the hand, pointing forward


def held(side):
    return limb(side, "Hand"), (-0.292 if side == "R" else 0.292), 0.868, 0.025


def grip(m, side, behind=0.07, ahead=0.07):
    hand, x, y, z = held(side)
    m.tube("wood", [((x, y - 0.01, z - behind), 0.013, 0.013, 0.5, hand), ((x, y, z + ahead), 0.013, 0.013, 0.8, hand)], 10)
    m.ball("trim", (x, y - 0.012, z - behind - 0.012), (0.019, 0.019, 0.019), hand, sides=10)


def blade(m, side, length, width, curve=0.0, thick=0.006):
    hand, x, y, z = held(side)
    m.tube("metal", [((x, y - width - 0.035, z + 0.08), 0.012, 0.014, 0.4, hand), ((x, y + width + 0.035, z + 0.07), 0.012, 0.014, 0.9, hand)], 10)
    m.tube("blade", [((x, y, z + 0.08), thick, width * 0.85, 0.7, hand), ((x, y + curve * 0.3, z + 0.08 + length * 0.45), thick, width * (1 + abs(curve)), 0.8, hand),
                     ((x, y + curve * 0.75, z + 0.08 + length * 0.82), thick, width * (1 + 2 * abs(curve)), 0.95, hand), ((x, y + curve * 1.3 + 0.005, z + 0.08 + length), 0.002, 0.003, 1, hand)], 8)


def sword(m):
    grip(m, "R")
    blade(m, "R", 0.78, 0.024)


def saber(m):
    grip(m, "R")
    blade(m, "R", 0.72, 0.034, 0.1)


def rings(m):
    for side, _ in SIDES:
        hand, x, y, z = held(side)
        around = [(0, 1), (0.707, 0.707), (1, 0), (0.707, -0.707), (0, -1), (-0.707, -0.707), (-1, 0), (-0.707, 0.707), (0, 1)]
        m.tube("blade", [((x, y + 0.13 * up, z + 0.13 + 0.13 * ahead), 0.014, 0.014, mix(0.5, 1, (up + 1) / 2), hand) for up, ahead in around], 8, closed=(False, False))


def twin_blades(m):
    for side, _ in SIDES:
        grip(m, side, 0.05, 0.07)
        blade(m, side, 0.5, 0.026, 0.07)


def great_saber(m):
    grip(m, "R", 0.2, 0.08)
    blade(m, "R", 0.95, 0.055, 0.08, 0.01)


def lute(m):
    hand, x, y, z = held("R")
    m.ball("wood", (x, y + 0.02, z + 0.2), (0.045, 0.1, 0.15), hand, (0.3, 1), 16)
    m.ball("blade", (x - 0.03, y + 0.02, z + 0.2), (0.022, 0.075, 0.12), hand, (0.5, 1), 14)
    m.tube("wood", [((x, y + 0.02, z + 0.3), 0.016, 0.02, 0.6, hand), ((x, y + 0.02, z + 0.68), 0.014, 0.016, 0.9, hand), ((x, y + 0.06, z + 0.74), 0.012, 0.014, 1, hand)], 10)
    for i in range(3):
        m.tube("metal", [((x, y - 0.012, z + 0.64 + 0.03 * i), 0.004, 0.004, 0.7, hand), ((x, y + 0.055, z + 0.64 + 0.03 * i), 0.004, 0.004, 0.9, hand)], 6)


def broadsword(m):
    grip(m, "R", 0.09, 0.08)
    blade(m, "R", 0.8, 0.05, -0.05, 0.009)
    hand, x, y, z = held("R")
    for i in range(4):
        m.ball("trim", (x, y + 0.05, z + 0.25 + 0.12 * i), (0.012, 0.018, 0.018), hand, (0.4, 1), 8)


def spear(m):
    hand, x, y, z = held("R")
    m.tube("wood", [((x, y, z - 0.75), 0.013, 0.013, 0.4, hand), ((x, y, z + 0.75), 0.013, 0.013, 0.9, hand)], 10)
    m.tube("sash", [((x, y, z + 0.68), 0.03, 0.034, 0.3, hand), ((x, y, z + 0.76), 0.016, 0.016, 0.9, hand)], 10)
    m.tube("blade", [((x, y, z + 0.75), 0.008, 0.014, 0.6, hand), ((x, y, z + 0.84), 0.008, 0.036, 0.9, hand), ((x, y, z + 1.05), 0.002, 0.003, 1, hand)], 8)


def vajra(m):
    """A ball between two crowns of prongs, which meet at their tips."""
    hand, x, y, z = held("R")
    m.tube("wood", [((x, y, z - 0.08), 0.014, 0.014, 0.5, hand), ((x, y, z + 0.08), 0.014, 0.014, 0.8, hand)], 10)
    m.ball("metal", (x, y, z), (0.03, 0.034, 0.034), hand, (0.4, 1), 14)
    for way in (1, -1):
        m.ball("metal", (x, y, z + 0.085 * way), (0.03, 0.03, 0.018), hand, (0.4, 1), 12)
        m.tube("blade", [((x, y, z + 0.08 * way), 0.011, 0.011, 0.6, hand), ((x, y, z + 0.22 * way), 0.012, 0.012, 0.8, hand), ((x, y, z + 0.33 * way), 0.002, 0.002, 1, hand)], 8)
        for aside, up in ((1, 0), (-1, 0), (0, 1), (0, -1)):
            m.tube("blade", [((x + aside * out, y + up * out, z + ahead * way), thick, thick, mix(0.4, 1, ahead / 0.3), hand)
                             for ahead, out, thick in ((0.09, 0.018, 0.01), (0.12, 0.062, 0.012), (0.17, 0.078, 0.012), (0.23, 0.058, 0.01), (0.285, 0.014, 0.004))], 7)


WEAPONS = {1: (sword, saber, rings), 2: (twin_blades, great_saber, lute), 3: (broadsword, spear, vajra)}


# Where an enhanced weapon glows: for each hand, how far ahead the middle of the blade is, and how long it is
BLADE_LIGHT = {"sword": {"R": (0.47, 0.78)}, "saber": {"R": (0.44, 0.72)}, "rings": {"R": (0.13, 0.3)}, "twin_blades": {"R": (0.33, 0.5), "L": (0.33, 0.5)},
               "great_saber": {"R": (0.56, 0.95)}, "lute": {"R": (0.35, 0.6)}, "broadsword": {"R": (0.48, 0.8)}, "spear": {"R": (0.9, 0.4)}, "vajra": {"R": (0, 0.6)}}


def light_places(weapon):
    """Seen from the hand's bone."""
    return [{"name": f"Light {i}", "at": [0.007 if side == "L" else -0.007, -0.042, round(0.005 + ahead, 3)], "scale": length} for i, (side, (ahead, length)) in enumerate(BLADE_LIGHT[weapon].items())]


def with_light(template, weapon):
    places = light_places(weapon)
    template["children"] += places
    return template | {"WeaponEnhanceEffectPosition": {"AttachTrans": [place["name"] for place in places]}}


def skeleton(tribe):
    """Its hands carry the light: the second tribe has weapons for both."""
    sides = "RLRL" if tribe == 2 else "RRRR"
    arms = []
    for side in "RL":
        below = [{"name": f"Light {i}"} for i, hand in enumerate(sides) if hand == side]
        for bone in ("Hand", "ForeArm", "UpperArm"):
            below = [{"name": f"Bip01 {side} {bone}", "children": below}]
        arms += below
    for bone in ("Bip01 Spine1", "Bip01 Spine", "Bip01"):
        arms = [{"name": bone, "children": arms}]
    return SKELETON | {"children": arms, "WeaponEnhanceEffectPosition": {"AttachTrans": [f"**/Light {i}" for i in range(4)]}}


# Files


def shape(name, *builds):
    m = Model(dict.fromkeys(COLUMNS, "#FFFFFF"))
    add_bones(m)
    for build in builds:
        build(m)
    m.save(SHAPES / f"{name}.glb", name, painted=False, afar=True)


def build_shapes():
    for gender, woman in (("man", False), ("woman", True)):
        shape(f"tunic_{gender}", lambda m: gown(m, woman, 0.62, 0.05))
        shape(f"robe_{gender}", lambda m: gown(m, woman, 0.3, 0.085))
        shape(f"armour_{gender}", lambda m: gown(m, woman, 0.28, 0.075, guards=True))
        shape(f"coat_{gender}", lambda m: gown(m, woman, 0.66, 0.05, fur=True), lambda m: legs(m, True))
        shape(f"shroud_{gender}", lambda m: gown(m, woman, 0.1, 0.12), lambda m: legs(m, False))
        # A castle's costume covers the head, too
        shape(f"uniform_{gender}", lambda m: gown(m, woman, 0.66, 0.05, fur=True, guards=True), lambda m: legs(m, True), helmet)
        shape(f"fighter_{gender}", lambda m: gown(m, woman, 0.66, 0.05, guards=True), lambda m: legs(m, True), hood)
        shape(f"champion_{gender}", lambda m: gown(m, woman, 0.1, 0.12, guards=True), lambda m: legs(m, True), lambda m: face(m, woman, 2))
        shape(f"cap_{gender}", cap, lambda m: hair_below(m, woman))
        shape(f"straw_hat_{gender}", straw_hat, lambda m: hair_below(m, woman))
        for kind in range(1, 5):
            shape(f"face_{gender}_{kind}", lambda m: face(m, woman, kind))
            shape(f"hair_{gender}_{kind}", lambda m: hair(m, woman, kind))
    shape("legs", lambda m: legs(m, False))
    shape("greaves", lambda m: legs(m, True))
    shape("cape", cape)
    shape("game_master", lambda m: gown(m, False, 0.1, 0.12, guards=True), lambda m: legs(m, False), lambda m: face(m, False, 3), lambda m: hair(m, False, 3))
    for weapon in (weapon for weapons in WEAPONS.values() for weapon in weapons):
        shape(weapon.__name__, weapon)
    for tribe in TRIBES:
        for quality in QUALITIES:
            (SHAPES / f"tribe_{tribe}_{quality}.png").write_bytes(Model(colours(tribe, quality)).picture)
    for name, colour in HAIRS.items():
        (SHAPES / f"{name.lower()}.png".replace(" ", "_")).write_bytes(Model({name: colour}).picture)


def build_skeleton():
    bones = Model({})
    add_bones(bones)
    bones.clip("idle_man", 4, idle)
    bones.clip("idle_woman", 4, idle_woman)
    bones.clip("strike", 1.1, blend([(0, STAND), (0.3, DRAWN), (0.5, STRUCK), (0.7, STRUCK), (1, STAND)]), loop=False)
    bones.clip("double_strike", 1.6, blend([(0, STAND), (0.2, DRAWN), (0.32, STRUCK), (0.5, DRAWN), (0.64, STRUCK), (0.8, STRUCK), (1, STAND)]), loop=False)
    bones.clip("raise", 2, blend([(0, STAND), (0.15, LOADED), (0.35, RAISED), (0.75, RAISED), (1, STAND)]), loop=False)
    add_actions(bones)
    bones.save(SHAPES / "skeleton.glb", "skeleton")


ARMOURS = {0: ("tunic", "plain"), 1: ("tunic", "worn"), 2: ("robe", "iron"), 3: ("armour", "peaks"), 21: ("robe", "peaks"), 25: ("robe", "peaks"),
           34: ("robe", "peaks"), 44: ("armour", "peaks")}
SHOES = {0: ("legs", "plain"), 1: ("legs", "worn"), 2: ("greaves", "iron"), 3: ("greaves", "peaks"), 21: ("legs", "peaks"), 44: ("greaves", "peaks")}
FESTIVE = 15, 14  # the one hat that brings an effect
BLADES = {1: "worn", 2: "iron", 3: "peaks", 4: "peaks", 21: "iron", 44: "peaks"}


def straw_hats(gender):
    """Everybody may wear them, and vagabonds always do."""
    yield (15, 998), (f"straw_hat_{gender}", "worn")
    yield (15, 999), (f"straw_hat_{gender}", "peaks")


def parts(tribe, gender):
    """(kind, number) and what it looks like: a shape and a quality."""
    for kind in range(1, 5):
        yield (1, kind), (f"hair_{gender}_{kind}", "peaks")
        yield (2, kind), (f"face_{gender}_{kind}", "peaks")
    for number, (armour, quality) in ARMOURS.items():
        yield (3, number), (f"{armour}_{gender}", quality)
    for number, look in SHOES.items():
        yield (4, number), look
    for weapon, build in enumerate(WEAPONS.get(tribe, ())):
        for number, quality in BLADES.items():
            yield (5 + weapon, number), (build.__name__, quality)
    yield (10, 1), ("cape", "peaks")
    yield (15, 51), (f"cap_{gender}", "peaks")
    yield FESTIVE, (f"cap_{gender}", "peaks")
    yield from straw_hats(gender)
    yield (16, 4), (f"coat_{gender}", "iron")
    yield (16, 5), (f"shroud_{gender}", "plain")
    yield (16, 6), (f"uniform_{gender}", "peaks")  # who holds a castle: the guild's master, and its members
    yield (16, 7), (f"uniform_{gender}", "worn")
    yield (16, 11), (f"fighter_{gender}", "peaks")  # on a battle field all look alike
    yield (16, 10), (f"champion_{gender}", "peaks")  # the best of a battle field: all but the hair


def vagabond_parts(gender):
    """Vagabonds have their own clothes and hats; all else is their first tribe's."""
    for number, (armour, quality) in ARMOURS.items():
        yield (3, number), (f"{armour}_{gender}", quality)
    for number, look in SHOES.items():
        yield (4, number), look
    yield (15, 0), (f"straw_hat_{gender}", "worn")
    yield from straw_hats(gender)


def write(bundle, name, template):
    folder = CONTENT / "bundles" / bundle
    folder.mkdir(exist_ok=True)
    (folder / name).write_text(json.dumps({"name": name.split(".")[0]} | template if name.endswith(".prefab") else template) + "\n")


SKELETON = {"use": "models/people/skeleton", "PlayerCharSkeleton": {"Bip01": "Bip01"}}


def painted(made, tribe, quality):
    surface = {"texture": f"models/people/tribe_{tribe}_{quality}"}
    return simpler_afar({"use": f"models/people/{made}", "children": [{"name": "Body", "SkinnedRenderer": {"surfaces": [surface]}}]}, "VDActorLOD")


def with_hair(template):
    """A hat shows the first colour until its wearer's is known."""
    template["children"] += [{"name": name, "active": name == "Hair 1",
                              "SkinnedRenderer": {"surfaces": [{"texture": f"models/people/{name.lower().replace(' ', '_')}"}]}} for name in HAIRS]
    return template


def on_head(template):
    """A part that hangs on the wearer's head: its own head lies where the part does."""
    template["children"].append({"name": "Bip01", "at": [0, 0.96 - 1.54, -0.01]})
    return template


def festive(template):
    """Sparks that stay around the wearer's head."""
    sparks = {"texture": "effects/star", "glows": True, "rate": 18, "life": [0.5, 1], "area": [0.2, 0.08, 0.2], "rim": True, "speed": [0.05, 0.2], "gravity": 0.3, "size": [0.08, 0.17], "sizes": [0, 1, 0],
              "colors": ["#FFFFFF", "#FFD060"]}
    template["children"].append({"name": "sparks", "PCPartsFx": {"ParentBone": "/**/Bip01 Head"}, "children": [{"name": "around", "at": [0, 0.24, 0], "ParticleEffect": sparks}]})
    return template


def write_parts(bundle, prefix, tribe, looks):
    for (kind, number), (made, quality) in looks:
        part = painted(made, tribe, quality)
        if (kind, number) == FESTIVE:
            part = festive(part)
        if made in BLADE_LIGHT:
            part = with_light(part, made)
        write(bundle, f"{prefix}_{kind:03}_{number:03}.prefab", with_hair(part) if kind == 15 else part)


MOTIONS = {73: "strike", 74: "double_strike", 75: "raise"}


def write_bundles():
    for old in CONTENT.glob("bundles/c_00*"):
        shutil.rmtree(old)
    for tribe in (1, 2, 3):
        for number, gender in ((1, "man"), (2, "woman")):
            look = f"{tribe:03}_{number:03}"
            write(f"c_{look}_skin", f"C_{look}_000_000.prefab", skeleton(tribe))
            write_parts(f"c_{look}_skin", f"C_{look}", tribe, parts(tribe, gender))
            write(f"c_{look}_skin", f"C_{look}_015_021.prefab", on_head(painted(f"hair_{gender}_4", tribe, "peaks")))
            write_parts(f"c_{look}_001_skin", f"C_{look}_001", 4, vagabond_parts(gender))
            write(f"c_{look}_motion", "A_002.anim", {"model": "models/people/skeleton", "clip": f"idle_{gender}"})
            for weapon in range(3):
                for motion, clip in MOTIONS.items():
                    write(f"c_{look}_motion", f"A_{motion + 10 * weapon:03}.anim", {"model": "models/people/skeleton", "clip": clip})
            for clip, _, _, whose, _, action in plain_attacks():
                if whose == tribe:
                    write(f"c_{look}_motion", f"A_{action:03}.anim", {"model": "models/people/skeleton", "clip": clip})
    for name, *_ in ACTIONS + RIDING + RIDING_ATTACKS:
        (CONTENT / "resources/motions" / f"{name}.anim").write_text(json.dumps({"model": "models/people/skeleton", "clip": name}) + "\n")
    write("c_woonyoung", "C_woonyoung_000.prefab", SKELETON)
    write("c_woonyoung", "C_woonyoung_001.prefab", painted("game_master", 1, "plain"))



if __name__ == "__main__":
    SHAPES.mkdir(exist_ok=True)
    build_shapes()
    build_skeleton()
    write_bundles()
    print(sum(file.stat().st_size for file in SHAPES.iterdir()), "bytes of shapes")
