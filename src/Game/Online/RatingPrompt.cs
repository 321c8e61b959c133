namespace Vorniks;

/// <summary>Asks for a rating, at a happy moment and twice at most.</summary>
public sealed class RatingPrompt : MinionPrompt
{
    public void OnRateButton()
    {
        if (animInProgress) return;
        GameManager.Instance.ratingGiven = true;
        if (CommonUtils.GetRateGameURL() is { } page) Device.OpenAddress(page);
        Answer(rated: true);
    }

    public void OnCancelButton()
    {
        if (!animInProgress) Answer(rated: false);
    }

    void Answer(bool rated)
    {
        AnalyticsManager.Instance.SendGameRatingPromptEvent(GameManager.Instance.ratingScreenShownTimes, rated);
        SoundManager.Instance.PlayInterfaceTapSound();
        Hide();
    }

    [Template("Hud/Prompt/RatingPrompt")]
    static Widget Layout(RatingPrompt prompt) => prompt.Frame("RATING_TITLE",
        new RewardBurst { Children = [new Picture(GraphicsManager.Instance.GetItemSprite(InventoryManager.Instance.currentRobot), 300)] },
        new Paragraph("RATING_TEXT", Theme.Message),
        new ButtonRow(
            new Button("RATING_NO") { Pressed = prompt.OnCancelButton },
            new Button("RATING_YES", Hue.Green) { Icon = "effects/stun_star", Pressed = prompt.OnRateButton }));

    [Sample("Rating prompt")]
    static void Asked()
    {
        A.Player(level: 20).Plays();
        GameplayScene.Instance.ShowRatingPrompt();
        Sample.Game.Play(seconds: 1);
    }
}
