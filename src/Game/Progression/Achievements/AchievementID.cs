namespace Vorniks;

/// <summary>Their texts are ACHIEVEMENT_ with the name in capitals, and the same with _DESC.</summary>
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
