"""Makes one light model of many simple bodies: houses, walls and stairs, which then take one call to draw."""

import math

import numpy as np

from facets import Facets, rgb


def turned(angles):
    """Around z, then x, then y, clockwise along each axis."""
    x, y, z = (math.radians(angle) for angle in angles)
    around_x = np.array([[1, 0, 0], [0, math.cos(x), -math.sin(x)], [0, math.sin(x), math.cos(x)]])
    around_y = np.array([[math.cos(y), 0, math.sin(y)], [0, 1, 0], [-math.sin(y), 0, math.cos(y)]])
    around_z = np.array([[math.cos(z), -math.sin(z), 0], [math.sin(z), math.cos(z), 0], [0, 0, 1]])
    return around_y @ around_x @ around_z


def circle(radius, height, count=20):
    return [(radius * math.cos(2 * math.pi * i / count), height, radius * math.sin(2 * math.pi * i / count)) for i in range(count)]


def rings(*levels, count=20):
    """Faces between circles of (radius, height), closed by the last."""
    made = [circle(*level, count) for level in levels]
    for low, high in zip(made, made[1:]):
        for i in range(count):
            j = (i + 1) % count
            yield [low[i], low[j], high[j], high[i]]
    yield made[-1]


def cube():
    for axis in range(3):
        for side in (-0.5, 0.5):
            face = []
            for a, b in ((-0.5, -0.5), (0.5, -0.5), (0.5, 0.5), (-0.5, 0.5)):
                point = [a, b]
                point.insert(axis, side)
                face.append(tuple(point))
            yield face


GABLE = [*([(x, -0.5, side / 2) for x in (-0.5, 0.5)] + [(x, 0.5, 0) for x in (0.5, -0.5)] for side in (-1, 1)),
         *([(x, -0.5, -0.5), (x, -0.5, 0.5), (x, 0.5, 0)] for x in (-0.5, 0.5))]  # fmt: skip
LOW = 0.5
SOLIDS = {"box": list(cube()), "gable": GABLE, "cylinder": list(rings((0.5, -0.5), (0.5, 0.5), count=6)), "cone": list(rings((0.5, -0.5), (0.01, 0.5), count=6))}


def carve(things, panel=3.4, seed=1, lights=None):
    """The model, and what is left: that which stops people, moves, shines or can be seen through. `lights` is a LightMap (baking.py)
    that the model's colours and light come from."""
    model = Facets(seed)
    return model, list(_carved(things, model, panel, lights, np.zeros(3), np.eye(3)))


def _carved(things, model, panel, lights, place, axes):
    for thing in things:
        at = place + axes @ np.array(thing.get("at", (0, 0, 0)), float)
        own = axes @ turned(thing.get("angles", (0, 0, 0))) * np.broadcast_to(thing.get("scale", 1), 3)
        left = dict(thing)
        surface = thing.get("MeshRenderer", {}).get("surfaces", [{}])[0]
        if thing.get("MeshRenderer", {}).get("shape") in SOLIDS and surface.keys() == {"color"}:
            del left["MeshRenderer"]
            for face in SOLIDS[thing["MeshRenderer"]["shape"]]:
                _cut(model, np.array(face, float), own, at, rgb(surface["color"]), panel, lights)
        if "children" in thing:
            left["children"] = list(_carved(thing["children"], model, panel, lights, at, own))
        if left.keys() - {"name", "at", "angles", "scale", "layer", "children"} or left.get("children"):
            yield left


def _cut(model, face, axes, at, colour, panel, lights):
    """Wide faces fall into panels, none quite as light as its neighbour; all are darker toward the foot."""
    inside = axes @ face.mean(0)
    placed = face @ axes.T
    if np.cross(placed[1] - placed[0], placed[2] - placed[0]) @ inside < 0:
        face, placed = face[::-1], placed[::-1]
    if len(face) == 4 and np.linalg.norm(placed[1] - placed[0]) < np.linalg.norm(placed[2] - placed[1]):
        face, placed = np.roll(face, -1, 0), np.roll(placed, -1, 0)  # the long way first
    if np.cross(placed[1] - placed[0], placed[2] - placed[0])[1] < 0 and (placed[:, 1] + at[1]).max() < LOW:
        return  # nobody sees it from below
    if lights:
        return _lit(model, placed + at, colour, lights)
    long, high = (np.linalg.norm(placed[i] - placed[i + 1]) for i in (0, 1))
    count = max(1, round(long / panel)) if len(face) == 4 and high > 1.5 else 1

    def shaded(corners, tint):
        return [colour * tint * (1 if corner[1] > 0 else 0.84) for corner in corners]

    for i in range(count):
        tint = model.chance.uniform(0.95, 1.05)
        if len(face) == 4:
            a, b = i / count, (i + 1) / count
            corners = np.array([face[0] + (face[1] - face[0]) * a, face[0] + (face[1] - face[0]) * b,
                                face[3] + (face[2] - face[3]) * b, face[3] + (face[2] - face[3]) * a])  # fmt: skip
            model.quad(corners @ axes.T + at, shaded(corners, tint))
        else:
            for j in range(1, len(face) - 1):
                corners = face[[0, j, j + 1]]
                model.triangle(corners @ axes.T + at, shaded(corners, tint))


def _lit(model, corners, colour, lights):
    """Corners hold the root of the colour, and the picture the other one: so the light can be brighter than the colour."""
    colour = np.sqrt(colour)
    if len(corners) == 4:
        return model.quad(corners, colour, map_spots=lights.add(corners, colour))
    aside, up = (corners[1] - corners[0]) * 0.1, (corners[2] - corners[1]) * 0.1
    spot = np.mean(lights.add(corners.mean(0) + [0 * up, aside, aside + up, up], colour), 0)
    for i in range(1, len(corners) - 1):
        model.triangle(corners[[0, i, i + 1]], colour, map_spots=[spot] * 3)
