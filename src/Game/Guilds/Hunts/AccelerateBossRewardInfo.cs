namespace Vorniks;

/// <summary>With so many cups a guild takes hours and lives off its next hunt. The back end does the taking.</summary>
public sealed record AccelerateBossRewardInfo(int cupsRequired, double hours, int lives)
{
    /// <param name="cups">The name under which the answer lists it.</param>
    public static AccelerateBossRewardInfo FromJSON(string cups, JsonData data) => int.TryParse(cups, out var required)
        ? new(required, data["hours"].Number ?? 0, data.NeedInt("lives"))
        : throw new InvalidDataException($"\"{cups}\" is not a number of cups.");
}
