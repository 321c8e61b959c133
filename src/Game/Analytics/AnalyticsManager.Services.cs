using static Vorniks.BonusType;

namespace Vorniks;

// Adverts, questions to the player, and how the player uses the services.
partial class AnalyticsManager
{
    /// <summary>The reward for watching an advert, in the form in which it is reported. Gold counts as 1, whatever the amount.</summary>
    public EconomyChange PrepareRewardsForAdView(BonusObject bonusObject) => bonusObject.bonusType switch
    {
        Gold or GoldBig => new("item", "gold", 1),
        Credits => new("hard", "credits", (long)bonusObject.bonusNumber),
        Shards => new("soft", "shards", (long)bonusObject.bonusNumber),
        GoldBoostTimed or WeaponDamageTimed or LifeBoostTimed or MinionSpeedTimed or MonsterLifeTimed or MinionDamageTimed
            or MonsterGoldTimed => Items((Kind(bonusObject.bonusType), bonusObject.bonusDuration)),
        _ => Items(Reward(bonusObject)),
    };

    public void SendAdShownEvent(BonusObject bonusObject, string location, bool accepted)
    {
        if (IsSilent) return;
        var reward = location == "guild" ? "guild_accelerate" : bonusObject.bonusType switch
        {
            Gold or GoldBig => "gold",
            Credits => "credits",
            Shards => "shards",
            var other => Kind(other),
        };
        Design($"ads:shown:{reward}:{location}", accepted);
        if (!accepted) return;
        Shared.Get<ISocialEvents>().LogAppEvent(
            "fb_mobile_content_view", null, new() { ["fb_content_type"] = "ad_view", ["fb_content_id"] = location });
    }

    /// <summary>Sent when a VIP takes the reward without watching the advert, even in a simulation.</summary>
    /// <param name="location">Not sent.</param>
    public void SendAdSkippedEvent(BonusObject bonusObject, string location) =>
        Publisher.TrackAd(AdEvent.WasCompleted, AdType.RewardedVideo, economyChange: PrepareRewardsForAdView(bonusObject));

    public void SendGameRatingPromptEvent(int timesShown, bool accepted)
    {
        if (!IsSilent) Design($"promptShown:rating:timeShown{timesShown}", accepted);
    }

    public void SendNotificatonsPromptEvent(bool accepted)
    {
        if (!IsSilent) Design($"promptShown:notifications:stage_{Game.evolutionStage}", accepted);
    }

    public void SendCloudSavePromptEvent(bool accepted)
    {
        if (!IsSilent) Design($"promptShown:cloud_save:stage_{Game.evolutionStage}", accepted);
    }

    public void SendCloudSaveEnableEvent(bool enabled)
    {
        if (!IsSilent) Design(enabled ? "cloud_save:enabled" : "cloud_save:disabled");
    }

    public void SendNewsFeedEvent(string? network)
    {
        if (IsSilent) return;
        Design("newsfeed:" + network);
        Send("newsfeed", null, ("network", network == "" ? null : network), PlayerStats);
    }

    /// <summary>Sent even in a simulation.</summary>
    public void SendSNConnectEvent(AuthProvider provider)
    {
        Design(provider == AuthProvider.Facebook ? "connect:Facebook" : "connect:Unknown");
        Publisher.TrackAuthConnect(provider, "");
    }

    /// <summary>Sent even in a simulation.</summary>
    public void SendCustomerCareEvent()
    {
        Design("customersupport");
        Publisher.TrackCustomerServiceAction(KestruneSDK.CSEventNames.conversation_started);
    }
}
