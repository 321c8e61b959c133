namespace Vorniks;

/// <summary>
/// Random keys with which <see cref="ProtectedLong"/> and its siblings mask their values. They use up no numbers of <see cref="Chance"/>,
/// so counting a coin cannot change a fight.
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
