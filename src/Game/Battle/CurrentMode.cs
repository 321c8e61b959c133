namespace Vorniks;

/// <summary>Which kind of fight is on.</summary>
public static class CurrentMode
{
    public static GameMode Mode => Game.currentGameMode;

    public static bool IsBounty => Mode == GameMode.SinglePlayer;
    public static bool IsInArena => Mode == GameMode.Tournament;
    public static bool IsFugitive => Mode == GameMode.SpecialEvent;

    /// <summary>The guild's hunt for its boss.</summary>
    public static bool IsHunt => Mode == GameMode.BossChallenge;

    /// <summary>The fugitive or the guild's boss: one opponent who is made to the player's measure, and no run.</summary>
    public static bool IsDuel => Mode is GameMode.SpecialEvent or GameMode.BossChallenge;
}
