using Vorniks.Benchmarks;

// Every scene runs in a process of its own, so that its start and its memory are its own too.
switch (args)
{
    case []: return Report.Print(endurance: false);
    case ["long"]: return Report.Print(endurance: true);
    case ["player"]: MaturePlayer.Save(); return 0;
    case ["empty", var frames]: EmptyWindow.Measure(int.Parse(frames)); return 0;
    case ["battle", var frames]: new Trial(new RealBattle(), int.Parse(frames)).Measure(); return 0;
    case ["arena", var frames]: new Trial(new ArenaBattle(), int.Parse(frames)).Measure(); return 0;
    case ["screens"]: new Trial(new EveryScreen(), EveryScreen.Frames).Measure(); return 0;
    case ["places"]: new Trial(new EveryPlace(), EveryPlace.Frames).Measure(); return 0;
    // At real speed with every frame drawn.
    case ["minutes", var minutes]: new Trial(new RealBattle(), 3600 * int.Parse(minutes)).Measure(); return 0;
    case ["hours", var hours] when new LongDay(int.Parse(hours)) is var day: new Trial(day, day.Frames, warmUp: 0).Measure(); return 0;
    case ["sprites", var frames]: new Trial(new ManySprites(), int.Parse(frames)).Measure(); return 0;
    case ["list", var frames]: new Trial(new LongList(), int.Parse(frames)).Measure(); return 0;
    case ["simulation", var frames]: SimulatedBattle.Measure(int.Parse(frames)); return 0;
    case ["save", var times]: Saving.Measure(int.Parse(times)); return 0;
    case ["server"]: await CrowdedServer.Measure(); return 0;
    default:
        Console.Error.WriteLine("""
            Without arguments: what takes five minutes to measure; "long" adds ten real minutes and a hurried day. One scene alone:
              empty|sprites|list|simulation FRAMES, save TIMES, server
              player (writes the saved game), and after it: battle|arena FRAMES, minutes MINUTES, hours HOURS, screens, places
            """);
        return 2;
}
