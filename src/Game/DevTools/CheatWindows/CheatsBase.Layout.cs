/*
 * Builds the rows, buttons and labels from which a cheat window is put together. Readout, Flag and
 * RuleLine each add a closure to the shared readouts list, and these closures copy the game's
 * state into the widgets. Line, Steps and Actions make their buttons through Key, which runs the
 * action and then calls Refresh. Frame wraps the finished rows in a window that starts closed.
 */
using static Vorniks.CurrentMode;

namespace Vorniks;

// The building blocks of the cheat windows. All readouts are updated after every action.
partial class CheatsBase
{
    /// <summary>
    /// This many rows are built whatever the challenge, and RuleLine hides those without a rule.
    /// Further rules of a challenge get no row.
    /// </summary>
    const int RuleRows = 5;

    /// <summary>
    /// Each label is set by the method that builds its line, so it stays null in a window that
    /// leaves that line out.
    /// </summary>
    public Label bountyLevelLabel = null!, vipPointsLabel = null!, dailyRewardsLabel = null!;
    public Label arenaRankLabel = null!, arenaPointsLabel = null!, nbWinsLabel = null!, arenaModelLabel = null!;
    public Label localChallengeTier = null!, challengeBossLife = null!, challengeHeroLife = null!;
    public readonly Label[] challengeRules = new Label[RuleRows], challengeRuleParams = new Label[RuleRows];
    public ScrollList saveList = null!;

    ScrollList page = null!;

    /// <summary>
    /// The list of saved games sits beside the page in the same window and starts hidden.
    /// </summary>
    protected Window Frame(string title, params Widget[] lines) => new()
    {
        Tall = true, Active = false, Title = { Text = title }, Dismissed = OnClose,
        Content = [page = new ScrollList { Content = lines }, saveList = new ScrollList { Active = false }],
    };

    protected static Label Heading(string text) => new(Theme.Heading) { Text = text, Upper = true, Colour = Theme.Highlight };

    protected static Label Caption(string text) => new(Theme.SmallLabel) { Text = text, Grow = 1, Align = TextAlign.Left, Wraps = true };

    /// <param name="text">If this returns null, the label keeps its text.</param>
    protected Label Readout(Func<string?> text)
    {
        // Starts empty and gets its text when the readouts run. The function is called anew each
        // time, so it must read the current state, not a captured copy.
        var label = Caption("");
        readouts.Add(() => label.Text = text() ?? label.Text);
        return label;
    }

    protected Row Line(Widget words, params (string Caption, Action Act)[] actions) => new()
    {
        Gap = Theme.SmallGap, Children = [words, .. actions.Select(action => Key(action, width: 136))],
    };

    /// <summary>Adds a button for each step, labelled with the number and its sign.</summary>
    protected Row Steps(Widget words, Action<int> change, params int[] steps) =>
        Line(words, [.. steps.Select(step => ($"{step:+0;-0}", (Action)(() => change(step))))]);

    protected Grid Actions(params (string Caption, Action Act)[] actions) => new()
    {
        Columns = 3, CellSize = new(0, Theme.TouchHeight + Theme.Gap), Children = [.. actions.Select(action => Key(action, width: null))],
    };

    /// <summary>
    /// A flip goes straight to the setter and not through Key, so it doesn't call Refresh itself.
    /// </summary>
    protected Switch Flag(string caption, Func<bool> isOn, Action<bool> set)
    {
        var toggle = new Switch { Label = { Text = caption, Active = true }, Changed = set };
        readouts.Add(() => toggle.Show(isOn()));
        return toggle;
    }

    protected Widget[] SaveLines() =>
        [Heading("Saved game"), Actions(("Load a game", OnLoadSpecialSavegame), ("Reset the game", OnResetGame))];

    /// <summary>
    /// Steps such as -10 and 5 become buttons labelled "-10" and "+5", which pass that number to
    /// the action. In an arena without a tournament the text is null and the label keeps its last
    /// one.
    /// </summary>
    protected Row LevelLine(Action<int> change, params int[] steps) => Steps(bountyLevelLabel = Readout(() =>
        !IsInArena ? $"Bounty level: {Game.BountyLevel}"
        : Arena.currentTournament is { } tournament ? $"Arena score: {tournament.currentScore}" : null), change, steps);

    protected Row FugitiveLine() => Line(dailyRewardsLabel = Readout(() => $"Fugitive day:{Fugitives.currentDay}"),
        ("-", OnFugitiveDayDecrease), ("+", OnFugitiveDayIncrease), ("Due", OnResetFugitive));

    /// <summary>
    /// The caller supplies only the decrease; the increase is the same in every window.
    /// </summary>
    protected Row VipLine(Action decrease) =>
        Line(vipPointsLabel = Readout(() => $"VIP: {Vip.currentVipPoints}"), ("-", decrease), ("+", OnVipPointsIncrease));

    protected Widget[] ArenaLines(Action rankDecrease, Action rankIncrease) =>
    [
        Heading("Arena"),
        Line(arenaRankLabel = Readout(() => $"Arena end rank: {Flags.arenaEndRank}"), ("-", rankDecrease), ("+", rankIncrease)),
        Line(arenaPointsLabel = Readout(() => $"Arena points: {Arena.arenaPoints}"),
            ("-", OnArenaPointDecrease), ("+", OnArenaPointIncrease)),
        Line(nbWinsLabel = Readout(() => BestTier is { } tier ? $"Wins:{tier.nbWins}" : null),
            ("-", OnNbWinsDecrease), ("+", OnNbWinsIncrease)),
        Line(arenaModelLabel = Readout(ModelName), ("Prev", OnArenaModelPrev), ("Next", OnArenaModelNext)),
        Actions(("Drop tournament", OnTournamentReset)),
    ];

    /// <summary>
    /// Without a challenge the boss and hero life keep their last text, and their buttons do
    /// nothing.
    /// </summary>
    protected Widget[] HuntLines() =>
    [
        Heading("Boss hunt"),
        Line(Pair(Caption("Local tier"), localChallengeTier = Readout(() => $"{Flags.localChallengeTier}")),
            ("-", OnChallengeTierDecrease), ("+", OnChallengeTierIncrease)),
        Line(Pair(Caption("Boss life"), challengeBossLife = Readout(() => Challenge?.bossLife.ToString())),
            ("-", OnChallengeBossLifeDecrease), ("+", OnChallengeBossLifeIncrease)),
        Line(Pair(Caption("Hero life"), challengeHeroLife = Readout(() => Challenge?.heroLife.ToString())),
            ("-", OnChallengeHeroLifeDecrease), ("+", OnChallengeHeroLifeIncrease)),
        .. Enumerable.Range(0, RuleRows).Select(RuleLine),
        Actions(("Free fight now", OnChallengeResetTimer)),
    ];

    /// <summary>
    /// Readouts come from Caption with Grow = 1. The value gives that up for a minimum width, which
    /// leaves the spare room to the name.
    /// </summary>
    static Row Pair(Label name, Label value)
    {
        (value.Grow, value.MinWidth) = (0, 160);
        return new Row { Grow = 1, Children = [name, value] };
    }

    /// <summary>
    /// The index is a parameter, so the closures of each row keep their own number.
    /// </summary>
    Row RuleLine(int index)
    {
        // Missing rules give "" and not null, because null would leave the previous challenge's
        // rule in the label.
        var line = Line(
            Pair(challengeRules[index] = Readout(() => RuleAt(index) ?? ""),
                challengeRuleParams[index] = Readout(() => RuleAt(index) is { } rule ? $"{Challenge!.rules[rule]}" : "")),
            ("-", () => OnChallengeParamDecrease(index)), ("+", () => OnChallengeParamIncrease(index)));
        // Checked at each refresh, since another challenge may have more or fewer rules.
        readouts.Add(() => line.Active = RuleAt(index) != null);
        return line;
    }

    Button Key((string Caption, Action Act) action, float? width) => new(null, Hue.Violet)
    {
        Text = action.Caption, Width = width, MinWidth = 0, MinHeight = 0, Height = Theme.TouchHeight, Label = { Style = Theme.SmallLabel },
        Pressed = () =>
        {
            // The action must come first, or the readouts would show the state before it.
            action.Act();
            Refresh();
        },
    };
}
