using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>Plays minutes of battle and draws every frame, through kills, banners, bosses and changes of place.</summary>
public sealed class BattleGarbageTests
{
    const int Steps = 4 * 60 * Time.StepsPerSecond, StepsPerTap = 10, StepsPerSave = 30 * Time.StepsPerSecond;

    /// <summary>The size of the analytics records for a bounty's start and end, with their snapshots of the player.</summary>
    const int AnalyticsBytesPerBounty = 80_000;

    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void Only_a_hit_a_new_monster_or_a_prize_makes_garbage(bool isMature, bool taps)
    {
        var player = isMature
            ? A.RichPlayer().With(() => Array.Fill(Inventory.skillPointsAssigned, 20))
            : A.Player(bounty: 3, items: [("Generic Weapon 1", 8), ("Generic Armor 1", 6)]);

        // The first fight does not count, because the runtime creates literals and static fields when they are first needed.
        Fight(player, taps);
        var (untidyFrames, bytes, bounties) = Fight(player, taps);

        Assert.Empty(untidyFrames);

        // A new monster costs about ten kB. A single letter that is only painted when it is shown, or a list that grows, exceeds the limit.
        Assert.InRange(bytes, 0, (isMature ? 650_000 : 250_000) + bounties * AnalyticsBytesPerBounty);
    }

    static (List<string> UntidyFrames, long Bytes, int Bounties) Fight(DescribedPlayer player, bool taps)
    {
        using var game = new HeadlessGame(player);
        Log.IsVerbose = false;
        Achievements.RecheckAllAchievements();
        game.Draw();
        game.AwaitLetters();
        var target = Scene.monsterPosition.Position + new Vector2(0, 1.5f);
        game.Tap(target);
        game.Play(seconds: 2);
        game.Draw();

        // Requests to a server always allocate, so everything that sends them is switched off.
        Network.Object.Active = DLCManager.Instance.Object.Active = Login.Object.Active = false;
        Arena.Object.Active = Events.Object.Active = Guilds.Object.Active = false;
        var prizes = 0;
        NotificationCenter.AddObserver(_ => prizes++, "objectUpgraded");
        NotificationCenter.AddObserver(_ => prizes++, "newUpgradesAvailable");
        NotificationCenter.AddObserver(_ => prizes++, "shopItemsChanged");

        var untidyFrames = new List<string>();
        var total = 0L;
        var firstBounty = Game.BountyLevel;
        for (var step = 0; step < Steps; step++)
        {
            var before = Seen();
            // Saves here, so that the game does not save in a frame that counts. A save also grants prizes that are still flying.
            if (step % StepsPerSave == 0) Saves.SaveToFile(false);
            var allocated = GC.GetAllocatedBytesForCurrentThread();
            if (taps && step % StepsPerTap == 0) game.Tap(target);
            else game.Step();
            game.Draw();
            var bytes = GC.GetAllocatedBytesForCurrentThread() - allocated;
            total += bytes;
            if (bytes > 0 && Seen() == before) untidyFrames.Add($"{bytes} bytes in frame {Time.Frame}");
        }
        Assert.InRange(Game.BountyLevel - firstBounty, 2, 100);
        return (untidyFrames, total, Game.BountyLevel - firstBounty);

        (Monster?, double?, double, int, int, AlienChest?, bool) Seen()
        {
            var monster = Game.currentLevel?.GetCurrentMonster();
            return (monster, monster?.currentHealthPoints, Inventory.currentLife, prizes + Inventory.GetCollectedObjects().Count,
                Inventory.abilities.Count(ability => ability.IsActive), Scene.alienChest, Scene.alienBonusMessage.Active);
        }
    }
}
