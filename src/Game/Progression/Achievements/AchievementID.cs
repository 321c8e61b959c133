namespace Vorniks;

/// <summary>An achievement's locale keys are ACHIEVEMENT_ plus its name in capitals, and the same with _DESC at the end.</summary>
public enum AchievementID
{
    GetPerky,
    Collector, WellEquipped, LikeATank, WarMachine, OneManArmy,
    ArtefactOwner, ArtefactDealer, BlackMarket,
    KnockKnock, LightningFingers,
    UnlockedNLoaded,
    GemSplicer,
    BountyHunter, FamousVornik, DeadlyReputation,
    Duelist, Crusader, BattleLord, ArenaEnthusiast, ArenaChamp,
    Tinker, Completionist, CompleteCollection,
    AllInAMonth,
    TheNextStep, StillJustAFish, SomeKindOfLandAnimal, StartingToWalk, FinallyHuman,
    ATrueVornik,
}

public enum LeaderboardID { MaxLevel, SkillPoints, MaxStage }
