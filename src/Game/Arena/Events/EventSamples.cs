namespace Vorniks;

static class EventSamples
{
    [Sample("Event: announced")]
    static void Announced(Headless game) => Opens(game, hours: 0);

    [Sample("Event: no points yet", 1), Sample("Event: soup", 80), Sample("Event: moon", 160), Sample("Event: attic", 230)]
    [Sample("Event: pipe", 300), Sample("Event: crown", 400)]
    static void Running(Headless game, int hours) => Opens(game, hours);

    [Sample("Event: on the way")]
    static void OnTheWay(Headless game) => Opens(game, hours: 40, tournaments: 1);

    [Sample("Event: all rewards")]
    static void AllRewards(Headless game) => Opens(game, hours: 40, tournaments: 3).OnShowAllRewards();

    [Sample("Event: counting")]
    static void Counting(Headless game)
    {
        Plays(game, hours: 71.6, tournaments: 0);
        game.JoinTournament();
        game.FinishEvent();
        Open(game);
    }

    [Sample("Event: medal")]
    static void Medal(Headless game)
    {
        Plays(game, hours: 40, tournaments: 4);
        game.FinishEvent();
        Open(game);
    }

    [Sample("Event: full list")]
    static void FullList(Headless game)
    {
        Medal(game);
        EventView.Instance.OnMoreInfo();
        game.Step(5);
    }

    [Sample("Event: previous")]
    static void Previous(Headless game)
    {
        Plays(game, hours: 40, tournaments: 1);
        game.FinishEvent();
        Events.RollCurrentEvent();
        Open(game);
    }

    static EventView Opens(Headless game, double hours, int tournaments = 0)
    {
        Plays(game, hours, tournaments);
        return Open(game);
    }

    static EventView Open(Headless game)
    {
        Events.OnEventsPressed();
        game.Play(seconds: .8);
        return EventView.Instance;
    }

    static void Plays(Headless game, double hours, int tournaments)
    {
        ArenaSetup.Contender().Plays();
        game.Step(10);
        game.PassTime(TimeSpan.FromHours(hours));
        game.Step(20);
        for (var i = 0; i < tournaments; i++)
        {
            game.JoinTournament(score: 45, minutes: 20);
            game.FinishTournament();
            Arena.CollectResults();
        }
        game.PassTime(TimeSpan.Zero);
    }
}
