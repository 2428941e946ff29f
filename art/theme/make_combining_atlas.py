#!/usr/bin/python3
"""Draws what the code asks for by name where one item goes into another: the press, golden or red while something is
missing, and the coin of the price."""

from frames import GOLDEN, button
from icons import all_icons
from make_theme import FOLDER, write_atlas

RED = dict(top=(0.97, 0.64, 0.53, 1), bottom=(0.84, 0.42, 0.33, 1), edge=[(0, (1, 0.78, 0.66, 1)), (1, (0.72, 0.32, 0.24, 1))])

if __name__ == "__main__":
    write_atlas({"UI_BTN_BLUE_H56": button(GOLDEN, ""), "UI_BTN_RED_H56": button(RED, ""),
                 "UI_ICON_SILVER-COIN_40X40": (all_icons()["coin"], (0, 0, 0, 0))},
                FOLDER.parent.parent / "bundles/uiprefab/Combining.atlas")
