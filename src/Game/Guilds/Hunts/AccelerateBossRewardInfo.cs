namespace Vorniks;

/// <summary>
/// One step of the cup rewards: a guild with this many cups gets its next hunt some hours earlier, and the boss has fewer lives. The back
/// end applies it.
/// </summary>
public sealed record AccelerateBossRewardInfo(int cupsRequired, double hours, int lives)
{
    /// <param name="cups">The number of cups that this step takes. It is the step's key in the answer.</param>
    public static AccelerateBossRewardInfo FromJSON(string cups, JsonData data) => int.TryParse(cups, out var required)
        ? new(required, data["hours"].Number ?? 0, data.NeedInt("lives"))
        : throw new InvalidDataException($"\"{cups}\" is not a number of cups.");
}
