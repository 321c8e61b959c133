namespace Vorniks.Balance;

// When he starts over, and what he does with all that outlasts a run: trees, artefacts and blessings.
partial class SimulatedPlayer
{
    /// <summary>What one who taps wants first, each up to so many points. After these he takes whatever he can.</summary>
    static readonly (string Node, int Points)[] Wishes =
    [
        ("Thunderbolt", 1), ("Login Bonus", 1), ("Levitate", 3), ("Thunderbolt", 5), ("Lightning Storm", 3), ("Levitate", 10),
        ("Thunderbolt", 10), ("Standard Bearer", 1), ("On Steroids", 8), ("Return Push", 3), ("Double kill", 10),
    ];

    // The next tier is hours away and brings no more than one further evolution would.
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

    // The minion has told him of it.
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

    // He saves up for the best buy. Skipping levels is worth more to him than anything else, until it covers most of a run.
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

    // One blessing on everything, the cheapest first; a better one wherever an offering allows it.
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
