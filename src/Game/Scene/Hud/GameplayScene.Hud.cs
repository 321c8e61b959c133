/*
 * Turns game state into the HUD's boost countdowns, idle markers, mode panels, boss hunt rules and
 * start tutorial bubble. UpdateHUDVisibility chooses between normal play and the start tutorial,
 * and hands the tutorial's current message to ShowStartTutorialStep. The Watched fields keep the
 * values behind the last text, so text and remembered value have to change together. ShowModeInfo
 * is shared with HeaderToggle, which hides the same panels while the header is open.
 */
using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

// The HUD reads its values from the managers in every frame, but creates new text only when a value has changed.
partial class GameplayScene
{
    /// <summary>The minion that was equipped when the HUD was last updated.</summary>
    public Robot? currentRobot;

    Watched<int> shownGoldBoost;
    Watched<(int? Dodge, double? Kill, int? Run, long? Ammo)> shownRules;

    static bool InStartTutorial => Game.StartGameTutorialInProgress;

    public void UpdateBoostIcons()
    {
        var goldBoostExpiry = Inventory.goldBoostExpiry;
        // An expiry of default means that no gold boost runs. The multiplier is compared only
        // while the icon is active, but the countdown is set on each call.
        goldBoostIcon.Active = goldBoostExpiry != default;
        if (goldBoostIcon.Active)
        {
            if (shownGoldBoost.Changes(Inventory.GoldBoostMultiplier)) goldBoostMultiplier.Text = $"{Inventory.GoldBoostMultiplier}X";
            goldBoostIcon.Label.SetCountdown(Clock.Until(goldBoostExpiry));
        }
        autoTapIcon.Active = Inventory.AutoTapBoostActive;
        if (autoTapIcon.Active) autoTapIcon.Label.SetCountdown(Clock.Until(Inventory.autoTapBoostExpiryDate));
    }

    public void UpdateIdleModeMarker() => idleModeMarker.Active = idleModeMarkerArena.Active = IdleMode.Instance.Active;

    public void UpdateHUDVisibility()
    {
        var robot = Inventory.currentRobot;
        var isPlaying = !Game.StartGameTutorialInProgress;
        coinRoot.Active = labelBountyLevel.Active = isPlaying;
        ShowModeInfo(isPlaying);
        if (isPlaying)
        {
            shardsRoot.Active = false;
            if (currentRobot != null && currentRobot != robot && !string.IsNullOrEmpty(robot.textEquipped))
                ShowMinionMessage(Locale.GetString(robot.textEquipped), forceShow: true, longerDisplay: false);
            TellOfAutoContinue();
            CheckMinionMessage();
            leaveFightButton.Active = IsDuel;
        }
        else if (GDPRScreen.Instance.IsAlive()) return;
        else ShowStartTutorialStep(Game.startGameTutorial?.GetCurrentTutorialMessage());
        // Stored after the comparison above, so a minion speaks only when it replaces another one;
        // the first update finds null and stays silent. The early return for GDPRScreen leaves the
        // old value in place.
        currentRobot = robot;
    }

    /// <summary>Shows the rules of a boss hunt whose numbers change during the fight.</summary>
    public void UpdateChallengeUI()
    {
        // Outside a hunt, text and remembered numbers are cleared together. If only the text went,
        // a later hunt that starts with equal numbers would count as unchanged and show no rules.
        if (!IsHunt)
        {
            (dynamicRulesLabel.Text, shownRules) = ("", default);
            return;
        }
        var hero = Game.hero;
        // Null stands for a rule that this hunt does not have, and leads to no line below.
        int? dodge = HuntRuleActive("minion_attack_dodge") ? (int)Hunts.additionalDodgeChance : null;
        double? kill = HuntRuleActive("kb_chance_dodge") ? hero.GetKillingBlowChance() + Hunts.additionalKBChance : null;
        // The cast drops the fraction, so the text changes once a second: with a value of 90 and
        // 30.4 seconds gone, 59.6 becomes 59.
        int? run = HuntRuleActive("boss_run") ? (int)(HuntValue("boss_run") - Hunts.challengeCurrentTime) : null;
        long? ammo = HuntRuleActive("limited_ammo") ? (long)Inventory.currentAmmo : null;
        if (!shownRules.Changes((dodge, kill, run, ammo))) return;

        List<string> lines = [];
        if (dodge != null) lines.Add(Locale.GetString("DODGE_CHANCE_SHORT", $"+{dodge}"));
        if (kill != null) lines.Add(Locale.GetString("SKILL_NAME_21", Math.Round(kill.Value, 2)));
        if (run != null) lines.Add(Locale.GetString("BOSS_RUNS_IN", run));
        if (ammo != null) lines.Add(Locale.GetString("BULLETS_LEFT", ammo));
        (dynamicRulesLabel.Text, dynamicRulesLabel.Active) = (string.Join('\n', lines), lines.Count > 0);
    }

    void ShowModeInfo(bool shown)
    {
        singlePlayerInfoRoot.Active = shown && IsBounty;
        arenaInfoRoot.Active = shown && IsInArena;
        arenaRulesRoot.Active = shown && (IsInArena || IsHunt);
    }

    void ShowStartTutorialStep(string? step)
    {
        if (step is null or Tutorial.ShowMonster or Tutorial.InputNickname)
        {
            dialogBubble.Object.Active = false;
            // Only the nickname step goes on from here, and a form that is already open is not
            // opened again by later calls.
            if (step != Tutorial.InputNickname || nameForm.IsModalWindowActive()) return;
            nameForm.ShowNameForm();
        }
        else
        {
            // The bubble animates only when it was hidden; repeated calls just renew its text and
            // position.
            if (!dialogBubble.Object.Active) dialogBubble.ShowBubble(animate: true, longerDisplay: false);
            if (step == "TUTORIAL_4") dialogBubble.bubbleText.Bind(step, Game.nickname);
            else dialogBubble.bubbleText.Key = step;
            dialogBubble.Object.Position = petDialogPosition.Position;
        }
        tutorialPointer.Hide();
    }
}
