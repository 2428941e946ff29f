"""The theme's named colours: deep blue-black glass, warm gold."""

COLOURS = {
    # grounds
    "night": "070B16",
    "glass": "111A30",
    "glass_light": "22304F",
    "recess": "0A101F",
    "line": "3A4B70",
    # gold
    "gold": "D8AE62",
    "gold_light": "F8E3AE",
    "gold_dark": "8A6230",
    "button_gold": "EBC278",
    "button_gold_low": "B07A3B",
    # texts
    "text": "EFE7D4",
    "text_bright": "FFFFFF",
    "text_soft": "C9D2E4",
    "text_quiet": "9CA7BD",
    "text_on_gold": "2A1B09",
    "title": "F3D594",
    "title_bright": "F8E3AE",
    "link": "86BDF5",
    "text_good": "7BE08A",
    "text_rise": "56FF7E",
    "text_bad": "FF8A78",
    "text_number": "FFC602",
    "good": "7BCB78",
    "bad": "E8635A",
    "warning": "F0B04A",
    # who speaks in the chat
    "said_in_party": "41E2FF",
    "said_in_guild": "9FFF74",
    "said_to_one": "FF5494",
    "said_in_trade": "FFAD31",
    "said_to_tribe": "D065FF",
    "said_to_allies": "2FBE46",
    "said_as_warning": "FBFF00",
    # whose a name is: the game's code has the same ones
    "tribe_1": "6FB1FF",
    "tribe_2": "B79BFF",
    "tribe_3": "FF8C7E",
    # bars
    "life": "CF3B3F",
    "mana": "3C7FDD",
    "experience": "D9A036",
    "progress": "4FA8A0",
    # worth of things, from plain to the rarest
    "worth_1": "C9CED8",
    "worth_2": "74C46E",
    "worth_3": "5AA2F2",
    "worth_4": "B77BF0",
    "worth_5": "F2A13E",
    "worth_6": "F0574E",
}


def colour(name, alpha=1.0):
    """A named colour as four floats."""
    text = COLOURS[name]
    return tuple(int(text[i : i + 2], 16) / 255 for i in (0, 2, 4)) + (alpha,)


def contrast(name, ground="glass"):
    """How well a text of this colour reads: 4.5 is enough for small ones (WCAG)."""
    def light(colour):
        return sum(share * (part / 12.92 if part <= 0.04045 else ((part + 0.055) / 1.055) ** 2.4) for share, part in zip((0.2126, 0.7152, 0.0722), colour))

    low, high = sorted((light(colour(name)), light(colour(ground))))
    return (high + 0.05) / (low + 0.05)


def mix(a, b, share):
    """From colour a to colour b by a share of 0 to 1; the opacity too."""
    return tuple(x + (y - x) * share for x, y in zip(a, b))
