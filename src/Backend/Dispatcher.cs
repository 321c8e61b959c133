using Microsoft.Data.Sqlite;

namespace Vorniks.Backend;

/// <summary>Passes calls to their handlers. A batch is a transaction, a call has a savepoint, and failures are answered with 503.</summary>
sealed class Dispatcher(BackendSetup setup) : IDisposable
{
    const int RetrySeconds = 60;

    readonly WorldFile? file = setup.Folder == null ? null : new(setup, setup.Folder);
    (Database Db, Realm Realm)? open;
    long? failedAt;
    bool isGivenUp;

    long Now => setup.Clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>Answers a batch of calls, but only after it has been committed. If that fails, all answers are 503.</summary>
    public Answer[] AnswerAll(Call[] calls)
    {
        if (!isGivenUp && (failedAt == null || Math.Abs(Now - failedAt.Value) >= RetrySeconds))
        {
            try
            {
                var (db, realm) = open ??= Open();
                file?.CopyIfDue();
                var answers = db.InTransaction(() => Array.ConvertAll(calls, call => AnswerOne(new(call, db, realm, Now))));
                failedAt = null;
                return answers;
            }
            catch (Exception fault)
            {
                // A locked or read-only file and a full disk may be temporary, so the back end tries again. A damaged file is left to the
                // next start, which checks it.
                isGivenUp = WorldFile.IsDamage(fault) || fault is NewerWorldException;
                failedAt = Now;
                setup.Log(isGivenUp ? "The back end stops until the next start" : "The back end rests for a minute", fault);
                Dispose();
            }
        }
        return Array.ConvertAll(calls, _ => Answer.Unavailable);
    }

    public void Inspect(Action<Request> work)
    {
        var (db, realm) = open ??= Open();
        db.InTransaction(() => work(new(new("GET", "/"), db, realm, Now)));
    }

    public void Dispose()
    {
        file?.FinishCopy();
        open?.Db.Dispose();
        open = null;
    }

    (Database, Realm) Open()
    {
        var db = file?.Open() ?? Database.InMemory();
        try
        {
            Migrations.Apply(db);
            return (db, Realm.Load(db, setup, Now));
        }
        catch
        {
            db.Dispose();
            throw;
        }
    }

    Answer AnswerOne(Request request)
    {
        var (call, db) = (request.Call, request.Db);
        if (Routes.Find(call) is not { } route) return Answer.NoSuchCall;
        if ((call.AnnouncedLength ?? call.Body.Length) > route.LargestBody) return Answer.TooLarge;

        db.Run($"SAVEPOINT call");
        Answer answer;
        try
        {
            route.Access.Admit(request);
            answer = call.AnnouncedLength != null ? Answer.Ok : route.Handler(request);
        }
        catch (Exception fault) when (!IsTroubleOfTheFile(fault))
        {
            db.Run($"ROLLBACK TO call");
            answer = fault is Refusal refusal ? refusal.Answer : Answer.Unavailable;
            if (fault is not Refusal) setup.Log($"The back end failed at {route.Method} {route.Path}", fault);
        }
        db.Run($"RELEASE call");
        return answer;
    }

    // Wrong SQL and broken constraints are faults of one handler; everything else that SQLite reports concerns all calls.
    static bool IsTroubleOfTheFile(Exception fault) => fault is SqliteException
    {
        SqliteErrorCode: not (SQLitePCL.raw.SQLITE_ERROR or SQLitePCL.raw.SQLITE_CONSTRAINT or SQLitePCL.raw.SQLITE_MISMATCH),
    };
}
