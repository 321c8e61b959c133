namespace Vorniks.LocalServices;

/// <summary>The game with its local services and without a window.</summary>
public sealed class HeadlessGame : Headless
{
    public HeadlessGame(Func<WorldSetup, WorldSetup>? adjust = null)
        : base(setup => adjust?.Invoke(Wiring.ForGame(setup)) ?? Wiring.ForGame(setup)) => Wiring.HandInServices();

    /// <summary>A game that has loaded as this player: <c>new HeadlessGame(A.Player(gold: 100))</c>.</summary>
    public HeadlessGame(DescribedPlayer player, Func<WorldSetup, WorldSetup>? adjust = null) : this(adjust) => player.Plays(this);

    /// <summary>The computer is set to this language, such as "de_DE": the game speaks it now, and takes it when it starts.</summary>
    public void Speak(string language)
    {
        World.Enter();
        if (!Locale.languages.Contains(language)) throw new ArgumentException($"The languages are {string.Join(", ", Locale.languages)}.");
        Device.Pretended.Facts = Device.Pretended.Facts with { Language = language[..2], Country = language[3..] };
        Locale.SetLocale(language);
    }

    /// <summary>As if the live-operations service had sent it: <c>SetLiveValue("Gold Parameters", "gold_start_game", 5)</c>.</summary>
    public void SetLiveValue(string variable, string key, object? value)
    {
        World.Enter();
        ((LocalLiveOperations)Shared.Get<ILiveOperations>()).Set(variable, key, value);
    }

    // A sample names its buttons in English, whatever language it is opened in.
    protected override string[] WordingsOf(string words) => [words, .. Locale.TranslationsOf(words)];
}
