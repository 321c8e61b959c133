using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

/// <summary>
/// One enemy of a run. Its animations set the pace: they decide when a blow lands and when the next monster comes. This file brings the
/// monster on stage and lets it attack.
/// </summary>
public sealed partial class Monster : VKGameEntity, VKGraphicalObjectDelegate
{
    /// <summary>Seconds after which the fight goes on even if an animation has not reported its end.</summary>
    const double Patience = 10;

    const double SecondsToLive = 10, FirstAttackInTutorial = 5;

    /// <summary>The bounty level.</summary>
    public int monsterLevel;

    public MonsterType monsterType;
    public ElementType monsterElement;

    /// <summary>The element of this kind of monster, from the table. It is only shown, and has no effect in a fight.</summary>
    public ElementType kindElement;
    public string monsterID = "", backgroundFile = "";

    /// <summary>A key of the locale table.</summary>
    public string monsterName = "";

    /// <summary>Seconds until the next attack.</summary>
    public double currentTime;

    /// <summary>Seconds until the monster dies by itself, under the arena's rule "monster_die_timer".</summary>
    public double dieTimer;

    /// <summary>Counts the blows for rules that make each one stronger than the last. The hero updates it.</summary>
    public int nbHitsDealt;

    Phase phase;
    double secondsInPhase;

    enum Phase { Absent, Spawning, Fighting, Dying, Beaten }

    /// <summary>True while the monster is off stage: before it appears, and after its death animation.</summary>
    public bool IsDead => phase is Phase.Absent or Phase.Beaten;

    /// <summary>True while the monster is appearing or dying.</summary>
    public bool IsInitializing => phase is Phase.Spawning or Phase.Dying;

    /// <summary>True if the monster is off stage because it was killed.</summary>
    public bool IsBeaten => phase == Phase.Beaten;

    /// <summary>True from the deadly hit until the end of the death animation. The monster starts to fall only in its next step.</summary>
    public bool IsFalling => phase == Phase.Dying || phase == Phase.Fighting && currentHealthPoints <= 0;

    public void LoadMonster(CSVData row)
    {
        monsterID = row.StringValue("index");
        monsterName = row.StringValue("monsterName");
        backgroundFile = row.StringValue("background");
        kindElement = InventoryManager.ElementTypeFromElementString(row.StringValue("element"));
        (bossLife, bossDamage) = (FactorIn("boss_life"), FactorIn("boss_damage"));

        // Monsters without a factor in the table are as strong as their bounty level says.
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

    /// <summary>Takes over the view, which is shared by all monsters of the same kind.</summary>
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

    /// <summary>Takes the monster off stage.</summary>
    public void CleanupMonster()
    {
        EndStun();
        isPoisoned = false;
        Enter(Phase.Absent);
        graphicalObject?.CleanupGraphicalObject();
        graphicalObject?.Object.Active = false;
    }

    // From stage 2 on, monsters sometimes strike at once, most often those that are far too strong for the hero. Otherwise, players could
    // rely on killing them first.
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
