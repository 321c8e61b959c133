namespace Vorniks.Tests;

partial class JourneyTests
{
    void Evolution()
    {
        ada.Climb(() => Rules.GetEvolutionRewardsTierForCurrentLevel() > 0, "leave to evolve");
        ada.ReturnToBattle();
        ada.Tap("Evolve", "StartEvolution", "Yes");
        if (Game.CanTap("Yes")) ada.Tap("Yes");
        ada.Read("Hello, stage");
        ada.PlayUntil(() => Rules.currentLevel != null, "the second run");
        Assert.Equal(1, Rules.BountyLevel);

        ada.Climb(() => TutorialManager.Instance.IsCompleted("evoSkillTree"), "the lesson of the trees");
        Assert.Contains(EvolutionSkillTreeManager.Instance.allSkills.Values, node => node.allocatedPoints > 0);
    }

    void CloudSave()
    {
        ada.ReturnToBattle();
        ada.Tap("Settings", "SETTINGS_CLOUD_SAVE", "Switch on");
        ada.WaitFor(() => CloudSaveManager.Instance.RemoteData is [_, ..], "a copy in the cloud");
        var (stage, name) = (Rules.evolutionStage, Rules.nickname);

        ada.LoseSavedGame();
        ada.PlayUntil(() => Rules.nickname != "" && !Rules.StartGameTutorialInProgress, "the end of the welcome");
        ada.ReturnToBattle();
        ada.Tap("Settings", "SETTINGS_CLOUD_SAVE", "Switch on", "CLOUD_SAVE_USE_REMOTE", "Yes");
        Game.PlayUntil(() => Shared.Find<GameplayScene>() is { Loading: false } && Rules.nickname == name);
        Assert.Equal(stage, Rules.evolutionStage);
    }

    void Artefacts()
    {
        ada.Climb(Inventory.HasArtefacts, "an artefact");
        ada.ReturnToBattle();
        Inventory.TotalEnergy += Inventory.GetUnlockedArtefacts().Sum(artefact => artefact.UpgradeEnergyCost);
        var levels = Inventory.artefacts.Sum(artefact => artefact.currentLevel);
        ada.Tap("Artefacts", "Info", "Level up");
        Assert.Equal(levels + 1, Inventory.artefacts.Sum(artefact => artefact.currentLevel));
    }

    void ABlessing()
    {
        Inventory.TotalShards += Inventory.weapons.Max(weapon => new BlessingOffer(weapon, BlessingData.Type.Uncommon).Price);
        ada.Learn("blessings");
        ada.PlayUntil(() => Inventory.weapons.Exists(weapon => weapon.blessing != null), "a blessed weapon");
    }

    void AnOffering()
    {
        Inventory.TotalShards += Inventory.weapons.Max(weapon => new BlessingOffer(weapon, BlessingData.Type.Epic).Price);
        Inventory.totalCatalysts[4] += 1;
        ada.PlayUntil(() => Sight.FrontWindow is CatalystSelector, "the choice of an offering");
        ada.Tap("Offering5");
        ada.Learn("epicItems");
        ada.PlayUntil(() => Inventory.weapons.Exists(weapon => weapon.blessing?.type == BlessingData.Type.Epic), "an epic weapon");
    }
}
