namespace Vorniks.Balance;

// The player's guild and its boss hunts. The player fights the guild's boss only when that is free, and never buys a fight.
partial class SimulatedPlayer
{
    const int TriesAtTheGuildsBoss = 2;

    void VisitGuild()
    {
        if (!Game.IsFeatureUnlocked("guilds") || !Guilds.IsReady()) return;
        if (Guilds.activeGuild == null) Ask(Guilds.AutoJoinGuild(afterKicked: false));
        if (Guilds.activeGuild == null) return;
        Ask(Guilds.GetBossHunt());
        if (Hunts.previousBossHunt is { } over && known.Add($"hunt {over.bossHuntID}")) NoteHunt(over);

        var tier = Worn.Min(worn => Gear.Where(item => item.type == worn.type).Max(item => item.tier));
        var mayChoose = Guilds.activeGuild.GetSelf() is { IsInCharge: true };
        if (mayChoose && Hunts.currentBossHunt is { status: BossHuntStatus.Pending } next && next.tier != tier)
            Ask(Guilds.ChangeDifficulty(tier));
        for (var tries = 0; tries < TriesAtTheGuildsBoss && Hunts is { CanFight: true, currentBossHunt.timer.IsFightDue: true }; tries++)
            FightGuildsBoss();
    }

    void FightGuildsBoss()
    {
        InInventory(DressForHunt);
        Spend(SecondsPerTab * Worn.Length + SecondsPerGem * WornSockets);
        if (!Hunts.CheckCurrentEquipment()) return;
        Hunts.StartFight(_ => Game.PlayBossChallenge());
        FightDuel();
        Spend(SecondsForAnAnswer);
    }

    /// <summary>
    /// Equips the strongest gear that the hunt allows, considering its special rules, and fills the sockets with the best gems.
    /// </summary>
    public static void DressForHunt()
    {
        if ((Hunts.activeChallenge ?? Hunts.currentChallenge) is not { } stage) return;
        Hunts.challengeModeOn = true;
        foreach (var type in InventoryManager.EquipmentTypes)
            stage.GetChallengeItems(type).MaxBy(StrengthThere)?.Equip();
        TakeGemsOut();
        SpreadBestGems();
        Hunts.challengeModeOn = false;

        double StrengthThere(UpgradableObject item) => item.GetCurrentPowerValueNoGems()
            * (Hunts.IsElementChallengeRuleActive(item.itemElement, item.type) ? 1.5 : 1)
            // An invulnerable boss dies only from a killing blow, and every dodge with a Dark weapon makes one more likely.
            * (stage.rules.ContainsKey("boss_invulnerable") && item is Weapon { itemElement: ElementType.Dark } ? 100 : 1);
    }

    // The player's kills decided the hunt if it was won, and the computer's hunters had too few turns left to make those kills themselves.
    void NoteHunt(BossHunt hunt)
    {
        var kills = hunt.GetCurrentPlayerWins();
        var row = long.Parse(hunt.bossHuntID.Split('-')[^1]);
        var unneeded = 0L;
        game.Backend.Inspect(world => unneeded = world.Db.Number($"SELECT turns - turns_taken FROM hunts WHERE id = {row}") ?? 0);
        var isDecided = hunt.status == BossHuntStatus.Won && kills > unneeded;
        var outcome = isDecided ? "decided" : $"{hunt.status}".ToLowerInvariant();
        Note(Happening.Hunt, $"{outcome} (tier {hunt.tier}, {kills} kills)", isDecided ? 1 : 0);
    }

    void Ask(IEnumerator<Wait> request)
    {
        Guilds.StartRoutine(request);
        Spend(SecondsForAnAnswer);
        AnswerWindows();
    }
}
