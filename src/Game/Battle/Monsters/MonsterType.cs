namespace Vorniks;

public enum MonsterType { Minion, Elite, Boss }
