namespace Vorniks;

// The steps that all requests share.
partial class GuildManager
{
    enum Failure { LoggedOut, Transport, Unreadable }

    /// <param name="Failed">Is logged, with the reason behind it, when no answer can be read.</param>
    sealed record Call(string Path, string Failed)
    {
        /// <summary>Null makes it a GET.</summary>
        public (string, string)[]? Form { get; init; }

        /// <summary>Null logs nothing.</summary>
        public string? Unreadable { get; init; } = "[GuildManager] Unexpected response.";
        public string LoggedOut { get; init; } = "[GuildManager] User not authenticated.";

        /// <summary>Not even the body of a status from 401 to 499 is read.</summary>
        public bool IsStrict { get; init; }

        /// <summary>The game makes it by itself, again and again.</summary>
        public bool IsPoll { get; init; }

        /// <summary>He has pressed a button for it, and its screen would not tell him that nobody answered.</summary>
        public bool TellsOfSilence { get; init; }
    }

    /// <summary>Every failure is reported, also an answer that cannot be taken, so that no screen waits for ever.</summary>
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
