/*
 * Shows a prompt with two buttons whose handlers both end in Answer, which reports the choice and
 * hides the prompt. Agreeing also records the rating in Game and opens the rating page.
 */
namespace Vorniks;

/// <summary>Asks the player to rate the game, at a happy moment and at most twice.</summary>
public sealed class RatingPrompt : MinionPrompt
{
    public void OnRateButton()
    {
        // A press during an animation is dropped before anything is recorded or sent.
        if (animInProgress) return;
        // Set on the press itself, so it holds even if GetRateGameURL returns null and no page
        // opens.
        Game.ratingGiven = true;
        if (CommonUtils.GetRateGameURL() is { } page) Device.OpenAddress(page);
        Answer(rated: true);
    }

    public void OnCancelButton()
    {
        if (!animInProgress) Answer(rated: false);
    }

    void Answer(bool rated)
    {
        Analytics.SendGameRatingPromptEvent(Game.ratingScreenShownTimes, rated);
        Sound.PlayInterfaceTapSound();
        Hide();
    }

    [Template("Hud/Prompt/RatingPrompt")]
    static Widget Layout(RatingPrompt prompt) => prompt.Frame("RATING_TITLE",
        new RewardBurst { Children = [new Picture(Graphics.GetItemSprite(Inventory.currentRobot), 300)] },
        new Paragraph("RATING_TEXT", Theme.Message),
        new ButtonRow(
            new Button("RATING_NO") { Pressed = prompt.OnCancelButton },
            new Button("RATING_YES", Hue.Green) { Icon = "effects/stun_star", Pressed = prompt.OnRateButton }));

    [Sample("Rating prompt")]
    static void Asked()
    {
        A.Player(level: 20).Plays();
        Scene.ShowRatingPrompt();
        Sample.Game.Play(seconds: 1);
    }
}
