#!/usr/bin/python3
"""Draws what the code asks for by name among the options, on and off: switches on one atlas, buttons on another. Run it
after a change and commit what it wrote."""

from frames import PLAIN, button, toggle
from make_game_atlas import LEARNS
from make_theme import FOLDER, write_atlas

if __name__ == "__main__":
    bundle = FOLDER.parent.parent / "bundles/uiprefab"
    write_atlas({"UI_BTN_BLUE_H56": toggle(True), "UI_BTN_RED_H56": toggle(False)}, bundle / "Options.atlas")
    write_atlas({"UI_BTN_BLUE_H56": button(LEARNS, ""), "UI_BTN_RED_H56": button(PLAIN, "")},
                bundle / "OptionChoices.atlas")
