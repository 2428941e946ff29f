#!/usr/bin/python3
"""Builds the glow of enhanced weapons: what surrounds a blade, stronger from stage to stage, and a colour for each step of
the enhancement. Run by itself, it also lists the lines of content/stand-ins.txt that give the effects to the weapons."""

import colorsys
import json
from pathlib import Path

CONTENT = Path(__file__).resolve().parents[2] / "content"
TARGET = CONTENT / "resources/effects/glows"

# The last numbers of the steps that players see, from hue to hue
STEPS = {"Blue": ((30, 36, 42, 48, 54, 61, 67, 73, 78), 95, 235), "Purple": ((84, 90, 97, 102, 108, 114), 255, 320), "Red": ((120,), 5, 5)}
# Which effects show the stages: those of plain weapons, and of the better kinds
STAGES = ((1, 6, 10, 15, 25, 30, 35, 40), (2, 7, 11, 16, 26, 31, 36, 41), (8, 12, 14, 17, 22, 27, 32, 37, 42), (4, 9, 13, 18, 28, 33, 38, 43), (5, 19, 20, 21, 29, 34, 39, 44))


def layer(name, picture, **fields):
    """Along a blade of length 1 that lies along z; white takes the colour of the step."""
    return {"name": name, "ParticleEffect": {"texture": f"effects/{picture}", "glows": True, "area": [0.015, 0.015, 0.46], **fields}}


def part(name, shape, at, size):
    return {"name": name, "at": at, "scale": size, "MeshRenderer": {"shape": shape, "surfaces": [{"blend": "glowing", "lit": False}]}}


def glow(stage):
    light = 0.26 + 0.03 * stage
    layers = [layer("colour", "glow", glows=False, order=-1, rate=40, life=[0.3, 0.45], size=[light * 0.9, light * 1.3], sizes=[0.7, 1, 0.7], colors=["#FFFFFF00", "#FFFFFF90", "#FFFFFF00"]),
              layer("light", "glow", rate=34 + 6 * stage, life=[0.25, 0.4], size=[light, light * 1.5], sizes=[0.6, 1, 0.6], colors=["#FFFFFF00", "#FFFFFFB0", "#FFFFFF00"]),
              layer("glints", "star", rate=5 + 5 * stage, life=[0.3, 0.6], rim=True, outward=[0.1, 0.35], size=[0.05, 0.11], sizes=[0, 1, 0], colors=["#FFFFFF", "#FFFFFF80"])]
    if stage > 1:
        layers.append(layer("flames", "flame", rate=10 * stage, life=[0.3, 0.5], outward=[0.1, 0.25], size=[0.12, 0.14 + 0.03 * stage], sizes=[0.5, 1, 0.2], angle=[-180, 180], spin=[-90, 90],
                            colors=["#FFFFFF00", "#FFFFFFA0", "#FFFFFF00"]))
    if stage > 3:
        layers.append(layer("trail", "glow", loose=True, rate=60, life=[0.25, 0.35], size=[0.1, 0.16], sizes=[1, 0.2], colors=["#FFFFFF70", "#FFFFFF00"]))
    if stage > 4:
        layers.append(layer("embers", "star", loose=True, rate=22, life=[0.6, 1.1], speed=[0.1, 0.3], spread=180, size=[0.06, 0.12], sizes=[1, 0], colors=["#FFF0D0", "#FFB060"]))
    if stage > 3:  # the edge itself is light, and a star marks the guard of what has been enhanced twenty times
        layers += [part("edge", "box", (0, 0, 0), (0.012, 0.03, 0.92)), part("star", "ball", (0, 0, -0.44), 0.07)]
    meshes = {"UpperMesh": ["edge", "star"], "LowerMeshs": ["star"], "LightParticle": ["light"]} if stage > 3 else {}
    tinted = [made["name"] for made in layers if "ParticleEffect" in made and made["name"] != "embers"]
    red = ["embers"] if stage > 4 else []
    return {"name": f"glow_{stage}", "children": layers, "EnhanceMaterials": {"UpperMat": tinted, "ParticleChangeRed": red} | meshes}


def colour(hue):
    r, g, b = colorsys.hls_to_rgb(hue / 360, 0.62, 0.82)
    return "#" + "".join(f"{round(part * 255):02X}" for part in (r, g, b))


if __name__ == "__main__":
    TARGET.mkdir(exist_ok=True)
    for number, effects in enumerate(STAGES, 1):
        (TARGET / f"glow_{number}.json").write_text(json.dumps(glow(number)) + "\n")
        print(f"resources/effects/glows/glow_{number}.json common_effect/Weapon_FX_C{{001,002,003}}_{{001,002,003}}_{{{','.join(f'{effect:03}' for effect in effects)}}}.prefab")
    for name, (steps, first, last) in STEPS.items():
        for i, step in enumerate(steps):
            made = {"color": colour(first + (last - first) * i / max(len(steps) - 1, 1)), "blend": "glowing", "lit": False}
            (CONTENT / "bundles/common_effect" / f"Mat_weapon_{name}_1_{step:03}.mat").write_text(json.dumps(made) + "\n")
