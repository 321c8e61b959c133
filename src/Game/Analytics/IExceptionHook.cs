namespace Vorniks;

/// <summary>Where faults are collected that the game has survived.</summary>
public interface IExceptionHook
{
    void Report(string message, string stackTrace);
}
