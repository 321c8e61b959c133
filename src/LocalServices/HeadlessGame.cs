using Vorniks.Backend;

namespace Vorniks.LocalServices;

/// <summary>The game with its local services and without a window.</summary>
public sealed partial class HeadlessGame : Headless
{
    /// <param name="backend">A back end that outlives this game. By default, the game has its own, in memory.</param>
    /// <param name="server">A server on the network that replaces the back end.</param>
    public HeadlessGame(Func<WorldSetup, WorldSetup>? adjust = null, GameBackend? backend = null, Uri? server = null)
        : base(setup => adjust?.Invoke(Wiring.ForGame(setup)) ?? Wiring.ForGame(setup))
    {
        Backend = backend ?? EmbeddedBackend.Start(folder: null);
        Wiring.HandInServices(server == null ? new EmbeddedBackend(Backend) : new RemoteBackend(server));
    }

    /// <summary>A game that has loaded as this player: <c>new HeadlessGame(A.Player(gold: 100))</c>.</summary>
    public HeadlessGame(DescribedPlayer player, Func<WorldSetup, WorldSetup>? adjust = null) : this(adjust) => player.Plays(this);

    /// <summary>Sets the game and the computer to a language, such as "de_DE". A game that starts takes the computer's language.</summary>
    public void Speak(string language)
    {
        World.Enter();
        if (!Locale.languages.Contains(language)) throw new ArgumentException($"The languages are {string.Join(", ", Locale.languages)}.");
        Device.Pretended.Facts = Device.Pretended.Facts with { Language = language[..2], Country = language[3..] };
        Locale.SetLocale(language);
    }

    public GameBackend Backend { get; }

    /// <summary>
    /// Starts a second game, for another player, with this game's back end and clock. Dispose of the second game first. While there are
    /// two, <c>X.Instance</c> belongs to the game that was created or stepped last, or whose <c>World.Enter()</c> was called last.
    /// </summary>
    public HeadlessGame Companion(DescribedPlayer player)
    {
        var companion = new HeadlessGame(setup => setup with { Clock = Clock }, Backend);
        player.Plays(companion);
        return companion;
    }

    /// <summary>Sets a value as the live-operations service would: <c>SetLiveValue("Gold Parameters", "gold_start_game", 5)</c>.</summary>
    public void SetLiveValue(string variable, string key, object? value)
    {
        World.Enter();
        Shared.Get<LocalLiveOperations>().Set(variable, key, value);
    }

    // A sample names its buttons in English, whatever language it is opened in.
    protected override string[] WordingsOf(string words) => [words, .. Locale.TranslationsOf(words)];
}
