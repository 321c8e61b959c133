namespace Vorniks.Engine;

/// <summary>The characters of the atlas. Their names come from "assets/animations/cast.txt", or else from their drawings.</summary>
public static class Rigs
{
    const string Folder = Atlas.Folder + "characters";

    public static string[] Names => Resources.Names(Folder);

    public static bool Exists(string character) => Resources.FindFile(PathOf(character)) != null;

    /// <summary>A missing or damaged character is named in the log, and replaced by an invisible stand-in.</summary>
    public static Rig Get(string character) =>
        Resources.Parsed(PathOf(character), static file => Rig.Read(File.ReadAllBytes(file))) ?? Rig.StandIn(character);

    /// <summary>Returns a picture that a slot can show: <c>Rigs.Region("hero", "GUN", "weapon_fire_3")</c>.</summary>
    public static PlacedPicture? Region(string character, string slot, string picture, string skin = "") =>
        Get(character).Picture(skin, slot, picture) ?? Resources.Missing<PlacedPicture>("picture", $"{character}, {slot}, {picture}");

    /// <summary>Like <see cref="Region"/>, but returns a sprite, which can be shown without the character.</summary>
    public static Sprite? Sprite(string character, string slot, string picture, string skin = "") =>
        Region(character, slot, picture, skin)?.File;

    /// <summary>Starts loading the texture pages of a character that will soon appear.</summary>
    public static void Preload(string character, string skin = "") => new Skeleton(Get(character)) { Skin = skin }.Preload();

    static string PathOf(string character) => $"{Folder}/{character}.rig";
}
