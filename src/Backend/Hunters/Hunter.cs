namespace Vorniks.Backend;

/// <summary>
/// Somebody whom the computer plays. Nothing about him is stored: all follows from the world's seed and his number. Times are in
/// seconds since 1970.
/// </summary>
public readonly record struct Hunter(long Seed, int Number)
{
    /// <summary>So many are there from the world's birth. Those who join the guilds of players have higher numbers.</summary>
    public const int Count = 1200;

    const int Hour = 3600, Day = 24 * Hour, HoursAwake = 15;

    /// <summary>The level at which guilds open.</summary>
    const int FirstLevel = 231;

    static readonly string[] Elements = ["Generic", "Fire", "Water", "Bio", "Tech", "Light", "Dark"];

    /// <summary>No player's id looks like it.</summary>
    public string Id => $"hunter-{Number}";

    /// <summary>With the mark that tells him from a person.</summary>
    public string Name => $"{PlayerText.HunterMark} {HunterNames.Of(Seed, Number)}";

    /// <summary>From 0.6 to 1.4, mostly near 1.</summary>
    public double Talent => .6 + .4 * (Dice.For("talent").Share + Dice.For("luck").Share);

    public string Avatar => Dice.For("portrait").Share < .3
        ? $"portrait_legendary_{Dice.For("face").Between(1, 12)}"
        : $"{Dice.For("element").Pick(Elements)} Armor {Dice.For("tier").Between(1, 4)}";

    /// <summary>For whatever else should depend on him alone.</summary>
    public Dice Dice => Dice.Of(Seed, Number);

    public static Hunter Of(Realm realm, int number) => new(realm.Seed, number);

    public bool IsAwake(long time) => SecondsSinceRising(time) < HoursAwake * Hour;

    /// <summary>That time, or else the next at which he is awake.</summary>
    public long NextAwake(long time) => IsAwake(time) ? time : time + Day - SecondsSinceRising(time);

    /// <summary>While he is awake he looks in about every hour.</summary>
    public long LastSeen(long now)
    {
        var awakeUntil = now - Math.Max(0, SecondsSinceRising(now) - HoursAwake * Hour);
        var pause = Dice.For("pause").Between(Hour / 3, 2 * Hour);
        return awakeUntil - SecondsSinceRising(awakeUntil) % pause;
    }

    /// <summary>His best level, which rises as the simulated player's does. Some have begun days before the world's birth.</summary>
    public int Level(long secondsSinceBirth)
    {
        var headStart = 12 * Math.Pow(Dice.For("head start").Share, 2);
        var days = Math.Max(0, secondsSinceBirth) / (double)Day + headStart;
        return FirstLevel + (int)(Talent * 45 * Math.Pow(days, .84));
    }

    // Their mornings are spread round the clock, so that somebody is up wherever the player lives.
    long SecondsSinceRising(long time) => ((time - Dice.For("morning").Between(0, Day - 1)) % Day + Day) % Day;
}
