namespace Vorniks.Balance;

// His guild.
partial class SimulatedPlayer
{
    static GuildManager Guilds => GuildManager.Instance;

    void VisitGuild()
    {
        if (!Rules.IsFeatureUnlocked("guilds") || !Guilds.IsReady()) return;
        if (Guilds.activeGuild == null) Ask(Guilds.AutoJoinGuild(afterKicked: false));
    }

    void Ask(IEnumerator<Wait> request)
    {
        Guilds.StartRoutine(request);
        Spend(SecondsForAnAnswer);
        AnswerWindows();
    }
}
