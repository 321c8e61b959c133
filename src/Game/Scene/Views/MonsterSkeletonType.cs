/*
 * Sorts monster skeletons into families, from which MonsterRecoil picks the push and its limit.
 */
namespace Vorniks;

public enum MonsterSkeletonType { Invalid, Raptor, Soldier, Snake, Hulk, BossBioMech, WitchDoctor, Dragon, IronKing }
