using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>A customer whose game can be killed and started again.</summary>
public abstract class ShopTest : SaveFolderTest, IDisposable
{
    protected HeadlessGame game = null!;

    protected static double Credits => Inventory.totalCredits;

    void IDisposable.Dispose()
    {
        game.Dispose();
        Dispose();
        GC.SuppressFinalize(this);
    }

    protected void Arrives(DescribedPlayer player)
    {
        game = Start(player.With(() => Cloud.promptShown1 = Cloud.promptShown2 = true));
        game.Store.Tokens = 500;
        game.Play(seconds: .5);
    }

    /// <summary>Opens the store if it is closed, and goes to one of its sections.</summary>
    protected void Visit<TSection>() where TSection : StoreSection
    {
        if (!Scene.inventoryScreen.Visible) Press("Store");
        Press($"To {typeof(TSection).Name}");
    }

    protected void Press(params string[] buttons) => game.TapAndWait(buttons);

    protected void Reads(params string[] texts)
    {
        var shown = game.Labels.Select(label => label.ShownText).ToArray();
        var missing = texts.Except(shown, StringComparer.OrdinalIgnoreCase).ToArray();
        Assert.True(missing.Length == 0, $"Missing: {string.Join(" | ", missing)}\nIn view: {string.Join(" | ", shown)}");
    }

    protected void Pay()
    {
        game.Play(seconds: 1);
        game.Pay();
        game.Play(seconds: 1);
    }

    protected void KillAndRestart()
    {
        Saves.saveRoller.WaitForWriter();
        game.World.Abandon();
        game = Start();
        game.Play(seconds: 2);
    }

    /// <summary>Moves the clock while the game is running. The network's time agrees with it.</summary>
    protected void MoveClock(TimeSpan by)
    {
        clock.Advance(by);
        Scene.StartRoutine(Network.FetchNetworkTime());
        game.Play(seconds: 1);

        // The jump counts as time away, so the prompt for the gold of that time may open.
        if (Scene.goldPrompt.IsAlive()) Scene.goldPrompt.Hide();
    }

    /// <summary>Defines "Bundle Slot 2", with 7 shards, 9 energy and 11 power gems for 130 credits, ahead of all other bundles.</summary>
    protected Bundle? DefineBundle(params (string Key, object Value)[] changes)
    {
        (string Key, object Value)[] values =
        [
            ("bundleId", "test"), ("localePrefix", "toolbox"), ("isEnabled", true), ("durationHours", 5), ("priority", -1),
            ("itemType_1", "shards"), ("itemQuantity_1", 7), ("itemType_2", "energy"), ("itemQuantity_2", 9),
            ("itemType_3", "power_gem"), ("itemQuantity_3", 11), ("sku", "none"), ("priceCredits", 130), ("vipPoints", 6),
            ("maxPurchases", 2), ("multiplier", 4), .. changes,
        ];
        foreach (var (key, value) in values) game.SetLiveValue("Bundle Slot 2", key, value);
        game.Step();
        Bundles.ReloadBundleIfChanged();
        return Bundles.GetBundleForBundleId("test");
    }
}
