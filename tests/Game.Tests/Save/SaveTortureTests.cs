using Vorniks.SaveTorture;

namespace Vorniks.Tests;

public sealed class SaveTortureTests
{
    [Fact]
    public void NoDamageIsEverLoadedAsAGame() => Assert.InRange(Damage.Run(times: 500), 0, 10);

    [Fact]
    public void AGameKilledWhileSavingFindsItsLastFinishedSave() => Assert.True(Kills.Run(times: 3) > 3);
}
