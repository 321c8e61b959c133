namespace Vorniks;

/// <summary>The three evolution trees, numbered as in the table and the saved game.</summary>
public enum ESTree { Gunslinger, AutoFire, Support }
