/*
 * Chapters of the journey that involve other players: tournaments, a live event, the guild with
 * its chat and gifts, and the boss hunt. Each begins from the battle, taps its way to the feature
 * and checks what the player gets out of it. Waiting for a start or an end is done by ComeBackAt,
 * which moves the shared clock while the game is closed. ALiveEvent plays a whole tournament
 * through PlayATournament, and ABossHunt repeats FightTheGuildsBoss until there is a chest.
 */
namespace Vorniks.Tests;

partial class JourneyTests
{
    void TheArena()
    {
        ada.Learn("tournament");
        PlayATournament();
        Assert.True(Arena.arenaPoints.Get() > 0);
    }

    void PlayATournament()
    {
        ada.ReturnToBattle();
        if (Arena.currentTournament is { status: TournamentStatus.Created } next) ComeBackAt(next.startDate);
        ada.Tap(Scene.tournamentButton);
        ada.Tap("Join in");
        // Both are noted now: the end date is needed after the fights, and the count shows later
        // that this tournament was settled.
        var (tournament, played) = (Arena.currentTournament!, Arena.tournamentsPlayed);
        // Waiting for one rise of the score at a time gives each round its own time limit, instead
        // of one limit for all twelve points.
        while (tournament.currentScore < 12)
        {
            var score = tournament.currentScore;
            ada.PlayUntil(() => tournament.currentScore > score, "the next round");
        }
        ada.ReturnToBattle();
        ada.Tap(Scene.singlePlayerButton);

        ComeBackAt(tournament.endDate);
        ada.Tap(Scene.tournamentButton);
        ada.PlayUntil(() => Arena.tournamentsPlayed > played, "his prize");
    }

    void ALiveEvent()
    {
        ada.PlayUntil(() => Events.currentEvent != null, "an event");
        // An event with less than three hours left is skipped, to leave time for the tournament.
        // The next one may only be announced by then, so its start is awaited as well.
        if (Events.currentEvent!.endDate < Clock.Now.AddHours(3)) ComeBackAt(Events.currentEvent.endDate);
        if (Events.currentEvent is { status: GameEvent.Status.Created } announced) ComeBackAt(announced.startDate);
        PlayATournament();
        ada.ReturnToBattle();
        ada.Tap(Scene.eventButton);
        ada.Read(Events.currentEvent!.GetEventName());

        ComeBackAt(Events.currentEvent.endDate);
        ada.Tap(Scene.eventButton);
        ada.Tap("Collect");
        // The sum covers all kinds of medals, so this also relies on no medal having been won
        // earlier in the journey.
        Assert.Equal(1, Inventory.medals.Values.Sum());
    }

    void AGuildAndItsChat()
    {
        ada.PlayUntil(() => Sight.FrontWindow is FirstTimeGuild, "a guild");
        ada.Tap("Come in", "Say something nice");
        ada.Say("Hello, all!");
        ada.Read("Hello, all!");
        ada.Tap("Members");
        ada.Read("played by the computer");
        ada.Tap(Locale.GetString("GUILD_TAB_BOARDS"), "Guild");
        ada.Read(Guilds.activeGuild!.name);
    }

    void AGiftForTheGuild()
    {
        var price = GuildGiftsPanel.GetPrice(0, bundle: false, defaultPrice: 500);
        // The price is added before the balance is noted, so the bill must bring it down by
        // exactly that price.
        Inventory.totalCredits += price;
        var before = Credits;
        ada.Tap("Store", "To GuildGiftsSection");
        ada.Tap(Scenes.Root.FindAll<GuildGiftsPanel>().Single().FindAll<Button>().First());
        ada.Tap("Buy 1");
        ada.WaitFor(() => Credits == before - price, "the bill");
        ada.ReturnToBattle();
        ada.Tap(Scene.guildButton);
        ada.Read("present");
    }

    void ABossHunt()
    {
        ada.WaitFor(() => Hunts.currentBossHunt != null, "a hunt");
        if (Hunts.currentBossHunt is { status: BossHuntStatus.Pending } next) ComeBackAt(next.startTime);

        // The other members do most of the work. Ada fights once per visit, until the boss is beaten.
        for (var visits = 0; Inventory.guildChestNumber == 0; visits++)
        {
            // Visits are a little over four hours apart, so the hunt gets about five days before
            // this fails.
            Assert.True(visits < 30, "The hunt is never won.");
            FightTheGuildsBoss();
            ComeBackAt(Clock.Now.AddHours(4));
        }
        ada.Tap(Scene.guildButton);
        ada.Tap(Locale.GetString("GUILD_TAB_BATTLE"), "Open");
        Assert.IsType<OpenChestScreen>(Sight.FrontWindow);
    }

    void FightTheGuildsBoss()
    {
        // Without an active hunt there is no fight, and the caller simply comes back later.
        if (Hunts.currentBossHunt is not { status: BossHuntStatus.Active } hunt) return;
        var wins = hunt.GetCurrentPlayerWins();
        ada.Tap(Scene.guildButton);
        ada.Tap(Locale.GetString("GUILD_TAB_BATTLE"), "Fight");
        Assert.Equal(GameMode.BossChallenge, Game.currentGameMode);
        ada.PlayUntil(() => Hunts.currentBossHunt!.GetCurrentPlayerWins() > wins, "his win");
        ada.ReturnToBattle();
    }

    /// <summary>
    /// Arrives one minute late, so that the moment has surely passed: at 10:00, a start at 12:00
    /// means a break of 2 hours and 1 minute. The restart replaces the running game, and windows
    /// that open at its start are answered before this returns.
    /// </summary>
    void ComeBackAt(DateTime moment)
    {
        ada.Restart(after: moment.AddMinutes(1) - Clock.Now);
        ada.ReturnToBattle();
    }
}
