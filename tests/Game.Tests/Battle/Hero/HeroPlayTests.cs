/*
 * Drives the fight through screen taps and the running game, so input, bullets, animations and
 * timers all take part. The constructor makes the abilities usable and sets the attack timers of
 * monster and pet to 1000, which keeps both from striking; a test that wants a blow sets the
 * monster's timer to 0. Damage is read as the monster's loss in plain taps over a stretch of play.
 * Whatever replaces the monster also brings new timers and life, which must then be set again.
 */
namespace Vorniks.Tests;

/// <summary>Tests the hero as the player experiences him, through taps on the screen and time passing.</summary>
public sealed class HeroPlayTests : HeroTest
{
    public HeroPlayTests()
    {
        Grant("Nuke=0 Heal=0 Rage=0 Focus=0 Shield=0 Overdrive=0");
        (Foe.currentTime, Game.pet.currentTime) = (1000, 1000);
        game.Step();
    }

    void Press(string ability) => game.Tap(Scene.abilityBar.ButtonOf(ability)!);

    double TapsIn(double seconds) => TapsOf(() => game.Play(seconds));

    /// <summary>
    /// The 0.3 seconds give the bullet time to arrive; without them the result would be 0.
    /// </summary>
    double TapMonster()
    {
        game.Tap(Aim);
        return TapsIn(0.3);
    }

    /// <summary>Returns the target of the automatic shot that the hero fires in this step.</summary>
    Vector2 AutomaticShot()
    {
        // Makes an automatic shot due in the very next step.
        Hero.currentTime = 0;
        game.Step();
        // Bullets from taps may be in flight too, so only automatic ones count, and the last is
        // the newest.
        return Game.currentLevel!.bulletObjects.Last(bullet => bullet.IsAutoAttackBullet).endPosition;
    }

    [Fact]
    public void Automatic_shots_go_where_the_player_has_just_tapped_and_then_at_the_monster_again()
    {
        Grant("autoAttackHeroSkill=5");
        var tapped = Aim + new Vector2(.4f, .5f);
        game.Tap(tapped);
        Assert.Equal(tapped.X, AutomaticShot().X, .01f);
        // Once this many frames have passed, the tapped point is forgotten and the aim returns to
        // the monster.
        game.Step(VKGraphicalObject.FramesToKeepLastTarget);
        Assert.Equal(Aim.X, AutomaticShot().X, .1f);
    }

    [Fact]
    public void The_nuke_strikes_once_when_it_lands()
    {
        // Turns the nuke's damage into plain taps, the unit of TapsIn.
        var worth = Hero.GetNukeValue() / Game.currentTapDamage;
        Press("Nuke");
        Assert.Equal(0, TapsIn(0.2));
        Assert.Equal(worth, TapsIn(4), 4);
        Press("Nuke");
        // The only charge is spent, so the second press does nothing.
        Assert.Equal(0, TapsIn(2));
    }

    [Fact]
    public void One_nuke_strikes_a_downloaded_monster_once_though_it_has_no_animations()
    {
        // Builds a rig of a single bone with empty lists for the rest, so no animation can tell
        // the game when the strike or the death is due.
        var rig = Rig.Read(new CharacterFile("yeti", "monster", 1, [new("root")], [], [], []).Write(), isForeign: true);
        Graphics.SideLoadMonster(rig, "yeti", "", Graphics.GetMonsterPortrait("dragon")!);
        Foe.monsterID = "yeti";
        Game.currentLevel!.LoadCurrentMonster();
        game.PlayUntil(() => Foe is { IsDead: false, IsInitializing: false }, atMostSeconds: 2);
        (Foe.currentTime, Foe.currentHealthPoints) = (1000, 1e9);
        var worth = Hero.GetNukeValue() / Game.currentTapDamage;
        Press("Nuke");
        // Eight seconds are long enough for a second strike to show as twice the worth.
        Assert.Equal(worth, TapsIn(8), 4);
    }

    [Theory]
    [InlineData("Overdrive")]
    [InlineData("Nuke")]
    public void An_ability_that_is_used_beside_a_dead_monster_begins_with_the_next_one(string id)
    {
        // Keeps the dead monster, so that the wait below can tell its successor from it.
        var (ability, beaten) = (Inventory.abilities.Single(ability => ability.ItemId == id), Foe);
        Foe.Hit(0, HitType.KillingBlow);
        game.Step(2);
        Press(id);
        game.PlayUntil(() => Foe != beaten && Foe is { IsDead: false, IsInitializing: false });
        // The timer still shows the full duration, so no time was lost while there was nobody to
        // fight.
        Assert.Equal((true, ability.DurationTime), (ability.IsActive, Math.Round(ability.currentTimer, 1)));
        game.PlayUntil(() => !ability.IsActive, ability.DurationTime + 2);
    }

    [Fact]
    public void Heal_gives_all_life_back_and_comes_back_itself()
    {
        var heal = Inventory.getHealAbility();
        heal.CooldownTime = 3;
        SetLife(10);
        Press("Heal");
        game.Step();
        Assert.Equal((100, false), (Inventory.GetHeroHealthRatio(), heal.IsUsable));
        game.Play(3.1);
        Assert.True(heal.IsUsable);
    }

    /// <summary>
    /// At full life the heal is still spent, and IsUsable turns false. After a deadly blow the
    /// press must leave the charge alone.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Heal_starts_whenever_it_is_ready_unless_the_hero_lies_fallen(bool hasFallen)
    {
        SetLife(hasFallen ? 1e-3 : 100);
        if (hasFallen) Hero.Hit();
        Press("Heal");
        game.Step();
        Assert.Equal(hasFallen, Inventory.getHealAbility().IsUsable);
    }

    [Theory]
    [InlineData("Rage", 3)]
    [InlineData("Focus", 2)]
    public void Rage_and_focus_strengthen_taps_while_they_last(string id, double taps)
    {
        (Inventory.getExtraDPTAbility().ExtraDPTModifier, Inventory.getExtraCCAbility().ExtraCCModifier) = (300, 101);
        Rage.DurationTime = Focus.DurationTime = 2;
        Press(id);
        Assert.Equal(taps, TapMonster());
        // Together with the 0.3 seconds inside TapMonster this makes 2.3, past the duration of 2.
        game.Play(2);
        Assert.Equal(1, TapMonster());
    }

    [Fact]
    public void The_shield_keeps_blows_off_while_it_lasts()
    {
        (Shield.DurationTime, Foe.currentTime) = (5, 0);
        Press("Shield");
        game.Play(4.9);
        Assert.Equal(100, Inventory.GetHeroHealthRatio());
        game.PlayUntil(() => Inventory.GetHeroHealthRatio() < 100, atMostSeconds: 3);
    }

    [Fact]
    public void Overdrive_speeds_the_pet_up()
    {
        Inventory.getAutoFireAbility().OverdriveSpeedMultiplier = 400;
        Press("Overdrive");
        // Converts taps into bites of the pet. It bites once in two seconds, so at four times the
        // speed ten seconds hold about 20.
        Assert.InRange(TapsIn(10) * Game.currentTapDamage / Game.currentAutoAttackDamage, 17.9, 20.1);
    }

    [Fact]
    public void Auto_play_attacks_for_an_idle_player()
    {
        GoIdle();
        Learn("Wizard");
        // With these four switched off, auto play is left to reach for the nuke.
        Trees.autoPlayShieldOn = Trees.autoPlayOverdriveOn = Trees.autoPlayFocusOn = Trees.autoPlayRageOn = false;
        Foe.monsterLevel = 40;
        game.Step();
        Assert.True(Inventory.getNukeAbility().IsActive);
    }

    [Fact]
    public void A_fallen_hero_gets_up_and_fights_on()
    {
        // Holds on to the lost level, because Game.currentLevel is another one by the time the
        // hero is up again.
        var lost = Game.currentLevel;
        SetLife(1e-3);
        Foe.currentTime = 0;
        game.PlayUntil(() => Hero.heroUpdateBlocked, atMostSeconds: 3);
        // Strikes the fallen hero once more: the loss must still count as one life.
        Hero.Hit();
        Assert.Equal((true, 1), (lost!.levelFailed, Game.LivesLostCount));

        game.PlayUntil(() => !Hero.heroUpdateBlocked && !Foe.IsInitializing, atMostSeconds: 10);
        Assert.Equal((false, 1), (Game.currentLevel!.levelFailed, Game.LivesLostCount));
        Assert.True(Inventory.GetHeroHealthRatio() > 50);
        (Foe.currentHealthPoints, Game.pet.currentTime) = (1e7, 1000);
        // Lets half a second pass before the tap. The new monster got plenty of life and the pet a
        // long wait, so the result is the tap alone.
        game.Play(0.5);
        Assert.Equal(1, TapMonster());
    }

    /// <summary>
    /// With 0 steps between them, the next nuke is pressed as soon as the last one stops being
    /// active; one step more must make no difference.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Nukes_in_a_row_all_strike(int stepsBetween)
    {
        var (nuke, worth) = (Inventory.getNukeAbility(), Hero.GetNukeValue() / Game.currentTapDamage);
        nuke.currentStackSize = 3;
        var taps = TapsOf(() =>
        {
            while (nuke.IsUsable)
            {
                Press("Nuke");
                game.PlayUntil(() => !nuke.IsActive);
                game.Step(stepsBetween);
            }
            // Gives the last nuke time to land before the damage is read.
            game.Play(4);
        });
        Assert.Equal(3, taps / worth, 3);
    }

    [Fact]
    public void A_stun_breaks_off_an_attack_that_began_in_a_flinch()
    {
        Foe.Hit(1, HitType.Normal);
        Foe.currentTime = 0;
        game.Step(3);
        Foe.Stun(5);
        // Stays within the stun of five seconds, so any loss of life could only come from the
        // attack that had already begun.
        game.Play(4);
        Assert.Equal(100, Inventory.GetHeroHealthRatio());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_duel_is_lost_whatever_the_falling_hero_is_given_to_wear(int skeleton)
    {
        var level = Game.currentLevel!;
        EnterHunt("boss_kb");
        Hero.Hit();
        Scene.ShowInventory(fromMenu: false);
        // Swaps the armour's skeleton in the middle of the fall. The loss must still come, even
        // though the figure that was falling has changed.
        Armor.skeletonIndex = skeleton;
        Hero.UpdateCurrentEquipment();
        Scene.HideInventory();
        game.PlayUntil(() => level.levelFailed, atMostSeconds: 6);
    }
}
