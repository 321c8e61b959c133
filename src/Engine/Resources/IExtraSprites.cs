namespace Vorniks.Engine;

/// <summary>Pictures that came while the game ran. <see cref="Resources"/> asks the shared one for what was not shipped.</summary>
public interface IExtraSprites
{
    Sprite? Find(string path);
}
