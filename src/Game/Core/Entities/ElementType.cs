namespace Vorniks;

/// <summary>The numbers stand in the tables.</summary>
public enum ElementType { Common, Fire, Water, Bio, Mech, Light, Dark, None }
