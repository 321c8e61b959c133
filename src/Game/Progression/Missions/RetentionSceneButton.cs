namespace Vorniks;

/// <summary>Beside the battle: names the level of the next mission, and counts what waits for the player.</summary>
public sealed class RetentionSceneButton : FeatureButton
{
    Watched<int> shownLevel;

    public RetentionSceneButton() : base("hud/missions", "MISSIONS") { }

    protected override void OnFrame(float seconds)
    {
        if (Scene.Loading) return;
        var waiting = Missions.unclaimedMissions + (Fugitives.CanPlay() ? 1 : 0);
        SetNotifications(waiting);
        Glows = waiting > 0;

        var level = Missions.currentMission?.unlockLevel ?? 0;
        if (!shownLevel.Changes(level)) return;
        ShowsState = level > 0;
        label.Bind("LEVEL_SHORT", level);
    }
}
