namespace Vorniks;

// What waits for a player who comes back: the fugitive, the missions, the day's bonuses and the pay for his absence.
partial class GameStateManager
{
    static void KeepRetentionMechanics(SaveFields save)
    {
        save.Keep("fugitiveCurrentDay", ref FugitiveManager.Instance.currentDay, 1);
        save.KeepDateObject("fugitiveNextDate", ref FugitiveManager.Instance.nextEventDate);
        save.Keep("fugitiveDPS", ref Game.fugitiveDPS);
        save.Keep("fugitiveLife", ref Game.fugitiveLife);
        KeepMissions(save);
    }

    static void KeepMissions(SaveFields save)
    {
        const string Missions = "missions", Id = "missionId", Level = "level", Reward = "reward", State = "state";
        var manager = MissionManager.Instance;
        save.WriteRecords(Missions, manager.missions, (record, mission) =>
        {
            record.Write(Id, mission.missionId);
            record.Write(Level, mission.unlockLevel);
            record.Write(Reward, mission.rewardStr);
            record.Write(State, mission.state);
        });
        if (save.IsSaving) return;

        manager.ResetMissions();
        if (!save.Find(Missions).IsList) return;
        foreach (var record in save[Missions].AsList())
        {
            try
            {
                var state = record[State].AsEnum<Mission.State>();
                var mission = record.AsMap().Has(Id)
                    ? FindMission(record[Id].AsString() ?? "")
                    : FindOldMission(record[Level].AsInt(), record[Reward].AsString());
                mission?.state = state;
            }
            catch (InvalidDataException fault)
            {
                Log.Warning("Failed to parse reward state: " + fault.Message);
            }
        }
    }

    static Mission? FindMission(string id)
    {
        var mission = MissionManager.Instance.missionMap.GetValueOrDefault(id);
        if (mission == null) Log.Info("[GameStateManager] Cannot find mission for mission id " + id);
        return mission;
    }

    // From before missions had ids.
    static Mission? FindOldMission(int level, string? reward)
    {
        var found = MissionManager.Instance.missions.Find(mission => mission.oldUnlockLevel == level && mission.rewardStr == reward);
        Log.Info(found != null
            ? $"[GameStateManager] Converted mission for old level:  {level}"
            : $"[GameStateManager] Cannot find mission for old level {level}");
        return found;
    }

    static void KeepReturnPushData(SaveFields save) => save.KeepDateObject("dailyBonusesNextDate", ref Game.dailyBonusesNextDate);

    static void KeepDates(SaveFields save)
    {
        var game = Game;
        save.Write("timeStamp", Clock.Now);

        // Any save may be the last before the power goes, so each says that the player has left.
        var leaving = game.StartOfAbsence(Clock.UtcNow);
        save.Keep("minimizeDate", OrLeaving(game.minimizeDate), date => game.minimizeDate = InUtc(date));
        save.Keep("minimizeDateForOfflineProgress", OrLeaving(game.minimizeDateForOfflineProgress),
            date => game.minimizeDateForOfflineProgress = InUtc(date));
        save.Keep("latestMinimizeDate", leaving, date => game.latestMinimizeDate = InUtc(date));
        save.WriteAll("daysOfCorrection", game.daysOfCorrection);
        if (save.IsSaving) return;
        game.daysOfCorrection.Clear();
        game.daysOfCorrection.AddRange(save.Find("daysOfCorrection").AsList().Select(day => day.AsInt()));

        DateTime OrLeaving(DateTime date) => date == default ? leaving : date;

        // Older saves have them as the player's wall clock showed them.
        static DateTime InUtc(DateTime date) => date.Kind == DateTimeKind.Local ? Clock.ToUtc(date) : date;
    }
}
