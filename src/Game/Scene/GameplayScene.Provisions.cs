namespace Vorniks;

// Creates objects and text while the game loads, so that a fight need not create them in the middle of a frame.
partial class GameplayScene
{
    /// <summary>In characters.</summary>
    const int LongestCaption = 32, LongestMessage = 200;

    void CreatePools()
    {
        if (Simulation.IsOn) return;
        var pools = ObjectPoolManager.Instance;
        pools.CreatePool(PoolId.Bullet, bulletTemplate, bulletRoot, Bullet.MostInFlight);
        GoldBonus.CreatePool(bonusCoinRoot);
        pools.CreatePool(PoolId.DamageText, damageTextTemplate, damageTextRoot, 32);
        pools.CreatePool(PoolId.Explosion, explosionTemplate, explosionRoot, 16);
        Bullet.FillPool();
        Bonuses.PrepareSpareHeaps(bonusCoinRoot);
        Theme.WarmUp();
        foreach (var picture in uiRoot.FindAll<Picture>().Where(picture => picture.ActiveInHierarchy)) picture.Sprite?.Texture.Preload();
    }

    void PrepareTexts()
    {
        foreach (var label in uiRoot.FindAll<Label>().Except(inventoryScreen.Object.FindAll<Label>())) label.Reserve(LongestCaption);
        foreach (var label in (Label[])[dialogBubble.bubbleText, abilityMessage.messageLabel, alienBonusMessage.messageLabel])
            label.Reserve(LongestMessage);
        DamageTextLook.WarmUp();
        LevelText.WarmUp();
        BossText.WarmUp();
        _ = MinionHints.ForThePlayer(turn: 0);
    }
}
