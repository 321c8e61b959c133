namespace Vorniks;

/// <summary>
/// Keeps the player logged in to the back end. The login is not saved: whenever the scene starts, the player is logged out.
/// </summary>
public sealed partial class LoginManager : OnlineService<LoginManager>
{
    const double authCooldown = 10;

    readonly HashSet<string> complaints = [];
    bool initialized, hasNewIdentity;
    DateTime lastAuthTry;

    public bool isAuthenticated { get; set; }
    public bool isAuthenticating { get; set; }

    /// <summary>Must never be written to a log.</summary>
    public string? loginToken { get; set; }

    public bool isBanned { get; set; }
    public bool versionUnsupported { get; set; }

    /// <summary>
    /// True once the player has accepted the terms and the privacy policy. Nothing about the player may be sent to a server before.
    /// </summary>
    static bool HasConsent => Saves.gdprAccepted;

    public void Initialize()
    {
        loginToken = null;
        isAuthenticated = isAuthenticating = isBanned = versionUnsupported = updatingProfile = false;
        if (HasConsent) Login();
        initialized = true;
    }

    public void Login()
    {
        Log.Info("[LoginManager] Start Login");
        if (isAuthenticated || isAuthenticating || Cheats.Instance.testRun) return;
        if (string.IsNullOrEmpty(Arena.userID) || string.IsNullOrEmpty(Arena.userToken))
        {
            Log.Warning("[LoginManager] Cannot start login. Credentials not set.");
            lastAuthTry = Clock.Now;
            return;
        }
        isAuthenticating = true;
        StartRoutine(DoLogin());
    }

    /// <summary>
    /// Call this with the error code of every refused call. If the server has forgotten the token, the game logs in again in the next step;
    /// a ban is final.
    /// </summary>
    /// <returns>True if the player need not be told.</returns>
    public bool HandlesLoginError(string? errorCode)
    {
        if (errorCode is not ("AUT001" or "AUT002" or "AUT006")) return false;
        (isAuthenticated, loginToken) = (false, null);
        var isKnown = isBanned || errorCode != "AUT006";
        isBanned |= errorCode == "AUT006";
        return isKnown;
    }

    protected override void OnFrame(float seconds)
    {
        if (!initialized || !HasConsent || isBanned || versionUnsupported) return;
        if (isAuthenticated) UpdateProfileIfDue();
        else if (!isAuthenticating && WallTimer.Since(ref lastAuthTry).TotalSeconds > authCooldown) Login();
    }

    IEnumerator<Wait> DoLogin()
    {
        var request = Http.PostForm($"{RequestWrapper.baseUrl}/auth/login",
            [("user_id", Arena.userID), ("token", Arena.userToken)], RequestWrapper.VersionHeaders());
        yield return Wait.For(request);

        var answer = ReadLoginAnswer(request);
        if (answer.Has("error"))
        {
            OnLoginResult(false);
            OnRefused(answer["error"].Text);
            yield break;
        }
        loginToken = answer["access_token"].Text is { Length: > 0 } token && !token.Any(char.IsControl) ? token : null;
        if (loginToken != null) Log.Info("[LoginManager] Logged in successfully to custom back-end.");
        else if (answer.IsObject) Complain("No access token received.");
        OnLoginResult(loginToken != null);
    }

    JsonData ReadLoginAnswer(WebRequest request)
    {
        if (!RequestWrapper.IsReadable(request))
        {
            Complain("Failed to request to back-end: " + request.Error, $"HTTP {request.Status}");
            return default;
        }
        var answer = JsonData.Parse(request.Utf8, out var problem);
        if (answer is not ({ IsObject: true } or { IsNull: true }))
            Complain("Cannot parse response: " + (problem ?? "It is no object."), "no JSON");
        return answer ?? default;
    }

    void OnRefused(string? code)
    {
        switch (code)
        {
            // Only once: a server that refuses the new identity as well would refuse any other.
            case "AUT008" when !hasNewIdentity:
                hasNewIdentity = true;
                Arena.RegenerateUserId();
                Saves.SaveToFile(false);
                lastAuthTry = default;
                Log.Info("[LoginManager] User secret wrong, regenerating player id: " + code);
                break;
            case "AUT006":
                isBanned = true;
                Complain("This player is banned.");
                break;
            case "version_not_supported":
                versionUnsupported = true;
                Complain($"It does not take version {Device.AppVersion} of the game.");
                break;
            default:
                // An error code is a single word. Anything that a server writes after it, such as the id of the request, may change with
                // every try.
                Complain("Failed to authenticate to back-end: " + code, code?.Split(' ')[0]);
                break;
        }
    }

    // Players who have chosen a server find the reason for a failed login in their error log. The game keeps trying to log in, but reports
    // each reason as an error only once. If the text of the problem may change with every try, pass the reason separately.
    void Complain(string problem, string? reason = null)
    {
        if (RequestWrapper.Server == "" || !complaints.Add(reason ?? problem)) Log.Warning("[LoginManager] " + problem);
        else Log.Error($"The server {RequestWrapper.Server} refused the login. {problem}");
    }

    void OnLoginResult(bool success)
    {
        Log.Info("[LoginManager] OnLoginResult " + success);
        isAuthenticating = false;
        isAuthenticated = success;
        lastAuthTry = Clock.Now;
        if (!success)
        {
            loginToken = null;
            return;
        }
        RequestUpdateProfile(callGuildRefresh: true);
        StartRoutine(Guilds.GetGuildGiftReceipts());
    }
}
