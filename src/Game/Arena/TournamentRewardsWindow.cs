namespace Vorniks;

/// <summary>The prizes of each rank. It does not open yet.</summary>
public sealed class TournamentRewardsWindow : Component
{
    [Template("Hud/TournamentRewardsWindow")]
    static Widget Layout(TournamentRewardsWindow screen) => new();
}
