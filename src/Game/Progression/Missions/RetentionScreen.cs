namespace Vorniks;

/// <summary>The missions and the fugitive of the day. It does not open yet.</summary>
public sealed class RetentionScreen : ModalWindow
{
    public Toggle fugitiveButton = null!;
    public Widget fugitiveParent = null!;

    /// <summary>The one that can be fought now.</summary>
    public FugitiveEntryView? activeFugitive;

    /// <summary>Null unless it is open.</summary>
    public static RetentionScreen? Instance => Shared.Find<RetentionScreen>();

    public static void Spawn(bool fugitiveOn) => GameplayScene.Instance.ShowLocked("MISSIONS_TITLE");
}
