using static Vorniks.CurrentMode;

namespace Vorniks;

/// <summary>Beside the way to another fight: warns that the boss who was wounded here will be well again.</summary>
sealed class RecoveryNote : Paragraph
{
    public RecoveryNote() : base("BOSS_RECOVERS", Theme.Caption) => Colour = Theme.Highlight;

    /// <summary>Whenever its screen is shown.</summary>
    public void Refresh() => Active = !IsDuel && Game.currentLevel is { levelFailed: false } level
        && level.GetCurrentMonster() is { monsterType: MonsterType.Boss, IsDead: false, IsFalling: false } boss
        && boss.GetHealthRatio() < 100;
}
