namespace Vorniks;

/// <summary>Links from the game to the people who made it. An address is empty if this release does not have it.</summary>
sealed record StudioLinks(string ReviewPage, string SupportAddress, string SocialPage, string StudioPage)
{
    public static StudioLinks Current => Shared.Find<StudioLinks>() ?? new(
        CommonUtils.GetRateGameURL() ?? "",
        CommonUtils.Setting("supportAddress"), CommonUtils.Setting("socialPage"), CommonUtils.Setting("studioPage"));

    /// <summary>"v1.0.0_1"</summary>
    public static string Version => $"v{Device.AppVersion}_{Resources.Text("Texts/buildVersion")?.Trim()}";

    /// <summary>Opens a draft e-mail that already contains everything that support would otherwise have to ask for.</summary>
    public void WriteToSupport()
    {
        var (nickname, userId) = (Game.nickname, Arena.userID);
        var cloudId = Cloud.UserId ?? "no_cloud_save";
        Device.WriteMail(SupportAddress, Locale.GetString("SUPPORT_SUBJECT", nickname, userId),
            Locale.GetString("SUPPORT_CONTENTS", nickname, userId, cloudId, KSDeviceInfo.DeviceModel, Device.SystemName, Version));
        Analytics.SendCustomerCareEvent();
    }
}
