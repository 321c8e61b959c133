using static Vorniks.CurrentMode;

namespace Vorniks;

// Creates the views of all actors.
partial class GameplayScene
{
    readonly Dictionary<string, VKGraphicalObject> monsterViews = [];

    public VKGraphicalObject LoadHeroGraphicalObject() => OnStage(new SpineHeroGraphicalObject(new("hero")), heroLayer, HeroSpot);

    public VKGraphicalObject LoadHeroBigGraphicalObject() => OnStage(new SpineHeroGraphicalObject(new("hero_big")), heroLayer, HeroSpot);

    public VKGraphicalObject LoadPetGraphicalObject(string skin) => OnStage(new SpinePetGraphicalObject(new(skin)), heroLayer, PetSpot);

    public VKGraphicalObject LoadBonusMonsterGraphicalObject() =>
        OnStage(new SpineBonusMonsterGraphicalObject(), farLayer, bonusMonsterPosition.Position);

    public VKGraphicalObject LoadPrestigeCharacterGraphicalObject() =>
        OnStage(new SpineGraphicalObject(new("elder")), heroLayer, HeroSpot, active: false);

    /// <summary>The view for this id, which stays hidden until a monster uses it. Null if there is no drawing for the id.</summary>
    public VKGraphicalObject? GetMonsterView(string monsterId)
    {
        if (monsterViews.TryGetValue(monsterId, out var known)) return known;
        if (Graphics.GetMonsterLook(monsterId) is not { } look) return null;
        var view = Game.MonsterRow(monsterId)?["skeleton"] == "guildboss"
            ? new SpineGuildMonsterGraphicalObject(look.NewView(), monsterId)
            : new SpineMonsterGraphicalObject(look.NewView());
        return monsterViews[monsterId] = OnStage(view, monsterLayer, MonsterSpot, active: false);
    }

    public Vector2 GetMonsterPosition() => MonsterSpot;

    /// <summary>Moves hero and pet closer together in a boss hunt, because they are drawn smaller there.</summary>
    public void FitStageToMode()
    {
        heroPetPositionParent.Scale = new(IsHunt ? .64f : 1);
        oldMonsterCursor = -1;
    }

    public void ReloadPet()
    {
        UpdatePetPosition();
        if (Game.pet is not { GraphicalObject: { } view } pet) return;
        pet.UpdateModelScale();
        petFxOverdrive.Anchor(view, "root");
        petFxOverdrive.Object.Scale = view.Object.Scale;
    }

    public void UpdatePetPosition() => Game.pet?.GraphicalObject?.Object.LocalPosition =
        Vector2.Lerp(HeroSpot + (PetSpot - HeroSpot) * heroPetPositionParent.Scale, PetSpotInHeader, stageLift);

    public void DestroyPet() => Game.pet?.GraphicalObject?.Object.Destroy();

    // Loads the pictures of the current monster and the next three during the fight, because a lucky kill skips up to two monsters. While
    // the game starts, it loads only those of the first monster, because other pictures must be decoded, too.
    void PreloadNextMonsters(Level level)
    {
        if (Simulation.IsOn) return;
        var ahead = Loading ? 1 : 4;
        for (var i = level.monsterCursor; i < Math.Min(level.monsterCursor + ahead, level.monsters.Count); i++)
            (GetMonsterView(level.monsters[i].monsterID) as SpineGraphicalObject)?.Skeleton.Preload();
    }

    static SpineGraphicalObject OnStage(SpineGraphicalObject view, SceneObject layer, Vector2 spot, bool active = true)
    {
        view.Enter(layer, spot, active);
        return view;
    }
}
