using static Vorniks.CurrentMode;

namespace Vorniks;

// The header's text about the fight: the stage, or the rules of the arena or the boss hunt.
partial class GameplayScene
{
    void ShowRules()
    {
        switch (Mode)
        {
            case GameMode.SinglePlayer:
                (labelStage.Active, labelStage.Upper) = (Game.evolutionStage >= 2, true);
                labelStage.Bind("STAGE_NB", Game.evolutionStage);
                break;
            case GameMode.Tournament:
                ShowRuleLines(Arena.currentTournament?.tournamentModel.rulesList.Select(Arena.GetShortDescriptionForRule) ?? []);
                dynamicRulesLabel.Active = false;
                break;
            case GameMode.BossChallenge when Hunts.activeChallenge is { rules.Count: > 0 } stage:
                // These two rules count down, and have a label of their own: see UpdateChallengeUI.
                ShowRuleLines(stage.rules.Keys.Where(rule => rule is not ("boss_run" or "limited_ammo")).Select(DescribeChallengeRule));
                dynamicRulesLabel.Active = dynamicRulesLabel.Text != "";
                break;
            case GameMode.BossChallenge:
                arenaRulesLabel.Key = "HUD_NO_RULES";
                arenaRulesLabel.Active = true;
                dynamicRulesLabel.Active = false;
                break;
        }
    }

    void ShowRuleLines(IEnumerable<string> lines)
    {
        arenaRulesLabel.Compose(() => string.Join('\n', lines.Where(line => line != "")).ToUpperInvariant());
        arenaRulesLabel.Active = arenaRulesLabel.Text != "";
    }

    static string DescribeChallengeRule(string rule)
    {
        try
        {
            return string.Format(ChallengeManager.GetRuleDescription(rule, true), Hunts.GetValueForRule(rule));
        }
        catch (FormatException fault)
        {
            Log.Error($"Challenge description format wrong for rule {rule}", fault);
            return "";
        }
    }
}
