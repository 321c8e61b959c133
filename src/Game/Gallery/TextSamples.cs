/*
 * Shows the text widgets in many styles, in boxes that are tight for them and in fields being
 * typed in. Samples build their parts with Line, Boxed and Field, then pass them to Show, which
 * puts them in a Page on a new canvas. The styles are static fields derived from one another, so a
 * change to Title reaches Button, Cheer and Critical too.
 */
namespace Vorniks;

static class TextSamples
{
    static readonly TextStyle Title = new("LilitaOne", 54);
    /// <summary>
    /// Static fields are initialised from top to bottom, so a style must stand below the one that
    /// it copies; above it, the copy would be taken from a field not yet set.
    /// </summary>
    static readonly TextStyle Button = Title with { Size = 40 };
    static readonly TextStyle Body = new("Body", 30);
    static readonly TextStyle Sign = new("Bungee", 48) { Colour = Colour.Hex(0x5ff3ff) };
    static readonly TextStyle Cheer = Title with { Size = 84, Colour = Colour.Hex(0xffc933), TopColour = Colour.Hex(0xfff7c0) };
    /// <summary>
    /// Sets no TopColour and so keeps the pale yellow of Cheer, while the outline is its own.
    /// </summary>
    static readonly TextStyle Critical = Cheer with { Size = 120, Colour = Colour.Hex(0xffb52e), OutlineColour = Colour.Hex(0x5a0f2e) };

    /// <summary>
    /// Sets Latin beside Cyrillic in several styles, since a font may lack letters or measure them
    /// differently. The texts with Upper are given in mixed case, so the change to capitals can be
    /// seen. The colour and size tags sit inside the strings and are left to the label to read.
    /// </summary>
    [Sample("Text: lettering")]
    static void Lettering() => Show(
        new Label(Title) { Text = "WEAPONS · LEVEL 127" },
        new Label(Title) { Text = "ОРУЖИЕ · УРОВЕНЬ 127" },
        Line(new Label(Cheer) { Text = "LEVEL UP!" }, new Label(Cheer) { Text = "ПОБЕДА!", Colour = Colour.Hex(0xff5a4a) }),
        Line(
            new Label(Critical) { Text = "48.2K", Rotation = 6 },
            new Label(Critical) { Text = "9.6M", Scale = new(2), Width = 620, Height = 260 }),
        Line(new Label(Button) { Text = "Upgrade all", Upper = true }, new Label(Button) { Text = "Улучшить всё", Upper = true }),
        new Label(Button) { Text = "Burp Dragon 6.2M, Рыгающий дракон, Żółć, Çığlık, Größe" },
        Line(new Label(Sign) { Text = "NOODLE 24H" }, new Label(Sign) { Text = "ЛАПША" }),
        Line(new Label(Button) { Text = "$19.99", Struck = true }, new NumberLabel(Title) { Value = 1234567 }),
        new Label(Body) { Text = "Every <color=yellow>tenth tap</color> deals <size=45><color=green>+250%</color></size> damage." },
        new Label(Body) { Text = "Каждое <color=yellow>десятое касание</color> наносит боссам на 250% больше урона." },
        new Label(Body.Plain()) { Text = "The quick brown fox jumps over the lazy dog. Съешь же ещё этих булок." },
        new Label(Body with { Size = 24 }) { Text = "The smallest text: Legendary Lv 1, 0123456789. Самый мелкий текст." },
        Line(new Label(Title) { Text = "FADING", Opacity = .5f }, new Label(Cheer) { Text = "GREY", Grey = true }));

    [Sample("Text: at its longest")]
    static void Longest()
    {
        // Both texts appear in the same 560 by 170 box at size 30 and again at size 54, so the
        // second time they must fit at nearly double the size.
        const string English = "While you were away, your minions kept fighting and gathered a heap of hard-earned gold.";
        const string Russian = "Пока вас не было, ваши миньоны продолжали сражаться и собрали целую гору золота.";
        // The last text is a verbatim string: the label receives a backslash and an n, not a line
        // break, and has to turn them into breaks itself.
        Show(
            Line(Boxed(Button, "UPGRADE", 270, 80), Boxed(Button, "VERBESSERUNG", 270, 80), Boxed(Button, "УЛУЧШИТЬ ВСЁ", 270, 80)),
            Line(Boxed(Body, English, 560, 170, TextAlign.Left), Boxed(Body, Russian, 560, 170, TextAlign.Right)),
            Line(Boxed(Title, English, 560, 170), Boxed(Title, Russian, 560, 170)),
            Boxed(Title, @"First line\nSecond line\n\nAfter an empty one", 1150, 300));
    }

    [Sample("Text: typing")]
    static void Typing(Headless game)
    {
        var typedIn = Field("A name that is far too long for the little field it was typed in");
        Show(Field(""), Field("Капитан <color=red>Зорбо"), typedIn);
        // Focus comes after Show, when the field is already part of the scene, and the step after
        // it lets a frame run with the focus set.
        typedIn.Focus();
        game.Step();
    }

    static TextField Field(string text) =>
        new(Button) { Text = text, Placeholder = { Text = "Your name" }, Width = 700, Padding = 24, Background = "ui/panel_inset" };

    /// <summary>
    /// The height decides about wrapping: the boxes 80 high keep their text on one line, those of
    /// 170 and 300 may break it.
    /// </summary>
    static Label Boxed(TextStyle style, string text, float width, float height, TextAlign align = TextAlign.Centre) => new(style)
    {
        Text = text, Width = width, Height = height, Padding = 16, Wraps = height > 100, Align = align, Background = "ui/panel_inset",
    };

    static Row Line(params Widget[] parts) => new() { Gap = 30, Justify = Justify.Centre, Children = parts };

    /// <summary>
    /// Adds a canvas to the root without clearing it, so the scene is expected to be empty when a
    /// sample starts.
    /// </summary>
    static void Show(params Widget[] parts) =>
        Scenes.Root.Add(new Canvas { Children = [new Page { Gap = 30, Padding = 40, Children = parts }] });

    /// <summary>
    /// A column that paints its own two-coloured backdrop over its bounds, which the pale lettering
    /// needs to stand out.
    /// </summary>
    sealed class Page : Column
    {
        protected override void OnDraw(DrawList list) => list.Rectangle(Bounds, Colour.Hex(0x6a3cb8), Colour.Hex(0x271a66));
    }
}
