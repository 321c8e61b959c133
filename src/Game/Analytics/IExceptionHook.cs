namespace Vorniks;

/// <summary>Collects errors that did not stop the game.</summary>
public interface IExceptionHook
{
    /// <summary>Later reports name this player.</summary>
    void SetUserId(string userId) { }

    void Report(string message, string stackTrace);
}
