namespace Vorniks.Engine;

/// <summary>A curved path. It leaves the start towards the first pull, and reaches the end from the direction of the second.</summary>
public readonly record struct Bezier(Vector2 Start, Vector2 FirstPull, Vector2 SecondPull, Vector2 End)
{
    public Vector2 At(float share)
    {
        var rest = 1 - share;
        return rest * rest * (rest * Start + 3 * share * FirstPull) + share * share * (3 * rest * SecondPull + share * End);
    }
}
