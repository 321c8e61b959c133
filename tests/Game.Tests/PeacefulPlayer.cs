using Vorniks.LocalServices;

namespace Vorniks.Tests;

static class PeacefulPlayer
{
    /// <summary>
    /// For tests that are not about the fight: no monster falls or hurts the player, even after a restart. So a new monster in the tables,
    /// which changes all random numbers, makes no difference.
    /// </summary>
    public static DescribedPlayer InPeace(this DescribedPlayer player) => player.With(() =>
    {
        var liveValues = Shared.Get<LocalLiveOperations>();
        liveValues.Set("Monster Parameters", "monsterLifeInitial", 1e200);
        liveValues.Set("Monster Parameters", "monsterDPSInitial", 0);
    });
}
