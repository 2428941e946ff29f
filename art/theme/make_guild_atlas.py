#!/usr/bin/python3
"""Draws the marks of guilds and tribes and what they lie on once more, twice as fine as on name plates: for pages that
show them large. Run it after a change and commit what it wrote."""

from canvas import WHITE, Canvas
from icons import all_icons
from make_hud_atlas import TRIBES as MARKS, tribe_marks
from make_plate_atlas import NO_BORDERS, TRIBES, ground, guild_marks, painted
from make_theme import FOLDER, write_atlas
from palette import mix

if __name__ == "__main__":
    Canvas.scale = 2
    parts = {f"SIMBOL_{number:02}_W100X100": (mark, NO_BORDERS) for number, mark in enumerate(guild_marks(all_icons()), 1)}
    parts |= {f"UI_ICON_AMBLEM_{name}": ground(paint) for name, paint in TRIBES.items()}
    parts |= {name: painted(all_icons()[icon], mix(paint, WHITE, 0.55)) for name, (icon, paint) in zip(tribe_marks(), MARKS.values())}
    parts["UI_IMG_WEAPON_BG"] = ground((0.16, 0.2, 0.32, 1))  # below the marks of tribes
    write_atlas(parts, FOLDER.parents[1] / "bundles/uiprefab/GuildMarks.atlas")
