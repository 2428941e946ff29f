"""Monsters that do not go on four legs: a snake, a ghost around a lantern, a guardian of stone, and robbers."""

import math

from actions import BREATHING, GUARD, HURT
from beast import SIDES, between
from figure import DRAWN, FALLING, JOLT, LOADED, LYING, RAISED, SINKING, STAND, STRUCK, add_bones, blend, run, wave
from make_people import CHEST, COLUMNS, HEAD, SPINE, enlarged, face, gown, hair, held, legs, quiver, saber
from shapes import Model, mix, turn

# The snake: its front third stands up from the ground, the rest follows in waves.

JOINTS = 7  # that lie


def snake():
    m = Model({"dark": "#1E1B22", "white": "#F6F2EA", "skin": "#5FB52E", "back": "#14532E", "belly": "#F2E27A", "eye": "#F5B820", "mouth": "#B8434E"})
    m.bone("Bip01", (0, 0.09, 0))
    for i, place in enumerate(((0, 0.16, 0.1), (0, 0.36, 0.14), (0, 0.6, 0.08))):
        m.bone(f"Neck{i + 1}", place, f"Neck{i}" if i else "Bip01")
    m.bone("Head", (0, 0.82, 0.1), "Neck3")
    m.bone("Jaw", (0, 0.8, 0.14), "Head")
    for i in range(JOINTS):
        m.bone(f"Tail{i + 1}", (0, 0.09, -0.05 - 0.2 * i), f"Tail{i}" if i else "Bip01")

    def lying(place):
        joint = min(max((-place[2] - 0.05) / 0.2, 0), JOINTS - 1)
        part = joint - int(joint)
        return {f"Tail{int(joint) + 1}": 1 - part} | ({f"Tail{int(joint) + 2}": part} if part else {})

    width = 0.085
    tail = [((0, 0.088 * min(1, 0.35 + w * 8), -0.05 - 0.1 * i), w, w * 0.9, between(0, 0.2), lying) for i, w in
            enumerate([width * min(1, (15 - i) / 9) for i in range(15)] + [0.004])]
    neck = [((0, 0.09, -0.05), width, width * 0.9, 0.5, {"Tail1": 1, "Bip01": 1}), ((0, 0.11, 0.06), width, width, 0.5, {"Bip01": 1}), ((0, 0.2, 0.135), width * 0.95, width * 0.95, 0.55, {"Neck1": 1}),
            ((0, 0.36, 0.14), width * 0.95, width * 0.85, 0.65, {"Neck1": 1, "Neck2": 1}), ((0, 0.5, 0.11), 0.13, 0.06, 0.75, {"Neck2": 1}), ((0, 0.62, 0.08), 0.155, 0.052, 0.85, {"Neck2": 1, "Neck3": 1}),
            ((0, 0.74, 0.08), 0.12, 0.058, 0.9, {"Neck3": 1}), ((0, 0.82, 0.1), 0.07, 0.062, 0.95, {"Neck3": 1, "Head": 1}), ((0, 0.87, 0.13), 0.06, 0.06, 1, {"Head": 1})]
    m.tube("skin", tail, 14, across=(1, 0, 0), closed=(False, True))
    m.tube("skin", neck, 16, across=(1, 0, 0))
    for i in range(7):  # saddles along the back
        z, w = -0.15 - 0.2 * i, width * min(1, (13 - 2 * i) / 9)
        if w > 0.015:
            m.ball("back", (0, 0.088 * min(1, 0.35 + w * 8) + w * 0.5, z), (w * 0.75, w * 0.52, 0.062), lying, (0.3, 0.8), 10)
    for i, (y, z, w) in enumerate(((0.2, 0.19, 0.07), (0.29, 0.2, 0.068), (0.38, 0.2, 0.07), (0.47, 0.165, 0.085), (0.56, 0.135, 0.105), (0.65, 0.12, 0.108), (0.74, 0.125, 0.08))):  # plates of the belly
        bone = {f"Neck{1 + i // 3 if i < 6 else 3}": 1}
        m.ball("belly", (0, y, z), (w, 0.062, 0.02), bone, (0.5, 1), 12)
    for x in (1, -1):
        m.ball("back", (0.09 * x, 0.63, 0.035), (0.032, 0.05, 0.014), {"Neck2": 1, "Neck3": 1}, (0.3, 0.8), 10)
    m.tube("skin", [((0, 0.87, 0.07), 0.04, 0.03, 0.6, {"Head": 1}), ((0, 0.885, 0.12), 0.082, 0.052, 0.8, {"Head": 1}), ((0, 0.885, 0.2), 0.08, 0.046, 0.9, {"Head": 1}), ((0, 0.872, 0.29), 0.052, 0.032, 0.95, {"Head": 1}),
                    ((0, 0.868, 0.335), 0.024, 0.018, 1, {"Head": 1})], 14, across=(1, 0, 0))
    m.tube("belly", [((0, 0.845, 0.1), 0.05, 0.02, 0.4, {"Jaw": 1}), ((0, 0.838, 0.2), 0.066, 0.018, 0.5, {"Jaw": 1}), ((0, 0.838, 0.31), 0.036, 0.012, 0.6, {"Jaw": 1})], 12, across=(1, 0, 0))
    m.tube("mouth", [((0, 0.85, 0.13), 0.05, 0.008, 0.5, {"Jaw": 1}), ((0, 0.85, 0.28), 0.036, 0.006, 0.8, {"Jaw": 1})], 10, across=(1, 0, 0))
    for x in (1, -1):
        m.tube("mouth", [((0, 0.852, 0.3), 0.005, 0.004, 0.8, {"Jaw": 1}), ((0, 0.848, 0.39), 0.005, 0.004, 0.8, {"Jaw": 1}), ((0.022 * x, 0.85, 0.43), 0.002, 0.002, 0.9, {"Jaw": 1})], 5)
        m.tube("white", [((0.024 * x, 0.862, 0.3), 0.006, 0.006, 0.8, {"Head": 1}), ((0.024 * x, 0.815, 0.296), 0.001, 0.001, 1, {"Head": 1})], 5)
        m.ball("eye", (0.062 * x, 0.905, 0.215), (0.018, 0.02, 0.022), {"Head": 1}, (0.7, 1), 10)
        m.ball("dark", (0.072 * x, 0.907, 0.222), (0.01, 0.018, 0.007), {"Head": 1}, (0.2, 0.4), 8)
        m.tube("back", [((0.04 * x, 0.93, 0.25), 0.01, 0.008, 0.6, {"Head": 1}), ((0.076 * x, 0.932, 0.18), 0.012, 0.009, 0.6, {"Head": 1})], 6)
    return m, snake_motions()


def snake_motions():
    def glide(t, wide, times=1, **neck):
        """A wave runs down the body."""
        pose = {f"Tail{i + 1}": (turn(0, wide * (1 if i else 0.5) * wave(t, -0.16 * i, times), 0), None) for i in range(JOINTS)}
        return pose | {bone: (turn(*angles), None) for bone, angles in neck.items()}

    def idle(t):
        sway, breath = wave(t), wave(t, times=2)
        return glide(t, 22, 1, Neck1=(2 * breath, 5 * sway, 0), Neck2=(3 * breath, 0, 5 * sway), Neck3=(-4 * breath, 6 * sway, 3 * sway), Head=(2 + 3 * wave(t, 0.2, 2), 8 * wave(t, 0.1), 0),
                     Jaw=(6 + 6 * max(0, wave(t, 0.3, 3)), 0, 0))

    def moving(forward):
        return lambda t: glide(t, 34, 1, Bip01=(0, 10 * wave(t), 0), Neck1=(forward, -8 * wave(t), 0), Neck2=(forward * 0.3, 0, 3 * wave(t)), Neck3=(-forward * 0.5, 0, 0), Head=(-forward * 0.7, 3 * wave(t), 0))

    curled = {f"Tail{i + 1}": (0, 42 if i % 4 < 2 else -42, 0) for i in range(JOINTS)}
    stand = {f"Tail{i + 1}": (0, 22 * math.sin(-0.32 * math.pi * i), 0) for i in range(JOINTS)} | {"Neck1": (0, 0, 0), "Neck2": (0, 0, 0), "Neck3": (0, 0, 0), "Head": (2, 0, 0), "Jaw": (6, 0, 0), "Bip01": (0, 0, 0), "shift": (0, 0, 0)}
    coil = stand | curled | {"Neck1": (-34, 0, 0), "Neck2": (-16, 0, 0), "Neck3": (30, 0, 0), "Head": (22, 0, 0), "Jaw": (20, 0, 0), "shift": (0, 0, -0.1)}
    strike = stand | {"Neck1": (52, 0, 0), "Neck2": (22, 0, 0), "Neck3": (-22, 0, 0), "Head": (-48, 0, 0), "Jaw": (58, 0, 0), "shift": (0, 0, 0.42)}
    snap = strike | {"Jaw": (4, 0, 0), "Head": (-36, 0, 12)}
    thrown = stand | {"Neck1": (-42, 0, 10), "Neck2": (-24, 0, 0), "Neck3": (-14, 0, 8), "Head": (-20, 0, 0), "Jaw": (40, 0, 0), "shift": (0, 0.06, 0)}
    reared = thrown | {"Neck1": (-10, 20, 22), "Neck2": (-20, 0, 20), "Head": (-30, 0, 20)}
    dead = stand | {"Neck1": (88, 24, 0), "Neck2": (2, 0, -30), "Neck3": (0, 0, 24), "Head": (-8, 30, 30), "Jaw": (26, 0, 0), "shift": (0, -0.04, 0)}
    limp = dead | {"Neck1": (80, 24, 0), "Head": (-2, 30, 30)}
    hidden = stand | curled | {"Neck1": (50, 0, 0), "Neck2": (40, 0, 0), "Neck3": (30, 0, 0), "shift": (0, -1, 0)}
    return [
        (1, 1, blend([(0, hidden), (0.5, coil | {"shift": (0, 0, 0)}), (0.75, reared), (1, stand)]), False),
        (2, 3, idle, True), (3, 1.1, moving(6), True), (4, 0.6, moving(26), True),
        (5, 1, blend([(0, stand), (0.26, coil), (0.4, strike), (0.5, snap), (0.62, snap), (1, stand)]), False),
        (6, 1, blend([(0, stand), (0.16, thrown), (0.45, coil), (0.7, coil), (1, stand)]), False),
        (7, 1.5, blend([(0, stand), (0.25, reared), (0.5, dead), (0.6, limp), (0.7, dead), (1, dead)]), False),
    ]


# The ghost: white clothes without feet, long black hair, and the lantern that it hugs. The light itself is in its template.


def ghost():
    m = Model({"dark": "#14131A", "cloth": "#E9EEF4", "shadow": "#8FB4C8", "hair": "#1B1A24", "skin": "#DCE6EC", "eye": "#7CF2E4", "frame": "#8A2F24", "sash": "#B9313A"})
    m.bone("Bip01", (0, 1.05, 0))
    m.bone("Chest", (0, 1.3, 0), "Bip01")
    m.bone("Head", (0, 1.62, 0.02), "Chest")
    m.bone("Hem1", (0, 0.85, 0), "Bip01")
    m.bone("Hem2", (0, 0.55, -0.04), "Hem1")
    m.bone("Hem3", (0, 0.3, -0.12), "Hem2")
    m.bone("Lantern", (0, 1.3, 0.36), "Chest")
    for side, x in SIDES:
        m.bone(f"{side} Arm", (0.17 * x, 1.48, 0), "Chest")
        m.bone(f"{side} Fore", (0.27 * x, 1.28, 0.12), f"{side} Arm")
    body, chest, head = {"Bip01": 1}, {"Chest": 1}, {"Head": 1}
    hems = [{"Hem3": 1}, {"Hem3": 1}, {"Hem2": 1}, {"Hem2": 1, "Hem1": 1}, {"Hem1": 1}, body, body | chest, chest, chest, chest]
    rings = [(0.06, -0.3, 0.004), (0.16, -0.2, 0.07), (0.34, -0.12, 0.14), (0.56, -0.05, 0.2), (0.8, -0.01, 0.22), (1.03, 0, 0.19), (1.18, 0, 0.155), (1.34, 0, 0.175), (1.47, 0, 0.15), (1.56, 0, 0.06)]
    m.tube("cloth", [((0, y, z), w, w * 0.8, mix(0.1, 0.95, y / 1.5), bones) for (y, z, w), bones in zip(rings, hems)], 20, (0, 1, 0))
    m.tube("sash", [((0, 1.15, 0), 0.168, 0.134, 0.5, body | chest), ((0, 1.22, 0), 0.166, 0.133, 0.9, chest)], 18, (0, 1, 0))
    for i in range(9):  # the torn hem
        angle = 2 * math.pi * i / 9
        x, z = math.sin(angle), math.cos(angle)
        m.tube("shadow", [((x * 0.2, 0.62, z * 0.16 - 0.05), 0.05, 0.03, 0.7, {"Hem1": 1, "Hem2": 1}), ((x * 0.2, 0.34 + 0.05 * (i % 3), z * 0.16 - 0.09), 0.035, 0.02, 0.4, {"Hem2": 1}),
                          ((x * 0.15, 0.1 + 0.07 * (i % 3), z * 0.12 - 0.2), 0.003, 0.003, 0.1, {"Hem3": 1})], 7, (0, 1, 0))
    m.ball("skin", (0, 1.7, 0.02), (0.105, 0.125, 0.11), head, (0.5, 1), 16)
    m.ball("hair", (0, 1.73, -0.015), (0.128, 0.13, 0.125), head, (0.3, 1), 18)
    m.tube("hair", [((0, 0.86, -0.2), 0.03, 0.012, 0.1, body), ((0, 1.05, -0.19), 0.13, 0.035, 0.3, body | chest), ((0, 1.35, -0.165), 0.15, 0.05, 0.5, chest), ((0, 1.55, -0.11), 0.13, 0.065, 0.7, chest | head), ((0, 1.72, -0.06), 0.12, 0.07, 0.9, head)], 16, (0, 1, 0))
    for x, low, wide in ((0.085, 1.16, 0.036), (-0.085, 1.2, 0.036), (-0.045, 1.3, 0.04), (0.1, 1.34, 0.03), (-0.1, 1.4, 0.03)):  # over the face, but for one eye
        m.tube("hair", [((x * 1.1, low, 0.135), 0.004, 0.004, 0.1, chest), ((x * 1.15, mix(low, 1.7, 0.35), 0.15), wide * 0.7, 0.014, 0.4, chest | head), ((x, 1.66, 0.125), wide, 0.018, 0.7, head), ((x * 0.7, 1.8, 0.08), wide, 0.03, 1, head)], 8, (0, 1, 0))
    for x, size in ((0.033, 1), (-0.04, 0.6)):
        m.ball("dark", (x, 1.7, 0.122), (0.024 * size, 0.03 * size, 0.01), head, (0.1, 0.3), 10)
        m.ball("eye", (x, 1.7, 0.13), (0.013 * size, 0.017 * size, 0.008), head, (1, 1), 10)
    m.ball("dark", (0.01, 1.625, 0.122), (0.018, 0.022, 0.008), head, (0.1, 0.3), 10)
    for side, x in SIDES:
        arm, fore = {f"{side} Arm": 1}, {f"{side} Fore": 1}
        m.tube("cloth", [((0.12 * x, 1.49, 0), 0.05, 0.055, 0.9, chest | arm), ((0.19 * x, 1.42, 0.03), 0.06, 0.06, 0.8, arm), ((0.26 * x, 1.28, 0.12), 0.07, 0.075, 0.6, arm | fore), ((0.2 * x, 1.24, 0.25), 0.075, 0.115, 0.5, fore), ((0.15 * x, 1.22, 0.32), 0.075, 0.14, 0.35, fore)], 14)
        m.tube("shadow", [((0.2 * x, 1.17, 0.24), 0.05, 0.07, 0.4, fore), ((0.19 * x, 0.96, 0.27), 0.036, 0.05, 0.3, fore), ((0.2 * x, 0.78, 0.24), 0.004, 0.006, 0.1, fore)], 8, (0, 1, 0))
        m.ball("skin", (0.135 * x, 1.27, 0.37), (0.03, 0.045, 0.035), fore, (0.5, 1), 10)
    lantern = {"Lantern": 1}
    for y in (1.155, 1.445):
        m.tube("frame", [((0, y - 0.018, 0.36), 0.068, 0.068, 0.3, lantern), ((0, y + 0.018, 0.36), 0.068, 0.068, 0.9, lantern)], 14, (0, 1, 0))
    for i in range(6):
        angle = 2 * math.pi * i / 6
        points = [(1.17, 0.066), (1.24, 0.117), (1.3, 0.127), (1.36, 0.117), (1.43, 0.066)]
        m.tube("frame", [((math.sin(angle) * w, y, 0.36 + math.cos(angle) * w), 0.006, 0.006, 0.7, lantern) for y, w in points], 5, (0, 1, 0))
    m.tube("sash", [((0, 1.14, 0.36), 0.014, 0.014, 0.8, lantern), ((0, 0.98, 0.36), 0.022, 0.022, 0.3, lantern)], 8)
    return m, ghost_motions()


def ghost_motions():
    def hover(lean, lift, times=1):
        def at(t):
            bob = wave(t, times=times)
            pose = {"Bip01": (turn(lean, 3 * wave(t), 0), (0, lift + 0.06 * bob, 0)), "Head": (turn(8 - lean * 0.6, 6 * wave(t, 0.1), 5 * wave(t, 0.3)), None), "Chest": (turn(2 * bob, 0, 0), None),
                    "Lantern": (turn(4 * wave(t, 0.2, times), 0, 4 * wave(t)), None)}
            for i in range(1, 4):
                pose[f"Hem{i}"] = (turn(lean * 0.5 + 8 * wave(t, -0.14 * i, times), 0, 7 * wave(t, -0.14 * i)), None)
            for side, x in SIDES:
                pose[f"{side} Arm"] = (turn(3 * bob, 0, 3 * x * wave(t, 0.25)), None)
            return pose
        return at

    stand = {"Bip01": (0, 0, 0), "Chest": (0, 0, 0), "Head": (8, 0, 0), "Hem1": (0, 0, 0), "Hem2": (0, 0, 0), "Hem3": (0, 0, 0), "L Arm": (0, 0, 0), "R Arm": (0, 0, 0), "L Fore": (0, 0, 0), "R Fore": (0, 0, 0), "shift": (0, 0, 0)}
    drawn = stand | {"Bip01": (-14, 0, 0), "Chest": (-10, 0, 0), "Head": (22, 0, 0), "L Arm": (10, 0, 0), "R Arm": (10, 0, 0), "Hem1": (16, 0, 0), "Hem2": (14, 0, 0), "shift": (0, 0.12, -0.12)}
    thrust = stand | {"Bip01": (20, 0, 0), "Chest": (16, 0, 0), "Head": (-30, 0, 0), "L Arm": (-34, 0, 10), "R Arm": (-34, 0, -10), "Hem1": (20, 0, 0), "Hem2": (24, 0, 0), "Hem3": (20, 0, 0), "shift": (0, 0.05, 0.3)}
    thrown = stand | {"Bip01": (-30, 0, 14), "Chest": (-12, 0, 0), "Head": (-24, 0, 0), "L Arm": (-20, 0, 60), "R Arm": (-20, 0, -60), "Hem1": (-30, 0, 0), "Hem2": (-30, 0, 0), "shift": (0, 0.2, 0)}
    sunk = stand | {"Bip01": (40, 0, 0), "Chest": (34, 0, 0), "Head": (40, 0, 0), "Hem1": (-60, 0, 0), "Hem2": (-40, 0, 0), "Hem3": (-30, 0, 0), "L Arm": (-10, 0, 20), "R Arm": (-10, 0, -20), "shift": (0, -0.62, 0.1)}
    flat = sunk | {"Bip01": (74, 0, 0), "Chest": (12, 0, 0), "Head": (10, 0, 20), "Hem1": (4, 0, 0), "Hem2": (0, 0, 0), "Hem3": (0, 0, 0), "L Arm": (-50, 0, 30), "R Arm": (-60, 0, -30), "shift": (0, -0.86, 0)}
    buried = stand | {"Bip01": (0, -180, 0), "L Arm": (-20, 0, 20), "R Arm": (-20, 0, -20), "shift": (0, -2.1, 0)}
    return [
        (1, 1, blend([(0, buried), (0.6, stand | {"Bip01": (0, -30, 0), "shift": (0, 0.3, 0)}), (1, stand)]), False),
        (2, 3, hover(0, 0), True), (3, 1.6, hover(10, 0), True), (4, 1, hover(30, 0.02, 2), True),
        (5, 1, blend([(0, stand), (0.25, drawn), (0.4, thrust), (0.6, thrust), (1, stand)]), False),
        (6, 1, blend([(0, stand), (0.18, thrown), (0.5, drawn), (1, stand)]), False),
        (7, 1.5, blend([(0, stand), (0.2, thrown), (0.5, sunk), (0.75, flat), (1, flat)]), False),
    ]


# The guardian: a carved pillar that has grown arms and legs


def guardian():
    m = Model({"dark": "#2A2B2E", "stone": "#9C9A90", "light": "#C4C0B2", "moss": "#6C8E46", "eye": "#FF9A3C"})
    m.bone("Bip01", (0, 0.85, 0))
    m.bone("Chest", (0, 1.25, 0), "Bip01")
    m.bone("Head", (0, 1.85, 0), "Chest")
    for side, x in SIDES:
        m.bone(f"{side} Arm", (0.52 * x, 1.68, 0), "Chest")
        m.bone(f"{side} Fore", (0.72 * x, 1.2, 0.02), f"{side} Arm")
        m.bone(f"{side} Thigh", (0.24 * x, 0.8, 0), "Bip01")
        m.bone(f"{side} Foot", (0.27 * x, 0.42, 0), f"{side} Thigh")
    body, chest, head = {"Bip01": 1}, {"Chest": 1}, {"Head": 1}
    up = (0, 1, 0)
    m.tube("stone", [((0, 0.68, 0), 0.3, 0.25, 0.1, body), ((0, 0.8, 0), 0.4, 0.33, 0.3, body), ((0, 1.1, 0), 0.42, 0.34, 0.5, body | chest), ((0, 1.5, 0), 0.5, 0.38, 0.7, chest), ((0, 1.78, 0), 0.46, 0.36, 0.85, chest), ((0, 1.9, 0), 0.3, 0.26, 0.9, chest)], 10, up)
    m.tube("light", [((0, 0.99, 0), 0.43, 0.35, 0.3, body), ((0, 1.08, 0), 0.435, 0.355, 0.8, body)], 10, up)  # a carved belt
    for x in (1, -1):  # hands carved on the belly, as on all of their kind
        m.ball("light", (0.13 * x, 1.26 + 0.05 * x, 0.35), (0.15, 0.055, 0.05), chest, (0.3, 0.9), 10)
    m.tube("stone", [((0, 1.84, 0), 0.26, 0.25, 0.3, head), ((0, 1.95, 0.01), 0.34, 0.32, 0.5, head), ((0, 2.2, 0.01), 0.35, 0.33, 0.75, head), ((0, 2.42, 0), 0.33, 0.31, 0.9, head), ((0, 2.5, 0), 0.28, 0.26, 1, head)], 12, up)
    m.tube("stone", [((0, 2.42, 0), 0.44, 0.42, 0.2, head), ((0, 2.47, 0), 0.45, 0.43, 0.6, head), ((0, 2.52, 0), 0.32, 0.3, 0.8, head), ((0, 2.7, 0), 0.28, 0.26, 0.95, head), ((0, 2.78, 0), 0.14, 0.13, 1, head)], 12, up)  # the hat
    m.ball("moss", (0.05, 2.735, -0.02), (0.25, 0.075, 0.22), head, (0.3, 1), 12)
    m.ball("moss", (-0.36, 1.76, -0.02), (0.2, 0.1, 0.24), chest, (0.3, 1), 12)
    m.ball("moss", (0.22, 1.72, -0.26), (0.18, 0.2, 0.1), chest, (0.3, 1), 12)
    for x in (1, -1):
        m.ball("light", (0.145 * x, 2.25, 0.29), (0.13, 0.125, 0.1), head, (0.4, 1), 14)
        m.ball("dark", (0.145 * x, 2.25, 0.35), (0.08, 0.082, 0.056), head, (0.2, 0.4), 12)
        m.ball("eye", (0.145 * x, 2.25, 0.385), (0.046, 0.048, 0.03), head, (0.9, 1), 10)
        m.tube("stone", [((0.03 * x, 2.33, 0.34), 0.04, 0.04, 0.6, head), ((0.14 * x, 2.385, 0.33), 0.045, 0.045, 0.9, head), ((0.27 * x, 2.36, 0.22), 0.03, 0.03, 0.7, head)], 7)
        m.ball("stone", (0.35 * x, 2.16, 0), (0.05, 0.17, 0.075), head, (0.2, 0.9), 10)
    m.tube("light", [((0, 2.28, 0.33), 0.045, 0.03, 0.9, head), ((0, 2.14, 0.37), 0.075, 0.06, 0.7, head), ((0, 2.08, 0.36), 0.08, 0.05, 0.3, head)], 8, up)
    m.tube("dark", [((-0.16, 2.0, 0.31), 0.012, 0.04, 0.3, head), ((0, 1.97, 0.345), 0.012, 0.05, 0.3, head), ((0.16, 2.0, 0.31), 0.012, 0.04, 0.3, head)], 8)
    for x in (-0.11, -0.055, 0, 0.055, 0.11):
        m.tube("light", [((x, 2.01, 0.345 - abs(x) * 0.25), 0.022, 0.012, 0.9, head), ((x, 1.965, 0.355 - abs(x) * 0.25), 0.016, 0.01, 0.7, head)], 6, up)
    for side, x in SIDES:
        arm, fore, thigh, foot = ({f"{side} {part}": 1} for part in ("Arm", "Fore", "Thigh", "Foot"))
        m.ball("stone", (0.58 * x, 1.66, 0), (0.2, 0.2, 0.21), arm, (0.2, 1), 9)
        m.tube("stone", [((0.62 * x, 1.6, 0), 0.13, 0.14, 0.6, arm), ((0.7 * x, 1.24, 0.01), 0.12, 0.13, 0.3, arm)], 7)
        m.tube("stone", [((0.7 * x, 1.26, 0.01), 0.12, 0.13, 0.8, fore), ((0.75 * x, 1.02, 0.04), 0.18, 0.19, 0.6, fore), ((0.77 * x, 0.78, 0.06), 0.2, 0.2, 0.4, fore), ((0.77 * x, 0.62, 0.07), 0.14, 0.15, 0.15, fore)], 8)
        m.tube("light", [((0.735 * x, 1.06, 0.035), 0.185, 0.195, 0.3, fore), ((0.73 * x, 1.12, 0.03), 0.17, 0.18, 0.8, fore)], 8)
        m.tube("stone", [((0.22 * x, 0.84, 0), 0.17, 0.18, 0.5, thigh), ((0.26 * x, 0.46, 0), 0.16, 0.17, 0.3, thigh)], 8)
        m.tube("stone", [((0.26 * x, 0.48, 0), 0.17, 0.18, 0.6, foot), ((0.28 * x, 0.2, 0.02), 0.2, 0.22, 0.35, foot), ((0.28 * x, 0.07, 0.05), 0.215, 0.27, 0.2, foot), ((0.28 * x, 0, 0.05), 0.17, 0.22, 0.05, foot)], 8, (0, -1, 0))
    return m, guardian_motions()


def guardian_motions():
    def stand_up(t):
        breath = wave(t)
        return {"Bip01": (turn(), (0, -0.015 + 0.012 * breath, 0)), "Chest": (turn(2 + 1.5 * breath, 2 * wave(t, 0.2), 0), None), "Head": (turn(2 * breath, 10 * wave(t, 0.1), 0), None),
                "L Arm": (turn(2 * breath, 0, 5 + 2 * breath), None), "R Arm": (turn(2 * breath, 0, -5 - 2 * breath), None), "L Fore": (turn(-12, 0, 0), None), "R Fore": (turn(-12, 0, 0), None)}

    def stomp(reach):
        def at(t):
            step = wave(t)
            pose = {"Bip01": (turn(reach * 0.15, 6 * step, 5 * step), (0, -0.03 + 0.05 * abs(step), 0)), "Chest": (turn(reach * 0.3, -12 * step, -4 * step), None), "Head": (turn(-reach * 0.3, 6 * step, 0), None)}
            for side, x in SIDES:
                swing = reach * x * step
                pose[f"{side} Thigh"] = (turn(-swing, 0, 0), None)
                pose[f"{side} Foot"] = (turn(swing * 0.5 + reach * max(0, x * wave(t, -0.25)), 0, 0), None)
                pose[f"{side} Arm"] = (turn(swing * 1.1, 0, 8 * x), None)
                pose[f"{side} Fore"] = (turn(-20, 0, 0), None)
            return pose
        return at

    stand = {"Bip01": (0, 0, 0), "Chest": (2, 0, 0), "Head": (0, 0, 0), "L Arm": (0, 0, 5), "R Arm": (0, 0, -5), "L Fore": (-12, 0, 0), "R Fore": (-12, 0, 0), "shift": (0, 0, 0), "L Thigh": (0, 0, 0), "R Thigh": (0, 0, 0), "L Foot": (0, 0, 0), "R Foot": (0, 0, 0)}
    raised = stand | {"Bip01": (-6, 0, 0), "Chest": (-14, 0, 0), "Head": (-6, 0, 0), "L Arm": (-168, 0, 4), "R Arm": (-168, 0, -4), "L Fore": (-26, 0, 0), "R Fore": (-26, 0, 0), "shift": (0, 0.04, -0.06)}
    slam = stand | {"Bip01": (18, 0, 0), "Chest": (38, 0, 0), "Head": (-34, 0, 0), "L Arm": (-74, 0, -6), "R Arm": (-74, 0, 6), "L Fore": (-10, 0, 0), "R Fore": (-10, 0, 0), "shift": (0, -0.14, 0.2),
                    "L Thigh": (-52, 0, 0), "L Foot": (40, 0, 0), "R Thigh": (0, 0, 0), "R Foot": (14, 0, 0)}
    pushed = stand | {"Bip01": (-14, 0, 6), "Chest": (-12, 0, 0), "Head": (-16, 0, 0), "L Arm": (-30, 0, 40), "R Arm": (-20, 0, -44), "L Thigh": (-24, 0, 0), "R Thigh": (16, 0, 0), "shift": (0, 0, -0.1)}
    knees = stand | {"Bip01": (6, 0, 0), "Chest": (24, 0, 0), "Head": (26, 0, 0), "L Thigh": (-70, 0, 0), "L Foot": (94, 0, 0), "R Thigh": (-70, 0, 0), "R Foot": (94, 0, 0), "L Arm": (-10, 0, 14), "R Arm": (-10, 0, -14), "shift": (0, -0.38, 0)}
    fallen = stand | {"Bip01": (84, 0, 0), "Chest": (2, 0, 0), "Head": (-8, 20, 0), "L Arm": (-120, 0, 40), "R Arm": (-20, 0, -40), "L Thigh": (4, 0, 8), "R Thigh": (-6, 0, -8), "shift": (0, -0.5, 0.5)}
    jolt = fallen | {"Bip01": (80, 0, 0), "shift": (0, -0.45, 0.5)}
    sleeping = stand | {"L Arm": (0, 0, 0), "R Arm": (0, 0, 0), "Head": (30, 0, 0), "shift": (0, -2.9, 0)}
    return [
        (1, 1, blend([(0, sleeping), (0.7, knees), (1, stand)]), False),
        (2, 4, stand_up, True), (3, 1.4, stomp(22), True), (4, 0.8, stomp(36), True),
        (5, 1, blend([(0, stand), (0.27, raised), (0.4, slam), (0.62, slam), (1, stand)]), False),
        (6, 1, blend([(0, stand), (0.2, pushed), (0.55, pushed), (1, stand)]), False),
        (7, 1.5, blend([(0, stand), (0.3, knees), (0.42, knees), (0.62, fallen), (0.7, jolt), (0.78, fallen), (1, fallen)]), False),
    ]


# Robbers: people who hide their faces


@enlarged
def mask(m):
    m.tube("sash", [((0, 1.5, 0.03), 0.04, 0.05, 0.2, HEAD), ((0, 1.545, 0.035), 0.07, 0.078, 0.4, HEAD), ((0, 1.6, 0.022), 0.1, 0.108, 0.7, HEAD), ((0, 1.645, 0.014), 0.115, 0.122, 0.95, HEAD)], 18, (0, 1, 0))
    m.ball("sash", (0.03, 1.63, -0.12), (0.035, 0.03, 0.025), HEAD, (0.4, 1), 8)
    for x in (1, -1):
        m.tube("sash", [((0.03, 1.63, -0.12), 0.02, 0.008, 0.9, HEAD), ((0.03 + 0.04 * x, 1.5, -0.16), 0.018, 0.006, 0.4, HEAD)], 6)


def fur_vest(m):
    m.tube("inner", [((0, 1.06, 0), 0.168, 0.138, 0.2, SPINE), ((0, 1.18, 0), 0.176, 0.14, 0.5, SPINE | CHEST), ((0, 1.3, 0.004), 0.206, 0.148, 0.8, CHEST), ((0, 1.4, 0), 0.2, 0.136, 0.95, CHEST), ((0, 1.47, -0.005), 0.12, 0.1, 1, CHEST)], 14, (0, 1, 0))
    for side, x in SIDES:
        m.ball("inner", (0.19 * x, 1.41, 0), (0.09, 0.06, 0.095), CHEST | {f"Bip01 {side} UpperArm": 1}, (0.3, 1), 10)


def outlaw(own):
    """With bare hands. `own`: colours in place of his."""
    colours = {"skin": "#D9A77C", "lip": "#9A4A44", "eye": "#20242E", "white": "#F4F1EA", "boot": "#3A2C24", "wood": "#5A3A22", "hair1": "#2A2430", "hair2": "#33241C", "hair3": "#B8BCC8",
               "hair4": "#7E2F22", "robe": "#5E4A3A", "inner": "#8A6A48", "trim": "#A8402E", "sash": "#7A1F24", "metal": "#7A7F88", "blade": "#C9CED8"} | own
    m = Model({name: colours[name] for name in COLUMNS})
    add_bones(m)
    gown(m, False, 0.7, 0.05)
    fur_vest(m)
    legs(m, False)
    face(m, False, 4)
    hair(m, False, 2)
    mask(m)
    return m


def robber(**own):
    m = outlaw(own)
    saber(m)
    return m, robber_motions()


BOW = 0.62  # from its middle to an end
BRACED, PULLED = 0.2, 0.55  # how far the string is from the bow at rest, and how much farther when drawn
ARROW = 0.8


def archer(**own):
    """The string follows the right hand, and so does an arrow, which otherwise lies along the string."""
    m = outlaw(own)
    hand, x, y, z = held("L")
    m.bone("String", (x, y + BRACED, z), "Bip01 L Hand")
    m.bone("Arrow", (x, y + BRACED, z), "String")
    ends = [(x, y + BRACED, z + BOW * way) for way in (-1, 1)]
    m.tube("wood", [((x, y + BRACED * (1 - math.cos(a) ** 2), z + BOW * math.sin(a)), 0.016 - 0.008 * abs(math.sin(a)), 0.02 - 0.01 * abs(math.sin(a)), 0.7, hand)
                    for a in (math.radians(15 * i - 90) for i in range(13))], 8, across=(1, 0, 0))
    m.ball("trim", (x, y, z), (0.022, 0.026, 0.06), hand, sides=10)
    for end in ends:
        m.tube("white", [(end, 0.003, 0.003, 0.9, hand), ((x, y + BRACED, z), 0.003, 0.003, 0.9, {"String": 1})], 5, across=(1, 0, 0))
    shaft, tip = {"Arrow": 1}, y + BRACED - ARROW
    m.tube("wood", [((x, y + BRACED, z), 0.007, 0.007, 0.9, shaft), ((x, tip, z), 0.007, 0.007, 0.9, shaft)], 6)
    m.tube("blade", [((x, tip, z), 0.016, 0.016, 0.8, shaft), ((x, tip - 0.07, z), 0.001, 0.001, 1, shaft)], 6)
    m.ball("white", (x, y + BRACED - 0.07, z), (0.02, 0.05, 0.02), shaft, (0.6, 1), 6)
    quiver(m, "boot")
    return m, archer_motions()


def archer_motions():
    """As a robber, but he shoots: the arrow leaves the string when the game lets it fly."""
    flies = 0.4
    aim = STAND | {"Bip01": (0, -34, 0), "Bip01 Spine1": (0, -40, 0), "Bip01 Head": (0, 70, 0), "Bip01 L UpperArm": (0, -10, 88), "Bip01 L ForeArm": (0, 0, 0), "Bip01 L Hand": (0, 90, 0),
                   "Bip01 R UpperArm": (0, 0, -82), "Bip01 R ForeArm": (-150, 0, 0), "Bip01 R Hand": (0, 0, 0), "Bip01 L Thigh": (-16, 30, 8), "Bip01 R Thigh": (10, 0, -12), "shift": (0, -0.04, 0)}
    nock = aim | {"Bip01 R UpperArm": (-40, 0, -30), "Bip01 R ForeArm": (-70, 0, 0)}
    loosed = aim | {"Bip01 R UpperArm": (0, -20, -84), "Bip01 R ForeArm": (-110, 0, 0)}
    moves = blend([(0, GUARD), (0.14, nock), (0.32, aim), (flies, aim), (0.5, loosed), (0.66, loosed), (1, GUARD)])

    along_string = {"Arrow": (turn(90, 0, 0), (0, 0, ARROW / 2))}

    def shoot(t):
        drawn = min(max((t - 0.14) / 0.18, 0), 1) if t <= flies else 0
        return moves(t) | {"String": (turn(), (0, PULLED * drawn, 0))} | ({} if 0.07 < t <= flies else along_string)

    def fall(pose):
        """The bow comes to lie flat."""
        return lambda t: pose(t) | along_string | {"Bip01 L Hand": (turn(0, 90 * min(max(4 * t - 1, 0), 1), 0), None)}

    def at_rest(pose):
        return lambda t: pose(t) | along_string

    own = {5: lambda _: shoot, 7: fall}
    return [(number, seconds, own.get(number, at_rest)(pose), loops) for number, seconds, pose, loops in robber_motions()]


def robber_motions():
    def stalk(t):
        """Knees bent, the blade ready."""
        step = wave(t)
        pose = {"Bip01": (turn(6, 5 * step, 0), (0, -0.07 + 0.02 * abs(step), 0)), "Bip01 Spine1": (turn(12, -6 * step, 0), None), "Bip01 Head": (turn(-10, 4 * step, 0), None),
                "Bip01 L UpperArm": (turn(-16 + 18 * step, 0, 16), None), "Bip01 L ForeArm": (turn(-50, 0, 0), None), "Bip01 R UpperArm": (turn(-20 - 12 * step, 0, -18), None),
                "Bip01 R ForeArm": (turn(-56, 0, 0), None), "Bip01 R Hand": (turn(34, 0, 0), None)}
        for side, shift in (("L", 0), ("R", 0.5)):
            pose |= {f"Bip01 {side} Thigh": (turn(-20 - 24 * wave(t, shift), 0, 0), None), f"Bip01 {side} Calf": (turn(26 + 34 * max(0, wave(t, shift - 0.27)), 0, 0), None),
                     f"Bip01 {side} Foot": (turn(-6 - 10 * wave(t, shift), 0, 0), None)}
        return pose

    def charge(t):
        return run(t) | {"Bip01 R UpperArm": (turn(-96 + 8 * wave(t, times=2), 0, -34), None), "Bip01 R ForeArm": (turn(-60, 0, 0), None), "Bip01 R Hand": (turn(20, 0, 0), None)}

    ambush = LOADED | {"shift": (0, -0.36, 0), "Bip01 Spine1": (30, 0, 0), "Bip01 L Thigh": (-86, 8, 5), "Bip01 L Calf": (110, 0, 0), "Bip01 R Thigh": (-60, -14, -6), "Bip01 R Calf": (112, 0, 0)}
    return [
        (1, 1, blend([(0, ambush | {"shift": (0, -1.9, 0)}), (0.35, ambush), (0.6, RAISED), (0.8, RAISED), (1, GUARD)]), False),
        (2, 2.2, blend([(0, GUARD), (0.5, BREATHING), (1, GUARD)]), True), (3, 1, stalk, True), (4, 0.6, charge, True),
        (5, 1, blend([(0, GUARD), (0.26, DRAWN), (0.4, STRUCK), (0.6, STRUCK), (1, GUARD)]), False),
        (6, 1, blend([(0, GUARD), (0.15, HURT), (0.3, SINKING), (0.6, HURT), (1, GUARD)]), False),
        (7, 1.5, blend([(0, GUARD), (0.25, SINKING), (0.45, FALLING), (0.6, LYING), (0.7, JOLT), (0.8, LYING), (1, LYING)]), False),
    ]
