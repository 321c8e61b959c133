namespace Vorniks.Engine;

/// <summary>Invisible, and takes taps: with a handler or without, nothing behind it gets them.</summary>
public class TapArea(string? name = null) : Widget(name)
{
    protected internal override bool WantsPresses => true;
}
