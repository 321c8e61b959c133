namespace Vorniks;

/// <summary>Shows a guild's boss on a screen, with the same pieces missing as in the fight.</summary>
public sealed class SpineUIObject : SkeletonWidget
{
    SpineGuildMonsterGraphicalObject? boss;

    public void SetBoss(SpineGuildMonsterGraphicalObject boss)
    {
        this.boss = boss;
        Show(boss.Skeleton.Rig, skin: boss.Skeleton.Skin);
    }

    public void UpdateProgress(bool playAnim)
    {
        if (boss == null) return;
        foreach (var piece in boss.LostPieces) Skeleton.Slot(piece)?.Hidden = true;
        if (playAnim) Skeleton.Play(0, "idle_animation", loop: true);
    }
}
