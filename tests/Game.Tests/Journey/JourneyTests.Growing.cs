/*
 * Chapters about lasting progress: evolution, the cloud save, artefacts, and blessings up to an
 * epic one. Climb and Learn do the fighting and follow the tutorials, while the chapters hand out
 * the shards, energy or catalysts that would take long to collect. Each then checks the game's own
 * state for the result.
 */
namespace Vorniks.Tests;

partial class JourneyTests
{
    void Evolution()
    {
        ada.Climb(() => Game.GetEvolutionRewardsTierForCurrentLevel() > 0, "leave to evolve");
        ada.ReturnToBattle();
        ada.Tap("Evolve", "StartEvolution", "Yes");
        // The second question does not always come, so it is answered only if it is there.
        if (Window.CanTap("Yes")) ada.Tap("Yes");
        ada.Read("Hello, stage");
        ada.PlayUntil(() => Game.currentLevel != null, "the second run");
        // Evolving starts the climb again from the first level.
        Assert.Equal(1, Game.BountyLevel);

        ada.Climb(() => Tutorials.IsCompleted("evoSkillTree"), "the lesson of the trees");
        Assert.Contains(Trees.allSkills.Values, node => node.allocatedPoints > 0);
    }

    void CloudSave()
    {
        ada.ReturnToBattle();
        ada.Tap("Settings", "SETTINGS_CLOUD_SAVE", "Switch on");
        // The pattern asks for at least one element, so neither null nor an empty copy will do.
        ada.WaitFor(() => Cloud.RemoteData is [_, ..], "a copy in the cloud");
        var (stage, name) = (Game.evolutionStage, Game.nickname);

        ada.LoseSavedGame();
        // Without the saved file the game greets a new player, who must get through the welcome
        // again before the settings can be reached.
        ada.PlayUntil(() => Game.nickname != "" && !Game.StartGameTutorialInProgress, "the end of the welcome");
        ada.ReturnToBattle();
        ada.Tap("Settings", "SETTINGS_CLOUD_SAVE", "Switch on", "CLOUD_SAVE_USE_REMOTE", "Yes");
        // Waits without tapping while the scene loads again. The name tells the copies apart once
        // the portrait chapter has run: "Ada L." in the cloud, "Ada" in the new game.
        Window.PlayUntil(() => Shared.Find<GameplayScene>() is { Loading: false } && Game.nickname == name);
        Assert.Equal(stage, Game.evolutionStage);
    }

    void Artefacts()
    {
        ada.Climb(Inventory.HasArtefacts, "an artefact");
        ada.ReturnToBattle();
        // Enough for one upgrade of every unlocked artefact, so it does not matter which one is
        // tapped.
        Inventory.TotalEnergy += Inventory.GetUnlockedArtefacts().Sum(artefact => artefact.UpgradeEnergyCost);
        var levels = Inventory.artefacts.Sum(artefact => artefact.currentLevel);
        ada.Tap("Artefacts", "Info", "Level up");
        Assert.Equal(levels + 1, Inventory.artefacts.Sum(artefact => artefact.currentLevel));
    }

    void ABlessing()
    {
        // The dearest weapon sets the amount, so the lesson can bless any of them.
        Inventory.TotalShards += Inventory.weapons.Max(weapon => new BlessingOffer(weapon, BlessingData.Type.Uncommon).Price);
        ada.Learn("blessings");
        ada.PlayUntil(() => Inventory.weapons.Exists(weapon => weapon.blessing != null), "a blessed weapon");
    }

    void AnOffering()
    {
        Inventory.TotalShards += Inventory.weapons.Max(weapon => new BlessingOffer(weapon, BlessingData.Type.Epic).Price);
        Inventory.totalCatalysts[4] += 1;
        // Stops as soon as the selector is in front. The traveller's habits know no button for it
        // and would close it with the back key.
        ada.PlayUntil(() => Sight.FrontWindow is CatalystSelector, "the choice of an offering");
        ada.Tap("Offering5");
        ada.Learn("epicItems");
        ada.PlayUntil(() => Inventory.weapons.Exists(weapon => weapon.blessing?.type == BlessingData.Type.Epic), "an epic weapon");
    }
}
