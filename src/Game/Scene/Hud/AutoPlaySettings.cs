namespace Vorniks;

/// <summary>What the auto-play may do by itself. A switch takes effect at once.</summary>
public sealed partial class AutoPlaySettings : Popup
{
    public const int auto_play = 0, nuke = 1, heal = 2, overdrive = 3, focus = 4, shield = 5, rage = 6;
    public const int skillPointTap = 7, skillPointLife = 8, skillPointMinion = 9, powerGem = 10, specialGem = 11, tier = 12;
    public const int auto_play_equip_power_gem = 17, auto_play_equip_special_gem = 18;

    readonly Toggle[] toggles = new Toggle[19];

    public static AutoPlaySettings Spawn() => Templates.Instantiate<AutoPlaySettings>(GameplayScene.Instance.uiRoot);

    public void OnTogglePressed(int toggleIndex)
    {
        if (toggleIndex >= 0 && toggleIndex < toggles.Length) SwitchAt(toggleIndex) ^= true;
        UpdateToggles();
    }

    protected override void OnOpened() => UpdateToggles();

    void UpdateToggles()
    {
        for (var i = 0; i < toggles.Length; i++) toggles[i].Show(SwitchAt(i));
    }

    static ref bool SwitchAt(int index)
    {
        var tree = EvolutionSkillTreeManager.Instance;
        switch (index)
        {
            case auto_play: return ref tree.autoPlayOn;
            case nuke: return ref tree.autoPlayNukeOn;
            case heal: return ref tree.autoPlayHealOn;
            case overdrive: return ref tree.autoPlayOverdriveOn;
            case focus: return ref tree.autoPlayFocusOn;
            case shield: return ref tree.autoPlayShieldOn;
            case rage: return ref tree.autoPlayRageOn;
            case skillPointTap: return ref tree.autoPlaySkillPointTapOn;
            case skillPointLife: return ref tree.autoPlaySkillPointLifeOn;
            case skillPointMinion: return ref tree.autoPlaySkillPointMinionOn;
            case powerGem: return ref tree.autoPlayUpgradePowerGemOn;
            case specialGem: return ref tree.autoPlayUpgradeSpecialGemOn;
            case auto_play_equip_power_gem: return ref tree.autoPlayEquipPowerGemOn;
            case auto_play_equip_special_gem: return ref tree.autoPlayEquipSpecialGemOn;
            default: return ref tree.autoPlayTierOn[index - tier];
        }
    }
}
