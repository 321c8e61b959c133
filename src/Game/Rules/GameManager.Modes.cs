using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

// Switches between the modes. Only one is played at a time, with one level in that mode's location.
partial class GameManager
{
    /// <summary>The number of taps per second that estimates assume.</summary>
    const double EstimatedTapsPerSecond = 10;

    /// <summary>The current mode. Setting this field has none of the side effects of setting <see cref="currentGameMode"/>.</summary>
    public GameMode _real_currentGameMode;

    /// <summary>The mode that the player left for the fugitive or the boss hunt.</summary>
    public GameMode previousGameMode;

    /// <summary>Null between levels.</summary>
    public Level? currentLevel;

    /// <summary>The index of the monster at which a level resumes when it is started again.</summary>
    public int monsterIndexSinglePlayer, monsterIndexSpecialEvent, monsterIndexTournament;

    /// <summary>The hero's strength when the player left single player, kept because other modes have other bonuses and gear.</summary>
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

    // While the player chooses the gear for a hunt, the hero already wears that gear, so the remembered values are used.
    (double DPS, double Life) SinglePlayerStrength => IsBounty && !Hunts.challengeModeOn
        ? (GetDPS(currentTapDamage, currentAutoAttackDamage, EstimatedTapsPerSecond), currentTotalLife)
        : (cachedSinglePlayerDPS, cachedSinglePlayerLife);

    /// <summary>Call this before other bonuses or other gear replace the player's own.</summary>
    public void RememberSinglePlayerStrength() => (cachedSinglePlayerDPS, cachedSinglePlayerLife) = SinglePlayerStrength;

    /// <summary>Called every frame while the game is not paused.</summary>
    public void Update(float delta)
    {
        Bonuses.Update(delta);
        Store.Update(delta);
        Ads.Update(delta);
        Arena.Update(delta);
        // The game may keep running past midnight, or for days.
        if (Time.Frame % Time.StepsPerSecond == 0) CheckDailyBonuses();
        if (currentSinglePlayerLocation == null) GenerateSinglePlayerLocation();
    }

    public void PlaySinglePlayer()
    {
        if (IsInArena) RememberLife();
        Enter(GameMode.SinglePlayer, GenerateSinglePlayerLocation);
        CheckEquipmentTier();
    }

    /// <summary>Does nothing if there is no fugitive today.</summary>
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

        // If the last fight was lost or left, its handler is still registered.
        UnbindBossChallenge();
        if (currentBossChallengeLocation != null) Hunts.onBossHuntEnded += OnBossChallengeEnded;
    }

    /// <summary>Leaves a hunt fight that was not won.</summary>
    /// <param name="toGuild">True to open the guild's battle page, false to go on with single player.</param>
    public void LeaveBossChallenge(bool toGuild = true)
    {
        EndLevel();
        UnbindBossChallenge();
        Hunts.OnPlayerBailedFight();
        if (toGuild) ShowGuildBattlePage();
        else PlaySinglePlayer();
    }

    public void UnbindBossChallenge() => Hunts.onBossHuntEnded -= OnBossChallengeEnded;

    /// <summary>Called when the hunt ends for the whole guild while this player is fighting.</summary>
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

    /// <summary>Replaces worn items of a locked tier with the first item of their kind.</summary>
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

    // If a level is already running in this mode, it simply goes on.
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
