namespace Vorniks;

/// <summary>One VIP level: its medal, the points that it takes, and its rewards.</summary>
public sealed class VIPPanelPage : Row
{
    readonly Picture medal = new(null, 220);
    readonly Picture padlock = new("hud/lock", Theme.Icon) { Floats = true, Anchor = Anchor.BottomRight };
    readonly Label vipLevelText = new(Theme.Heading) { Upper = true };
    readonly VipChip requirement = new();
    readonly RewardTile[] rewards = [new(size: 190), new(size: 190)];

    public VIPPanelPage()
    {
        Gap = Theme.SmallGap;
        medal.Add(padlock);
        Add(new Column { Width = 380, Gap = 6, Justify = Justify.Centre, Children = [medal, vipLevelText, requirement] });
        foreach (var tile in rewards) Add(tile).Justify = Justify.Centre;
    }

    /// <summary>False if the window already shows a larger medal.</summary>
    public bool ShowsMedal
    {
        set => medal.Active = value;
    }

    /// <param name="darkenMedal">True to fade the medal while the level is locked.</param>
    public void SetVipLevel(VIPLevel vipLevel, bool darkenMedal)
    {
        var isUnlocked = vipLevel.IsUnlocked();
        (medal.Sprite, padlock.Active) = (Graphics.GetVipMedalSprite(vipLevel.level), !isUnlocked);
        Graphics.SetTransparentImage(medal, darkenMedal && !isUnlocked);
        vipLevelText.Bind("VIP_LEVEL", vipLevel.level);
        requirement.Show(vipLevel.unlockRequirement);
        foreach (var (place, tile) in rewards.Index())
        {
            tile.Show(vipLevel.rewards.ElementAtOrDefault(place));
            tile.Cell.Ticked = isUnlocked;
        }
    }
}
