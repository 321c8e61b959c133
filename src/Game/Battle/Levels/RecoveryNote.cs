using static Vorniks.CurrentMode;

namespace Vorniks;

/// <summary>
/// Shown next to the button for another kind of fight: warns that the boss whom the player has wounded will recover in the meantime.
/// </summary>
sealed class RecoveryNote : Paragraph
{
    public RecoveryNote() : base("BOSS_RECOVERS", Theme.Caption) => Colour = Theme.Highlight;

    /// <summary>Call this whenever the note's screen is shown.</summary>
    public void Refresh() => Active = !IsDuel && Game.currentLevel is { levelFailed: false } level
        && level.GetCurrentMonster() is { monsterType: MonsterType.Boss, IsDead: false, IsFalling: false } boss
        && boss.GetHealthRatio() < 100;
}
