namespace Vorniks;

/// <summary>A monster's health bar, with its name and rank. Only bosses show an element, because no other element counts.</summary>
public sealed class HealthBar : Widget
{
    readonly Chip info = new() { Height = 50, Label = { Upper = true, Style = Theme.Tag } };
    readonly Chip poison = new("MONSTER_POISONED") { Height = 50, Active = false, Label = { Upper = true, Colour = Theme.Good } };
    readonly Bar fillImage;
    readonly Picture element = new(null, 104) { Anchor = Anchor.TopLeft, Offset = new(0, 10) };
    readonly Label name = new(Theme.Label) { Align = TextAlign.Left, Grow = 1 };
    readonly NumberLabel life = new(Theme.Label) { Align = TextAlign.Right, Width = 190, Text = "" };
    Monster? shown;

    public HealthBar(Hue hue)
    {
        fillImage = new Bar(hue, 84) { Anchor = Anchor.AcrossTop, Trails = true };
        fillImage.Add(new Row { Margin = (60, 0, 36, 4), Children = [name, life] });
        var tags = new Row { Anchor = Anchor.AcrossBottom, Justify = Justify.Centre, Children = [info, poison] };
        Children = [fillImage, element, tags];
    }

    /// <param name="percent">From 0 to 1.</param>
    public void SetPercent(float percent) => fillImage.Value = percent;

    public void SetInfoText(string key) => info.Label.Key = key;

    /// <summary>Shows the monster's place in the level, such as "3/10".</summary>
    public void SetInfoText(int place, int count)
    {
        Span<char> text = stackalloc char[24];
        text.TryWrite($"{place}/{count}", out var length);
        info.Label.SetText(text[..length]);
    }

    public void ShowPoison(bool show)
    {
        if (poison.Active != show) (poison.Active, fillImage.Colour) = (show, show ? Theme.Good : null);
    }

    /// <summary>May be called in every frame.</summary>
    public void Describe(Monster monster)
    {
        // In levels that cannot be won, monsters have infinite life.
        if (double.IsFinite(monster.currentHealthPoints)) life.Value = Math.Ceiling(monster.currentHealthPoints);
        else life.Text = "???";
        if (monster == shown) return;
        (shown, name.Key) = (monster, monster.monsterName);
        element.Active = monster is { monsterType: MonsterType.Boss, monsterElement: not (ElementType.Common or ElementType.None) };
        fillImage.Margin = element.Active ? (56, 0, 0, 0) : (16, 0, 16, 0);
        if (!element.Active) return;
        element.Sprite = Graphics.GetElementSprite(monster.monsterElement);
        element.Pop();
    }
}
