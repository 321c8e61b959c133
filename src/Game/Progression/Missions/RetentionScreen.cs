namespace Vorniks;

/// <summary>The missions and the fugitive of the day. There is nothing to show yet.</summary>
public sealed class RetentionScreen : ModalWindow
{
    public static void Spawn(bool fugitiveOn) { }
}
