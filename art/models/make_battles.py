#!/usr/bin/python3
"""Builds the places where many fight many: the island of the last blade, the ground between two camps, and the fields that
all servers share. Run it after a change."""

import math
import random

from bodies import DARK_STONE, DARK_WOOD, GRASS, MEADOW, MUD, PATH, PLASTER, RED, ROCK, SAND, STONE, TILES, WALL, body, border, brazier, flat, floor, gate, group, hills, pine, scatter, sun, wall, write_zone

GOLD = "#D9A64E"


def rock(i, x, z, size, turn):
    return body(f"rock {i}", "ball", (x, size * 0.2, z), (size * 2, size * 1.5, size * 1.7), ROCK, (0, turn, 0), layer=WALL)


def tent(name, x, z, turn, colour):
    return group(name, (x, 0, z), [body("cloth", "gable", (0, 1.4, 0), (4.4, 2.8, 5), colour, layer=WALL), body("ridge", "cylinder", (0, 2.85, 0), (0.16, 4.8, 0.16), DARK_WOOD, (0, 0, 90), solid=False)], turn)


def banner(name, x, z, colour):
    return group(name, (x, 0, z), [body("pole", "cylinder", (0, 3.2, 0), (0.2, 6.4, 0.2), DARK_WOOD, layer=WALL), body("cloth", "box", (0.9, 4.9, 0), (1.7, 2.6, 0.08), colour, solid=False)])


def barricade(z):
    """It falls when the battle begins."""
    name = "south barricade" if z < 0 else "north barricade"
    beams = [body(f"beam {i}", "box", (-27 + 6 * i, 1.3, 0), (5.6, 2.6, 0.7), DARK_WOOD, layer=WALL) for i in range(10)]
    stakes = [body(f"stake {i}", "cone", (-27 + 6 * i, 3.1, 0), (0.8, 1.4, 0.8), RED, solid=False) for i in range(10)]
    return {"name": name, "at": [0, 0, z], "ClipPlayer": {"current": "fall", "clips": [{"name": "fall", "length": 1.5, "curves": [{"at": [[0, 0, 0, z], [1.5, 0, -5, z]], "smooth": True}]}]}, "children": beams + stakes}


def front():
    """A camp in the south, one in the north, and trampled ground between them."""
    chance = random.Random(9)
    yield {"name": "battle", "CombatObjectManager": {"Anim": "south barricade", "AnimsParent": "more"}, "children": [barricade(-56), {"name": "more", "children": [barricade(56)]}]}
    yield from floor((89, 90, 89, 90), MEADOW)
    yield flat("trampled", "disc", 0, 0, 96, 96, MUD, 0.012)
    yield flat("way", "plane", 0, 0, 6, 170, PATH, 0.016)
    for side, colour in ((-1, "#3E6FC4"), (1, "#B8473E")):
        for i, (x, away, turn) in enumerate(((-18, 74, 20), (-9, 80, 0), (10, 80, 0), (19, 74, -20))):
            yield tent(f"tent {side} {i}", x, side * away, turn * side, PLASTER if i % 2 else colour)
        for i, x in enumerate((-28, 28)):
            yield banner(f"banner {side} {i}", x, side * 60, colour)
            yield wall(f"rampart {side} {i}", (-1 if x < 0 else 1) * 30, side * 56, (-1 if x < 0 else 1) * 90, side * 56, 3, DARK_STONE, TILES)
        yield brazier(f"fire {side}", 6, side * 70, 1.4)
    yield from scatter(chance, 26, rock, lambda x, z: abs(z) < 50 and abs(x) > 5, (0.7, 1.9))
    yield from scatter(chance, 26, lambda i, *place: pine(f"pine Tree {i}", *place), lambda x, z: abs(x) > 52, (1.4, 2.4))
    yield from border()
    yield from hills(chance, "#7C8F5A")


def shared_field():
    """Three gates, where the travellers of all servers arrive."""
    chance = random.Random(191)
    yield from floor((89, 90, 89, 90), "#7E9A62")
    yield flat("square", "disc", 0, -40, 30, 30, STONE, 0.014)
    for i, (x, z, turn) in enumerate(((0, -40, 0), (-48, 30, 60), (46, 34, -50))):
        out = 9 / math.hypot(x, z)  # who arrives stands before the gate
        yield gate(f"arrival {i}", round(x * (1 + out), 1), round(z * (1 + out), 1), turn)
        yield flat(f"arrival ring {i}", "ring", x, z, 12, 12, GOLD, 0.02)
        yield body(f"shine {i}", "plane", (x, 0.03, z), (15, 1, 15), "#5A98E050", solid=False, texture="effects/glow", lit=False, blend="glowing")
        yield flat(f"way {i}", "plane", x / 2, (z - 6) / 2, 3.4, math.hypot(x, z + 6), PATH, 0.012, math.degrees(math.atan2(x, z + 6)))
    yield {"name": "shrine", "use": "models/shrine", "at": [0, 0, 2], "children": [{"name": "grass", "active": False}]}

    def free(x, z):
        return all(math.hypot(x - a, z - b) > 17 for a, b in ((0, -40), (-48, 30), (46, 34), (0, 0))) and abs(x) > 4

    yield from scatter(chance, 54, lambda i, *place: pine(f"pine Tree {i}", *place), free, (1.2, 2.3))
    yield from scatter(chance, 20, rock, free, (0.7, 1.8))
    yield from border()
    yield from hills(chance, "#5F8A66")


if __name__ == "__main__":
    write_zone(80, sun(30, 200, "#FFC89A", "#70708C", "#D8C0A0", 40, 170, "evening"), front())
    write_zone(191, sun(48, 120, "#FFF0D0", "#7C90B0", "#C8E0EC", 50, 190, "spring"), shared_field())
