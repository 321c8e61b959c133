namespace Vorniks.Engine;

/// <summary>Supplies pictures that were not shipped, but downloaded. <see cref="Resources"/> asks the shared instance for them.</summary>
public interface IExtraSprites
{
    Sprite? Find(string path);
}
