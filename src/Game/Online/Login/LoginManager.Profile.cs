using System.Text.Json.Nodes;

namespace Vorniks;

// The player's profile, which the back end shows to other players.
partial class LoginManager
{
    const double updateCooldown = 60;

    static readonly string[] GuildNodes = ["Standard Bearer", "Resurrector", "Accelerator", "Treasurer", "Warlock", "Trainer"];

    /// <summary>Called after every update that the back end has accepted.</summary>
    public Action? onPlayerProfileChanged;

    DateTime lastUpdate;
    int serverSideMaxLevel;
    bool updatingProfile;

    /// <summary>True if a change has not reached the back end, because another update was under way or because the update failed.</summary>
    bool isProfileOwed;

    static int MaxLevel => Game.GetDisplayLevelForBountyLevel(Game.maxBountyLevelReached);

    public void RequestUpdateProfile(bool callGuildRefresh)
    {
        isProfileOwed = updatingProfile;
        if (updatingProfile) return;
        updatingProfile = true;
        StartRoutine(UpdateProfile(callGuildRefresh));
    }

    void UpdateProfileIfDue()
    {
        if (updatingProfile || !isProfileOwed && MaxLevel == serverSideMaxLevel) return;
        if (WallTimer.Since(ref lastUpdate).TotalSeconds > updateCooldown) RequestUpdateProfile(callGuildRefresh: true);
    }

    IEnumerator<Wait> UpdateProfile(bool callGuildRefresh)
    {
        try
        {
            var maxLevel = MaxLevel;
            if (RequestWrapper.Post($"{RequestWrapper.baseUrl}/profile/update", ProfileForm(maxLevel)) is not { } request)
            {
                Log.Warning("[LoginManager] Could not update player profile.");
                yield break;
            }
            yield return Wait.For(request);
            if (!WasTaken(request))
            {
                isProfileOwed = true;
                yield break;
            }
            serverSideMaxLevel = maxLevel;
            if (callGuildRefresh) Guilds.RefreshGuild();
            // The strength of the hunt's boss depends on the level that the back end knows, so the hunt is fetched again.
            if (Guilds.activeGuild != null) Guilds.RefreshBossHunt(forceRefresh: true);
            Log.Info("[LoginManager] Player profile updated successfully.");
            onPlayerProfileChanged?.Invoke();
        }
        finally
        {
            // The time is also set after a failure. Otherwise the update would be repeated in every frame.
            (updatingProfile, lastUpdate) = (false, Clock.Now);
        }
    }

    static bool WasTaken(WebRequest request)
    {
        if (!RequestWrapper.IsReadable(request))
        {
            Log.Warning("[LoginManager] Failed to update profile: " + request.Error);
            return false;
        }
        if (RequestWrapper.GetResponse(request.Utf8, isPoll: true) is not { } answer) return false;
        if (!answer.Has("ok")) Log.Warning("[LoginManager] Unexpected answer from profile update.");
        return answer.Has("ok");
    }

    static (string, string)[] ProfileForm(int maxLevel) =>
    [
        ("user_name", Game.nickname),
        ("cups", $"{Arena.arenaPoints}"),
        ("credits", $"{(int)(double)Inventory.totalCredits}"),
        ("stage", $"{Game.evolutionStage}"),
        ("level", $"{Game.DisplayLevel}"),
        ("vip_points", $"{Vip.currentVipPoints}"),
        ("max_level", $"{maxLevel}"),
        ("avatar_armour_id", Game.avatarId),
        ("language", Locale.Get2LetterISOCodeForCurrentLocale()),
        ("skill_tree_guild_bonuses", GetGuildBonuses()),
        ("alpha_tier", $"{(int)Trees.ValueOf("Alpha")}"),
        ("vip_extra_kill", $"{Vip.IsVipBonusUnlocked(BonusType.ExtraBossAttack)}"),
    ];

    static string GetGuildBonuses()
    {
        JsonObject bonuses = [];
        foreach (var node in GuildNodes.Where(Trees.IsInEffect)) bonuses[node] = Trees.ValueOf(node);
        return bonuses.ToJsonString();
    }
}
