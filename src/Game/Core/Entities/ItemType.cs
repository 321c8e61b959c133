namespace Vorniks;

/// <summary>The numeric values are saved and sent, so they must not change.</summary>
public enum ItemType { Weapon, Armor, Robot, Artefact, Ability, Gem, Skill }
