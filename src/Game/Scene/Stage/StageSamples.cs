/*
 * Stages short fights for the sample viewer. Most samples call Fight, which starts a game, waits
 * for the first monster, swaps it for the wanted one through Replace and starts KeepBothAlive, so
 * that neither side dies. The sample then triggers its effect and often plays on for a moment to
 * show it. GuildBoss sets up a hunt instead and calls Replace itself. The samples work on the
 * shared game state, so the setup must come before the effect.
 */
namespace Vorniks;

/// <summary>Fights that nobody wins, each of which shows one effect. Watch them as short films: <c>look "Stage*" --frames 8</c>.</summary>
static class StageSamples
{
    /// <summary>
    /// Looks up the current monster on each use, so after Replace has filled the slot, it gives the
    /// new monster.
    /// </summary>
    static Monster Monster => Game.currentLevel!.GetCurrentMonster()!;

    /// <summary>
    /// The last number is in time steps: 3 steps per tap give 20 taps a second, and 10 steps give
    /// 6, at 60 steps a second.
    /// </summary>
    [Sample("Stage: 20 taps a second", "Fire", 3)]
    [Sample("Stage: 6 taps a second", "Water", 10)]
    static void Tapping(Headless game, string element, int stepsPerTap)
    {
        Fight(game, "dragon", items: [($"{element} Weapon 1", 20)]);
        Scene.StartRoutine(Taps(stepsPerTap));
        game.Play(seconds: 2);
    }

    [Sample("Stage: an elite comes", "raptor", MonsterType.Elite)]
    [Sample("Stage: a boss comes", "Slagheart", MonsterType.Boss)]
    static void Arrival(Headless game, string id, MonsterType rank)
    {
        // There is no wait here, because the arrival itself is what the sample shows.
        Fight(game, id, rank, waits: false);
        game.Play(seconds: .8);
    }

    [Sample("Stage: a monster dies", "grunt", MonsterType.Minion, .65)]
    [Sample("Stage: a boss dies", "Slagheart", MonsterType.Boss, .1)]
    static void Death(Headless game, string id, MonsterType rank, double seconds)
    {
        Fight(game, id, rank);
        // KeepBothAlive must stop first, or it would set the health back to 1e9 in the next frame.
        Scene.StopAllRoutines();
        Monster.currentHealthPoints = 0;
        game.Play(seconds);
    }

    [Sample("Stage: ability heal", 1)]
    [Sample("Stage: ability rage", 2)]
    [Sample("Stage: ability focus", 3)]
    [Sample("Stage: ability shield", 4)]
    [Sample("Stage: ability overdrive", 5)]
    static void Ability(Headless game, int index)
    {
        Fight(game, "cobra");
        // Healing is shown by the hero's animation alone; the other numbers are indexes into the
        // abilities.
        if (index == 1) Game.hero.GraphicalObject!.PlayAnimation("heal_animation");
        else Inventory.abilities[index].IsInstantActive = true;
        game.Play(seconds: .3);
    }

    [Sample("Stage: ability nuke")]
    static void Nuke(Headless game)
    {
        Fight(game, "cobra");
        Scene.PlayNukeEffect();
    }

    [Sample("Stage: legendary gear")]
    static void Legendary(Headless game)
    {
        Fight(game, "king", MonsterType.Boss, [("Fire Weapon 5", 1), ("Dark Armor 5", 1), ("Water Minion 5", 1)]);
        // The items must be legendary before the hero and the pet are refreshed below, because the
        // views take their look from them then.
        Inventory.currentWeapon.isLegendary = Inventory.currentArmor.isLegendary = Inventory.currentRobot.isLegendary = true;
        Game.hero.UpdateCurrentEquipment();
        Game.LoadPet();
        Game.pet.GraphicalObject!.Paused = false;
        game.Play(seconds: 1);
    }

    [Sample("Stage: stun, thorns and words")]
    static void Ailments(Headless game)
    {
        Fight(game, "Trencher");
        EffectManager.Instance!.SpawnStunAnimation(Monster);
        // A second Thorns is created beside the scene's own, under the same parent, so it appears
        // at the monster's spot.
        var thorns = Templates.Instantiate<Thorns>(Scene.thorns.Object.Parent);
        thorns.Object.Active = true;
        thorns.OnThornsDamage();
        DamageText.Show(0, HitType.Stun);
        DamageText.Show(999.99e18, HitType.Thunderbolt);
        DamageText.ShowOnHero(0, HitType.Dodge);
        Scene.PlayThunderboltEffect();
    }

    [Sample("Stage: the elder evolves the hero")]
    static void Elder(Headless game)
    {
        Fight(game, "grunt");
        // The monster is cleared away before the elder, who is loaded inactive, is switched on.
        Monster.CleanupMonster();
        var elder = Game.prestigeCharacter!.GraphicalObject!;
        elder.Object.Active = true;
        elder.PlayAnimation("evolution");
        game.Play(seconds: 1.5);
    }

    [Sample("Stage: guild boss", "the_iron_king", 4)]
    [Sample("Stage: guild boss, worn down", "the_tin_admiral", 1)]
    static void GuildBoss(Headless game, string id, int livesLeft)
    {
        A.Player(level: 30).Plays();
        // The hunt's state must be in place before PlayBossChallenge starts the mode.
        Hunts.activeChallenge = new() { bossLife = 600, heroLife = 600 };
        Hunts.currentBossHunt = new() { status = BossHuntStatus.Active, totalLives = 4, livesLeft = livesLeft };
        Game.PlayBossChallenge();
        Replace(id, MonsterType.Boss);
        game.Play(seconds: 2);
    }

    /// <summary>
    /// Leaves a running fight against the given monster. With waits set, 1.6 more seconds pass, so
    /// that the sample starts after the arrival.
    /// </summary>
    static void Fight(Headless game, string id, MonsterType rank = MonsterType.Minion, (string, int)[]? items = null, bool waits = true)
    {
        A.Player(items: items).Plays();
        // Replace needs a current monster to clean up, so the game runs until one is alive and
        // initialized.
        game.PlayUntil(() => Monster is { IsDead: false, IsInitializing: false });
        Replace(id, rank);
        Scene.StartRoutine(KeepBothAlive());
        if (waits) game.Play(seconds: 1.6);
    }

    /// <summary>
    /// The order matters: the old monster is cleaned up while it still holds the slot, and from the
    /// next line on, Monster means the new one. Its rank must be set before the refresh, which
    /// chooses the health bar and the boss text by it.
    /// </summary>
    static void Replace(string id, MonsterType rank)
    {
        Monster.CleanupMonster();
        Game.currentLevel!.monsters[Game.currentLevel.monsterCursor] = new();
        Monster.LoadMonster(Game.MonsterRow(id)!);
        Monster.Show(Scene.GetMonsterView(id)!);
        Monster.monsterType = rank;
        Monster.Spawn();
        Scene.RefreshMonsterGraphicalObject();
    }

    static IEnumerator<Wait> KeepBothAlive()
    {
        // Keeps hold of the monster that is current when the routine starts. ResetLife is the
        // loop's step, so it first runs one frame after the monster's health is set.
        for (var monster = Monster; ; Inventory.ResetLife())
        {
            monster.currentHealthPoints = 1e9;
            yield return Wait.NextFrame;
        }
    }

    static IEnumerator<Wait> Taps(int steps)
    {
        while (true)
        {
            // The aim is scattered .5 to each side and 1.5 to 3.5 units above the monster's spot,
            // so that the shots land on its body.
            var aim = new Vector2(Chance.Looks.Range(-.5f, .5f), Chance.Looks.Range(1.5f, 3.5f));
            Game.hero.Attack(Scene.GetMonsterPosition() + aim, track: true, autoAttack: false);
            yield return Wait.Seconds(steps * Time.Step);
        }
    }
}
