namespace Vorniks;

// The sounds of the game's events.
partial class SoundManager
{
    static readonly string[] MonsterAttacks = Variants("monster_attack");

    readonly Gun heroGun = new("gunshot"), minionGun = new("minion");
    readonly Streak coins = new(), levels = new();

    public void PlayInterfaceTapSound() => PlaySoundEffect("interface_tap");
    public void PlayInterfaceErrorSound() => PlaySoundEffect("interface_error");
    public void PlayPurchaseWithCreditsSound() => PlaySoundEffect("purchase_with_credits");
    public void PlayNicknameInputSound() => PlayLevelUpSound();

    public void PlayLevelUpSound() => PlaySoundEffect("level_up", levels.NextNote());

    /// <summary>For rare events. Level-ups are not rare: there can be five a second, so they have a sound of their own.</summary>
    public void PlayTriumphSound() => PlaySoundEffect("triumph");
    public void PlaySkillPointAssignSound() => PlaySoundEffect("skill_point_assign");
    public void PlayPerkUnlockedSound() => PlaySoundEffect("perk_unlocked");
    public void PlayGemEquipSound() => PlaySoundEffect("gem_equip");
    public void PlayGemFuseSound() => PlaySoundEffect("fuse");
    public void PlayGemQuickFuseSound() => PlayLevelUpSound();

    public void PlayChestLandSound() => PlaySoundEffect("gem_equip", semitones: -12);

    public void PlayChestOpenSound(BonusType chestType) =>
        PlaySoundEffect(chestType == BonusType.GoldChest ? "open_gold_chest" : "open_bounty_chest");

    /// <summary>For something that the player gets for free.</summary>
    public void PlayGiftSound() => PlaySoundEffect("open_gold_chest");

    public void PlayEvolutionEnterSound() => PlaySoundEffect("evolution_enter");
    public void PlayEvolutionLandSound() => PlaySoundEffect("evolution_land");
    public void PlayEvolutionSpinSound() => PlaySoundEffect("evolution_spin");
    public void PlayEvolutionFanfareSound() => PlaySoundEffect("evolution_fanfare");
    public void PlayBlessingRevealSound() => PlaySoundEffect("blessing_reveal");

    public void PlayShootSound() => PlayShot(heroGun);

    /// <summary>Uses the element of the hero's weapon, so that both guns sound alike.</summary>
    public void PlayMinionShootSound() => PlayShot(minionGun);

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

    public void PlayGoldDropSound() => PlaySoundEffect("gold_drop", coins.NextNote());

    void PlayShot(Gun gun)
    {
        if (IsAudible && Inventory.currentWeapon is { } weapon) PlaySoundEffect(gun.Fire(weapon.itemElement));
    }

    static string[] Variants(string name) => [name + "_1", name + "_2", name + "_3"];

    /// <summary>Raises the pitch of sounds that follow each other closely, along a scale.</summary>
    sealed class Streak
    {
        const float Pause = .6f;

        double lastAt = double.NegativeInfinity;
        int count;

        // In semitones from the sound's own pitch. These notes fit the key of the music.
        static ReadOnlySpan<int> Notes => [-5, -2, 0, 3, 5];

        public int NextNote()
        {
            count = Time.Real - lastAt < Pause ? (count + 1) % Notes.Length : 0;
            lastAt = Time.Real;
            return Notes[count];
        }
    }

    sealed class Gun(string name)
    {
        // A tap and an automatic shot may coincide, and would sound like one hollow bang.
        const double ShortestPause = .045;

        // The names are built only once, because there may be twenty shots a second.
        readonly string[][] shots = Array.ConvertAll(
            Enum.GetValues<ElementType>(),
            element => Variants($"{name}_{InventoryManager.ElementStringFromElementType(element).ToLowerInvariant()}"));

        double lastAt = double.NegativeInfinity;
        int variant;

        /// <summary>Returns the sound to play, which is never the same twice in a row. Null right after the last shot.</summary>
        public string? Fire(ElementType element)
        {
            if (Time.Real - lastAt < ShortestPause) return null;
            lastAt = Time.Real;
            var variants = shots[(int)element];
            variant = (variant + Chance.Looks.Range(1, variants.Length)) % variants.Length;
            return variants[variant];
        }
    }
}
