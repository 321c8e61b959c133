using System.Text;

namespace Vorniks.LocalServices;

/// <summary>
/// The player's tokens, and the purchases that he has paid but the game has not confirmed. They lie in one file, so that paying and
/// owing happen in one step.
/// </summary>
sealed class Purse
{
    public const string FileName = "purse.json";

    // A file that is only out of reach may be sound: a new purse must not be written over it.
    readonly bool isOutOfReach;
    long lastDay = Today;

    public Purse()
    {
        try
        {
            if (Json.ReadObject(PlayerFiles.ReadText(FileName)) is { } read) Take(read);
            else Save();
        }
        catch (Exception fault) when (SafeFile.IsDiskTrouble(fault))
        {
            isOutOfReach = true;
            Log.Warning($"{FileName} cannot be read: {fault.Message}");
        }
    }

    public static int TokensEachDay => Setting("tokensEachDay");

    public int Tokens { get; set; } = Setting("tokensAtStart");
    public List<Sale> Pending { get; } = [];

    static long Today => DateOnly.FromDateTime(Clock.Now).DayNumber;

    /// <summary>Pays for today, once. Days of absence bring nothing, and a clock that is put back takes nothing.</summary>
    public void NoteDay()
    {
        if (Today == lastDay) return;
        if (Today > lastDay) Tokens += TokensEachDay;
        lastDay = Today;
        Save();
    }

    /// <param name="done">Hears in a later step whether it is on the disk.</param>
    public void Save(Action<bool>? done = null)
    {
        var pending = Pending.Select(sale => new Fields
        {
            ["product"] = sale.ProductId, ["transaction"] = sale.TransactionId, ["payload"] = sale.Payload, ["note"] = sale.Note,
        });
        var content = Encoding.UTF8.GetBytes(Json.Serialize(new Fields { ["tokens"] = Tokens, ["day"] = lastDay, ["pending"] = pending }));
        var (path, isWritten) = (PlayerFiles.PathOf(FileName), Simulation.IsOn);
        KSBackgroundWorker.Instance.ExecuteInBackground(Write, () => done?.Invoke(isWritten));

        void Write()
        {
            if (isOutOfReach || isWritten) return;
            SafeFile.Replace(path, content);
            isWritten = true;
        }
    }

    void Take(Fields read)
    {
        if (read.GetValueOrDefault("tokens") is long tokens) Tokens = (int)Math.Clamp(tokens, 0, 1_000_000);
        if (read.GetValueOrDefault("day") is long day) lastDay = day;
        foreach (var sale in (read.GetValueOrDefault("pending") as List<object?> ?? []).OfType<Fields>())
            Pending.Add(new(KSUtils.TryGetString(sale, "product"), KSUtils.TryGetString(sale, "transaction"),
                KSUtils.TryGetString(sale, "payload"), KSUtils.TryGetString(sale, "note")));
    }

    static int Setting(string name) => CSVLoader.LoadKeyValuePairs("Services/settings").IntValue(name);
}

sealed record Sale(string ProductId, string TransactionId, string Payload, string Note);
