namespace Vorniks;

/// <summary>Where faults are collected that the game has survived.</summary>
public interface IExceptionHook
{
    /// <summary>Later reports name this player.</summary>
    void SetUserId(string userId) { }

    void Report(string message, string stackTrace);
}
