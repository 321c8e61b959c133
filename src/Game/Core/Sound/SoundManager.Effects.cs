namespace Vorniks;

// What each happening sounds like.
partial class SoundManager
{
    const float CoinStreakSeconds = .6f;

    // Spelt out once: there are twenty shots a second.
    static readonly string[][] Gunshots = ByElement("gunshot"), MinionShots = ByElement("minion");
    static readonly string[] MonsterAttacks = Variants("monster_attack");

    double lastCoinAt = double.NegativeInfinity;
    int coinsInStreak;

    /// <summary>Semitones above the coin's own note that stay in the key of the music.</summary>
    static ReadOnlySpan<int> CoinNotes => [0, 3, 5, 7, 10];

    public void PlayInterfaceTapSound() => PlaySoundEffect("interface_tap");
    public void PlayInterfaceErrorSound() => PlaySoundEffect("interface_error");
    public void PlayPurchaseWithCreditsSound() => PlaySoundEffect("purchase_with_credits");
    public void PlayNicknameInputSound() => PlayLevelUpSound();

    public void PlayLevelUpSound() => PlaySoundEffect("level_up");
    public void PlaySkillPointAssignSound() => PlaySoundEffect("skill_point_assign");
    public void PlayPerkUnlockedSound() => PlaySoundEffect("perk_unlocked");
    public void PlayGemEquipSound() => PlaySoundEffect("gem_equip");
    public void PlayGemFuseSound() => PlaySoundEffect("fuse");
    public void PlayGemQuickFuseSound() => PlayLevelUpSound();

    public void PlayChestLandSound() => PlaySoundEffect("gem_equip", semitones: -12);

    public void PlayChestOpenSound(BonusType chestType) =>
        PlaySoundEffect(chestType == BonusType.GoldChest ? "open_gold_chest" : "open_bounty_chest");

    public void PlayEvolutionEnterSound() => PlaySoundEffect("evolution_enter");
    public void PlayEvolutionLandSound() => PlaySoundEffect("evolution_land");
    public void PlayEvolutionSpinSound() => PlaySoundEffect("evolution_spin");
    public void PlayEvolutionFanfareSound() => PlaySoundEffect("evolution_fanfare");
    public void PlayBlessingRevealSound() => PlaySoundEffect("blessing_reveal");

    public void PlayShootSound() => PlayShot(Gunshots);

    /// <summary>In the element of the hero's weapon, so that the two sound as one.</summary>
    public void PlayMinionShootSound() => PlayShot(MinionShots);

    public void PlayHeroDieSound() => PlaySoundEffect("hero_death");
    public void PlayMonsterAttackSound(bool bounty) => PlaySoundEffect(bounty ? "bounty_attack" : Chance.Looks.Pick(MonsterAttacks));
    public void PlayMonsterDeathSound(bool bounty) => PlaySoundEffect(bounty ? "bounty_death" : null);
    public void PlayAlienHitSound() => PlaySoundEffect("alien_hit");
    public void PlayAlienKilledSound() => PlaySoundEffect("alien_killed");

    public void PlayAbilityChargedSound() => PlaySoundEffect("ability_charged");
    public void PlayNukeHitSound() => PlaySoundEffect("nuke_explosion");

    public void PlayAbilityActivateSound(string abilityId)
    {
        if (IsAudible && abilityId != "Nuke") PlaySoundEffect($"{abilityId.ToLowerInvariant()}_activation");
    }

    /// <summary>Coins that follow each other closely climb the scale.</summary>
    public void PlayGoldDropSound()
    {
        var now = Time.Real;
        coinsInStreak = now - lastCoinAt < CoinStreakSeconds ? (coinsInStreak + 1) % CoinNotes.Length : 0;
        lastCoinAt = now;
        PlaySoundEffect("gold_drop", CoinNotes[coinsInStreak]);
    }

    void PlayShot(string[][] shots)
    {
        if (IsAudible && InventoryManager.Instance.currentWeapon is { } weapon)
            PlaySoundEffect(Chance.Looks.Pick(shots[(int)weapon.itemElement]));
    }

    static string[][] ByElement(string name) => Array.ConvertAll(
        Enum.GetValues<ElementType>(),
        element => Variants($"{name}_{InventoryManager.ElementStringFromElementType(element).ToLowerInvariant()}"));

    static string[] Variants(string name) => [name + "_1", name + "_2", name + "_3"];
}
