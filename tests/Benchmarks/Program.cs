using Vorniks.Benchmarks;

// Every scene runs in a process of its own, so that its start and its memory are its own too.
switch (args)
{
    case []: return Report.Print();
    case ["player"]: MaturePlayer.Save(); return 0;
    case ["empty", var frames]: EmptyWindow.Measure(int.Parse(frames)); return 0;
    case ["battle", var frames]: new Trial(new RealBattle(), int.Parse(frames)).Measure(); return 0;
    case ["screens"]: new Trial(new EveryScreen(), EveryScreen.Frames).Measure(); return 0;
    // Counted once the music has been decoded, which takes its real time at any speed.
    case ["minutes", var minutes]: new Trial(new RealBattle(), 60 * int.Parse(minutes), speed: 60, warmUp: 900).Measure(); return 0;
    case ["sprites", var frames]: new Trial(new ManySprites(), int.Parse(frames)).Measure(); return 0;
    case ["list", var frames]: new Trial(new LongList(), int.Parse(frames)).Measure(); return 0;
    case ["simulation", var frames]: SimulatedBattle.Measure(int.Parse(frames)); return 0;
    case ["save", var times]: Saving.Measure(int.Parse(times)); return 0;
    default:
        Console.Error.WriteLine("""
            Without arguments everything is measured. One scene alone:
              empty|sprites|list|simulation FRAMES, save TIMES
              player (writes the saved game), and after it: battle FRAMES, minutes MINUTES, screens
            """);
        return 2;
}
