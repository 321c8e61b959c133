/*
 * Builds one column of sample widgets in its constructor, then calls Hit once so that the life bar
 * and its label agree from the start. The red button beside the bar runs the same Hit on a press,
 * so the bar's value is the one piece of state that moves afterwards. The static helpers build new
 * widgets from their arguments and keep nothing.
 */
namespace Vorniks;

/// <summary>Bars, amounts, frames and the pager.</summary>
sealed class GalleryValues : Panel
{
    const double FullLife = 1e7;

    readonly Bar life = new(Hue.Red, 76) { Trails = true, Value = 1 };

    public GalleryValues()
    {
        Gap = 24;
        Add(new Divider("GALLERY_VALUES"));
        Add(new Row { Gap = Theme.Gap, Children = [life, new IconButton("hud/arena", Hue.Red) { Pressed = Hit }] });
        life.Grow = 1;
        Add(new Bar { Value = .7f, Segments = 10 });
        Add(new ButtonRow(new Bar(Hue.Green) { Value = 1 }, new Bar(Hue.Blue) { Value = .5f }, new Bar(Hue.Violet) { Value = .03f }));
        Add(new Row
        {
            Gap = Theme.Gap,
            Justify = Justify.Centre,
            Children = [new Chip(icon: "hud/timer") { Label = { Text = "02:41" } }, new Chip("LOCKED"), new Stars { Count = 3 }, Price()],
        });
        // Enum.GetValues sorts by value, so [..^1] leaves out the element with the highest one. An
        // element added after it would bring the former last one into the row.
        Add(new Row { Justify = Justify.Centre, Children = [.. Enum.GetValues<ElementType>()[..^1].Select(ElementChip)] });
        Add(new ButtonRow(
            Framed(Theme.Inset, Theme.Label), Framed(Theme.LightPanel, Theme.DarkHeading),
            Framed(Theme.Card, Theme.Label), Framed(Theme.GoldCard, Theme.Label)));
        Add(new DottedPager(Prize("hud/trophy", gold: true), Prize("hud/gift", gold: false), new EmptyNote("GALLERY_EMPTY"))).Grow = 1;
        Hit();
    }

    static Chip ElementChip(ElementType element) => new() { Label = { Text = $"{element}", Colour = Theme.ElementColour(element) } };

    static PriceTag Price() => new(Theme.Shard) { Value = 999.99e12 };

    static Panel Framed(Sprite? frame, TextStyle style) => new(frame)
    {
        Justify = Justify.Centre,
        Children = [new Picture("hud/evolve", Theme.LargeIcon), new Label(style, "GALLERY_PANEL")],
    };

    static Column Prize(string icon, bool gold) => new()
    {
        Justify = Justify.Centre,
        Children = [new RewardBurst { Children = [new Picture(icon, Theme.HugeIcon)] }, new Ribbon("GALLERY_REWARD", gold)],
    };

    void Hit()
    {
        // From 1 the bar goes to .81, .62, .43, .24 and .05; as .05 is not above .2, the next
        // press fills it again.
        life.Value = life.Value > .2f ? life.Value - .19f : 1;
        life.Label.Value = life.Value * FullLife;
    }
}
