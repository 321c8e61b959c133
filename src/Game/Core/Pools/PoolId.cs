/*
 * Keys by which ObjectPoolManager stores and finds pools, one per id.
 */
namespace Vorniks;

public enum PoolId { DamageText, Coin, Bullet, Explosion }
