namespace Vorniks.Tests;

// The traveller's habits: following every tutorial hand, answering every window, and fighting in between.
partial class Traveller
{
    /// <summary>
    /// If true, monsters fall at the first hit, and each defeat makes the traveller stronger: a journey tests what happens between the
    /// fights.
    /// </summary>
    public bool IsInAHurry { get; set; }

    static Monster? Foe => Game.currentLevel?.GetCurrentMonster();

    public void PlayUntil(Func<bool> condition, string goal, double atMostSeconds = 120) => Repeat(Act, condition, goal, atMostSeconds);

    /// <summary>Fights until the feature is unlocked, at whatever level the tables unlock it.</summary>
    public void Reach(string feature) => Climb(() => Game.IsFeatureUnlocked(feature), $"the feature \"{feature}\"");

    public void Climb(Func<bool> isThere, string goal)
    {
        while (!isThere())
        {
            var bounty = Game.BountyLevel;
            PlayUntil(() => isThere() || Game.BountyLevel > bounty, goal, atMostSeconds: 300);
        }
    }

    /// <summary>Follows the tutorial hand until this lesson is over.</summary>
    public void Learn(string tutorial) => PlayUntil(() => Tutorials.IsCompleted(tutorial), $"the lesson \"{tutorial}\"");

    /// <summary>Plays until nothing has needed the traveller's attention for a second.</summary>
    public void ReturnToBattle()
    {
        var calmSince = Time.Frame;
        Repeat(() =>
        {
            if (FollowHand() || CloseSomething()) calmSince = Time.Frame;
            Window.Step(10);
        }, () => Time.Frame - calmSince > Time.StepsPerSecond && !Sight.IsBattleCovered && Foe is { IsDead: false, IsFalling: false },
            "the battle", atMostSeconds: 120);
    }

    /// <summary>Answers the windows in front of this button, and taps it.</summary>
    public void FindAndTap(string button)
    {
        Repeat(() =>
        {
            CloseSomething();
            Window.Play(seconds: .5);
        }, () => Window.CanTap(button), $"a way to \"{button}\"", atMostSeconds: 60);
        Tap(button);
    }

    void Act()
    {
        if (FollowHand() || CloseSomething()) Window.Step(20);
        else Fight();
    }

    // Pauses now and then, because the game opens no window by itself while the player keeps tapping.
    void Fight()
    {
        Note($"fought at level {Game.DisplayLevel}");
        if (IsInAHurry && Game.hero.heroUpdateBlocked) GrowStronger();
        if (Scene.fightBossButton.ActiveInHierarchy) Window.Tap(Scene.fightBossButton);
        else if (Time.Now % 5 < 4) Window.Tap(Scene.monsterPosition.Position + Vector2.UnitY);
        for (var step = 0; step < 15; step++, Window.Step())
            if (IsInAHurry && Foe is { IsInitializing: false } foe) foe.Hit(0, HitType.KillingBlow);
    }

    static void GrowStronger()
    {
        Inventory.doublePowerCount++;
        Inventory.ForgetItemValues();
    }

    bool FollowHand()
    {
        // The hand that suggests evolving is ignored, because the journey decides when to evolve.
        if (Sight.Hands.FirstOrDefault(hand => hand != Scene.evolutionPointer) is not { } hand) return false;
        if (hand.currentMessageId is "TUT_DRAG_GEM" or "TUT_BLUE_GEMS") Imitate(hand);
        else if (hand.currentMessageId is "TUT_DRAG_3_GEMS") DragAGemTo(hand.Tip);
        else if (Sight.CanTapAt(hand.Tip) || !Sight.IsBattleCovered) Window.Tap(hand.Tip);
        else return false;
        Note($"followed {hand.currentMessageId}");
        Window.Step(30);
        return true;
    }

    // Repeats the drag that the hand shows. Its start and end are known when the hand jumps from the end of its path back to the start.
    void Imitate(Pointer hand)
    {
        var patience = Time.Now + 3;
        Vector2 end;
        do
        {
            end = hand.Tip;
            Window.Step();
        }
        while (Time.Now < patience && Vector2.Distance(end, hand.Tip) < 1);
        Window.Drag(hand.Tip, end);
    }

    void DragAGemTo(Vector2 place)
    {
        var gem = Inventory.GetCurrentGems().MaxBy(gem => (int)gem.stackSize)!;
        Window.Drag(Scenes.Find<GemsWindow>()!.GetGemPosition(gem), place);
    }

    bool CloseSomething()
    {
        if (!Sight.IsBattleCovered) return false;

        // A hand may take a moment to appear.
        for (var waited = 0; waited < 30; waited += 10)
        {
            Window.Step(10);
            if (!Sight.IsBattleCovered || FollowHand()) return true;
        }
        Note($"closed {Sight.FrontWindow?.GetType().Name ?? "a screen"}");
        var window = Sight.FrontWindow;
        if (window is NameForm) Say(name);
        else if (window is BountyWindow or OpenChestScreen || Scenes.Find<Intro>() != null) Window.Tap(Vector2.Zero);
        else if (Array.Find(WaysOn(window), Window.CanTap) is { } button) Tap(button);
        else Window.Back();
        return true;
    }

    static string[] WaysOn(ModalWindow? window) => window switch
    {
        GDPRScreen => ["Fine by me"],
        EvolveCompleteWindow => ["Open chests", "Go on"],
        EvolutionScreen => ["Unlock"],
        ReplaceBlessingScreen => ["Take it"],
        null when TournamentWindow.Current is TournamentCompleteWindow => ["Open", "Collect"],
        null when StoreChests.IsTutorialChestDue => ["Free"],
        _ => [],
    };
}
