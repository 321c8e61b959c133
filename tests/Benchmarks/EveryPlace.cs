namespace Vorniks.Benchmarks;

/// <summary>The battle fades from place to place, as it does between levels but far more often: in each, other things move.</summary>
sealed class EveryPlace : IScene
{
    const int FramesEach = 180;

    /// <summary>Where bosses live.</summary>
    static readonly string[] Places =
        ["rooftops", "harbour", "reactor", "bio-lab", "scrapyard", "desert", "DARK-4", "ice-plant", "GuildChallenge", "back-alley"];

    readonly RealBattle battle = new();
    readonly List<double> costs = new(Trial.UsualWarmUp);
    double dearest;

    public static int Frames => Places.Length * FramesEach;

    public bool IsReady => battle.IsReady;

    public FrameKind KindOfFrame() => battle.KindOfFrame();

    public void Begin() => battle.Begin();

    public void Shown(int frame, TimeSpan cost)
    {
        battle.Shown(frame, cost);
        costs.Add(cost.TotalMilliseconds);
        var (visit, age) = Math.DivRem(frame - Trial.UsualWarmUp, FramesEach);
        if (age != 0 || visit < 0) return;
        costs.Sort();
        if (visit > 0) Figure.DearestPlace.Tell(dearest = Math.Max(dearest, costs[costs.Count / 2]));
        costs.Clear();
        if (visit < Places.Length) GameplayScene.Instance.FadeToPlace(GraphicsManager.Instance.backgrounds.Get(Places[visit], true));
    }
}
