using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

// One mode is played at a time, and one level in that mode's location.
partial class GameManager
{
    /// <summary>What estimates take a player to tap in a second.</summary>
    const double EstimatedTapsPerSecond = 10;

    /// <summary>The mode without anything that comes with changing it.</summary>
    public GameMode _real_currentGameMode;

    /// <summary>The mode that was left for the fugitive or the boss hunt.</summary>
    public GameMode previousGameMode;

    /// <summary>Null between levels.</summary>
    public Level? currentLevel;

    /// <summary>The monster at which a level that is started again goes on.</summary>
    public int monsterIndexSinglePlayer, monsterIndexSpecialEvent, monsterIndexTournament;

    /// <summary>The hero's strength when single player was left: other modes have other bonuses and other gear.</summary>
    public double cachedSinglePlayerDPS, cachedSinglePlayerLife;

    public GameMode currentGameMode
    {
        get => _real_currentGameMode;
        set
        {
            var left = _real_currentGameMode;
            RememberSinglePlayerStrength();
            _real_currentGameMode = value;
            if (value == left) return;

            if (value == GameMode.BossChallenge || left == GameMode.BossChallenge)
                Inventory.UpdateCurrentObjectsAccordingToGameMode(reloadEquipment: true, updateGems: true);
            hero?.thunderboltCounter = 0;
            IdleMode.Instance.OnIdleModeBreakingAction();
            hero?.heroUpdateBlocked = false;
        }
    }

    // While the gear for a hunt is chosen, he wears what the hunt lends him.
    (double DPS, double Life) SinglePlayerStrength => IsBounty && !Hunts.challengeModeOn
        ? (GetDPS(currentTapDamage, currentAutoAttackDamage, EstimatedTapsPerSecond), currentTotalLife)
        : (cachedSinglePlayerDPS, cachedSinglePlayerLife);

    /// <summary>Before other bonuses or other gear replace his own.</summary>
    public void RememberSinglePlayerStrength() => (cachedSinglePlayerDPS, cachedSinglePlayerLife) = SinglePlayerStrength;

    /// <summary>Every frame in which the game is not paused.</summary>
    public void Update(float delta)
    {
        Bonuses.Update(delta);
        Store.Update(delta);
        Ads.Update(delta);
        Arena.Update(delta);
        // A game may run over midnight, and for days.
        if (Time.Frame % Time.StepsPerSecond == 0) CheckDailyBonuses();
        if (currentSinglePlayerLocation == null) GenerateSinglePlayerLocation();
    }

    public void PlaySinglePlayer()
    {
        if (IsInArena) RememberLife();
        Enter(GameMode.SinglePlayer, GenerateSinglePlayerLocation);
        CheckEquipmentTier();
    }

    /// <summary>Does nothing where there is no fugitive to make a location for.</summary>
    public void PlaySpecialEvent()
    {
        if (BountyLevel == 0 || Fugitives.GetCurrent() == null) return;
        previousGameMode = currentGameMode;
        RememberLife();
        Enter(GameMode.SpecialEvent, GenerateSpecialEventLocation);
        CheckEquipmentTier();
    }

    /// <summary>Does nothing without a tournament.</summary>
    public void PlayTournament()
    {
        if (Arena.currentTournament == null) return;
        if (!IsInArena) RememberLife();
        Enter(GameMode.Tournament, GenerateTournamentLocation);
        if (RuleActive("abilities_off"))
            foreach (var ability in Inventory.abilities)
                if (ability.IsActive) ability.IsActive = false;
        CheckEquipmentTier();
    }

    public void PlayBossChallenge()
    {
        if (Hunts.activeChallenge is { } stage && !HasGearFor(stage)) return;
        previousGameMode = currentGameMode;
        RememberLife();
        currentBossChallengeLocation = null;
        Enter(GameMode.BossChallenge, GenerateBossChallengeLocation);

        // A fight that was lost or left has not taken its handler away.
        UnbindBossChallenge();
        if (currentBossChallengeLocation != null) Hunts.onBossHuntEnded += OnBossChallengeEnded;
    }

    /// <summary>The way out of a fight that is not won.</summary>
    /// <param name="toGuild">Else his own run goes on.</param>
    public void LeaveBossChallenge(bool toGuild = true)
    {
        EndLevel();
        UnbindBossChallenge();
        Hunts.OnPlayerBailedFight();
        if (toGuild) ShowGuildBattlePage();
        else PlaySinglePlayer();
    }

    public void UnbindBossChallenge() => Hunts.onBossHuntEnded -= OnBossChallengeEnded;

    /// <summary>The hunt has ended for the whole guild while this player was fighting.</summary>
    public void OnBossChallengeEnded(bool success)
    {
        if (!IsHunt)
        {
            Log.Warning("[GameManager] Shouldn't receive this event when not in BossChallenge mode.");
            return;
        }

        if (!success)
        {
            LeaveBossChallenge();
            return;
        }
        UnbindBossChallenge();
        currentLevel?.GetCurrentMonster()?.OnKilledElsewhere();
    }

    /// <summary>Replaces the running level. Without a location nothing happens.</summary>
    public void StartLevelInLocation(Location? location)
    {
        if (location == null) return;
        EndLevel();
        var level = currentLevel = new Level { location = location };
        level.Load();

        if (IsInArena && tournamentLevel > 3)
        {
            Arena.CheckArenaMonsterDPS();
            Arena.CheckArenaMonsterLife();
        }

        var resumeAt = IsBounty ? monsterIndexSinglePlayer : IsInArena ? monsterIndexTournament : 0;
        if (resumeAt > 0 && resumeAt <= level.numberOfMonsters) level.monsterCursor = resumeAt;
        if (IsBounty) singlePlayerBountyInProgress = location.bossIndex;

        level.Start();
        NotificationCenter.PostNotification("newLevelStarted");
        Scene.InitializeScene();
    }

    public void UpdateMonsterIndexForCurrentGameType(int index)
    {
        if (index < 0) return;
        switch (currentGameMode)
        {
            case GameMode.SinglePlayer: monsterIndexSinglePlayer = index; break;
            case GameMode.SpecialEvent: monsterIndexSpecialEvent = index; break;
            case GameMode.Tournament: monsterIndexTournament = index; break;
        }
    }

    /// <summary>Swaps what is worn from a tier that is not open for the first item of its kind.</summary>
    public void CheckEquipmentTier()
    {
        if (Inventory.currentWeapon?.IsTierUnlocked() == false)
        {
            Inventory.ResetCurrentWeapon();
            hero.UpdateCurrentEquipment();
        }
        if (Inventory.currentArmor?.IsTierUnlocked() == false)
        {
            Inventory.ResetCurrentArmor();
            hero.UpdateCurrentEquipment();
        }
        if (Inventory.currentRobot?.IsTierUnlocked() == false)
        {
            Inventory.ResetCurrentRobot();
            LoadPet();
        }
    }

    void RememberLife()
    {
        if (IsInArena) Inventory.RememberLifeInTournament();
        else if (IsBounty) Inventory.RememberLifeInSinglePlayer();
    }

    // A level that already runs in this mode goes on.
    void Enter(GameMode mode, Action generateLocation)
    {
        if (currentGameMode == mode && currentLevel != null && GetCurrentLocation() != null) return;
        currentGameMode = mode;
        if (GetCurrentLocation() == null) generateLocation();
        StartLevelInLocation(GetCurrentLocation());
    }

    void EndLevel()
    {
        currentLevel?.CleanupLevel();
        currentLevel = null;
    }

    static void ShowGuildBattlePage() => GuildScreen.Spawn(Guilds.activeGuild, "battle");
}
