namespace Vorniks.Balance;

// A visit to the inventory. He acts through the managers, and the battle stands still for as long as the taps would take.
partial class SimulatedPlayer
{
    const double SecondsToOpenAndClose = 2, SecondsPerTab = 1.5, SecondsPerPress = .4, SecondsPerGem = 1.5;
    const double GainWorthAChange = 1.05;
    const int WornSockets = 3 * UpgradableObject.SocketCount;

    double nextVisit, goldSpent;

    /// <summary>The points by which he wants life to be ahead of the other branches in this run.</summary>
    int lifeLead;

    /// <summary>Stands in for the screen.</summary>
    ModalWindow Cover => field ??= NewCover();

    static IEnumerable<UpgradableObject> Gear => Inventory.allUpgradableObjectsArray.Where(item => item.IsUnlocked);
    static UpgradableObject[] Worn => [Inventory.currentWeapon, Inventory.currentArmor, Inventory.currentRobot];

    /// <summary>While even the boss would fall at the first shots, a veteran stops for no upgrade.</summary>
    static bool IsWalkover => IsInOwnRun && Game.evolutionStage > 1
        && Opponent?.HealthPointsForLevel(Game.BountyLevel) * Game.bossLifeMultiplier < 4 * Game.currentTapDamage;

    bool WantsToVisitInventory()
    {
        // He sees a boss through, unless it is one of a row of bosses that he skips along.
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

    /// <summary>Each kind of fight favours other gear.</summary>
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

    // Every level brings a skill point; on what he wears it is worth about four times as much.
    UpgradableObject? BestPurchase() => Gear
        .Where(item => item.IsUpgradePossible() && (habits.RaisesSpareGear || Game.deathsAtCurrentBounty >= 2 || item.IsObjectCurrent()))
        .MinBy(item => item.upgradeCost / (item.IsObjectCurrent() ? 4 : 1));

    /// <summary>He looks at what a piece does for him, perks and all.</summary>
    /// <param name="worthAChange">In his own run he does not change for next to nothing.</param>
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

    // The gems are set afterwards, if he moves any.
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

        // He keeps the branches level, until defeats teach him that life needs more.
        int PointsCounted(SkillType branch) => Inventory.PointsIn(branch) - (branch == SkillType.Defense ? lifeLead : 0);
    }

    // The best gems go round weapon, armour and minion in turn. Only a gem that ends up in another socket costs time.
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

    // Also out of what he no longer wears, or the best would stay behind.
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

    // Three gems are as strong as the one they make, so fusing pays only when sockets are short.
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
