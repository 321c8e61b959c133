using System.Reflection;
using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>Lets a monkey loose on a game, and fails the test when something has broken.</summary>
sealed class Keeper(HeadlessGame game, int seed)
{
    const int TriesToGetOut = 200;

    /// <summary>
    /// All screens, by the last part of their template's path, which is also the name of the object that the template creates.
    /// </summary>
    public static readonly HashSet<string> AllScreens =
    [
        .. from assembly in Wiring.Assemblies
           from type in assembly.GetTypes()
           from layout in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
           from mark in layout.GetCustomAttributes<TemplateAttribute>()
           where mark.Path.StartsWith("Hud/") || mark.Path.StartsWith("Outside/")
           select Path.GetFileName(mark.Path),
    ];

    readonly Monkey monkey = new(game, seed);

    public static IEnumerable<string> ScreensInView =>
        Scenes.Root.FindAll<SceneObject>().Where(one => one.IsRunning).Select(one => one.Name).Intersect(AllScreens);

    static Monster? Foe => Game.currentLevel?.GetCurrentMonster();
    static bool IsCovered => Sight.IsBattleCovered;
    static bool IsFighting => !IsCovered && !Game.StartGameTutorialInProgress && Foe is { IsDead: false, IsInitializing: false };

    public void LetLoose(int deeds)
    {
        for (var deed = 0; deed < deeds; deed++)
        {
            monkey.Act();
            AwaitScene();
            game.Draw();
            Check(game.Log.All(line => line.Level != LogLevel.Error), "an error was logged");
            Check(Inventory.totalGold >= 0 && Inventory.totalCredits >= 0 && Inventory.skillPoints >= 0, "he is in debt");
            CheckHands();
        }
        game.Send(InputEvent.Release(default, finger: 2));
    }

    public void CheckThatTheBattleGoesOn()
    {
        Check(Reaches(() => IsFighting), "there is no way back to a fight");
        Check(Foe!.GraphicalObject is { Object.ActiveInHierarchy: true }, "the monster cannot be seen");
        Check(Reaches(() => IsFighting && !Game.hero.heroUpdateBlocked), "the hero stays down");
        Check(Reaches(() => !IsCovered && BeatFoe()), "the monster does not fall");
        Check(Reaches(() => IsFighting), "no monster follows");
        Check(!Scene.blockBLupdate, "the missions are held back");
    }

    // While things move, a hand may point beside its button, but not for a whole second.
    void CheckHands()
    {
        for (var step = 0; step < Time.StepsPerSecond; step++, Step())
            if (!Sight.Hands.Any(Sight.PointsAtNothing)) return;
        foreach (var hand in Sight.Hands.Where(Sight.PointsAtNothing))
            Check(false, $"the hand of \"{hand.tutorialName}\" ({hand.currentMessageId}) points at {Input.ObjectAt(hand.Tip)}");
    }

    bool Reaches(Func<bool> goal)
    {
        for (var tries = 0; tries < TriesToGetOut; tries++)
        {
            for (var step = 0; step < 10; step++, Step())
                if (goal()) return true;
            if (IsCovered) monkey.SeekWayOut();
            else if (Game.StartGameTutorialInProgress) game.Tap(Foe?.GraphicalObject?.GetHitPoint() ?? default);
            AwaitScene();
        }
        return false;
    }

    void Step()
    {
        game.Step();
        AwaitScene();
    }

    // Some buttons reload the game.
    void AwaitScene() => game.PlayUntil(() => Shared.Find<GameplayScene>() is { Loading: false });

    static bool BeatFoe()
    {
        Foe?.Hit(0, HitType.KillingBlow);
        return Foe is null or { IsDead: true } or { IsInitializing: true };
    }

    void Check(bool holds, string fault)
    {
        if (!holds) Assert.Fail($"After {monkey.Diary}: {fault}.\n{Sight.Report(game)}");
    }
}
