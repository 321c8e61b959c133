using Vorniks.Benchmarks;

// Every scene runs in a process of its own, so that its start and its memory are its own too.
switch (args)
{
    case []: return Report.Print();
    case ["empty", var frames]: EmptyWindow.Measure(int.Parse(frames)); return 0;
    case ["battle", var frames]: new Trial(new StandInBattle(), int.Parse(frames)).Measure(); return 0;
    case ["list", var frames]: new Trial(new LongList(), int.Parse(frames)).Measure(); return 0;
    default:
        Console.Error.WriteLine("Without arguments everything is measured; \"empty\", \"battle\" or \"list\" and a number of frames runs one scene.");
        return 2;
}
