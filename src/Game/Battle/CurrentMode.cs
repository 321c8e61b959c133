namespace Vorniks;

public static class CurrentMode
{
    public static GameMode Mode => Game.currentGameMode;

    public static bool IsBounty => Mode == GameMode.SinglePlayer;
    public static bool IsInArena => Mode == GameMode.Tournament;
    public static bool IsFugitive => Mode == GameMode.SpecialEvent;

    /// <summary>True during a guild's boss hunt.</summary>
    public static bool IsHunt => Mode == GameMode.BossChallenge;

    /// <summary>True against a fugitive or a guild's boss: a single opponent, scaled to the player's strength.</summary>
    public static bool IsDuel => Mode is GameMode.SpecialEvent or GameMode.BossChallenge;
}
