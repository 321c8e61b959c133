namespace Vorniks.Backend;

/// <summary>
/// The guilds of computer-played hunters that a new world starts with. None is full, and every language has some that are open to all.
/// </summary>
static class HunterGuilds
{
    const int Count = 60, Mottos = 12, Officers = 2;

    /// <summary>
    /// The step from one guild's name to the next. It has no common factor with the number of names, so no name is repeated until all have
    /// been used.
    /// </summary>
    const int Stride = 37;

    static readonly string[] Languages = ["EN", "EN", "EN", "EN", "DE", "FR", "ES", "IT", "PT", "RU"];

    static readonly string[] Manners =
        ["SOGGY", "MIGHTY", "GRUMPY", "FLYING", "MIDNIGHT", "ROYAL", "WOBBLY", "ELECTRIC", "SNEAKY", "JOLLY", "RUSTY", "COSMIC"];

    static readonly (string Folk, string Shield)[] Kinds =
    [
        ("SPROUTS", "BIO"), ("NUMBSKULLS", "SKULL"), ("DUCKS", "DUCK"), ("BITERS", "FANG"), ("LOOKOUTS", "EYE"),
        ("MOUSTACHES", "MOUSTACHE"), ("ROCKETS", "ROCKET"), ("WAFFLES", "WAFFLE"), ("KRAKENS", "KRAKEN"), ("FUSES", "BOMB"),
        ("SOCKS", "SOCK"), ("CLAWS", "CLAW"), ("SNOOZERS", "MOON"), ("PRICKLES", "CACTUS"), ("PLUNGERS", "PLUNGER"),
        ("FISHBONES", "FISHBONE"),
    ];

    static readonly string[] Banners =
    [
        "ABYSS", "PICNIC", "PYJAMA", "HONEY", "LAVA", "CIRCUIT", "THUNDER", "FROST", "JUNGLE", "DISCO", "CHECKERS", "REEF", "CIRCUS",
        "COSMOS", "TIGER", "CANDY",
    ];

    /// <summary>Founds the guilds when somebody first looks for one.</summary>
    public static void FoundOnce(Request request)
    {
        if (request.Db.Number($"SELECT 1 FROM guilds LIMIT 1") != null) return;
        var next = 0;
        for (var index = 0; index < Count; index++)
        {
            // Guilds come in pairs: one is larger than the average by as much as the other is smaller.
            var extra = Dice.Of(request.Realm.Seed, index / 2).For("size").Between(0, 5);
            var size = Hunter.Count / Count + (index % 2 == 0 ? extra : -extra);
            Found(request, index, [.. Enumerable.Range(next, size).Select(number => Hunter.Of(request.Realm, number))]);
            next += size;
        }
    }

    static void Found(Request request, int index, List<Hunter> hunters)
    {
        var (db, realm) = (request.Db, request.Realm);
        var dice = Dice.Of(realm.Seed, index).For("guild");
        var name = (Dice.Of(realm.Seed).For("guild names").Between(0, 999) + index * Stride) % (Manners.Length * Kinds.Length);
        var (folk, shield) = Kinds[name % Kinds.Length];
        var isChoosy = index >= Count / 2;
        var id = db.Insert($"""
            INSERT INTO guilds (name, description_key, banner, shield, is_private, level_requirement, language, founded_at)
            VALUES ({$"{Manners[name / Kinds.Length]} {folk}"}, {$"HUNTER_MOTTO_{index % Mottos + 1}"}, {dice.Pick(Banners)}, {shield},
                {isChoosy && index % 2 == 0}, {(isChoosy ? dice.For("level").Pick([0, 150, 200, 300]) : 0)},
                {Languages[index % Languages.Length]}, {realm.Birth})
            """);
        ChatLines.Begin(db, id, realm.Birth);
        foreach (var (rank, hunter) in hunters.OrderByDescending(hunter => hunter.Level(0)).Index())
        {
            var role = rank == 0 ? Role.Leader : rank <= Officers ? Role.Officer : Role.Plain;
            db.Run($"INSERT INTO members (guild, hunter, role, joined_at) VALUES ({id}, {hunter.Number}, {(int)role}, {realm.Birth})");
        }
    }
}
