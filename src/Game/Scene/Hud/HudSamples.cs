/*
 * Brings the HUD into named situations, one per Sample attribute, by describing a player, starting
 * the game and letting it play up to the moment to be shown. Fights is the usual start when a
 * sample needs a running battle; samples of banners, defeats and other modes call Plays
 * themselves. Changes to the running level or its monster come after the start, because those
 * objects do not exist before. The last call to Play decides which moment of an animation is seen.
 */
namespace Vorniks;

static class HudSamples
{
    [Sample("HUD: new player")]
    static void NewPlayer() => Fights(A.Player(gold: 1));

    [Sample("HUD: start tutorial")]
    static void StartTutorial()
    {
        A.Player(tutorialsDone: false).With(() => Cheats.Instance.skipIntro = true).Plays();
        Sample.Game.Play(seconds: 1);
    }

    [Sample("HUD: everything at once")]
    static void Everything()
    {
        Fights(Veteran(level: 99_999));
        ArenaSetup.MakeUpTournament().currentRank = 100;
        Inventory.AddGoldBoost(62);
        Inventory.AddGoldBoost4(62);
        Inventory.ActivateAutoTapBoost(5999);
        Inventory.getHealAbility().currentStackSize = 12;
        Inventory.getShieldAbility().IsActive = Inventory.getExtraDPTAbility().IsActive = true;
        // An empty stack with 40 seconds of charging behind it, next to the filled and the active
        // abilities above.
        Inventory.getExtraCCAbility().currentStackSize = 0;
        Inventory.getExtraCCAbility().chargeStartTime = Clock.Now.AddSeconds(-40);
        Inventory.evolutionPoints = 99;
        // The button's visibility is worked out from the game's state, so bossReached has to be
        // set before the update below.
        Game.bossReached = Scene.newsButton.Active = true;
        Scene.UpdateFightButtonVisibility();
        Scene.ShowMinionMessage(Locale.GetString("MINION_HINT_SKILL_POINTS_2"), forceShow: true, longerDisplay: true);
        Sample.Game.Play(seconds: .5);
    }

    [Sample("HUD: a locked ability")]
    static void Locked(Headless game)
    {
        // NewPlayer returns only when the battle is on screen, so the ability bar is there to be
        // tapped.
        NewPlayer();
        game.Tap(Scene.abilityBar.ButtonOf("Overdrive")!.Position);
        game.Play(seconds: .5);
    }

    [Sample("HUD: three currencies")]
    static void Shards()
    {
        Fights(Veteran());
        Scene.inventoryScreen.OnShowWeapons();
    }

    [Sample("HUD: level banner")]
    static void Banner(Headless game)
    {
        Veteran().Plays();
        Game.currentLevel!.monsterCursor = 39;
        Scene.ShowLevelText(fastAnimation: false, nextLevel: true);
        game.Play(seconds: .6);
    }

    [Sample("HUD: level banner of a new bounty")]
    static void Bounty(Headless game)
    {
        // Fights would wait for the monster's health bar; this sample stops 0.6 seconds after the
        // start, while the banner is up.
        A.Player(bounty: 3).Plays();
        game.Play(seconds: .6);
    }

    [Sample("HUD: banner when the frog leaps")]
    static void Leap(Headless game)
    {
        A.Player(level: 61, stage: 4, items: [("skip_levels_artefact", 10)]).Plays();
        game.Play(seconds: .6);
    }

    [Sample("HUD: banner after a boss")]
    static void AfterBoss(Headless game)
    {
        // The last boss is put at the level now displayed, which is what sets this banner apart
        // from the plain bounty one.
        A.Player(bounty: 3).With(() => Game.levelOfLastBoss = Game.DisplayLevel).Plays();
        game.Play(seconds: .6);
    }

    /// <summary>
    /// Both attributes run this method, and their second value arrives as skillPoints: 0 leaves the
    /// skills empty, 3 puts three points into each.
    /// </summary>
    [Sample("HUD: defeat by a fugitive", 0)]
    [Sample("HUD: defeat with charged abilities", 3)]
    static void FugitiveWins(Headless game, int skillPoints)
    {
        A.Player(level: 22).With(() => Array.Fill(Inventory.skillPointsAssigned, skillPoints)).Plays();
        Game.PlaySpecialEvent();
        // The blocked hero marks the defeat. The time until then depends on the fight, so it is
        // not given in seconds; the 0.8 seconds after it let the banner appear.
        game.PlayUntil(() => Game.hero.heroUpdateBlocked);
        game.Play(seconds: .8);
    }

    [Sample("HUD: defeat")]
    static void Defeat(Headless game)
    {
        A.Player(level: 60).Plays();
        game.PlayUntil(() => Game.deathsAtCurrentBounty > 0);
        game.Play(seconds: .8);
    }

    [Sample("HUD: boss")]
    static void Boss()
    {
        Fights(A.Player(level: 30).With(() => Inventory.doubleLifeCount = 60));
        // The handler does nothing without a current level, and the wait below would then have
        // nothing to wait for, so Fights comes first.
        Scene.OnFightBossButton();
        Sample.Game.PlayUntil(() => Scene.bossText.Active);
    }

    [Sample("HUD: poisoned elite")]
    static void Elite()
    {
        Fights(A.Player(level: 30).With(() => Game.monsterIndexSinglePlayer = 9));
        // The monster exists only once the fight is on, and the health bar is then already visible
        // to turn to its poisoned look.
        Game.currentLevel!.GetCurrentMonster()!.Poison();
    }

    [Sample("HUD: arena")]
    static void Arena()
    {
        Veteran().Plays();
        // The tournament must exist before its mode is entered. The rules text is written last,
        // after the arena's monster has shown its bar.
        ArenaSetup.MakeUpTournament(score: 99_999).currentRank = 7;
        Game.PlayTournament();
        Sample.Game.PlayUntil(() => Scene.monsterHealthBarParent.Active);
        (Scene.arenaRulesLabel.Text, Scene.arenaRulesLabel.Active) = ("Crit damage x3\nMonsters: +1% life/s", true);
    }

    [Sample("HUD: idle with every node")]
    static void Idle()
    {
        Fights(Veteran().Evolved(nodes: [("Thorns", 1), ("Mitosis", 9), ("Thunderbolt", 1), ("On Steroids", 2)]));
        // One large step takes the place of idling, so that the idle status can pass the 0.05
        // which the Thorns icon needs. The counters are set afterwards, so this step cannot change
        // them.
        IdleMode.Instance.Update(30);
        (IdleMode.Instance.mitosisCounter, Game.hero.onSteroidsTimer) = (15, 4);
    }

    [Sample("HUD: fugitive")]
    static void Fugitive()
    {
        Veteran().Plays();
        Game.PlaySpecialEvent();
        Sample.Game.Play(seconds: 2);
    }

    [Sample("HUD: boss hunt")]
    static void BossHunt()
    {
        Veteran().Plays();
        // Set before the hunt starts, with the four rules that UpdateChallengeUI can show, so that
        // its label has all four lines. The boss_run line counts down from 90.
        Hunts.activeChallenge = new()
        {
            tier = 1, bossLife = 1000, heroLife = 1000,
            rules = { ["minion_attack_dodge"] = 2, ["kb_chance_dodge"] = 1, ["boss_run"] = 90, ["limited_ammo"] = 200 },
        };
        Game.PlayBossChallenge();
        Sample.Game.Play(seconds: 2);
    }

    [Sample("HUD: level failed")]
    static void Failed()
    {
        Fights(Veteran());
        // Loaded inactive, so that Show is what enables it and fills it with the location and boss
        // of the running level.
        Scene.LoadUITemplate<LevelFailed>(active: false, modal: true).Show();
    }

    [Sample("HUD: auto-play settings")]
    static void AutoPlay()
    {
        Fights(Veteran());
        var settings = AutoPlaySettings.Spawn();
        // Presses every second toggle (0, 2, 4 and so on), so that both states can be seen; the
        // limit itself is included.
        for (var index = 0; index <= AutoPlaySettings.auto_play_equip_special_gem; index += 2) settings.OnTogglePressed(index);
    }

    /// <summary>A player who is as rich as the counters can show, with every ability and practically endless life.</summary>
    static DescribedPlayer Veteran(int level = 120) => A.Player(level: level, stage: 2, gold: 999.99e75, credits: 999_990, shards: 999_990)
        .With(() =>
        {
            Array.Fill(Inventory.skillPointsAssigned, Game.maxNumberSkillPoints);
            Inventory.doubleLifeCount = 60;
        });

    /// <summary>
    /// The monster's health bar is shown only for a living monster, so callers can count on a
    /// current one. The extra 0.7 seconds let the opening animations move on.
    /// </summary>
    static void Fights(DescribedPlayer player)
    {
        player.Plays();
        Sample.Game.PlayUntil(() => Scene.monsterHealthBarParent.Active);
        Sample.Game.Play(seconds: .7);
    }
}
