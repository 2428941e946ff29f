#!/usr/bin/python3
"""Draws what the guild's shop and its raid are paid with, and the bosses that a guild can call: run it after a change
of these or of the bosses' models, and commit what it wrote."""

import numpy

from make_look_icons import Mesh, picture
from make_shop_atlas import GOLD, PLAIN, thing
from make_theme import FOLDER, write_atlas

BUNDLES = FOLDER.parents[1] / "bundles"
TEAL = (0.47, 0.8, 0.76, 1)
BOSSES = {607: ("m010", "nine_tailed_fox"), 608: ("m012", "dragon"), 609: ("m014", "bronze_brother")}


class Pixels:
    """A picture that is finished already."""

    def __init__(self, pixels):
        self.pixels = lambda: pixels


def boss(bundle, model):
    """From a little to the side and above."""
    turn, tilt = 0.7, 0.15
    side = numpy.array([[numpy.cos(turn), 0, -numpy.sin(turn)], [0, 1, 0], [numpy.sin(turn), 0, numpy.cos(turn)]])
    above = numpy.array([[1, 0, 0], [0, numpy.cos(tilt), -numpy.sin(tilt)], [0, numpy.sin(tilt), numpy.cos(tilt)]])
    return Pixels(picture([Mesh(model, folder=BUNDLES / bundle)], above @ side, size=264)), PLAIN


if __name__ == "__main__":
    parts = {
        "UI_icon_contribution": (thing("star", 40, TEAL), PLAIN),
        "UI_icon_contribution2": (thing("trophy", 40, GOLD), PLAIN),
        "UI_ICON_GOLD-COIN_40X40": (thing("gem", 40, GOLD), PLAIN),
    }
    parts |= {f"boss_{number}": boss(*look) for number, look in BOSSES.items()}
    write_atlas(parts, BUNDLES / "uiprefab/GuildGoods.atlas")
