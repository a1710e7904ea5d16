SOUNDS = {
    "open": Sound(lambda: mix((0, 1, strike(PLASTIC, 520, 0.5)), (0.03, 0.3, squeak("0:480 .15:700", "0:0 .04:1 .15:0")))),
    "close": Sound(lambda: drop(METAL._replace(pitch=430))),
    # a rustle, and a knock on the bottom
    "swallow": Sound(lambda: mix((0, 0.6, rustle(700, 3800, 0.02, 22, 0.25)), (0.28, 1, strike(MARIMBA, note("G4"), 0.25)))),
}
