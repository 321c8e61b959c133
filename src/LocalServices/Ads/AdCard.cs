namespace Vorniks.LocalServices;

/// <summary>A pretend advert that replaces a video. Closing it early costs the reward.</summary>
public sealed partial class AdCard : Overlay
{
    public const int Adverts = 10;

    const float Length = 5;

    PlaceView picture = null!;
    Label name = null!, slogan = null!, countdown = null!;
    Bar progress = null!;
    Button close = null!;
    Widget watching = null!, question = null!;
    Action<bool> closed = null!;
    bool rewards;
    float watched;

    public bool IsWatched => watched >= Length;

    /// <param name="advert">From 1.</param>
    /// <param name="closed">Called with true if the advert was watched to its end.</param>
    public static void Show(int advert, bool rewards, Action<bool> closed)
    {
        var card = Templates.Instantiate<AdCard>();
        (card.rewards, card.closed) = (rewards, closed);
        card.picture.Path = $"adverts/ad_{advert}";
        (card.name.Key, card.slogan.Key) = ($"AD_CARD_{advert}_NAME", $"AD_CARD_{advert}_TEXT");
        card.progress.Active = card.countdown.Active = rewards;
    }

    // Leaving the game saves it, so a reward that has been earned must be paid first.
    protected override void OnCreated()
    {
        Observe("applicationPause", EndIfWatched);
        Observe("applicationQuit", EndIfWatched);
    }

    protected override void OnFrame(float seconds)
    {
        base.OnFrame(seconds);
        // If the player is away from the computer, an advert that has been watched to its end closes by itself, so that the game goes on.
        var scene = Shared.Find<GameplayScene>();
        if (IsWatched && scene is { IsNobodyThere: true }) Leave();
        if (question.Active && scene is { GoesOnAlone: true }) Ask(false);
        if (IsWatched || question.Active) return;
        watched += seconds;
        progress.Value = watched / Length;
        if (IsWatched) ShowEarned();
        else countdown.Bind("AD_CARD_WAIT", (int)Math.Ceiling(Length - watched));
    }

    void ShowEarned()
    {
        (countdown.Key, countdown.Colour) = ("AD_CARD_DONE", Theme.Good);
        progress.Hue = close.Hue = Hue.Green;
        countdown.Pop();
        close.Pop();
    }

    void OnClose()
    {
        if (IsWatched || !rewards) Leave();
        else Ask(!question.Active);
    }

    void Ask(bool asks)
    {
        Sound.PlayInterfaceTapSound();
        (question.Active, watching.Active) = (asks, !asks);
    }

    void EndIfWatched()
    {
        if (IsWatched) CloseAtOnce(() => closed(true));
    }

    void Leave() => CloseThen(() => closed(IsWatched));
}
