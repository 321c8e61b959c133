/*
 * Chooses one measurement from the arguments and turns its result into an exit code. Without a
 * scene, Report starts this same program once or more per scene and reads the figures that each
 * process prints, so the scene names here must match those that Report passes. It returns 1 if a
 * goal is missed and 2 for unknown arguments.
 */
using Vorniks.Benchmarks;

// Needs at least one argument before the flag, so "--plain" alone ends in the usage text.
var isPlain = args is [_, .., "--plain"];

// Each scene runs in a separate process, so that its start-up time and memory can be measured.
switch (isPlain ? args[..^1] : args)
{
    case []: return Report.Print(endurance: false);
    case ["long"]: return Report.Print(endurance: true);
    case ["player"]: MaturePlayer.Save(); return 0;
    case ["empty", var frames]: EmptyWindow.Measure(int.Parse(frames)); return 0;
    case ["battle", var frames]: Measure(new RealBattle(), int.Parse(frames)); return 0;
    case ["arena", var frames]: Measure(new ArenaBattle(), int.Parse(frames)); return 0;
    case ["screens"]: Measure(new EveryScreen(), EveryScreen.Frames); return 0;
    case ["places"]: Measure(new EveryPlace(), EveryPlace.Frames); return 0;
    // Minutes of battle at real speed, with every frame drawn.
    case ["minutes", var minutes]: Measure(new RealBattle(), 3600 * int.Parse(minutes)); return 0;
    // The pattern always matches and only names the scene, whose frame count depends on the hours.
    // Without a warm-up, the trial's last frame has the number day.Frames, at which LongDay takes
    // its final reading.
    case ["hours", var hours] when new LongDay(int.Parse(hours)) is var day: Measure(day, day.Frames, warmUp: 0); return 0;
    case ["sprites", var frames]: Measure(new ManySprites(), int.Parse(frames)); return 0;
    case ["list", var frames]: Measure(new LongList(), int.Parse(frames)); return 0;
    case ["simulation", var frames]: SimulatedBattle.Measure(int.Parse(frames)); return 0;
    case ["save", var times]: Saving.Measure(int.Parse(times)); return 0;
    case ["server"]: await CrowdedServer.Measure(); return 0;
    default:
        Console.Error.WriteLine("""
            Without arguments: what takes five minutes to measure; "long" adds ten real minutes and a hurried day. One scene alone:
              empty|sprites|list|simulation FRAMES, save TIMES, server
              player (writes the saved game), and after it: battle|arena FRAMES, minutes MINUTES, hours HOURS, screens, places
            "--plain" after a scene measures its window as the game draws with that argument.
            """);
        return 2;
}

void Measure(IScene scene, int frames, int warmUp = Trial.UsualWarmUp) => new Trial(scene, frames, warmUp) { IsPlain = isPlain }.Measure();
