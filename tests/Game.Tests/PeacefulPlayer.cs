using Vorniks.LocalServices;

namespace Vorniks.Tests;

static class PeacefulPlayer
{
    /// <summary>
    /// For a test that counts something else than the fight: no monster falls or hurts him, whoever comes, also after a restart. So a new
    /// monster in the tables, which changes every draw, changes nothing for him.
    /// </summary>
    public static DescribedPlayer InPeace(this DescribedPlayer player) => player.With(() =>
    {
        var liveValues = Shared.Get<LocalLiveOperations>();
        liveValues.Set("Monster Parameters", "monsterLifeInitial", 1e200);
        liveValues.Set("Monster Parameters", "monsterDPSInitial", 0);
    });
}
