#!/usr/bin/python3
"""Draws the banners of duels and what came of a craft or an egg, with their words in each language, and the icons of
raids and battle fields, which the game looks for among the pictures with words: run it after a change and commit what it
wrote."""

import cairo

from canvas import BLACK, WHITE, Canvas
from frames import GOLD_EDGE
from icons import all_icons
from make_game_atlas import mark
from make_theme import FOLDER, write_atlas
from palette import colour, mix

BUNDLE = FOLDER.parent.parent / "bundles/uiprefab"
WORDS = {
    "EN": ("DejaVu Serif", {"START": "DUEL", "VICTORY": "VICTORY", "LOSE": "DEFEAT", "END": "THE DUEL IS OVER"}),
    "KR": ("Noto Serif CJK KR", {"START": "대결", "VICTORY": "승리", "LOSE": "패배", "END": "대결 종료"}),
}
RESULTS = {
    "EN": {"SUCCESS": "SUCCESS", "fail": "LOST", "FAIL_2": "FAILED"},
    "KR": {"SUCCESS": "성공", "fail": "소멸", "FAIL_2": "실패"},
}
HATCHED = {"EN": "Hatched!", "KR": "부화 완료!"}


def word(text, font, size):
    """Golden letters with a dark rim, in the middle of their picture."""
    c = Canvas(420, 76)
    c.pen.select_font_face(font, cairo.FONT_SLANT_NORMAL, cairo.FONT_WEIGHT_BOLD)
    c.pen.set_font_size(size)
    x, y, width, height, *_ = c.pen.text_extents(text)
    for rim in (8, 0):
        c.pen.move_to(210 - width / 2 - x, 38 - height / 2 - y)
        c.pen.text_path(text)
        if rim:
            c.line(colour("night", 0.85), rim)
        else:
            c.fill(GOLD_EDGE)
    return c, (0, 0, 0, 0)


def strip(inner):
    """A band that fades out at both sides."""
    c = Canvas(420, 84)
    c.rectangle(0, 0, 420, 84)
    c.fill([(0, inner[:3] + (0,)), (0.25, inner), (0.75, inner), (1, inner[:3] + (0,))], across=True)
    return c, (0, 0, 0, 0)


def border():
    """A golden line above and below."""
    c = Canvas(420, 92)
    gold = colour("gold")
    for y in (3, 87):
        c.rectangle(0, y, 420, 2)
        c.fill([(0, gold[:3] + (0,)), (0.3, gold), (0.7, gold), (1, gold[:3] + (0,))], across=True)
        c.diamond(210, y + 1, 4)
        c.fill(colour("gold_light"))
    return c, (0, 0, 0, 0)


if __name__ == "__main__":
    skull = all_icons()["skull"]
    grounds = {"UI_ICON_RAID": "progress", "UI_ICON_RAID_Lv12": "gold", "UI_ICON_RAID_Lv23": "bad"}
    raids = {name: mark(skull, colour(ground)) for name, ground in grounds.items()}
    raids["UI_ICON_RAID_6TH"] = mark(all_icons()["fire"], colour("bad"))
    raids["UI_ICON_BATTLE_FIELD"] = mark(all_icons()["trophy"], colour("mana"))
    raids["UI_ICON_BATTLE_FIELD_PARTY"] = mark(all_icons()["people"], colour("good"))
    for language, (font, words) in WORDS.items():
        pictures = {f"UI_TEXT_PVP_{name}": word(text, font, 34 if len(text) > 9 else 50) for name, text in words.items()}
        results = {f"UI_IMG_{name}": word(text, font, 50) for name, text in RESULTS[language].items()}
        results["UI_IMG_HATCHED"] = word(HATCHED[language], "Noto Sans CJK KR", 46)
        write_atlas(raids | pictures | results, BUNDLE / f"VDM_{language}_LocalizeText.atlas")
    duel = {f"UI_IMG_COUNT{number}": word(str(number), "DejaVu Serif", 70) for number in range(6)}
    duel["UI_IMG_PVP_START_BG"] = strip(mix(colour("glass_light"), BLACK, 0.2))
    duel["UI_IMG_PVP_END_BG"] = strip(colour("night", 0.9))
    duel["plate"], duel["border"] = strip(WHITE), border()
    write_atlas(duel, BUNDLE / "Duel.atlas")
