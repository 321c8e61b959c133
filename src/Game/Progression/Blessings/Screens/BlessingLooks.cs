namespace Vorniks;

using Type = BlessingData.Type;

/// <summary>The pictures and words that the blessing screens share.</summary>
static class BlessingLooks
{
    extension(Type god)
    {
        public Sprite? Artwork => $"blessings/god_{god.ToString().ToLowerInvariant()}";

        public string NameKey => $"BLESSING_GOD_{god.ToString().ToUpperInvariant()}";

        /// <summary>The tier whose item frame has the god's colour.</summary>
        public int FrameTier => god switch { Type.Legendary => 5, Type.Epic => 4, Type.Uncommon => 3, _ => 1 };
    }

    public static Sprite? OfferingSprite(int offeringTier) => Graphics.GetBlessingSprite($"offering_tier{offeringTier + 1}");

    /// <summary>Shows whether the blessing always counts, or only while its item is worn.</summary>
    public static void ShowReach(this Label label, Blessing blessing) => (label.Key, label.Colour) =
        blessing.data.permanent ? ("GLOBAL", Theme.Good) : ("EQUIPPED_MARKER", Theme.Radiance);
}
