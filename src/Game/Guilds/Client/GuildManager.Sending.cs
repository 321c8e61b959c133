namespace Vorniks;

// The steps that all requests share.
partial class GuildManager
{
    enum Failure { LoggedOut, Transport, Unreadable }

    /// <param name="Failed">Logged together with the reason if the request gets no readable answer.</param>
    sealed record Call(string Path, string Failed)
    {
        /// <summary>The form to post; null for a GET request.</summary>
        public (string, string)[]? Form { get; init; }

        /// <summary>Logged if the answer is not as expected; null logs nothing.</summary>
        public string? Unreadable { get; init; } = "[GuildManager] Unexpected response.";
        public string LoggedOut { get; init; } = "[GuildManager] User not authenticated.";

        /// <summary>True if an answer with a status from 401 to 499 counts as a failure. Otherwise its body is read, too.</summary>
        public bool IsStrict { get; init; }

        /// <summary>True if the game repeats this call regularly by itself.</summary>
        public bool IsPoll { get; init; }

        /// <summary>
        /// True to show a message if no answer comes. Set this for calls from a button whose screen would otherwise show nothing.
        /// </summary>
        public bool TellsOfSilence { get; init; }
    }

    /// <summary>
    /// Reports every failure to <paramref name="failed"/>, even an answer that cannot be used, so that no screen waits forever.
    /// </summary>
    IEnumerator<Wait> Send(Call call, Action<JsonData> take, Action<Failure>? failed = null)
    {
        var address = $"{RequestWrapper.baseUrl}/{call.Path}";
        var request = call.Form == null ? RequestWrapper.Get(address) : RequestWrapper.Post(address, call.Form);
        if (request == null)
        {
            Fail(Failure.LoggedOut, call.LoggedOut);
            yield break;
        }
        yield return Wait.For(request);

        if (call.IsStrict ? !request.Succeeded : !RequestWrapper.IsReadable(request)) Fail(Failure.Transport, call.Failed + request.Error);
        else if (RequestWrapper.GetResponse(request.Utf8, call.IsPoll) is not { } reply || !TryTake(reply, take))
        {
            var isLoggedOut = Login is { isAuthenticated: false, isBanned: false };
            Fail(isLoggedOut ? Failure.LoggedOut : Failure.Unreadable, call.Unreadable);
        }

        void Fail(Failure failure, string? warning)
        {
            if (warning != null) Log.Warning(warning);
            if (call.TellsOfSilence && failure != Failure.Unreadable) Scene.ShowInfo("GUILD_ERROR_TITLE", "GUILD_NO_ANSWER");
            failed?.Invoke(failure);
        }
    }

    static bool TryTake(JsonData reply, Action<JsonData> take)
    {
        try
        {
            take(reply);
            return true;
        }
        catch (InvalidDataException fault)
        {
            Log.Warning("[GuildManager] Cannot read the response: " + fault.Message);
            return false;
        }
    }
}
