/*
 * Lays out a boss portrait and a bulleted list of rules in one row, empty until Show fills both
 * from a tournament's model.
 */
namespace Vorniks;

/// <summary>The boss of a tournament beside its rules.</summary>
sealed class TournamentRules : Row
{
    readonly Picture boss;
    readonly Label ruleLabel;

    public TournamentRules(float bossSize, TextStyle style)
    {
        Background = Theme.Inset;
        Padding = (Theme.Gap, Theme.SmallGap);
        Gap = Theme.Gap;
        boss = Add(new Picture(null, bossSize));
        ruleLabel = Add(new Paragraph(style: style) { Grow = 1, Align = TextAlign.Left, Colour = Theme.Neon });
    }

    public void Show(TournamentModel model)
    {
        boss.Sprite = Graphics.GetMonsterPortrait(model.bossModel);
        // Rules without a description must go before the bullet is added, as "• " is no longer
        // empty: "A", "", "B" give two lines.
        ruleLabel.Compose(() => string.Join('\n', model.rulesList
            .Select(Arena.GetDescriptionForRule).Where(text => text != "").Select(text => "• " + text)));
    }
}
