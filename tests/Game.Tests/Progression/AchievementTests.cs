using Vorniks.LocalServices;
using static Vorniks.AchievementID;

namespace Vorniks.Tests;

public sealed class AchievementTests() : GameTest(A.Player(level: 5, missionsAhead: true))
{
    [Theory]
    [InlineData("stage", 2, TheNextStep, 100), InlineData("stage", 2, StillJustAFish, 40), InlineData("stage", 2, FinallyHuman, 2)]
    [InlineData("stage", 1, TheNextStep, 0), InlineData("stage", 2, GemSplicer, 100)]
    [InlineData("taps", 12_000, KnockKnock, 100), InlineData("taps", 12_000, LightningFingers, .12)]
    [InlineData("artefacts", 29, ArtefactOwner, 100), InlineData("artefacts", 29, ArtefactDealer, 0)]
    [InlineData("artefacts", 30, ArtefactDealer, 100), InlineData("artefacts", 59, BlackMarket, 0), InlineData("artefacts", 9, Tinker, 0)]
    [InlineData("fugitive", 28, AllInAMonth, 2700 / 28.0), InlineData("tournaments", 3, ArenaEnthusiast, 30)]
    [InlineData("weapon", 5, GetPerky, 0), InlineData("weapon", 6, GetPerky, 100), InlineData("weapon", 1, Collector, 400 / 21.0)]
    public void A_recheck_reports_what_the_player_has_done(string deed, int amount, AchievementID id, double percent)
    {
        if (deed == "stage") Game.evolutionStage = amount;
        if (deed == "taps") Game.NbTaps = amount;
        if (deed == "artefacts") foreach (var artefact in Inventory.artefacts.Take(amount)) artefact.currentLevel = 1;
        if (deed == "fugitive") Fugitives.currentDay = amount;
        if (deed == "tournaments") Arena.tournamentsPlayed = amount;
        if (deed == "weapon") Own("Water Weapon 1", amount);
        Achievements.RecheckAllAchievements();
        Assert.Equal(percent, PercentOf(id), .001);
    }

    [Fact]
    public void A_game_that_was_saved_before_the_service_knew_the_player_is_checked_at_its_next_level()
    {
        (Achievements.forceRecheck, Game.evolutionStage) = (false, 5);
        SocialWrapper.PostLogin();
        Scene.InitializeScene();
        Assert.Equal(100, PercentOf(StillJustAFish));
        Assert.False(Achievements.forceRecheck);
    }

    [Fact]
    public void A_win_is_announced_once_and_is_there_after_a_kill()
    {
        NotificationCenter.PostNotification("gemFused");
        game.Play(seconds: 1);
        Assert.True(game.Sees("Three into One"));
        game.Play(seconds: 5);

        Shared.Set<IGameServices>(new LocalGameServices());
        SocialWrapper.Init();
        NotificationCenter.PostNotification("gemFused");
        game.Play(seconds: 1);
        Assert.False(game.Sees("Three into One"));
        SocialWrapper.ShowAchievements();
        game.Play(seconds: 1);
        Assert.True(game.Sees("1/31"));
    }

    [Fact]
    public void A_notice_counts_the_wins_that_share_it_and_no_earlier_ones()
    {
        foreach (var id in (AchievementID[])[GemSplicer, GetPerky]) AchievementNotice.Announce(id);
        game.Play(seconds: 1);
        Assert.True(game.Sees("Achievements won: 2"));
        game.Play(seconds: 5);
        AchievementNotice.Announce(Tinker);
        game.Play(seconds: 1);
        Assert.True(game.Sees("Achievement won"));
    }

    [Fact]
    public void A_win_that_the_disk_refused_is_written_when_the_player_leaves()
    {
        var obstacle = Directory.CreateDirectory(PlayerFiles.PathOf(LocalGameServices.FileName));
        NotificationCenter.PostNotification("gemFused");
        game.Play(seconds: 1);
        obstacle.Delete();
        game.Leave(TimeSpan.FromMinutes(1));

        Shared.Set<IGameServices>(new LocalGameServices());
        SocialWrapper.Init();
        Assert.Equal(100, PercentOf(GemSplicer));
    }

    [Fact]
    public void The_list_of_achievements_is_up_to_date_when_it_opens()
    {
        Game.NbTaps = 4321;
        SocialWrapper.ShowAchievements();
        game.Play(seconds: 1);
        Assert.True(game.Sees("43%"));
    }

    [Fact]
    public void Progress_never_falls_and_a_damaged_line_costs_only_itself()
    {
        PlayerFiles.WriteText(LocalGameServices.FileName, "BountyHunter 70\nKnockKnock NaN\n\0\0\nTinker 100\n");
        Shared.Set<IGameServices>(new LocalGameServices());
        SocialWrapper.Init();
        Achievements.OnLevelCheck(20);
        Assert.Equal((70, 0, 100), (PercentOf(BountyHunter), PercentOf(KnockKnock), PercentOf(Tinker)));
    }

    [Fact]
    public void Achievements_do_not_open_while_signed_out()
    {
        Shared.Set<IGameServices>(new LocalGameServices());
        NotificationCenter.PostNotification("gemFused");
        SocialWrapper.ShowAchievements();
        game.Play(seconds: 1);
        Assert.True(game.Sees("not signed in"));
        Assert.Equal(0, PercentOf(GemSplicer));
    }

    static double PercentOf(AchievementID id)
    {
        var percent = 0.0;
        Shared.Get<IGameServices>().LoadAchievements(all => percent = all.FirstOrDefault(one => one.Id == $"{id}").PercentCompleted);
        return percent;
    }
}
