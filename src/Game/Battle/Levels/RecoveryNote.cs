using static Vorniks.CurrentMode;

namespace Vorniks;

/// <summary>Warns, next to the button for another kind of fight, that a wounded boss will recover in the meantime.</summary>
sealed class RecoveryNote : Paragraph
{
    public RecoveryNote() : base("BOSS_RECOVERS", Theme.Caption) => Colour = Theme.Highlight;

    /// <summary>Call this whenever the note's screen is shown.</summary>
    public void Refresh() => Active = !IsDuel && Game.currentLevel is { levelFailed: false } level
        && level.GetCurrentMonster() is { monsterType: MonsterType.Boss, IsDead: false, IsFalling: false } boss
        && boss.GetHealthRatio() < 100;
}
