namespace Vorniks.Engine;

/// <summary>The calls that a scene element can receive.</summary>
[Flags]
enum Call
{
    None = 0,
    Created = 1,
    Enabled = 2,
    Started = 4,
    Frame = 8,
    LateFrame = 16,
    Disabled = 32,
    Destroyed = 64,
    Paused = 128,
    Resumed = 256,
    Quit = 512,
}
