/*
 * Pins down which value a Remote getter returns: the live value, the registered default or the one
 * the caller passes. The constructor registers the defaults, tests then override single values
 * with SetLiveValue or switch the getters off through Cheats, and read back the result. Errors are
 * collected by the game and taken out by the tests that expect them.
 */
using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed class TuningValueTests : IDisposable
{
    readonly HeadlessGame game = new();

    /// <summary>
    /// Without this registration getters can fall through to the caller's value, as the evolution
    /// test shows after its reset.
    /// </summary>
    public TuningValueTests() => Remote.DefineResources();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_registered_default_wins_over_the_callers_value()
    {
        Assert.Equal(7000, Remote.GetEvolutionParameter("maxEvolutionRequirementBase", 15000));
        Assert.Equal(25, Remote.GetEvolutionParameter("maxNumberOfEvolutionChests", 25));
        // This is 0.13 stored as a float and widened to double, so it differs from the caller's
        // 0.13 and reveals the registered value.
        Assert.Equal(0.12999999523162842, Remote.GetGoldParameter("globalGoldMultiplierPerLevel", 0.13));
        Assert.Equal(0, Remote.GetMonsterParameter("additionalDPSMultiplier_5", 1));
        // Tiers 3 and 8 have registered rewards; tier 9 has none and gives back the caller's -1.
        Assert.Equal([20, 5, -1], new[] { 3, 8, 9 }.Select(tier => Remote.GetCreditsRewardForArenaTier(tier, -1)));
        Assert.Equal([200, 100, 60], Remote.GetIdleGoldPerHour([0, 0, 0]));
    }

    [Fact]
    public void The_developer_flags_silence_the_getters_but_not_the_handles()
    {
        Cheats.Instance.disableRemoteResources = true;
        Assert.Equal(1, Remote.GetGoldParameter("gold_start_game", 1));
        Assert.Equal("", Remote.GetBundleParameter(0, false, "bundleId", ""));
        Assert.Equal(1, Remote.GetEvolutionParameter("unlockLevel1", 1));
        // These two read through getters and show their callers' own values, 250 and 2, while the
        // flag is set; the registered ones are 300 and 3. The handle below ignores the flag.
        Assert.Equal((250, 2), (GuildManager.CreationPrice, Guilds.maxJoinPerDay));
        Assert.Equal("hunterpack5", KSUtils.GetValue(Remote.HunterPack, "packID", ""));

        Cheats.Instance.disableRemoteResources = false;
        Assert.Equal(200, Remote.GetEvolutionParameter("unlockLevel1", 1));
        Assert.Equal((300, 3), (GuildManager.CreationPrice, Guilds.maxJoinPerDay));
    }

    [Fact]
    public void A_key_names_its_number_alone_and_a_misspelt_one_speaks()
    {
        Assert.Equal(10, Remote.GetGoldParameter("gold_from_mini_boss"));
        Assert.Equal(25, Remote.GetEvolutionParameter("maxNumberOfEvolutionChests"));
        game.SetLiveValue("Gold Parameters", "gold_from_mini_boss", 45);
        Assert.Equal(45, Remote.GetGoldParameter("gold_from_mini_boss"));
        // With the flag set the live 45 is ignored, and the getter without a fallback returns the
        // registered 10.
        Cheats.Instance.disableRemoteResources = true;
        Assert.Equal(10, Remote.GetGoldParameter("gold_from_mini_boss"));

        Remote.GetGoldParameter("gold_from_miniboss");
        Assert.Contains("\"Gold Parameters\" has no live value \"gold_from_miniboss\"", Assert.Single(game.TakeErrors()));
    }

    /// <summary>
    /// Halves round to the even neighbour, so 2.5 becomes 2 and 3.5 becomes 4.
    /// </summary>
    [Theory]
    [InlineData(2.5, 2)]
    [InlineData(3.5, 4)]
    [InlineData("12", 12)]
    [InlineData(true, 1)]
    public void A_live_value_is_converted_to_the_type_asked_for(object value, int expected)
    {
        game.SetLiveValue("Store Parameters", "goldChestCost", value);
        Assert.Equal(expected, Remote.GetStoreParameter("goldChestCost", 0));
    }

    [Fact]
    public void A_value_that_is_no_number_gives_way_to_the_default()
    {
        game.SetLiveValue("Store Parameters", "goldChestCost", "cheap");
        // The caller passes 0, so a positive result can only be the registered default.
        Assert.True(Remote.GetStoreParameter("goldChestCost", 0) > 0);
        Assert.Single(game.TakeErrors());
    }

    /// <summary>
    /// A list needs eleven numbers with the sum 100. The doubled comma is skipped and still leaves
    /// eleven; the third list adds up to 100 but has nine, the fourth reaches only 99.9, and the
    /// fifth contains no number at "x". A refused list gives the caller's empty array.
    /// </summary>
    [Theory]
    [InlineData("40,30,5,0,0,0,5,5,5,5,5", true)]
    [InlineData("40,30,,5,0,0,0,5,5,5,5,5", true)]
    [InlineData("40,30,5,5,5,3,4,5,3", false)]
    [InlineData("40,30,5,0,0,0,5,5,5,5,4.9", false)]
    [InlineData("40,30,5,x,0,0,5,5,5,5,5", false)]
    public void The_aliens_chances_are_eleven_and_add_up(string text, bool accepted)
    {
        game.SetLiveValue("Alien Drop Chances", "normalChance_v2", text);
        Assert.Equal(accepted ? [40, 30, 5, 0, 0, 0, 5, 5, 5, 5, 5] : [], Remote.GetAlienChance("normalChance_v2", []));
    }

    /// <summary>
    /// With 10 slots configured, 0 to 9 answer while 10 and -1 return the fallback. A slot that
    /// exists also returns it for a key it lacks, such as priceCredits of automatic slot 0.
    /// </summary>
    [Theory]
    [InlineData(0, false, "bundleId", "bundle_1")]
    [InlineData(9, false, "itemQuantity_1", "Extra Weapon 8")]
    [InlineData(9, false, "itemType_4", "legendary_chest")]
    [InlineData(10, false, "bundleId", "none of them")]
    [InlineData(-1, false, "bundleId", "none of them")]
    [InlineData(0, true, "bundleGroup", "1")]
    [InlineData(0, true, "priceCredits", "none of them")]
    [InlineData(18, true, "maxVipPoints", "9999")]
    [InlineData(19, true, "bundleId", "none of them")]
    public void Only_bundle_slots_that_exist_and_are_in_use_answer(int slot, bool automatic, string key, string expected)
    {
        game.SetLiveValue("Bundle Config", "numberOfBundleSlots", 10);
        // Set higher than the slots that are defined: automatic slot 18 answers, but 19 does not,
        // although 25 would allow it.
        game.SetLiveValue("Bundle Config", "numberOfAutoBundleSlots", 25);
        Assert.Equal(expected, Remote.GetBundleParameter(slot, automatic, key, "none of them"));
    }

    [Fact]
    public void Evolution_keeps_its_first_values_until_a_reload()
    {
        Assert.Equal(200, Remote.GetEvolutionParameter("unlockLevel1", 0));
        game.SetLiveValue("Evolution Parameters", "unlockLevel1", 150);
        // Even the refresh notification must not replace the evolution values already read, so a
        // running game keeps one set of them.
        NotificationCenter.PostNotification("remote_resource_refresh");
        Assert.Equal(200, Remote.GetEvolutionParameter("unlockLevel1", 0));

        LeanplumManager.ResetInstance();
        // The reset drops the kept values, and until DefineResources runs again only the caller's
        // 0 is left. The live 150 survives the reset and shows afterwards.
        Assert.Equal(0, Remote.GetEvolutionParameter("unlockLevel1", 0));
        Remote.DefineResources();
        Assert.Equal(150, Remote.GetEvolutionParameter("unlockLevel1", 0));
    }

    [Fact]
    public void Reading_makes_no_garbage()
    {
        // Created once outside the measurement, as a new array in each call would itself count as
        // garbage.
        double[] fallback = [1, 2];
        // The first read pays for one-time work such as compiling the methods, so it stays out of
        // the measurement.
        ReadAll();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) ReadAll();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        // A local function that is only called directly captures fallback without a heap object;
        // turned into a delegate it would allocate and spoil the count.
        double ReadAll() => Remote.GetGoldParameter("gold_start_game", 0) + Remote.GetItemParameter("armor_life_level_multiplier", 0) +
            Remote.GetMonsterParameter("dpsBaseMultiplier", 0) + Remote.GetEvolutionParameter("unlockLevel1", 0) +
            Remote.GetArenaRefreshParameter("lteNormal", 0) + Remote.GetIdleGoldPerHour(fallback)[0] +
            (Remote.GetGuildConfigParameter("guild_gifting_enabled", false) ? 1 : 0) + Remote.GetVariable("forcedMaxLevel", 8000);
    }
}
