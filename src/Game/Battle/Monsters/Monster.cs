using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

/// <summary>
/// One enemy of a run. Its view sets the pace: the blow lands, and the next monster comes, when an animation says so.
/// This chapter brings it on stage and lets it attack.
/// </summary>
public sealed partial class Monster : VKGameEntity, VKGraphicalObjectDelegate
{
    /// <summary>Seconds after which the fight goes on without an animation that has not reported its end.</summary>
    const double Patience = 10;

    const double SecondsToLive = 10, FirstAttackInTutorial = 5;

    /// <summary>The bounty level.</summary>
    public int monsterLevel;

    public MonsterType monsterType;
    public ElementType monsterElement;

    /// <summary>The element that the table gives its kind. It is shown, and counts for nothing in a fight.</summary>
    public ElementType kindElement;
    public string monsterID = "", backgroundFile = "";

    /// <summary>A key of the locale table.</summary>
    public string monsterName = "";

    /// <summary>Seconds until the next attack.</summary>
    public double currentTime;

    /// <summary>Seconds that the arena's rule "monster_die_timer" leaves it.</summary>
    public double dieTimer;

    /// <summary>Counted by the hero, for rules that let each blow hurt more.</summary>
    public int nbHitsDealt;

    Phase phase;
    double secondsInPhase;

    enum Phase { Absent, Spawning, Fighting, Dying, Beaten }

    /// <summary>Off stage: before it has come and after its death animation.</summary>
    public bool IsDead => phase is Phase.Absent or Phase.Beaten;

    /// <summary>While it comes and while it dies.</summary>
    public bool IsInitializing => phase is Phase.Spawning or Phase.Dying;

    /// <summary>Off stage because it was killed.</summary>
    public bool IsBeaten => phase == Phase.Beaten;

    /// <summary>Its fight is over, though it still stands or falls: the last hit kills in its next step.</summary>
    public bool IsFalling => phase == Phase.Dying || phase == Phase.Fighting && currentHealthPoints <= 0;

    public void LoadMonster(CSVData row)
    {
        monsterID = row.StringValue("index");
        monsterName = row.StringValue("monsterName");
        backgroundFile = row.StringValue("background");
        kindElement = InventoryManager.ElementTypeFromElementString(row.StringValue("element"));
        (bossLife, bossDamage) = (FactorIn("boss_life"), FactorIn("boss_damage"));

        // A kind without one is as strong as its bounty.
        double FactorIn(string column) => row.Cell(column) is double factor ? factor : 1;
    }

    public override void InitializeObject()
    {
        Enter(Phase.Absent);
        monsterLevel = 1;
        monsterType = MonsterType.Minion;
        isPoisoned = false;
        nbHitsDealt = 0;
    }

    /// <summary>Takes over the view that all monsters of its kind share.</summary>
    public void Show(VKGraphicalObject view)
    {
        GraphicalObject = view;
        view.InitGraphicalObject();
        (view.Object.Active, view.Paused) = (true, false);
    }

    public void Spawn()
    {
        currentHealthPoints = healthPoints;
        Enter(Phase.Spawning);
        graphicalObject?.ResetGraphicalObject();
        if (IsHunt) graphicalObject?.UpdateProgress(false);
        RunAnimation("spawn_animation");

        currentTime = Game.StartGameTutorialInProgress ? FirstAttackInTutorial : RollFirstAttack();
        dieTimer = SecondsToLive;
        stunTime = 0;
        nbHitsDealt = 0;
        regenTimer = 0;
        hasRegenStarted = false;
        Game.hero.ResetIncremental();
    }

    public override void Update(float delta)
    {
        if (phase == Phase.Absent || Game.currentLevel is { levelFailed: true }) return;
        if (!IsDead) UpdateTimers(delta);

        if (phase == Phase.Fighting)
        {
            UpdateLife(delta);
            if (currentHealthPoints <= 0) Die();
        }
        else if ((secondsInPhase += delta) > Patience)
        {
            if (phase == Phase.Spawning) SpawnAnimationFinished();
            else DieAnimationFinished();
        }
    }

    public void EventTriggered(string eventName)
    {
        if (eventName == "SHAKE")
        {
            Scene.PlayShakeScreenEffect();
            return;
        }
        if (IsFalling) return;
        Game.hero.Hit();
        Sound.PlayMonsterAttackSound(monsterType == MonsterType.Boss);
        currentTime = attackFrequency;
    }

    public void CompletedAnimation(string animationName)
    {
        if (animationName is "die_animation" or "die_final_animation")
        {
            if (phase == Phase.Dying) DieAnimationFinished();
            return;
        }
        if (animationName == "spawn_animation") SpawnAnimationFinished();
        if (!IsDead && animationName != "idle_animation") RunAnimation("idle_animation");
    }

    public void SpawnAnimationFinished()
    {
        if (phase == Phase.Spawning) Enter(Phase.Fighting);
    }

    public void RunAnimation(string name) => graphicalObject?.PlayAnimation(name);

    /// <summary>Takes it off stage.</summary>
    public void CleanupMonster()
    {
        EndStun();
        isPoisoned = false;
        Enter(Phase.Absent);
        graphicalObject?.CleanupGraphicalObject();
        graphicalObject?.Object.Active = false;
    }

    // Monsters far above the hero's strength sometimes strike at once, so that killing them quickly is no safe way through.
    double RollFirstAttack()
    {
        if (IsDuel || Game.BountyLevel < 3) return attackFrequency;
        var wait = Chance.Rules.Range(0, (float)attackFrequency / 2);
        if (Game.evolutionStage < 2) return wait;

        var (blow, life) = (damagePerHit, Inventory.totalLife);
        return Rolls(blow > 50 * life ? 25 : blow > 10 * life ? 15 : 5) ? 0 : wait;
    }

    void UpdateTimers(float delta)
    {
        if (IsMonsterStunned())
        {
            stunTime -= delta;
            StartStunAnimation();
            return;
        }
        StopStunAnimation();

        if ((currentTime -= delta) <= 0)
        {
            var sparesBeginner = Game.StartGameTutorialInProgress && Inventory.GetHeroHealthRatio() < 50;
            if (!sparesBeginner) RunAnimation("attack_animation");
            currentTime = attackFrequency;
        }
        if (RuleActive("monster_die_timer") && (dieTimer -= delta) <= 0) currentHealthPoints = 0;
    }

    void Enter(Phase next) => (phase, secondsInPhase) = (next, 0);
}
