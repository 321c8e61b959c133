namespace Vorniks;

/// <summary>The boss of a guild's hunt. It fills the stage, and loses pieces as the guild wears it down.</summary>
public sealed class SpineGuildMonsterGraphicalObject(SkeletonView skeleton, string monsterId) : SpineMonsterGraphicalObject(skeleton)
{
    static readonly Rect Room = new(-2.6f, -5.6f, 9.2f, 11);

    /// <summary>
    /// The boss's slots in the order in which they are shot off. The order comes from a table if the boss has one, otherwise from its rig.
    /// </summary>
    public IReadOnlyList<string> hitOrder { get; } = $"GameDesign/Monsters/hitOrder_{monsterId}" is var table && Resources.Exists(table)
        ? [.. CSVLoader.LoadMultiple(table).Select(row => row["slot"]).OfType<string>()]
        : skeleton.Skeleton.Rig.Loses;

    /// <summary>The pieces that are gone: the boss loses the same share of its pieces as of its lives.</summary>
    public IEnumerable<string> LostPieces => Hunts.bossChallengeTotalLives > 0
        ? hitOrder.Take((int)((1 - (float)Hunts.bossChallengeLivesLeft / Hunts.bossChallengeTotalLives) * hitOrder.Count))
        : [];

    public override void UpdateProgress(bool playExplosions)
    {
        foreach (var piece in LostPieces)
        {
            if (Skeleton.Slot(piece) is not { Hidden: false } slot) continue;
            var place = skeletonNode.ToWorld(slot.Bone.Position);
            if (playExplosions) Scene.PlayHitEffect(place.X, place.Y);
            slot.Hidden = true;
        }
    }

    protected override string AttackAnimationName()
    {
        if (Modifiers.HuntValue("hit_rate") > 3) return "attack_heavy_animation";
        return CommonUtils.GetRandomChance() switch
        {
            < 50 => "attack_light_animation",
            < 90 => "attack_medium_animation",
            _ => "attack_special_animation",
        };
    }

    protected override void UpdateMonsterScaleAndPosition()
    {
        var scale = Math.Min(Room.Width / RestBounds.Width, Room.Height / RestBounds.Height);
        Object.Scale = new(scale);
        Object.LocalPosition = new Vector2(Room.Centre.X, Room.Y) - new Vector2(RestBounds.Centre.X, RestBounds.Y) * scale;
    }
}
