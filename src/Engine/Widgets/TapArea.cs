namespace Vorniks.Engine;

/// <summary>An invisible area that catches taps. Even without a handler, it keeps them from everything behind it.</summary>
public class TapArea(string? name = null) : Widget(name)
{
    protected internal override bool WantsPresses => true;
}
