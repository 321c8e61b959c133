namespace Vorniks.Benchmarks;

/// <summary>
/// What hours of battle leave behind. They are hurried through with a picture for every ten seconds, which crowds pages and sheet as
/// no player does: so memory is read after a rest at real speed, once after a first hour and once at the end.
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

    // The process first, as the player has it: counting the objects takes a collection.
    static (long Process, long Objects) Read() => (Environment.WorkingSet, GC.GetTotalMemory(forceFullCollection: true));
}
