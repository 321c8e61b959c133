namespace Vorniks;

/// <summary>A shot in flight. Its picture points to the right.</summary>
public sealed class BulletGraphicalObject : VKGraphicalObject
{
    public readonly SpriteView bulletImage = new() { Scale = new(1.7f, 1.3f) };

    [Template("Stage/Bullet")]
    static SceneObject Layout(BulletGraphicalObject bullet) => new() { Children = [bullet.bulletImage] };
}
