using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Vorniks;

/// <summary>
/// Tells the publisher and the analytics services what players do. Their dashboards rely on the names of events and properties, so no name
/// may change. There is a file for each topic; this one has what they share.
/// </summary>
public sealed partial class AnalyticsManager : Manager<AnalyticsManager>
{
    // Leaves room for the twenty or so keys that the SDK adds.
    const int RoomForARecord = 37;

    /// <summary>Most events check this before they read the state of the game, so that they cost a simulation nothing.</summary>
    static bool IsSilent => Simulation.IsOn;

    static IDesignAnalytics Sink => Shared.Get<IDesignAnalytics>();
    static IAnalytics Publisher => KestruneSDK.Analytics;

    /// <summary>An exception in the SDK is logged, and never reaches the game.</summary>
    public void SendKSCustomEvent(string eventName, Fields properties, EconomyChange? economyChange = null)
    {
        if (IsSilent) return;
        try
        {
            if (Log.IsVerbose) Log.Info($"Analytics: {eventName} {Json.Serialize(properties)}");
            Publisher.TrackCustom(eventName, properties, economyChange);
        }
        catch (Exception fault)
        {
            Log.Error($"Kestrune custom event failed for event {eventName} with error{fault}");
        }
    }

    /// <summary>Updates the player properties that campaigns of the live-operations service use. Called after every save.</summary>
    public void UpdatePlayerProperties()
    {
        var properties = new Fields(10)
        {
            ["hc_balance"] = $"{(long)Inventory.totalCredits.Get()}",
            ["sc_balance"] = $"{Inventory.totalGold}",
            ["max_level"] = $"{MaxLevel}",
            ["level"] = $"{Game.DisplayLevel}",
            ["stage"] = $"{Game.evolutionStage}",
            ["arena_world"] = $"{ArenaWorld}",
            ["trophy"] = $"{Arena.arenaPoints}",
            ["energy"] = $"{Inventory.TotalEnergy}",
            ["vip"] = $"{Vip.currentVipPoints}",
            ["shards"] = $"{Inventory.TotalShards}",
        };
        KestruneSDK.Instance.SetPlayerProperties(properties);
        if (Log.IsVerbose) Log.Info(string.Concat(properties.Select(pair => $"[ {pair.Key}:{pair.Value} ]")));
    }

    public void UpdateAdWatchedProperty() => KestruneSDK.Instance.SetPlayerProperty("ad_watched", "true");

    /// <summary>Leaves out the properties whose value is null.</summary>
    void Send(string eventName, EconomyChange? economyChange, params ReadOnlySpan<(string Key, object? Value)> properties)
    {
        var fields = new Fields(RoomForARecord);
        foreach (var (key, value) in properties)
            if (value != null) fields[key] = value;
        SendKSCustomEvent(eventName, fields, economyChange);
    }

    static void Design(string name, float? value = null)
    {
        if (Log.IsVerbose) Log.Info($"Analytics: {name} {value}");
        Sink.Design(name, value);
    }

    static void Design(string name, bool accepted) => Design(name, accepted ? 1 : 0);

    static string Kind(BonusType type) => Bonuses.BonusStringFromBonusType(type);

    /// <summary>An economy change whose entries all have the type "item". Entries without a name are left out.</summary>
    static EconomyChange Items(params ReadOnlySpan<(string? Name, double Amount)> items)
    {
        var change = new EconomyChange();
        foreach (var (name, amount) in items)
            if (!string.IsNullOrEmpty(name)) change.Add("item", name, (long)amount);
        return change;
    }

    static (string?, double) IfAny(string name, double amount) => (amount != 0 ? name : null, amount);
}
