namespace Vorniks;

/// <summary>
/// Shows how much the player has of a currency. The value may be set in every frame: the digits run to the new amount, and the icon pops
/// when the player gains something.
/// </summary>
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

    /// <summary>Adds a green plus button. Tapping anywhere on the counter calls the action.</summary>
    public Action More
    {
        init
        {
            Pressed = value;
            Label.Margin = Label.Margin with { Right = 72 };
            chip.Add(new IconButton("hud/plus", Hue.Green, 72) { Floats = true, Anchor = Anchor.Right, Pressed = Press });
        }
    }

    /// <summary>The key of a text that says what the currency is good for. Tapping the counter shows it.</summary>
    public string Hint
    {
        init => Pressed = () => Tooltip.Show(this, Locale.GetString(value));
    }

    /// <summary>The first amount, and any that is set while the counter is hidden, appears at once.</summary>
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
            // With a steady stream of coins, the icon pulses instead of staying at its largest.
            if (runs && gains && Icon.Scale.X < 1.05f) Icon.Pop();
        }
    }

    void Show(float share) => Label.Value = share >= 1 ? Value : Math.Round(double.Lerp(runsFrom, Value, share));
}
