namespace Vorniks.Tests;

/// <summary>The points that a player taps in the current fight, in world coordinates.</summary>
static class FightTaps
{
    const float Step = .7f;

    /// <summary>Points all over the monster, on the upper edge, the middle and the lower edge of each ability, and on the tabs.</summary>
    public static List<Vector2> All()
    {
        var monster = Game.currentLevel!.GetCurrentMonster()!.GraphicalObject!;
        var field =
            from x in Enumerable.Range(0, (int)(Camera.View.Width / Step))
            from y in Enumerable.Range(0, (int)(Camera.View.Height / Step))
            select new Vector2(Camera.View.X + x * Step, Camera.View.Y + y * Step);
        var abilities =
            from button in Scene.abilityBar.buttons
            from below in (float[])[.05f, .8f, 1.55f]
            select new Vector2(button.WorldBounds.Centre.X, button.WorldBounds.Top - below);
        var tabs = Scene.inventoryScreen.Object.FindAll<LargeTab>().Select(tab => tab.WorldBounds.Centre);
        return [.. field.Where(monster.IsHit), .. abilities, .. tabs];
    }
}
