namespace Vorniks;

/// <summary>What the four windows of a tournament share. None opens yet.</summary>
public abstract class TournamentWindow : Component
{
    public static bool Visible => false;

    public static void OnBackPressed() { }
    public void Show() { }
    public void Hide() { }
}
