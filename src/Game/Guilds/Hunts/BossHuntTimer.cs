namespace Vorniks;

/// <summary>The time of the player's next free fight, and the price of fighting earlier. The back end sets all these values.</summary>
public sealed class BossHuntTimer
{
    /// <summary>Divided by the price of a fight, this gives the number of seconds that watching a video saves.</summary>
    const int AdWorth = 180_000;

    /// <summary>How many videos the player has watched, and how many fights the player has bought, in this hunt.</summary>
    public int adsWatched, fightsBought;
    public bool canWatchAds;
    public DateTime nextFightTime;

    /// <summary>The ids of the player's purchases in this hunt, on all computers. Null if the server is too old to send them.</summary>
    public string?[]? purchases;

    public bool IsFightDue => nextFightTime <= Clock.Now;

    public void FromJSON(JsonData root)
    {
        try
        {
            nextFightTime = root.NeedStampDate("next_fight_at");
            adsWatched = root.NeedInt("ads_watched");
            canWatchAds = root.NeedFlag("can_watch_ads");
            fightsBought = root.NeedInt("fights_bought");
            purchases = root["purchases"].IsArray ? [.. root["purchases"].Items.Select(id => id.Text)] : null;
        }
        catch (InvalidDataException fault)
        {
            Log.Warning("[BossHuntTimer] Cannot parse timer timestamp: " + fault.Message);
        }
    }

    /// <summary>In credits.</summary>
    public int GetFightCost()
    {
        if (IsFightDue) return 0;
        return Remote.GetGuildFightCost(fightsBought switch
        {
            0 => "base",
            1 => "first",
            2 => "second",
            3 => "third",
            _ => "maximum",
        });
    }

    /// <summary>In seconds.</summary>
    public double GetAdViewReduction() => GetFightCost() is >= 1 and var cost ? AdWorth / cost : 0;

    /// <summary>For developers: makes the next fight free until the back end sends the time again.</summary>
    public void ResetTimer() => nextFightTime = Clock.Now;
}
