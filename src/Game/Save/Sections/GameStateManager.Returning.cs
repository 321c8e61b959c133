/*
 * Keeps what depends on the player coming back: the fugitive event, mission states and the dates
 * of absence. Missions are defined by the game, so loading never creates one; it resets them all
 * and then applies the saved states to those it can match. Dates of absence are completed while
 * saving and brought to UTC while loading.
 */
namespace Vorniks;

// The fugitives, the missions, the date of the next daily bonuses, and the dates from which the player's absence is measured.
partial class GameStateManager
{
    static void KeepRetentionMechanics(SaveFields save)
    {
        save.Keep("fugitiveCurrentDay", ref Fugitives.currentDay, 1);
        // Written with a prefix before the key, while loading tries the plain key first and then
        // the prefixed one.
        save.KeepDateObject("fugitiveNextDate", ref Fugitives.nextEventDate);
        save.Keep("fugitiveDPS", ref Game.fugitiveDPS);
        save.Keep("fugitiveLife", ref Game.fugitiveLife);
        KeepMissions(save);
    }

    static void KeepMissions(SaveFields save)
    {
        const string Section = "missions", Id = "missionId", Level = "level", Reward = "reward", State = "state";
        save.WriteRecords(Section, Missions.missions, (record, mission) =>
        {
            // Loading needs only the id and the state. Level and reward are read back just for
            // records without an id.
            record.Write(Id, mission.missionId);
            record.Write(Level, mission.unlockLevel);
            record.Write(Reward, mission.rewardStr);
            record.Write(State, mission.state);
        });
        if (save.IsSaving) return;

        // Runs before any state is applied, and also when the save has no mission list, so a
        // mission without a record stays as the reset leaves it.
        Missions.ResetMissions();
        if (!save.Find(Section).IsList) return;
        foreach (var record in save[Section].AsList())
        {
            try
            {
                // Read before the lookup, so an invalid state skips this record only; the catch
                // lets the loop go on with the next mission.
                var state = record[State].AsEnum<Mission.State>();
                var mission = record.AsMap().Has(Id)
                    ? FindMission(record[Id].AsString() ?? "")
                    : FindOldMission(record[Level].AsInt(), record[Reward].AsString());
                // An unknown mission gives null, and the assignment is then skipped.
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
        var mission = Missions.missionMap.GetValueOrDefault(id);
        if (mission == null) Log.Info("[GameStateManager] Cannot find mission for mission id " + id);
        return mission;
    }

    // For saves that were written before missions had ids.
    static Mission? FindOldMission(int level, string? reward)
    {
        // Compares with oldUnlockLevel, because such records hold the level from before the
        // change, not today's unlockLevel. If several missions match, the first one wins.
        var found = Missions.missions.Find(mission => mission.oldUnlockLevel == level && mission.rewardStr == reward);
        Log.Info(found != null
            ? $"[GameStateManager] Converted mission for old level:  {level}"
            : $"[GameStateManager] Cannot find mission for old level {level}");
        return found;
    }

    static void KeepReturnPushData(SaveFields save) => save.KeepDateObject("dailyBonusesNextDate", ref Game.dailyBonusesNextDate);

    static void KeepDates(SaveFields save)
    {
        save.Write("timeStamp", Clock.Now);

        // Any save may be the last one before a power cut, so each one records the current time as the start of an absence.
        var leaving = Game.StartOfAbsence(Clock.UtcNow);
        // A date that is already set is saved unchanged, so an absence in progress keeps its
        // beginning; only a default date is replaced by the current start of absence.
        save.Keep("minimizeDate", OrLeaving(Game.minimizeDate), date => Game.minimizeDate = InUtc(date));
        save.Keep("minimizeDateForOfflineProgress", OrLeaving(Game.minimizeDateForOfflineProgress),
            date => Game.minimizeDateForOfflineProgress = InUtc(date));
        // Unlike the two dates above, this one ignores the field's present value and is renewed
        // with each save.
        save.Keep("latestMinimizeDate", leaving, date => Game.latestMinimizeDate = InUtc(date));
        save.WriteAll("daysOfCorrection", Game.daysOfCorrection);
        if (save.IsSaving) return;
        Game.daysOfCorrection.Clear();
        Game.daysOfCorrection.AddRange(save.Find("daysOfCorrection").AsList().Select(day => day.AsInt()));

        DateTime OrLeaving(DateTime date) => date == default ? leaving : date;

        // Older saves contain these dates in local time.
        static DateTime InUtc(DateTime date) => date.Kind == DateTimeKind.Local ? Clock.ToUtc(date) : date;
    }
}
