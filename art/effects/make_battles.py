#!/usr/bin/python3
"""Builds what shows on battle fields: the wall of light around the circle, the red edges for whoever stands outside, and the
swords that follow those who are strengthened."""

import json
from pathlib import Path

TARGET = Path(__file__).resolve().parents[2] / "content/bundles/common_effect"

RED, BLUE = "#FF5A4A", "#9AD4FF"


def solid(shape, at, size, colour, **more):
    return {"name": shape, "at": at, "scale": size, "MeshRenderer": {"shape": shape, "surfaces": [{"color": colour, "lit": False, "castsShadow": False, **more}]}}


def circle():
    """One across and one high: the game gives it its size. It is seen from both sides, and its bright foot lies over the rest."""
    light = {"texture": "effects/curtain", "blend": "transparent", "bothSides": True}
    return [solid("tube", [0, 3, 0], [1, 6, 1], "#FF4636D0", **light), solid("tube", [0, 0.4, 0], [1, 0.8, 1], "#FFC0A8", **light) | {"RenderOrder": {"renderOrder": 1}}]


def edges():
    """The game makes it as large as the screen; the edges keep to the picture's own."""
    return [{"name": "screen", "scale": [1 / 1300, 1 / 1300, 1], "children": [
        {"name": "edges", "layer": 8, "ScreenPlace": {"wide": {"across": 1280}, "tall": {"across": 1280}},
         "Picture": {"texture": "CircleHurts", "width": 1280, "height": 4000, "depth": -20}, "TweenAlpha": {"enabled": True, "style": "pingPong", "curve": "easeInOut", "from": 0.75, "to": 0.4, "duration": 0.8}}]}]


def sword(place, count=8):
    """One of a ring; its first child swings up and down."""
    swing = {"name": "Idle.FX_Sword_001", "length": 2, "wrap": "loop", "curves": [{"at": [[0, 0, 1.1, 0.9], [1, 0, 1.35, 0.9], [2, 0, 1.1, 0.9]], "smooth": True}]}
    parts = [solid("box", [0, 0.16, 0], [0.07, 0.5, 0.02], BLUE), solid("cone", [0, 0.45, 0], [0.07, 0.1, 0.02], BLUE), solid("box", [0, -0.1, 0], [0.2, 0.04, 0.05], "#F3D594"),
             solid("box", [0, -0.2, 0], [0.04, 0.16, 0.04], "#8A6230")]
    glow = {"name": "glow", "ParticleEffect": {"texture": "effects/glow", "glows": True, "rate": 3, "life": 1, "speed": 0, "size": [0.7, 0.9], "colors": [BLUE + "00", BLUE + "60", BLUE + "00"]}}
    return {"name": f"sword {place}", "active": False, "angles": [0, 360 * place / count, 0], "children": [{"name": "blade", "at": [0, 1.1, 0.9], "ClipPlayer": {"clips": [swing]}, "children": [*parts, glow]}]}


def write(name, parts, **more):
    (TARGET / f"{name}.prefab").write_text(json.dumps({"name": name, **more, "children": parts}) + "\n")


if __name__ == "__main__":
    write("ZONE_BATTLE_LINE_01", circle())
    write("Camera_Barrier_Effect_01", edges(), layer=8)
    swords = [sword(place) for place in range(8)]
    write("BattleFieldSwordBuffEffect", swords, SwordBuffEffect={"listSwordObject": [each["name"] for each in swords]})
