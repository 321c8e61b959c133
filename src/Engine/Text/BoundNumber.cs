namespace Vorniks.Engine;

/// <summary>A number among the arguments of a label's text. The label reuses this object, so that a new number allocates nothing.</summary>
sealed class BoundNumber : ISpanFormattable
{
    public int Value { get; set; }

    public string ToString(string? format, IFormatProvider? provider) => Value.ToString(format, provider);

    public bool TryFormat(Span<char> into, out int length, ReadOnlySpan<char> format, IFormatProvider? provider) =>
        Value.TryFormat(into, out length, format, provider);
}
