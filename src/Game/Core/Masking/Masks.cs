namespace Vorniks;

/// <summary>
/// Random bits for masked numbers. They do not come from <see cref="Chance"/>, because counting a coin must not change a fight.
/// </summary>
static class Masks
{
    [ThreadStatic] static long state;

    public static long Next()
    {
        if (state == 0) state = Guid.NewGuid().GetHashCode();
        return state = state * 6364136223846793005 + 1442695040888963407;
    }
}
