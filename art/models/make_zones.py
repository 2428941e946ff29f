#!/usr/bin/python3
"""Builds the zones that people walk in, from the places in places/: all of them, or those whose numbers are given."""

import math
import shutil
import sys

from bodies import CONTENT, show, write_zone
from facets import Facets
from ground import GRAINS, paint_grain
from make_skies import paint
from murmurs import heard
from nature import pine, plum_tree
from places import battles, castles, cave, fields, fort, halls, isles, town, towns, valley

PLACES = {place.NUMBER: lambda place=place: place for place in (town, fort, valley)} | cave.PLACES | fields.PLACES | towns.PLACES | isles.PLACES | battles.PLACES | halls.PLACES | castles.PLACES
MODELS = CONTENT / "resources/models/places"
APART = 1000000


def brazier():
    model = Facets(2)
    model.tube([((0, 0, 0), 0.12, "#2E2A28"), ((0, 0.1, 0), 0.045, "#4A4440"), ((0, 0.84, 0), 0.045, "#5A524C")], 5, closed=False)
    model.tube([((0, 0.8, 0), 0.08, "#3A3430"), ((0, 0.9, 0), 0.2, "#5A524C"), ((0, 1, 0), 0.25, "#6E645C"), ((0, 0.96, 0), 0.19, "#F07A28")], 7)
    return model


SHARED = {"pine": pine(), "plum_tree": plum_tree(), "brazier": brazier()}


def save(models):
    for name, model in models.items():
        model.save(MODELS / f"{name}.glb")
        print(f"{name:16}{len(model):6} triangles")


def write_ways(number, points, joined):
    """Where people walk by themselves: points, and which of them are joined. Elsewhere a program lays them on the ground."""
    def length(a, b):
        return 0 if a == b else round(math.dist(points[a], points[b]), 2) if (a, b) in joined or (b, a) in joined else APART

    def lines(rows):
        return "".join(",".join(map(str, row)) + "\r\n" for row in rows)

    folder = CONTENT / "bundles/data_csv"
    (folder / f"Z{number:03}_GUIDE.CSV").write_text(lines([("x", "y", "z", "w"), *((*point, 0) for point in points)]), newline="")
    (folder / f"waypointData_{number}.CSV").write_text(lines([[length(a, b) for b in range(len(points))] for a in range(len(points))]), newline="")


def write_place(place):
    ground = place.ground()
    save(place.MODELS | {f"ground{place.NUMBER}": ground.surface(GRAINS[place.GRAIN][1])})
    place.pictures(MODELS)
    if hasattr(place, "SKY"):
        paint(f"place{place.NUMBER}", *place.SKY)
    paint_grain(place.GRAIN, MODELS / f"grain_{place.GRAIN}.jpg")
    place.LIGHT["Light"]["lightMaps"] = ["Lightmap-0_comp_light"]  # the name that open zones load by themselves
    painted = show("ground", f"ground{place.NUMBER}", 0, 0)
    painted["MeshRenderer"] |= {"lightMap": 0, "castsShadow": False, "surfaces": [{"texture": f"models/places/grain_{place.GRAIN}"}]}
    if ground.carries:
        painted["MeshCollider"] = {}
    middle = getattr(place, "MIDDLE", (0, 0))
    folder = write_zone(place.NUMBER, place.LIGHT, (painted, *place.things(ground), *heard(place.NUMBER)), middle, **getattr(place, "SCRIPTS", {}))
    ground.save(folder / "Lightmap-0_comp_light.jpg", place.LIGHT, place.BRIGHTER)
    if place.OPEN:  # these have their sky in a file of its own
        shutil.copy(CONTENT / f"resources/{place.LIGHT['Light']['sky']}.mat", folder / f"Z{place.NUMBER:03}-Sky.mat")
    if hasattr(place, "WAYS"):
        write_ways(place.NUMBER, *place.WAYS)


if __name__ == "__main__":
    save(SHARED)
    for number, make in PLACES.items():
        if len(sys.argv) == 1 or str(number) in sys.argv:
            write_place(make())
