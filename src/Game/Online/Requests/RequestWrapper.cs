using System.Globalization;

namespace Vorniks;

/// <summary>
/// Requests to the game's back end. A request is already under way when it is returned. Wait for it in a routine of an
/// <see cref="OnlineService{T}"/>, check <see cref="IsReadable"/>, and pass its body to <see cref="GetResponse"/>.
/// </summary>
public static class RequestWrapper
{
    const int SilentGuildError = 13;
    const int LongestShownCode = 24;

    /// <summary>Without a slash at the end.</summary>
    public static string baseUrl => Shared.Get<Configuration>().BaseUrl;

    /// <summary>The address of the server that the player has chosen; empty for the back end inside the game.</summary>
    public static string Server => Shared.Get<Configuration>().Server;

    public static string versionCode => Shared.Get<Configuration>().VersionCode;

    /// <param name="server">Null keeps the current server.</param>
    public static void Initialize(string? server = null) => Shared.Set(new Configuration(
        server ?? Shared.Find<Configuration>()?.Server ?? "",
        CommonUtils.GetString(CommonUtils.BetaBuild ? "srvbeta" : "srv")?.TrimEnd('/') ?? "", CommonUtils.GetString("srvc") ?? ""));

    /// <summary>Null while the player is not logged in.</summary>
    public static WebRequest? Get(string url) => Login.isAuthenticated ? Http.Get(url, Headers()) : null;

    /// <summary>Null while the player is not logged in.</summary>
    public static WebRequest? Post(string url, IEnumerable<(string Name, string Value)> form) =>
        Login.isAuthenticated ? Http.PostForm(url, form, Headers()) : null;

    public static WebRequest GetUnauthenticated(string url) => Http.Get(url, VersionHeaders());

    /// <summary>
    /// The headers with the game's version. The key is sent under two names, since many proxies drop a header with an underscore.
    /// </summary>
    public static (string Name, string Value)[] VersionHeaders() =>
        [("version_key", versionCode), ("version", Device.AppVersion), ("Version-Key", versionCode)];

    /// <summary>The headers of a request, with the token if the player is logged in.</summary>
    public static (string Name, string Value)[] Headers() => Login.isAuthenticated
        ? [("Authorization", "Bearer " + Login.loginToken), .. VersionHeaders()]
        : VersionHeaders();

    /// <summary>
    /// True after a success, and after a refusal, which has a body too. Otherwise the call failed, and <c>request.Error</c> says why.
    /// </summary>
    public static bool IsReadable(WebRequest request) => request.Succeeded || request.Status is >= 401 and <= 499;

    /// <summary>Returns null for malformed JSON, for null, and for an error code, which is shown to the player.</summary>
    /// <param name="isPoll">
    /// True if the game repeats this call regularly by itself. Each of its error codes is then shown only once.
    /// </param>
    public static JsonData? GetResponse(ReadOnlyMemory<byte> httpResponse, bool isPoll = false)
    {
        if (JsonData.Parse(httpResponse, out var problem) is not { } response)
        {
            Log.Warning("[RequestWrapper] Malformed JSON received: " + problem);
            return null;
        }
        if (!response.Has("error")) return response.IsNull ? null : response;
        HandleErrorCode(response["error"].Text ?? "", isPoll);
        return null;
    }

    static void HandleErrorCode(string errorCode, bool isPoll)
    {
        if (NumberAfter("GE", errorCode) == SilentGuildError || Login.HandlesLoginError(errorCode)) return;
        if (isPoll && !Shared.Get<Configuration>().ShownToPolls.Add(errorCode)) return;
        var isKnown = NumberAfter("GE", errorCode) is >= 1 and <= 17 || NumberAfter("AUT", errorCode) is >= 1 and <= 7;
        var message = isKnown && Locale.StringExists("GUILD_ERROR_" + errorCode)
            ? Locale.GetString("GUILD_ERROR_" + errorCode)
            : Locale.GetString("GUILD_ERROR_UNHANDLED", string.Concat(errorCode.Where(IsPlain).Take(LongestShownCode)));
        if (isPoll) Scene.Tell(Locale.GetString("GUILD_ERROR_TITLE"), message);
        else Scene.confirmationWindow.ShowWithTitle(Locale.GetString("GUILD_ERROR_TITLE"), message, infoOnly: true);
    }

    static int? NumberAfter(string prefix, string code) => code.StartsWith(prefix, StringComparison.Ordinal)
        && int.TryParse(code.AsSpan(prefix.Length), CultureInfo.InvariantCulture, out var number) ? number : null;

    static bool IsPlain(char letter) => letter is not ('<' or '>') && !char.IsControl(letter);

    sealed record Configuration(string Server, string BaseUrl, string VersionCode)
    {
        public HashSet<string> ShownToPolls { get; } = [];
    }
}
