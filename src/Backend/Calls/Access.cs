namespace Vorniks.Backend;

/// <summary>Decides who may make a call: the check throws a <see cref="Refusal"/> for everybody else.</summary>
public sealed class Access(Action<Request> check)
{
    /// <summary>Needs no token. A valid one sets <see cref="Request.PlayerOrNull"/>; an invalid one is ignored.</summary>
    public static readonly Access Anybody = new(request => request.PlayerOrNull = Tokens.Holder(request) is { IsBanned: false } known
        ? known
        : null);

    public static readonly Access Token = new(request =>
    {
        var player = Tokens.Holder(request)
            ?? throw new Refusal(request.Call.Header("Authorization") == null ? Refusal.NoToken : Refusal.UnknownToken);
        request.PlayerOrNull = player.IsBanned ? throw new Refusal(Refusal.Banned) : player;
    });

    /// <summary>Adds a condition to this one: <c>Access.Token.And(MustBeMember)</c>.</summary>
    public Access And(Action<Request> more) => new(check + more);

    internal void Admit(Request request) => check(request);
}
