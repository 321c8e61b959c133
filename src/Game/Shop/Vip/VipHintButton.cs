namespace Vorniks;

/// <summary>Points a player who has his first VIP points to a level that would spare him this window's video.</summary>
public sealed class VipHintButton : Button
{
    readonly int level;

    public VipHintButton(int level, string key) : base(key, Hue.Violet)
    {
        (this.level, Icon, Label.Style, Label.Upper) = (level, GraphicsManager.Instance.GetVipMedalSprite(level), Theme.SmallLabel, false);
        Pressed = () =>
        {
            SoundManager.Instance.PlayInterfaceTapSound();
            GameplayScene.Instance.vipHintWindow.ShowForVipLevel(level);
        };
    }

    public void Refresh() => Active = VipManager.Instance.currentVipPoints >= 1 && VipManager.Instance.GetCurrentVipLevel() < level;
}
