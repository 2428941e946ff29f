"""Bosses of raids: larger kinds of other monsters, in colours and with weapons of their own."""

import math

from beast import SIDES
from others import guardian, snake
from shapes import add, mul


def grown(made, size, colours):
    """The same so many times as large, and repainted."""
    model, clips = made
    names = list(model.colours)
    model.picture = model._paint([colours[name] for name in names])
    model.corners = [(mul(place, size), uv, weights) for place, uv, weights in model.corners]
    model.bones = {name: (mul(place, size), parent) for name, (place, parent) in model.bones.items()}

    def wide(pose):
        return lambda t: {bone: (turned, shift and mul(shift, size)) for bone, (turned, shift) in pose(t).items()}

    return model, [(number, seconds, wide(pose), loops) for number, seconds, pose, loops in clips]


def with_calls(made):
    """What bosses do besides, taken from their blow: they rise slowly to mark places, and strike them twice."""
    model, clips = made
    blow = next(pose for number, _, pose, _ in clips if number == 5)

    def rise(t):
        return blow(0.27 * min(1, 1.6 * t))

    def twice(t):
        return blow(0.27 + 0.36 * (t % 0.43) / 0.43 if t < 0.86 else 0.63 + 0.37 * (t - 0.86) / 0.14)

    return model, [*clips, (551, 2.5, rise, False), (552, 1.4, twice, False)]


def brother(size, stone, light, dark, eye, crest):
    """One of the two who were guardians once: horned, in armour, with plates on the shoulders."""
    model, clips = guardian()
    head, chest = {"Head": 1}, {"Chest": 1}
    for x in (1, -1):
        model.tube("light", [((0.26 * x, 2.45, 0.05), 0.09, 0.09, 0.4, head), ((0.5 * x, 2.62, 0.08), 0.07, 0.07, 0.6, head), ((0.62 * x, 2.9, 0.02), 0.045, 0.045, 0.8, head),
                             ((0.56 * x, 3.2, -0.08), 0.004, 0.004, 1, head)], 8)
        model.ball("light", (0.6 * x, 1.82, 0), (0.3, 0.15, 0.3), {("L" if x == SIDES[0][1] else "R") + " Arm": 1, "Chest": 1}, (0.3, 1), 10)
    for i in range(7):  # a crest of blades over the back
        model.tube("eye", [((0, 1.75 - 0.1 * i, -0.36), 0.06, 0.05, 0.4, chest), ((0, 1.95 - 0.1 * i, -0.62 + 0.02 * i), 0.004, 0.004, 1, chest)], 5)
    return with_calls(grown((model, clips), size, {"dark": dark, "stone": stone, "light": light, "moss": crest, "eye": eye}))


def iron_brother():
    return brother(1.8, "#59626E", "#9FB0C2", "#15181E", "#59C8FF", "#2D4B66")


def bronze_brother():
    return brother(2.1, "#8A5A34", "#E0A95A", "#22140C", "#FF5A32", "#6A241C")


def dragon():
    """It rears out of its own coils."""
    model, clips = snake()
    head = {"Head": 1}
    for x in (1, -1):
        model.tube("white", [((0.05 * x, 0.92, 0.13), 0.02, 0.02, 0.4, head), ((0.1 * x, 1.0, 0.05), 0.014, 0.014, 0.7, head), ((0.09 * x, 1.08, -0.03), 0.002, 0.002, 1, head)], 7)
        model.tube("belly", [((0.045 * x, 0.87, 0.32), 0.007, 0.007, 0.8, head), ((0.14 * x, 0.86, 0.36), 0.005, 0.005, 0.9, head), ((0.22 * x, 0.8, 0.3), 0.001, 0.001, 1, head)], 5)
    for i in range(12):  # its mane, down the neck
        angle, down = math.pi * (i % 4 - 1.5) / 4, i // 4
        place = (0, 0.86 - 0.13 * down, 0.08 - 0.01 * down)
        way = (math.sin(angle) * 0.13, 0.06, -math.cos(angle) * 0.13)
        bone = {("Head", "Neck3", "Neck2")[down]: 1}
        model.tube("mouth", [(add(place, mul(way, 0.3)), 0.028, 0.02, 0.4, bone), (add(place, way), 0.002, 0.002, 1, bone)], 5)
    colours = {"dark": "#120C0C", "white": "#F3E2AE", "skin": "#2F8F7A", "back": "#123B44", "belly": "#F0C45A", "eye": "#FF4A2A", "mouth": "#C8452E"}
    return with_calls(grown((model, clips), 4.6, colours))
