namespace Vorniks;

/// <summary>Asks once for consent to the terms and the privacy policy, and lets the player read both. Only accepting closes it.</summary>
public sealed partial class GDPRScreen : ModalWindow
{
    Window window = null!, textPanel = null!;
    ScrollList scrollRect = null!;
    PlaceView titlePicture = null!;
    SceneObject? backdropOfBattle;
    Action? callback;

    /// <summary>Null unless the screen is open.</summary>
    public static GDPRScreen? Instance => Shared.Find<GDPRScreen>();

    /// <param name="callback">Runs when the player has accepted and the screen is gone.</param>
    public static GDPRScreen Spawn(Action? callback)
    {
        var screen = Instance ?? Scene.LoadUITemplate<GDPRScreen>(active: true, modal: true);
        screen.callback += callback;
        return screen;
    }

    public void OnViewTermsOfUse() => View("TERMS_OF_USE", ConsentHelper.TermsAndConditions);

    public void OnViewPrivacyPolicy() => View("PRIVACY_POLICY", ConsentHelper.PrivacyPolicy);

    public void OnAccept()
    {
        Sound.PlayInterfaceTapSound();
        ConsentHelper.Data.Value = Saves.gdprAccepted = true;
        Saves.SaveToFile(false);
        window.Hide();
    }

    public void OnCloseText()
    {
        Sound.PlayInterfaceTapSound();
        textPanel.Hide();
    }

    protected override void OnCreated()
    {
        Shared.Set(this);
        (backdropOfBattle, World.Current.Backdrop) = (World.Current.Backdrop, titlePicture);
        ConsentHelper.LoadLegal();
    }

    void View(string titleKey, string? text)
    {
        Sound.PlayInterfaceTapSound();
        if (text == null)
        {
            Scene.ShowInfo("ERROR", "FEATURE_LOCKED_NETWORK");
            return;
        }
        textPanel.Title.Key = titleKey;
        PopulateContent(text);
        textPanel.Show();
    }

    void PopulateContent(string text)
    {
        scrollRect.Rows.DestroyChildren();
        foreach (var line in text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            scrollRect.Rows.Add(Line(line));
        scrollRect.Distance = 0;
    }

    // The callback does not run in OnDestroyed, because that is also called when the player quits without an answer.
    void AnimationComplete(string animName)
    {
        if (animName != Window.HideClip) return;
        World.Current.Backdrop = backdropOfBattle;
        Scene.DestroyModalWindow(this);
        callback?.Invoke();
    }
}
