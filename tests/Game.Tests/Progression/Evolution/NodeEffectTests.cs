namespace Vorniks.Tests;

/// <summary>Checks that every node of the table does what its text says when it has all its points.</summary>
public sealed class NodeEffectTests : EffectTest
{
    public static TheoryData<string> Nodes =>
        [.. CSVReadAction.FromResource("GameDesign/evoSkillTree").data.Select(row => row.StringValue("name"))];

    static Ability Rage => Inventory.getExtraDPTAbility();

    [Theory]
    [MemberData(nameof(Nodes))]
    public void A_node_keeps_its_promise(string name)
    {
        var node = Node(name);
        Promised = node.initialValue + node.increment * (node.levels - 1);
        Give = () =>
        {
            node.Unlock();
            while (!node.IsFull) node.AddPoint();
        };
        Meet();
        AssertKeepsPromise(node.parentTree.type switch
        {
            ESTree.Gunslinger => MeasureGunslinger(name),
            ESTree.AutoFire => MeasureAutoFire(name),
            _ => MeasureSupport(name),
        });
        if (node.levels > 1) Assert.Contains(FormattableString.Invariant($"{Math.Round(Promised, 4)}"), node.GetDescription());
    }

    double MeasureGunslinger(string name)
    {
        if (name != "Thunderbolt") Learn("Thunderbolt", 100);
        if (name is "Razor's Edge" or "Adrenaline") Grant("incrementalDamage=1");
        return name switch
        {
            "Thunderbolt" => Adds(() => Damage(Hero.HitWithThunderbolt)) / Hero.CalculateCriticalDamage(autoAttack: false) * 100,
            "Lightning Storm" => -Adds(() => Hero.GetThunderboltCharges()),
            "Bloodlust" => Adds(() => After(() => Hero.thunderboltCounter = 0, () => Kill(HitType.Normal), () => Hero.thunderboltCounter)),
            "Concussive Bolt" => AddsChance(() => Stuns(Hero.HitWithThunderbolt)),
            "Jolt into Focus" => AddsChance(() => Halves(Inventory.getExtraCCAbility(), Strike)),
            "On Steroids" => AddsChance(() => After(() => Hero.onSteroidsTimer = 0, Strike, () => Hero.onSteroidsTimer) > 0),
            "Performance Enhancers" => Adds(Hero.GetOnSteroidsDuration),
            "Improved Concussive" => Becomes(() => After(() => Learn("Concussive Bolt", 100), Strike, () => Foe.stunTime)),
            "Last Stand" => StartsBelow(Hero.IsCriticalHit),
            "Heightened Senses" => StartsBelow(Hero.IsDodge),
            "Berserk" => PercentMore(() => During(Inventory.getExtraCCAbility(), () => Hero.CalculateDamage(autoAttack: false))),
            "Self Restrain" => Becomes(Hero.GetMinBerserkHealthRatio),
            "Razor's Edge" => PercentMore(() => AtLife(0, () => Hero.CalculateDamage(autoAttack: false))) / 100,
            "Adrenaline" => Adds(() => AtLife(99, SecondHitOfStreak)),
            "Short fuse" => Enables(() => Halves(Rage, () => During(Inventory.getShieldAbility(), () => 0))),
            "Golden Rage" => PercentMore(() => During(Rage, () => Game.MonsterGoldBonus)),
            _ => double.NaN,
        };
    }

    double MeasureAutoFire(string name)
    {
        if (name != "Thorns") GoIdle();
        if (name is "Jeweler" or "Sage" or "Smith") Learn("Auto Play");
        return name switch
        {
            "Thorns" => Adds(ThornsOnceIdle) / Game.currentTapDamage * 100,
            "Neurotoxin" => AddsChance(() => Stuns(IdleMode.Instance.OnHeroHit)),
            "Venom" => AddsChance(() => Poisons(IdleMode.Instance.OnHeroHit)),
            "Endurance" => AddsChance(() => Halves(Inventory.getHealAbility(), TakeBlow)),
            "Absorbtion" => HealsAfterDodging(),
            "Auto Play" => Becomes(() => AutoPlayed(() => Weapon.tier)),
            "Jeweler" => Enables(() => After(() => Stack(1, 3), Game.AutoPlay, () => AutoPlayed(() => Weapon.gems[0]?.level ?? 0)) == 2),
            "Sage" => Enables(() => After(() => Inventory.skillPoints = 5, Game.AutoPlay, () => Inventory.skillPoints) == 0),
            "Smith" => Becomes(() => AutoPlayed(() => Inventory.weapons.Max(weapon => weapon.currentLevel > 1 ? weapon.tier : 0))),
            "Looting" => PercentMore(() => GoldFrom(() => Kill(HitType.Pet))),
            "Inspiration" => Adds(() => Damage(() => Game.pet.HitMonster(default))) / Game.currentTapDamage * 100,
            "Mitosis" => PercentMore(() => After(TakeBlow, Inventory.ResetLife, () => Inventory.totalLife)),
            "Phasing" => AddsChance(Game.ShouldSkipLevel),
            "Preparation" => AddsChance(() => Halves(Inventory.getShieldAbility(), Strike)),
            "Feeding frenzy" => Adds(() => Shortens(Inventory.getAutoFireAbility(), () => Kill(HitType.Pet))),
            "Wizard" => Enables(UsesAnAbility),
            _ => double.NaN,
        };
    }

    double MeasureSupport(string name)
    {
        Game.BountyLevel = 20;
        if (Node(name).isGuildSkill) JoinGuild();
        if (name is "Calling all Nukes" or "Terror" or "Treasurer") EnterArena();
        if (name is "Standard Bearer" or "Trainer" or "Warlock") MeetGuildBoss();
        return name switch
        {
            "Login Bonus" => Adds(ShardsAfterAWeek),
            "Levitate" => Adds(LevelsAfterAWeek),
            "Return Push" => Adds(() => After(() => Game.dailyBonusesNextDate = default, Game.CheckDailyBonuses, PushedSeconds)),
            "Shard hunter" => PercentMore(() => Bonuses.GetShardsValueForChestType(BonusType.LegendaryChest, 0)),
            "Calling all Nukes" => Adds(() => Shortens(Inventory.getNukeAbility(), () => Kill(HitType.Normal))),
            "Standard Bearer" => PercentMore(() => Game.currentTapDamage),
            "Trainer" => Adds(SecondBlowOfMinion),
            "Accelerator" => -PercentMore(() => Rage.CooldownTime),
            "Reduced Reroll cost" => -PercentMore(() => BlessingManager.GetBlessingShardPrice(BlessingData.Type.Epic, 3, isReroll: true)),
            "Terror" => -Adds(MonstersInArena),
            "Double kill" => AddsChance(() => Skipped(wasOneShotKill: false) == 1),
            "Treasurer" => PercentMore(() => Meet().RollGoldValue()),
            "Warlock" => PercentMore(() => Rage.DurationTime),
            "Resurrector" => AddsChance(Hero.IsRevive),
            "Alpha" => Adds(() => Modifiers.NodeValue("Alpha")),
            "Nemesis" => AddsChance(() => Skipped(wasOneShotKill: true) == 2),
            _ => double.NaN,
        };
    }

    static void JoinGuild() => Guilds.activeGuild = new() { guildEvolutionBonuses = [] };

    static double After(Action first, Action second, Func<double> read)
    {
        first();
        second();
        return read();
    }

    static double During(Ability ability, Func<double> read)
    {
        (ability.IsActive, ability.currentStackSize) = (false, 1);
        ability.IsActive = true;
        return read();
    }

    static double AtLife(double percent, Func<double> read)
    {
        Inventory.currentLife = Inventory.totalLife * percent / 100;
        return read();
    }

    static void Strike() => Damage(Hero.HitWithThunderbolt);

    static void TakeBlow() => Damage(IdleMode.Instance.OnHeroHit);

    // Returns the percentage of life below which something starts to happen. The chance is one percent for each of the node's points.
    double StartsBelow(Func<bool> happens)
    {
        Game.initialCriticalChance = 0;
        Give();
        int Count(double life) => (int)AtLife(life, () => Enumerable.Range(0, 5000).Count(_ => happens()));
        Assert.InRange(Count(1), 400, 600);
        return Enumerable.Range(1, 99).First(life => Count(life + .5) == 0);
    }

    /// <summary>Returns by how many percent the second hit of a streak exceeds a hit without a streak.</summary>
    static double SecondHitOfStreak()
    {
        (Game.initialCriticalChance, Hero.consecutiveHitsWeapon) = (0, 1);
        return (Damage(Shoot) / Hero.CalculateDamage(autoAttack: false) - 1) * 100;
    }

    static double SecondBlowOfMinion()
    {
        if (Modifiers.SkillValue("countCompanion") == 0) Grant("countCompanion=1");
        Hero.consecutiveHitsMinion = 1;
        return (Damage(() => Game.pet.HitMonster(default)) / Game.currentAutoAttackDamage - 1) * 100;
    }

    double HealsAfterDodging()
    {
        Grant("dodgeChance=100");
        return AddsChance(() => AtLife(50, LifeAfterBlow) == Inventory.totalLife) / Hero.GetDodgeChance() * 100;
    }

    static double AutoPlayed(Func<double> read)
    {
        for (var tier = 1; tier <= Game.maxTier; tier++) Own($"Fire Weapon {tier}");
        Array.Fill(Inventory.maxUnlockedTiers, Game.maxTier);
        Inventory.totalGold = 1e60;
        Game.AutoPlay();
        return read();
    }

    static bool UsesAnAbility()
    {
        Grant("Rage=1");
        Meet(level: 40);
        Game.AutoPlayActivateAbilities();
        return Inventory.abilities.Any(ability => ability.IsActive);
    }

    static double ThornsOnceIdle()
    {
        IdleMode.Instance.Update(21);
        return Damage(IdleMode.Instance.OnHeroHit);
    }

    static double LifeAfterBlow()
    {
        Hero.Hit();
        return Inventory.currentLife;
    }

    static double MonstersInArena()
    {
        Game.currentTournamentLocation = null;
        Game.GenerateTournamentLocation();
        return Game.currentTournamentLocation!.numberOfMonsters;
    }

    static double PushedSeconds() => Game.IsReturnPushActive() ? Game.returnPushTimeRemaining : 0;

    static double ShardsAfterAWeek()
    {
        Game.minimizeDate = Clock.UtcNow.AddDays(-7);
        Game.GetEnergyAndShardsBonusForMinimizedTime(out _, out var shards);
        return shards;
    }

    static double LevelsAfterAWeek()
    {
        (Inventory.doublePowerCount, Game.minimizeDateForOfflineProgress) = (400, Clock.UtcNow.AddDays(-7));
        Inventory.ForgetItemValues();
        return Game.GetOfflineProgressLevels();
    }
}
