/*
 * Steers two pointers: tutorialPointer, which the lessons share, and evolutionPointer, which gives
 * way to it. CheckTutorialPointer picks the check for the current lesson; that check tests whether
 * its button can be reached, then hides the pointer, leaves it alone, or calls Point or
 * PointBriefly. These two write the lesson's name on the pointer, and IsPointingFor reads it back,
 * so that calls in every frame do not restart a hint. The arena and guild lessons open a window
 * instead.
 */
using static Vorniks.CurrentMode;

namespace Vorniks;

// The tutorial manager decides which tutorial runs. This file decides in every frame where the tutorial's pointer appears on this screen.
partial class GameplayScene
{
    /// <summary>
    /// The view whose first item was last pointed at. All skill trees share step 2, so Point alone
    /// could not tell a change from one tree to another.
    /// </summary>
    EvolutionScreen.ViewType currentEvoView;

    public void CheckTutorialPointer()
    {
        var tutorial = Tutorials.GetCurrentTutorial();
        // With no tutorial, a pointer that is still visible must get past this line, because the
        // null case below hides it.
        if ((tutorial == null && !tutorialPointer.Visible) || InStartTutorial) return;
        if (AdPopup.Instance.IsModalWindowActive() || levelText.GivesAdvice)
        {
            tutorialPointer.Hide();
            return;
        }
        // These two returns leave the pointer as it is, unlike the popup and advice case above,
        // which hides it.
        if (inventoryScreen.statsScreen.Object.ActiveInHierarchy) return;
        if (MissionCompleteScreen.Instance.IsAlive() || GDPRScreen.Instance.IsAlive()) return;
        switch (tutorial)
        {
            case null: tutorialPointer.Hide(); break;
            case Lesson.Fugitive: CheckFugitiveTutorial(); break;
            case Lesson.FugitiveFail: CheckFugitiveFailTutorial(); break;
            case Lesson.FightBoss: CheckFightBossTutorial(); break;
            case Lesson.DailyAds: CheckDailyAdsTutorial(); break;
            case Lesson.Tournament: CheckArenaTutorial(); break;
            case Lesson.EvoSkillTree: CheckEvoSkillTreeTutorial(); break;
            default: CheckAbilityTutorial(tutorial); break;
        }
    }

    public void CheckEvolutionTutorial()
    {
        // A real chance to evolve wins over the helper hint when both are pending; the text and
        // the lesson name below follow the same choice.
        var mayEvolve = Tutorials.evolveTutorialPending && !Tutorials.IsResting(Lesson.Evolution);

        // The evolution button is between buttons at which the other pointer may point, and two hints there would cover each other.
        if (!mayEvolve && !Tutorials.evolutionHelperTutorialPending || tutorialPointer.Visible
            || inventoryScreen.tutorialPointer is { Visible: true } || !IsBounty || IsContestShown || !MayLeadAway)
        {
            if (evolutionPointer.Visible) evolutionPointer.Hide();
            return;
        }
        // A visible hint keeps its text, even if the number of tiers grows, until one of the
        // conditions above hides it.
        if (evolutionPointer.Visible) return;

        // With a chance to evolve, 0 tiers show nothing, 3 tiers show EVOLVE_MULTIPLE with the
        // number 3, and 1 tier shows PRESTIGE_UNLOCKED at evolution stage 1 or EVOLVE_ONE at other
        // stages.
        var tiers = Game.GetEvolutionRewardsTierForCurrentLevel();
        if (!mayEvolve) evolutionPointer.ShowTemporaryWithMessage("TUTORIAL_EVOLUTION_HINT");
        else if (tiers < 1) return;
        else if (tiers > 1) evolutionPointer.ShowWithMessage("EVOLVE_MULTIPLE", tiers);
        else evolutionPointer.ShowWithMessage(Game.evolutionStage == 1 ? "PRESTIGE_UNLOCKED" : "EVOLVE_ONE", false);
        evolutionPointer.tutorialName = mayEvolve ? Lesson.Evolution : Lesson.EvolutionHelper;
        evolutionPointer.PointAt(evolveButton);
    }

    public void CheckGuildsTutorial()
    {
        if (IsInventoryShown) return;
        if (Guilds.activeGuild == null)
        {
            // Do not offer guilds yet if the game may be about to find one for the player.
            if (!Guilds.IsReady() || !Guilds.unlocked || Guilds.IsRefreshing) return;
            GuildPreScreen.Spawn();
            // The screen is offered whether or not the lesson is pending; only its completion
            // depends on that. A player who already has a guild completes the lesson without
            // seeing the offer.
            if (!Tutorials.TutorialPending(Lesson.Guilds)) return;
        }
        Lesson.Complete(Lesson.Guilds);
    }

    public void TutorialCompleted(Notification note)
    {
        if (note.sender is Lesson.Guilds) tutorialPointer.Hide();
    }

    void CheckFugitiveTutorial()
    {
        var missions = RetentionScreen.Instance;
        // If the missions screen exists, only its movement hides the pointer. If it does not, the
        // left side is null and MayLeadAway decides whether the player may be sent there.
        if (IsInventoryShown || (missions?.IsMoving ?? !MayLeadAway)) tutorialPointer.Hide();
        else if (missions == null) Point(Lesson.Fugitive, step: 0, retentionButton, "TUT_FUGITIVES");
        else if (!missions.fugitiveButton.IsOn) Point(Lesson.Fugitive, step: 1, missions.fugitiveButton, "TUT_FUGITIVES");
        else if (missions.fugitiveParent.Active) Point(Lesson.Fugitive, step: 2, missions.activeFugitive?.actionBtn, null);
    }

    /// <summary>
    /// Waits while the fugitive fight runs or the missions screen moves. After that, the lesson
    /// lasts only as long as the fugitive tab is open: with the screen closed or another tab
    /// chosen, the notification reports it complete.
    /// </summary>
    void CheckFugitiveFailTutorial()
    {
        if (IsInventoryShown) tutorialPointer.Hide();
        else if (IsFugitive || RetentionScreen.Instance is { IsMoving: true }) return;
        else if (RetentionScreen.Instance is { fugitiveButton.IsOn: true } missions)
            PointBriefly(Lesson.FugitiveFail, missions.activeFugitive?.actionBtn, "TUT_RETRY_FUGITIVE");
        else NotificationCenter.PostNotification("fugitiveFailTutorialComplete", this);
    }

    void CheckFightBossTutorial()
    {
        // During a fugitive fight the pointer is left untouched, unless the inventory covers the
        // screen; then the next line hides it.
        if (!IsInventoryShown && IsFugitive) return;
        if (IsInventoryShown || !fightBossButton.Active) tutorialPointer.Hide();
        else PointBriefly(Lesson.FightBoss, fightBossButton, "TUT_FIGHT_BOSS");
    }

    void CheckDailyAdsTutorial()
    {
        if (!MayLeadAway || !IsBounty || !dailyAdsButton.Active) tutorialPointer.Hide();
        else Point(Lesson.DailyAds, step: 0, dailyAdsButton, "TUTORIAL_DAILY_ADS");
    }

    void CheckArenaTutorial()
    {
        // This lesson uses a window instead of the pointer, and waits until the level banner has
        // finished and a monster is past its initialization.
        if (levelText.animationInProgress || !MayOpenWindow) return;
        if (Game.currentLevel?.GetCurrentMonster() is { IsInitializing: false }) arenaLockedWindow.Show();
    }

    void CheckEvoSkillTreeTutorial()
    {
        // Leads from the evolve button to the gunslinger button and then to the first item of the
        // open tree. An open tooltip hides the pointer.
        if (EvolutionScreen.Instance is not { Object.ActiveInHierarchy: true } screen)
        {
            if (!MayLeadAway) tutorialPointer.Hide();
            else Point(Lesson.EvoSkillTree, step: 0, evolveButton, "TUT_EVO_TREE_1");
        }
        else if (screen.currentView is EvolutionScreen.ViewType.Evolution or EvolutionScreen.ViewType.Invalid)
            Point(Lesson.EvoSkillTree, step: 1, screen.gunslingerBtn, "TUT_EVO_TREE_2");
        else if (screen.tooltip.Active) tutorialPointer.Hide();
        else
        {
            // Hiding makes IsPointingFor false, so Point accepts the same step again and moves to
            // the new tree's first item.
            if (screen.currentView != currentEvoView) tutorialPointer.Hide();
            Point(Lesson.EvoSkillTree, step: 2, screen.GetCurrentTreeView()?.GetFirstItemView()?.Object, "TUT_EVO_TREE_3");
            currentEvoView = screen.currentView;
        }
    }

    /// <summary>
    /// Points at the button of a new ability. All tutorials that this screen does not know end up here, too: for them, the pointer is only
    /// hidden, because their own screens show one.
    /// </summary>
    void CheckAbilityTutorial(string tutorial)
    {
        // A pointer that still carries the name of one of these lessons is hidden and loses its
        // name first. The next call no longer finds it left over and can point at the ability's
        // button.
        var isLeftOver = tutorialPointer is
        {
            Visible: true, tutorialName: Lesson.Fugitive or Lesson.FugitiveFail or Lesson.FightBoss or Lesson.DailyAds or Lesson.EvoSkillTree,
        };
        if (isLeftOver || abilityBar.ButtonOf(tutorial) is not { } button)
        {
            if (!tutorialPointer.Visible) return;
            tutorialPointer.Hide();
            tutorialPointer.tutorialName = null;
        }
        else if (IsInventoryShown || ModalWindowActive()) tutorialPointer.Hide();
        else PointBriefly(tutorial, button.button, "TUT_ACTIVATE_NEW_ABILITY");
    }

    /// <summary>
    /// Does nothing if the pointer already shows this lesson and step, so a new target for the same
    /// step is ignored until the pointer is hidden. A null target also leaves the current hint
    /// standing.
    /// </summary>
    void Point(string tutorial, int step, SceneObject? target, string? messageKey)
    {
        if (target == null || (IsPointingFor(tutorial) && tutorialPointer.tutorialStep == step)) return;
        tutorialPointer.Hide();
        tutorialPointer.ShowWithMessage(messageKey, false);
        tutorialPointer.PointAt(target);
        tutorialPointer.tutorialName = tutorial;
        tutorialPointer.tutorialStep = step;
    }

    /// <summary>
    /// Compares only the lesson, not a step, and leaves tutorialStep as it was. Once the temporary
    /// hint is no longer visible, the next call shows it again.
    /// </summary>
    void PointBriefly(string tutorial, SceneObject? target, string messageKey)
    {
        if (target == null || IsPointingFor(tutorial)) return;
        tutorialPointer.ShowTemporaryWithMessage(messageKey);
        tutorialPointer.PointAt(target);
        tutorialPointer.tutorialName = tutorial;
    }

    /// <summary>
    /// The name alone is not enough: a hidden pointer that still carries it has to be shown again.
    /// </summary>
    bool IsPointingFor(string tutorial) => tutorialPointer.Visible && tutorialPointer.tutorialName == tutorial;
}
