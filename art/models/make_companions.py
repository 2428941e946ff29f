#!/usr/bin/python3
"""Builds the animals that players ride and that follow them, what a horse wears, and how their enhanced equipment glows:
run it after a change and commit what it wrote."""

import json
import math
from pathlib import Path

from actions import hop
from beast import SIDES, STAND, Beast, between, legs, motions, posed, step, swaying_tail
from figure import blend, wave
from make_monsters import WHITE_FOX, fox_shape, with_fan
from make_people import TRIBES
from shapes import add, mix, mul, simpler_afar, sub, turn

BUNDLES = Path(__file__).resolve().parents[2] / "content/bundles"
COMMON = {"dark": "#1E1B22", "white": "#F6F2EA"}
SADDLERY = {"leather": "#6B3A22", "strap": "#3A2118", "metal": "#C9A45C", "cloth": "#8C2F32"}
HIGH = 1.12  # of a horse's hips


def write(bundle, name, template):
    folder = BUNDLES / bundle
    folder.mkdir(exist_ok=True)
    (folder / name).write_text(json.dumps(template) + "\n")


def save(model, bundle, name, afar=True):
    folder = BUNDLES / bundle
    folder.mkdir(exist_ok=True)
    model.save(folder / f"{name}.glb", name, afar=afar)
    print(f"{name}: {len(model.triangles)} triangles, {(folder / f'{name}.glb').stat().st_size} bytes")


def reshape(model, moved, part=""):
    """Takes each place elsewhere, or those alone that hang on bones of that name."""
    model.corners = [(moved(place) if all(part in bone for bone in weights) else place, uv, weights) for place, uv, weights in model.corners]
    model.bones = {bone: (moved(place) if part in bone else place, parent) for bone, (place, parent) in model.bones.items()}


def resize(model, size, part="", centre=(0, 0, 0)):
    """The whole animal, which was built at size 1, or a part of it."""
    reshape(model, lambda place: add(centre, mul(sub(place, centre), size)), part)


# Horses


def horse_bones(colours):
    return Beast(COMMON | colours, hips=(0, HIGH, -0.5), chest=(0, 1.1, 0.28), neck=(0, 1.32, 0.56), head=(0, 1.84, 0.92),
                 fore=((0.13, 0.98, 0.4), (0.14, 0.56, 0.42), (0.14, 0.12, 0.4), (0.14, 0, 0.45)),
                 hind=((0.13, 1.02, -0.52), (0.16, 0.74, -0.42), (0.15, 0.5, -0.68), (0.15, 0, -0.6)),
                 tail=((0, 1.3, -0.78), (0, 1.16, -0.95), (0, 0.84, -1.02), (0, 0.46, -0.98)))


def horse(colours):
    m = horse_bones(colours)
    over = between(0.35, 1.6)
    trunk = [(-0.83, 1.17, 0.05, 0.07), (-0.77, 1.15, 0.19, 0.2), (-0.56, 1.14, 0.265, 0.28), (-0.25, 1.08, 0.27, 0.29), (0.05, 1.05, 0.28, 0.3), (0.3, 1.08, 0.25, 0.32)]
    neck = [(0.46, 1.22, 0.185, 0.25), (0.58, 1.41, 0.135, 0.21), (0.72, 1.6, 0.105, 0.16), (0.83, 1.76, 0.088, 0.125), (0.92, 1.85, 0.076, 0.09)]
    m.body("coat", trunk, neck, over, 20)
    skull = {"Head": 1}
    m.tube("coat", [((0, 1.87, 0.89), 0.05, 0.06, 0.8, skull), ((0, 1.83, 0.97), 0.08, 0.105, 0.85, skull), ((0, 1.74, 1.07), 0.076, 0.098, 0.75, skull), ((0, 1.63, 1.18), 0.056, 0.068, 0.65, skull),
                    ((0, 1.55, 1.27), 0.052, 0.056, 0.55, skull), ((0, 1.51, 1.32), 0.03, 0.034, 0.5, skull)], 16, across=(1, 0, 0))
    m.tube("muzzle", [((0, 1.565, 1.255), 0.0535, 0.058, 0.6, skull), ((0, 1.52, 1.315), 0.042, 0.046, 0.5, skull), ((0, 1.505, 1.335), 0.012, 0.014, 0.5, skull)], 14, across=(1, 0, 0))
    m.tube("muzzle", [((0, 1.6, 1.13), 0.04, 0.03, 0.3, {"Jaw": 1}), ((0, 1.52, 1.24), 0.034, 0.024, 0.3, {"Jaw": 1}), ((0, 1.49, 1.29), 0.02, 0.016, 0.4, {"Jaw": 1})], 10, across=(1, 0, 0))
    m.tube("blaze", [((0, 1.875, 1.03), 0.012, 0.014, 1, skull), ((0, 1.8, 1.115), 0.026, 0.016, 1, skull), ((0, 1.685, 1.22), 0.018, 0.014, 1, skull), ((0, 1.62, 1.27), 0.008, 0.01, 1, skull)], 8, across=(1, 0, 0))
    for _, x in SIDES:
        m.ball("dark", (0.036 * x, 1.545, 1.305), (0.01, 0.016, 0.012), skull, (0.2, 0.4), 8)
    m.ears("coat", "muzzle", (0.046, 1.9, 0.91), (0.062, 2.06, 0.94), 0.034)
    m.eyes("eye", (0.068, 1.78, 1.03), 0.019, 0)
    m.leg("coat", "Fore", (0.145, 0.1, 0.062, 0.046, 0.04), over, (0.062, 0.05, 0.07), "hoof")
    m.leg("coat", "Hind", (0.2, 0.15, 0.085, 0.052, 0.042), over, (0.062, 0.05, 0.07), "hoof")
    for side, x in SIDES:  # white socks
        for leg, z in (("Fore", 0.405), ("Hind", -0.655)):
            m.tube("white", [((0.14 * x, 0.28, z - (0.01 if leg == "Hind" else 0)), 0.05, 0.054, 0.8, {f"{side} {leg}{'Shin' if leg == 'Fore' else 'Paw'}": 1}),
                             ((0.14 * x, 0.09, z + (0.04 if leg == "Hind" else 0.015)), 0.05, 0.054, 0.6, {f"{side} {leg}Paw": 1})], 10, across=(1, 0, 0))
    mane(m)
    m.tail("mane", (0.045, 0.075, 0.085, 0.02), between(0.4, 1.3), 12)
    return m


CREST = ((1.95, 0.93), (1.86, 0.74), (1.72, 0.6), (1.56, 0.46), (1.42, 0.32))  # y and z, from the ears down


def mane(m):
    tufts = 15
    for i in range(tufts):
        part = i / (tufts - 1) * (len(CREST) - 1)
        joint = min(int(part), len(CREST) - 2)
        y, z = (mix(a, b, part - joint) for a, b in zip(CREST[joint], CREST[joint + 1]))
        bone = {"Head": 1} if i < 3 else {"Neck": 1} if i < 11 else {"Chest": 1}
        long = 0.2 + 0.1 * (i % 3) / 2
        m.tube("mane", [((-0.012, y - 0.06, z), 0.045, 0.06, 0.7, bone), ((0.035, y, z - 0.01), 0.04, 0.055, 1, bone), ((0.11, y - 0.09, z - 0.02), 0.026, 0.05, 0.75, bone),
                        ((0.15, y - long, z - 0.01), 0.006, 0.014, 0.35, bone)], 8, across=(0.6, 0.8, 0))
    for x in (-0.02, 0.02):  # the forelock
        m.tube("mane", [((x, 1.94, 0.92), 0.03, 0.03, 0.9, {"Head": 1}), ((x * 1.6, 1.9, 1.01), 0.024, 0.016, 0.8, {"Head": 1}), ((x * 2, 1.8, 1.1), 0.004, 0.004, 0.5, {"Head": 1})], 7, across=(1, 0, 0))


def canter(t):
    """The back stays level enough to sit on; riders go up and down with it."""
    stretch = wave(t)
    pose = {"Bip01": (turn(3 * stretch, 0, 0), (0, hop(t), 0)), "Chest": (turn(-4 * stretch, 0, 0), None), "Neck": (turn(10 + 6 * stretch, 0, 0), None),
            "Head": (turn(-8 - 3 * stretch, 0, 0), None)}
    phases = {("L", "Hind"): 0.52, ("R", "Hind"): 0.64, ("L", "Fore"): 0.02, ("R", "Fore"): 0.16}
    return legs(pose, {leg: step(t, phase, 38, 70) for leg, phase in phases.items()}) | swaying_tail(t, 3, -40, 6)


def calm(high):
    """Stands, looks around and now and then swings its tail."""
    def pose(t):
        breath, look = wave(t, times=2), wave(t)
        return {"Bip01": (turn(), (0, -0.004 * high * (1 + breath), 0)), "Neck": (turn(5 + 2 * breath, 5 * look, 0), None), "Head": (turn(-1 - 2 * breath, 6 * wave(t, -0.08), 0), None)
                } | swaying_tail(t, 3, 0, 12, 2)
    return pose


def motion_of(high, thick, number):
    return next((seconds, pose, loops) for action, seconds, pose, loops in motions(high, thick, 3) if action == number)


def clips(model, moves):
    for number, (seconds, pose, loops) in moves.items():
        model.clip(f"A_{number:03}", seconds, pose, loop=loops)


def saddle(m, armoured):
    """On the back of a horse's bones; with armour for the head, the neck and the chest besides."""
    back = {"Bip01": 1, "Chest": 1}
    for colour, grow, first, last, low in (("cloth", 1.03, -0.44, 0.26, 0.86), ("leather", 1.07, -0.24, 0.16, 1.02)):
        shell(m, colour, grow, first, last, low, back)
    for z, high in ((0.17, 0.07), (-0.27, 0.09)):  # what keeps the rider in his seat
        m.tube("leather", [((-0.15, 1.35, z), 0.03, 0.025, 0.6, back), ((0, 1.38 + high, z), 0.05, 0.028, 1, back), ((0.15, 1.35, z), 0.03, 0.025, 0.6, back)], 10, across=(0, 0, 1))
    m.tube("strap", [((0, 1.05, -0.07), 0.288, 0.31, 0.5, back), ((0, 1.05, 0), 0.288, 0.31, 0.5, back)], 20, (0, 0, 1), across=(1, 0, 0), closed=(False, False))
    for _, x in SIDES:  # stirrups
        m.tube("strap", [((0.29 * x, 1.12, 0.06), 0.018, 0.008, 0.5, back), ((0.33 * x, 0.72, 0.17), 0.018, 0.008, 0.5, back)], 6)
        m.box("metal", (0.345 * x, 0.69, 0.19), (0.1, 0.02, 0.06), back)
    skull, neck = {"Head": 1}, {"Neck": 1}
    for (y, z), wide, high in (((1.6, 1.2), 0.062, 0.072), ((1.82, 0.98), 0.084, 0.11)):  # the bridle
        m.tube("strap", [((0, y + 0.01, z - 0.012), wide, high, 0.5, skull), ((0, y - 0.01, z + 0.012), wide, high, 0.5, skull)], 14, across=(1, 0, 0), closed=(False, False))
    for _, x in SIDES:
        m.tube("strap", [((0.062 * x, 1.57, 1.2), 0.009, 0.009, 0.5, skull), ((0.13 * x, 1.5, 0.75), 0.009, 0.009, 0.6, neck), ((0.12 * x, 1.52, 0.26), 0.009, 0.009, 0.6, back)], 6)
    if armoured:
        armour(m, skull, neck)


def armour(m, skull, neck):
    m.tube("metal", [((0, 1.93, 0.99), 0.03, 0.02, 1, skull), ((0, 1.85, 1.07), 0.074, 0.03, 0.95, skull), ((0, 1.72, 1.18), 0.06, 0.026, 0.8, skull), ((0, 1.62, 1.26), 0.03, 0.02, 0.7, skull)], 12, across=(1, 0, 0))
    m.tube("cloth", [((0, 1.93, 0.98), 0.016, 0.016, 0.7, skull), ((0, 2.12, 0.96), 0.045, 0.045, 1, skull), ((0, 2.24, 0.86), 0.006, 0.006, 0.8, skull)], 10)  # a plume
    for i, (z, y, wide, high) in enumerate(((0.78, 1.66, 0.115, 0.165), (0.69, 1.55, 0.132, 0.185), (0.6, 1.43, 0.15, 0.215))):  # plates of the neck
        m.tube("metal", [((0, y + 0.05, z + 0.035), wide * 0.98, high * 0.98, 0.9, neck), ((0, y - 0.05, z - 0.035), wide * 1.06, high * 1.06, 0.5, neck)], 18, across=(1, 0, 0), closed=(False, False))
    m.ball("metal", (0, 1.1, 0.46), (0.225, 0.26, 0.19), {"Chest": 1}, (0.3, 1), 18, (0.1, 0.8))
    shell(m, "metal", 1.06, -0.74, -0.46, 0.98, {"Bip01": 1})


def shell(m, colour, grow, first, last, low, bone):
    """Cloth or leather that lies over the trunk and hangs down to a height."""
    u, rows, columns = (m.colours[colour] + 0.5) / len(m.colours), 8, 14
    start = len(m.corners)
    rings = [(-0.77, 1.15, 0.19, 0.2), (-0.56, 1.14, 0.265, 0.28), (-0.25, 1.08, 0.27, 0.29), (0.05, 1.05, 0.28, 0.3), (0.3, 1.08, 0.25, 0.32)]
    for row in range(rows + 1):
        z = mix(first, last, row / rows)
        behind = max(i for i, ring in enumerate(rings) if ring[0] <= z or i == 0)
        a, b = rings[behind], rings[min(behind + 1, len(rings) - 1)]
        part = (z - a[0]) / (b[0] - a[0]) if b[0] > a[0] else 0
        y, wide, high = (mix(a[k], b[k], part) for k in (1, 2, 3))
        for column in range(columns + 1):
            angle = mix(-1, 1, column / columns) * 1.9  # from the top down to both sides
            x, up = math.sin(angle) * wide * grow, math.cos(angle) * high * grow
            place = (x, max(y + up, low), z)
            m.corners.append((place, (u, 1 - mix(0.06, 0.94, min(max((place[1] - 0.8) / 0.6, 0), 1))), bone))
    for row in range(rows):
        for column in range(columns):
            a = start + row * (columns + 1) + column
            b = a + columns + 1
            m.triangles += [(a, b, a + 1), (a + 1, b, b + 1), (a, a + 1, b), (a + 1, b + 1, b)]  # seen from both sides


# How a mount glows whose equipment is enhanced: by the improvement of its least piece, from 6 on; the best of each tribe
GLOWS = ["#7FD8FF", "#4FB0FF", "#3C7CFF", "#5CFFB0", "#30E070", "#B8FF50", "#C08CFF", "#9A50FF", "#FF70E0", "#FFFFFF", "#FFD060"]
BEST = [TRIBES[tribe][0] for tribe in (1, 2, 3)]


def glow(name, colour, strength):
    """Sparks around the hooves, and light that rises along the flanks: more of it with each step."""
    effects = [{"name": "hooves", "at": [0, 0.1, 0], "ParticleEffect": {
        "texture": "effects/flame", "glows": True, "rate": 10 + 5 * strength, "life": [0.4, 0.8], "area": [0.35, 0.02, 0.75], "rim": True, "speed": [0.3, 0.9], "spread": 12,
        "size": [0.12 + 0.02 * strength, 0.2 + 0.03 * strength], "sizes": [0.5, 1, 0], "colors": [colour + "00", colour + "E0", colour + "00"]}}]
    if strength > 3:
        effects.append({"name": "motes", "at": [0, 0.9, 0], "ParticleEffect": {
            "texture": "effects/star", "glows": True, "rate": 3 * strength, "life": [0.8, 1.4], "area": [0.5, 0.4, 0.9], "rim": True, "speed": [0.2, 0.6], "size": [0.08, 0.16], "sizes": [0, 1, 0],
            "colors": ["#FFFFFF", colour]}})
    if strength > 6:
        effects.append({"name": "ring", "at": [0, 0.05, 0], "ParticleEffect": {
            "texture": "effects/ring", "glows": True, "flat": True, "rate": 1, "life": 1.6, "size": 2.6, "sizes": [0.6, 1], "colors": [colour + "00", colour + "B0", colour + "00"]}})
    return {"name": name, "active": False, "children": effects}


def skins(bundle, model):
    """Its usual coat, and one that shines by itself, for a rider with the best necklace."""
    made = (BUNDLES / bundle / f"{model}.glb").read_bytes()
    start = 20 + int.from_bytes(made[12:16], "little")
    told = json.loads(made[20:start])
    picture = told["bufferViews"][told["images"][0]["bufferView"]]
    at = start + 8 + picture.get("byteOffset", 0)
    (BUNDLES / bundle / f"{model}_coat.png").write_bytes(made[at:at + picture["byteLength"]])
    for name, look in (("coat", {}), ("shining", {"color": "#FFF2CC", "lit": False})):
        write(bundle, f"{model}_{name}.mat", {"texture": f"{model}_coat"} | look)


def line(name, x, y):
    """Light that runs along a flank."""
    return {"name": name, "active": False, "at": [x, y, 0], "ParticleEffect": {
        "texture": "effects/glow", "glows": True, "rate": 50, "life": [0.4, 0.7], "area": [0.01, 0.02, 0.7], "size": [0.09, 0.16], "sizes": [0.3, 1, 0], "colors": ["#FFE8A000", "#FFE8A0D0", "#FFC86000"]}}


BAY = {"coat": "#7A4426", "mane": "#1F1A1C", "muzzle": "#4A2C20", "blaze": "#F6F2EA", "eye": "#2C1A12", "hoof": "#2B2624"}
COLT = {"coat": "#A8683A", "mane": "#F0DDB8", "muzzle": "#7A4C34", "blaze": "#F6F2EA", "eye": "#2C1A12", "hoof": "#3B322C"}


def build_horse():
    bundle, wears = "b11", SADDLERY
    m = horse(BAY)
    clips(m, {1: (4, calm(HIGH), True), 2: (0.56, canter, True), 3: motion_of(HIGH, 0.26, 7)})
    save(m, bundle, "warhorse")
    glows = [glow(f"glow {6 + i}", colour, i + 1) for i, colour in enumerate(GLOWS)] + [glow(f"best {i + 1}", colour, 10) for i, colour in enumerate(BEST)]
    skins(bundle, "warhorse")
    lines = [line(f"line {side}", 0.32 * side, 1.05) for side in (-1, 1)]
    write(bundle, "B_001_G_002.prefab", simpler_afar({
        "name": "B_001_G_002", "use": "warhorse", "VehicleActor": {},
        "VehicleEffect": {"Effects": [f"glow {6 + i}" for i in range(len(GLOWS))], "EffectsForLimit": [f"best {i + 1}" for i in range(3)], "vehicleHorseEffect": "."},
        "VehicleHorseEffect": {"skinMesh": "Body", "horseEffect": [each["name"] for each in lines], "materials": ["warhorse_coat", "warhorse_shining"]}, "children": glows + lines}, "VDActorLOD"))
    plain = horse_bones(wears)
    saddle(plain, False)
    save(plain, bundle, "saddle", afar=False)
    write(bundle, "B_001_G_002_02.prefab", {"name": "B_001_G_002_02", "use": "saddle"})
    for tribe in (1, 2, 3):
        robe, _, trim, sash = TRIBES[tribe]
        best = horse_bones(wears | {"cloth": robe, "metal": trim, "leather": sash})
        saddle(best, True)
        save(best, bundle, f"armour_{tribe}", afar=False)
        write(bundle, f"02_01_{tribe:02}.prefab", {"name": f"02_01_{tribe:02}", "use": f"armour_{tribe}"})


def build_colt():
    """It comes up to its owner's hip."""
    bundle, size = "b01", 0.5
    m = horse(COLT)
    high = HIGH * size
    resize(m, size)
    graze = posed({"Neck": (74, 0, 0), "Head": (2, 0, 0), "Jaw": (4, 0, 0), "shift": (0, -0.02, 0)}, ((-6, 4), (4, 4)))
    chew = graze | {"Jaw": (18, 0, 0), "Head": (8, 0, 0)}
    rear = posed({"Bip01": (-38, 0, 0), "Neck": (10, 0, 0), "Head": (16, 0, 0), "shift": (0, 0.1, 0)}, ((-46, 74), (34, 12)))
    spring = posed({"Bip01": (-14, 0, 0), "shift": (0, 0.5, 0.3)}, ((-50, 30), (46, 6)))
    gone = spring | {"shift": (0, 2.6, 1.4)}
    paws = posed({"Neck": (26, 0, 0), "Head": (6, 0, 0)}, ((0, 0), (0, 0)))
    clips(m, {
        1: (3.4, calm(high), True), 2: (2.6, blend([(0, STAND), (0.2, paws), (0.5, paws | {"Head": (2, 24, 0)}), (0.7, paws | {"Head": (2, -24, 0)}), (1, STAND)]), True),
        3: (1.2, blend([(0, STAND), (0.3, graze), (0.45, chew), (0.6, graze), (0.75, chew), (1, STAND)]), False),
        4: motion_of(high, 0.13, 3), 5: motion_of(high, 0.13, 4),
        6: (1.3, blend([(0, gone), (0.35, spring), (0.5, STAND), (0.7, rear), (1, STAND)]), False), 7: (1, blend([(0, STAND), (0.35, rear), (0.6, spring), (1, gone)]), False)})
    save(m, bundle, "colt")
    write(bundle, "B_001_G_001.prefab", simpler_afar({"name": "B_001_G_001", "use": "colt", "AnimalActor": {}}))


# The spirits, which float over a shoulder: each grows in six stages


def afloat(m, size, middle, moved=lambda pose: pose):
    """So many times as large, and its middle at the height where pets are: out of the reach of a raised weapon."""
    resize(m, size)
    beside = (-0.27, 0.06 - middle * size, -0.1)
    reshape(m, lambda place: add(place, beside))
    high, joints = 0.3 * size, len(m.tail_way) - 1
    paddle = {("L", "Fore"): 0, ("R", "Fore"): 0.5, ("L", "Hind"): 0.5, ("R", "Hind"): 0}

    def hover(t):
        pose = {"Bip01": (turn(-6 + 3 * wave(t, 0.2), 0, 3 * wave(t)), (0, 0.12 * high * wave(t), 0)), "Neck": (turn(4 * wave(t, 0.3), 6 * wave(t), 0), None), "Head": (turn(0, 6 * wave(t, 0.1), 4 * wave(t)), None)}
        return legs(pose, {leg: (-20 + 12 * wave(t, phase), 34) for leg, phase in paddle.items()}) | swaying_tail(t, joints, 10, 16)

    def roll(t):
        pose = hover(t)
        pose["Bip01"] = (turn(0, 0, 360 * t * t * (3 - 2 * t)), (0, 0.5 * high * wave(t / 2), 0))
        return pose

    pounce = posed({"Bip01": (-24, 0, 0), "Head": (20, 0, 0), "Jaw": (20, 0, 0), "shift": (0, 0.4 * high, 0)}, ((-60, 20), (30, 20)))
    m.clip("hover", 2.4, moved(hover))
    m.clip("roll", 1.2, moved(roll), loop=False)
    m.clip("pounce", 1.4, moved(blend([(0, STAND), (0.3, pounce), (0.5, pounce | {"Bip01": (14, 0, 0)}), (0.7, pounce), (1, STAND)])), loop=False)
    return m


CUB = {"fur": "#F29A3C", "belly": "#FFF3DC", "stripe": "#3A2420", "nose": "#D9626A", "eye": "#4FB7E8", "inside": "#F0B8A0", "collar": "#C23A3A", "gold": "#FFD45E"}
WHITE = CUB | {"fur": "#F4F2F0", "belly": "#FFFFFF", "stripe": "#46506E", "eye": "#FFC83C", "collar": "#3E74C4"}


def tiger(colours, size, collar):
    """A large head, short legs, and a tail like a question."""
    m = Beast(COMMON | colours, hips=(0, 0.3, -0.18), chest=(0, 0.3, 0.06), neck=(0, 0.36, 0.16), head=(0, 0.46, 0.22), fore=((0.09, 0.24, 0.12), (0.1, 0.14, 0.12), (0.1, 0.05, 0.13), (0.1, 0, 0.16)),
              hind=((0.09, 0.26, -0.18), (0.12, 0.16, -0.13), (0.12, 0.07, -0.2), (0.12, 0, -0.16)), tail=((0, 0.34, -0.3), (0, 0.36, -0.44), (0, 0.5, -0.52), (0, 0.66, -0.46)))
    over = between(0.05, 0.45)
    m.trunk("fur", [(-0.33, 0.31, 0.03, 0.03), (-0.3, 0.3, 0.1, 0.1), (-0.16, 0.29, 0.135, 0.135), (0, 0.29, 0.135, 0.14), (0.12, 0.32, 0.115, 0.125), (0.18, 0.36, 0.06, 0.08)], over)
    m.ball("belly", (0, 0.235, -0.02), (0.105, 0.09, 0.2), m.spine, (0.5, 1), 14)
    for z in (-0.22, -0.11, 0, 0.1):
        m.tube("stripe", [((0, 0.3, z - 0.012), 0.139 if z > -0.2 else 0.126, 0.139 if z > -0.2 else 0.126, 0.6, m.spine), ((0, 0.3, z + 0.012), 0.139 if z > -0.2 else 0.128, 0.139 if z > -0.2 else 0.128, 0.6, m.spine)], 18, (0, 0, 1),
               across=(1, 0, 0), closed=(False, False))
    skull = {"Head": 1}
    m.ball("fur", (0, 0.5, 0.24), (0.165, 0.145, 0.145), skull, (0.35, 1), 20)
    for _, x in SIDES:
        m.ball("belly", (0.05 * x, 0.445, 0.36), (0.058, 0.045, 0.04), skull, (0.6, 1), 12)
        m.ball("fur", (0.115 * x, 0.63, 0.2), (0.055, 0.058, 0.026), skull, (0.4, 1), 12, tilt=-10)
        m.ball("inside", (0.115 * x, 0.628, 0.215), (0.034, 0.038, 0.018), skull, (0.5, 1), 10, tilt=-10)
        for up in (0, 1):
            m.tube("stripe", [((0.155 * x, 0.5 - 0.045 * up, 0.27), 0.012, 0.012, 0.5, skull), ((0.125 * x, 0.485 - 0.04 * up, 0.335), 0.003, 0.003, 0.5, skull)], 6)
    m.ball("nose", (0, 0.475, 0.395), (0.02, 0.015, 0.014), skull, (0.6, 1), 8)
    for lean in (-0.045, 0, 0.045):
        m.tube("stripe", [((lean, 0.638, 0.27), 0.011, 0.008, 0.5, skull), ((lean * 0.6, 0.585, 0.345), 0.003, 0.003, 0.5, skull)], 6)
    m.eyes("eye", (0.066, 0.525, 0.345), 0.03, 0)
    m.leg("fur", "Fore", (0.07, 0.058, 0.048, 0.042, 0.04), over, (0.044, 0.032, 0.05), "belly")
    m.leg("fur", "Hind", (0.09, 0.07, 0.052, 0.042, 0.04), over, (0.044, 0.032, 0.052), "belly")
    m.tail("fur", (0.026, 0.03, 0.032, 0.012), between(0.3, 0.7), 10, tip="stripe")
    if collar:
        m.tube("collar", [((0, 0.375, 0.115), 0.122, 0.115, 0.8, {"Neck": 1}), ((0, 0.405, 0.15), 0.122, 0.112, 0.8, {"Neck": 1})], 18, across=(1, 0, 0), closed=(False, False))
        m.ball("gold", (0, 0.34, 0.255), (0.03, 0.03, 0.03), {"Neck": 1}, (0.5, 1), 12)
    return afloat(m, size, 0.35)


KIT = WHITE_FOX | {"fur": "#FFFFFF", "shade": "#F0F5FF", "tip": "#7FA4E6", "mark": "#5C86D6", "cloud": "#EAF2FF", "collar": "#3E74C4", "gold": "#FFD45E"}
WISE = KIT | {"mark": "#E0A030", "tip": "#A784E8", "eye": "#FFC83C", "collar": "#7A4CB8"}


def cloud_fox(colours, size, tails, collar):
    """A wild one's shape with a large head, short legs and thick tails. It walks on clouds of its own, one under each paw."""
    m, leans = fox_shape(colours, 1, tails)
    for side, x in SIDES:
        for leg, joints in m.legs.items():
            toe, y, z = joints[-1]
            for across, along, wide in ((0, 0, 0.08), (0.055, -0.06, 0.06), (-0.05, -0.06, 0.055), (0.01, 0.08, 0.055)):
                m.ball("cloud", ((toe + across) * x, y - 0.02, z + along), (wide, wide * 1.1, wide), {f"{side} {leg}Paw": 1}, (0.5, 1), 10)
    if collar:
        m.tube("collar", [((0, 0.56, 0.27), 0.1, 0.11, 0.8, {"Neck": 1}), ((0, 0.59, 0.29), 0.098, 0.105, 0.8, {"Neck": 1})], 18, across=(1, 0, 0), closed=(False, False))
        m.ball("gold", (0, 0.5, 0.4), (0.035, 0.035, 0.035), {"Neck": 1}, (0.5, 1), 12)
    m.corners = [(place, (u, 0.6 * v), weights) for place, (u, v), weights in m.corners]  # so white that even its shade is bright
    resize(m, 1.45, "Head", m.head)
    resize(m, 1.45, "Jaw", m.head)
    resize(m, 1.25, "Tail", m.tail_way[0])
    hips = 0.42
    reshape(m, lambda place: (place[0], place[1] if place[1] > hips else mix(hips, place[1], 0.6), place[2] * 0.88))
    return afloat(m, size, 0.5, lambda pose: with_fan(pose, leans))


FOXES = {"kit": (KIT, 0.32, 1, False), "cloud_fox": (KIT, 0.38, 5, True), "wise_fox": (WISE, 0.44, 9, True)}
LIGHTS = {2: ("#FFD890", 3), 3: ("#FFD890", 5), 4: ("#FFC050", 8), 5: ("#90D0FF", 9), 6: ("#FFE070", 14)}


def build_spirit(look, make, models):
    """Three models, each for two stages: more light falls from the older one."""
    bundle = "spiritualbeing"
    for number, (name, choices) in enumerate(models.items()):
        save(make(*choices), bundle, name)
        for stage in (2 * number + 1, 2 * number + 2):
            lights = []
            if stage in LIGHTS:
                colour, rate = LIGHTS[stage]
                lights = [{"name": "light", "at": [0.27, 0.06, -0.1], "ParticleEffect": {"texture": "effects/star", "glows": True, "rate": rate, "life": [0.7, 1.3], "area": [0.16, 0.12, 0.2], "rim": True, "speed": [-0.25, -0.1],
                                                               "size": [0.05, 0.1], "sizes": [0, 1, 0], "colors": ["#FFFFFF", colour]}}]
            called = f"P_{look:03}_G_{stage:03}"
            write(bundle, f"{called}.prefab", simpler_afar({"name": called, "use": name, "PetActor": {}, "children": lights}))


if __name__ == "__main__":
    build_horse()
    build_colt()
    build_spirit(2, tiger, {"cub": (CUB, 0.42, False), "tiger": (CUB, 0.52, True), "white_tiger": (WHITE, 0.62, True)})
    build_spirit(6, cloud_fox, FOXES)
