using System.Security.Cryptography;

namespace Vorniks.LocalServices;

/// <summary>
/// Cloud save on the game's back end. The player signs in with a code, which is remembered for each server. This object outlives a reload,
/// and handles one request after the other, so that a download never overtakes an upload.
/// </summary>
/// <param name="server">Null for the back end inside the game.</param>
public sealed class FirebaseCloudSave(string? server) : ICloudSaveProvider
{
    const int UnknownCode = 401, NoCopy = 404;
    const int LargestFile = 1 << 20;

    readonly string codeKey = $"cloud code {server}".Trim(), accountKey = $"cloud account {server}".Trim();
    readonly Queue<IEnumerator<Wait>> waiting = [];
    SceneObject? runner;
    Routine? working;
    byte[]? remoteSaveData;

    /// <summary>
    /// The saved game that was in the cloud when it last answered: empty if there was none, null if this is unknown. An upload says which
    /// copy it replaces, and is refused if another computer has stored a newer one.
    /// </summary>
    byte[]? lastSeen;

    public bool IsLoggedIn => Preferences.Has(accountKey);
    public string? UserId => IsLoggedIn ? Preferences.GetText(accountKey) : null;
    public string? Code => Preferences.Has(codeKey) ? Preferences.GetText(codeKey) : null;
    public bool IsOnThisComputer => server == null;

    static string AccountAddress => RequestWrapper.baseUrl + "/cloud/account";
    static string FileAddress => RequestWrapper.baseUrl + "/cloud/save";

    public bool Init() => true;

    public void Login(string? code, Action onLoginComplete, Action onLoginCancelled) =>
        Enqueue(SignIn(code, () => (IsLoggedIn ? onLoginComplete : onLoginCancelled)()));

    /// <summary>Keeps the code, so that signing in again leads to the same account.</summary>
    public void Logout()
    {
        waiting.Clear();
        working?.Stop();
        Forget();
    }

    public void Fetch(Action<bool> onFetchComplete) => Enqueue(Download(onFetchComplete));

    public void SaveFile(byte[] data)
    {
        if (IsLoggedIn && lastSeen != null) Enqueue(Upload(data, replaces: lastSeen));
    }

    public byte[]? GetRemoteSave() => remoteSaveData;
    public void OverrideRemoteSave(byte[] data) => remoteSaveData = data;

    static (string, string)[] Headers(string? code) => [("Authorization", $"Code {code}"), .. RequestWrapper.VersionHeaders()];

    static JsonData Read(WebRequest? request) => request?.Succeeded == true ? JsonData.Parse(request.Utf8, out _) ?? default : default;

    void Forget()
    {
        (remoteSaveData, lastSeen) = (null, null);
        if (IsLoggedIn) Preferences.Delete(accountKey);
    }

    void Enqueue(IEnumerator<Wait> work)
    {
        waiting.Enqueue(work);
        if (working is { IsDone: false }) return;
        runner ??= SceneObject.Create("CloudSave");
        runner.SurvivesScenes = true;
        working = runner.StartRoutine(WorkThrough());
    }

    IEnumerator<Wait> WorkThrough()
    {
        while (waiting.TryDequeue(out var work)) yield return Wait.For(work);
    }

    IEnumerator<Wait> SignIn(string? typedCode, Action done)
    {
        var code = typedCode ?? Code;
        var request = code == null ? null : Http.Get(AccountAddress, Headers(code));
        yield return Wait.For(request);
        // The player needs a new code if there is none yet, or if the back end has lost its world and does not know the remembered code.
        if (typedCode == null && request is null or { Status: UnknownCode })
        {
            request = RequestWrapper.Post(AccountAddress, []);
            yield return Wait.For(request);
            code = Read(request)["code"].Text;
            LoginManager.Instance.HandlesLoginError(Read(request)["error"].Text);
        }

        if (Read(request)["account"].Text is { Length: > 0 } account && code != null && CloudCode.Read(code) == code)
        {
            Preferences.SetText(codeKey, code);
            Preferences.SetText(accountKey, account);
            Log.Info($"[FirebaseCloudSave] User signed in successfully: {account}");
            Analytics.SendSNConnectEvent(AuthProvider.Other);
        }
        else Log.Warning("[FirebaseCloudSave] SignInWithCredentialAsync encountered an error: " + (request?.Error ?? "No account"));
        done();
    }

    IEnumerator<Wait> Download(Action<bool> done)
    {
        var request = Http.Get(FileAddress, Headers(Code));
        yield return Wait.For(request);
        var isKnown = request is { Status: NoCopy } or { Status: 200, Bytes.Length: > 0 and <= LargestFile };
        if (isKnown)
        {
            remoteSaveData = lastSeen = request.Status == NoCopy ? [] : request.Bytes;
            Log.Info($"[FirebaseCloudSave] Finished downloading {lastSeen.Length} bytes");
        }
        else Log.Warning("[FirebaseCloudSave] DownloadFromFirebaseStorage encountered an error: " + request.Error);
        if (request.Status == UnknownCode) Forget();
        done(isKnown);
    }

    IEnumerator<Wait> Upload(byte[] data, byte[] replaces)
    {
        var version = replaces.Length == 0 ? "none" : Convert.ToHexString(SHA256.HashData(replaces));
        var request = Http.Post(FileAddress, data, [.. Headers(Code), ("replaces", version)]);
        yield return Wait.For(request);
        if (!Read(request).Has("ok"))
        {
            Log.Warning("[FirebaseCloudSave] UploadToFirebaseStorage encountered an error: " + request.Error);
            yield break;
        }
        remoteSaveData = lastSeen = data;
        Log.Info("[FirebaseCloudSave] Finished uploading... Download Url: ");
    }
}
