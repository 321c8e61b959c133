namespace Vorniks.Engine;

/// <summary>The system's own message box, for errors that occur while the game cannot draw. It needs neither a world nor OpenGL.</summary>
public static class MessageBox
{
    /// <summary>Returns when the player has closed the box, or at once if there is no display.</summary>
    public static void ShowError(string title, string text)
    {
        try
        {
            Sdl.ShowErrorBox(title, text);
        }
        catch (DllNotFoundException fault)
        {
            Log.ToConsole(fault.Message);
        }
    }
}
