namespace Vorniks.Engine;

/// <summary>Writes a number into a buffer, without allocating anything.</summary>
/// <returns>How many characters were written.</returns>
public delegate int NumberFormat(double value, Span<char> into);

/// <summary>Shows a number. It may be set in every frame: the text changes only when its digits do.</summary>
public class NumberLabel : Label
{
    const int LongestText = 96;

    readonly NumberFormat format;
    bool showsValue;

    /// <param name="format">Null means <see cref="DefaultFormat"/>.</param>
    public NumberLabel(TextStyle style, NumberFormat? format = null) : base(style)
    {
        this.format = format ?? DefaultFormat;
        Value = 0;
    }

    /// <summary>How the running game writes numbers, for labels created from now on. Until this is set, they look like 1,234,567.</summary>
    public static NumberFormat DefaultFormat
    {
        get => Shared.Find<NumberFormat>() ?? Whole;
        set => Shared.Set(value);
    }

    /// <summary>Setting it shows the number again after the label has shown a text such as "MAX".</summary>
    public double Value
    {
        get;
        set
        {
            if (showsValue && Key == null && field.Equals(value)) return;
            field = value;
            Write();
        }
    }

    /// <summary>Writes the value rounded towards zero, with the language's thousands separators; from 10^15 on, with an exponent.</summary>
    public static int Whole(double value, Span<char> into)
    {
        var fits = Math.Abs(value) < 1e15
            ? ((long)value).TryFormat(into, out var length, "N0", Texts.Table?.Numbers)
            : value.TryFormat(into, out length, "0.00e0");
        return fits ? length : 0;
    }

    internal override void FollowTable()
    {
        base.FollowTable();
        if (showsValue) Write();
    }

    private protected override void OnTextChanged() => showsValue = false;

    void Write()
    {
        Span<char> digits = stackalloc char[LongestText];
        SetText(digits[..format(Value, digits)]);
        showsValue = true;
    }
}
