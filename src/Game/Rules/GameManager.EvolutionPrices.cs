namespace Vorniks;

// What starting over costs, and what is paid for the ability charges that it takes.
partial class GameManager
{
    const int FirstStageWithRestart = 3;

    /// <summary>For a player who is stuck below the first tier.</summary>
    public bool MayRestartStage => evolutionStage >= FirstStageWithRestart && GetEvolutionRewardsTierForCurrentLevel() == 0;

    /// <summary>
    /// Bosses whose loot a restart lets him win once more, and monsters whose gold he earns only then: the artefact that leaps from boss to
    /// boss rests in a stage that was started again.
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

    /// <summary>Takes the price and starts the stage again, or does nothing for a player who cannot pay.</summary>
    /// <param name="price">As the player has seen it.</param>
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

    /// <summary>The credits that an evolution pays for a hoard of ability charges. Only a player's first evolution does.</summary>
    public int GetAbilityCompensation()
    {
        var charges = Inventory.abilities.Sum(ability => (int)ability.currentStackSize);
        if (abilitiesResetCompensationShown || charges <= Remote.GetPlayerCompensationParameter<int>("abilitiesMinNumberForCompensation"))
            return 0;
        var credits = charges * Remote.GetPlayerCompensationParameter<int>("creditsPerAbility");
        return Math.Min(credits, Remote.GetPlayerCompensationParameter<int>("maxCredits"));
    }
}
