/*
 * Steps through the comic with currentAnimIndex as its only position. ShowPage starts a page and
 * locks taps, the page is given PauseAnimation to unlock them, and OnTap moves on or destroys the
 * object. Each page also becomes the world's backdrop, so the earlier backdrop is kept from
 * OnCreated until OnDestroyed.
 */
namespace Vorniks;

/// <summary>The story before the first fight: a comic of seven pages without words. Each plays to its end; then a tap turns it.</summary>
public sealed partial class Intro : Component
{
    Widget pages = null!, cue = null!;
    Picture[] dots = null!;
    SceneObject? backdropOfBattle;
    int currentAnimIndex;
    bool paused;

    public void OnTap()
    {
        if (!paused) return;
        Sound.PlayInterfaceTapSound();
        // On the last of the seven pages the index goes from 6 to 7, which equals Story.Length, so
        // no page is shown and the intro ends.
        if (++currentAnimIndex < Story.Length) ShowPage();
        else Object.Destroy();
    }

    protected override void OnCreated()
    {
        Analytics.SendIntroEvent("intro_start", 1);
        // This has to be read before ShowPage, which replaces the backdrop.
        backdropOfBattle = World.Current.Backdrop;
        ShowPage();
        if (Game.GrantWelcomeBackCredits()) WelcomeBack();
    }

    protected override void OnDestroyed() => World.Current.Backdrop = backdropOfBattle;

    void ShowPage()
    {
        paused = cue.Active = false;
        var page = new ComicPage(Drawing(currentAnimIndex), Story[currentAnimIndex], turnsIn: currentAnimIndex > 0, PauseAnimation);
        World.Current.Backdrop = pages.Add(page);
        dots[currentAnimIndex].Sprite = Resources.Sprite("ui/page_dot_on");
        // The last page has no successor to preload.
        if (currentAnimIndex + 1 < Story.Length) PlaceView.Preload(Drawing(currentAnimIndex + 1));
    }

    void PauseAnimation()
    {
        paused = cue.Active = true;
        cue.PopIn();
    }

    void WelcomeBack() => Templates.Instantiate<ConfirmationWindow>("Hud/ConfirmationWindow", Object)
        .ShowWithTitle(Locale.GetString("WELCOME BACK"), Locale.GetString("NEW_VERSION_NOTICE"), infoOnly: true);

    static string Drawing(int page) => $"story/intro_{page + 1}";
}
