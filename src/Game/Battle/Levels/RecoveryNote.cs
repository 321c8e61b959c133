using static Vorniks.CurrentMode;

namespace Vorniks;

/// <summary>Stands beside the way to another fight, and warns who has wounded the boss of his own run: it starts anew when he is back.</summary>
sealed class RecoveryNote : Paragraph
{
    public RecoveryNote() : base("BOSS_RECOVERS", Theme.Caption) => Colour = Theme.Highlight;

    /// <summary>Whenever its screen is shown.</summary>
    public void Refresh() => Active = IsBounty && GameManager.Instance.currentLevel is { levelFailed: false } level
        && level.GetCurrentMonster() is { monsterType: MonsterType.Boss, IsDead: false, IsFalling: false } boss && boss.GetHealthRatio() < 100;
}
