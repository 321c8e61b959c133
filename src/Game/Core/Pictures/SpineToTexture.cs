namespace Vorniks;

/// <summary>Renders pictures of characters in any pose, with the gear that they wear. The character stays in that pose.</summary>
public static class SpineToTexture
{
    /// <summary>How many world units each picture shows above its middle.</summary>
    const float Armour = 1, LargeArmour = 1.5f, Monster = 2.2f;

    /// <summary>Renders the hero at the scale of his view. The bulky armours of the last tiers get more room.</summary>
    public static Texture GetArmorImage(SkeletonView sa, string skinName, string animName, int width, int height, int tier)
    {
        Pose(sa.Skeleton, animName, skinName);
        return Framed(sa.Skeleton, (tier < 5 ? Armour : LargeArmour) / sa.Scale.Y, width, height);
    }

    /// <summary>The picture is as large as the minion, at 100 pixels per world unit.</summary>
    public static Texture GetPetImage(SkeletonView sa, string skinName, string animName)
    {
        Pose(sa.Skeleton, animName, skinName);
        var box = GetSkeletonBoundingBox(sa.Skeleton);
        var size = box.Size * Camera.PixelsPerUnit;
        return sa.Skeleton.Still(box, (int)size.X, (int)size.Y);
    }

    /// <param name="animNameResetTo">The animation to show afterwards; "" leaves the monster in the pose of the picture.</param>
    public static Texture GetMonsterImage(SkeletonView sa, string animName, string animNameResetTo, int width, int height)
    {
        Pose(sa.Skeleton, animName);
        var image = Framed(sa.Skeleton, Monster, width, height);
        Pose(sa.Skeleton, animNameResetTo);
        return image;
    }

    /// <summary>The box around everything visible, in the skeleton's own coordinates.</summary>
    public static Rect GetSkeletonBoundingBox(Skeleton skeleton) => skeleton.Bounds();

    static void Pose(Skeleton skeleton, string animation, string skin = "")
    {
        if (skin != "") skeleton.Skin = skin;
        if (animation != "") skeleton.Play(0, animation, fade: 0);
        skeleton.Update(0);
    }

    static Texture Framed(Skeleton skeleton, float room, int width, int height) =>
        skeleton.Still(Rect.Around(Vector2.Zero, 2 * room * new Vector2((float)width / height, 1)), width, height);
}
