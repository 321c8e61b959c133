using static Vorniks.CurrentMode;

namespace Vorniks;

// Decides which of the battle's own buttons are visible.
partial class GameplayScene
{
    static bool IsInOwnRun => IsBounty && !InStartTutorial;

    public void UpdateRetentionButton() => retentionButton.Active = IsInOwnRun;

    public void UpdateFightButtonVisibility()
    {
        var wasShown = fightBossButton.Active;
        fightBossButton.Active = Game.bossReached && IsBounty
            && Game.currentLevel is { levelFailed: false } level && level.GetCurrentMonster() is { monsterType: not MonsterType.Boss };
        if (!wasShown) fightBossButton.PopIn();
    }
}
