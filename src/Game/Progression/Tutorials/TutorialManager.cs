namespace Vorniks;

/// <summary>
/// Which features still have to be explained, and which one is being explained now. A tutorial is pending from the unlocking of
/// its feature until the player has used it; the screens ask for the current one and place the hand.
/// </summary>
public sealed partial class TutorialManager : Manager<TutorialManager>
{
    const string SkillPointsHelper = "skillPointsHelper", EvolutionHelper = "evolutionHelper", NewBundle = "newBundle";
    const string GearHelper = "gearHelper", RestartHelper = "restartHelper", FirstWeapon = "objectEquipped";

    /// <summary>True for each tutorial that is completed. Nothing else of this class is saved.</summary>
    public Dictionary<string, bool> tutorialStatus = [];

    /// <summary>The hints that may come again.</summary>
    public bool skillPointsHelperTutorialPending, evolutionHelperTutorialPending, evolveTutorialPending;
    public bool gearHelperTutorialPending, restartHelperTutorialPending;

    /// <summary>He was beaten, and is not a bit stronger yet: no time to point at the boss.</summary>
    public bool hasToGrow;

    /// <summary>How often each hint has been followed since the start.</summary>
    public int skillPointsHelperTutorialOccurences, evolutionHelperTutorialOccurences;

    string? currentTutorial;

    public TutorialManager()
    {
        if (Cheats.Instance.testRun) return;
        Observe("tutorialCompleted", note => CompleteTutorial(note.sender as string));
        Observe("abilityTutorialCompleted", note => CompleteTutorial((note.sender as Ability)?.ItemId));
        CompleteOn("fugitiveShown", "fugitive");
        CompleteOn("fugitiveFailTutorialComplete", "fugitiveFail");
        CompleteOn("skillPointAdded", "skills");
        CompleteOn("gemEquipped", "gems");
        CompleteOn("specialGemEquipped", "specialGems");
        CompleteOn("fuseTutorialCompleted", "fuse");
        Observe("objectEquipped", note => CompleteTutorial(note.sender is Weapon ? FirstWeapon : null));
        Observe("objectUpgraded", UpgradeTutorialCompleted);
        Observe("evolutionTierIncrease", () => evolveTutorialPending = true);
        foreach (var growth in (string[])
        [
            "objectUpgraded", "objectEquipped", "gemEquipped", "gemFused", "artefactUpgraded", "skillPointAdded", "evoSkillUnlocked",
            "blessingChanged", "damageBoostChanged", "lifeBoostChanged",
        ])
            Observe(growth, () => hasToGrow = false);

        void CompleteOn(string notification, string tutorial) => Observe(notification, () => CompleteTutorial(tutorial));
    }

    public string? GetCurrentTutorial() => currentTutorial;

    /// <summary>The lesson whose chest lies in the store: from its first hint on, however often that is passed over.</summary>
    public string? LessonWithChest => HasChestOut("legendaryChest") ? "legendaryChest" : HasChestOut("offerings") ? "offerings" : null;

    /// <summary>Something that would help a beaten player waits to be said.</summary>
    public bool IsHelpPending => skillPointsHelperTutorialPending || gearHelperTutorialPending || evolutionHelperTutorialPending
        || restartHelperTutorialPending || (Inventory.skillPoints > 0 && TutorialPending("skills"));

    public bool TutorialPending(string featureName) => !Cheats.Instance.disableTutorials && featureName switch
    {
        SkillPointsHelper => skillPointsHelperTutorialPending,
        EvolutionHelper => evolutionHelperTutorialPending,
        GearHelper => gearHelperTutorialPending,
        RestartHelper => restartHelperTutorialPending,
        _ => !IsCompleted(featureName) && GameManager.Instance.IsFeatureUnlocked(featureName),
    };

    public void TeachSkillPointsAgain() => tutorialStatus.Remove("skills");

    public void TeachGemsAgain() => tutorialStatus.Remove("gems");

    /// <summary>The fight that it was meant for is over.</summary>
    public void WithdrawHelp() => skillPointsHelperTutorialPending = evolutionHelperTutorialPending
        = gearHelperTutorialPending = restartHelperTutorialPending = false;

    public void ShowNewBundlePrompt()
    {
        if (IsCompleted("fugitive") && !IsResting(NewBundle)) currentTutorial ??= NewBundle;
    }

    public void HideNewBundlePrompt()
    {
        tellings.Remove(NewBundle);
        if (currentTutorial == NewBundle) currentTutorial = null;
    }

    /// <summary>The player has come to where they lead.</summary>
    public void EndEvolutionHints()
    {
        evolveTutorialPending = evolutionHelperTutorialPending = restartHelperTutorialPending = false;
        tellings.Remove("evolution");
    }

    public void CancelCurrentTutorial() => currentTutorial = null;

    /// <summary>For developers.</summary>
    public void CompleteAllTutorials()
    {
        currentTutorial = null;
        foreach (var lesson in Lessons)
            if (lesson.Name is not (SkillPointsHelper or GearHelper or "dailyAds" or Perks)) CompleteTutorial(lesson.Name);
    }

    public bool IsCompleted(string featureName) => tutorialStatus.GetValueOrDefault(featureName);

    bool HasChestOut(string lesson) => currentTutorial == lesson || (tellings.ContainsKey(lesson) && TutorialPending(lesson));

    // The player has just been shown where skill points come from; what to do with them is taught once more.
    void UpgradeTutorialCompleted()
    {
        if (currentTutorial == SkillPointsHelper)
        {
            (skillPointsHelperTutorialPending, currentTutorial) = (false, null);
            tellings.Remove(SkillPointsHelper);
            skillPointsHelperTutorialOccurences++;
            TeachSkillPointsAgain();
        }
        CompleteTutorial("objectUpgraded");
    }

    void CompleteTutorial(string? featureName)
    {
        if (featureName == null) return;
        tellings.Remove(featureName);
        if (!IsCompleted(featureName))
        {
            tutorialStatus[featureName] = true;
            AnalyticsManager.Instance.SendFeatureUsedEvent(featureName);
        }
        if (featureName == "evolution") evolveTutorialPending = false;
        if (featureName == GearHelper) gearHelperTutorialPending = false;
        if (featureName == RestartHelper) restartHelperTutorialPending = false;
        if (featureName == EvolutionHelper)
        {
            evolutionHelperTutorialPending = false;
            evolutionHelperTutorialOccurences++;
        }
        UpdateTutorials();
    }
}
