namespace Vorniks.Benchmarks;

/// <summary>
/// The battle moves from place to place, as it does between levels but far more often, because different things are animated in each.
/// </summary>
sealed class EveryPlace : IScene
{
    const int FramesEach = 180;

    /// <summary>The places of bosses, and the worlds of the arena.</summary>
    static readonly string[] Places =
    [
        "rooftops", "harbour", "reactor", "bio-lab", "scrapyard", "desert", "DARK-4", "ice-plant", "GuildChallenge", "back-alley",
        "TIN-BOWL", "SOAP-LAGOON", "FRYING-PIT", "GREENHOUSE", "PINBALL-HALL", "FREEZER-RINK", "CLOCKWORK", "NEON-DOME", "VACUUM-ABYSS",
        "GOLDEN-CROWN",
    ];

    readonly RealBattle battle = new();
    readonly List<double> costs = new(Trial.UsualWarmUp);

    public static int Frames => Places.Length * FramesEach;

    public bool IsReady => battle.IsReady;

    public FrameKind KindOfFrame() => battle.KindOfFrame();

    public void Begin() => battle.Begin();

    public void Shown(int frame, TimeSpan cost)
    {
        battle.Shown(frame, cost);
        // The alien's gift may be Rage, and the cost of its flames would be attributed to the place.
        foreach (var ability in Inventory.abilities)
            if (ability.IsInstantActive) ability.IsInstantActive = false;
        costs.Add(cost.TotalMilliseconds);
        var (visit, age) = Math.DivRem(frame - Trial.UsualWarmUp, FramesEach);
        if (age != 0 || visit < 0) return;
        costs.Sort();
        if (visit > 0) Figure.DearestPlace.TellOne(Places[visit - 1], costs[costs.Count / 2]);
        costs.Clear();
        if (visit < Places.Length) Scene.FadeToPlace(Graphics.backgrounds.Get(Places[visit], true));
    }
}
