namespace Vorniks;

/// <summary>
/// A reward on the battlefield: a spray of coins, or one picture. Falling and flying each take a fixed time, because the end of a level
/// waits for them and must not depend on how the coins happen to fall.
/// </summary>
public sealed class BonusGraphicalObject : VKGraphicalObject
{
    /// <summary>One in this many coins of a spray makes a sound and bumps the counter when it arrives.</summary>
    const int CoinsToANote = 4;

    /// <summary>Seconds that a boss's loot waits. It bursts out after his fall and lands when he is gone, so it never hides him.</summary>
    const float BossFallSeconds = .62f;

    readonly List<Loot> pieces = new(BonusManager.BigSpray);
    ObjectPool? coinPool;
    bool isSpray;
    string? playing;
    float elapsed;
    int arrived;

    BonusObject Reward => (BonusObject)GameEntity!;

    /// <summary>Adds the picture of the reward, which stays hidden until an animation starts. The size is in canvas pixels.</summary>
    public void InitObjectSprite(float width, float height)
    {
        var sprite = Graphics.GetCollectableSprite(Reward.bonusType, Reward.inventoryItemId);
        pieces.Add(Object.Add(new LootPicture(sprite, new(width, height)) { Name = "ImageRoot", Active = false, Touched = _ => Tap() }));
    }

    /// <summary>Makes the picture as large as on the card, so that it seems to lift off from there.</summary>
    public void InitObjectSpriteFromChestBonus(ChestBonusObject card) => InitObjectSprite(card.imageRoot.Size.X, card.imageRoot.Size.Y);

    /// <summary>If there is no pool of coins, as in a simulation, the gold drops without being drawn.</summary>
    public void SpawnCoins(int nbCoins)
    {
        (isSpray, coinPool) = (true, ObjectPoolManager.Instance.GetPool(PoolId.Coin));
        for (var i = 0; i < nbCoins && coinPool != null; i++)
        {
            var coin = (GoldBonus)coinPool.Spawn();
            (coin.bonusObject, coin.Scale) = (Reward, Vector2.Zero);
            pieces.Add(coin);
        }
    }

    public override void PlayAnimation(string animationName)
    {
        if (animationName is not (BonusObject.SpawnAnimation or BonusObject.CollectAnimation)) return;
        playing = animationName;
        elapsed = 0;
        arrived = 0;
        Enabled = true;
        if (animationName == BonusObject.CollectAnimation) TakeOff();
        else if (Game.currentLevel?.GetCurrentMonster() is { monsterType: MonsterType.Boss, currentHealthPoints: <= 0 })
            elapsed = -BossFallSeconds;
        else Burst();
    }

    public override void CleanupGraphicalObject()
    {
        if (isSpray)
            foreach (var coin in pieces) coinPool?.Destroy(coin);
        pieces.Clear();
        (playing, Enabled) = (null, false);
        SetGameEntity(null);
        if (isSpray) Bonuses.spareSprays.Push(this);
        else Object.Destroy();
    }

    protected override void OnFrame(float seconds)
    {
        if (playing is not { } animation) return;
        var waited = elapsed < 0;
        elapsed += seconds;
        if (elapsed < 0) return;
        if (waited) Burst();
        var flies = animation == BonusObject.CollectAnimation;
        foreach (var piece in pieces)
        {
            if (flies) piece.Fly(elapsed);
            else piece.Fall(elapsed);
        }
        if (flies && isSpray) RingArrivals();
        if (elapsed < (flies ? Loot.FlightSeconds : Loot.FallSeconds)) return;
        (playing, Enabled) = (null, false);
        Delegate?.CompletedAnimation(animation);
    }

    void Tap() => (GameEntity as BonusObject)?.LaunchCollect();

    void Burst()
    {
        if (pieces.Count == 0) return;
        if (Reward.bonusType is BonusType.Gold or BonusType.GoldBig) Sound.PlayGoldDropSound();
        // The picture alone does not say that this is a free level for an item that the player owns.
        if (Reward.bonusType == BonusType.Object) Scene.ShowBonusMessage(Reward);
        var (start, ground) = (Object.Position, Scene.bonusDropPoint.Position);

        // Each coin lands on its own strip of ground, and rewards that drop together are spread out, so that nothing piles up.
        for (var i = 0; i < pieces.Count; i++)
        {
            var place = isSpray ? (i + Chance.Looks.Value) / pieces.Count : Bonuses.numberOfActiveBonusObjects * .38f % 1;
            pieces[i].Throw(start, ground, side: place * 2 - 1, force: isSpray && pieces.Count < 10 ? 1 : 1.45f);
        }
    }

    void TakeOff()
    {
        if (pieces.Count == 0) return;
        var isEquipment = Reward.bonusType is BonusType.Object or BonusType.LegendaryObject;
        var item = isEquipment ? Inventory.GetInventoryItem(Reward.inventoryItemId) : null;
        var counter = Bonuses.GetCollectPoint(Reward.bonusType, item?.type ?? default);
        for (var i = 0; i < pieces.Count; i++)
            pieces[i].Send(Reward.spawnFinished ? pieces[i].Position : Object.Position, counter, i, pieces.Count);
    }

    void RingArrivals()
    {
        for (; arrived < pieces.Count && pieces[arrived].HasArrived; arrived++)
        {
            if (arrived % CoinsToANote != 0) continue;
            Sound.PlayGoldDropSound();
            Scene.labelGold.Icon.Pop();
        }
    }
}
