/*
 * Fills the block that ResetStageWindow places above its buttons. The constructor builds fixed
 * lists of kept and lost things and leaves the parts that depend on the game's state without
 * values. OnEnabled supplies those values and switches lines and warning panels on or off, so they
 * are read afresh each time the widget is enabled and do not follow changes while it is shown.
 * List, Line and Warning are the shared builders for the rows.
 */
namespace Vorniks;

/// <summary>Lists what the player keeps and what is lost when going back to level 1.</summary>
sealed class KeptAndLost : Column
{
    readonly Paragraph tiers = new("EVOLUTION_TIERS", Theme.Caption);
    readonly Paragraph tournament = new(style: Theme.Caption);
    readonly Panel tournamentPanel, huntPanel;
    readonly Label charges = new(Theme.Caption);
    readonly Row chargesLine;

    public KeptAndLost()
    {
        Gap = Theme.Gap;
        var lost = List("EVOLUTION_LOSE", Theme.Bad,
            ("hud/fight_boss", "EVOLUTION_LOSE_LEVEL"), (Theme.Coin, "EVOLUTION_LOSE_GOLD"), ("hud/weapon", "EVOLUTION_LOSE_GEAR"),
            ("hud/skill_point", "EVOLUTION_LOSE_SKILLS"));
        // Kept in a field, unlike the other lines, because OnEnabled hides it when no charges
        // would be lost.
        chargesLine = lost.Add(Line("abilities/nuke", charges));
        Add(new Row
        {
            Gap = Theme.Gap,
            Children =
            [
                List("EVOLUTION_KEEP", Theme.Good,
                    ("hud/armour", "EVOLUTION_KEEP_GEAR"), ("hud/artefacts", "EVOLUTION_KEEP_ARTEFACTS"),
                    (Theme.Credit, "EVOLUTION_KEEP_CREDITS"), (Theme.EvolutionPoint, "EVOLUTION_KEEP_TREES"),
                    ("hud/gem_power_1", "EVOLUTION_KEEP_GEMS")),
                lost,
            ],
        });
        Add(tiers);
        tournamentPanel = Add(Warning("hud/arena", tournament));
        huntPanel = Add(Warning("hud/guild", new("EVOLUTION_HUNT", Theme.Caption)));
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        tiers.Active = Inventory.GetMaxUnlockedTierEver() > 1;
        // An unlocked ability with 3 charges and a locked one with 2 add up to 3 + 1 = 4.
        var chargesLost = Inventory.abilities.Sum(ChargesLost);
        chargesLine.Active = chargesLost > 0;
        charges.Bind("EVOLUTION_LOSE_ABILITIES", chargesLost);
        // Warn about a running tournament: its monsters were matched to the hero when the player joined, and will not get weaker with him.
        var left = Arena.currentTournament is { TournamentJoined: true, status: TournamentStatus.Active } running
            ? Clock.Until(running.endDate)
            : TimeSpan.Zero;
        tournamentPanel.Active = left > TimeSpan.Zero;
        // Rounds up, so that 90 seconds are shown as 2 minutes and the last seconds as 1, not 0.
        // With no tournament running this binds 0, but the panel is hidden then.
        tournament.Bind("EVOLUTION_TOURNAMENT", (int)Math.Ceiling(left.TotalMinutes));
        huntPanel.Active = Hunts is { CanFight: true, currentBossHunt.timer.IsFightDue: true };
    }

    // An ability that is still locked already holds one charge, which is not lost.
    static int ChargesLost(Ability ability) => ability.IsUnlocked ? ability.currentStackSize : Math.Max(0, ability.currentStackSize - 1);

    static Panel Warning(string icon, Paragraph words)
    {
        // Growing takes up the width beside the icon, so that the left-aligned text starts next to
        // it.
        words.Grow = 1;
        words.Align = TextAlign.Left;
        words.Colour = Theme.Highlight;
        return new(Theme.Inset) { Children = [new Row { Gap = Theme.Gap, Children = [new Picture(icon, Theme.Icon), words] }] };
    }

    static Panel List(string titleKey, Colour colour, params (string Icon, string Key)[] lines)
    {
        var list = new Panel(Theme.Inset)
        {
            Grow = 1, Gap = 6, Children = [new Label(Theme.Label, titleKey) { Upper = true, Colour = colour }],
        };
        foreach (var (icon, key) in lines) list.Add(Line(icon, new(Theme.Caption, key)));
        return list;
    }

    static Row Line(string icon, Label words)
    {
        words.Grow = 1;
        words.Align = TextAlign.Left;
        words.Colour = Colour.White;
        return new() { Gap = Theme.SmallGap, Children = [new Picture(icon, 64), words] };
    }
}
