namespace Vorniks.Tests;

/// <summary>Checks that every row of the blessings table, as a legendary blessing, does what its text says.</summary>
public sealed class BlessingEffectTests : EffectTest
{
    public static IEnumerable<object[]> Rows => CSVReadAction.FromResource("GameDesign/blessings").data
        .Select(row => (object[])[row.StringValue("Blessing"), !row.BoolValue("while_equipped")]);

    static Ability Rage => Inventory.getExtraDPTAbility();

    [Theory]
    [MemberData(nameof(Rows))]
    public void A_blessing_keeps_its_promise(string id, bool isGlobal)
    {
        var blessing = Blessing.Find(id, BlessingData.Type.Legendary, isGlobal)!;
        Promised = blessing.Value * (blessing.data.skill.isSkillMultiplying ? 100 : 1);

        // A global blessing must also work on an item that is not worn.
        Give = () => (isGlobal ? Own("Dark Weapon 2") : Weapon).SetBlessing(blessing, sendNotification: true);
        Meet();
        AssertKeepsPromise(Measure(id));
        Assert.Contains(FormattableString.Invariant($"{Math.Round(Promised, 4)}"), blessing.GetEffectDescription());
    }

    double Measure(string id)
    {
        Game.initialCriticalChance = 0;
        if (id == "arenaDmg") EnterArena();
        if (id == "bossHuntDmg") MeetGuildBoss();
        if (id == "damageBosses") Meet(monsters: 1);
        if (id == "rageGold") Rage.IsActive = true;
        if (id == "monsterGoldDuringShield") Inventory.getShieldAbility().IsActive = true;
        if (id == "setBonus") Armor.itemElement = Minion.itemElement = Weapon.itemElement = ElementType.Fire;
        foreach (var element in Enum.GetValues<ElementType>())
            if (id.Equals(InventoryManager.ElementStringFromElementType(element) + "Bonus", StringComparison.OrdinalIgnoreCase))
            {
                Weapon.itemElement = element;
                return PercentMore(() => Game.currentTapDamage);
            }

        return id switch
        {
            "tapDamageValue" or "arenaDmg" or "bossHuntDmg" or "setBonus" => PercentMore(() => Game.currentTapDamage),
            "lifeValue" => PercentMore(() => Game.currentTotalLife),
            "autoAttackValue" => PercentMore(() => Game.currentAutoAttackDamage),
            "critDmg" or "critDmgEquipped" => PercentMore(() => Hero.CalculateCriticalDamage(autoAttack: false)),
            "midasEquipped" => PercentMore(() => Game.MonsterGoldBonus),
            "idleGold" => PercentMore(() => Game.GetBonusForMinimizedTime(Clock.UtcNow.AddHours(-8))),
            "regenerateLife" => Adds(() => Game.currentRegenPercentIncrease),
            "critChance" => AddsChance(Hero.IsCriticalHit),
            "dodgeChance" => AddsChance(Hero.IsDodge),
            "autoAttackSpeedPercentile" => PercentMore(() => 1 / Game.currentAutoAttackInterval),
            "bossDropsGem" => GemsFromElites(),
            "energyBoost" => PercentMore(() => Bonuses.GetEnergyValueForChestType(BonusType.ArenaGoldChest)),
            "petTapAttack" => AddsChance(PetJoinsIn),
            "damageBosses" => PercentMore(() => Damage(Shoot)),
            "nukeValue" => PercentMore(Hero.GetNukeValue),
            "rageValue" => PercentMore(() => Inventory.getExtraDPTAbility().ExtraDPTModifier),
            "overdriveValue" => PercentMore(() => Inventory.getAutoFireAbility().OverdriveSpeedMultiplier),
            "stunOnTap" => AddsChance(() => Stuns(Shoot)),
            "minionPoisonChance" => AddsChance(() => Poisons(() => Game.pet.HitMonster(default))),
            "doubleKill" => AddsChance(() => Skipped(wasOneShotKill: false) == 1),
            "revive" => AddsChance(Hero.IsRevive),
            "killingBlow" => Adds(Hero.GetKillingBlowChance),
            "ultimateCooldowns_02" => -PercentMore(() => Rage.CooldownTime),
            "chanceFor10xGold" => TenfoldGold(),
            "monsterGoldDuringShield" => PercentMore(() => Game.MonsterGoldBonus) / 100,
            "rageGold" => PercentMore(() => Game.MonsterGoldBonus) / 100 + 1,
            _ => double.NaN,
        };
    }

    static bool PetJoinsIn()
    {
        var damage = Damage(() =>
        {
            Scene.OnPointerClick(new Touch());
            Game.pet.Attack(default);
        });
        Game.pet.InitializeObject();
        return Foe.lastHit == HitType.Pet && damage > 0;
    }

    double TenfoldGold()
    {
        Game.BountyLevel = 20;
        var usual = Foe.RollGoldValue();
        return AddsChance(() => Foe.RollGoldValue() > 5 * usual);
    }

    double GemsFromElites() => AddsChance(() =>
    {
        var gems = Inventory.gems.Sum(gem => gem.stackSize);
        GoldFrom(() => Kill(HitType.Normal, index: Game.nbMonstersInDisplayLevel - 1));
        return Inventory.gems.Sum(gem => gem.stackSize) > gems;
    });
}
