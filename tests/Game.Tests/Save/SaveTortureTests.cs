using Vorniks.SaveTorture;

namespace Vorniks.Tests;

public sealed class SaveTortureTests
{
    [Fact]
    public void NoDamageIsEverLoadedAsAGame() => Assert.InRange(Damage.Run(times: 500), 0, 10);

    [Fact]
    public void AValueThatSwallowsTheChecksumDoesNotSwitchItOff()
    {
        const byte MapOfOne = 0x81, ListOfTwo = 0x92;
        var packed = SavePacking.Pack(new() { { "a", 0 } });
        (packed[0], packed[3]) = (MapOfOne, ListOfTwo);
        Assert.Throws<InvalidDataException>(() => SavePacking.Unpack(packed));
    }

    [Fact]
    public void AGameKilledWhileSavingFindsItsLastFinishedSave() => Assert.True(Kills.Run(times: 3) > 3);
}
