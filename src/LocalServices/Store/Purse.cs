using System.Text;

namespace Vorniks.LocalServices;

/// <summary>
/// The player's tokens, and the purchases that are paid but not confirmed by the game. Both are in one file, so that paying and recording
/// the purchase happen in one step.
/// </summary>
sealed class Purse
{
    public const string FileName = "purse.json";

    // True if the file could not be read. It may still be intact, so a new purse must not overwrite it.
    readonly bool isOutOfReach;

    /// <summary>The days that have been seen. Each pays only once, even if the clock is set back.</summary>
    readonly HashSet<long> daysSeen = [];

    long lastDay = Today;

    public Purse()
    {
        try
        {
            var text = PlayerFiles.ReadText(FileName);
            var isWhole = text != null && TryTake(Json.ReadObject(text));
            daysSeen.Add(lastDay);
            if (isWhole) return;
            if (text != null)
            {
                PlayerFiles.KeepAside(FileName);
                Saves.PendingNotices.Enqueue("PURSE_DAMAGED");
            }
            Save();
        }
        catch (Exception fault) when (SafeFile.IsDiskError(fault))
        {
            isOutOfReach = true;
            Log.Warning($"{FileName} cannot be read: {fault.Message}");
        }
    }

    public static int TokensEachDay => Setting("tokensEachDay");

    public int Tokens { get; set; } = Setting("tokensAtStart");
    public List<Sale> Pending { get; } = [];

    static long Today => DateOnly.FromDateTime(Clock.Now).DayNumber;

    /// <summary>
    /// Pays the tokens for today, but only once. Days without play bring none. After the clock has been set back, the next new day pays
    /// again.
    /// </summary>
    public void NoteDay()
    {
        if (Today == lastDay || !Network.IsClockTrusted) return;
        if (daysSeen.Add(Today) && Today > lastDay) Tokens += TokensEachDay;
        lastDay = Today;
        Save();
    }

    /// <param name="done">Called in a later step, with true if the purse is on the disk.</param>
    public void Save(Action<bool>? done = null)
    {
        var pending = Pending.Select(sale => new Fields
        {
            ["product"] = sale.ProductId, ["transaction"] = sale.TransactionId, ["payload"] = sale.Payload, ["note"] = sale.Note,
        });
        var content = Encoding.UTF8.GetBytes(Json.Serialize(
            new Fields { ["tokens"] = Tokens, ["day"] = lastDay, ["days"] = daysSeen, ["pending"] = pending }));
        var (path, isWritten) = (PlayerFiles.PathOf(FileName), Simulation.IsOn);
        KSBackgroundWorker.Instance.ExecuteInBackground(Write, () => done?.Invoke(isWritten));

        void Write()
        {
            if (isOutOfReach || isWritten) return;
            SafeFile.Replace(path, content);
            isWritten = true;
        }
    }

    /// <returns>False if something is missing or damaged. Everything that can be read is used all the same.</returns>
    bool TryTake(Fields? read)
    {
        read ??= [];
        var tokens = read.GetValueOrDefault("tokens");
        var day = read.GetValueOrDefault("day");
        var pending = read.GetValueOrDefault("pending");
        if (tokens is long amount) Tokens = (int)Math.Clamp(amount, 0, 1_000_000);
        if (day is long last) lastDay = last;
        daysSeen.UnionWith((read.GetValueOrDefault("days") as List<object?> ?? []).OfType<long>());
        foreach (var sale in (pending as List<object?> ?? []).OfType<Fields>())
            Pending.Add(new(KSUtils.TryGetString(sale, "product"), KSUtils.TryGetString(sale, "transaction"),
                KSUtils.TryGetString(sale, "payload"), KSUtils.TryGetString(sale, "note")));
        return tokens is long && day is long && pending is List<object?>;
    }

    static int Setting(string name) => CSVLoader.LoadKeyValuePairs("Services/settings").IntValue(name);
}

sealed record Sale(string ProductId, string TransactionId, string Payload, string Note);
