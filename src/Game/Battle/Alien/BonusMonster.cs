using static Vorniks.Modifiers;

namespace Vorniks;

/// <summary>The alien that flies by with a chest. Hits usually shake gold out of it; when it is shot down, it drops the chest.</summary>
public sealed partial class BonusMonster : VKGameEntity, VKGraphicalObjectDelegate
{
    /// <summary>True while the alien is flying by and can be hit.</summary>
    public bool isAlive;

    /// <summary>Counted in hits.</summary>
    public int healthPoints, currentHealthPoints;

    /// <summary>In world coordinates.</summary>
    public Vector2 ChestPosition => graphicalObject?.GetBonePosition("chest") ?? default;

    public override void InitializeObject()
    {
        isAlive = false;
        healthPoints = Cheats.Instance.fastAlien ? 1 : LeanplumManager.GetAlways<int>(Remote.BonusMonster, "bonus_monster_health");
        graphicalObject?.Object.Active = false;
    }

    public void Spawn()
    {
        (isAlive, currentHealthPoints) = (true, healthPoints);
        graphicalObject?.Object.Active = true;
        graphicalObject?.PlayAnimation("animation_path");
    }

    public bool IsHit(Vector2 location) => isAlive && graphicalObject?.IsHit(location) == true;

    public void Hit(Vector2 location)
    {
        if (!isAlive) return;
        if (--currentHealthPoints > 0)
        {
            graphicalObject?.PlayAnimation("animation_hit");
            Bonuses.SpawnGoldBonus(GoldPerHit, location, bonusBig: false, launchCollect: false);
            Sound.PlayAlienHitSound();
        }
        else
        {
            InstantKill();
            Sound.PlayAlienKilledSound();
        }
        Scene.PlayHitEffect(location.X, location.Y);
    }

    /// <summary>Kills the alien, whatever life it has left. It still drops its chest.</summary>
    public void InstantKill()
    {
        if (!isAlive) return;
        (isAlive, currentHealthPoints) = (false, 0);
        graphicalObject?.PlayAnimation("animation_death");
    }

    public void EventTriggered(string eventName)
    {
        if (eventName == "dropChest")
        {
            Scene.alienChest = Scene.GetAlienChest();
            Scene.alienChest.Drop(ChestPosition);
            Lesson.Complete(Lesson.Alien);
        }
        else if (eventName == "autoKill" && isAlive && Rolls(ArtefactValue("autoshoot_alien_artefact")))
        {
            currentHealthPoints = 1;
            Game.hero.Attack(ChestPosition, track: true, autoAttack: true);
        }
    }

    public void CompletedAnimation(string animationName)
    {
        // An alien that is shot down at the very end of its path still has to drop its chest.
        var hasEscaped = animationName == "animation_path" && isAlive;
        if (!hasEscaped && animationName != "animation_death") return;
        Cleanup();
        if (hasEscaped && currentHealthPoints == healthPoints) TellWhatItCarried();
    }

    public void Cleanup()
    {
        isAlive = false;
        graphicalObject?.ResetGraphicalObject();
        graphicalObject?.Object.Active = false;
    }

    // Explains once that the alien can be shot at, if the player is there and does not know it yet. This waits until the alien is gone,
    // because the message would cover it.
    static void TellWhatItCarried()
    {
        if (Scene.IsNobodyThere || !Tutorials.TutorialPending(Lesson.Alien)) return;
        Scene.ShowMinionMessage(Locale.GetString("MINION_HINT_ALIEN"), forceShow: true, longerDisplay: false);
        Lesson.Complete(Lesson.Alien);
    }
}
