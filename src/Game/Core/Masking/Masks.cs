namespace Vorniks;

/// <summary>Random bits for masked numbers. They do not come from <see cref="Chance"/>: counting a coin must change no fight.</summary>
static class Masks
{
    [ThreadStatic] static long state;

    public static long Next()
    {
        if (state == 0) state = Guid.NewGuid().GetHashCode();
        return state = state * 6364136223846793005 + 1442695040888963407;
    }
}
