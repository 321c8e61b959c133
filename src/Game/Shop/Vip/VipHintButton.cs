namespace Vorniks;

/// <summary>Offers players who already have VIP points a look at the level that would spare them this window's video.</summary>
public sealed class VipHintButton : Button
{
    readonly int level;

    public VipHintButton(int level, string key) : base(key, Hue.Violet)
    {
        this.level = level;
        Icon = Graphics.GetVipMedalSprite(level);
        Label.Style = Theme.SmallLabel;
        Label.Upper = false;
        Pressed = () =>
        {
            Sound.PlayInterfaceTapSound();
            Scene.vipHintWindow.ShowForVipLevel(level);
        };
    }

    public void Refresh() => Active = Vip.currentVipPoints >= 1 && Vip.GetCurrentVipLevel() < level;
}
