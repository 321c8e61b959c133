namespace Vorniks;

// The price of restarting a stage, and the credits that make up for the ability charges lost in an evolution.
partial class GameManager
{
    const int FirstStageWithRestart = 3;

    /// <summary>Only for players who are stuck: their level is still too low to evolve.</summary>
    public bool MayRestartStage => evolutionStage >= FirstStageWithRestart && GetEvolutionRewardsTierForCurrentLevel() == 0;

    /// <summary>
    /// How many bosses the player can beat again for their loot after a restart, and how many monsters appear that were skipped the first
    /// time. They appear because the skip-levels artefact does not work in a restarted stage.
    /// </summary>
    public (int Bosses, int Monsters) GainsOfRestart
    {
        get
        {
            var beaten = Math.Max(BountyLevel - 1, 0);
            return (beaten, Enumerable.Range(1, beaten).Count(IsSkipLevelsArtefactActive) * (nbMonstersMax - 1));
        }
    }

    /// <summary>In credits. The first restart of each stage is free.</summary>
    public double GetResetPrice() => stageResetCount switch
    {
        0 => 0,
        1 => Remote.GetStageResetParameter("second"),
        2 => Remote.GetStageResetParameter("third"),
        _ => Remote.GetStageResetParameter("more"),
    };

    /// <summary>Takes the price and restarts the stage, or does nothing if the player cannot pay.</summary>
    /// <param name="price">The price that the player was shown.</param>
    public bool TryBuyStageRestart(double price)
    {
        if (!Inventory.CanPay(price)) return false;
        stageResetCount++;
        Inventory.totalCredits -= price;
        if (price > 0) Analytics.SendCreditsSpendEvent((long)price, "stageReset", "stageReset", "evolve", 1, 0);
        Analytics.SendRestartStageEvent();
        RestartCurrentStage();
        return true;
    }

    /// <summary>
    /// The credits that the player gets for losing a large stock of ability charges in an evolution; 0 for a small stock, and after the
    /// first evolution.
    /// </summary>
    public int GetAbilityCompensation()
    {
        var charges = Inventory.abilities.Sum(ability => (int)ability.currentStackSize);
        if (abilitiesResetCompensationShown || charges <= Remote.GetPlayerCompensationParameter<int>("abilitiesMinNumberForCompensation"))
            return 0;
        var credits = charges * Remote.GetPlayerCompensationParameter<int>("creditsPerAbility");
        return Math.Min(credits, Remote.GetPlayerCompensationParameter<int>("maxCredits"));
    }
}
