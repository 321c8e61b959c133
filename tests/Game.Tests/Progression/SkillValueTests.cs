/*
 * Checks how skill points, perks and the game mode turn into numbers, without any screen. The
 * tests share the state of Inventory and Game: they write points, perks and credits into it, then
 * read skill values back or call the methods that spend and return points. Assign fills the
 * branches directly, so that a test can start from any count.
 */
namespace Vorniks.Tests;

public sealed class SkillValueTests : FormulaTest
{
    /// <summary>
    /// Sources of arenaDmg multiply, each as one plus its value: 1.5 * 2 * 1.2 = 3.6. Those of
    /// arenaMidas add up: 5 + 3 + 2 = 10. Without any source, the first rests at 1 and the second
    /// at 0.
    /// </summary>
    [Theory]
    [InlineData("arenaDmg", 0.5, 1.0, 0.2, 1, 3.6)]
    [InlineData("arenaMidas", 5, 3, 2, 0, 10)]
    public void Tree_and_perks_multiply_or_add_up(string id, double inTree, double perk, double laterPerk, double neutral, double total)
    {
        var (skill, weapon) = (Inventory.allSkills[id], Inventory.currentWeapon);
        skill.AddSkillEntryInTree(new(skill, SkillType.Defense, 1, inTree, pointsToUnlock: 4));
        GivePerk(weapon, id, perk, unlockLevel: 2);
        GivePerk(weapon, id, laterPerk, unlockLevel: 6);
        // Nine points in each of the other branches do not help the defense entry, which still
        // lacks one of its four.
        Assign(9, 3, 9);
        Assert.Equal((neutral, 1, false), (skill.value, skill.GetNumberOfPointsToUnlock(), skill.IsSkillUnlockedInTree()));

        Assign(0, 4, 0);
        weapon.currentLevel = 6;
        Assert.Equal(total, skill.value, 12);
        Assert.Equal(2, weapon.GetNumberOfUnlockedPerks());
    }

    /// <summary>
    /// If the perk is local, the worn weapon gets its own 1 and the spare its own 10. Otherwise
    /// both get 1 + 10 = 11, although the spare is not worn. The 100 of the water weapon is in no
    /// total.
    /// </summary>
    [Theory]
    [InlineData(true, 1, 10)]
    [InlineData(false, 11, 11)]
    public void A_local_perk_counts_only_for_its_own_item(bool isLocal, double asWorn, double asSeenBySpare)
    {
        var spare = Own("Fire Weapon 1");
        var skill = GivePerk(Inventory.currentWeapon, "arenaMidas", 1);
        GivePerk(spare, "arenaMidas", 10);
        GivePerk(Item("Water Weapon 1"), "arenaMidas", 100);
        skill.isSkillLocal = isLocal;
        Assert.Equal((asWorn, asSeenBySpare), (skill.value, skill.valueForItem(spare)));
    }

    [Fact]
    public void Both_damage_branches_feed_one_bonus_which_rests_in_hunts_and_tournaments()
    {
        var (attack, weapon) = (Inventory.allSkills["Attack"], Inventory.currentWeapon);
        Assign(3, 2, 1);
        // Points of both damage branches compound: 1.1 to the power of 3 + 1, less 1, is 0.4641.
        // Here value is the gain alone, while valueForItem is the whole factor, 1.1 * 1.1 = 1.21
        // for two defense points.
        Assert.Equal(0.4641, attack.value, 6);
        Assert.Equal(0.4641, Inventory.allSkills["AutoAttack"].value, 6);
        Assert.Equal(1.21, Inventory.allSkills["Defense"].valueForItem(weapon), 6);

        BeginHunt();
        Assert.Equal((0d, 1d), (attack.value, attack.valueForItem(weapon)));
        // The hunt has to end first, so that the zero below comes from the tournament alone.
        EndHunt();
        Game.currentGameMode = GameMode.Tournament;
        Assert.Equal(0, attack.value);
    }

    /// <summary>
    /// At a limit of 30, the 30th point still fits, but the 31st stays in the pool until the other
    /// branches have 30 too. A negative pool spends nothing.
    /// </summary>
    [Theory]
    [InlineData(1, 29, 12, 30, 0)]
    [InlineData(1, 30, 12, 30, 1)]
    [InlineData(1, 30, 30, 31, 0)]
    [InlineData(-2, 3, 0, 3, 0)]
    public void A_complete_branch_waits_for_the_others(int pool, int attack, int others, int attackAfter, int poolAfter)
    {
        Game.maxNumberSkillPoints = 30;
        Assign(attack, others, others);
        Inventory.skillPoints = pool;
        Inventory.AssignSkillPointOnSkillType(SkillType.Attack, silent: true);
        Assert.Equal((attackAfter, poolAfter), (Inventory.PointsIn(SkillType.Attack), Inventory.skillPoints.Get()));
    }

    [Fact]
    public void A_point_that_reaches_an_entry_announces_it_and_life_keeps_its_share()
    {
        var (life, heard) = (Inventory.totalLife, Hear("skillUnlocked", "skillPointsChanged"));
        (Inventory.skillPoints, Inventory.currentLife) = (2, life / 2);
        Inventory.AssignSkillPointOnSkillType(SkillType.Defense, silent: false);
        Inventory.AssignSkillPointOnSkillType(SkillType.Defense, silent: false);

        // Life was half of the old total, and two points raise it by 1.1 * 1.1: 0.5 * 1.21 =
        // 0.605.
        Assert.Equal(0.605, Inventory.currentLife / life, 6);
        // The first point already reaches the root of the branch, which is announced before the
        // change of points. The second reaches nothing new.
        Assert.Equal(["skillUnlocked", "skillPointsChanged", "skillPointsChanged"], Names(heard));
        Assert.Same(Inventory.skillTree[(int)SkillType.Defense][0], heard[0].sender);
    }

    /// <summary>
    /// 150 points cost 750 credits, and 300 cost 1000 instead of 1500. With 999 credits nothing is
    /// taken back, and the credits stay.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 7, 0)]
    [InlineData(50, 750, 157, 0)]
    [InlineData(100, 1200, 307, 200)]
    [InlineData(100, 999, 7, 999)]
    public void Taking_points_back_costs_five_credits_each_up_to_a_thousand(int perBranch, double credits, int pool, double creditsLeft)
    {
        Assign(perBranch, perBranch, perBranch);
        (Inventory.skillPoints, Inventory.totalCredits) = (7, credits);
        Inventory.ResetSkillPoints();
        Assert.Equal((pool, creditsLeft), (Inventory.skillPoints.Get(), Inventory.totalCredits.Get()));
        Assert.Equal(7 + 3 * perBranch, Inventory.GetTotalNumberOfSkillPoints());
    }

    [Fact]
    public void Every_branch_rises_from_its_root_to_the_same_top()
    {
        foreach (var branch in Inventory.skillTree)
        {
            Assert.True(branch[0].skill.isSkillBonusValue);
            Assert.Equal(Enumerable.Range(0, branch.Count), branch.Select(entry => entry.skillIndex));
            Assert.Equal(Game.maxNumberSkillPoints, branch[^1].pointsToUnlock);
        }
    }

    [Fact]
    public void What_the_battle_asks_in_every_frame_makes_no_garbage()
    {
        var skills = Inventory.allSkills.Values.ToArray();
        GivePerk(Inventory.currentWeapon, "critChance", 1);
        Assign(40, 40, 40);
        // The rounds before the measurement absorb whatever is allocated only in the first calls.
        for (var i = 0; i < 100; i++) Ask();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Ask();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Ask()
        {
            foreach (var skill in skills) _ = (skill.value, skill.IsSkillUnlockedInTree());
            _ = (Inventory.IsFuseUnlocked(), Inventory.IsSetEquipped(), Inventory.currentWeapon.GetSpecialGemIncrease());
            _ = Inventory.GetNumberOfPossibleUpgradesOfType(ItemType.Weapon);
        }
    }

    static void Assign(params int[] points)
    {
        // This goes around the pool and the limit of AssignSkillPointOnSkillType. The order is
        // that of SkillType, with Attack first and Defense second.
        for (var branch = 0; branch < points.Length; branch++) Inventory.skillPointsAssigned[branch] = points[branch];
    }
}
