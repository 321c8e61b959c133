namespace Vorniks.Balance;

// Evolving, restarting the stage, and upgrading what the player keeps after that: evolution trees, artefacts and blessings.
partial class SimulatedPlayer
{
    /// <summary>
    /// The nodes of the evolution trees that the player buys first, each up to the given number of points. All others come later.
    /// </summary>
    static readonly (string Node, int Points)[] Wishes =
    [
        ("Thunderbolt", 1), ("Login Bonus", 1), ("Levitate", 3), ("Thunderbolt", 5), ("Lightning Storm", 3), ("Levitate", 10),
        ("Thunderbolt", 10), ("Standard Bearer", 1), ("On Steroids", 8), ("Return Push", 3), ("Double kill", 10),
    ];

    // Evolves as soon as that brings any reward. Playing on for the next tier of rewards would take hours, and bring no more than a second
    // evolution does.
    bool WantsToEvolve() => habits.Evolves && Game.GetEvolutionRewardsTierForCurrentLevel() > 0;

    void Evolve()
    {
        AnswerWindows();
        Spend(SecondsToOpenAndClose + SecondsToRead);
        Note(Happening.Evolution, "");
        Game.ResetGameBeforeStageRestart();
        Game.prestigeCharacter.Spawn();
        game.PlayUntil(() => !Game.prestigeCharacter.IsPlaying);
        AnswerWindows();
        lastTry = default;
        nextVisit = Now;
        lifeLead = 0;
        defeatsHere = 0;
        Tinker();
    }

    // After a restart, no levels are skipped. So ordinary monsters appear again, and bring the gold that the player lacked.
    void RestartStage()
    {
        Spend(SecondsToOpenAndClose + SecondsToRead);
        Note(Happening.Restart, "");
        Game.TryBuyStageRestart(Game.GetResetPrice());
        lastTry = default;
        nextVisit = Now;
        defeatsHere = 0;
    }

    void Tinker() => InInventory(() =>
    {
        GrowTrees();
        RaiseArtefacts();
        BlessGear();
    });

    void GrowTrees()
    {
        while (NextNode() is { } node && (Trees.TryUnlock(node) || Trees.TryAddPoint(node))) Spend(SecondsPerTab);

        static SkillTreeItem? NextNode() => Wishes.Where(wish => Trees.allSkills[wish.Node].allocatedPoints < wish.Points)
            .Select(wish => Trees.allSkills[wish.Node]).Concat(Trees.allSkills.Values).FirstOrDefault(Trees.CanBuyPoint);
    }

    // Saves energy for the artefact that gives the best value for its price. The one that skips levels is valued most, until it skips more
    // than half of a run.
    void RaiseArtefacts()
    {
        while (Inventory.GetUnlockedArtefacts().Where(artefact => !artefact.IsAtMaxLevel).MinBy(Price) is { } best
            && best.IsUpgradePossible())
        {
            best.Upgrade();
            Spend(SecondsPerPress);
        }

        static double Price(Artefact artefact) => artefact.UpgradeEnergyCost / artefact.ItemId switch
        {
            "skip_levels_artefact" => artefact.CurrentValue < .6 * Game.GetUnlockLevelForEvolutionTier(1) ? 10 : 1,
            "damage_artefact" or "weapon_damage_artefact" or "life_artefact" or "big_life_artefact" or "all_element_artefact" => 2,
            _ => 1,
        };
    }

    // Gives each item the rarest blessing that the player can pay for, unless it already has one that is as rare. Starts with the lowest
    // tier, where blessings are cheapest.
    void BlessGear()
    {
        foreach (var item in Gear.OrderBy(item => item.tier))
            foreach (var god in BlessingData.Rarities.Reverse())
            {
                if (item.blessing?.type <= god || !BlessingManager.IsGodUnlocked(god, item)) continue;
                var offer = new BlessingOffer(item, god);
                if (!offer.TryRoll()) continue;
                Spend(SecondsPerTab + SecondsToRead);
                offer.Answer(takesNew: true);
            }
    }
}
