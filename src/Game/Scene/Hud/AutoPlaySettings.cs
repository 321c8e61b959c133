namespace Vorniks;

/// <summary>The settings for what auto-play may do. Each change takes effect at once.</summary>
public sealed partial class AutoPlaySettings : Popup
{
    public const int auto_play = 0, nuke = 1, heal = 2, overdrive = 3, focus = 4, shield = 5, rage = 6;
    public const int skillPointTap = 7, skillPointLife = 8, skillPointMinion = 9, powerGem = 10, specialGem = 11, tier = 12;
    public const int auto_play_equip_power_gem = 17, auto_play_equip_special_gem = 18;

    readonly Toggle[] toggles = new Toggle[19];

    public static AutoPlaySettings Spawn() => Templates.Instantiate<AutoPlaySettings>(Scene.uiRoot);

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
        switch (index)
        {
            case auto_play: return ref Trees.autoPlayOn;
            case nuke: return ref Trees.autoPlayNukeOn;
            case heal: return ref Trees.autoPlayHealOn;
            case overdrive: return ref Trees.autoPlayOverdriveOn;
            case focus: return ref Trees.autoPlayFocusOn;
            case shield: return ref Trees.autoPlayShieldOn;
            case rage: return ref Trees.autoPlayRageOn;
            case skillPointTap: return ref Trees.autoPlaySkillPointTapOn;
            case skillPointLife: return ref Trees.autoPlaySkillPointLifeOn;
            case skillPointMinion: return ref Trees.autoPlaySkillPointMinionOn;
            case powerGem: return ref Trees.autoPlayUpgradePowerGemOn;
            case specialGem: return ref Trees.autoPlayUpgradeSpecialGemOn;
            case auto_play_equip_power_gem: return ref Trees.autoPlayEquipPowerGemOn;
            case auto_play_equip_special_gem: return ref Trees.autoPlayEquipSpecialGemOn;
            default: return ref Trees.autoPlayTierOn[index - tier];
        }
    }
}
