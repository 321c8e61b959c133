namespace Vorniks;

/// <summary>Keeps many quick hits readable: small numbers take turns in three lanes, and big ones appear above them.</summary>
public sealed class DamageTextLanes : Component
{
    /// <summary>Seconds for which a critical hit has the big lane to itself.</summary>
    const float BigNumberRest = .4f;

    /// <summary>The numbers make way for an alien that is at most this far to their left or right. In world units.</summary>
    const float WidthOfHail = 4;

    /// <summary>Where the hero's texts start, in world units from his health bar. Above the bar, they would cover his minion.</summary>
    static readonly Vector2 BesideHisHead = new(1.9f, -1.1f);

    static readonly Vector2 BelowAlien = new(0, -110);

    readonly DamageTextLane[] small =
    [
        new(290) { Start = new(-10, 40), Lean = -50, Retreat = BelowAlien },
        new(310) { Start = new(160, -70), Lean = 70, Retreat = BelowAlien },
        new(270) { Start = new(-190, -90), Lean = -170, Retreat = BelowAlien },
    ];
    readonly DamageTextLane big = new(300) { Start = new(-130, 370), Retreat = new(-190, -350) }, hero = new(190);
    double lastBig = double.NegativeInfinity;
    int turn;

    public bool HasRoomForBigNumber => Time.Now - lastBig >= BigNumberRest;

    protected override bool IsForShow => true;

    public DamageTextLane Take(DamageText text, bool isBig, bool onHero)
    {
        var lane = onHero ? hero : isBig ? big : small[turn = (turn + 1) % small.Length];
        if (onHero && Game.hero.GraphicalObject is { } view)
            hero.Start = Object.ToLocal(new Vector2(view.Object.Position.X, view.GetHealthbarPosition()) + BesideHisHead);
        if (isBig) lastBig = Time.Now;
        lane.Add(text);
        return lane;
    }

    protected override void OnFrame(float seconds)
    {
        // There is no alien while the game loads.
        var isInTheWay = Game.bonusMonster is { isAlive: true } alien
            && Math.Abs(alien.ChestPosition.X - Object.Position.X) < WidthOfHail;
        big.Retreated = Math.Clamp(big.Retreated + (isInTheWay ? 3 : -3) * seconds, 0, 1);
        foreach (var lane in small)
        {
            lane.Retreated = big.Retreated;
            lane.Move(seconds);
        }
        big.Move(seconds);
        hero.Move(seconds);
    }
}
