using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

/// <summary>
/// One run through a location: monsters one after the other, every tenth an elite, the boss last. This file starts and steps it.
/// </summary>
public sealed partial class Level
{
    public required Location location;
    public bool levelInProgress, levelFailed, levelObjectiveFulfilled;

    /// <summary>False if the player has returned to a level that was left halfway: the hero then keeps the wounds he had.</summary>
    public bool newLevel;

    /// <summary>The hero's shots in flight.</summary>
    public readonly List<Bullet> bulletObjects = new(Bullet.MostInFlight);

    // Checked only once per monster, because only a kill can unlock the alien.
    bool isAlienUnlocked;

    public void Load()
    {
        numberOfMonsters = location.numberOfMonsters;
        LoadMonsters();
        GenerateMonsterList();
        Bonuses.InitBonusObjectsForCurrentLevel();
        Inventory.ResetCollectedObjects();
    }

    public void Start()
    {
        newLevel = !(IsBounty && Inventory.lifeRatioSinglePlayerMode > 0 || IsInArena && Inventory.lifeRatioTournamentMode > 0);
        if (newLevel) Inventory.ResetLife();
        else if (IsBounty) Inventory.RestoreLifeInSinglePlayer();
        else Inventory.RestoreLifeInTournament();
        if (HuntRuleActive("limited_ammo")) Inventory.currentAmmo = (int)HuntValue("limited_ammo");

        (levelObjectiveFulfilled, levelInProgress) = (false, true);
        ReportStart();
    }

    public void Update(float delta)
    {
        if (levelFailed) return;
        if (IsBounty) Game.StageTime += delta;
        else if (IsHunt) UpdateHuntTime(delta);
        Inventory.Update(delta);

        if (levelObjectiveFulfilled && Bonuses.numberOfActiveBonusObjects == 0 && !Game.StartGameTutorialInProgress) return;
        UpdateMonster();
        UpdateBonusMonster(delta);
        UpdateBulletObjects(delta);
    }

    /// <summary>Ends the run, however far it has come. The player gets all rewards that are still on the ground.</summary>
    public void CleanupLevel()
    {
        // Not the monster at the cursor: when a boss is beaten, the cursor moves on while he is still falling.
        monsterOnStage?.CleanupMonster();
        CleanupBulletObjects();
        Bonuses.CollectAllBonusObjects();
        levelInProgress = false;
        Game.currentLevel = null;
        Scene.levelText.StopAnimation();
    }

    void UpdateHuntTime(float delta)
    {
        Hunts.fightTime += delta;
        if (!HuntRuleActive("boss_run")) return;

        Hunts.challengeCurrentTime += delta;
        if (Hunts.challengeCurrentTime <= HuntValue("boss_run")) return;
        FailLevel();
        Hunts.challengeCurrentTime = 0;
    }

    // A run without monsters counts as won, and so does one that was saved just after its boss was beaten.
    void UpdateMonster()
    {
        if (levelObjectiveFulfilled || monsterCursor < monsters.Count) return;
        if (!Game.StartGameTutorialInProgress || TutorialShowsMonster) FinishLevel();
    }

    internal static bool TutorialShowsMonster => Game.startGameTutorial?.GetCurrentTutorialMessage() == Tutorial.ShowMonster;

    void UpdateBonusMonster(float delta)
    {
        if (!isAlienUnlocked || levelObjectiveFulfilled || levelFailed || IsHunt) return;
        if (Game.bonusMonster.isAlive || Game.IsAnnouncingLevel) return;

        Game.timeToNextBonusMonster -= delta;
        if (Game.timeToNextBonusMonster > 0) return;
        Game.bonusMonster.Spawn();
        Game.timeToNextBonusMonster = Game.bonusMonsterFrequency;
    }

    void UpdateBulletObjects(float delta)
    {
        // A hit may end the level, which empties the list.
        for (var i = bulletObjects.Count - 1; i >= 0 && i < bulletObjects.Count; i--)
        {
            var bullet = bulletObjects[i];
            bullet.Update(delta);
            if (!bullet.ReachedTarget) continue;

            var (point, isAutoAttack) = (bullet.endPosition, bullet.IsAutoAttackBullet);
            bulletObjects.RemoveAt(i);
            bullet.Cleanup();
            LandShot(point, isAutoAttack);
        }
    }

    void LandShot(Vector2 point, bool isAutoAttack)
    {
        if (Game.bonusMonster.IsHit(point))
        {
            Game.bonusMonster.Hit(point);
        }
        else if (GetCurrentMonster() != null)
        {
            Scene.PlayHitEffect(point.X, point.Y);
            Game.hero.HitMonster(point, isAutoAttack);
        }
    }

    void CleanupBulletObjects()
    {
        foreach (var bullet in bulletObjects) bullet.Cleanup();
        bulletObjects.Clear();
    }
}
