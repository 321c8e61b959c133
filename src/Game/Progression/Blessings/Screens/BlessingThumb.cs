namespace Vorniks;

/// <summary>A blessing's skill in the frame of its rarity, with its god in the corner; a sleeping god if there is no blessing.</summary>
sealed class BlessingThumb : TierFrame
{
    readonly Picture god;

    public BlessingThumb(float size = Theme.CellSize) : base(size: size) =>
        god = Add(new Picture(null, size * .5f) { Floats = true, Anchor = Anchor.TopLeft, Margin = size * -.14f });

    public void Show(Blessing? blessing)
    {
        var face = Blessing.GetSprite(blessing?.type ?? BlessingData.Type.Invalid, blessing?.data.permanent ?? false);
        (Icon, god.Sprite) = blessing == null ? (face, null) : (blessing.SkillIcon, face);
        Tier = blessing?.type.FrameTier ?? 1;
    }
}
