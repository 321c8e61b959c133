namespace Vorniks;

static class MissionSamples
{
    [Sample("Missions: a beginner")]
    static void Beginner() => Open(A.Player(level: 6, missionsAhead: true), fugitiveOn: false);

    [Sample("Missions: rewards wait")]
    static void Waiting() => Open(
        A.Player(level: 11, missionsAhead: true).With(() => Leave("reward_004", "gear_water_weapon_1")), fugitiveOn: false);

    [Sample("Missions: rewards with long names")]
    static void LongNames() => Open(
        A.Player(level: 74, missionsAhead: true).With(() => Leave("reward_018", "gear_tech_armor_2", "reward_016")), fugitiveOn: false);

    [Sample("Missions: an artefact has risen")]
    static void Risen(Headless game)
    {
        Open(A.Player(level: 74, items: [("skip_levels_artefact", 3)], missionsAhead: true).With(() => Leave("frog_1")), fugitiveOn: false);
        game.Play(seconds: 1);
        game.Tap("Collect");
    }

    [Sample("Missions: new gear from the list")]
    static void NewGear(Headless game)
    {
        Open(A.Player(level: 11, missionsAhead: true).With(() => Leave("gear_water_weapon_1")), fugitiveOn: false);
        game.Play(seconds: 1);
        game.Tap("Collect");
        game.Play(seconds: 1);
    }

    [Sample("Missions: all done")]
    static void AllDone() => Open(A.Player(level: 5001, stage: 9), fugitiveOn: false);

    [Sample("Missions: beside the battle")]
    static void Beside() => A.Player(level: 16, missionsAhead: true).With(() => Leave("reward_004")).Plays();

    [Sample("Missions: the fugitive waits")]
    static void FugitiveWaits() => OpenCalendar(day: 4, hoursToWait: 0);

    [Sample("Missions: the fugitive comes tomorrow")]
    static void FugitiveTomorrow() => OpenCalendar(day: 12, hoursToWait: 7);

    [Sample("Mission done: weapon")]
    static void Weapon() => Reach("gear_water_weapon_1");

    [Sample("Mission done: gear weaker than his own")]
    static void WeakerGear() => Reach("gear_fire_armor_2", player: A.Player(items: [("Dark Armor 1", 11)], missionsAhead: true)
        .With(() => Inventory.maxUnlockedTiers[(int)ItemType.Armor] = 2));

    [Sample("Mission done: armour")]
    static void Armour() => Reach("gear_bio_armor_1");

    [Sample("Mission done: minion")]
    static void Minion() => Reach("gear_light_minion_1");

    [Sample("Mission done: gems")]
    static void Gems() => Reach("reward_001");

    [Sample("Mission done: gold")]
    static void Gold() => Reach("reward_003");

    [Sample("Mission done: best gear")]
    static void BestGear() => Reach("gear_fire_weapon_5");

    [Sample("Mission done: the last one")]
    static void Last() => Reach("reward_101", goesOnByItself: true);

    static void Open(DescribedPlayer player, bool fugitiveOn)
    {
        player.Plays();
        RetentionScreen.Spawn(fugitiveOn);
    }

    static void OpenCalendar(int day, int hoursToWait) => Open(
        A.Player(level: 16)
            .With(() => Fugitives.currentDay = day)
            .With(() => Fugitives.nextEventDate = Clock.Now.AddHours(hoursToWait)),
        fugitiveOn: true);

    static void Leave(params string[] ids)
    {
        foreach (var id in ids) Missions.missionMap[id].state = Mission.State.Completed;
    }

    static void Reach(string id, bool goesOnByItself = false, DescribedPlayer? player = null)
    {
        (player ?? A.Player(missionsAhead: true)).Plays();
        Game.autoContinue = goesOnByItself;
        Leave([.. Missions.missions.TakeWhile(mission => mission.missionId != id).Select(mission => mission.missionId), id]);
        Missions.CheckMissions(duringRuntime: true, checkFutureMissions: false);
        Sample.Game.Play(seconds: .5);
    }
}
