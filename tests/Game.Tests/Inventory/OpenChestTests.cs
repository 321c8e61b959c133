namespace Vorniks.Tests;

public sealed class OpenChestTests : SaveFolderTest
{
    [Theory]
    [InlineData(BonusType.MysteryChest, 3, 3, 3)]
    [InlineData(BonusType.MysteryChest, 2, 9, 2)]
    [InlineData(BonusType.ArenaBronzeChest, 5, 2, 2)]
    [InlineData(BonusType.BountyChest, 12, 12, 12)]
    [InlineData(BonusType.FreeChest, 0, 4, 1)]
    public void Tapping_wildly_opens_what_was_asked_for_and_is_in_stock_and_pays_each_once(BonusType type, int stock, int asked, int opened)
    {
        using var game = Start(A.Player(level: 30));
        var screen = Open(type, stock, asked);
        List<Chest> chests = [];
        for (var step = 0; step < 45 + opened * 75 && screen.IsModalWindowActive(); step++)
        {
            if (!chests.Contains(screen.currentChest!)) chests.Add(Marked(screen));
            game.Tap(Vector2.Zero);
        }

        Assert.False(screen.IsModalWindowActive());
        game.Play(seconds: 2);
        Assert.Equal((opened, opened, Math.Max(0, stock - opened)), (chests.Count, Paid, (int)Inventory.ChestsInStock(type)));
        Assert.Empty(Scenes.Root.FindAll<ChestBonusObject>());
    }

    [Theory]
    [InlineData(BonusType.MysteryChest), InlineData(BonusType.ArenaGoldChest), InlineData(BonusType.BountyChest)]
    public void The_rewards_that_fly_out_of_a_chest_are_granted_only_once(BonusType type)
    {
        using var game = Start(A.Player(level: 30));
        var screen = Open(type, stock: 1);
        while (screen.IsModalWindowActive()) game.Tap(Vector2.Zero);
        var had = Had();
        Assert.True(Bonuses.numberOfActiveBonusObjects > 0);
        game.Play(seconds: 3);
        Assert.Equal(had, Had());

        static string Had() => string.Join(' ',
        [
            .. Inventory.allUpgradableObjectsArray.Select(item => $"{item.currentLevel}"),
            .. Inventory.artefacts.Select(item => $"{item.currentLevel}"), .. Inventory.gems.Select(gem => $"{gem.stackSize}"),
            $"{Inventory.TotalEnergy} {Inventory.TotalShards} {(double)Inventory.totalCredits}",
        ]);
    }

    [Fact]
    public void A_chest_comes_out_of_the_stock_of_its_own_kind()
    {
        using var game = Start(A.Player(level: 30));
        BonusType[] kinds =
        [
            BonusType.ArenaBronzeChest, BonusType.ArenaSilverChest, BonusType.ArenaGoldChest, BonusType.MysteryChest,
            BonusType.LegendaryChest, BonusType.BountyChest, BonusType.GuildChest,
        ];
        Inventory.arenaBronzeChestNumber = 10;
        Inventory.arenaSilverChestNumber = 20;
        Inventory.arenaGoldChestNumber = 30;
        (Inventory.mysteryChestNumber, Inventory.legendaryChestNumber) = (40, 50);
        (Inventory.bountyChestNumber, Inventory.guildChestNumberPerTier[0]) = (60, 70);
        foreach (var opened in kinds)
        {
            var expected = kinds.Select(kind => Inventory.ChestsInStock(kind) - (kind == opened ? 1 : 0)).ToArray();
            Scene.OpenChests(opened, count: 1, "store");
            while (Scene.ChestScreenFor(opened)!.IsModalWindowActive()) game.Tap(Vector2.Zero);
            Assert.Equal(expected, kinds.Select(Inventory.ChestsInStock));
        }
    }

    [Theory]
    [InlineData(BonusType.BountyChest, "CHEST_NAME_BOUNTY"), InlineData(BonusType.GuildChest, "CHEST_NAME_GUILD")]
    [InlineData(BonusType.ArenaBronzeChest, "CHEST_NAME_BRONZE"), InlineData(BonusType.ArenaSilverChest, "CHEST_NAME_SILVER")]
    [InlineData(BonusType.ArenaGoldChest, "CHEST_NAME_GOLD"), InlineData(BonusType.FreeChest, "CHEST_NAME_FREE")]
    [InlineData(BonusType.MysteryChest, "MYSTERY_CHEST"), InlineData(BonusType.LegendaryChest, "LEGENDARY_CHEST")]
    public void A_chest_is_opened_under_its_name(BonusType type, string name)
    {
        using var game = Start(A.Player(level: 30));
        Open(type, stock: 1);
        game.Play(seconds: .5);
        Assert.True(game.Sees(Locale.GetString(name)));
    }

    [Fact]
    public void The_cards_of_a_chest_stay_for_a_second_even_if_the_player_keeps_tapping()
    {
        using var game = Start(A.Player(level: 30));
        var screen = Open(BonusType.MysteryChest, stock: 1);
        while (!screen.chestOpen) game.Tap(Vector2.Zero);
        var turned = Time.Now;
        while (screen.IsModalWindowActive()) game.Tap(Vector2.Zero);
        Assert.InRange(Time.Now - turned, 1, 1.5);
    }

    [Fact]
    public void A_chest_opens_without_a_tap_and_waits_to_be_collected()
    {
        using var game = Start(A.Player(level: 30));
        Marked(Open(BonusType.ArenaSilverChest, stock: 5));
        game.Play(seconds: 1);
        Assert.Equal((true, false), (game.Sees("4 chests left"), game.Sees("Tap")));

        game.Play(seconds: 20);
        Assert.True(game.Sees("Open the next one"));
        Assert.Equal(0, Paid);
    }

    [Fact]
    public void With_auto_continue_a_run_needs_no_tap()
    {
        using var game = Start(A.Player(level: 30));
        Game.autoContinue = true;
        var screen = Open(BonusType.ArenaGoldChest, stock: 4);
        game.Play(seconds: 20.5);
        Assert.Equal((false, 0), (screen.IsModalWindowActive(), Inventory.ChestsInStock(BonusType.ArenaGoldChest)));
    }

    [Theory]
    [InlineData(BonusType.MysteryChest), InlineData(BonusType.ArenaGoldChest), InlineData(BonusType.BountyChest)]
    public void With_auto_continue_the_cards_lie_open_for_most_of_the_five_seconds(BonusType type)
    {
        using var game = Start(A.Player(level: 300));
        Game.autoContinue = true;
        for (var chest = 0; chest < 8; chest++)
        {
            var (screen, begun) = (Open(type, stock: 1), Time.Now);
            game.PlayUntil(() => screen.chestOpen);
            var open = Time.Now;
            game.PlayUntil(() => !screen.IsModalWindowActive());
            Assert.InRange(Time.Now - open, 2.5, 5);
            Assert.Equal(5, Time.Now - begun, .1);
            game.Play(seconds: 1);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_legendary_item_is_celebrated_until_a_tap_collects_it(bool othersGoOnByThemselves)
    {
        using var game = Start(A.Player(level: 30));
        Game.autoContinue = othersGoOnByThemselves;
        Bonuses.GuaranteeLegendary(1);
        var screen = Open(BonusType.LegendaryChest, stock: 1);
        var item = Inventory.GetInventoryItem(screen.currentChest!.chestItems.First(IsLegendary).inventoryItemId)!;
        game.PlayUntil(() => screen.chestOpen);

        game.Tap(Vector2.Zero);
        game.Play(seconds: 10);
        Assert.Equal((true, false), (game.Sees("legendary") && Scenes.Find<LegendaryItemPopup>() != null, item.isLegendary));
        game.Tap(Vector2.Zero);
        Assert.Equal((false, true), (screen.IsModalWindowActive(), item.isLegendary));

        static bool IsLegendary(BonusObject reward) => reward.bonusType == BonusType.LegendaryObject;
    }

    [Fact]
    public void No_legendary_item_stands_before_the_next_chest()
    {
        using var game = Start(A.Player(level: 30));
        Bonuses.GuaranteeLegendary(1);
        var screen = Open(BonusType.LegendaryChest, stock: 2);
        game.PlayUntil(() => screen.chestOpen);
        game.Tap(Vector2.Zero);
        game.Play(seconds: 1);
        Assert.True(game.Sees("25% stronger"));
        game.Tap(Vector2.Zero);
        game.Play(seconds: .5);
        Assert.Equal((1, false), (screen.chestsToOpen, game.Sees("25% stronger")));
    }

    [Fact]
    public void A_chest_whose_legendary_item_is_not_celebrated_is_collected_by_the_first_tap()
    {
        using var game = Start(A.Player(level: 30));
        var screen = Open(BonusType.GuildChest, stock: 1);
        var item = Inventory.weapons.First(weapon => weapon.IsUnlocked);
        screen.currentChest!.chestItems.Add(new() { bonusType = BonusType.LegendaryObject, inventoryItemId = item.ItemId });
        game.PlayUntil(() => screen.chestOpen);
        game.Tap(Vector2.Zero);
        Assert.Equal((false, true), (screen.IsModalWindowActive(), item.isLegendary));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void With_auto_continue_a_legendary_item_does_not_hold_up_an_absent_player(bool hasTapped)
    {
        using var game = Start(A.Player(level: 30));
        Game.autoContinue = true;
        Bonuses.GuaranteeLegendary(1);
        var screen = Open(BonusType.LegendaryChest, stock: 2);
        var item = Inventory.GetInventoryItem(
            screen.currentChest!.chestItems.First(reward => reward.bonusType == BonusType.LegendaryObject).inventoryItemId)!;
        game.PlayUntil(() => screen.chestOpen);
        if (hasTapped) game.Tap(Vector2.Zero);
        game.Play(seconds: 25);
        Assert.Equal((true, false), (Scenes.Find<LegendaryItemPopup>() != null, item.isLegendary));
        game.Play(seconds: 60);
        Assert.Equal((false, true, 0), (screen.IsModalWindowActive(), item.isLegendary, Inventory.ChestsInStock(BonusType.LegendaryChest)));
        Assert.Null(Scenes.Find<LegendaryItemPopup>());
    }

    [Fact]
    public void A_legendary_item_says_what_it_is_good_for()
    {
        using var game = Start(A.Player(level: 30));
        Bonuses.GuaranteeLegendary(1);
        var screen = Open(BonusType.LegendaryChest, stock: 1);
        game.PlayUntil(() => screen.chestOpen);
        game.Tap(Vector2.Zero);
        game.Play(seconds: 1);
        Assert.True(game.Sees("25% stronger"));
    }

    [Fact]
    public void The_store_opens_every_waiting_chest_and_closing_leaves_the_rest_there()
    {
        using var game = Start(A.Player(level: 30));
        game.Play(seconds: 3);
        Inventory.legendaryChestNumber = 2;
        Inventory.bountyChestNumber = 2;
        Inventory.guildChestNumberPerTier[2] = 1;
        Bonuses.freeChestAvailable = true;
        Scene.OnGoldButton();
        game.Play(seconds: 1);

        game.Tap("Open");
        game.PlayUntil(() => Scene.openLegendaryChestScreen.chestOpen);
        for (var step = 0; step < 600 && Scene.ModalWindowActive(); step++) game.Back();
        game.Play(seconds: 1);
        Assert.Equal(4, SavedChests);

        for (var kinds = 4; kinds > 0; kinds--)
        {
            game.Tap("Open");
            for (var step = 0; step < 600 && Scene.ModalWindowActive(); step++) game.Tap(Vector2.Zero);
            game.Play(seconds: 1);
        }

        Assert.Equal((0, false, false), (SavedChests, Bonuses.freeChestAvailable, game.CanTap("Open")));
    }

    [Fact]
    public void A_newcomer_is_offered_a_free_chest_within_half_an_hour()
    {
        Start(A.Player()).Dispose();
        clock.Advance(TimeSpan.FromMinutes(30));
        using var game = Start();
        Device.IsReachable = true;
        game.Play(seconds: 5);
        game.Tap("Take it");
        game.Play(seconds: 1);

        Scene.OnGoldButton();
        game.Play(seconds: 1);
        game.Tap("Open");
        Assert.True(Scene.openFreeChestScreen.IsModalWindowActive());
    }

    [Fact]
    public void No_chest_of_a_mission_is_left_in_stock()
    {
        using var game = Start(A.Player(level: 30));
        foreach (var mission in Missions.missions.Where(mission => mission.rewardStr.EndsWith("_chest")))
        {
            mission.state = Mission.State.Completed;
            mission.ClaimReward(collectLater: false);
            for (var step = 0; step < 2000 && Scene.ModalWindowActive(); step++) game.Tap(Vector2.Zero);
            Assert.Equal((0, 0), (SavedChests, Inventory.goldChestNumber.Get()));
        }
    }

    public static IEnumerable<object[]> Interruptions =>
        from type in (BonusType[])[BonusType.MysteryChest, BonusType.BountyChest, BonusType.FreeChest]
        from seconds in (double[])[.5, 50]
        from how in (string[])["quit", "kill", "minimise and kill"]
        select (object[])[type, seconds, how];

    [Theory, MemberData(nameof(Interruptions))]
    public void However_the_game_ends_it_keeps_either_the_chest_or_its_rewards(BonusType type, double seconds, string how)
    {
        var first = Start(A.Player(level: 30));
        var stock = type == BonusType.FreeChest ? 1 : 3;
        Give(type, stock);
        Saves.SaveToFile(false);
        Scene.OpenChests(type, stock, "missions");
        Marked(Scene.ChestScreenFor(type)!);
        first.Play(seconds);
        if (how == "minimise and kill") first.World.Pause();
        if (how == "quit") first.Dispose();
        else first.World.Abandon();

        using var game = Start();
        var left = type != BonusType.FreeChest ? Inventory.ChestsInStock(type) : Bonuses.freeChestDate == FreeSince ? 1 : 0;
        Assert.Equal(stock, left + Paid);
        if (how == "quit") Assert.Equal(1, Paid);

        // The first bounty chests have fixed contents, which depend on this index. If a chest were counted but not given, its contents
        // would be lost for good.
        if (type == BonusType.BountyChest) Assert.Equal(Paid, Game.bountyChestIndex);
    }

    [Fact]
    public void A_chest_that_is_left_open_costs_nothing_that_came_before_it()
    {
        var killed = Start(A.Player(level: 30));
        Inventory.evolutionPoints = 77;
        Open(BonusType.BountyChest, stock: 2);
        killed.Play(seconds: 120);
        killed.World.Abandon();

        using var game = Start();
        Assert.Equal((77, 1L, 1), (Inventory.evolutionPoints.Get(), SavedChests, Game.bountyChestIndex));
    }

    static DateTime FreeSince => new(2020, 1, 1);

    /// <summary>How often the rewards of marked chests were granted.</summary>
    static int Paid => (int)Vip.currentVipPoints;

    /// <summary>Adds a reward that the player can get from nothing else.</summary>
    static Chest Marked(OpenChestScreen screen)
    {
        screen.currentChest!.chestItems.Add(BonusObject.Spawn(BonusType.VipPoints, 1));
        return screen.currentChest;
    }

    static void Give(BonusType type, int count)
    {
        if (type == BonusType.FreeChest) (Bonuses.freeChestDate, Bonuses.freeChestAvailable) = (FreeSince, true);
        else for (var i = 0; i < count; i++) Bonuses.Collect(BonusObject.Spawn(type, 1), false, false);
    }

    static OpenChestScreen Open(BonusType type, int stock, int? asked = null)
    {
        Give(type, stock);
        Scene.OpenChests(type, asked ?? stock, "missions");
        return Scene.ChestScreenFor(type)!;
    }
}
