namespace Vorniks.Engine;

public enum Blend
{
    Normal,
    /// <summary>Adds light: glows, flashes, sparks.</summary>
    Add,
}
