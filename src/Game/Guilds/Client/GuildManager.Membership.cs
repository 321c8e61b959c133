namespace Vorniks;

// The player's membership of a guild, and the messages about changes to it.
partial class GuildManager
{
    const string Active = "active";

    public Guild? activeGuild;

    /// <summary>The status that the back end last reported. "active" means that the player is a member.</summary>
    public string cachedStatus = "";
    public string lastGuildName = "", lastGuildId = "";

    // Loaded from the saved game, and used until the guild has been fetched.
    public readonly List<BossHuntReward> pendingRewards = [];
    public DateTime lastMessageStamp;

    /// <summary>
    /// Waits to tell the player about a change. Overnight, a player may be removed from one guild and accepted by another, so a newer
    /// message replaces an older one that is still waiting.
    /// </summary>
    Routine? news;

    public IEnumerator<Wait> GetCurrentGuild()
    {
        var askedAbout = activeGuild;
        try
        {
            var address = "guilds/current" + (lastGuildId == "" ? "" : "?guild=" + Uri.EscapeDataString(lastGuildId));
            yield return Wait.For(Send(new(address, "[GuildManager] Failed to get current guild: ") { IsPoll = true }, reply =>
            {
                // If the player has joined a guild since the request was sent, its answer is out of date and would remove the player again.
                if (activeGuild == askedAbout) TakeMembership(reply);
            }));
        }
        finally
        {
            firstRequestDone = true;
            lastRefresh = Clock.Now;
        }
    }

    /// <param name="fromJoin">True if the player has just asked to join this guild, and so needs no message about it.</param>
    public void SetActiveGuild(Guild? guild, bool fromJoin)
    {
        var before = activeGuild;
        if (before != null && before != guild) Depart(before);
        activeGuild = guild;
        if (guild != null) Arrive(guild, fromJoin);
        else lastGuildId = "";
        if (guild == null || before != null && before.id != guild.id) Hunts.OnGuildExit();

        cachedGuildBonuses = guild?.guildBonuses;
        Inventory.ForgetItemValues();
        notifications.Bind(guild);
    }

    /// <param name="isWelcomed">True if the window about the new guild has just been shown.</param>
    public void UpdateMembershipStatus(string nextStatus, bool isWelcomed = false)
    {
        var wasMember = cachedStatus == Active;
        cachedStatus = nextStatus;
        if (wasMember && nextStatus != Active)
        {
            EndBossFight();
            GuildHudStack.CloseAll();
            var guildName = lastGuildName;
            Ask(() => GuildKickedPopup.Spawn(guildName));
        }
        else if (!wasMember && nextStatus == Active)
        {
            if (!isWelcomed) ShowJoined(lastGuildName);
            Analytics.SendGuildUpdateEvent("accepted_guild");
        }
    }

    void TakeMembership(JsonData reply)
    {
        var status = reply.NeedText("membership_status");
        var knownGuild = lastGuildId;
        var wasAtHome = activeGuild != null;
        // True if this back end has no record of the guild that the game remembers, or of the player joining it. Either the game was last
        // played on another back end, or this one was restored from an old backup. Nobody has kicked the player out, so no message may say
        // so.
        var isFirstContact = reply["is_first_contact"].Flag == true;
        if (status == Active) TakeGuild(reply.Need("guild"), isFirstContact);
        else if (activeGuild != null || lastGuildId != "" || cachedGuildBonuses != null) SetActiveGuild(null, fromJoin: false);
        if (isFirstContact) MeetWorld(status, wasAtHome);
        else UpdateMembershipStatus(status, isWelcomed: lastGuildId != knownGuild);
        if (areReceiptsOwed) StartRoutine(GetGuildGiftReceipts());
    }

    // A player who has no guild on this back end is put into one, like any new player. The welcome window is not shown in the middle of a
    // game.
    void MeetWorld(string status, bool isInMidPlay)
    {
        cachedStatus = status;
        if (status != "none") return;
        GuildHudStack.CloseAll();
        if (isInMidPlay) StartRoutine(AutoJoinGuild(afterKicked: true));
        else unlocked = false;
    }

    void TakeGuild(JsonData data, bool isFirstContact)
    {
        if (activeGuild?.id == data.NeedText("id")) Reread(activeGuild, data);
        else
        {
            SetActiveGuild(Guild.Read(data), fromJoin: isFirstContact);
            if (GuildScreen.Instance != null) ReopenScreen();
        }
        StartRoutine(TryClaimRewards());
        StartRoutine(GetGifts());
        if (activeGuild!.localPlayer is { IsInCharge: true }) StartRoutine(RequestPendingRequests());
        else if (activeGuild.pendingRequests.Count > 0)
        {
            activeGuild.pendingRequests.Clear();
            activeGuild.RaisePendingRequestChanged();
        }
    }

    // Opens the guild screen again, for the new guild. If the message about joining is already open, it stays in front of the screen.
    void ReopenScreen()
    {
        GuildHudStack.ClearAllPopups();
        GuildScreen.Spawn(activeGuild);
        Scene.confirmationWindow.Object.SetAsLastSibling();
    }

    void Reread(Guild guild, JsonData data)
    {
        guild.FromJSON(data);
        if (guild != activeGuild) return;
        cachedGuildBonuses = guild.guildBonuses;
        Inventory.ForgetItemValues();
    }

    void Arrive(Guild guild, bool fromJoin)
    {
        if (lastGuildId == guild.id) guild.pendingRewards.AddRange(pendingRewards);
        else
        {
            guild.pendingRewards.Clear();
            if (!fromJoin)
            {
                ShowJoined(guild.name);
                Analytics.SendGuildUpdateEvent("accepted_guild");
            }
        }
        pendingRewards.Clear();
        (lastGuildName, lastGuildId) = (guild.name, guild.id);
        guild.Initialize();
    }

    void Depart(Guild guild)
    {
        EndBossFight();
        lastBossHuntRefreshRequest = default;
        if (guild.chat == null) return;
        lastMessageStamp = guild.chat.lastSeenStamp;
        guild.chat.Close();
    }

    static void EndBossFight()
    {
        // The player may be choosing the gear for a boss fight, so that screen is closed, too.
        if (Hunts.challengeModeOn && InventoryScreen.Instance is { Visible: true } inventory) inventory.OnBackButton();
        if (CurrentMode.IsHunt) Game.LeaveBossChallenge(toGuild: false);
    }

    void Ask(Action show)
    {
        news?.Stop();
        news = StartRoutine(Scene.TellWhenPlayerIsThere(show, hasChoice: true));
    }

    void ShowJoined(string guildName) => Ask(() =>
    {
        if (activeGuild == null) return;
        Scene.confirmationWindow.ShowWithTitle(
            Locale.GetString("GUILD_JOINED_TITLE"), Locale.GetString("GUILD_JOINED_MESSAGE", guildName), infoOnly: false,
            ConfirmationWindow.OnYes(() =>
            {
                GuildHudStack.ClearAllPopups();
                GuildScreen.Spawn(activeGuild);
            }),
            isNews: true);
    });
}
