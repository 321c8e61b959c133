namespace Vorniks;

/// <summary>The VIP points that a purchase or a video gives.</summary>
public sealed class VipChip : Chip
{
    public VipChip() : base(icon: "hud/vip")
    {
        Label.Colour = Theme.Highlight;
        Gap = 4;
        Padding = (8, 0, 16, 2);
        Icon.Width = Icon.Height = 48;
    }

    /// <summary>Hidden if there are no points.</summary>
    public void Show(int points)
    {
        Active = points > 0;
        Label.Compose(() => Locale.GetString("VIP_POINTS_AMOUNT", Locale.NumberText(points)));
    }

    public void ShowForVideo()
    {
        Label.Key = Vip.IsVipBonusUnlocked(BonusType.VipPointsAdBoost) ? "PLUS_VIP_POINT_2"
            : Vip.SkipAdsPermanent() ? "PLUS_VIP_POINT" : "VIP_POINT_VIDEO";
    }
}
