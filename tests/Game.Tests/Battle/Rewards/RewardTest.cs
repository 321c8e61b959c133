namespace Vorniks.Tests;

/// <summary>A game in which the battle is stopped, so that everything that the player gains comes from the test.</summary>
public abstract class RewardTest : GameTest
{
    protected RewardTest() : base(A.Player()) => Scene.Enabled = false;

    protected static BonusObject Reward(BonusType type, double amount = 1, string id = "") =>
        new() { bonusType = type, bonusNumber = amount, inventoryItemId = id };

    protected static bool Collect(BonusType type, double amount = 1, string id = "", bool onlyIfLocked = false) =>
        Bonuses.Collect(Reward(type, amount, id), onlyIfLocked, cleanupObject: true);

    protected static void Unlock(params string[] features)
    {
        foreach (var feature in features)
        {
            Missions.missionMap.Remove(feature);
            Game.featureUnlockOrder[feature] = 0;
        }
    }

    protected static T Learned<T>(T ability) where T : Ability
    {
        Grant($"{ability.ItemId}=0");
        return ability;
    }

    /// <summary>Runs the part of the scene's frame that updates rewards.</summary>
    protected void Play(double seconds)
    {
        for (var step = 0; step < seconds * Time.StepsPerSecond; step++)
        {
            Bonuses.UpdateBonusObjects(1f / Time.StepsPerSecond);
            game.Step();
        }
    }
}
