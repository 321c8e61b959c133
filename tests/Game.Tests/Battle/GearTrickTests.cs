/*
 * Measures one value of the fight before and after an item gets a trick, and expects a change of
 * exactly Percent. The theory receives only the key of a trick; the table then supplies the mode,
 * the item type and a delegate that reads the live game. The mode has to be entered before the
 * first measurement, so that both measurements are taken under the same rules.
 */
namespace Vorniks.Tests;

/// <summary>Checks that each rare trick of gear adds exactly what its text says.</summary>
public sealed class GearTrickTests : HeroTest
{
    const int Percent = 5;

    /// <summary>For each trick: the mode in which it works, the type of item that has it, and the value that it changes.</summary>
    static readonly Dictionary<string, (GameMode Mode, ItemType Item, Func<double> Measure)> Tricks = new()
    {
        ["arenaDamageBosses"] = (GameMode.Tournament, ItemType.Weapon, () => Shot()),
        ["arenaAutoAttackValue"] = (GameMode.Tournament, ItemType.Robot, Bite),
        ["bossHuntLife"] = (GameMode.BossChallenge, ItemType.Armor, () => Inventory.totalLife),
        ["incrementalDmgBossHunt"] = (GameMode.BossChallenge, ItemType.Weapon, () => 1 / Shot() * Shot()),
        ["countCompanionBossHunt"] = (GameMode.BossChallenge, ItemType.Robot, () => 1 / Bite() * Bite()),
        ["rageCooldown"] = (GameMode.SinglePlayer, ItemType.Weapon, () => Rage.CooldownTime),
        ["focusCooldown"] = (GameMode.SinglePlayer, ItemType.Weapon, () => Focus.CooldownTime),
        ["nukeCooldown"] = (GameMode.SinglePlayer, ItemType.Weapon, () => Inventory.getNukeAbility().CooldownTime),
        ["overdriveCooldown"] = (GameMode.SinglePlayer, ItemType.Robot, () => Inventory.getAutoFireAbility().CooldownTime),
    };

    public static TheoryData<string> Ids => [.. Tricks.Keys];

    [Theory]
    [MemberData(nameof(Ids))]
    public void A_trick_gives_what_its_text_says(string id)
    {
        var (mode, kind, measure) = Tricks[id];
        Foe.monsterType = MonsterType.Boss;
        Game.bossChallengeLife = 1e7;
        if (mode == GameMode.Tournament) EnterArena("");
        if (mode == GameMode.BossChallenge) EnterHunt(new ChallengeModel());

        // Two of the measures strike twice: 1 / Shot() * Shot() runs from left to right and so
        // gives the second hit over the first, which is the growth within a streak.
        var before = measure();
        var item = Inventory.GetCurrentObjectOfType(kind)!;
        GivePerk(item, id, Inventory.allSkills[id].isSkillMultiplying ? Percent / 100.0 : Percent);
        Inventory.ForgetItemValues();
        // Abs lets one line serve gains and cuts: a cooldown that falls from 10 to 9.5 and a hit
        // that grows from 1 to 1.05 both come to 5.
        Assert.Equal(Percent, Math.Abs(measure() / before - 1) * 100, 1e-3);
        Assert.Contains($"{Percent}%", item.perks.Single().PerkInstanceDescription());
    }

    static double Bite() => TapsOf(() => Game.pet.HitMonster(Aim));
}
