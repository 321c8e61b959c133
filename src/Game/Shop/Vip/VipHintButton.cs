namespace Vorniks;

/// <summary>
/// Shows the VIP level that makes this window's video unnecessary. Hidden for players without VIP points, and once that level is reached.
/// </summary>
public sealed class VipHintButton : Button
{
    readonly int level;

    public VipHintButton(int level, string key) : base(key, Hue.Violet)
    {
        this.level = level;
        Label.Bind(key, level);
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
