#!/usr/bin/python3
"""Draws the raids' icons, which the game looks for among the pictures with texts: run it after a change and commit what
it wrote."""

from icons import all_icons
from make_game_atlas import mark
from make_theme import FOLDER, write_atlas
from palette import colour

if __name__ == "__main__":
    skull = all_icons()["skull"]
    grounds = {"UI_ICON_RAID": "progress", "UI_ICON_RAID_Lv12": "gold", "UI_ICON_RAID_Lv23": "bad"}
    write_atlas({name: mark(skull, colour(ground)) for name, ground in grounds.items()},
                FOLDER.parent.parent / "bundles/uiprefab/VDM_EN_LocalizeText.atlas")  # fmt: skip
