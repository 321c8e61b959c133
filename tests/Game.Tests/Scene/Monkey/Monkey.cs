using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>
/// Gives a game random input of every kind that a hand, a keyboard and a desktop can produce. The same seed repeats the same input.
/// </summary>
sealed class Monkey(HeadlessGame game, int seed)
{
    readonly Random dice = new(seed);
    readonly Queue<string> diary = [];
    readonly Dictionary<string, int> presses = [];

    /// <summary>The monkey's latest actions.</summary>
    public string Diary => string.Join(", ", diary);

    Vector2 Anywhere => Camera.View.Centre + Camera.View.Size * new Vector2(dice.NextSingle() - .5f, dice.NextSingle() - .5f);

    /// <summary>Gives the player all abilities, with three charges each.</summary>
    public static void LearnAllAbilities()
    {
        foreach (var ability in Inventory.abilities)
        {
            ability.skill.AddSkillEntryInTree(new(ability.skill, SkillType.Attack, skillIndex: 1, 0, pointsToUnlock: 0));
            ability.currentStackSize = 3;
        }
    }

    public void Act()
    {
        var deed = dice.Next(100) switch
        {
            < 36 => PressSomething(),
            < 39 => Do("kill", () => Game.currentLevel?.GetCurrentMonster()?.Hit(0, HitType.KillingBlow)),
            < 41 => Do("bleed", () => Inventory.currentLife = 1e-3),
            < 42 => Do("reload", () => Reload(savesFirst: true)),
            < 43 => Do("crash", () => Reload(savesFirst: false)),
            < 57 => Shoot(),
            < 64 => Do("tap", () => game.Tap(Anywhere)),
            < 73 => Do("escape", game.Back),
            < 78 => Do("drag", () => game.Drag(Anywhere, Anywhere)),
            < 82 => PressTwoAtOnce(),
            < 84 => Do("hold", () => game.Send(InputEvent.Press(Anywhere, finger: 2))),
            < 88 => Do("let go", () => game.Send(InputEvent.Release(Anywhere, finger: 2))),
            < 90 => Do("wheel", () => game.Send(InputEvent.Wheel(Anywhere, dice.Next(-9, 10)))),
            < 91 => Do("type", () => game.Type("Ada")),
            < 94 => Do("wait", () => game.Play(dice.Next(1, 5))),
            < 97 => Do("minimise", () => game.Leave(SomeTime())),
            < 98 => Do("sleep", () => game.Clock.Advance(SomeTime())),
            < 99 => Do("alien", () => Game.timeToNextBonusMonster = 0),
            _ => Do("network", () => Device.IsReachable = !Device.IsReachable),
        };
        diary.Enqueue(deed);
        if (diary.Count > 12) diary.Dequeue();
        // Usually goes on before everything has finished moving.
        game.Step(dice.Next(3) == 0 ? 0 : dice.Next(30));
    }

    /// <summary>Tries once to get back to the battle: mostly with Escape, otherwise with a button.</summary>
    public void SeekWayOut()
    {
        if (Input.Focus != null) game.Send(InputEvent.Typed('A'), InputEvent.KeyDown(Key.Enter));
        if (dice.Next(3) > 0) game.Back();
        else PressSomething();
        game.Play(seconds: .5);
    }

    static string Do(string name, Action deed)
    {
        deed();
        return name;
    }

    string PressSomething()
    {
        if (AnyButton() is not { } button) return "nothing";
        var name = button.FindAll<Label>().FirstOrDefault(label => label.ShownText != "")?.ShownText ?? button.Name;
        presses[KindOf(button)] = presses.GetValueOrDefault(KindOf(button)) + 1;
        return Do($"\"{name}\"", () => game.Tap(button));
    }

    string PressTwoAtOnce()
    {
        var (first, second) = (AnyButton()?.WorldBounds.Centre ?? Anywhere, AnyButton()?.WorldBounds.Centre ?? Anywhere);
        game.Send(InputEvent.Press(first), InputEvent.Press(second, finger: 1));
        game.Send(InputEvent.Release(first), InputEvent.Release(second, finger: 1));
        return "two fingers";
    }

    string Shoot()
    {
        for (var shots = dice.Next(1, 25); shots > 0; shots--)
        {
            var monster = Game.currentLevel?.GetCurrentMonster()?.GraphicalObject;
            game.Tap(Game.bonusMonster.isAlive ? Game.bonusMonster.ChestPosition : monster?.GetHitPoint() ?? Anywhere);
            game.Step(2);
        }
        return "shoot";
    }

    void Reload(bool savesFirst)
    {
        if (savesFirst) Saves.SaveToFile(forceRemoteSave: false);
        Saves.saveRoller.WaitForWriter();
        GameStateManager.ReloadGame();
        game.PlayUntil(() => Shared.Find<GameplayScene>() is { Loading: false });
    }

    TimeSpan SomeTime() => TimeSpan.FromSeconds(Math.Pow(10, dice.NextDouble() * 5.5));

    // The monkey is curious: every other time, it picks a button of the kind that it has pressed least. That takes it to remote screens.
    TapArea? AnyButton()
    {
        TapArea[] buttons = [.. Scenes.Root.FindAll<TapArea>().Where(area => area.IsRunning)];
        dice.Shuffle(buttons);
        var reachable = buttons.Where(button => button.WorldBounds.Centre is var middle && Camera.View.Contains(middle)
            && Input.ObjectAt(middle)?.FindAbove<TapArea>() == button);
        return dice.Next(2) == 0 ? reachable.FirstOrDefault() : reachable.MinBy(button => presses.GetValueOrDefault(KindOf(button)));
    }

    static string KindOf(TapArea button) => $"{Sight.FrontWindow?.GetType().Name} {button.Name} {button.FindBelow<Label>()?.Key}";
}
