namespace Vorniks;

/// <summary>Makes pictures of characters that nobody has drawn: in any pose, and in what they wear now. They stay in the pose.</summary>
public static class SpineToTexture
{
    /// <summary>How many world units each picture shows above its middle.</summary>
    const float Armour = 1, LargeArmour = 1.5f, Monster = 2.2f;

    /// <summary>The hero shown as large as his view is. The bulky armours of the last tiers get more room.</summary>
    public static Texture GetArmorImage(SkeletonView sa, string skinName, string animName, int width, int height, int tier)
    {
        Pose(sa.Skeleton, animName, skinName);
        return Framed(sa.Skeleton, (tier < 5 ? Armour : LargeArmour) / sa.Scale.Y, width, height);
    }

    /// <summary>As large as the minion is: 100 pixels for a world unit.</summary>
    public static Texture GetPetImage(SkeletonView sa, string skinName, string animName)
    {
        Pose(sa.Skeleton, animName, skinName);
        var box = GetSkeletonBoundingBox(sa.Skeleton);
        var size = box.Size * Camera.PixelsPerUnit;
        return sa.Skeleton.Still(box, (int)size.X, (int)size.Y);
    }

    /// <param name="animNameResetTo">What it shows afterwards; "" leaves it as it was pictured.</param>
    public static Texture GetMonsterImage(SkeletonView sa, string animName, string animNameResetTo, int width, int height)
    {
        Pose(sa.Skeleton, animName);
        var image = Framed(sa.Skeleton, Monster, width, height);
        Pose(sa.Skeleton, animNameResetTo);
        return image;
    }

    /// <summary>The box round all that shows, in the skeleton's own coordinates.</summary>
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
