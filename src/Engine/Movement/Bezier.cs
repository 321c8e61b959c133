namespace Vorniks.Engine;

/// <summary>A curved way. It leaves its start towards the first pull and reaches its end coming from the second.</summary>
public readonly record struct Bezier(Vector2 Start, Vector2 FirstPull, Vector2 SecondPull, Vector2 End)
{
    public Vector2 At(float share)
    {
        var rest = 1 - share;
        return rest * rest * (rest * Start + 3 * share * FirstPull) + share * share * (3 * rest * SecondPull + share * End);
    }
}
