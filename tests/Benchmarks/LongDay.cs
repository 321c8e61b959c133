namespace Vorniks.Benchmarks;

/// <summary>
/// Measures how much memory is lost over hours of battle. The hours are fast-forwarded, with one frame for every ten seconds, which fills
/// the atlas pages and the sheet more than any player would. So memory is read after a rest at real speed: once after the first hour, and
/// once at the end.
/// </summary>
sealed class LongDay(int hours) : IScene
{
    const int StepsPerPicture = 10 * Time.StepsPerSecond, FramesPerHour = 360, FramesOfRest = 25 * Time.StepsPerSecond;
    const int FirstReading = FramesPerHour + FramesOfRest;

    readonly RealBattle battle = new();
    (long Process, long Objects) first;

    public int Frames => FirstReading + hours * FramesPerHour + FramesOfRest;

    public bool IsReady => battle.IsReady;

    public void Begin() => battle.Begin();

    public void Shown(int frame, TimeSpan cost)
    {
        battle.Shown(frame, cost);
        if (frame < FramesPerHour || frame > FirstReading && frame <= Frames - FramesOfRest)
            for (var i = 0; i < StepsPerPicture; i++) World.Current.Step();
        if (frame == FirstReading) first = Read();
        if (frame != Frames) return;
        var last = Read();
        Figure.Growth.Tell(Figures.Megabytes(last.Process - first.Process));
        Figure.ObjectGrowth.Tell(Figures.Megabytes(last.Objects - first.Objects));
    }

    // Reads the memory of the process first, because counting the objects forces a garbage collection.
    static (long Process, long Objects) Read() => (Environment.WorkingSet, GC.GetTotalMemory(forceFullCollection: true));
}
