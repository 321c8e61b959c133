namespace Vorniks;

/// <summary>
/// Knows which features still have to be explained, and picks the one to explain now. A tutorial is pending from the moment its feature is
/// unlocked until the player has used the feature. The screens ask for the current tutorial, and place the hand.
/// </summary>
public sealed partial class TutorialManager : Manager<TutorialManager>
{
    /// <summary>True for each tutorial that is completed. Nothing else of this class is saved.</summary>
    public Dictionary<string, bool> tutorialStatus = [];

    /// <summary>Hints that can come more than once: each is true while its hint is due.</summary>
    public bool skillPointsHelperTutorialPending, evolutionHelperTutorialPending, evolveTutorialPending;

    /// <summary>True after a lost fight, until the player has become stronger. Meanwhile no hint points at the boss.</summary>
    public bool hasToGrow;

    /// <summary>How often the player has followed each hint since the game was started.</summary>
    public int skillPointsHelperTutorialOccurences, evolutionHelperTutorialOccurences;

    string? currentTutorial;

    public TutorialManager()
    {
        if (Cheats.Instance.testRun) return;
        Observe("tutorialCompleted", note => CompleteTutorial(note.sender as string));
        Observe("abilityTutorialCompleted", note => CompleteTutorial((note.sender as Ability)?.ItemId));
        CompleteOn("fugitiveShown", Lesson.Fugitive);
        CompleteOn("fugitiveFailTutorialComplete", Lesson.FugitiveFail);
        CompleteOn("skillPointAdded", Lesson.Skills);
        CompleteOn("gemEquipped", Lesson.Gems);
        CompleteOn("specialGemEquipped", Lesson.SpecialGems);
        CompleteOn("fuseTutorialCompleted", Lesson.Fuse);
        Observe("objectEquipped", note => CompleteTutorial(note.sender is Weapon ? Lesson.FirstWeapon : null));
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

    /// <summary>
    /// The lesson whose chest is waiting in the store; null if there is none. The chest is there from the lesson's first hint on, however
    /// often the player ignores the hint.
    /// </summary>
    public string? LessonWithChest => HasChestOut(Lesson.LegendaryChest) ? Lesson.LegendaryChest
        : HasChestOut(Lesson.Offerings) ? Lesson.Offerings : null;

    public bool TutorialPending(string featureName) => !Cheats.Instance.disableTutorials && featureName switch
    {
        Lesson.SkillPointsHelper => skillPointsHelperTutorialPending,
        Lesson.EvolutionHelper => evolutionHelperTutorialPending,
        _ => !IsCompleted(featureName) && Game.IsFeatureUnlocked(featureName),
    };

    /// <summary>
    /// Ends the hints that are shown to players who keep losing to a boss. Call when the player moves on to another boss.
    /// </summary>
    public void WithdrawHelp()
    {
        skillPointsHelperTutorialPending = evolutionHelperTutorialPending = false;
        tellings.Remove(Lesson.SkillPointsHelper);
    }

    public void ShowNewBundlePrompt()
    {
        if (IsCompleted(Lesson.Fugitive) && !IsResting(Lesson.NewBundle)) currentTutorial ??= Lesson.NewBundle;
    }

    public void HideNewBundlePrompt()
    {
        tellings.Remove(Lesson.NewBundle);
        if (currentTutorial == Lesson.NewBundle) currentTutorial = null;
    }

    /// <summary>Ends the hints that lead to the evolution screen. Call when the player opens that screen.</summary>
    public void EndEvolutionHints()
    {
        evolveTutorialPending = evolutionHelperTutorialPending = false;
        tellings.Remove(Lesson.Evolution);
    }

    public void CancelCurrentTutorial() => currentTutorial = null;

    /// <summary>For developers.</summary>
    public void CompleteAllTutorials()
    {
        currentTutorial = null;
        foreach (var lesson in Lessons)
            if (lesson.Name is not (Lesson.SkillPointsHelper or Lesson.DailyAds or Lesson.Perks)) CompleteTutorial(lesson.Name);
    }

    public bool IsCompleted(string featureName) => tutorialStatus.GetValueOrDefault(featureName);

    bool HasChestOut(string lesson) => currentTutorial == lesson || (HasBeenTold(lesson) && TutorialPending(lesson));

    // Called when an item has gained a level, which also earns a skill point. If a hint has led the player to do this, the lesson on how to
    // spend skill points is repeated.
    void UpgradeTutorialCompleted()
    {
        if (currentTutorial == Lesson.SkillPointsHelper || skillPointsHelperTutorialPending && HasBeenTold(Lesson.SkillPointsHelper))
        {
            skillPointsHelperTutorialPending = false;
            if (currentTutorial == Lesson.SkillPointsHelper) currentTutorial = null;
            tellings.Remove(Lesson.SkillPointsHelper);
            skillPointsHelperTutorialOccurences++;
            tutorialStatus.Remove(Lesson.Skills);
        }
        CompleteTutorial(Lesson.Upgrade);
    }

    void CompleteTutorial(string? featureName)
    {
        if (featureName == null) return;
        tellings.Remove(featureName);
        if (!IsCompleted(featureName))
        {
            tutorialStatus[featureName] = true;
            Analytics.SendFeatureUsedEvent(featureName);
        }
        if (featureName == Lesson.Evolution) evolveTutorialPending = false;
        if (featureName == Lesson.EvolutionHelper)
        {
            evolutionHelperTutorialPending = false;
            evolutionHelperTutorialOccurences++;
        }
        UpdateTutorials();
    }
}
