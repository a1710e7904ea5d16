SOUNDS = {
    "bed-loop": Sound(lambda: motor("0:220 2:220", " ".join(f"{n / 8}:{1 - n % 2 * 0.3}" for n in range(17))), loop=2, loudness=-26),
    "bed-stop": Sound(lambda: mix((0, 1, latch()), (0.05, 0.6, strike(MARIMBA, note("C5"), 0.4)))),
    # a wooden pawl on its wheel
    "winch-loop": Sound(lambda: mix(*((n / 8, 1 - n % 2 * 0.35, strike(WOOD, 760 - n % 2 * 140, 0.5)) for n in range(8))), loop=1, loudness=-26),
    # a soft blip over the two thuds of a heart, 65 a minute
    "pulse-loop": Sound(lambda: mix((0.05, 0.6, strike(CELESTA, note("G5"), 0.15)), (0.05, 1, strike(MARIMBA, note("G3"), 0.2)),
                                    (0.28, 0.7, strike(MARIMBA, note("C4"), 0.2)), (0, 0, hiss(200, 400, "0:0 1:0"))), loop=0.92, loudness=-28),
    "breath-loop": Sound(lambda: mix((0, 1, hiss(700, 2400, "0:0 .9:1 1.4:0")), (1.7, 0.9, hiss(350, 1300, "0:0 .4:1 1.9:0"))), loop=3.6, loudness=-28),
    "cured": Sound(lambda: mix(*((0.1 * n, 1, strike(CELESTA, note(name), 0.7)) for n, name in enumerate(("G5", "C6", "E6", "G6"))))),
}
