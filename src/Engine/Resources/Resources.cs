namespace Vorniks.Engine;

/// <summary>What is shipped with the game, by path without extension.</summary>
public static class Resources
{
    public static Sprite? Sprite(string path) => null;
}
