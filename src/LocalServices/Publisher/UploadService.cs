using System.IO.Compression;
using System.Net;

namespace Vorniks.LocalServices;

/// <summary>
/// Writes uploaded records to "publisher/events.jsonl", on the worker's thread. If a game is killed before it gets the answer, it uploads
/// the same records again, so known records are not written twice.
/// </summary>
sealed class UploadService
{
    // The limit for the set of known records, which is more than the diary can hold. When it is exceeded, the set is rebuilt from the
    // diary, which has dropped the oldest records.
    const int MostKnown = 10_000;

    readonly HashSet<string> known = [];
    bool hasReadDiary;

    public Diary Diary { get; } = new("events", mostBytes: 1_000_000);

    public (HttpStatusCode, string) Take(Stream body)
    {
        try
        {
            using var text = new StreamReader(new GZipStream(body, CompressionMode.Decompress));
            if (Json.ReadObject(text.ReadToEnd())?.GetValueOrDefault("events") is not List<object?> events)
                return (HttpStatusCode.BadRequest, "");
            Keep(events.OfType<Fields>());
            return (HttpStatusCode.OK, Json.Serialize(new Fields { ["RecordId"] = Guid.NewGuid() }));
        }
        catch (InvalidDataException)
        {
            return (HttpStatusCode.BadRequest, "");
        }
        catch (Exception fault) when (SafeFile.IsDiskError(fault))
        {
            // Part of the batch may have been written, so the file is read again to find out.
            hasReadDiary = false;
            return (HttpStatusCode.ServiceUnavailable, "");
        }
    }

    void Keep(IEnumerable<Fields> records)
    {
        if (!hasReadDiary || known.Count > MostKnown)
        {
            known.Clear();
            known.UnionWith(Diary.Read().Select(KeyOf));
            hasReadDiary = true;
        }
        Diary.Append(records.Where(record => known.Add(KeyOf(record))).Select(Json.Serialize));
    }

    static string KeyOf(Fields record) => string.Join('/',
        record.GetValueOrDefault("ksdb_target"), record.GetValueOrDefault("ksdb_key_primary"), record.GetValueOrDefault("state_variant"));
}
