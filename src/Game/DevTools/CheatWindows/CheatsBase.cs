namespace Vorniks;

/// <summary>
/// The base class of both cheat windows. An action changes the managers' state directly, and does nothing if its target is missing. The
/// captions are for developers, so they are not translated.
/// </summary>
public abstract partial class CheatsBase : Popup
{
    const string SavesFolder = "Savegames/";

    readonly List<Action> readouts = [];

    protected static Cheats Flags => Cheats.Instance;

    protected sealed override bool IsKept => true;

    public void Show()
    {
        ShowSaveList(false);
        Refresh();
        window.Show();
    }

    public void OnClose()
    {
        if (saveList.Active) ShowSaveList(false);
        else Close();
    }

    public void OnLoadSpecialSavegame() => ShowSaveList(true);

    public void OnLoadGame(string saveFile)
    {
        ShowSaveList(false);
        if (saveFile != "" && Resources.Exists(SavesFolder + saveFile) && Resources.Bytes(SavesFolder + saveFile) is { } save)
            Saves.OverrideAndLoadGameData(save);
    }

    public void OnResetGame() => Saves.ResetGameState();

    protected static T Registered<T>() where T : CheatsBase =>
        Shared.Find<T>() ?? throw new InvalidOperationException("Cheats object must be present in the scene");

    protected override void OnOpened()
    {
        if (!Resources.Exists(SavesFolder + "list")) return;
        foreach (var name in Resources.Text(SavesFolder + "list")!.Split(','))
            saveList.Rows.Add(new Button { Text = name, Pressed = () => OnLoadGame(name) });
    }

    void ShowSaveList(bool shown) => (saveList.Active, page.Active) = (shown, !shown);

    void Refresh()
    {
        foreach (var show in readouts) show();
    }
}
