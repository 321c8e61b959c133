namespace Vorniks.Backend;

/// <summary>Who may make a call. A check throws a <see cref="Refusal"/> for everybody else.</summary>
public sealed class Access(Action<Request> check)
{
    /// <summary>A good token is noted in <see cref="Request.PlayerOrNull"/>; a bad one is as good as none.</summary>
    public static readonly Access Anybody = new(request => request.PlayerOrNull = Tokens.Holder(request) is { IsBanned: false } known
        ? known
        : null);

    public static readonly Access Token = new(request =>
    {
        var player = Tokens.Holder(request)
            ?? throw new Refusal(request.Call.Header("Authorization") == null ? Refusal.NoToken : Refusal.UnknownToken);
        request.PlayerOrNull = player.IsBanned ? throw new Refusal(Refusal.Banned) : player;
    });

    /// <summary>A narrower circle: <c>Access.Token.And(MustBeMember)</c>.</summary>
    public Access And(Action<Request> more) => new(check + more);

    internal void Admit(Request request) => check(request);
}
