namespace Vorniks;

using static EvolutionScreen;

static class EvolutionSamples
{
    static readonly (string, int)[] SomeNodes =
    [
        ("Thunderbolt", 10), ("Lightning Storm", 3), ("Concussive Bolt", 1), ("On Steroids", 2), ("Berserk", 1),
        ("Thorns", 4), ("Venom", 1), ("Auto Play", 2), ("Sage", 1), ("Login Bonus", 1),
    ];

    [Sample("Evolution: far from the first")]
    static void Far() => Open(A.Player(level: 21), ViewType.Evolution);

    [Sample("Evolution: ready")]
    static void Ready() => Open(A.Player(level: 76, items: [("Fire Weapon 1", 20)]).With(() =>
    {
        foreach (var ability in Inventory.abilities) ability.currentStackSize = 3;
    }), ViewType.Evolution);

    [Sample("Evolution: highest tier")]
    static void Highest() => Open(A.Player(level: 4001, stage: 12).Evolved(points: 9999, mutagen: 9999, redPills: 999), ViewType.Evolution);

    [Sample("Evolution: stuck")]
    static void Stuck() => Open(A.Player(level: 61, stage: 4, items: [("skip_levels_artefact", 1)]).Evolved(points: 2), ViewType.Evolution);

    [Sample("Evolution: start again?")]
    static void Restart()
    {
        Stuck();
        Sample.Game.Tap("Start again");
    }

    [Sample("Evolution: question during a tournament and a hunt", 141, 2, "StartEvolution")]
    [Sample("Evolution: start again during a tournament and a hunt?", 61, 4, "Start again")]
    static void DuringTournamentAndHunt(int level, int stage, string button)
    {
        A.Player(level: level, stage: stage, items: [("Fire Weapon 4", 20)]).Evolved().PlaysInHunt();
        Spawn(ViewType.Evolution);
        Sample.Game.Play(seconds: .3);
        ArenaSetup.MakeUpTournament(score: 14).endDate = Clock.Now.AddMinutes(26);
        Sample.Game.Tap(button);
    }

    [Sample("Evolution: question", "StartEvolution")]
    [Sample("Evolution: all rewards", "All rewards")]
    static void Tapped(string button)
    {
        Ready();
        Sample.Game.Tap(button);
        Sample.Game.Play(seconds: .4);
    }

    [Sample("Evolution: details")]
    static void Details()
    {
        Tapped("StartEvolution");
        Sample.Game.Tap("Info");
    }

    [Sample("Evolution: ceremony")]
    static void Ceremony()
    {
        Tapped("StartEvolution");
        Sample.Game.Tap("Yes");
    }

    [Sample("Evolution: complete")]
    static void Complete()
    {
        Ceremony();
        Sample.Game.Play(seconds: 8);
    }

    [Sample("Evolution tree: before the first evolution")]
    static void Unborn() => Open(A.Player(level: 21), ViewType.Support);

    [Sample("Evolution tree: first point")]
    static void FirstPoint() => Open(A.Player().Evolved(points: 1, mutagen: 1).Learning(Lesson.EvoSkillTree), ViewType.Gunslinger);

    [Sample("Evolution tree: quick draw", ViewType.Gunslinger)]
    [Sample("Evolution tree: sleepwalker", ViewType.Automaniac)]
    static void Typical(ViewType view) => Open(A.Player(stage: 29).Evolved(points: 2, mutagen: 1, redPills: 1, SomeNodes), view);

    [Sample("Evolution tree: everything")]
    static void Everything() => Open(A.Player(stage: 400).Evolved().With(() =>
    {
        foreach (var node in Trees.allSkills.Values) PlayerSetup.Learn(node.name, node.levels);
    }), ViewType.Support);

    [Sample("Evolution node: owned", "Lightning Storm")]
    [Sample("Evolution node: to unlock", "Performance Enhancers")]
    [Sample("Evolution node: out of reach", "Golden Rage")]
    [Sample("Evolution node: with a switch", "Berserk")]
    static void Node(string name)
    {
        Typical(ViewType.Gunslinger);
        Sample.Game.Tap(name);
    }

    [Sample("Evolution node: what is missing")]
    static void Missing()
    {
        Open(A.Player().Evolved(points: 0, mutagen: 1, nodes: [("Thunderbolt", 3)]), ViewType.Gunslinger);
        Sample.Game.TapAndWait("On Steroids", "Unlock");
    }

    static void Open(DescribedPlayer player, ViewType view)
    {
        player.Plays();
        Sample.Game.Play(seconds: .2);
        Spawn(view);
        Sample.Game.Play(seconds: .3);
    }
}
