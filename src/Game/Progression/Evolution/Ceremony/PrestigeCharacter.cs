namespace Vorniks;

/// <summary>The elder, who evolves the hero in his machine. The evolution takes effect when his animation ends.</summary>
public sealed class PrestigeCharacter : VKGameEntity, VKGraphicalObjectDelegate
{
    const string Animation = "evolution";

    EvolutionCeremony? ceremony;

    /// <summary>True after the battle has been cleared and before the rewards are given. The game is not saved meanwhile.</summary>
    public bool IsPlaying { get; private set; }

    public override void InitializeObject() { }

    public void Spawn()
    {
        IsPlaying = true;
        if (GraphicalObject is not { } view)
        {
            Finish();
            return;
        }
        view.Object.Active = true;
        view.PlayAnimation(Animation);
        Game.pet.GraphicalObject?.Object.Active = false;
        ShowHero();
        ceremony = Scene.uiRoot.Add(new EvolutionCeremony(actors: view.Object.Parent!, leaving: Finish));
    }

    public void EventTriggered(string eventName)
    {
        switch (eventName)
        {
            case "hero_hide":
                Game.hero.GraphicalObject?.Object.Active = false;
                break;
            case "hero_show":
                Inventory.ResetCurrentWeapon();
                Inventory.ResetCurrentArmor();
                ShowHero();
                break;
        }
    }

    public void CompletedAnimation(string animationName)
    {
        if (animationName == Animation) Finish();
    }

    // Also ends the hero's pause. The scene would only do that one frame later, when it notices that the evolution screen has closed.
    static void ShowHero()
    {
        Game.hero.InitGraphicalObjects();
        Game.hero.GraphicalObject?.Paused = false;
    }

    void Finish()
    {
        if (!IsPlaying) return;
        IsPlaying = false;
        ceremony?.End();
        ceremony = null;
        GraphicalObject?.Object.Active = false;

        Game.Evolve();
        Game.LoadPet();
        if (Game.pet.GraphicalObject is not { } pet) return;
        ShowHero();
        pet.Paused = false;
        pet.PlayAnimation("attack_animation");
    }
}
