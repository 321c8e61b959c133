namespace Vorniks;

/// <summary>Saved games contain these numbers.</summary>
public enum GameMode
{
    SinglePlayer = 0,

    /// <summary>The daily fugitive.</summary>
    SpecialEvent = 1,

    /// <summary>The arena.</summary>
    Tournament = 2,

    /// <summary>The guild's boss hunt.</summary>
    BossChallenge = 3,
}
