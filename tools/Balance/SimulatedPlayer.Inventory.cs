namespace Vorniks.Balance;

// Visits to the inventory. They call the managers directly, and pause the battle for as long as a person would need for the taps.
partial class SimulatedPlayer
{
    const double SecondsToOpenAndClose = 2, SecondsPerTab = 1.5, SecondsPerPress = .4, SecondsPerGem = 1.5;
    const double GainWorthAChange = 1.05;
    const int WornSockets = 3 * UpgradableObject.SocketCount;

    double nextVisit, goldSpent;

    /// <summary>How many more skill points life should have than the other branches in this run.</summary>
    int lifeLead;

    /// <summary>An empty window that pauses the battle, as the real inventory screen would.</summary>
    ModalWindow Cover => field ??= NewCover();

    static IEnumerable<UpgradableObject> Gear => Inventory.allUpgradableObjectsArray.Where(item => item.IsUnlocked);
    static UpgradableObject[] Worn => [Inventory.currentWeapon, Inventory.currentArmor, Inventory.currentRobot];

    /// <summary>
    /// True from the second stage on, while even the bounty's boss would die after a few shots. The player then does not stop for upgrades.
    /// </summary>
    static bool IsWalkover => IsInOwnRun && Game.evolutionStage > 1
        && Opponent?.HealthPointsForLevel(Game.BountyLevel) * Game.bossLifeMultiplier < 4 * Game.currentTapDamage;

    bool WantsToVisitInventory()
    {
        // The player does not leave a boss fight for the inventory. The exception is skipped levels, where one boss follows the other.
        var isBusy = Opponent is { monsterType: MonsterType.Boss } && Game.currentLevel!.numberOfMonsters > 1;
        if (Now < nextVisit || isBusy || !Game.IsFeatureUnlocked("tabs")) return false;
        if (!IsWalkover && BestPurchase() != null) return true;
        nextVisit = Now + SecondsBetweenTaps;
        return false;
    }

    void VisitInventory()
    {
        InInventory(() =>
        {
            ClaimMissions();
            var gold = Inventory.totalGold;
            BuyLevels();
            WearTheBest(GainWorthAChange);
            AssignSkillPoints();
            SetGems();
            goldSpent += gold - Inventory.totalGold;
        });
        OpenChests();
        nextVisit = Now + habits.SecondsBetweenVisits;
    }

    /// <summary>Called before and after a tournament, because the arena favours different gear.</summary>
    void DressForTheFight() => InInventory(() =>
    {
        WearTheBest();
        SetGems();
    });

    void InInventory(Action act)
    {
        Cover.Object.Active = true;
        Spend(SecondsToOpenAndClose);
        act();
        Cover.Object.Active = false;
    }

    static ModalWindow NewCover()
    {
        var cover = Scene.uiRoot.Add(new SceneObject("Inventory visit")).AddComponent(new ModalWindow());
        Scene.AddModalWindow(cover);
        return cover;
    }

    void ClaimMissions()
    {
        foreach (var mission in Missions.missions.FindAll(mission => mission.state == Mission.State.Completed))
        {
            Spend(SecondsToRead);
            mission.ClaimReward(collectLater: false);
        }
        Missions.CheckMissions(duringRuntime: false, checkFutureMissions: false);
    }

    void BuyLevels()
    {
        HashSet<ItemType> tabs = [];
        while (BestPurchase() is { } item)
        {
            Spend(SecondsPerPress + (tabs.Add(item.type) ? SecondsPerTab : 0));
            item.Upgrade(silent: false);
            Note(Happening.Upgrade, $"{item.ItemId} to {item.currentLevel}");
        }
        Inventory.CheckSkillPointsToCollect();
    }

    // Picks the cheapest upgrade, because each brings one skill point. An upgrade of worn gear also makes the player stronger, so it may
    // cost four times as much.
    UpgradableObject? BestPurchase() => Gear
        .Where(item => item.IsUpgradePossible() && (habits.RaisesSpareGear || Game.deathsAtCurrentBounty >= 2 || item.IsObjectCurrent()))
        .MinBy(item => item.upgradeCost / (item.IsObjectCurrent() ? 4 : 1));

    /// <summary>Equips the gear that makes the player strongest, perks included.</summary>
    /// <param name="worthAChange">Changes an item only if the player's strength grows by at least this factor.</param>
    void WearTheBest(double worthAChange = 1)
    {
        if (!habits.ChangesGear) return;
        foreach (var worn in Worn)
        {
            var best = Gear.Where(item => item.type == worn.type && item.IsTierUnlocked()).MaxBy(StrengthWith)!;
            if (best == worn || StrengthWith(best) < StrengthWith(worn) * worthAChange) continue;
            Spend(SecondsPerTab);
            best.Equip();
            if (known.Add($"wears {best.ItemId}")) Note(Happening.Change, best.ItemId, (int)best.type);
        }
    }

    // Returns the player's strength with this item. A player who moves gems would put those of the worn item into it, so they count.
    double StrengthWith(UpgradableObject item)
    {
        var (worn, ownGems) = (Inventory.GetCurrentObjectOfType(item.type)!, item.gems.ToArray());
        if (habits.MovesGems) worn.gems.CopyTo(item.gems, 0);
        Inventory.SetCurrentObject(item);
        var strength = Strength;
        ownGems.CopyTo(item.gems, 0);
        Inventory.SetCurrentObject(worn);
        return strength;
    }

    void AssignSkillPoints()
    {
        if (Inventory.skillPoints <= 0 || !Game.IsFeatureUnlocked("skills")) return;
        var isTheDay = (sitting / Routine.SittingsADay + 1) % habits.DaysBetweenSkillPoints == 0;
        if (!isTheDay && Tutorials.GetCurrentTutorial() != "skills") return;
        Spend(SecondsPerTab);
        while (Inventory.skillPoints > 0 && OpenBranches().OrderBy(PointsCounted).ToArray() is [var branch, ..])
        {
            Inventory.AssignSkillPointOnSkillType(branch, silent: false);
            Spend(SecondsPerPress);
        }

        IEnumerable<SkillType> OpenBranches() => Enum.GetValues<SkillType>()
            .Where(branch => habits.GivesLifePoints || branch != SkillType.Defense)
            .Where(branch => !Inventory.isSkillBranchComplete(branch) || Inventory.AllSkillBranchesFull());

        // All branches get the same number of points, except that life gets more after defeats.
        int PointsCounted(SkillType branch) => Inventory.PointsIn(branch) - (branch == SkillType.Defense ? lifeLead : 0);
    }

    // Spreads the best gems evenly over weapon, armour and minion. All gems are taken out for that, but only fusions and gems that end up
    // in another socket cost the player time.
    void SetGems()
    {
        if (!Game.IsFeatureUnlocked("gems")) return;
        if (!habits.MovesGems)
        {
            FillFreeSockets();
            return;
        }
        var before = Worn.SelectMany(item => item.gems).ToArray();
        TakeGemsOut();
        var fusions = FuseSpareGems();
        SpreadBestGems();
        var moves = Worn.SelectMany(item => item.gems).Zip(before).Count(socket => socket.First != socket.Second);
        Spend(SecondsPerGem * (fusions + moves));
    }

    // Includes gear that the player no longer wears, because the best gems may still be in it.
    static void TakeGemsOut()
    {
        foreach (var item in Gear) item.UnequipAllGems(postNotification: true, updateBackupGems: true);
    }

    static void SpreadBestGems()
    {
        var worn = Worn;
        foreach (var (place, gem) in Game.getBestGems(WornSockets).OfType<Gem>().Index())
        {
            gem.stackSize -= 1;
            worn[place % worn.Length].EquipGemInSlot(gem, place / worn.Length, postNotifications: true, updateBackupGems: true);
        }
    }

    void FillFreeSockets()
    {
        foreach (var item in Worn)
            while (item.HasFreeGemSlots() && Inventory.GetCurrentGems().FirstOrDefault() is { } gem)
            {
                gem.stackSize -= 1;
                item.EquipGemInSlot(gem, Array.IndexOf(item.gems, null), postNotifications: true, updateBackupGems: true);
                Spend(SecondsPerGem);
            }
    }

    // Three gems are together as strong as the one that they are fused into. So fusing helps only if there are more gems than sockets.
    static int FuseSpareGems()
    {
        var gems = Inventory.gems.FindAll(gem => gem is { gemType: GemType.Power, level: < Gem.MAX_GEM_LEVEL });
        var fusions = 0;
        while (Inventory.IsFuseUnlocked() && gems.Sum(gem => gem.stackSize) > WornSockets
            && gems.Find(gem => gem.stackSize >= Gem.FUSE_GEM_NUMBER && gem.Cost <= Inventory.totalGold) is { } spare)
        {
            Inventory.QuickFuseGem(spare, silent: false);
            fusions++;
        }
        return fusions;
    }
}
