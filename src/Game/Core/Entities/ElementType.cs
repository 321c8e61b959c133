namespace Vorniks;

/// <summary>The item tables contain the numeric values, so they must not change.</summary>
public enum ElementType { Common, Fire, Water, Bio, Mech, Light, Dark, None }
