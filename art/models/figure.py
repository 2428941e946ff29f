"""The skeleton that all sample people share, and how they move."""

import math

from shapes import mix, turn


def add_bones(model):
    model.bone("Bip01", (0, 0.96, 0))
    model.bone("Bip01 Spine", (0, 1.04, 0), "Bip01")
    model.bone("Bip01 Spine1", (0, 1.24, 0), "Bip01 Spine")
    model.bone("Bip01 Neck", (0, 1.46, 0), "Bip01 Spine1")
    model.bone("Bip01 Head", (0, 1.54, 0.01), "Bip01 Neck")
    model.bone("Cape", (0, 1.43, -0.13), "Bip01 Spine1")
    model.bone("Cape1", (0, 1.05, -0.2), "Cape")
    for side, x in (("L", 1), ("R", -1)):
        model.bone(f"Bip01 {side} UpperArm", (0.19 * x, 1.4, 0), "Bip01 Spine1")
        model.bone(f"Bip01 {side} ForeArm", (0.25 * x, 1.15, 0), f"Bip01 {side} UpperArm")
        model.bone(f"Bip01 {side} Hand", (0.285 * x, 0.91, 0.02), f"Bip01 {side} ForeArm")
        model.bone(f"Bip01 {side} Thigh", (0.095 * x, 0.92, 0), "Bip01")
        model.bone(f"Bip01 {side} Calf", (0.105 * x, 0.5, 0.01), f"Bip01 {side} Thigh")
        model.bone(f"Bip01 {side} Foot", (0.11 * x, 0.1, -0.01), f"Bip01 {side} Calf")


# Motions. Turns are in degrees: x positive bends forward for the back and backward for a hanging limb.


def wave(part, shift=0.0, times=1):
    return math.sin(2 * math.pi * (part * times + shift))


def idle(t):
    breath, sway = wave(t, times=2), wave(t)
    return {
        "Bip01": (turn(0, 4 * sway, 0), (0.012 * sway, -0.012 - 0.004 * breath, 0)),
        "Bip01 Spine": (turn(2 + breath, -2 * sway, -1.2 * sway), None),
        "Bip01 Spine1": (turn(-1.5 * breath, -2 * sway, 0), None),
        "Bip01 Head": (turn(1 + breath, 6 * wave(t, 0.1), 0), None),
        "Cape": (turn(3 + 2 * wave(t, 0.2), 0, 0), None),
        "Cape1": (turn(4 + 4 * wave(t, 0.35), 0, 2 * sway), None),
        "Bip01 L UpperArm": (turn(3 + 2 * breath, 0, 7 + breath), None),
        "Bip01 L ForeArm": (turn(-16 - 2 * breath, 0, 0), None),
        "Bip01 R UpperArm": (turn(6 + 2 * breath, 0, -9 - breath), None),
        "Bip01 R ForeArm": (turn(-30 - 2 * breath, 0, 0), None),
        "Bip01 R Hand": (turn(36, 0, 0), None),
        "Bip01 L Thigh": (turn(-5, 8, 5), None), "Bip01 L Calf": (turn(7, 0, 0), None), "Bip01 L Foot": (turn(-2, 0, -4), None),
        "Bip01 R Thigh": (turn(3, -14, -6), None), "Bip01 R Calf": (turn(6, 0, 0), None), "Bip01 R Foot": (turn(-8, 0, 5), None),
    }


HANDS_FREE = {"Bip01 L UpperArm": (turn(4, 0, 8), None), "Bip01 L ForeArm": (turn(-14, 0, 0), None),
              "Bip01 R UpperArm": (turn(4, 0, -8), None), "Bip01 R ForeArm": (turn(-18, 0, 0), None), "Bip01 R Hand": (turn(10, 0, 0), None)}


def run(t, reach=42):
    step = wave(t)

    def leg(shift):
        swing = wave(t, shift)
        bend = max(0, wave(t, shift - 0.29))
        return turn(-12 - reach * swing, 0, 0), turn(14 + 92 * bend, 0, 0), turn(4 - 26 * wave(t, shift + 0.1), 0, 0)

    left, right = leg(0), leg(0.5)
    return {
        "Bip01": (turn(8, 7 * step, 0), (0, -0.03 + 0.045 * abs(wave(t, 0.12)), 0)),
        "Bip01 Spine": (turn(7, -7 * step, 2 * step), None),
        "Bip01 Spine1": (turn(3, -9 * step, 0), None),
        "Bip01 Head": (turn(-13, 8 * step, 0), None),
        "Cape": (turn(34 + 5 * wave(t, times=2), 0, 0), None),
        "Cape1": (turn(14 + 12 * wave(t, 0.3, 2), 0, 3 * step), None),
        "Bip01 L UpperArm": (turn(46 * step + 8, 0, 10), None), "Bip01 L ForeArm": (turn(-82 + 16 * step, 0, 0), None),
        "Bip01 R UpperArm": (turn(-38 * step + 14, 0, -14), None), "Bip01 R ForeArm": (turn(-66 - 12 * step, 0, 0), None),
        "Bip01 R Hand": (turn(50, 0, 0), None),
        "Bip01 L Thigh": (left[0], None), "Bip01 L Calf": (left[1], None), "Bip01 L Foot": (left[2], None),
        "Bip01 R Thigh": (right[0], None), "Bip01 R Calf": (right[1], None), "Bip01 R Foot": (right[2], None),
    }


def blend(poses):
    """A motion through some poses, each {bone: (x, y, z)} at its time, with soft ends."""
    bones = {bone for _, pose in poses for bone in pose}

    def at(t):
        after = next((i for i, (time, _) in enumerate(poses) if time >= t), len(poses) - 1)
        (from_time, before), (to_time, then) = poses[max(after - 1, 0)], poses[after]
        part = (t - from_time) / (to_time - from_time) if to_time > from_time else 1
        part = part * part * (3 - 2 * part)
        none = (0, 0, 0)
        moment = {}
        for bone in bones:
            a, b = before.get(bone, none), then.get(bone, none)
            angles = tuple(mix(p, q, part) for p, q in zip(a, b))
            moment[bone] = ((0, 0, 0, 1), angles) if bone == "shift" else (turn(*angles), None)
        if "shift" in moment:
            moment["Bip01"] = (moment.get("Bip01", (turn(), None))[0], moment.pop("shift")[1])
        return moment

    return at


STAND = {"Bip01 L UpperArm": (3, 0, 7), "Bip01 L ForeArm": (-16, 0, 0), "Bip01 R UpperArm": (6, 0, -9),
         "Bip01 R ForeArm": (-30, 0, 0), "Bip01 R Hand": (36, 0, 0), "Cape": (3, 0, 0), "Cape1": (4, 0, 0),
         "Bip01 L Thigh": (-5, 8, 5), "Bip01 L Calf": (7, 0, 0), "Bip01 L Foot": (-2, 0, -4), "shift": (0, -0.012, 0),
         "Bip01 R Thigh": (3, -14, -6), "Bip01 R Calf": (6, 0, 0), "Bip01 R Foot": (-8, 0, 5)}
DRAWN = STAND | {"Bip01": (0, -18, 0), "Bip01 Spine1": (-6, -26, 0), "Bip01 Head": (4, 34, 0), "Bip01 R UpperArm": (-120, 0, -40),
                 "Bip01 R ForeArm": (-70, 0, 0), "Bip01 R Hand": (20, 0, 0), "Bip01 L UpperArm": (-50, 0, 16), "Bip01 L ForeArm": (-50, 0, 0)}
STRUCK = STAND | {"Bip01": (6, 24, 0), "Bip01 Spine1": (20, 30, 0), "Bip01 Head": (-10, -34, 0), "Bip01 R UpperArm": (-62, 0, 16),
                  "Bip01 R ForeArm": (-10, 0, 0), "Bip01 R Hand": (62, 0, 0), "Bip01 L UpperArm": (36, 0, 22), "Bip01 L ForeArm": (-40, 0, 0),
                  "Cape": (24, 0, 0), "Cape1": (18, 0, 0), "shift": (0, -0.09, 0.06), "Bip01 L Thigh": (-44, 4, 4), "Bip01 L Calf": (48, 0, 0),
                  "Bip01 L Foot": (-10, 0, 0), "Bip01 R Thigh": (24, -14, -6), "Bip01 R Calf": (16, 0, 0), "Bip01 R Foot": (-38, 0, 0)}
RAISED = STAND | {"Bip01 Spine1": (-8, 0, 0), "Bip01 Head": (-14, 0, 0), "Bip01 R UpperArm": (-168, 0, -12), "Bip01 R ForeArm": (-8, 0, 0),
                  "Bip01 R Hand": (84, 0, 75), "Bip01 L UpperArm": (14, 0, 34), "Bip01 L ForeArm": (-78, 0, 0), "shift": (0, 0, 0)}
LOADED = STAND | {"shift": (0, -0.12, 0), "Bip01 Spine1": (12, 0, 0), "Bip01 L Thigh": (-38, 8, 5), "Bip01 L Calf": (66, 0, 0),
                  "Bip01 L Foot": (-28, 0, -4), "Bip01 R Thigh": (-32, -14, -6), "Bip01 R Calf": (66, 0, 0), "Bip01 R Foot": (-34, 0, 5)}
SINKING = STAND | {"Bip01": (-14, 0, 0), "Bip01 Spine1": (24, 8, 0), "Bip01 Head": (26, 0, 0), "shift": (0, -0.34, 0.1),
                   "Bip01 L Thigh": (-52, 8, 8), "Bip01 L Calf": (104, 0, 0), "Bip01 L Foot": (-14, 0, 0), "Bip01 R Thigh": (-40, -14, -8),
                   "Bip01 R Calf": (96, 0, 0), "Bip01 R Foot": (-14, 0, 0), "Bip01 L UpperArm": (-30, 0, 26), "Bip01 R UpperArm": (-24, 0, -26)}
LYING = {"Bip01": (-87, 0, 0), "Bip01 Spine1": (-3, 0, 0), "Bip01 Head": (6, 34, 0), "shift": (0, -0.83, -0.5), "Bip01 L UpperArm": (-6, 0, 58),
         "Bip01 L ForeArm": (-24, 0, 0), "Bip01 R UpperArm": (-4, 0, -74), "Bip01 R ForeArm": (-14, 0, 0), "Bip01 R Hand": (100, 0, 0), "Cape": (3, 0, 0),
         "Bip01 L Thigh": (-26, 8, 10), "Bip01 L Calf": (42, 0, 0), "Bip01 L Foot": (20, 0, 0), "Bip01 R Thigh": (-2, -20, -9), "Bip01 R Calf": (4, 0, 0),
         "Bip01 R Foot": (24, 0, 0)}
FALLING = LYING | {"Bip01": (-52, 0, 0), "Bip01 Spine1": (14, 0, 0), "Bip01 Head": (24, 10, 0), "shift": (0, -0.62, -0.25), "Bip01 L Thigh": (-62, 8, 10),
                   "Bip01 L Calf": (64, 0, 0), "Bip01 R Thigh": (-48, -14, -9), "Bip01 R Calf": (48, 0, 0)}
JOLT = LYING | {"Bip01 Spine1": (8, 0, 0), "Bip01 Head": (16, 20, 0), "Bip01 L UpperArm": (-24, 0, 54), "Bip01 R UpperArm": (-20, 0, -70)}


def idle_woman(t):
    """Closer together, the weight on one leg."""
    breath, sway = wave(t, times=2), wave(t)
    return idle(t) | {
        "Bip01": (turn(0, 6 + 3 * sway, 2.5), (0.018 + 0.008 * sway, -0.01 - 0.003 * breath, 0)),
        "Bip01 Spine": (turn(1 + breath, -3 - 2 * sway, -4), None),
        "Bip01 Head": (turn(2 + breath, 5 * wave(t, 0.1) - 4, 3 + 2 * sway), None),
        "Bip01 L UpperArm": (turn(8 + 2 * breath, 0, 12 + breath), None), "Bip01 L ForeArm": (turn(-48 - 2 * breath, -20, 0), None),
        "Bip01 R UpperArm": (turn(8 + 2 * breath, 0, -8 - breath), None),
        "Bip01 L Thigh": (turn(-9, 12, 0), None), "Bip01 L Calf": (turn(14, 0, 0), None), "Bip01 L Foot": (turn(-5, 0, -2), None),
        "Bip01 R Thigh": (turn(1, -8, -2.5), None), "Bip01 R Calf": (turn(3, 0, 0), None), "Bip01 R Foot": (turn(-4, 0, 0), None),
    }
