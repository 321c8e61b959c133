using Vorniks.SaveTorture;

namespace Vorniks.Tests;

public sealed class SaveTortureTests
{
    [Fact]
    public void No_damage_is_ever_loaded_as_a_game() => Assert.InRange(Damage.Run(times: 500), 0, 10);

    [Fact]
    public void Any_flipped_bit_either_is_noticed_or_does_no_harm()
    {
        // The length of this text does not fit into a signed byte, so that a flipped bit can make it negative.
        var text = new string('x', 200);
        var packed = SavePacking.Pack(new() { { "text", text }, { "all", (int[])[1, 2, 3] }, { "number", 1.5 } });
        for (var bit = 0; bit < packed.Length * 8; bit++)
        {
            byte[] damaged = [.. packed];
            damaged[bit / 8] ^= (byte)(1 << bit % 8);
            try
            {
                Assert.Equal(text, SavePacking.Unpack(damaged)["text"].AsString());
            }
            catch (InvalidDataException)
            {
                // The game would load the save before this one.
            }
        }
    }

    [Fact]
    public void A_value_that_swallows_the_checksum_does_not_switch_it_off()
    {
        const byte MapOfOne = 0x81, ListOfTwo = 0x92;
        var packed = SavePacking.Pack(new() { { "a", 0 } });
        (packed[0], packed[3]) = (MapOfOne, ListOfTwo);
        Assert.Throws<InvalidDataException>(() => SavePacking.Unpack(packed));
    }

    [Fact]
    public void A_game_killed_while_saving_finds_its_last_finished_save() => Assert.True(Kills.Run(times: 3) > 3);
}
