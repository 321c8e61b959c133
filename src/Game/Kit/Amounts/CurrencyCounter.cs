namespace Vorniks;

/// <summary>What the player has of a currency. It may be told in every frame; the digits run to a new amount, and a gain pops.</summary>
public class CurrencyCounter : Pressable
{
    const float RunSeconds = .4f;

    readonly Widget chip;
    double runsFrom;
    bool wasTold;
    Tween run;

    public CurrencyCounter(Sprite? icon, NumberFormat? format = null)
    {
        Height = Theme.TouchHeight;
        MinWidth = 340;
        Anchor = Anchor.Across;
        Label = new NumberLabel(Theme.Number, format) { Align = TextAlign.Left, Floats = true, Margin = (66, 0, 16, 3) };
        chip = Add(new Widget { Background = "ui/chip", Height = 68, Margin = (40, 0, 5, 0), Children = [Label] });
        Icon = Add(new Picture(icon, Theme.TouchHeight) { Anchor = Anchor.Left });
    }

    /// <summary>Where collected coins fly to.</summary>
    public Picture Icon { get; }
    public NumberLabel Label { get; }

    /// <summary>Adds a green plus. A tap anywhere on the counter calls it.</summary>
    public Action More
    {
        init
        {
            Pressed = value;
            Label.Margin = Label.Margin with { Right = 72 };
            chip.Add(new IconButton("hud/plus", Hue.Green, 72) { Floats = true, Anchor = Anchor.Right, Pressed = Press });
        }
    }

    /// <summary>The key of what the currency is good for. A tap on the counter tells it.</summary>
    public string Hint
    {
        init => Pressed = () => Tooltip.Show(this, Locale.GetString(value));
    }

    /// <summary>The first amount, and any that is set while it is hidden, shows at once.</summary>
    public double Value
    {
        get;
        set
        {
            if (wasTold && field.Equals(value)) return;
            var (runs, gains) = (wasTold && IsRunning && double.IsFinite(value - Label.Value), value > field);
            field = value;
            wasTold = true;
            runsFrom = Label.Value;
            run.Cancel();
            if (!runs) Label.Value = value;
            else run = this.Tween(0, 1, RunSeconds, this, static (counter, share) => counter.Show(share)).Eased(Ease.OutCubic);
            // A steady stream of coins beats like a pulse instead of holding the icon at its largest.
            if (runs && gains && Icon.Scale.X < 1.05f) Icon.Pop();
        }
    }

    void Show(float share) => Label.Value = share >= 1 ? Value : Math.Round(double.Lerp(runsFrom, Value, share));
}
