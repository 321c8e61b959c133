using static Vorniks.Modifiers;

namespace Vorniks;

// The location and the boss of each mode. Locations are not saved: they are generated again when the game starts.
partial class GameManager
{
    const int RegularBountiesInARow = 2, MonstersForCheaters = 3;

    /// <summary>Each location is null until it is needed, and again once it is won.</summary>
    public Location? currentSinglePlayerLocation, currentSpecialEventLocation, currentTournamentLocation, currentBossChallengeLocation;

    /// <summary>The id of the current bounty's boss. It is saved, so that the player meets the same boss after a restart.</summary>
    public string? singlePlayerBountyInProgress;

    /// <summary>How many bounties have passed since the last one with an element.</summary>
    public int nbRegularBountiesShown;

    public ElementType lastElementBounty;

    public int tournamentLevel => (Arena.currentTournament?.currentScore ?? 0) + 1;

    public Location? GetCurrentLocation() => currentGameMode switch
    {
        GameMode.SinglePlayer => currentSinglePlayerLocation,
        GameMode.SpecialEvent => currentSpecialEventLocation,
        GameMode.Tournament => currentTournamentLocation,
        GameMode.BossChallenge => currentBossChallengeLocation,
        _ => null,
    };

    public void GenerateSinglePlayerLocation()
    {
        if (StartGameTutorialInProgress) GenerateTutorialLocation();
        else currentSinglePlayerLocation = GenerateSinglePlayerLocationForLevel(BountyLevel);
    }

    public void GenerateTutorialLocation() => currentSinglePlayerLocation =
        new Location { locationName = "Tutorial", backgroundImage = "back-alley", numberOfMonsters = 1, monsterLevel = 1 };

    public Location GenerateSinglePlayerLocationForLevel(int level)
    {
        var boss = GetBountyEntryInProgress() ?? TakeNextBounty(level);
        return new Location
        {
            locationName = boss.StringValue("monsterName"),
            bossIndex = boss.StringValue("index"),
            numberOfMonsters = GetNbMonstersForLevel(level),
            monsterLevel = level,
            locationReward = new BonusObject { bonusType = BonusType.BountyChest, isStaticBonus = true },
        };
    }

    public CSVData? GetBountyEntryInProgress() => singlePlayerBountyInProgress is { Length: > 0 } id ? MonsterRow(id) : null;

    /// <summary>
    /// Returns the boss for a level. If the level unlocks a new monster, that is the boss. Otherwise, it is a known monster of the element
    /// whose turn it is.
    /// </summary>
    public CSVData GetBountyEntryForLevel(int level)
    {
        if (NewcomerAt(level) is { } newcomer) return newcomer;

        var wanted = GetNextElement();
        var name = wanted == ElementType.Common ? "" : InventoryManager.ElementStringFromElementType(wanted);
        var known = allMonsterParameters.FindAll(row => row.IntValue("unlock_rank") < level);
        var fitting = known.FindAll(row => name.Equals(row["element"], StringComparison.OrdinalIgnoreCase));
        return Chance.Rules.Pick(fitting.Count > 0 ? fitting : known.Count > 0 ? known : allMonsterParameters);
    }

    /// <summary>Every third bounty has an element, and the elements take turns.</summary>
    public ElementType GetNextElement() => nbRegularBountiesShown < RegularBountiesInARow
        ? ElementType.Common
        : (ElementType)Math.Max((int)(lastElementBounty + 1) % (int)ElementType.None, (int)ElementType.Fire);

    public int GetNbMonstersForLevel(int level)
    {
        if (Cheats.Instance.fewMonsters) return MonstersForCheaters;
        if (evolutionStage > 1) return IsSkipLevelsArtefactActive(level) ? 1 : nbMonstersMax;
        return (int)Math.Min(nbMonstersInitial + nbMonstersIncrement * (level - 1), nbMonstersMax);
    }

    /// <summary>Whether the skip-levels artefact reduces the bounty of this level to its boss.</summary>
    /// <param name="level">A negative number means the current level.</param>
    public bool IsSkipLevelsArtefactActive(int level = -1) =>
        stageResetCount <= 0 && GetDisplayLevelForBountyLevel(level < 0 ? BountyLevel : level) < (int)ArtefactValue("skip_levels_artefact");

    /// <summary>Keeps the old location if there is no tournament.</summary>
    public void GenerateTournamentLocation()
    {
        if (Arena.currentTournament is not { } tournament) return;
        currentTournamentLocation = new Location
        {
            bossIndex = tournament.tournamentModel.bossModel,
            numberOfMonsters = ArenaMonstersAt(tournament.currentScore),
            locationReward = new BonusObject { bonusType = BonusType.Gold, bonusNumber = TournamentGoldValueCurrent, isStaticBonus = true },
        };
    }

    CSVData? NewcomerAt(int level) => allMonsterParameters.Find(row => row.IntValue("unlock_rank") == level);

    CSVData TakeNextBounty(int level)
    {
        var boss = GetBountyEntryForLevel(level);
        var element = InventoryManager.ElementTypeFromElementString(boss["element"]);
        if (element == ElementType.Common) nbRegularBountiesShown++;
        else (nbRegularBountiesShown, lastElementBounty) = (0, element);
        return boss;
    }

    int ArenaMonstersAt(int score)
    {
        if (Cheats.Instance.fewMonsters) return MonstersForCheaters;

        var pastStart = score - nbMonstersArenaIncreaseLevelStart;
        var steps = pastStart < 0 ? 0 : pastStart / Math.Max(nbMonstersArenaIncreaseLevelStep, 1) + 1;
        var monsters = Math.Min(nbMonstersArenaBase + steps * nbMonstersArenaIncreaseValue, nbMonstersArenaMax);
        if (score < (int)ArtefactValue("less_monster_arena_artefact")) monsters--;

        // At least the boss remains, whatever the live values say.
        return Math.Max(monsters - (int)NodeValue("Terror"), 1);
    }
}
