CHORDS = {"C": "C4 E4 G4", "F": "F3 A4 C5", "G": "G3 B4 D5", "Am": "A3 C5 E5", "Dm": "D4 F4 A4", "Em": "E4 G4 B4"}

def flute(name, seconds):
    pitch, level = note(name), shape(f"0:0 .04:1 {seconds * .7}:.7 {seconds}:0")
    return times(buzz([pitch * swing for swing in wave(5, 0.004, seconds)], pitch * 3.5), level)

def bell(name, _seconds):
    return play(CELESTA, name, 2)

def wooden(name, _seconds):
    return play(MARIMBA, name, 0.7)

def song(beat, beats_in_bar, lead, backing, bars):
    """Returns a looping Sound. A bar is a chord, then the tune as note:beats. `backing` says which of the chord's
    notes the marimba plays on which beat."""
    bars = bars.split("|")

    def recipe():
        parts = []
        for number, bar in enumerate(bars):
            chord, *tune = bar.split()
            start = number * beats_in_bar
            parts += [((start + at) * beat, 0.3, play(MARIMBA, CHORDS[chord].split()[which])) for at, which in backing]
            parts.append((start * beat, 0.06 if lead is bell else 0.03, held(CHORDS[chord].split()[1:], beats_in_bar * beat)))
            for name, beats in (step.split(":") for step in tune):
                parts.append((start * beat, dice.uniform(0.8, 1) * (0.2 if lead is flute else 1), lead(name, float(beats) * beat)))
                start += float(beats)
        return mix(*parts)
    return Sound(recipe, loop=len(bars) * beats_in_bar * beat, average=-24 if lead is bell else -22.5)  # bells have the highest peaks

SOUNDS = {
    "polka-music": song(0.5, 4, wooden, ((0, 0), (0.5, 1), (1, 0), (1.5, 2), (2, 0), (2.5, 1), (3, 0), (3.5, 2)), """
        C E5:.5 G5:.5 G5:1 E5:.5 G5:.5 G5:1 | C C6:.5 B5:.5 A5:.5 G5:.5 E5:2 | G D5:.5 F5:.5 F5:1 D5:.5 F5:.5 F5:1 | G B5:.5 A5:.5 G5:.5 F5:.5 D5:2 |
        C E5:.5 G5:.5 G5:1 E5:.5 G5:.5 C6:1 | F A5:.5 C6:.5 A5:.5 F5:.5 A5:2 | G G5:.5 A5:.5 G5:.5 F5:.5 E5:1 D5:1 | C C5:1 E5:1 C5:2 |
        F A5:1 A5:.5 B5:.5 C6:1 A5:1 | C G5:1 G5:.5 A5:.5 G5:1 E5:1 | G F5:1 F5:.5 G5:.5 F5:1 D5:1 | C E5:.5 F5:.5 G5:.5 A5:.5 G5:2 |
        F A5:1 A5:.5 B5:.5 C6:1 A5:1 | C G5:.5 C6:.5 G5:.5 E5:.5 G5:2 | G D5:.5 E5:.5 F5:.5 G5:.5 A5:1 B5:1 | C C6:1 G5:1 C5:2"""),
    "waltz-music": song(0.45, 3, flute, ((0, 0), (1, 1), (1, 2), (2, 1), (2, 2)), """
        C G4:1 C5:1 E5:1 | C G5:2 E5:1 | F F5:1 A5:1 F5:1 | C E5:3 | Dm D5:1 F5:1 A5:1 | G G5:2 D5:1 | C E5:1 D5:1 C5:1 | G D5:3 |
        Am E5:1 A5:1 B5:1 | Am C6:2 A5:1 | Em B5:1 G5:1 E5:1 | Em G5:3 | F A5:1 G5:1 F5:1 | C G5:2 E5:1 | Dm F5:1 E5:1 D5:1 | G G5:3 |
        C G4:1 C5:1 E5:1 | C G5:2 C6:1 | F A5:1 C6:1 A5:1 | C G5:3 | Dm F5:1 A5:1 F5:1 | G D5:2 B4:1 | C C5:1 E5:1 D5:1 | C C5:3"""),
    "stroll-music": song(0.65, 4, bell, ((0, 0), (1.5, 1), (2, 2), (3, 0), (3.5, 1)), """
        C C5:1.5 E5:.5 G5:1 A5:1 | Em G5:1.5 E5:.5 B4:2 | F A4:.5 C5:1 F5:.5 A5:1 G5:1 | C E5:4 |
        Am A5:1.5 C6:.5 A5:1 E5:1 | F F5:1.5 A5:.5 C6:2 | Dm D6:.5 C6:1 A5:.5 F5:1 A5:1 | G G5:4 |
        C E6:1.5 D6:.5 C6:1 G5:1 | F A5:1.5 C6:.5 F5:2 | G G5:.5 F5:1 E5:.5 D5:1 B4:1 | C C5:4"""),
    "radio-off": Sound(lambda: mix((0, 1, strike(PLASTIC, 800, 0.5)), (0.02, 0.6, ring(620, 0.3, -1.5)))),
    "moon-on": Sound(lambda: mix((0, 0.5, strike(PLASTIC, 1000, 0.4)), (0.06, 0.8, run(CELESTA, "G5 C6 E6", 0.13, 0.8))), loudness=-22),
    "moon-off": Sound(lambda: mix((0, 0.5, strike(PLASTIC, 800, 0.4)), (0.06, 0.8, wooden("E5", 0)), (0.22, 0.7, wooden("C5", 0))), loudness=-22),
    # two short trills
    "phone-ring": Sound(lambda: mix(*((0.32 * (n // 4) + 0.05 * (n % 4), 1, strike(CELESTA, note(("E6", "C6")[n % 2]), 0.15)) for n in range(8))), loudness=-22),
    # the security camera turns whenever somebody passes, so it is soft
    "servo-loop": Sound(lambda: times(motor("0:523 1:523", "0:1 1:1", 1100), wave(24, 0.3, 2)), loop=1, loudness=-33),
}
