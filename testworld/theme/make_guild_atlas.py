#!/usr/bin/python3
"""Draws the marks of guilds and what they lie on once more, twice as fine as on name plates: for pages that show them
large. Run it after a change and commit what it wrote."""

from canvas import Canvas
from icons import all_icons
from make_plate_atlas import NO_BORDERS, TRIBES, ground, guild_marks
from make_theme import FOLDER, write_atlas

if __name__ == "__main__":
    Canvas.scale = 2
    parts = {f"SIMBOL_{number:02}_W100X100": (mark, NO_BORDERS) for number, mark in enumerate(guild_marks(all_icons()), 1)}
    parts |= {f"UI_ICON_AMBLEM_{name}": ground(paint) for name, paint in TRIBES.items()}
    write_atlas(parts, FOLDER.parents[1] / "bundles/uiprefab/GuildMarks.atlas")
