using static Vorniks.CurrentMode;

namespace Vorniks;

// Which of the battle's own buttons are there.
partial class GameplayScene
{
    static bool IsInOwnRun => IsBounty && !InStartTutorial;

    public void UpdateRetentionButton() => retentionButton.Active = IsInOwnRun;

    public void UpdateFightButtonVisibility()
    {
        var game = GameManager.Instance;
        var wasShown = fightBossButton.Active;
        fightBossButton.Active = game.bossReached && IsBounty
            && game.currentLevel is { levelFailed: false } level && level.GetCurrentMonster() is { monsterType: not MonsterType.Boss };
        if (!wasShown) fightBossButton.PopIn();
    }
}
