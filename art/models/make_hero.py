#!/usr/bin/python3
"""Builds the sample hero with its motions: run it after a change and commit what it wrote."""

from pathlib import Path

from figure import DRAWN, FALLING, JOLT, LOADED, LYING, RAISED, SINKING, STAND, STRUCK, add_bones, blend, idle, run
from shapes import Model, mix

TARGET = Path(__file__).resolve().parents[2] / "content/resources/models/hero.glb"

hero = Model({"skin": "#E8B48E", "hair": "#5B3A22", "tunic": "#2F5C9E", "trim": "#D8AE62", "cloth": "#3B3A4A",
              "boot": "#6B4526", "steel": "#B9C3D2", "cape": "#A5303A", "eye": "#20242E", "blade": "#E3ECF7"})
add_bones(hero)


def build_body():
    pelvis, spine, chest = {"Bip01": 1}, {"Bip01 Spine": 1}, {"Bip01 Spine1": 1}
    waist, ribs = {"Bip01": 1, "Bip01 Spine": 1}, {"Bip01 Spine": 1, "Bip01 Spine1": 1}

    def skirt(follows):
        """Each half goes with its leg."""
        def weights(place):
            left = min(max(0.5 + place[0] * 4, 0), 1)
            return {"Bip01": 1 - follows, "Bip01 L Thigh": follows * left, "Bip01 R Thigh": follows * (1 - left)}
        return weights

    hem = skirt(0.75)
    hero.tube("tunic", [((0, 0.74, 0), 0.215, 0.175, 0.1, hem), ((0, 0.84, 0), 0.195, 0.155, 0.35, skirt(0.5)),
                        ((0, 0.97, 0), 0.152, 0.115, 0.55, pelvis), ((0, 1.05, 0), 0.142, 0.106, 0.6, waist),
                        ((0, 1.16, 0), 0.16, 0.118, 0.72, ribs), ((0, 1.28, 0.005), 0.185, 0.132, 0.88, chest),
                        ((0, 1.37, 0), 0.185, 0.122, 0.95, chest), ((0, 1.43, -0.005), 0.135, 0.095, 1, chest),
                        ((0, 1.47, -0.005), 0.07, 0.065, 1, chest)], 24)
    hero.tube("trim", [((0, 0.735, 0), 0.22, 0.18, 0.4, hem), ((0, 0.765, 0), 0.214, 0.174, 0.7, hem)], 24)
    hero.tube("boot", [((0, 0.975, 0), 0.153, 0.117, 0.3, pelvis), ((0, 1.025, 0), 0.15, 0.114, 0.8, waist)], 24)
    hero.ball("trim", (0, 1.0, 0.115), (0.03, 0.026, 0.014), pelvis)
    hero.tube("trim", [((0, 1.45, -0.005), 0.1, 0.085, 0.5, chest), ((0, 1.485, -0.005), 0.072, 0.07, 0.9, chest)], 20)
    hero.tube("skin", [((0, 1.44, 0), 0.052, 0.052, 0.3, chest), ((0, 1.56, 0.01), 0.05, 0.052, 0.5, {"Bip01 Head": 1})])


def build_head():
    head, first = {"Bip01 Head": 1}, len(hero.corners)
    hero.tube("skin", [((0, 1.535, 0.045), 0.022, 0.022, 0.35, head), ((0, 1.55, 0.035), 0.058, 0.062, 0.5, head),
                       ((0, 1.59, 0.022), 0.088, 0.094, 0.7, head), ((0, 1.65, 0.015), 0.107, 0.112, 0.85, head),
                       ((0, 1.72, 0.01), 0.11, 0.115, 0.95, head), ((0, 1.78, 0), 0.09, 0.095, 1, head),
                       ((0, 1.81, 0), 0.04, 0.04, 1, head)], 20, (0, 1, 0))
    hero.ball("hair", (0, 1.705, -0.018), (0.127, 0.135, 0.127), head, (0, 1), 20, (0.46, 1), -14)
    hero.ball("hair", (0, 1.66, -0.05), (0.115, 0.12, 0.09), head, (0, 0.7), 20)
    for x, y, z, size in ((0.062, 1.775, 0.07, 0.045), (0.005, 1.79, 0.082, 0.05), (-0.055, 1.775, 0.072, 0.046),
                          (0.098, 1.735, 0.035, 0.04), (-0.098, 1.735, 0.035, 0.04)):
        hero.ball("hair", (x, y, z), (size, size * 0.8, size * 0.7), head, (0.2, 0.95), 12, tilt=25)
    for x in (1, -1):
        hero.ball("eye", (0.042 * x, 1.672, 0.116), (0.013, 0.02, 0.008), head, (0.5, 0.6), 10)
        hero.ball("blade", (0.046 * x, 1.68, 0.1235), (0.004, 0.006, 0.003), head, (1, 1), 8)
        hero.ball("hair", (0.043 * x, 1.708, 0.115), (0.022, 0.005, 0.008), head, (0.3, 0.3), 8)
        hero.ball("skin", (0.112 * x, 1.665, 0.005), (0.012, 0.028, 0.018), head, (0.4, 0.8), 10)
    hero.ball("skin", (0, 1.643, 0.128), (0.011, 0.018, 0.013), head, (0.5, 0.9), 10)
    hero.ball("boot", (0, 1.598, 0.113), (0.02, 0.004, 0.006), head, (0.4, 0.4), 8)
    hero.grow(first, (0, 1.55, 0), 1.16)


def build_limbs(side, x):
    upper, fore, hand, thigh, calf, foot = ({f"Bip01 {side} {bone}": 1} for bone in
                                            ("UpperArm", "ForeArm", "Hand", "Thigh", "Calf", "Foot"))
    elbow, knee, shoulder = upper | fore, thigh | calf, upper | {"Bip01 Spine1": 1}
    hero.tube("tunic", [((0.15 * x, 1.405, 0), 0.06, 0.062, 0.9, shoulder), ((0.205 * x, 1.36, 0), 0.06, 0.064, 0.8, upper),
                        ((0.232 * x, 1.24, 0), 0.052, 0.054, 0.6, upper), ((0.25 * x, 1.15, 0), 0.047, 0.049, 0.45, elbow),
                        ((0.258 * x, 1.1, 0.004), 0.05, 0.052, 0.3, fore)])
    hero.tube("boot", [((0.256 * x, 1.115, 0.004), 0.05, 0.05, 0.9, fore), ((0.268 * x, 1.03, 0.01), 0.045, 0.045, 0.7, fore),
                       ((0.282 * x, 0.935, 0.018), 0.036, 0.036, 0.3, fore)])
    hero.tube("trim", [((0.2815 * x, 0.945, 0.018), 0.039, 0.039, 0.9, fore), ((0.284 * x, 0.925, 0.019), 0.039, 0.039, 0.5, fore)])
    hero.ball("skin", (0.292 * x, 0.862, 0.025), (0.03, 0.056, 0.044), hand, (0.4, 0.9))
    hero.ball("skin", (0.278 * x, 0.88, 0.058), (0.014, 0.03, 0.014), hand, (0.4, 0.9), 10)
    hero.ball("steel", (0.2 * x, 1.405, 0), (0.082, 0.07, 0.09), shoulder, (0, 1), 18, (0.42, 1))
    hero.ball("trim", (0.2 * x, 1.392, 0), (0.086, 0.016, 0.094), shoulder, (0.3, 0.9), 18)

    hero.tube("cloth", [((0.07 * x, 0.9, 0), 0.04, 0.05, 0.9, thigh | {"Bip01": 1}), ((0.09 * x, 0.79, 0.005), 0.076, 0.08, 0.8, thigh),
                        ((0.1 * x, 0.62, 0.01), 0.068, 0.074, 0.6, thigh), ((0.105 * x, 0.5, 0.014), 0.06, 0.066, 0.5, knee),
                        ((0.107 * x, 0.4, 0.005), 0.058, 0.064, 0.4, calf)])
    hero.tube("boot", [((0.106 * x, 0.455, 0.006), 0.072, 0.078, 0.95, calf), ((0.108 * x, 0.36, 0), 0.066, 0.072, 0.75, calf),
                       ((0.11 * x, 0.2, -0.008), 0.05, 0.055, 0.5, calf), ((0.11 * x, 0.1, -0.008), 0.05, 0.058, 0.35, foot),
                       ((0.11 * x, 0.01, 0), 0.055, 0.07, 0.1, foot)])
    hero.tube("trim", [((0.106 * x, 0.47, 0.006), 0.077, 0.083, 0.9, calf), ((0.106 * x, 0.435, 0.005), 0.076, 0.082, 0.6, calf)])
    hero.ball("boot", (0.112 * x, 0.045, 0.075), (0.052, 0.046, 0.105), foot, (0.05, 0.7), part=(0.22, 1))


def build_cape():
    """A flat tube, wide below."""
    rows = [(1.44, 0.12, -0.1, {"Bip01 Spine1": 1}), (1.38, 0.165, -0.135, {"Cape": 1, "Bip01 Spine1": 1}), (1.2, 0.175, -0.17, {"Cape": 1}),
            (1.0, 0.19, -0.2, {"Cape": 1, "Cape1": 1}), (0.75, 0.215, -0.235, {"Cape1": 1}), (0.45, 0.24, -0.27, {"Cape1": 1})]
    hero.tube("cape", [((0, y, z), width, 0.02, mix(0, 1, (y - 0.45)), weights) for y, width, z, weights in reversed(rows)],
              20, (0, 1, 0))


def build_sword():
    """In the right hand, blade forward and up."""
    hand = {"Bip01 R Hand": 1}
    x, y, z = -0.292, 0.868, 0.025
    hero.tube("boot", [((x, y - 0.01, z - 0.07), 0.013, 0.013, 0.5, hand), ((x, y, z + 0.07), 0.013, 0.013, 0.8, hand)], 10)
    hero.ball("trim", (x, y - 0.012, z - 0.085), (0.02, 0.02, 0.02), hand, sides=10)
    hero.tube("trim", [((x, y - 0.07, z + 0.08), 0.012, 0.014, 0.4, hand), ((x, y + 0.08, z + 0.07), 0.012, 0.014, 0.9, hand)], 10)
    hero.tube("blade", [((x, y + 0.005, z + 0.08), 0.006, 0.03, 0.7, hand), ((x, y + 0.035, z + 0.55), 0.006, 0.026, 0.95, hand),
                        ((x, y + 0.045, z + 0.72), 0.002, 0.003, 1, hand)], 8)


build_body()
build_head()
build_limbs("L", 1)
build_limbs("R", -1)
build_cape()
build_sword()
hero.clip("idle", 4, idle)
hero.clip("run", 0.7, run, steps=24)
hero.clip("attack", 0.9, blend([(0, STAND), (0.35, DRAWN), (0.55, STRUCK), (0.7, STRUCK), (1, STAND)]), loop=False, steps=24)
hero.clip("cheer", 2, blend([(0, STAND), (0.15, LOADED), (0.35, RAISED), (0.75, RAISED), (1, STAND)]), loop=False, steps=24)
hero.clip("die", 1.3, blend([(0, STAND), (0.32, SINKING), (0.52, FALLING), (0.68, LYING), (0.78, JOLT), (0.9, LYING), (1, LYING)]), loop=False, steps=24)
TARGET.parent.mkdir(exist_ok=True)
hero.save(TARGET, "hero")
print(f"{len(hero.corners)} corners, {len(hero.triangles)} triangles, {TARGET.stat().st_size} bytes")
