#!/usr/bin/python3
"""Builds what stands in raids without being a monster of flesh. Run it after a change."""

import json

from bodies import CONTENT, GOLD, body

BLOOD = "#A3232C"
# What stands there. Each is a model of simple bodies with motions of its own.

GROWS = {"length": 1, "curves": [{"scale": [[0, 0.1, 0.1, 0.1], [0.7, 1.1, 1.1, 1.1], [1, 1, 1, 1]], "smooth": True}]}
RESTS = {"length": 3, "wrap": "loop", "curves": [{"scale": [[0, 1, 1, 1], [1.5, 1.03, 0.97, 1.03], [3, 1, 1, 1]], "smooth": True}]}
SINKS = {"length": 1.2, "curves": [{"scale": [[0, 1, 1, 1], [1.2, 1, 0.05, 1]], "smooth": True}]}
SHAKES = {"length": 0.6, "curves": [{"angles": [[0, 0, 0, 0], [0.15, 4, 0, 4], [0.3, -3, 0, -4], [0.6, 0, 0, 0]], "smooth": True}]}


def still(number, skins, **motions):
    """`skins`: what it looks like, whole and broken; `motions` by their numbers."""
    folder = CONTENT / f"bundles/m{number:03}"
    folder.mkdir(exist_ok=True)
    for i, parts in enumerate(skins):
        name = f"M_{number:03}_{i:03}_OBJECT"
        (folder / f"{name}.prefab").write_text(json.dumps({"name": name, "ClipPlayer": {}, "children": parts}) + "\n")
    for motion, clip in motions.items():
        (folder / f"{motion}.anim").write_text(json.dumps(clip) + "\n")


def shape(name, kind, at, size, colour, angles=(0, 0, 0), **surface):
    return body(name, kind, at, size, colour, angles, solid=False, **surface)


ALIVE = {"A_001": GROWS, "A_002": RESTS, "A_003": RESTS, "A_004": RESTS, "A_005": SHAKES, "A_006": SHAKES, "A_007": SINKS}


def things():
    pain = [shape("stone", "cone", (0, 1.6, 0), (1.5, 3.4, 1.3), "#6C7488"), shape("crack", "box", (0.05, 1.4, -0.5), (0.16, 1.9, 0.2), BLOOD, (18, 0, 8), lit=False), shape("foot", "ball", (0, 0.1, 0), (2, 0.6, 1.8), "#4A4F5E")]
    rubble = [shape(f"piece {i}", "box", (0.7 * x, 0.25, 0.6 * z), (0.7, 0.5, 0.6), "#5A6070", (20 * i, 35 * i, 0)) for i, (x, z) in enumerate(((1, 0), (-1, 0.4), (0, -1), (0.4, 1)))]
    still(15, (pain, rubble), **ALIVE)
    stalk = shape("stalk", "cylinder", (0, 0.7, 0), (0.14, 1.4, 0.14), "#3F5A34")
    flower = [stalk, shape("heart", "ball", (0, 1.5, 0), (0.4, 0.3, 0.4), "#F3D594", lit=False),
              *(shape(f"petal {i}", "ball", (0.42 * x, 1.5, 0.42 * z), (0.6, 0.18, 0.6), "#D6303C") for i, (x, z) in enumerate(((1, 0), (0.31, 0.95), (-0.81, 0.59), (-0.81, -0.59), (0.31, -0.95))))]
    still(16, (flower, [stalk]), **ALIVE)
    still(17, ([{"name": "flames", "ParticleEffect": {"texture": "effects/flame", "glows": True, "rate": 90, "life": [0.6, 1], "area": [7.5, 0, 7.5], "speed": [1, 2], "size": [0.8, 1.4],
                                                        "sizes": [0.5, 1, 0.6, 0.2], "colors": ["#FF9A3C00", "#FF9A3CC0", "#FF502080", "#40100000"]}}],), **ALIVE)
    chest = [shape("body", "box", (0, 0.6, 0), (2.2, 1.2, 1.4), "#6A4426"), shape("band", "box", (0, 0.6, 0), (2.26, 0.2, 1.46), GOLD)]
    lid = {"name": "lid", "at": [0, 1.2, 0.7], "children": [shape("wood", "box", (0, 0.2, -0.7), (2.3, 0.4, 1.5), "#7C5230"), shape("lock", "box", (0, 0.05, -1.47), (0.4, 0.5, 0.1), GOLD)]}
    opens = {"length": 1, "curves": [{"on": "lid", "angles": [[0, 0, 0, 0], [1, 105, 0, 0]], "smooth": True}]}
    still(340, (chest + [lid], chest + [lid]), A_002={"length": 3, "wrap": "loop"}, A_007=opens, A_099=opens)
    pond = [shape("blood", "disc", (0, 1.62, 0), (18, 1, 18), "#8A1420"), shape("shine", "ring", (0, 1.63, 0), (18, 1, 18), "#D6303C", lit=False)]
    still(344, (pond,), A_001=GROWS, A_002=RESTS, A_007={"length": 2, "curves": [{"scale": [[0, 1, 1, 1], [2, 0.02, 1, 0.02]], "smooth": True}]})


if __name__ == "__main__":
    things()
