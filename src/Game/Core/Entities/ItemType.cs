namespace Vorniks;

/// <summary>The numbers are saved and sent.</summary>
public enum ItemType { Weapon, Armor, Robot, Artefact, Ability, Gem, Skill }
