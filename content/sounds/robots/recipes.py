def wish():
    """A soft "uh-oh", then a question. The face shows the wanted bottle for as long as this lasts."""
    return mix((0, 1, whistle("0:440 .2:440", 0.2)), (0.27, 0.9, whistle("0:370 .4:330", 0.4)),
               (1.2, 0.6, whistle("0:392 .16:392", 0.16)), (1.42, 0.7, whistle("0:392 .45:587", 0.45)),
               (1.8, 0.21, strike(CELESTA, note("D6"), 1.1)))

def cheer():
    trill = (whistle(f"0:{pitch} .09:{pitch * 1.06}", 0.09) for pitch in (523, 659, 784, 659, 784))
    return mix(*((0.1 * n, 1, tone) for n, tone in enumerate(trill)), (0.52, 1, whistle("0:880 .1:1047 .35:1047", 0.35)),
               (0.52, 0.6, strike(CELESTA, note("C6"))))

SOUNDS = {
    "wish": Sound(wish, loudness=-23),
    "cheer": Sound(cheer, loudness=-22),
    "arm": Sound(lambda: motor("0:240 .3:420", "0:0 .05:1 .25:1 .32:0", 950), loudness=-26),
    "done": Sound(lambda: mix((0, 1, strike(CELESTA, note("G5"), 0.6)), (0.12, 1, strike(CELESTA, note("C6"))))),
    # one plip for each heart
    "hearts-loop": Sound(lambda: mix(*((n / 6, 1, bubble(note(name), 0.3)) for n, name in enumerate("C5 E5 G5 E5 G5 C6".split()))),
                         loop=1, loudness=-25),
    # one rush of air for each turn; it runs for as long as the bottle is in, so it is soft
    "centrifuge-loop": Sound(lambda: times(mix((0, 1, hiss(500, 1300, "0:1 1.08:1")), (0, 0.12, motor("0:350 1.08:350", "0:1 1.08:1", 750))),
                                           wave(1 / 0.18, 0.6, 2)), loop=1.08, loudness=-29),
    "centrifuge-open": Sound(lambda: mix((0, 1, strike(PLASTIC, 760, 0.5)), (0.03, 0.35, motor("0:300 .4:440", "0:0 .1:1 .42:0", 750))), loudness=-23),
    "centrifuge-close": Sound(lambda: mix((0, 0.35, motor("0:440 .35:300", "0:0 .1:1 .35:0", 750)), (0.33, 1, latch())), loudness=-23),
    "result": Sound(lambda: run(CELESTA, "A5 A5 D6", 0.11), loudness=-25),
    # a fine spray that glitters
    "mist-loop": Sound(lambda: mix((0, 1, hiss(900, 3400, "0:.7 .75:1 1.5:.7")), (0.05, 0.3, run(CELESTA, "E6 C6 G6 A6", 0.375))), loop=1.5, loudness=-26),
    "door-loop": Sound(lambda: hiss(300, 900, "0:1 1:1"), loop=1, loudness=-27),
    "door-bump": Sound(lambda: strike(PLASTIC, 420, 0.6), loudness=-27),
}
