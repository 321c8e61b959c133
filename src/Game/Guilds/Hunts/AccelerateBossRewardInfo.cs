namespace Vorniks;

/// <summary>
/// One step of cups. A guild that has won this many gets its next hunt some hours earlier, with fewer lives for the boss. The back end
/// applies it.
/// </summary>
public sealed record AccelerateBossRewardInfo(int cupsRequired, double hours, int lives)
{
    /// <param name="cups">The key of this step in the answer.</param>
    public static AccelerateBossRewardInfo FromJSON(string cups, JsonData data) => int.TryParse(cups, out var required)
        ? new(required, data["hours"].Number ?? 0, data.NeedInt("lives"))
        : throw new InvalidDataException($"\"{cups}\" is not a number of cups.");
}
